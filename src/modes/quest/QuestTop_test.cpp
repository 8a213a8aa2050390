#include "TestPlayingGame.h"
#include "core/time/TimeUtil.h"
#include "data/EventStatus.h"
#include "data/eSystemId.h"
#include "engine/ui/UISprite.h"
#include "modes/TestSeasons.h"
#include "modes/quest/QuestButton.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct QuestTop : testing::Test, PlayingGame {
    Ref<QuestButton> Find(const char* name) { return world.Find(name)->GetComponent<QuestButton>(); }
};

TEST_F(QuestTop, SaysWhatIsClosedAndWhy)
{
    Go(eViewId::QUEST_TOP);
    EXPECT_TRUE(Find("buttonMainQuest")->Button->IsEnabled());
    Ref<QuestButton> dungeon = Find("buttonDangeonQuest");
    EXPECT_FALSE(dungeon->Button->IsEnabled());
    EXPECT_TRUE(dungeon->Disable->IsActive());
    EXPECT_EQ("Clear 1-7 Normal first.", dungeon->Label->Text());
    EXPECT_EQ("Coming soon", Find("buttonClanBattle")->Label->Text());
}

TEST_F(QuestTop, OpensALockBeforeThePlayersEyes)
{
    TempData::Instance()->ContentReleaseSystemID = {eSystemId::NORMAL_QUEST, eSystemId::ROOM_1F};
    Go(eViewId::QUEST_TOP);
    Ref<QuestButton> main = Find("buttonMainQuest");
    EXPECT_FALSE(main->Button->IsEnabled());
    EXPECT_TRUE(FramesUntil([&] { return main->Button->IsEnabled(); }));
    EXPECT_FALSE(main->Disable->IsActive());
    EXPECT_TRUE(TempData::Instance()->ContentReleaseSystemID.IsEmpty());
}

TEST_F(QuestTop, PointsAtWhatATutorialHasOpened)
{
    constexpr int OPENS_TRAINING = 11001006;
    UserData::Instance()->QuestMapParameterDictionary.Set(OPENS_TRAINING, {.QuestId = OPENS_TRAINING, .ClearFlg = 1});
    auto tutorials = TutorialManager::Instance();
    tutorials->TrainingQuestTutorialEntry(TutorialManager::Step::START);
    while (tutorials->NextSceneID() != TutorialDefine::SceneID::TRAINING_QUEST_SELECT)
        tutorials->ForceProgressionNextScene();
    TempData::Instance()->ContentReleaseSystemID = {eSystemId::SPECIAL_QUEST};
    Go(eViewId::QUEST_TOP);
    Ref<CustomUIButton> training = Find("buttonSpecialQuest")->Button;
    EXPECT_FALSE(TutorialState::FocusButtonExist()) << "its lock is still opening";
    EXPECT_TRUE(FramesUntil([] { return TutorialState::FocusButtonExist(); }));
    EXPECT_EQ(tutorials->sceneObject, training->sceneObject->Parent()->Parent());
    training->onClick[0]();
    EXPECT_EQ(eViewId::QUEST_SPECIAL, ViewManager::Instance()->NextViewId());
    EXPECT_FALSE(TutorialState::IsActive());
}

struct ModesForSomeDays : testing::Test, PlayingGame {
    ModesForSomeDays() : PlayingGame(SEASONS_OF_2035) {}
};
TEST_F(ModesForSomeDays, StandBesideTheOthers)
{
    auto event = MakeShared<EventStatus>();
    event->EventId = 10023;
    event->EventType = eEventType::RIZUZUZ;
    TempData::Instance()->RizuzuzTemp.EventStatusList = {event};
    auto user = UserData::Instance();
    user->TowerOpenTime = 1;
    for (auto [now, expected] : {std::pair("2035/01/10 12:00:00", "PartsTowerButtonCircle(Clone)"),
                                 std::pair("2035/03/10 12:00:00", "PartsEventButtonCircle(Clone)")}) {
        user->TimeData.Set(TimeUtil::ToUnixTime(now));
        Go(eViewId::QUEST_TOP);
        Ref<SceneObject> modes = world.Find("modes");
        ASSERT_EQ(1, modes->ChildCount()) << now;
        EXPECT_EQ(expected, modes->Child(0)->name);
        Go(eViewId::HOME);
    }
}
