/*
 * Checks which page is due at a row, and that scrolling through a loaded list asks for each page
 * once and reuses its rows. The fixture plays the server: Answer adds the ranks of a page to
 * UserData and sets hasNews, and ScrollToEnd rebuilds the list from them before it moves on.
 */
#include "modes/arena/ranking/PartsRankingListController.h"

#include "TestPlayingGame.h"
#include "data/ArenaParameters.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "modes/arena/ArenaStage.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

#include <gtest/gtest.h>

TEST(ArenaRankings, KnowWhichPageIsStillToCome)
{
    struct Case {
        int index, count, firstRank, lastRank, page;
    };
    // The second case gives 4 though 41 rows end within page 3: NextRankingPage only counts, and
    // Ask is what stops after a page that isn't full.
    for (auto [index, count, firstRank, lastRank, page] :
         {Case{39, 40, 1, 40, 3}, Case{40, 41, 1, 41, 4}, Case{10, 40, 1, 40, 0}, Case{99, 100, 1, 100, 0},
          Case{0, 20, 21, 40, 1}, Case{0, 40, 1, 40, 0}})
        EXPECT_EQ(page, ArenaDefine::NextRankingPage(index, count, firstRank, lastRank)) << index << " of " << count;
}

struct ArenaRankingLists : testing::Test, PlayingGame {
    // The ranks of a group this large, as the server would send them
    void Answer(int page)
    {
        asked.Add(page);
        List<Shared<RankingSearchOpponent>> ranking;
        for (int rank = (page - 1) * 20 + 1; rank <= std::min(page * 20, people); rank++) {
            ranking.Add(MakeShared<RankingSearchOpponent>());
            ranking.Last()->Rank = rank;
        }
        ArenaStage::AddRankingPage(UserData::Instance()->ArenaParameters->RankingList, ranking);
        // The list is not rebuilt right here, as the first request comes from within InitParam.
        hasNews = true;
    }
    void ScrollToEnd()
    {
        list->InitParam(false, Bind(list, [this](int page) { Answer(page); }));
        for (int i = 0; i < 200; i++) {
            if (std::exchange(hasNews, false))
                list->CreateRankingList();
            list->CurUIScrollContent()->CurUIScrollView()->MoveRelative({0, 98});
            list->CurUIScrollContent()->CurUIScrollView()->RestrictWithinBounds(true);
            world.Frames(1);
        }
    }

    int people = 0;
    List<int> asked;
    bool hasNews = false;
    Ref<SceneObject> dialog =
        ResourceManager::Instance()->LoadImmediately(eResourceId::PARTS_DIALOG_NORMAL_ARENA_RANKING, {});
    Ref<PartsRankingListController> list = dialog->GetComponentInChildren<PartsRankingListController>();
};

TEST_F(ArenaRankingLists, AskForEachPageOnceAndHaveNoMoreRowsThanFit)
{
    // 40 people need 3 requests: page 2 is full, so only an empty page 3 shows the end. 437 people
    // stop at 5 pages, as nothing after rank 100 is asked for.
    for (auto [size, pages] : {std::pair{437, 5}, {100, 5}, {47, 3}, {40, 3}, {1, 1}, {0, 1}}) {
        people = size;
        asked.Clear();
        ScrollToEnd();
        EXPECT_EQ(pages, asked.Count()) << size;
        EXPECT_LE(list->CurUIScrollContent()->CacheContentNum(), 8);
        EXPECT_EQ(size == 0, list->IsEmpty());
    }
}
