// The world raid by the server's books: one boss for everybody. Far more people fight it than this server knows, so its life
// sinks by the clock; what real players do comes on top. Those whom it knows stand in the rankings.
//
//     Raid raid(visit);
//     SekaiStartReceiveParam answer = raid.Begin(request);
//
// Nothing happens in the background. Boxes and rewards for ranks reach a player when he next asks for home or the raid.
#pragma once

#include "data/ClanRecords.h"
#include "modes/sekai/SekaiRequests.h"
#include "server/Api.h"
#include "server/ClanBattle.h"
#include "server/MasterBook.h"
#include "server/ServerTables.h"

class Raid : ServerTables {
public:
    static inline LaunchSetting<int64_t> life{
        "raid", -1, "so much life the others have left the boss of the world raid on the own server; -1: by the clock"};

    static void MakeTables(DBProxy& database);
    static void TellAtHome(Visit& visit);   // what has opened since, for who has fought
    explicit Raid(Visit& visit);            // refused while none is shown

    SekaiTopReceiveParam Tell();
    int64_t LifeAt(int64_t time);
    int64_t Life() { return LifeAt(visit.time); }
    void Require(int sekaiId) const;   // that is the one that is shown

    List<Shared<ClanBattleSupportUnit>> SupportUnits();
    SekaiStartReceiveParam Begin(const SekaiStartPostParam& request);
    void End(const SekaiFinishPostParam& request);

    List<DamageHistory> Attacks();   // the last ones
    List<HistoryReport> ReportOf(int historyId, int viewerId);
    SekaiRankingReceiveParam Ranking(int page, bool isMine);
    SekaiRankingReceiveParam RankingInClan();

private:
    Raid(Visit& visit, int64_t time);   // that is shown then, if there is one

    struct Season {
        int raid = 0;
        int64_t start = 0, end = 0;
    };
    struct Standing {
        int viewerId;
        int64_t damage;
    };

    Season SeasonAt(int64_t time);
    int64_t FullLife();
    int EnemyAt(int64_t life);   // of the stage that it has reached
    int TriesLeft();
    List<MyLogUnitData> Party(const SekaiStartPostParam& request);
    void GiveBoxes();
    void GiveForRank();

    // The others fight as they do for their clans.
    List<int> Others();
    int LevelOf(int viewerId);
    List<Standing> Standings();   // of the season, the first one first
    SekaiRankingReceiveParam Describe(const List<Standing>& all, int first, int count);

    Visit& visit;
    MasterBook book;
    const int self;
    Season season;
};
