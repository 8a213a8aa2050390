/*
 * Runs the clan battle ranking with its tabs for kind, boss and period. The tab handlers set
 * viewRankingKind, dispInClanMonster and dispPeriod, then call Request; the hub answers through
 * ShowRanking, which draws tabs, own result and emblem from those same fields. Begin has to come
 * first, as it resets this state and gives the hub its callback.
 */
#include "modes/clan_battle/ranking/ClanBattleRankingPanel.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingEmblem.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingSelf.h"
#include "modes/clan_battle/top/PartsClanBattlePeriodTab.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS(ClanBattleRankingPanel, rankingKindTab, inClanMonsterTab, bossTextures, clanBattlePeriodTab,
       partsClanBattleRankingHub, partsClanBattleRankingSelf, partsClanBattleRankingEmblem)

using namespace ClanBattleDefine;

void ClanBattleRankingPanel::Begin(int clanBattleId, eMonth month, Action<> started, Action<> openRewards)
{
    onStarted = std::move(started);
    viewRankingKind = eType::ALL_CLAN_RANKING;
    dispInClanMonster = eBoss::ALL;
    // The first request goes out with this value; ShowRanking then replaces it with what Period()
    // gives.
    dispPeriod = -1;
    // Matches no real clan battle id, so the first ShowRanking builds the period tabs.
    tabsOfClanBattle = 0;
    rankingKindTab->SetTabButtonCallback(Bind(this, &ClanBattleRankingPanel::onClickRankingKindTab));
    rankingKindTab->SetSelectedTab(0);
    inClanMonsterTab->SetTabButtonCallback(Bind(this, &ClanBattleRankingPanel::onClickInClanMonsterKindTab));
    // This and the parts below stay hidden until ShowRanking has data for them.
    inClanMonsterTab->SetActive(false);
    clanBattlePeriodTab->SetActive(false);
    partsClanBattleRankingSelf->SetActive(false);
    partsClanBattleRankingEmblem->SetActive(false);
    partsClanBattleRankingSelf->Initialize(std::move(openRewards), Bind(this, [this] { Request(true); }));
    // Has to precede Request, whose answer arrives through the callback set here.
    partsClanBattleRankingHub->SetupRequest(clanBattleId, month, Bind(this, &ClanBattleRankingPanel::ShowRanking));
    Request();
}

void ClanBattleRankingPanel::SetGlowing(bool isOn)
{
    // Kept as well as applied, because ShowRanking initializes the emblem anew and then sets the
    // particles from it.
    isGlowing = isOn;
    partsClanBattleRankingEmblem->SetParticleActive(isOn);
}

void ClanBattleRankingPanel::Request(bool isMyRank)
{
    partsClanBattleRankingHub->InitRequestClanBattleRankingApi(viewRankingKind, dispPeriod, isMyRank, dispInClanMonster);
}

// Also when he has turned to another phase
void ClanBattleRankingPanel::ShowRanking(const RankingSelfData& own)
{
    // Comes first, since the period tabs, the own result and the title below are all drawn from
    // dispPeriod.
    dispPeriod = Period();
    SetUpPeriods();
    ShowBossTabs();
    bool isInClan = viewRankingKind != eType::ALL_CLAN_RANKING;
    bool isAggregate = ClanBattleUtil::IsAggregate(ClanBattleId(), dispPeriod);
    partsClanBattleRankingSelf->SetActive(true);
    partsClanBattleRankingSelf->SetData(isInClan, dispPeriod == PERIOD_TOTAL_NUMBER, own, isAggregate);
    partsClanBattleRankingEmblem->SetActive(true);
    partsClanBattleRankingEmblem->Initialize(isInClan, own.Rank, isAggregate, Title());
    partsClanBattleRankingEmblem->SetParticleActive(isGlowing);
    // Taken out of the field before the call, so that the callback given to Begin runs for the
    // first ranking and not again for later ones.
    std::exchange(onStarted, nullptr)();
}

void ClanBattleRankingPanel::SetUpPeriods()
{
    // Rebuilds the tabs only for another clan battle than they were built for: with 0 stored and
    // id 7 they are built and 7 is stored; at the next answer 7 equals 7 and only the selection
    // below is updated.
    if (std::exchange(tabsOfClanBattle, ClanBattleId()) != ClanBattleId())
        clanBattlePeriodTab->InitializePeriodTab(ClanBattleId(), Bind(this, &ClanBattleRankingPanel::onClickPeriodTab), true);
    clanBattlePeriodTab->SetSelectedTab(dispPeriod);
}

// As many as there are bosses, and one for all of them
void ClanBattleRankingPanel::ShowBossTabs()
{
    // For the other kinds the count is 0, which hides the boss tabs.
    int bosses = viewRankingKind == eType::IN_CLAN_MONSTER ? partsClanBattleRankingHub->BossCount() : 0;
    inClanMonsterTab->SetActive(bosses > 0);
    if (bosses == 0)
        return;
    inClanMonsterTab->SetSelectedTab(static_cast<int>(dispInClanMonster));
    // With 5 textures and 4 bosses, buttons 0 to 3 are shown with pictures and button 4 is hidden.
    // Buttons beyond the textures aren't touched, so the one for all bosses stays as it is.
    for (int i = 0; i < bossTextures.Count(); i++) {
        inClanMonsterTab->Buttons()[i].button->SetActive(i < bosses);
        if (i < bosses)
            bossTextures[i]->SetMainTexture(
                ClanBattleUtil::LoadBossPicture(ClanBattleId(), partsClanBattleRankingHub->EnemyIdOf(i)));
    }
}

// The first case that fits wins: a boss name, then the clan's list by bosses, then the whole
// battle, then a single period. A season of one period takes the title without a period number,
// even if dispPeriod is 1.
std::string ClanBattleRankingPanel::Title() const
{
    using enum eTextId;
    std::string month = ClanBattleUtil::MonthName(ClanBattleId()), boss = partsClanBattleRankingHub->DispEnemyName();
    if (!boss.empty())
        return ConstText::Format(CLAN_BATTLE_BOSS_RANKING_TITLE, month, boss, partsClanBattleRankingHub->PhaseName());
    if (viewRankingKind == eType::IN_CLAN_MONSTER)
        return ConstText::Format(CLAN_BATTLE_MONTHLY_RANKING_LIST, month);
    bool isInClan = viewRankingKind == eType::IN_CLAN;
    if (dispPeriod == PERIOD_TOTAL_NUMBER || ClanBattleUtil::IsOnePeriodSeason(ClanBattleId()))
        return ConstText::Format(isInClan ? CLAN_BATTLE_RANKING_IN_CLAN : CLAN_BATTLE_RANKING_ALL_CLAN, month);
    return ConstText::Format(isInClan ? CLAN_BATTLE_RANKING_IN_CLAN_PERIOD : CLAN_BATTLE_RANKING_ALL_CLAN_PERIOD, month,
                             ClanBattleUtil::CreateOrdinalNumberText(dispPeriod));
}

// The clan begins with all that its members have done to the bosses.
void ClanBattleRankingPanel::onClickRankingKindTab(int tab)
{
    // The tab has the number of IN_CLAN, but the view opens as IN_CLAN_MONSTER, which goes with
    // the total period set below. The ranking of all clans opens at period 1 instead.
    bool isInClan = tab == static_cast<int>(eType::IN_CLAN);
    viewRankingKind = isInClan ? eType::IN_CLAN_MONSTER : eType::ALL_CLAN_RANKING;
    dispInClanMonster = eBoss::ALL;
    dispPeriod = isInClan ? PERIOD_TOTAL_NUMBER : 1;
    if (isInClan)
        partsClanBattleRankingHub->InitInClanBossRankingApi();
    Request();
}

// What is told by bosses is told of the whole battle; of a period there is what each has done in all.
void ClanBattleRankingPanel::onClickPeriodTab(int tab)
{
    // Within the clan the period decides the kind: tab 2 gives IN_CLAN, the total gives
    // IN_CLAN_MONSTER again. The ranking of all clans keeps its kind for each period.
    dispPeriod = tab;
    if (viewRankingKind != eType::ALL_CLAN_RANKING)
        viewRankingKind = tab == PERIOD_TOTAL_NUMBER ? eType::IN_CLAN_MONSTER : eType::IN_CLAN;
    Request();
}

void ClanBattleRankingPanel::onClickInClanMonsterKindTab(int tab)
{
    // The tab's index is taken as the eBoss value, and ShowBossTabs casts it back, so the order of
    // the buttons must match the enum.
    dispInClanMonster = static_cast<eBoss>(tab);
    Request();
}
