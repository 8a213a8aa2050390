/*
 * Plays the room frame by frame with a fixed random seed and checks, among other things, that
 * people find back to walking about after what they did. Tests build a LivelyRoom from a list of
 * things and optional SQL changes, bring characters into a state with Use or RoomChats::Begin, let
 * time pass with Until, and end with ExpectThatLifeGoesOn where people were disturbed. The choice
 * of motions is tested by itself, without a room.
 */
#include "TestPlayingGame.h"
#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/master/room/MasterRoomChatInfo.h"
#include "data/master/room/MasterRoomChatScenario.h"
#include "modes/room/RoomController.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/event/RoomEventCharaChat.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/layout/RoomMysetUIData.h"
#include "modes/room/ui/RoomUIManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/RoomUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

using enum RoomObjectBase::eState;

TEST(ItemMotions, ThatWerePlayedLastDontComeAgainWhileOthersCan)
{
    RoomAnimeChoice choice;
    choice.randomAnimeCount = 3;
    choice.randomWeightTotal = 3;
    choice.animeParamList = List<RoomAnimeChoice::RoomItemAnimeParam>(3);
    struct Case {
        int oldAnimeId, oldNumber;
        List<int> expected;   // that can come
    };
    // oldNumber is barred only if oldAnimeId is the anime asked for: after number 1 of anime 7
    // only 0 and 2 may come, after number 1 of anime 8 all three. Sixty draws show that nothing
    // barred comes, not that everything expected does.
    for (const auto& [oldAnimeId, oldNumber, expected] :
         {Case{-1, -1, {0, 1, 2}}, Case{7, 0, {1, 2}}, Case{7, 1, {0, 2}}, Case{8, 1, {0, 1, 2}}})
        for (int i = 0; i < 60; i++)
            EXPECT_TRUE(expected.Contains(choice.LotRandomNo(7, oldAnimeId, oldNumber))) << oldNumber;
}

namespace {

// One floor with these things, and people who do the same in every run
struct LivelyRoom : PlayingGame {
    struct Thing {
        int itemId, x, y, direction = 0;
    };

    explicit LivelyRoom(const List<Thing>& things, const std::string& changes = "")
        : PlayingGame("DELETE FROM story_detail; DELETE FROM room_item_announcement; " + changes)
    {
        // Seeded before the room is built, so that draws made while it opens repeat as well.
        Random::Global() = Random(11);
        auto room = RoomAllDataManager::CreateInstance();
        room->Init();
        RoomWholeLayout layout;
        layout.backgroundTheme = 1;
        layout.floorLayout.Add({});
        layout.floorLayout[0].theme = MakeShared<RoomTheme>();
        // Thing i gets serial id 10 + i both among the owned items and in the layout, which is how
        // Item(i) finds it; serial id 1 belongs to an item that isn't in the floor list.
        List<RoomUserItem> items{{.SerialId = 1, .RoomItemId = 3, .RoomItemLevel = 1}};
        for (int i = 0; i < things.Count(); i++) {
            items.Add({.SerialId = 10 + i, .RoomItemId = things[i].itemId, .RoomItemLevel = 1});
            layout.floorLayout[0].floor.Add(
                {.serialId = 10 + i, .direction = things[i].direction, .x = things[i].x, .y = things[i].y});
        }
        room->UpdateRoomItemDataByRoomTask(layout, items, true);
        room->IsConnect = true;
        Go(eViewId::ROOM_TOP);
    }

    const List<Ref<RoomCharacter>>& People() const { return RoomCharacterManager::Instance()->CharacterList(); }
    Ref<RoomItemBase> Item(int index) const { return RoomItemManager::Instance()->GetRoomItemBySerialId(10 + index); }

    // Averages the cells that the item covers in the direction it faces: a thing on two cells has
    // its middle halfway between them.
    Vector2 MiddleOf(int index) const   // on the floor
    {
        Ref<RoomItemBase> item = Item(index);
        Vector2 sum;
        auto cells = RoomMapDataController::FloorCells(item->Pos(), item->Width(), item->Height(), item->DirType());
        for (RoomPos cell : cells)
            sum = sum + RoomUtil::FloorPosToVec2(cell);
        return sum * (1 / static_cast<float>(cells.Count()));
    }

    bool Until(const std::function<bool()>& isSo, int seconds)
    {
        // Time runs in steps of a thirtieth of a second, so 10 seconds are at most 300 frames.
        // isSo is asked before each frame, so none passes when it holds already.
        for (int i = 0; i < seconds * 30 && !isSo(); i++)
            world.Frames(1, 1 / 30.0f);
        return isSo();
    }

    // He begins at the place from which it is used.
    void Use(RoomCharacter& chara, int index)
    {
        RoomPos cell = Item(index)->GetAnimePos();
        ASSERT_FALSE(cell.IsInvalid());
        chara.ForceWaitAI(true);
        // WaitOn gets the old cell, so it has to come before SetPosFloor changes chara.Pos.
        RoomMapDataManager::Instance()->WaitOn(chara.Pos);
        chara.SetPosFloor(cell);
        chara.ChangeItemAnime(Item(index)->ItemIndex(), 0, cell, false);
        ASSERT_TRUE(Until([&] { return chara.State() == ItemAnime; }, 1));
    }

    // Everybody finds back to walking about, on cells of their own.
    void ExpectThatLifeGoesOn()
    {
        // One after another: each has up to 120 seconds of his own, so the characters needn't all
        // walk at the same moment.
        for (Ref<RoomCharacter> chara : People()) {
            EXPECT_TRUE(Until([&] { return chara->State() == Walk; }, 120)) << chara->UnitId();
            EXPECT_TRUE(RoomMapDataManager::Instance()->IsWalk(chara->Pos));
        }
    }
};

}

// All that is in content/furniture/people.uses: whoever uses it is where it is, on both sides of the room, and comes back.
TEST(UseOfFurniture, PutsPeopleWhereTheThingIs)
{
    const int ITEMS[] = {1042, 1043, 1002, 1005, 1010, 1011, 1012, 1013, 1004,
                         1014, 1021, 1032, 1033, 1034, 1035, 1036, 1101};
    for (int direction : {0, 1})
        for (int first : {0, 9}) {
            List<LivelyRoom::Thing> things;
            // Nine things fill a grid of three by three, five cells apart: for first 9 and i 13
            // the offset is 4, which gives x 6 and y 6. The second round has the remaining eight
            // of the 17.
            for (int i = first; i < std::min<int>(first + 9, std::size(ITEMS)); i++)
                things.Add({ITEMS[i], 1 + (i - first) % 3 * 5, 1 + (i - first) / 3 * 5, direction});
            LivelyRoom room(things);
            RoomCharacter& chara = *room.People()[0];
            for (int i = 0; i < things.Count(); i++) {
                SCOPED_TRACE(std::to_string(things[i].itemId) + (direction ? " left" : " right"));
                room.Use(chara, i);
                room.world.Frames(45, 1 / 30.0f);
                ASSERT_EQ(ItemAnime, chara.State());
                EXPECT_NE(std::string::npos, chara.PlayAnimeName().find("itm_")) << chara.PlayAnimeName();
                const Bone* body = chara.Skeleton()->GetSkeleton().FindBone("body");
                float side = chara.sceneObject->LocalScale().x;
                // The bone's position knows nothing of the object's mirroring, so the x scale is
                // applied by hand: a worldX of 10 counts as -10 at scale -1.
                Vector2 hips = chara.sceneObject->LocalPosition().XY() + Vector2{body->worldX * side, body->worldY};
                EXPECT_LT((hips - room.MiddleOf(i)).Length(), 90);
                EXPECT_TRUE(room.Until([&] { return chara.State() != ItemAnime; }, 60));
                EXPECT_FALSE(chara.IsUseItem());
            }
        }
}

// One character already uses his item while the other has only been sent to his, so both have to
// let go when the items are taken.
TEST(UseOfFurniture, EndsWhenThePlayerTakesItAway)
{
    LivelyRoom room({{1010, 7, 7}, {1012, 3, 3}});
    RoomCharacter &sits = *room.People()[0], &comes = *room.People()[1];
    room.Use(sits, 0);
    RoomMapDataManager::Instance()->WaitOn(comes.Pos);
    comes.SetPosFloor({3, 7});
    comes.Route().SearchRange(comes.Pos, RoomRoute::WALK_RANGE, false);
    comes.ChangeItemMove(room.Item(1)->ItemIndex(), 0, room.Item(1)->GetAnimePos(), false);
    room.world.Frames(40, 1 / 30.0f);
    RoomItemManager::Instance()->ReceiptItem(room.Item(0)->ItemIndex(), true, true);
    RoomItemManager::Instance()->ReceiptItem(room.Item(1)->ItemIndex(), true, true);
    // Checked without a frame in between: the use must have ended within ReceiptItem itself.
    EXPECT_EQ(WaitAI, sits.State());
    room.ExpectThatLifeGoesOn();
}

TEST(UseOfFurniture, EndsWhenItRises)
{
    // The changes to the database give the item a second level to rise to and a duration of 60
    // seconds, which the end time below matches.
    LivelyRoom room({{1010, 7, 7}}, "UPDATE room_item SET max_level = 2 WHERE id = 1010;"
                                    "UPDATE room_item_detail SET lvup_time = 60 WHERE room_item_id = 1010");
    RoomCharacter& sits = *room.People()[0];
    room.Use(sits, 0);
    room.Item(0)->WorkItemData()->LevelUpEndTime = UserData::Instance()->NowUnixTime() + 60;
    room.Item(0)->UpdateConnect();
    EXPECT_EQ(WaitAI, sits.State());
    room.ExpectThatLifeGoesOn();
}

TEST(RoomMarks, StayUntilThePlayerHasFetchedOrSeenWhatTheyMean)
{
    LivelyRoom room({});
    auto save = SaveDataManager::Instance();
    auto mark = RoomUIManager::Instance()->AllReceiveButton()->sceneObject->Find("contentsNotification");
    // Two frames pass before the mark is read, so that it can follow what was just saved.
    auto isMarked = [&] {
        room.world.Frames(2);
        return mark->IsActive();
    };
    EXPECT_FALSE(isMarked());
    save->SetNotificationRoomItemPotionTime(1);   // long ago
    EXPECT_TRUE(isMarked());
    save->SetNotificationRoomItemPotionTime(0);
    EXPECT_FALSE(isMarked());

    // The clock is set to a time at which the shop is expected to have something new; opening its
    // dialog is what counts as having seen it.
    UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
    auto isNew = [] { return RoomUtil::NewShopFooterNotification(UserData::Instance()->NowUnixTime()); };
    EXPECT_TRUE(isNew());
    RoomUIManager::Instance()->OpenShopDialog(false);
    EXPECT_FALSE(isNew());
}

TEST(TriedOnLayouts, AreSeenWithoutPeopleWhoGoOnAfterwards)
{
    LivelyRoom room({{1010, 7, 7}});
    room.Use(*room.People()[0], 0);
    // An empty floor under index 1, the one that TriedOn selects, so item 0 is gone while the
    // layout is tried on and there again after the way back.
    RoomMysetElement bare;
    bare.mysetIndex = 1;
    bare.mysetLayout = MakeShared<RoomWholeLayoutForMyset>();
    bare.mysetLayout->floorLayout = MakeShared<RoomFloorLayoutForMyset>();
    auto saved = RoomAllDataManager::Instance()->MysetUIData;
    saved->BuildMysetDict({bare});
    saved->TriedOn = 1;
    auto controller = RoomController::Instance();
    controller->ChangeState(RoomController::eState::MysetConfirm);
    room.world.Frames(60);
    EXPECT_FALSE(room.Item(0));
    EXPECT_FALSE(room.People()[0]->sceneObject->IsActive());
    controller->OnClickBackButton();
    room.world.Frames(60);
    EXPECT_TRUE(room.Item(0));
    DialogManager::Instance()->CloseAll();   // the list
    room.ExpectThatLifeGoesOn();
}

struct RoomChats : testing::Test {
    static inline const std::string ONLY_CHATS = "DELETE FROM room_unit_comments; DELETE FROM room_character_personality;";

    // makeChatInfo is asked again each frame for up to 10 seconds, since it may fail at first.
    // ForceExit ends what else goes on and starts a rest, during which the manager updates no
    // event, so the waiting times in the tests have to cover that rest too.
    static void Begin(LivelyRoom& room, int chatId)
    {
        RoomEventDataCharaChat chats;
        ASSERT_TRUE(room.Until([&] { return chats.makeChatInfo(chatId); }, 10));
        RoomEventManager::Instance()->ForceExit();
        RoomEventManager::Instance()->createEvent(chats.CreateEvent());
    }
    static bool IsAnybodyIn(const LivelyRoom& room, RoomObjectBase::eState state)
    {
        for (Ref<RoomCharacter> chara : room.People())
            if (chara->State() == state)
                return true;
        return false;
    }
};

TEST_F(RoomChats, BringPeopleTogetherAndEndWithASmile)
{
    LivelyRoom room({}, ONLY_CHATS);
    Begin(room, 6);   // for three
    ASSERT_TRUE(room.Until([&] { return IsAnybodyIn(room, Chat); }, 60));
    ASSERT_TRUE(room.Until([&] { return IsAnybodyIn(room, ChatEnd); }, 60));
    room.ExpectThatLifeGoesOn();
}

TEST_F(RoomChats, EndWhenSomebodyIsCarriedOff)
{
    LivelyRoom room({}, ONLY_CHATS);
    // The same room serves all three moments, so life has to go on after each before Begin can
    // bring people together for the next chat.
    for (auto moment : {ChatMove, ChatCall, Chat}) {
        Begin(room, 6);
        ASSERT_TRUE(room.Until([&] { return IsAnybodyIn(room, moment); }, 60)) << NameOf(moment);
        ASSERT_TRUE(room.People()[1]->ChangeMove());
        room.world.Frames(10, 1 / 30.0f);
        room.People()[1]->ChangeMoveEnd();
        room.ExpectThatLifeGoesOn();
    }
}

// A chat that somebody has written who couldn't know the figures
TEST_F(RoomChats, LeaveOutWhatNobodyCanDo)
{
    // Three lines of chat 1 get an anime or a position that doesn't fit, yet the chat must still
    // reach its end. A unit that doesn't live here is another matter: it rules out the whole chat,
    // and makeChatInfo returns false.
    LivelyRoom room({}, "UPDATE room_chat_scenario SET anime_id = 41 WHERE id = 1 AND scenario_idx = 1;"
                        "UPDATE room_chat_scenario SET unit_pos_no = 5 WHERE id = 1 AND scenario_idx = 2;"
                        "UPDATE room_chat_scenario SET anime_id = 0 WHERE id = 1 AND scenario_idx = 3;"
                        "UPDATE room_chat_formation SET unit_id2 = 999901 WHERE id = 2;");
    Begin(room, 1);
    ASSERT_TRUE(room.Until([&] { return IsAnybodyIn(room, ChatEnd); }, 90));
    EXPECT_FALSE(RoomEventDataCharaChat().makeChatInfo(3)) << "somebody in it doesn't live here";
    EXPECT_FALSE(RoomEventDataCharaChat().makeChatInfo(99));
    room.ExpectThatLifeGoesOn();
}

TEST(RoomTalk, AnswersATapAlsoWithoutWords)
{
    // Without its comments the unit 100101 has nothing to say, but a tap must bring it to Touch
    // like the others.
    LivelyRoom room({}, "DELETE FROM room_unit_comments WHERE unit_id = 100101;");
    for (Ref<RoomCharacter> chara : room.People()) {
        RoomEventManager::Instance()->CreateCharaTouchEvent(chara);
        EXPECT_TRUE(room.Until([&] { return chara->State() == Touch; }, 3)) << chara->UnitId();
        // IsBusy sees the Touch state, so execEvent returns null and createEvent drops it; the
        // first answer goes on and has to end within 15 seconds.
        RoomEventManager::Instance()->CreateCharaTouchEvent(chara);   // once is enough
        EXPECT_TRUE(room.Until([&] { return chara->State() != Touch; }, 15)) << chara->UnitId();
    }
    room.ExpectThatLifeGoesOn();
}

TEST(RoomBand, PlaysWhenItsInstrumentsStandThereAndStopsWhenOneIsTaken)
{
    LivelyRoom room({{1021, 6, 6}, {1042, 10, 3}, {1043, 2, 9}});
    auto isPlaying = [&] { return RoomChats::IsAnybodyIn(room, SyncItemAnimePlay); };
    // Nothing forces the event here: it has to be drawn by weight among the other kinds, with
    // rests in between, hence up to 900 seconds or 27000 frames.
    ASSERT_TRUE(room.Until(isPlaying, 900));
    RoomItemManager::Instance()->ReceiptItem(room.Item(0)->ItemIndex(), true, true);
    ASSERT_TRUE(room.Until([&] { return !isPlaying(); }, 60));
    room.ExpectThatLifeGoesOn();
}
