/*
 * Checks how story events explain and announce themselves, keep marks in the save data, and find
 * the next quest, boss and map event. The tests run on a small master table or on a whole
 * PlayingGame, set the state by hand and then read back what the RizuzuzUtility functions make of
 * it. State carries over from line to line within a test, so the order of the calls is part of
 * what is checked. Some expected ids come from the game's own data and not from the rows added
 * here.
 */
#include "TestPlayingGame.h"
#include "core/time/TimeUtil.h"
#include "data/RizuzuzRecords.h"
#include "data/master/TestMaster.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "engine/app/ScriptNames.h"
#include "engine/scene/TestWorld.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzResults.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/SaveDataManager.h"
#include "rules/RizuzuzReserves.h"

#include <gtest/gtest.h>

// The ids of its quests and bosses begin with this number, as in 10023101 and 1002304.
static constexpr int EVENT = 10023;   // the Lantern Fair

// The pictures are numbered over both kinds of pages, also when only one is asked for.
TEST(StoryEvents, ExplainThemselvesPageByPage)
{
    using enum RizuzuzDefine::DescriptionType;
    TestWorld world;
    // Row 2 is of another kind and row 5 of another event, so neither gets a number. Rows 1, 3 and
    // 4 become the pictures 1, 2 and 3.
    TestMaster(R"(rizuzuz_description
id | event_id | type | description
1  | 10001    | 1    | Fight.
2  | 10001    | 2    | A story.
3  | 10001    | 1    | Win\nboxes.
4  | 10001    | 3    | The last boss.
5  | 10002    | 1    | Another event.
)");
    TempData::CreateInstance()->RizuzuzTemp.SelectedEventId = 10001;
    List<int> pictures;
    List<std::string> texts;
    EXPECT_TRUE(RizuzuzUtility::GetHowToPlayTextArray({HOWTOPLAY}, pictures, texts));
    EXPECT_EQ((List<int>{1, 2}), pictures);
    EXPECT_EQ((List<std::string>{"Fight.", "Win\nboxes."}), texts);
    // The lists still hold the first result, so this also checks that they are emptied.
    EXPECT_TRUE(RizuzuzUtility::GetHowToPlayTextArray({SPECIAL_BOSS}, pictures, texts));
    EXPECT_EQ((List<int>{3}), pictures);

    // An event without rows has no pages, whichever kinds are asked for.
    TempData::Instance()->RizuzuzTemp.SelectedEventId = 10003;
    EXPECT_FALSE(RizuzuzUtility::GetHowToPlayTextArray({HOWTOPLAY, SPECIAL_BOSS}, pictures, texts));
    // This test made the instance itself and has to remove it, or a later one would find it.
    TempData::DeleteInstance();
}

TEST(StoryEvents, AnnounceThemselvesWithAStoryAndThenWithAPicture)
{
    PlayingGame game;
    // A time in the event's teaser period, so that MoveEventTop takes the way to the preview.
    UserData::Instance()->TimeData.Set(TimeUtil::ToUnixTime("2019/04/02 12:00:00"));
    game.Go(eViewId::HOME);
    auto hasPicture = [] { return ScriptNames::Find("EVENT_TEASER_DETAIL").isScreen; };
    RizuzuzUtility::MoveEventTop(EVENT, eViewId::NONE);
    EXPECT_TRUE(game.FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::STORY_ADVENTURE; }));
    EXPECT_FALSE(hasPicture());
    // The change of view has to finish before the next one is asked for.
    game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); });
    // Coming back runs the callback that ExecTeaser left, which marks the story as watched and
    // opens the picture.
    game.Go(eViewId::HOME);
    EXPECT_TRUE(game.FramesUntil(hasPicture));

    // Home is left first, so that the picture found next belongs to the second call. This time no
    // story comes before it.
    game.Go(eViewId::MENU);
    RizuzuzUtility::MoveEventTop(EVENT, eViewId::NONE);
    EXPECT_TRUE(game.FramesUntil(hasPicture));
}

// Early events share a place for one mark of a kind; later ones have lists. It counts whose mark it is, not who is chosen.
TEST(StoryEvents, KeepTheirMarksApart)
{
    PlayingGame game;
    using RizuzuzUtility::eSaveType;
    constexpr auto MARK = eSaveType::TOP_QUEST_UNLOCK_RESERVE;
    RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    for (int eventId : {10012, 10013, 10014, 10015}) {
        // Set by the id that is passed in, but checked by the chosen event, which is why the
        // choice follows.
        RizuzuzUtility::SetRizuzuzSave(MARK, eventId);
        event.SelectedEventId = eventId;
        EXPECT_TRUE(RizuzuzUtility::CheckRizuzuzSave(MARK)) << eventId;
        EXPECT_FALSE(RizuzuzUtility::CheckRizuzuzSave(eSaveType::SPECIAL_BOSS_UNLOCK));
    }
    // Applies to 10015, which the loop left as the chosen event.
    RizuzuzUtility::ResetRizuzuzSave(MARK);
    // 10012 lost its mark when 10013 took the shared place, and 10015 was just reset. 10014 kept
    // its own although 10015 was marked after it.
    for (auto [eventId, isMarked] : {std::pair(10012, false), {10013, true}, {10014, true}, {10015, false}}) {
        event.SelectedEventId = eventId;
        EXPECT_EQ(isMarked, RizuzuzUtility::CheckRizuzuzSave(MARK)) << eventId;
    }
}

TEST(StoryEvents, PlayTheirReservedScenesInOrderAndDropThoseOfOthers)
{
    // Adds a scene of another event and one for a total of 9 of this event.
    PlayingGame game(R"(INSERT INTO event_top_adv (event_top_adv_id, event_id, type, value_1, story_id, character_id)
                        VALUES (91, 10022, 1003, 2, 1, 1), (92, 10023, 1001, 9, 1, 1))");
    using enum RizuzuzUtility::EventTopAdvType;
    UserData::Instance()->SetEventStatus(
        {MakeShared<EventStatus>(EventStatus{eEventType::RIZUZUZ, EVENT, eEventPeriod::OPEN})});
    RizuzuzUtility::SelectedEvent().InitializeRizuzuzData(EVENT);
    SaveDataManager::Instance()->SetEventRizuzuzTopAdvReserveList(
        {91, 12345});   // a past event's, and one without a row
    // Neither reservation can be played for this event, so there is no next scene. The list
    // checked further down shows that both are gone from the save data, too.
    EXPECT_FALSE(RizuzuzUtility::GetNextEventTopAdv());

    RizuzuzUtility::AddEventTopAdvReserve(BOSS_KILL_TOTAL, 3);
    RizuzuzUtility::AddEventTopAdvReserve(BOSS_KILL_TOTAL, 9);   // in place of the one before
    RizuzuzUtility::AddEventTopAdvReserve(LOGIN, 2);
    RizuzuzUtility::AddEventTopAdvReserve(LOGIN, 7);   // no scene for that
    // Row 1 is the login scene for the value 2. It stands first although it was reserved last, and
    // the total of 9 has replaced that of 3.
    EXPECT_EQ((List<int>{1, 92}), SaveDataManager::Instance()->EventRizuzuzTopAdvReserveList());
    EXPECT_EQ(1, RizuzuzUtility::GetNextEventTopAdv()->event_top_adv_id);
}

// What the map explains next outlives the game.
TEST(StoryEvents, RememberWhatTheyStillHaveToExplain)
{
    PlayingGame game;
    using RizuzuzDefine::eEventTutorialId;
    // Several events in turn: what one has saved must not turn up when the next one loads.
    for (int eventId : {10013, 10014, EVENT}) {
        RizuzuzTempData event;
        event.SelectedEventId = eventId;
        EXPECT_FALSE(event.LoadTutorialReserve());
        event.SetTutorial(eEventTutorialId::MapEvent, "7");
        // The second call replaces the first, so 10023102 is read back and not 7.
        event.SetTutorial(eEventTutorialId::OpenAreaFirst, "10023102");
        // A fresh object stands for the game after a restart: only the save data links it to the
        // one before.
        RizuzuzTempData later;
        later.SelectedEventId = eventId;
        EXPECT_TRUE(later.LoadTutorialReserve());
        EXPECT_TRUE(later.IsCustomTutorialReserveMap());
        EXPECT_EQ(10023102, later.TutorialData.Param1ToInt());
    }
    RizuzuzTempData event;
    event.SelectedEventId = EVENT;
    // Only this event's reservation goes; that of 10014 is still there.
    event.ResetTutorial();
    EXPECT_FALSE(event.LoadTutorialReserve());
    event.SelectedEventId = 10014;
    EXPECT_TRUE(event.LoadTutorialReserve());
}

TEST(StoryEvents, KnowWhichQuestAndBossComeNext)
{
    PlayingGame game;
    RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    event.InitializeRizuzuzData(EVENT);
    using AreaType = SystemIdDefine::AreaType;
    // Without any received quests there is no new one, and the area falls back to the normal one.
    EXPECT_EQ(-1, RizuzuzUtility::GetNewQuestId(AreaType::RIZUZUZ_NORMAL));
    EXPECT_EQ(AreaType::RIZUZUZ_NORMAL, RizuzuzUtility::GetNewAreaType());
    // One quest cleared, one open, one locked, and a hard one that is open but was cleared three
    // times today.
    event.SetQuests({{.QuestId = 10023101, .ClearFlag = 1, .IsUnlocked = 1},
                     {.QuestId = 10023102, .IsUnlocked = 1},
                     {.QuestId = 10023107},
                     {.QuestId = 10023201, .IsUnlocked = 1, .DailyClearCount = 3}});
    // 10023101 is cleared and 10023107 locked, which leaves the one between them.
    EXPECT_EQ(10023102, RizuzuzUtility::GetNewQuestId(AreaType::RIZUZUZ_NORMAL));
    EXPECT_EQ(AreaType::RIZUZUZ_NORMAL, RizuzuzUtility::GetNewAreaType());   // the hard one is used up today
    // The last quest comes from the master data: 10023110 isn't among the quests set above.
    EXPECT_EQ(10023110, RizuzuzUtility::GetLastQuestId(AreaType::RIZUZUZ_NORMAL));
    EXPECT_EQ(10023205, RizuzuzUtility::GetLastQuestId(AreaType::RIZUZUZ_HARD));
    EXPECT_EQ((List<int>{10023101, 10023102}), RizuzuzUtility::CreateReleaseAreaIdList(false));

    constexpr int SPECIAL = 1002304, NORMAL = 1002301;
    EXPECT_TRUE(RizuzuzUtility::IsUnlockBoss(NORMAL, true));   // the server tells nothing of him
    EXPECT_FALSE(RizuzuzUtility::IsBossExist(NORMAL));
    // The price follows the number of attacks: none for the first, 10 after three, 20 after four,
    // and no more than that even after 500.
    for (auto [attacks, tickets] : {std::pair(0, 0), {3, 10}, {4, 20}, {500, 20}}) {
        event.SetBosses({{.BossId = SPECIAL, .IsUnlocked = 1, .AttackNum = attacks}});
        EXPECT_EQ(tickets, RizuzuzUtility::GetUseBossTicketNum(SPECIAL)) << attacks;
    }
    // He starts out locked, so that the first round below really opens him.
    event.SetBosses({{.BossId = NORMAL}});
    for (int i = 0; i < 2; i++) {   // his opening is announced once
        RizuzuzUtility::UnlockBosses({{.BossId = NORMAL, .IsUnlocked = 1, .AppearNum = 1}});
        EXPECT_EQ(i == 0, RizuzuzUtility::CheckRizuzuzSave(RizuzuzUtility::eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE));
        // Taken back, so that the second round would show a mark set anew.
        RizuzuzUtility::ResetRizuzuzSave(RizuzuzUtility::eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE);
    }
    EXPECT_TRUE(RizuzuzUtility::IsBossAppear(NORMAL));
}

TEST(StoryEvents, KnowWhatTheEndOfABattleBringsAbout)
{
    // Three more rows for this event, of the types 4, 5 and 6; the first two are tied to quiz 1.
    PlayingGame game("INSERT INTO rizuzuz_map_event (id, target_event_id, event_type, condition_id) "
                     "VALUES (91, 10023, 4, 1), (92, 10023, 5, 1), (93, 10023, 6, 0)");
    using RizuzuzUtility::eSaveType;
    constexpr int USUAL = 10023103, HARD = 10023201, QUIZ = 1;
    RizuzuzTempData& event = RizuzuzUtility::SelectedEvent();
    event.InitializeRizuzuzData(EVENT);
    EXPECT_EQ(0, RizuzuzUtility::GetReserveMapEventId(HARD, {}, 0));
    // Row 2 is in the game's own data. The hard quest above has no row and gives 0.
    EXPECT_EQ(2, RizuzuzUtility::GetReserveMapEventId(USUAL, {}, 0));
    // The quest alone would give 2, but the opened quiz is looked at later and its row replaces
    // that.
    EXPECT_EQ(91, RizuzuzUtility::GetReserveMapEventId(USUAL, {QUIZ}, 0));   // the last one counts
    EXPECT_EQ(92, RizuzuzUtility::GetReserveMapEventId(0, {}, QUIZ));
    event.SetRizuzuzQuizInfo({QUIZ, 1});
    // The same call as before, but with the quiz info set row 93 takes the place of 92.
    EXPECT_EQ(93, RizuzuzUtility::GetReserveMapEventId(0, {}, QUIZ));

    // The same quests are unlocked twice. The mark comes only the first time, and it is reset in
    // between so that the second check can tell.
    for (bool isFirst : {true, false}) {
        RizuzuzUtility::UnlockQuests({USUAL, HARD, HARD + 1});
        EXPECT_EQ(isFirst, RizuzuzUtility::CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE));
        RizuzuzUtility::ResetRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE);
    }
    RizuzuzUtility::UnlockStory(5001002);
    // -1 stands for no story and must not wipe out the one that still waits to be announced.
    RizuzuzUtility::UnlockStory(-1);
    EXPECT_EQ(5001002, event.UnlockStoryId);
}
