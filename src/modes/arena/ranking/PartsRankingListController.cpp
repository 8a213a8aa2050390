/*
 * Keeps the rows of one ranking and asks for further pages when a row at either end is filled.
 * InitParam clears the old data and asks for page 1; answers gather in UserData, and
 * CreateRankingList then has to be called to copy them. Filling rows leads through NextRankingPage
 * to Ask, which lets each page through once unless AskAgain clears its memory.
 */
#include "modes/arena/ranking/PartsRankingListController.h"

#include "data/ArenaParameters.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"

int ArenaDefine::NextRankingPage(int index, int count, int firstRank, int lastRank)
{
    // Rounds up: rank 40 gives (40 + 19) / 20 = 2, so after it page 3 is due; rank 41 gives 3.
    auto pageOf = [](int rank) { return (rank + RANKING_REQUEST_NUM_PER_ONCE - 1) / RANKING_REQUEST_NUM_PER_ONCE; };
    if (index >= count - 1 && lastRank < RANK_OFFSET)
        return pageOf(lastRank) + 1;
    return index <= 0 && firstRank > RANK_TOP ? pageOf(firstRank) - 1 : 0;
}

void PartsRankingListController::InitParam(bool isGrand, Action<int> request)
{
    isGrandArena = isGrand;
    requestPage = std::move(request);
    UserData::Instance()->ArenaParameters->RankingList.Clear();
    UserData::Instance()->GrandArenaParameters->RankingList.Clear();
    askedPages.Clear();
    rankingInfoList.Clear();
    Ask(1);
}

// A page that isn't full is the last one.
void PartsRankingListController::Ask(int page)
{
    // With 47 rows 7 are left over, so page 3 was the last. With 40 nothing is left over, so the
    // next page is still asked for and may turn out empty.
    bool isOver = rankingInfoList.Count() % ArenaDefine::RANKING_REQUEST_NUM_PER_ONCE != 0;
    if (page == 0 || isOver || askedPages.Contains(page))
        return;
    // Noted before the request, so that a refusal that comes at once can still clear it.
    askedPages.Add(page);
    requestPage(page);
}

template <class Entry>
static List<RankingInfo> RowsOf(const List<Shared<Entry>>& ranking)
{
    List<RankingInfo> rows;
    for (const Shared<Entry>& entry : ranking)
        if (entry->Rank >= ArenaDefine::RANK_TOP && entry->Rank <= ArenaDefine::RANK_OFFSET)
            rows.Add(RankingInfo(*entry));
    return rows;
}

void PartsRankingListController::CreateRankingList()
{
    bool isFirst = rankingInfoList.IsEmpty();
    int firstRank = isFirst ? 0 : rankingInfoList[0].Rank;
    rankingInfoList = isGrandArena ? RowsOf(UserData::Instance()->GrandArenaParameters->RankingList)
                                   : RowsOf(UserData::Instance()->ArenaParameters->RankingList);
    eResourceId plate = isGrandArena ? eResourceId::SCROLL_ITEM_PARTS_GRAND_ARENA_OPPONENT_INFO_PLATE
                                     : eResourceId::SCROLL_ITEM_PARTS_ARENA_OPPONENT_INFO_PLATE;
    if (!rankingInfoList.IsEmpty() && rankingInfoList[0].Rank < firstRank)
        CreateFront(plate, rankingInfoList.Count());
    else
        Create(plate, rankingInfoList.Count(), isFirst);
}

void PartsRankingListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsOpponentInfoPlate>(contents, dataIndex, rankingInfoList.Count(), [this](auto& plate, int index) {
        plate.SetParam(rankingInfoList[index], true);
    });
    // An empty list has no first or last rank to read.
    if (!rankingInfoList.IsEmpty())
        Ask(ArenaDefine::NextRankingPage(dataIndex, rankingInfoList.Count(), rankingInfoList[0].Rank,
                                         rankingInfoList.Last().Rank));
}
