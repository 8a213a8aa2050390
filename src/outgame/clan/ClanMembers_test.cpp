/*
 * Checks the order of a clan's member list, the level group used when looking for players, and how
 * the clan store is reset. The tests call static functions directly, without a screen or a server.
 */
#include "core/save/TestSave.h"
#include "data/ClanTempData.h"
#include "data/master/TestMaster.h"
#include "outgame/clan/PartsClanMemberListController.h"
#include "outgame/clan/PartsOwnClanMemberList.h"

#include <gtest/gtest.h>

using enum ClanDefine::eClanMemberSortType;
using enum UnitSort::eSortOrderType;

TEST(ClanMembers, StandInTheOrderThatThePlayerChooses)
{
    List<Shared<ClanMemberInfo>> members;
    auto add = [&](int id, eClanRole role, int level, int power, int64_t seen) {
        auto member = MakeShared<ClanMemberInfo>();
        member->ViewerId = id;
        member->Role = role;
        member->Level = level;
        member->TotalPower = power;
        member->LastLoginTime = seen;
        members.Add(member);
    };
    // This time is too large for a 32-bit int, so a sort that cut it short would misplace member 1
    // under LOGIN_TIME.
    add(1, eClanRole::MEMBER, 50, 900, 3'000'000'000);
    add(2, eClanRole::LEADER, 20, 500, 100);
    add(3, eClanRole::MEMBER, 20, 700, 200);
    add(4, eClanRole::SUB_LEADER, 20, 600, 200);
    struct Case {
        ClanDefine::eClanMemberSortType type;
        UnitSort::eSortOrderType order;
        const char* ids;
    };
    // The same list is sorted again each time, so the result must not hang on the order it starts
    // in. Ties count too: members 1 and 3 share a role and stand 3, 1 descending but 1, 3
    // ascending. At level 20, descending, come 2, 4, 3: leader, sub-leader, member.
    for (auto [type, order, expected] :
         {Case{ROLE, DESC, "2431"}, Case{ROLE, ASC, "1342"}, Case{PLAYER_LEVEL, DESC, "1243"}, Case{POWER, ASC, "2431"},
          Case{LOGIN_TIME, DESC, "1432"}}) {
        PartsClanMemberListController::Sort(members, type, order);
        std::string ids;
        for (const Shared<ClanMemberInfo>& member : members)
            ids += std::to_string(member->ViewerId);
        EXPECT_EQ(expected, ids) << static_cast<int>(type) << " " << static_cast<int>(order);
    }
}

TEST(ClanMembers, AreSoughtAmongPlayersOfTheSameLevel)
{
    TestSave saved;
    TestMaster(R"(
        clan_invite_level_group
        level_group_id | team_level_from | team_level_to
        1              | 0               | 0
        2              | 5               | 20
        3              | 21              | 50
        4              | 51              | 999
    )");
    struct Case {
        int level, group;
    };
    // Both ends belong to a range: 20 is still in group 2 and 21 begins group 3. Level 1 lies in
    // no row, below the 5 where group 2 starts, and is expected in group 2.
    for (auto [level, group] : {Case{1, 2}, Case{20, 2}, Case{21, 3}, Case{50, 3}, Case{51, 2}})
        EXPECT_EQ(group, PartsOwnClanMemberList::LevelGroupFor(level)) << level;
}

TEST(ClanTempData, IsEmptiedInPlace)
{
    auto store = ClanTempData::Init();
    store->ClanGrade = 3;
    store->ClanPoint = 7;
    store->ClanInfoList.Add(MakeShared<ClanInfo>());
    // A second Init must give back the same object. It clears points and lists but leaves the
    // grade at 3.
    EXPECT_EQ(store, ClanTempData::Init()) << "screens hold it";
    EXPECT_EQ(3, store->ClanGrade);
    EXPECT_EQ(0, store->ClanPoint);
    EXPECT_TRUE(store->ClanInfoList.IsEmpty());
    ClanTempData::DeleteInstance();
}
