// Each arena has several groups, and whoever fights there is ranked in one of them.
#include "core/time/TimeUtil.h"
#include "server/Arena.h"
#include "server/ArenaPeople.h"

List<ArenaOffer> Arena::Ranking(int page, int limit)
{
    constexpr int LONGEST_PAGE = 20;
    if (page < 1 || limit < 1 || limit > LONGEST_PAGE)
        throw Refusal("There is no such page.");
    // The offset skips the pages before: page 3 with a limit of 20 starts after 40 places. It is
    // made in 64 bits, as page has no upper bound.
    PreparedQuery places = Ask("SELECT viewer_id FROM arena_place WHERE arena = ? ORDER BY rank LIMIT ? OFFSET ?",
                               {ladder, limit, static_cast<int64_t>(page - 1) * limit});
    List<int> viewerIds;
    while (places.Step())
        viewerIds.Add(places.GetInt(0));
    ArenaPeople::Expect(visit.players, viewerIds);
    UnitBook book;
    List<ArenaOffer> shown;
    // The ranks are counted here instead of read: the third one on page 2, with a limit of 20,
    // gets 20 + 2 + 1 = 23.
    for (int viewerId : viewerIds)
        shown.Add(Show(viewerId, (page - 1) * limit + shown.Count() + 1, book));
    return shown;
}

void Arena::MoveTo(int group)
{
    constexpr int64_t SHORTEST_STAY = 3 * TimeUtil::DAY_SECOND;
    CatchUp();
    if (group < 1 || group > ArenaPeople::Groups() || group == Group())
        throw Refusal("You can't go to this group.");
    if (own.StaysUntil > visit.time)
        throw Refusal("You have changed your group not long ago.");
    // Both statements still need the old ladder and the old rank. Whoever stood below him moves up
    // by one, so that the ranks keep no gap.
    Do("DELETE FROM arena_place WHERE arena = ? AND viewer_id = ?", {ladder, self});
    Do("UPDATE arena_place SET rank = rank - 1 WHERE arena = ? AND rank > ?", {ladder, rank});

    ladder = static_cast<int>(kind) + (group - 1) * LADDERS_OF_A_GROUP;
    // An empty ladder is filled with its rivals first, so that he comes in behind them.
    if (LastRank() == 0)
        Open();
    rank = LastRank() + 1;
    Do("INSERT INTO arena_place (arena, viewer_id, rank, level) VALUES (?, ?, ?, 0)", {ladder, self, rank});
    own.Best = std::min(own.Best, rank);   // which pays nothing: he has only come
    own.StaysUntil = visit.time + SHORTEST_STAY;
    own.Offers.Clear();
    Save();
}
