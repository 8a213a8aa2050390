/*
 * Checks the static Sort of the emblem list against a small table, without opening a list.
 */
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "outgame/emblem/PartsEmblemListScrollController.h"

#include <gtest/gtest.h>

using enum SortDefine::eSortFilterType;
using enum SortDefine::eSortOrder;

TEST(EmblemList, PutsOneKindAtItsEndAndKeepsTheirOrderWithinAKind)
{
    TestWorld world;
    // Emblems 11 and 12 share a type, and their disp_oder runs against their ids, so a sort by id
    // would be noticed.
    auto master = TestMaster(R"(
        emblem_data
        emblem_id | disp_oder | type | ...
        11        | 2         | 1
        12        | 1         | 1
        31        | 1         | 3
        51        | 1         | 5
    )");
    struct Case {
        SortDefine::eSortOrder order;
        SortDefine::eSortFilterType filter;
        List<int> expected;
    };
    // The filter moves a kind and drops nothing: STORY matches type 3, so 31 comes first with DESC
    // and last with ASC. Within type 1, 12 stays before 11 in both directions.
    for (const auto& [order, filter, expected] :
         {Case{DESC, NONE, {51, 31, 12, 11}}, Case{DESC, STORY, {31, 51, 12, 11}}, Case{ASC, NONE, {12, 11, 31, 51}},
          Case{ASC, STORY, {12, 11, 51, 31}}}) {
        PartsEmblemListScrollController::Emblems emblems;
        for (auto emblem : master->masterEmblemData->dictionary())
            emblems.Add(emblem);
        PartsEmblemListScrollController::Sort(emblems, order, filter);
        List<int> ids;
        for (const auto& emblem : emblems)
            ids.Add(emblem->emblem_id);
        EXPECT_EQ(expected, ids);
    }
}
