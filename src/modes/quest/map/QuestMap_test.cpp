/*
 * Plays the quest map in a running game and checks what the player would read and where a tap
 * leads. The QuestMap fixture presses buttons directly and looks at the objects behind them, for a
 * player at the beginning of the first area. OddQuestMap changes the master data by SQL before the
 * map opens and then runs scripts of taps and expectations. Both fix the clock first, since areas
 * can end at a set time.
 */
#include "TestPlayingGame.h"
#include "data/ePartyType.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestPoint.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "rules/QuestUtility.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

using Status = PartsQuestPoint::QuestIconStatus;

// The player has cleared the first two quests, the second one with two stars.
struct QuestMap : testing::Test, TestGameServer, PlayingGame {
    // This is fetched once after opening. A change of world destroys the map object and creates
    // another, so a test that travels there must fetch it again.
    Ref<PartsQuestMap> map;

    void SetUp() override
    {
        UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
        // Quest 11001003 has an entry but no stars, which makes it open and not cleared. Later
        // quests have no entry at all.
        for (UserQuestInfo quest : {UserQuestInfo{11001001, 3}, {11001002, 2}, {11001003, 0}})
            UserData::Instance()->QuestMapParameterDictionary.Add(quest.QuestId, quest);
        Go(eViewId::QUEST_MAP);
        map = world.Find("map")->GetComponent<PartsQuestMap>();
        // The icons are enabled only when the points have fallen, so the opening gets time to
        // finish.
        world.Frames(60);
    }

    void Press(const Ref<SceneObject>& parent, const char* name)
    {
        // The handler is called directly, without a touch on the screen. The two frames let its
        // effects show.
        parent->FindDescendant(name)->GetComponent<CustomUIButton>()->OnClick();
        world.Frames(2);
    }
    std::string Text(const char* name) { return world.Find(name)->GetComponent<CustomUILabel>()->Text(); }
};

TEST_F(QuestMap, ShowsHowFarThePlayerHasCome)
{
    List<Status> seen;
    for (const Ref<PartsQuestPoint>& point : map->CurQuestPointList())
        seen.Add(point->CurIconStatus());
    // Three stars and two stars both count as cleared, zero stars as unlocked, and a missing entry
    // as locked.
    EXPECT_EQ((List<Status>{Status::MAIN_QUEST_CLEAR, Status::MAIN_QUEST_CLEAR, Status::MAIN_QUEST_UNLOCK,
                            Status::MAIN_QUEST_LOCK, Status::MAIN_QUEST_LOCK, Status::MAIN_QUEST_LOCK,
                            Status::MAIN_QUEST_LOCK, Status::MAIN_QUEST_LOCK}),
              seen);
    // Nobody asked for a certain quest, so ChooseArea starts at the newest one.
    EXPECT_EQ(11001003, map->CurrentQuestId());
    EXPECT_EQ("The Drifting Orchard", Text("areaNameLabel"));
    // Index 4 is the fifth quest, which is why the warning names 1-4.
    Press(map->CurQuestPointList()[4]->sceneObject, "questPointButton");
    EXPECT_EQ("Clear 1-4 Normal first.", Text("warningLabel"));
}

TEST_F(QuestMap, LeadsFromTheDetailsOverThePartyIntoBattle)
{
    auto dialogs = DialogManager::Instance();
    LogIn();
    Press(map->CurQuestPointList()[0]->sceneObject, "questPointButton");
    // The dialog takes some frames to appear. The test stops here if it doesn't, as all that
    // follows needs the object.
    ASSERT_TRUE(FramesUntil([&] { return bool(dialogs->ObjectOf(eDialogId::QUEST_DETAIL)); }));
    Ref<SceneObject> details = dialogs->ObjectOf(eDialogId::QUEST_DETAIL);
    EXPECT_EQ("A Loose End", Text("questNameLabel"));
    // The first quest has none before it, so there is nothing to go left to.
    EXPECT_FALSE(details->FindDescendant("leftButton")->IsActiveSelf());
    Press(details, "rightButton");
    EXPECT_EQ("Dust Under the Trees", Text("questNameLabel"));
    // Paging in the dialog moves the map's selection too.
    EXPECT_EQ(11001002, map->CurrentQuestId());

    Press(details, "editButton");
    ASSERT_TRUE(FramesUntil([&] { return bool(dialogs->ObjectOf(eDialogId::PARTY_EDIT_MAIN_QUEST)); }));
    world.Frames(60);
    Press(dialogs->ObjectOf(eDialogId::PARTY_EDIT_MAIN_QUEST), "btnDecide");
    EXPECT_TRUE(FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::BATTLE; }));
    auto temp = TempData::Instance();
    EXPECT_EQ(11001002, temp->SelectedQuestId);
    EXPECT_EQ(static_cast<int>(ePartyType::QUEST), temp->SelectedPartyType);
    // The map will open at this quest again after the battle, since ChooseArea reads this id
    // first.
    EXPECT_EQ(11001002, temp->ViewQuestMapStartId);
    EXPECT_EQ(11001002, temp->BattleStageData->CurrentBattleId);
}

// A map whose master data were changed by this SQL, for somebody who has cleared these quests
struct OddQuestMap : PlayingGame {
    // The SQL goes to the base class, so the data are already changed when the body fills in the
    // player and opens the map.
    OddQuestMap(const char* sql, const List<int>& cleared) : PlayingGame(sql)
    {
        Application::Connect(world);
        SetTime("2018/04/02 13:00:00");
        auto user = UserData::Instance();
        // This level lies below the 120 that one of the tests demands for the next area.
        user->UserInfo->TeamLevel = 100;
        for (int questId : cleared)
            user->QuestMapParameterDictionary.Add(questId, {questId, 3});
        TutorialUtility::UpdateContentReleaseList(false);   // nothing is new to him
        SaveDataManager::Instance()->SetTutorialStepWorldMap2(99);
        Go(eViewId::QUEST_MAP);
    }

    // Being static, it can also move the clock while the map is open.
    static void SetTime(const char* time) { UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime(time)); }
};

TEST(OddQuestMaps, LackAnAreaQuestsAndALandscapeAndCanBePlayed)
{
    // Capturing starts before the game is built, so that messages from the first loading are
    // caught too.
    testing::internal::CaptureStderr();
    // One area is gone, the first area lacks its first and fourth quests, and one world points to
    // a map_id without point data. The cleared quests still include one of the removed area.
    OddQuestMap game(R"(
        DELETE FROM quest_area_data WHERE area_id = 11002;
        DELETE FROM quest_data WHERE quest_id IN (11001001, 11001004);
        UPDATE worldmap SET map_id = 999 WHERE map_id = 102)",
                     {11001002, 11001003, 11001005, 11002001, 11018001});
    game.Play(R"(
        expect areaNameLabel Pincushion Hills
        tap leftArrowButton
        pass 3
        tap leftArrowButton
        expect areaNameLabel The Drifting Orchard
        tap changeMapButton
        tap changeWorldMapButton
        expect areaNameLabel Pincushion Hills
        tap pointParent/0/questPointButton
        wait QUEST_DETAIL
    )");
    // OnWorldMapLoaded drops a landscape whose point data can't be loaded. The log has to name
    // them, while the steps above show that the quests can still be played.
    EXPECT_NE(std::string::npos, testing::internal::GetCapturedStderr().find("WORLDMAP_POINTDATA 999"));
}

TEST(OddQuestMaps, ShowTheNextAreaToThoseWhoLackTheLevelForIt)
{
    // Quest 11001008 is cleared, so only the level is lacking: 100 against 120.
    OddQuestMap game("UPDATE quest_data SET limit_team_level = 120 WHERE area_id = 11002", {11001001, 11001008});
    game.Play("tap rightArrowButton\nexpect warningLabel The next area opens at player level 120.\n"
              "pass 3\ntap pointParent/0/questPointButton\nwait QUEST_DETAIL");
}

TEST(OddQuestMaps, LeadNowhereOnceAnAreaHasEnded)
{
    // The area ends at 14:00. At 13:00 it is still open, and the map starts there because its
    // quest is the newest.
    OddQuestMap game("UPDATE quest_area_data SET end_time = '2018/04/02 14:00:00' WHERE area_id = 11002",
                     {11001001, 11002001});
    game.Play("expect areaNameLabel Button Harbour\ntap leftArrowButton\nexpect areaNameLabel The Drifting Orchard");
    // The lists of areas were made while the area was open, so the arrow meets an area that has
    // ended in the meantime.
    game.SetTime("2018/04/02 15:00:00");
    game.Play("tap rightArrowButton\npass 3\nexpect areaNameLabel The Drifting Orchard\n"
              "tap pointParent/0/questPointButton\nwait QUEST_DETAIL");
}
