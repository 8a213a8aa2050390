// Asks for a ranking, fills its lists, and says where the player's clan stands, or he himself in it. The rankings by bosses
// come all at once and stay: another boss or phase takes no request.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "modes/clan_battle/ranking/ClanRankingRows.h"

class CustomUIButton;
class CustomUILabel;
class PartsClanBattleRankingScrollController;

// The own row; of a clan as its leader is seen
struct RankingSelfData {
    std::string ClanName, Name;
    int64_t Damage = 0, Power = 0;
    int Rank = 0, GradeRank = 0;   // 0: unranked
    int MemberNum = 0;
    Shared<UnitDataForView> FavoriteUnitData;   // empty: the player's own
    Shared<EmblemData> Emblem;
    int DataCount = 0;   // rows of the list
};

class PartsClanBattleRankingHub final : public Component {
public:
    using eType = ClanBattleDefine::eClanBattleRankingType;
    using eMonth = ClanBattleDefine::eClanBattleRankingMonth;
    using eBoss = ClanBattleDefine::eInClanMonsterType;

    // Clan battle -1 is the one that is on. The callback also comes when the player turns to another phase.
    void SetupRequest(int clanBattleId, eMonth month, Action<const RankingSelfData&> onShown);
    void InitRequestClanBattleRankingApi(eType rankingType, int period, bool isMyRank, eBoss boss = eBoss::ALL);
    void InitInClanBossRankingApi() { bossRanking = nullptr; }   // they are asked for anew
    void SetDepth(int depth);

    int ShownClanBattleId() const;   // last month's, when that is shown
    int DispPeriod() const { return dispPeriod; }
    std::string DispEnemyName() const;   // of the boss, if it is one
    std::string PhaseName() const;
    int EnemyIdOf(int boss) const;       // as it is in this phase
    int BossCount() const { return bossRanking ? bossRanking->Bosses.Count() : 0; }

    void Fields(FieldList& list) override;

private:
    struct ClanPage {
        List<ClanRankingRow> rows;
        Shared<ClanRankingRow> own;
        int clanBattleId, period;
    };

    void AskForClans(int page, bool isMyRank, bool isFirst, Action<const ClanPage&> take, Action<> onRefused);
    void AskForMembers();
    void AskForBosses();
    void Send(Action<> onAnswered, Action<> onRefused);

    void BeginClans(const ClanPage& page, bool isMyRank);
    void Continue(int page);
    void ShowBosses();
    void ShowMembers(const List<MemberRankingRow>& rows);
    void ShowPhase();
    void TurnPhase(int step);
    void ShowNothing();
    void ShowAlert(bool isEmpty);

    Ref<PartsClanBattleRankingScrollController> normalScrollController;   // of clans
    Ref<PartsClanBattleRankingScrollController> inClanScrollController, inClanMonsterScrollController;   // of members
    Ref<SceneObject> inClanMonsterParent;
    Ref<CustomUILabel> inClanMonsterLevel;
    Ref<CustomUIButton> inClanMonsterLeftBtn, inClanMonsterRightBtn;
    Ref<CustomUILabel> alertLabel;

    int dispClanBattleId = -1, dispPeriod = -1;
    eType dispRankingType = eType::ALL_CLAN_RANKING;
    eMonth dispMonth = eMonth::CUR_MONTH;
    eBoss dispMonsterType = eBoss::ALL;
    int dispPhaseIndex = 0, maxPhaseIndex = 0;
    Shared<ClanBattleBossRankingInClanReceiveParam> bossRanking;
    bool isStarted = false;
    Action<const RankingSelfData&> onShown;
};
