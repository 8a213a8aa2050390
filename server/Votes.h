// The votes for the favourite character. The other people of this server vote as well, each at his own hour; like all
// that happens while nobody looks, their votes are made up for at the next request.
//
//     Votes votes(visit, request.voteId);
//     votes.Give(request.unitRarity, request.unitId);
#pragma once

#include "outgame/vote/VoteRequests.h"
#include "server/Api.h"
#include "server/MasterBook.h"
#include "server/ServerTables.h"

class Votes : ServerTables {
public:
    static void MakeTables(DBProxy& database);
    Votes(Visit& visit, int voteId);   // refused when this vote isn't held now

    void Give(int rarity, int unitId);   // one in each group, for good
    VoteTopReceiveParam Tell();

private:
    struct Period {
        int64_t begin = 0, end = 0;
        int64_t results = 0, over = 0;
    };
    Period FindPeriod();
    List<int> Candidates(int rarity);
    void CatchUp();
    void Keep(int viewerId, int rarity, int unitId, int64_t time);
    int ChosenBy(int viewerId, int rarity);   // 0: he hasn't voted
    List<VoteRank> Count(int rarity);

    Visit& visit;
    MasterBook book;
    const int voteId;
    const Period period;
};
