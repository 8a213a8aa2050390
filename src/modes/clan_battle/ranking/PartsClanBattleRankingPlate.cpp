/*
 * Fills one row of a clan battle ranking, for a clan or for a member of the player's clan. Both
 * Initialize methods start with the shared Show, which sets the rank, the plate and the favourite
 * unit, and then fill their own labels. The period decides which half of a clan's row is visible,
 * and the presence of boss ranks decides it for a member. Parts are switched off as well as on, so
 * a plate can be filled again with another row and keep nothing visible from the last one.
 */
#include "modes/clan_battle/ranking/PartsClanBattleRankingPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanRecords.h"
#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "outgame/clan/FavoriteUnitIcon.h"
#include "outgame/emblem/PartsEmblemAndUserInfo.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanBattleRankingPlate, basePlateSprite, rankMedal, rankNumber, unitIconParentTrans)
FIELDS_ON(ClanBattleRankingPlate, PartsClanBattleRankingPlate, clanName, memberNum, damageTitle, damageValue,
          rankingClanRankBg, rankingClanRank, parentPeriod, parentTotal, periodTitles, periodRanks)
FIELDS_ON(ClanBattleRankingPlate, PartsClanBattleBossRankingPlate, userInfo, scoreTitle, scoreValue, power, parentOne,
          parentAll, bossIcons, bossRanks)

static std::string RankText(int rank)
{
    // Rank 0 means unranked and gives a bar instead of an ordinal.
    return rank > 0 ? ClanBattleUtil::CreateOrdinalNumberText(rank) : ConstText::Name(eTextId::BAR);
}

void ClanBattleRankingPlate::Show(int rank, const Shared<UnitDataForView>& favorite, int viewerId, bool isMine)
{
    const char* const MEDALS[] = {"common_ranking_plate_1st", "common_ranking_plate_2nd", "common_ranking_plate_3rd"};
    // Ranks 1 to 3 take MEDALS[0] to MEDALS[2]. Rank 0 and rank 4 both fail this test and show the
    // number label, as a bar and as an ordinal.
    bool hasMedal = rank >= 1 && rank <= static_cast<int>(std::size(MEDALS));
    rankMedal->SetActive(hasMedal);
    if (hasMedal)
        rankMedal->SetSpriteName(MEDALS[rank - 1]);
    rankNumber->SetActive(!hasMedal);
    rankNumber->SetText(RankText(rank));
    basePlateSprite->SetSpriteName(isMine ? "common_info_area_mine" : "common_info_area");

    // unitIcon is not among the listed fields; this call has to leave it set, because the next
    // lines use it without a check.
    ShowFavoriteUnit(unitIcon, unitIconParentTrans, favorite, viewerId);
    unitIcon->SetScale(eUnitIconScale::SMALL);
    unitIcon->ButtonObject()->SetCollider(false);
}

static std::string ScoreTitle() { return ConstText::Format(eTextId::SCORE, ConstText::Name(eTextId::TOTAL)); }

void PartsClanBattleRankingPlate::Initialize(const ClanRankingRow& clan, bool isMine, int clanBattleId, int period)
{
    Show(clan.Rank, clan.LeaderFavoriteUnit, clan.LeaderViewerId, isMine);
    // An empty name marks a clan that no longer exists. It keeps its place in the ranking, but
    // shows a substitute name, a bar for the damage, and neither grade background nor member
    // count.
    bool isGone = clan.ClanName.empty(), isTotal = period == ClanBattleDefine::PERIOD_TOTAL_NUMBER;
    clanName->SetText(isGone ? ConstText::Name(eTextId::CLAN_BATTLE_RELEASE_CLAN) : clan.ClanName);
    rankingClanRankBg->SetActive(!isGone);
    memberNum->SetActive(!isGone);
    parentPeriod->SetActive(!isTotal);
    parentTotal->SetActive(isTotal);
    ClanBattleUtil::SetGrade(*rankingClanRank, *rankingClanRankBg, clan.GradeRank);
    memberNum->SetText(eTextId::PROGRESS_PEOPLE, clan.MemberNum,
                       UserData::Instance()->InitSettingParameter->ClanSetting->MaxMemberNum);
    damageTitle->SetText(ScoreTitle());
    if (isGone)
        damageValue->SetText(eTextId::BAR);
    else
        damageValue->SetTextCurrency(clan.Damage);
    if (isTotal)
        ShowPeriods(clan, clanBattleId);
}

void PartsClanBattleRankingPlate::ShowPeriods(const ClanRankingRow& clan, int clanBattleId)
{
    // The number of periods comes from the master data of this clan battle, so labels beyond it
    // are hidden. The loop is bounded by periodRanks, and periodTitles must be at least as long.
    int periods = MasterDataManager::Instance()->masterClanBattlePeriod->GetListWithClanBattleId(clanBattleId).Count();
    for (int i = 0; i < periodRanks.Count(); i++) {
        periodTitles[i]->SetActive(i < periods);
        periodRanks[i]->SetActive(i < periods);
        periodTitles[i]->SetText(eTextId::CLAN_BATTLE_PERIOD_NUM, ClanBattleUtil::CreateOrdinalNumberText(i + 1));
        // Fewer ranks than periods may have come. With six labels, five periods and PeriodRank
        // {12, 0}, the first shows the ordinal of 12, the second a bar, the next three stay blank
        // and the sixth is hidden.
        periodRanks[i]->SetText(i < clan.PeriodRank.Count() ? RankText(clan.PeriodRank[i]) : "");
    }
}

void PartsClanBattleBossRankingPlate::Initialize(const MemberRankingRow& member, int clanBattleId)
{
    // The viewer id goes along for the player's own row alone; other members pass 0.
    Show(member.Rank, member.FavoriteUnit, member.IsMine ? UserData::Instance()->UserInfo->ViewerId : 0, member.IsMine);
    userInfo->SetEmblemAndUserName(member.Name, UserUtil::IsReleaseEmblem() ? member.Emblem : nullptr);
    scoreTitle->SetText(ScoreTitle());
    scoreValue->SetTextCurrency(member.Score);
    power->SetTextCurrency(member.TotalPower);
    parentOne->SetActive(member.Bosses.IsEmpty());
    parentAll->SetActive(!member.Bosses.IsEmpty());
    for (int i = 0; i < bossIcons.Count(); i++) {
        bool isThere = i < member.Bosses.Count();
        bossIcons[i]->SetActive(isThere);
        bossRanks[i]->SetActive(isThere);
        // Bosses[i] does not exist from here on, so the hidden icon and label keep their old
        // contents. Bosses beyond the number of icons are left out.
        if (!isThere)
            continue;
        bossIcons[i]->SetMainTexture(ClanBattleUtil::LoadBossPicture(clanBattleId, member.Bosses[i].EnemyId));
        bossRanks[i]->SetText(RankText(member.Bosses[i].Rank));
    }
}
