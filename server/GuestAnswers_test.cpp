/*
 * Tests visits, likes and gifts from the client's side, with requests that the server answers. The
 * fixture's helpers queue a request and return the text of Exec, which is empty on success and
 * holds the refusal otherwise. Answers land in seen and likes through callbacks, and the tests
 * then compare them with the player's own data. Later moves the server's clock, since likes depend
 * on the day and on a short delay.
 */
#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomMapDataController.h"
#include "modes/room/data/RoomRequests.h"
#include "server/TestQuests.h"

// The player and his neighbours
struct GuestsOfServer : QuestsOfServer {
    enum { OTTOLINE = 90'000'001, SABEL = 90'000'004, DOV = 90'000'010 };   // of levels 58, 39 and 16

    Shared<RoomAllDataManager> all = RoomAllDataManager::CreateInstance();
    RoomVisitReceiveParam seen;
    RoomLikeHistoryReceiveParam likes;

    // A refused visit leaves seen as the last successful one filled it.
    std::string VisitRoom(int viewerId)
    {
        auto requests = ApiManager::Instance();
        requests->AddRoomVisitPostParam({viewerId},
                                        Bind(requests, [this](const RoomVisitReceiveParam& answer) { seen = answer; }));
        return Exec();
    }
    std::string Like(int viewerId)
    {
        ApiManager::Instance()->AddRoomLikePostParam({viewerId});
        return Exec();
    }
    void AskForLikes()
    {
        auto requests = ApiManager::Instance();
        requests->AddRoomLikeHistoryPostParam(
            {}, Bind(requests, [this](const RoomLikeHistoryReceiveParam& answer) { likes = answer; }));
        EXPECT_EQ("", Exec());
    }
    // Loads first, so that the player's time is up to date when the seconds are added to it, and
    // again so that the client learns the new time.
    void Later(int64_t seconds)
    {
        Load();
        server.Obey("time " + DateTime(user()->NowUnixTime() + seconds).ToString("yyyy/MM/dd HH:mm:ss"));
        user()->TimeData.InitNextDayTime();   // or the new day would lead to the title
        Load();
    }
    // A negative shown stands for the number the client really holds; another value plays a client
    // whose display is out of date.
    std::string Give(int unitId, int itemId, int count, int shown = -1)
    {
        ApiManager::Instance()->AddRoomGiveGiftPostParam(
            {unitId, itemId, count, shown < 0 ? user()->SearchPossession(eInventoryType::Item, itemId) : shown});
        return Exec();
    }

    // Nothing stands on another thing, or outside.
    void ExpectThatAllFits(const RoomFloorLayout& floor)
    {
        auto master = MasterDataManager::Instance()->masterRoomItem;
        RoomMapDataController grid;
        // Layouts name things by serial number. One that is missing from the visited player's
        // items ends the test with an exception.
        auto kind = [&](int serialId) {
            for (const RoomUserItem& item : seen.UserRoomItemList)
                if (item.SerialId == serialId)
                    return master->Get(item.RoomItemId);
            throw std::runtime_error("this isn't his");
        };
        for (const RoomItemPosition& place : floor.floor) {
            auto item = kind(place.serialId);
            RoomPos pos{place.x, place.y};
            int width = item->SetupParam()->gridWidth, height = item->SetupParam()->gridHeight;
            auto side = static_cast<RoomDefine::DirType>(place.direction);
            EXPECT_EQ(RoomDefine::eItemType::Floor, item->ItemType()) << item->name;
            // Each thing is checked against those entered so far and only then entered itself; the
            // other way round it would collide with itself.
            EXPECT_TRUE(grid.CheckEnableFloorMovePos(pos, width, height, side)) << item->name;
            grid.AddFloorFlag(pos, width, height, side, place.serialId, false);
        }
        for (const RoomItemPosition& place : floor.wall) {
            auto item = kind(place.serialId);
            RoomPos pos{place.x, place.y};
            int width = item->SetupParam()->gridWidth, height = item->SetupParam()->gridHeight;
            EXPECT_EQ(RoomDefine::eItemType::Wall, item->ItemType()) << item->name;
            EXPECT_TRUE(grid.IsFreeOnOneWall(pos, width, height)) << item->name;
            grid.AddWallFlag(pos, width, height, place.serialId);
        }
    }
};

TEST_F(GuestsOfServer, NeighboursHaveRoomsOfTheirOwn)
{
    HashSet<int> hosts;
    for (int i = 0; i < 12; i++) {
        EXPECT_EQ("", VisitRoom(0));   // anybody, and each time somebody else
        EXPECT_FALSE(hosts.Contains(seen.RoomUserInfo->ViewerId));
        hosts.Add(seen.RoomUserInfo->ViewerId);
        EXPECT_EQ(seen.RoomLayout->floorLayout.Count(), seen.DeckList.Count());
        EXPECT_FALSE(seen.DeckList[0]->DeckDataForView.IsEmpty());
        for (const RoomFloorLayout& floor : seen.RoomLayout->floorLayout)
            ExpectThatAllFits(floor);
    }
    // A room has one floor and another for every 20 levels, three at most: level 58 gives 1 + 2 =
    // 3, level 16 gives 1 + 0 = 1.
    EXPECT_EQ("", VisitRoom(OTTOLINE));
    EXPECT_EQ(3, seen.RoomLayout->floorLayout.Count());
    EXPECT_EQ("", VisitRoom(DOV));
    EXPECT_EQ(1, seen.RoomLayout->floorLayout.Count());
    // The player's own id is refused like one that doesn't exist.
    for (int nobody : {user()->UserInfo->ViewerId, 12345, -1})
        EXPECT_THAT(VisitRoom(nobody), HasSubstr("Nobody lives there")) << nobody;
}

TEST_F(GuestsOfServer, ALikeADayBringsCoinsToBoth)
{
    int coins = user()->RoomCoin();
    EXPECT_EQ("", VisitRoom(SABEL));
    int before = seen.RoomUserInfo->TotalLiked;
    EXPECT_EQ("", Like(SABEL));
    EXPECT_EQ(coins + 10, user()->RoomCoin());
    EXPECT_THAT(Like(SABEL), HasSubstr("liked this room today"));
    EXPECT_EQ("", VisitRoom(SABEL));
    EXPECT_TRUE(seen.RoomUserInfo->TodayLikeFlag);
    EXPECT_EQ(before + 1, seen.RoomUserInfo->TotalLiked);

    // Sabel has returned the visit by then, and those who came yesterday are told, too.
    Later(60);
    // The 60 seconds are more than the 30 after which a neighbour likes back.
    AskForLikes();
    EXPECT_EQ(1, likes.TodayLikeCount);
    EXPECT_EQ("Sabel", likes.LikeHistory[0].Name);
    EXPECT_EQ("Sabel", likes.BeLikedHistory[0].Name);
    // Nothing has been told before, so the whole list is unread. Each of these likes brought 10
    // coins, on top of the 10 for the player's own like.
    EXPECT_EQ(likes.BeLikedHistory.Count(), likes.UnreadCount);
    EXPECT_EQ(10 * likes.UnreadCount, likes.RewardList[0].Received);
    EXPECT_EQ(coins + 10 + 10 * likes.UnreadCount, likes.RewardList[0].Stock);
    // The first answer marked the likes as told, so they can't be paid out twice.
    AskForLikes();
    EXPECT_EQ(0, likes.UnreadCount);
    EXPECT_TRUE(likes.RewardList.IsEmpty());

    Later(TimeUtil::DAY_SECOND);
    EXPECT_EQ("", Like(SABEL));
}

TEST_F(GuestsOfServer, GiftsMakeABondRiseByALevelAtMost)
{
    enum { JOSS = 100201, PARCEL = 50001, BISCUIT = 20001, NOT_HERE = 102101 };
    UserChara& joss = *user()->CharaParameterDictionary[1002];
    EXPECT_EQ(300, joss.CharaLove);   // a level begins at 400
    int parcels = user()->SearchPossession(eInventoryType::Item, PARCEL);
    // The int() in the first row makes the tuple hold plain ints, to which the enumerators of the
    // other rows convert. Five parcels of 30 are too much because four already lead from 300 to
    // 420, past 400.
    for (const auto& [answer, unitId, itemId, count, shown] :
         {std::tuple{"no gift", int(JOSS), int(BISCUIT), 1, -1}, {"isn't with you", NOT_HERE, PARCEL, 1, -1},
          {"too much", JOSS, PARCEL, 5, -1}, {"too much", JOSS, PARCEL, 0, -1}, {"has changed", JOSS, PARCEL, 1, 99}})
        EXPECT_THAT(Give(unitId, itemId, count, shown), HasSubstr(answer));
    EXPECT_EQ("", Give(JOSS, PARCEL, 4));
    EXPECT_EQ(420, joss.CharaLove);
    EXPECT_EQ(3, joss.LoveLevel);
    EXPECT_EQ(parcels - 4, user()->SearchPossession(eInventoryType::Item, PARCEL));
    Load();
    // Looked up afresh after the Load instead of through joss, so this is what the server has
    // stored.
    EXPECT_EQ(420, user()->CharaParameterDictionary[1002]->CharaLove);
}
