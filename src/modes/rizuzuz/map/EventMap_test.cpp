/*
 * Builds the real map from the fair's master data and checks what it makes of a player's progress:
 * routes, starting point, bosses, quests held back and scroll range. A test creates a game, with
 * changes to the master data if it needs them, and calls Show, which writes the progress into the
 * selected event and builds the area from it. Bosses go into the same event data, so they have to
 * be set before Show, whose Initialize lists them.
 */
#include "TestPlayingGame.h"
#include "data/RizuzuzRecords.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"
#include "player/RizuzuzTempData.h"

#include <gtest/gtest.h>

using RizuzuzUtility::SelectedEvent;
using Status = PartsRizuzuzQuestPoint::RizuzuzQuestIconStatus;

static constexpr int FAIR = 10023, SQUARE = 10023101, BY_NIGHT = 10023201;

// The fair's map for somebody who has cleared everything before one quest
struct EventMap : PlayingGame {
    // The changes are SQL for the base class, which is constructed first, so they are handed over
    // before the event is initialized.
    explicit EventMap(const std::string& changes = "") : PlayingGame(changes)
    {
        SelectedEvent().InitializeRizuzuzData(FAIR);
        map = SceneObject::Create("map")->AddComponent<PartsRizuzuzMap>();
        // Has to come before the first Show: Initialize switches both copies of the arrow off and
        // takes for granted that they exist.
        map->SetNextArrowIcon(SceneObject::Create("arrow"));
    }

    void Show(int areaId, int newestQuestId)
    {
        List<RizuzuzUserEventQuest> quests;
        // Progress follows the order of the ids. With 10023102 as the newest, 10023101 is cleared,
        // 10023102 is open but not cleared, and 10023103 and the night from 10023201 on are
        // locked.
        for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
            quests.Add({.QuestId = questId,
                        .ClearFlag = questId < newestQuestId ? 3 : 0,
                        .IsUnlocked = questId <= newestQuestId});
        SelectedEvent().SetQuests(quests);
        SelectedEvent().SelectedAreaId = areaId;
        map->Initialize(areaId);
    }

    Ref<PartsRizuzuzMap> map;
};

TEST(EventMap, OpensItsRoutesOneAfterTheOther)
{
    EventMap game;
    SelectedEvent().SetBosses({{.BossId = 1002301, .IsUnlocked = 1}});
    // The boss's record is the same in both rounds, yet he is listed only once 10023104 is
    // reached.
    for (auto [newest, isClosed, bosses, reached] : {std::tuple{10023102, true, 0, 2}, {10023104, false, 1, 4}}) {
        game.Show(SQUARE, newest);
        EXPECT_EQ(isClosed, game.map->IsExistLockRoute()) << newest;
        EXPECT_EQ(bosses, game.map->BossDataList().Count()) << newest;
        EXPECT_EQ(reached, game.map->CurValidQuestIndexList().Count()) << newest;
        EXPECT_EQ(Status::QUEST_UNLOCK, game.map->GetQuestPoint(newest)->CurIconStatus());
        EXPECT_EQ(newest, game.map->GetStartPointQuestId());
    }
}

TEST(EventMap, BeginsWhereThePlayerWasAndElseAtTheNextQuest)
{
    EventMap game;
    // 10023102 lies in the square and wins. 10023201 belongs to the night and -1 to nowhere, so
    // both are passed over for 10023103, the quest under the arrow.
    for (auto [before, start] : {std::pair{10023102, 10023102}, {10023201, 10023103}, {-1, 10023103}}) {
        game.map->CurrentNormalQuestId = before;
        game.Show(SQUARE, 10023103);
        EXPECT_EQ(start, game.map->GetStartPointQuestId()) << before;
    }
}

// The first boss of the night is still locked; the other one stands at his own place all the same.
TEST(EventMap, GivesEachBossHisOwnPlace)
{
    EventMap game;
    SelectedEvent().SetBosses({{.BossId = 1002302}, {.BossId = 1002303, .IsUnlocked = 1}});
    game.Show(BY_NIGHT, 10023205);
    ASSERT_EQ(2, game.map->BossDataList().Count());
    EXPECT_FALSE(game.map->GetEnemyObj(0));
    ASSERT_TRUE(game.map->GetEnemyObj(1));
    const Master::RizuzuzBoss& boss = *game.map->BossDataList()[1];
    Vector3 place = game.map->GetEnemyObj(1)->LocalPosition();
    EXPECT_EQ(static_cast<float>(boss.position_x + boss.map_position_x), place.x);
    game.map->SetEnemyCharaActive(1, true);
    EXPECT_EQ(static_cast<float>(boss.map_size), game.map->GetEnemyObj(1)->LocalScale().x);
}

TEST(EventMap, HoldsQuestsBackUntilTheirGateOpens)
{
    // The row spans 10023102 to 10023103 and names 10023104 as their gate, so the quests on either
    // side of the span stay free.
    EventMap game("INSERT INTO rizuzuz_multi_route_parameter VALUES (90, 10023104, 11, 10023102, 10023103, 0, '')");
    game.Show(SQUARE, 10023101);
    for (auto [quest, isHeldBack] : {std::pair{10023101, false}, {10023102, true}, {10023103, true}, {10023104, false}})
        EXPECT_EQ(isHeldBack, game.map->GetQuestPoint(quest)->IsHeldBack()) << quest;
    game.Show(SQUARE, 10023104);
    EXPECT_FALSE(game.map->GetQuestPoint(10023102)->IsHeldBack());
}

TEST(EventMap, ScrollsAsFarAsItsAreaSays)
{
    // A negative width counts as none. Zero asks for a width worked out from the quests, which
    // comes to 0 for the square.
    for (auto [width, expected] : {std::pair{100, 100}, {-1, 0}, {0, 0}}) {
        EventMap game("UPDATE rizuzuz_quest_area SET scroll_width = " + std::to_string(width));
        game.Show(SQUARE, 10023101);
        EXPECT_EQ(expected, game.map->GetScrollWidth());
    }
}
