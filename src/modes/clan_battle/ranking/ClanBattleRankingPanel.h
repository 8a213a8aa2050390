// The rankings of one clan battle: all clans by period or in total, and the player's own by its members and the bosses. The
// screen shows them for the battle that is on, and a dialog for the last one.
#pragma once

#include "modes/clan_battle/ranking/PartsClanBattleRankingHub.h"

class PartsClanBattlePeriodTab;
class PartsClanBattleRankingEmblem;
class PartsClanBattleRankingSelf;
class TabObject;
class UITexture;

class ClanBattleRankingPanel final : public Component {
public:
    using eMonth = PartsClanBattleRankingHub::eMonth;

    // -1 is the battle that is on. Rewards can only be looked at with a callback for them.
    void Begin(int clanBattleId, eMonth month, Action<> onStarted, Action<> openRewards);
    void SetGlowing(bool isOn);   // once it is there, until it goes
    void SetDepth(int depth) { partsClanBattleRankingHub->SetDepth(depth); }

    int ClanBattleId() const { return partsClanBattleRankingHub->ShownClanBattleId(); }
    int Period() const { return partsClanBattleRankingHub->DispPeriod(); }

    void Fields(FieldList& list) override;

private:
    using eType = PartsClanBattleRankingHub::eType;
    using eBoss = PartsClanBattleRankingHub::eBoss;

    void ShowRanking(const RankingSelfData& own);
    void SetUpPeriods();
    void ShowBossTabs();
    std::string Title() const;

    void onClickRankingKindTab(int tab);
    void onClickPeriodTab(int tab);
    void onClickInClanMonsterKindTab(int tab);
    void Request(bool isMyRank = false);

    Ref<TabObject> rankingKindTab, inClanMonsterTab;
    List<Ref<UITexture>> bossTextures;   // on its tabs
    Ref<PartsClanBattlePeriodTab> clanBattlePeriodTab;
    Ref<PartsClanBattleRankingHub> partsClanBattleRankingHub;
    Ref<PartsClanBattleRankingSelf> partsClanBattleRankingSelf;
    Ref<PartsClanBattleRankingEmblem> partsClanBattleRankingEmblem;

    eType viewRankingKind = eType::ALL_CLAN_RANKING;
    eBoss dispInClanMonster = eBoss::ALL;
    int dispPeriod = -1;
    int tabsOfClanBattle = 0;   // whose periods have tabs now
    bool isGlowing = false;
    Action<> onStarted;
};
