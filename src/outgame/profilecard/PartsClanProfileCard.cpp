/*
 * Draws a clan's card and keeps it in step with a setting of its own. Initialize hooks up the
 * reactions, copies the given setting into profileSetting and then draws the clan's facts. Later
 * changes to profileSetting reach the labels and sprites through those same reactions. The
 * reactions read the clan's numbers from profileSetting, so it must hold the right clan before
 * they run.
 */
#include "outgame/profilecard/PartsClanProfileCard.h"

#include "core/text/ConstText.h"
#include "core/text/EngRankingUtility.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/ClanRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/clan/ClanDefine.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/util/NumSpriteUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsProfileCard, PartsClanProfileCard, gradeSprite, record, rankTable, rankSprites, rankUnitSprite, unsetLabel)

using enum ProfileSetting::eLayout;

// The base class knows labels by its own enum, so the clan's labels are cast to it here and the
// other methods need not do so.
void PartsClanProfileCard::Tell(eClanLabel label, const std::string& text, bool isShown)
{
    setLabel(static_cast<eLabelKind>(label), text, isShown);
}

void PartsClanProfileCard::Initialize(const ProfileSetting& setting)
{
    // Has to come before Setting: the copy made there sets off the reactions that draw what has
    // changed, and without them those changes would go unseen.
    RegisterReactions();
    Setting(setting);
    const ClanProfileSetting& shown = profileSetting;
    ShowClan(shown.clan);
    // The facts and the requirement are drawn here in any case, because a reaction may not run for
    // a value that stays the same. An empty requirement copied over an empty one sets off nothing,
    // yet its label must be hidden.
    ShowFact(ClanProfileSetting::AVERAGE_PLAYER_LEVEL, shown.GetDisplayStatus(ClanProfileSetting::AVERAGE_PLAYER_LEVEL));
    ShowFact(ClanProfileSetting::MEMBER_NUM, shown.GetDisplayStatus(ClanProfileSetting::MEMBER_NUM));
    ShowRequirement(shown.ApplicationRequire());
}

void PartsClanProfileCard::Setting(const ProfileSetting& setting)
{
    // A setting of another kind is ignored. Without this test the cast in SetAllParam would throw.
    if (dynamic_cast<const ClanProfileSetting*>(&setting))
        profileSetting.SetAllParam(setting);
}

void PartsClanProfileCard::RegisterReactions()
{
    profileSetting.SetSwitchLayoutAction(BASE, Bind(this, [this](int baseId) {
                                             ShowDesign(baseId, eResourceId::CLAN_PROFILE_CARD_BG,
                                                        eResourceId::CLAN_PROFILE_CARD_FRAME);
                                             // Set after the design has been drawn, so that the
                                             // rank stays white whichever design is chosen.
                                             profileLabels[CLAN_RANK]->SetColor(WHITE);
                                         }));
    // The picture depends on the unit and the skin together, so a change of either draws it again
    // from the whole setting.
    profileSetting.SetSwitchLayoutAction(CHARA, Bind(this, [this](int) { ShowCharacter(profileSetting); }));
    profileSetting.SetSwitchLayoutAction(SKIN, Bind(this, [this](int) { ShowCharacter(profileSetting); }));
    // The fact is bound in advance, as the action itself passes on just whether it is shown.
    for (ProfileSetting::eDisplay fact : {ClanProfileSetting::AVERAGE_PLAYER_LEVEL, ClanProfileSetting::MEMBER_NUM})
        profileSetting.SetSwitchDisplayAction(fact, Bind(this, &PartsClanProfileCard::ShowFact, fact));
    profileSetting.ApplicationRequireAction = Bind(this, &PartsClanProfileCard::ShowRequirement);
    profileSetting.CommentDisplayAction = Bind(this, [this](const std::string& text) { Tell(CLAN_COMMENT, text); });
}

void PartsClanProfileCard::ShowRequirement(const std::string& text) { Tell(APPLICATION_REQUIRE, text, !text.empty()); }

void PartsClanProfileCard::ShowClan(const ClanProfileCardClanInfo& clan)
{
    Tell(CLAN_NAME, clan.ClanName);
    ClanBattleUtil::SetGrade(*profileLabels[CLAN_RANK], *gradeSprite, clan.GradeRank);
    Tell(POLICY, ClanDefine::GetActivityGuidelineText(static_cast<eClanActivityGuideline>(clan.Activity)));
    Tell(CONDITION, ClanDefine::GetClanConditionText(static_cast<eClanJoinCondition>(clan.JoinCondition)));
    ShowRecord(clan);
}

static std::string DayText(const std::string& time, bool addUtc)
{
    return DateTimeUtils::ToStringFormatDate(DateTime::Parse(time), addUtc);
}

// Shows the clan's last battle with its month, period and rank, or the placeholder texts if there
// is none.
void PartsClanProfileCard::ShowRecord(const ClanProfileCardClanInfo& clan)
{
    auto period = MasterDataManager::Instance()->masterClanBattlePeriod->Get(clan.ClanBattleId, clan.Period);
    // Both are needed: a period found in the master data and a rank of at least 1. With rank 0 the
    // clan has no record even if the period exists. Past the early return below, period is
    // therefore not null.
    bool hasRecord = period && clan.Rank > 0;
    record->SetActive(hasRecord);
    unsetLabel->SetActive(!hasRecord);
    if (!hasRecord) {
        Tell(CLAN_BATTLE_RECORD_MONTH_CLAN, ConstText::Name(eTextId::CLAN_RANKING));
        return Tell(CLAN_BATTLE_PERIOD, ConstText::Name(eTextId::UNSET_PERIOD_LABEL));
    }
    Tell(CLAN_BATTLE_RECORD_MONTH_CLAN,
         ConstText::Format(eTextId::CLAN_BATTLE_RANKING_ALL_CLAN, ClanBattleUtil::MonthName(clan.ClanBattleId)));
    // Only the end asks for the UTC mark, so it stands once, behind the whole span.
    Tell(CLAN_BATTLE_PERIOD,
         ConstText::Format(eTextId::TILED, DayText(period->start_time, false), DayText(period->end_time, true)));
    NumSpriteUtil::SetNumSprite(clan.Rank, "clan_num00_", rankSprites);
    // The number of digits differs with the rank, 7 needing one and 128 three, so the table is
    // laid out again once they are set.
    rankTable->Reposition();
    rankUnitSprite->SetSpriteName(std::string("clan_num00_place") + EngRankingUtility::GetRankingSpriteSuffix(clan.Rank));
}

// Serves both as a reaction and for the first drawing. Any fact other than the average level is
// taken for the number of members.
void PartsClanProfileCard::ShowFact(ProfileSetting::eDisplay fact, bool isShown)
{
    const ClanProfileCardClanInfo& clan = profileSetting.clan;
    if (fact == ClanProfileSetting::AVERAGE_PLAYER_LEVEL)
        return Tell(AVERAGE_LV, std::to_string(clan.Level), isShown);
    // The upper limit comes from the game's settings, as the clan's record holds just the present
    // number.
    int most = UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum;
    // MEMBER_NUM is the label here; the fact of the same name belongs to ClanProfileSetting.
    Tell(MEMBER_NUM, ConstText::Format(eTextId::PROGRESS_PEOPLE, clan.MemberNum, most), isShown);
}
