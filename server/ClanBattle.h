// A clan's battle against its bosses, lap after lap, by the server's books. It belongs to the clan: whoever of it
// fights, all see what that has left of them.
//
//     ClanBattle battle(visit);
//     ClanBattleStartReceiveParam answer = battle.Begin(request);
//
// Nothing happens in the background. What the others did since the last request is made up for at the next one.
#pragma once

#include "data/ClanRecords.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "server/Api.h"
#include "server/MasterBook.h"
#include "server/ServerTables.h"

#include <map>

struct ClanInfoReceiveParam;

// One fight, as it is kept. Of the other members there is only what they have done.
struct ClanFight {
    void Fields(FieldList& list);

    List<MyLogUnitData> Units;   // the party, with a character that somebody has lent
    int LimitTime = 0;
    int IsAuto = 0;
    int BossDamage = 0;
    Shared<ClanBattleFinishReceiveParam> Answer;   // when it is over
};

MyLogUnitData AsItFights(const UnitData& unit, int viewerId);
int DamageOf(const MyLogUnitData& unit, const List<Shared<UnitDamageInfo>>& told);
List<HistoryReport> ReportOf(const ClanFight& fight, int enemyId);

// How the others fight against bosses. It follows from the person and the day, never from chance (ClanBattlePeople.cpp).
uint32_t LuckOf(int viewerId, int64_t day);
int64_t TimeOfFight(int viewerId, int64_t day);
int UsualDamage(int level, uint32_t luck);
ClanFight UsualFight(Players& players, int viewerId, int damage);   // with his usual party

class ClanBattle : ServerTables {
public:
    static inline LaunchSetting<int> bossLife{
        "boss", 0, "the bosses of clan battles on the own server come with so much life; 0: unharmed"};

    static void MakeTables(DBProxy& database);
    static void TellAtHome(Visit& visit);   // that rewards wait, for who has fought
    static Shared<ClanPoint> Earn(Visit& visit, int stamina);   // by battles; empty without a new challenge
    static std::pair<int, int> RecordOf(const Visit& visit);    // his last battle, and what he has scored in it; 0: none
    explicit ClanBattle(Visit& visit);                          // of the clan of who asks

    void CatchUpAll();   // for the clans' ranks
    void AddRanks(const List<Shared<ClanInfo>>& clans);
    void TellAtClan(ClanInfoReceiveParam& answer);   // what is left of the player's own day
    ClanBattleTopReceiveParam Tell();   // with the rewards that he hasn't been given yet
    int LifeOf(int lap, int place) { return BossAt(lap, place).life; }
    int FightersOf(int lap, int place);

    // The player's own fights (ClanBattleFights.cpp)
    List<Shared<ClanBattleSupportUnit>> SupportUnits();
    ClanBattleRehearsalStartReceiveParam Rehearse(const ClanBattleRehearsalStartPostParam& request);
    ClanBattleStartReceiveParam Begin(const ClanBattleStartPostParam& request);
    ClanBattleFinishReceiveParam End(const ClanBattleFinishPostParam& request);
    int RestFighters();   // they may fight again today; answers the price, which rises

    // What has happened (ClanBattleLogs.cpp)
    List<DamageHistory> Attacks();   // the last ones
    List<BossHistory> FallenBosses(int battleId, int period, int page);
    List<DamageReport> DamagesTo(int battleId, int lap, int place);
    List<HistoryReport> ReportOf(int fightId);
    List<Shared<MyLog>> OwnFights();
    List<Shared<MyLog>> Rehearsals();
    // Both answer how many there are then.
    int SaveRehearsal(const ClanBattleSaveRehearsalMyLogPostParam& request);
    int DeleteRehearsal(int logId);

private:
    enum State { RUNNING, COUNTED, VOID };   // of fights; the last ones were told too late
    struct Season {
        int battle = 0, period = 0;
        int64_t start = 0, end = 0;
    };
    struct Boss {
        int lap = 0, place = 0, enemy = 0, life = 0;
    };
    struct Blow {
        int viewerId;
        int64_t time;
        int damage;
        int fightId = 0;          // 0: a new one
        bool isCarried = false;   // he fought with time that was left over
        int leftTime = 0;         // would be over now, should the boss fall
    };
    struct Hit {
        int damage = 0, score = 0;
        bool isKill = false;
    };
    struct Day {
        int fights = 0;         // that have cost a challenge
        List<int> usedUnits;
        int lentUnit = 0, lender = 0;   // whom he has borrowed
        bool isLentUsed = false;
        int carried = 0;        // seconds that are left over for his next fight
        List<int> party;        // that has them
    };

    Season SeasonAt(int64_t time);
    Query GroupRows(const std::string& columns, int lap, int place = 0);   // of the bosses that come then
    bool BeginLap(int lap);   // false: nobody comes then
    Boss BossAt(int lap, int place);
    Boss Current();
    int NextFight();
    Hit Strike(const Blow& blow, const ClanFight& fight);   // at the current boss
    void Reward(const Boss& boss, int killer, int64_t time);
    List<InventoryInfo> DrawRewards(int group, int viewerId);   // equipment
    List<BossReward> TakeRewards(int& presents);

    std::map<int, int> ClanRanks(int battleId, int period);   // period 0 is the whole battle
    int RankInClan(int battleId, int period);
    List<InventoryInfo> RewardsForRank(const RankResult& result);
    List<RankResult> ResultsSince(int battleId, int period);
    void TellResults(ClanBattleTopReceiveParam& answer);

    int Points();   // of this day
    int ChallengesFor(int points);
    int ChallengesLeft(const Day& day) { return std::max(0, ChallengesFor(Points()) - day.fights); }
    Shared<ClanPoint> Earn(int stamina);

    void RequireHeld(int battleId, int period);
    Day Today();
    ClanFight Prepare(const ClanBattleRehearsalStartPostParam& request, const Day* day);   // null for a rehearsal
    template <class Answer>
    Answer Describe(const Boss& boss, const ClanFight& fight, int logId);
    int TimeFor(const Boss& boss);
    void Count(const ClanBattleFinishPostParam& request, bool isCarried, const ClanFight& fight,
               ClanBattleFinishReceiveParam& answer);
    int PhaseOf(int lap);
    MyLog LogOf(const ClanFight& fight, int lap, int place, int damage);

    // What the others do (ClanBattlePeople.cpp)
    void CatchUp();
    void FightUntil(int64_t from, int64_t until);

    Visit& visit;
    MasterBook book;
    const int self;
    int clanId;
    Season season;
};
