/*
 * Keeps the votes in a table and counts them when somebody asks. Making a Votes finds the period,
 * refuses if the time is outside it, and enters the votes of those people whose hour has come.
 * After that, Give adds the player's own vote, and Tell reads his choices back and, once the
 * results are out, the ranking. No ranking is stored: Count makes it from the rows each time.
 */
#include "server/Votes.h"

#include "core/time/TimeUtil.h"
#include "data/UnitData.h"
#include "server/People.h"

// The key leaves room for one vote per player, group and vote.
static const char* const VOTE_TABLES = R"(
    CREATE TABLE IF NOT EXISTS vote (vote_id INTEGER, rarity INTEGER, viewer_id INTEGER, unit_id INTEGER, time INTEGER,
        PRIMARY KEY (vote_id, rarity, viewer_id));)";

static constexpr int GROUPS = 3;

namespace {

struct Friends {
    void Fields(FieldList& list);

    List<Shared<UnitData>> unitList;
};

}

FIELDS(Friends, unitList)

void Votes::MakeTables(DBProxy& database)
{
    if (!database.Exec(VOTE_TABLES))
        throw DatabaseError("can't keep the votes: " + database.LastError());
}

// FindPeriod reads book and voteId, so both must stay declared before period in the class: members
// are made in that order.
Votes::Votes(Visit& visit, int voteId)
    : ServerTables(visit.players.database), visit(visit), voteId(voteId), period(FindPeriod())
{
    // Both ends still belong to it. An unknown vote has a period of zeros, so it is over at any
    // present time and refused here as well.
    if (visit.time < period.begin || visit.time > period.over)
        throw Refusal("This vote isn't held now.");
    // CatchUp looks for these people among the players, so they must have moved in before.
    People::MoveIn(visit.players.database);
    CatchUp();
}

Votes::Period Votes::FindPeriod()
{
    Query row =
        book.master.Query("SELECT vote_start_time, vote_end_time, result_start_time, result_end_time FROM vote_data"
                          " WHERE vote_id = " +
                          std::to_string(voteId));
    if (!row.Step())
        return {};
    auto time = [&](int column) { return TimeUtil::ToUnixTime(row.GetText(column)); };
    return {time(0), time(1), time(2), time(3)};
}

// The order must be fixed, because CatchUp picks a candidate by its place in this list.
List<int> Votes::Candidates(int rarity)
{
    Query rows = book.master.Query(
        "SELECT unit_id FROM vote_unit JOIN unit_data USING (unit_id) WHERE vote_id = " + std::to_string(voteId) +
        " AND rarity = " + std::to_string(rarity) + " ORDER BY unit_id");
    List<int> candidates;
    while (rows.Step())
        candidates.Add(rows.GetInt(0));
    return candidates;
}

void Votes::Keep(int viewerId, int rarity, int unitId, int64_t time)
{
    Do("INSERT INTO vote VALUES (?, ?, ?, ?, ?)", {voteId, rarity, viewerId, unitId, time});
}

int Votes::ChosenBy(int viewerId, int rarity)
{
    return NumberOf("SELECT unit_id FROM vote WHERE vote_id = ? AND rarity = ? AND viewer_id = ?",
                    {voteId, rarity, viewerId});
}

// Everybody likes best who stands first among his own; who has nobody in a group follows his nose.
void Votes::CatchUp()
{
    int64_t length = period.end - period.begin;
    for (int viewerId :
         NumbersOf("SELECT viewer_id FROM player WHERE viewer_id >= ? AND viewer_id < ? AND viewer_id NOT IN"
                   " (SELECT viewer_id FROM vote WHERE vote_id = ?)",
                   {People::FIRST_VIEWER_ID, Players::FIRST_VIEWER_ID, voteId})) {
        // The whole product is taken modulo the length, so the hour lies between begin and end and
        // is the same at each request. With a length of 1000, viewer 5 has in vote 2 the time
        // begin + 190, from 79190.
        int64_t time = period.begin + viewerId * 7919LL * voteId % length;
        // His hour hasn't come; as no row is written, a later request finds him again.
        if (time > visit.time)
            continue;
        auto friends = visit.players.FindByViewerId(viewerId)->Read<Friends>();
        for (int rarity = 1; rarity <= GROUPS; rarity++) {
            List<int> candidates = Candidates(rarity);
            // Without candidates the remainder below would divide by zero.
            if (candidates.IsEmpty())
                continue;
            // For viewer 5 in vote 2 with four candidates, 217 % 4 is 1: the second one.
            int choice = candidates[static_cast<int>((viewerId + voteId) * 31LL % candidates.Count())];
            // Goes backwards, so that the first of his units who is a candidate is set last and
            // stays.
            for (int i = friends.unitList.Count() - 1; i >= 0; i--)
                if (candidates.Contains(friends.unitList[i]->Id))
                    choice = friends.unitList[i]->Id;
            // Kept with his own hour and not that of the request, since Count settles ties by
            // time.
            Keep(viewerId, rarity, choice, time);
        }
    }
}

void Votes::Give(int rarity, int unitId)
{
    // The constructor lets requests in until the results are over, so the end of voting is checked
    // here.
    if (visit.time > period.end)
        throw Refusal("The vote is over. The votes are being counted.");
    if (!Candidates(rarity).Contains(unitId))
        throw Refusal("This character isn't a candidate of this group.");
    if (ChosenBy(visit.player.viewerId, rarity))
        throw Refusal("You have given your vote in this group already.");
    Keep(visit.player.viewerId, rarity, unitId, visit.time);
}

// Of equally many, those who had them first stand before. The shares are cut to thousandths, and what is missing then
// goes to those who have lost most by it.
List<VoteRank> Votes::Count(int rarity)
{
    struct Box {
        int unitId, votes;
        int64_t last;
    };
    List<Box> boxes;
    int all = 0;
    for (int unitId : Candidates(rarity)) {
        PreparedQuery row =
            Ask("SELECT COUNT(*), COALESCE(MAX(time), 0) FROM vote WHERE vote_id = ? AND rarity = ? AND unit_id = ?",
                {voteId, rarity, unitId});
        // A query for a count without groups gives one row in any case, even for a candidate
        // without votes.
        row.Step();
        boxes.Add({unitId, row.GetInt(0), row.GetInt(1)});
        all += boxes[boxes.Count() - 1].votes;
    }
    boxes.Sort([](const Box& a, const Box& b) { return std::pair(-a.votes, a.last) < std::pair(-b.votes, b.last); });

    List<VoteRank> ranking;
    List<int> byLoss;
    int missing = all ? 1000 : 0;
    for (int i = 0; i < boxes.Count(); i++) {
        // With 4, 2 and 1 votes the shares are 571, 285 and 142, so 2 are missing. The remainders
        // are 3, 5 and 6, so the third and the second get one more: 571, 286 and 143. Without
        // votes all shares stay 0.
        int ratio = all ? boxes[i].votes * 1000 / all : 0;
        ranking.Add({i + 1, boxes[i].unitId, ratio});
        missing -= ratio;
        byLoss.Add(i);
    }
    if (all)
        byLoss.Sort([&](int a, int b) { return boxes[a].votes * 1000 % all > boxes[b].votes * 1000 % all; });
    // Each one loses less than a thousandth, so fewer are missing than there are candidates, and
    // the index stays within the list.
    for (int i = 0; i < missing; i++)
        ranking[byLoss[i]].Ratio++;
    return ranking;
}

VoteTopReceiveParam Votes::Tell()
{
    int self = visit.player.viewerId;
    VoteTopReceiveParam answer;
    answer.VotedUnit = MakeShared<VotedUnit>(VotedUnit{ChosenBy(self, 1), ChosenBy(self, 2), ChosenBy(self, 3)});
    // Before the results are out the ranking stays null.
    if (visit.time >= period.results)
        answer.Ranking = MakeShared<VoteRanking>(VoteRanking{Count(1), Count(2), Count(3)});
    return answer;
}
