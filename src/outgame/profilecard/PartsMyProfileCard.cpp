/*
 * Draws the player's own card: name, emblem, character, design, comment and the facts he chooses
 * to show. The card keeps its own MyProfileSetting and hangs a drawing action on each part of it;
 * Setting copies a new state into it, and the actions redraw the parts. Initialize registers those
 * actions, creates the emblem and draws each fact once, so it has to run before Setting is used
 * alone. Numbers come from the score in the kept setting and from UserData.
 */
#include "outgame/profilecard/PartsMyProfileCard.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/ui/UISprite.h"
#include "outgame/emblem/PartsEmblemContent.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TowerUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsProfileCard, PartsMyProfileCard, emblemParent)

using enum ProfileSetting::eLayout;
using eDisplay = ProfileSetting::eDisplay;
using enum PartsProfileCard::eLabelKind;

void PartsMyProfileCard::Initialize(const ProfileSetting& setting)
{
    // The actions have to be in place before Setting below, or the first state would be copied
    // without being drawn.
    RegisterReactions();
    setLabel(PLAYER_NAME, UserData::Instance()->UserInfo->UserName, true);
    // The check lets Initialize run again without a second emblem. The emblem is created before
    // Setting, because the EMBLEM action uses it.
    if (!emblemContent) {
        emblemContent = ResourceManager::Instance()->InstantiateAndGetComponent<PartsEmblemContent>(
            eResourceId::SCROLL_ITEM_PARTS_EMBLEM_CONTENT, emblemParent);
        emblemContent->SetCollider(false);
        emblemContent->sceneObject->GetComponentInChildren<UISprite>()->SetEnabled(false);   // the row that it lies on
        ShowEmblem(setting.GetLayoutStatus(EMBLEM));
    }
    Setting(setting);
    // Draws each fact, whether or not it differs from the kept state. It follows Setting because
    // ShowFact reads the score from profileSetting.
    for (int i = 0; i < int(eDisplay::MYPROF_MAX); i++)
        ShowFact(eDisplay(i), setting.GetDisplayStatus(eDisplay(i)));
}

void PartsMyProfileCard::Setting(const ProfileSetting& setting)
{
    // A setting of another kind, such as a clan's, is ignored and the card stays as it is.
    if (dynamic_cast<const MyProfileSetting*>(&setting))
        profileSetting.SetAllParam(setting);
}

void PartsMyProfileCard::RegisterReactions()
{
    profileSetting.SetSwitchLayoutAction(BASE, Bind(this, [this](int baseId) {
                                             ShowDesign(baseId, eResourceId::MY_PROFILE_CARD_BG,
                                                        eResourceId::MY_PROFILE_CARD_FRAME);
                                         }));
    // The picture depends on both the character and the way it is shown, so both actions ignore
    // the value they get and read the pair from profileSetting.
    profileSetting.SetSwitchLayoutAction(CHARA, Bind(this, [this](int) { ShowCharacter(profileSetting); }));
    profileSetting.SetSwitchLayoutAction(SKIN, Bind(this, [this](int) { ShowCharacter(profileSetting); }));
    profileSetting.SetSwitchLayoutAction(EMBLEM, Bind(this, &PartsMyProfileCard::ShowEmblem));
    // The fact is bound here; whether it is shown comes with the call.
    for (int i = 0; i < int(eDisplay::MYPROF_MAX); i++)
        profileSetting.SetSwitchDisplayAction(eDisplay(i), Bind(this, &PartsMyProfileCard::ShowFact, eDisplay(i)));
    profileSetting.CommentDisplayAction =
        Bind(this, [this](const std::string& comment) { setLabel(COMMENT, comment, true); });
}

void PartsMyProfileCard::ShowEmblem(int emblemId)
{
    // Id 0 means no emblem, and the whole place for it is hidden.
    emblemParent->SetActive(emblemId != 0);
    emblemContent->Initialize(emblemId, {}, nullptr);
}

void PartsMyProfileCard::ShowFact(eDisplay fact, bool isShown)
{
    const MyProfileSetting::Score& score = profileSetting.score;
    const UserInfo& user = *UserData::Instance()->UserInfo;
    switch (fact) {
    case eDisplay::PLAYER_LEVEL:
        return setLabel(PLAYER_LV, user.TeamLevel, isShown);
    case eDisplay::TOTAL_CHARA_POWER:
        // A TotalPower of -1 leaves the label untouched, even when the fact is hidden.
        return setLabel(TOTAL_POWER, score.TotalPower, isShown);
    case eDisplay::PLAYER_ID:
        return setLabel(PLAYER_ID, UserUtil::GetSeparatedViewerId(user.ViewerId), isShown);
    case eDisplay::CLAN_BATTLE:
        return ShowClanBattle(isShown);
    case eDisplay::ARENA:
        return ShowRanking(BATTLE_ARENA_RECORD, score.ArenaRank, isShown);
    case eDisplay::VESSA_ARENA:
        return ShowRanking(VESSA_ARENA_RECORD, score.GrandArenaRank, isShown);
    default:
        // The remaining fact is the tower. One added before MYPROF_MAX needs a case of its own, or
        // it would redraw the tower instead.
        ShowTower(isShown);
    }
}

void PartsMyProfileCard::ShowClanBattle(bool isShown)
{
    const MyProfileSetting::Score& score = profileSetting.score;
    auto battle = MasterDataManager::Instance()->masterClanBattleSchedule->Get(score.ClanBattleId);
    // Without a schedule for the id there is no month to name. Passing false puts a hyphen in both
    // labels, so the empty text isn't seen.
    if (!battle) {
        setLabel(CLAN_BATTLE_RECORD_MONTH, "", false);
        return setLabel(CLAN_BATTLE_RECORD, "", false);
    }
    // Year and month come from two separate fields: the year from start_time, the month from
    // release_month.
    setLabel(CLAN_BATTLE_RECORD_MONTH,
             ConstText::Format(eTextId::CLAN_BATTLE_TOTAL_SCORE, DateTime::Parse(battle->start_time).Year(),
                               DateTimeUtils::ToShortMonthName(battle->release_month)),
             isShown);
    setLabel(CLAN_BATTLE_RECORD, score.ClanBattleScore, isShown);
}

void PartsMyProfileCard::ShowRanking(eLabelKind kind, int rank, bool isShown)
{
    // Rank 12 gives "12" when shown; rank 0, a negative one or a hidden one gives a hyphen.
    std::string text = rank > 0 && isShown ? std::to_string(rank) : ConstText::Name(eTextId::HYPHEN);
    // The hyphen is already inside the formatted text. Passing isShown instead of true would
    // replace the words around it as well.
    setLabel(kind, ConstText::Format(eTextId::RANKING_REWARD_RANK, text), true);
}

void PartsMyProfileCard::ShowTower(bool isShown)
{
    const MyProfileSetting::Score& score = profileSetting.score;
    // A floor of -1 means there is no record, while 0 is a real result and is printed.
    bool isKnown = isShown && score.TowerClearedFloorNum != -1;
    auto known = [&](int number) { return isKnown ? std::to_string(number) : ConstText::Name(eTextId::HYPHEN); };
    setLabel(TOWER_FLOOR, ConstText::Format(eTextId::FLOOR_NUM, known(score.TowerClearedFloorNum)), true);
    // Both numbers follow the floor's state: with floor -1 and a count of 3, the count and the
    // maximum both turn into hyphens.
    setLabel(TOWER_EX_QUEST,
             ConstText::Format(eTextId::PROGRESS_PARAM, known(score.TowerClearedExQuestCount),
                               known(TowerUtility::CalcTowerExMaxCount())),
             true);
}
