/*
 * Checks the room tables with small tables written as text. One test asks for the newest open sale
 * at chosen moments, one follows items to their rows in other tables, and one picks the newest
 * announcement. The last two also cover what isn't there, where callers get 0, an empty text or a
 * null Ref.
 */
#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomItemAnnouncement.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "data/master/room/MasterRoomSetup.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(RoomShop, KnowsWhenTheNewestOpenSaleBegan)
{
    TestWorld world;
    // Items 3 and 4 share their times. Item 3 comes first with -1, so its price closes the sale
    // for both, and March never becomes the answer.
    auto master = TestMaster(R"(
        room_item
        id | shop_start          | shop_end            | cost_item_num | ...
        1  | 2020/01/01 00:00:00 |                     | 10
        2  | 2020/02/01 00:00:00 | 2020/02/10 00:00:00 | 0
        3  | 2020/03/01 00:00:00 |                     | -1
        4  | 2020/03/01 00:00:00 |                     | 10
        5  |                     |                     | 10
    )");
    struct Case {
        const char *now, *latest;
    };
    // A sale still runs in the second in which it ends: at 2020/02/10 00:00:00 item 2, at price 0,
    // is the newest, and one second later item 1 takes over again.
    for (auto [now, latest] :
         {Case{"2019/12/31 23:59:59", ""}, Case{"2020/01/01 00:00:00", "2020/01/01 00:00:00"},
          Case{"2020/02/10 00:00:00", "2020/02/01 00:00:00"}, Case{"2020/02/10 00:00:01", "2020/01/01 00:00:00"},
          Case{"2020/03/05 00:00:00", "2020/01/01 00:00:00"}})
        EXPECT_EQ(TimeUtil::ToUnixTime(latest),
                  master->masterRoomItem->CalcLatestShopStartUnixTime(TimeUtil::ToUnixTime(now)))
            << now;
}

TEST(RoomItem, FindsWhatBelongsToIt)
{
    TestWorld world;
    // Item 1 leads everywhere: its id to setup and change, its effect 20 to reward 30. Item 2 has
    // no row in any of them.
    auto master = TestMaster(R"(
        room_item
        id | item_type | category | effect_id_1 | ...
        1  | 5         | 903      | 20
        2  | 1         | 101      | 0

        room_setup
        room_item_id | grid_height | grid_width | unit_id
        1            | 2           | 3          | 0

        room_change
        room_item_id | change_id | change_start        | change_end
        1            | 2         | 2020/01/01 00:00:00 | 2020/02/01 00:00:00

        room_effect
        id | reward_get | jukebox | vudire
        20 | 30         | 1       | 0
        21 | 0          | 0       | 0

        room_effect_reward_get
        id | level | reward_id | ...
        30 | 1     | 100
        30 | 2     | 200
    )");
    auto theme = master->masterRoomItem->Get(1), plain = master->masterRoomItem->Get(2);
    EXPECT_EQ(RoomDefine::eItemType::BgTheme, theme->ItemType());
    EXPECT_EQ(eRoomItemCategory::ThemeBg, theme->ItemCategory());
    EXPECT_EQ(3, theme->SetupParam()->gridWidth);
    EXPECT_EQ(2, theme->ChangeId());
    EXPECT_EQ("2020/02/01 00:00:00", theme->ChangeEnd());
    EXPECT_EQ(200, theme->EffectParam()->GetRewardGet(2)->rewardId);
    // Reward 30 has levels 1 and 2 only, so level 3 gives null rather than the highest one.
    EXPECT_FALSE(theme->EffectParam()->GetRewardGet(3));

    EXPECT_FALSE(plain->SetupParam());
    EXPECT_FALSE(plain->EffectParam());
    EXPECT_EQ(0, plain->ChangeId());
    EXPECT_EQ("", plain->ChangeStart());
    // Effect 21 exists, but its reward_get of 0 leads to no row.
    EXPECT_FALSE(master->masterRoomEffect->Get(21)->GetRewardGet(1));
}

TEST(RoomItemAnnouncement, IsTheOneWithTheHighestId)
{
    TestWorld world;
    EXPECT_FALSE(TestMaster()->masterRoomItemAnnouncement->GetItem());
    // The highest id stands first, so simply taking the last row would fail here.
    auto master = TestMaster("room_item_announcement\nid | announcement_text | ...\n9 | newest\n3 | old");
    EXPECT_EQ("newest", master->masterRoomItemAnnouncement->GetItem()->announcementText);
}
