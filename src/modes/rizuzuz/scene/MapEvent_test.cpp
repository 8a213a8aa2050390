/*
 * Checks how the lines of a scene are read, and how the map of an event follows the quests that
 * the player has cleared. The first test needs no game. The others share FairMap, which starts a
 * game with its own rows and sets up event 10023; they put quests or presents into that state and
 * then ask RizuzuzUtility, which takes no state as a parameter.
 */
#include "TestPlayingGame.h"
#include "data/RizuzuzRecords.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "modes/rizuzuz/scene/MapEventData.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "player/RizuzuzTempData.h"
#include "player/TempData.h"
#include "rules/RizuzuzReserves.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

#include <gmock/gmock.h>

using Type = MapEventData::eEventType;
using SystemIdDefine::AreaType;

TEST(MapEventData, IsWrittenACommandALine)
{
    MapEventData::EventData walk = MapEventData::ReadLine("CharaPlayAnime 1 RUN 1 0");
    EXPECT_EQ(Type::CharaPlayAnime, walk.EventType);
    EXPECT_EQ("RUN", walk.ParamString1);
    EXPECT_EQ(1, walk.ParamValue2);
    EXPECT_EQ(150, MapEventData::ReadLine("WaitTime 1.5").ParamValue1);
    // A leading minus makes a number, not a text.
    EXPECT_EQ(-20, MapEventData::ReadLine("CameraSetPosition -20 4").ParamValue1);
    EXPECT_FALSE(MapEventData::ReadLine("off PlaySummary 5").Enable);

    auto scene = MapEventData::Read(R"({"boot": ["CharaLoad 1 100731"], "scene": ["WaitTime 1", "MapPointFall"]})");
    // One boot line and two scene lines: the count covers the first alone, the list holds all 3.
    EXPECT_EQ(1, dynamic_cast<MapEventData&>(*scene).BootEventCount);
    EXPECT_EQ(3, dynamic_cast<MapEventData&>(*scene).EventDatas.Count());
    EXPECT_FALSE(MapEventData::Read("nothing of that kind"));
    // An unknown command, no command at all, and a fourth number.
    for (const char* line : {"CharaFly 1", "", "CharaMove 1 2 3 4"})
        EXPECT_THROW(MapEventData::ReadLine(line), std::runtime_error) << line;
}

struct FairMap : testing::Test, PlayingGame {
    // Rows 81 to 84 share event_type 101 and differ in condition_id, the quest that must be
    // cleared, where 0 asks for none. Row 85 is there for the search for a move. The deleted
    // rewards and the changed adv_id prepare the last two tests.
    FairMap()
        : PlayingGame("INSERT INTO rizuzuz_map_event (id, target_event_id, event_type, condition_id, param1, param2) VALUES"
                      "(81, 10023, 101, 0, 100101, 0), (82, 10023, 101, 10023105, 100301, 0),"
                      "(83, 10023, 101, 10023102, 100201, 0), (84, 10023, 101, 10023105, 100401, 0),"
                      "(85, 10023, 212, 0, 9, 0), (86, 10023, 201, 0, 0, 0);"
                      "DELETE FROM rizuzuz_quiz_reward; UPDATE rizuzuz_present SET adv_id = 9")
    {
        // The base class is built before this body runs, so the rows are already in place, and the
        // reference below is bound by then, too.
        event.InitializeRizuzuzData(10023);
    }
    void Clear(const List<int>& quests)
    {
        List<RizuzuzUserEventQuest> states;
        // A quest that isn't named gets no state at all, rather than one that says it is open but
        // not cleared.
        for (int id : quests)
            states.Add({.QuestId = id, .ClearFlag = 1, .IsUnlocked = 1});
        event.SetQuests(states);
    }

    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
};

TEST_F(FairMap, ChangesWithTheWayThatLiesBehindThePlayer)
{
    struct Case {
        List<int> cleared;
        int unit, stage;
    };
    // With nothing cleared row 81 applies, and 10023102 brings row 83. Once 10023105 is cleared as
    // well, rows 82 and 84 both fit, and 82 is expected. The first background changes only in that
    // last case, while the second stays as it is in all three.
    for (const auto& [cleared, unit, stage] :
         {Case{{}, 100101, 10023001}, Case{{10023102}, 100201, 10023001}, Case{{10023102, 10023105}, 100301, 10023004}}) {
        Clear(cleared);
        EXPECT_EQ(unit, RizuzuzUtility::SearchPlayerChangeMapEvent(AreaType::RIZUZUZ_NORMAL)->param1);
        EXPECT_EQ((List<int>{stage, 10023002}), RizuzuzUtility::GetChangeBattleBgIds({10023001, 10023002}));
    }
    // The area counts as well: the change of unit is found in the normal one alone, the move in
    // the hard one alone.
    EXPECT_FALSE(RizuzuzUtility::SearchPlayerChangeMapEvent(AreaType::RIZUZUZ_HARD));
    EXPECT_EQ(85, RizuzuzUtility::SearchMoveMapEvent(AreaType::RIZUZUZ_HARD)->id);
    EXPECT_FALSE(RizuzuzUtility::SearchMoveMapEvent(AreaType::RIZUZUZ_NORMAL));
}

TEST_F(FairMap, OpensAQuizWithItsQuestAndGoesOnWithoutAReward)
{
    constexpr int QUIZ = 1;
    // Asked before any quest is cleared, so that the answer after Clear is known to come from
    // 10023104.
    EXPECT_FALSE(RizuzuzUtility::IsUnlockQuiz(QUIZ));
    Clear({10023104});
    EXPECT_TRUE(RizuzuzUtility::IsUnlockQuiz(QUIZ));
    EXPECT_EQ(QUIZ, RizuzuzUtility::GetQuestUnlockQuiz(10023106)->quiz_id);
    EXPECT_FALSE(RizuzuzUtility::GetQuestUnlockQuiz(10023105));
    bool goesOn = false;
    // With the reward rows deleted, the callback has to run within this call, since the flag is
    // checked straight after it.
    RizuzuzUtility::OpenQuizRewardDialog(QUIZ, Bind(ViewManager::Instance(), [&] { goesOn = true; }));
    EXPECT_TRUE(goesOn);
}

TEST_F(FairMap, HandsOverAPresentWhoseStoryIsMissing)
{
    event.InitEventStatus({MakeShared<EventStatus>(EventStatus{eEventType::RIZUZUZ, 10023, eEventPeriod::OPEN})});
    RizuzuzUtility::AddPresentReserve(1);
    auto dialogs = DialogManager::Instance();
    // No frame passes between the start and the check, so the routine has to reach the dialog in
    // its first stretch. If it waited for the missing story, the dialog wouldn't be in use yet.
    dialogs->StartRoutine(RizuzuzUtility::PresentCoroutine(RizuzuzUtility::GetNextPresent(), nullptr));
    EXPECT_TRUE(dialogs->IsUse(eDialogId::MISSION_REWARD_ACCEPT));
}
