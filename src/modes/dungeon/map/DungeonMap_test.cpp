/*
 * Plays the dungeon map in a running game: the walk to the next floor, the tap that opens its
 * details, the lent unit at the start of a battle, and an area that has no course. Enter prepares
 * the dungeon's state before it opens the view, so flags such as a victory have to be set before
 * it is called.
 */
#include "TestPlayingGame.h"
#include "data/DungeonTempData.h"
#include "data/ePartyType.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/course/DungeonCourse.h"
#include "modes/dungeon/course/PartsDungeonItemIcon.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct DungeonMap : testing::Test, PlayingGame {
    explicit DungeonMap(const std::string& changes = "") : PlayingGame(changes) {}

    void Enter(int areaId, int floor)
    {
        // Five floors, with quests 31001001 to 31001005; floor 2 makes 31001002 the current one.
        auto dungeon = DungeonTempData::CreateInstance();
        List<Shared<DungeonQuest>> floors;
        for (int i = 1; i <= 5; i++) {
            floors.Add(MakeShared<DungeonQuest>());
            floors.Last()->QuestId = 31001000 + i;
        }
        DungeonUtility::SetQuests(floors);
        dungeon->EnterAreaId = areaId;
        dungeon->CurrentQuestId = 31001000 + floor;
        Go(eViewId::DUNGEON_MAP);
    }
    static Ref<DungeonCourse> Course()
    {
        return ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<DungeonCourse>();
    }
    static bool IsDetailOpen() { return bool(DialogManager::Instance()->ObjectOf(eDialogId::QUEST_DETAIL)); }
};

TEST_F(DungeonMap, NobodyIsAskedWhileHeWalks)
{
    // The victory is what sends him walking from the floor before.
    TempData::Instance()->IsExpeditionVictory = true;
    Enter(31001, 2);
    auto course = Course();
    // Calls the button's handler directly, so it is the course that has to refuse, not the touch
    // input.
    auto tap = [&] { course->CurrentIcon()->FloorIconButton()->onClick[0](); };
    EXPECT_FALSE(course->isOperationPermitted);
    tap();
    EXPECT_FALSE(IsDetailOpen());
    EXPECT_TRUE(FramesUntil([&] { return course->isOperationPermitted; }, 3600));
    tap();
    EXPECT_TRUE(FramesUntil(IsDetailOpen));
}

TEST_F(DungeonMap, AnOldVictoryDoesNotHoldAnybodyOnTheFirstFloor)
{
    TempData::Instance()->IsExpeditionVictory = true;
    Enter(31001, 1);
    // No frames are waited for: there is no floor before the first, so no walk may begin.
    EXPECT_TRUE(Course()->isOperationPermitted);
}

TEST_F(DungeonMap, WhomHeHasOnlyLookedAtTakesNobodysPlace)
{
    constexpr int LISSEL = 100101;   // he has one, too
    auto dungeon = DungeonTempData::CreateInstance();
    dungeon->DispatchUnitId = LISSEL;
    // The party holds his own unit under its own id, so the lent one with the same id has to be
    // dropped when the battle starts.
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::DUNGEON, {LISSEL, 0, 0, 0, 0});
    DungeonUtility::StartBattle();
    EXPECT_EQ(0, dungeon->DispatchUnitId);
}

// Moves the area and its quests to an id without a course; the quests keep their own ids, so Enter
// still finds them.
struct DungeonWithoutCourse : DungeonMap {
    DungeonWithoutCourse()
        : DungeonMap("UPDATE dungeon_area_data SET dungeon_area_id = 31009 WHERE dungeon_area_id = 31001;"
                     "UPDATE dungeon_quest_data SET dungeon_area_id = 31009 WHERE dungeon_area_id = 31001")
    {
    }
};

TEST_F(DungeonWithoutCourse, TellsOfTheNextFloorAtOnce)
{
    Enter(31009, 1);
    EXPECT_TRUE(FramesUntil(IsDetailOpen));
}
