/*
 * Checks the tutorial manager against a running game: how a scene takes hold of a button and gives
 * it back, how one tutorial ends and another begins, and where the room tutorial goes on. The
 * fixture brings up the home screen before each test. One test is driven by scripted taps, the
 * others call the manager directly and then look at the button, the state and the save. The
 * manager is a singleton, so what a test began is ended before it returns.
 */
#include "outgame/tutorial/TutorialManager.h"

#include "TestPlayingGame.h"
#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "outgame/home/PartsHomeIcon.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

using namespace TutorialDefine;

struct Tutorials : testing::Test, PlayingGame {
    Tutorials()
    {
        Screen::SetResolution(1280, 720, false);
        Application::Connect(world);
        Go(eViewId::HOME);
    }

    Ref<CustomUIButton> ButtonOf(const std::string& icon)
    {
        Ref<SceneObject> home = ViewManager::Instance()->CurrentView()->sceneObject;
        return home->FindDescendant(icon)->GetComponent<PartsHomeIcon>()->Button();
    }

    // Both are fetched before the constructor's body runs, hence before the first screen is shown.
    Ref<TutorialManager> tutorials = TutorialManager::Instance();
    Ref<SaveDataManager> save = SaveDataManager::Instance();
};

TEST_F(Tutorials, LeadFromOneScreenToTheNext)
{
    Go(eViewId::MENU);
    // Set while the menu is up, so that the reserve is there when the home screen is entered anew.
    save->SetReserveTutorialLogin2DayExec(true);
    ViewManager::Instance()->ChangeView(eViewId::HOME);
    Play(R"(
        play content/scripts/steps/read-tutorial.script
        wait TutorialManager/button)");
    EXPECT_TRUE(TutorialState::IsLogin2DayTutorial());
    EXPECT_FALSE(save->ReserveTutorialLogin2DayExec());
    EXPECT_THROW(Play("tap shopIcon"), ScriptError) << "only one button can be pressed";
    Play("tap TutorialManager/button");
    EXPECT_EQ(SceneID::LOGIN_2DAY_ADV_2, tutorials->NextSceneID()) << "it goes on among the missions";
    EXPECT_EQ(eViewId::MISSION, ViewManager::Instance()->NextViewId());
    tutorials->EndForciblyTutorial();
    EXPECT_FALSE(TutorialState::IsActive());
}

// What the button does by itself happens at each press; the last one that is wanted leads on.
TEST_F(Tutorials, GiveAButtonBackOnceItWasPressedOftenEnough)
{
    // Static, so that the handlers can count without capturing; set to 0 by hand because they
    // outlive a run of the test.
    static int pressed, given;
    pressed = given = 0;
    Ref<CustomUIButton> button = ButtonOf("shopIcon");
    Ref<SceneObject> parent = button->sceneObject->Parent();
    Vector3 place = button->sceneObject->Position();
    button->onClick = {[] { pressed++; }};
    List<Action<>> handlers = button->onClick;

    tutorials->Login2DayTutorialEntry(CommonTutorialStep::START);
    // ButtonCount is 2, so presses 1 and 2 only do what the button does by itself, and the third
    // gives it back.
    tutorials->SetTutorialButtonInfo(
        {SceneID::LOGIN_2DAY_MISSION_BUTTON, button, [](SceneID) { given++; }, nullptr, false, 2});
    EXPECT_FALSE(button->IsCollider()) << "it isn't its turn";
    tutorials->ForceProgressionNextScene();
    EXPECT_TRUE(button->IsCollider());
    EXPECT_NE(parent, button->sceneObject->Parent());
    for (int press : {1, 2, 3}) {
        EXPECT_EQ(0, given);
        // A copy is walked, because the last press puts the old handlers back into onClick while
        // this loop still runs.
        for (const Action<>& handler : List(button->onClick))
            handler();
        EXPECT_EQ(press, pressed);
    }
    EXPECT_EQ(1, given);
    EXPECT_EQ(parent, button->sceneObject->Parent());
    EXPECT_EQ(place, button->sceneObject->Position());
    EXPECT_TRUE(handlers == button->onClick);

    button->SetCollider(false);
    tutorials->EndForciblyTutorial();
    EXPECT_TRUE(button->IsCollider()) << "also when its scene never comes";
}

TEST_F(Tutorials, StayWhenTheLastOneLedIntoThem)
{
    // Entered at END, it is over at once and its callback starts the shop's; clearing up after the
    // first must leave the second running.
    tutorials->BirthDayTutorialEntry(CommonTutorialStep::END, [] {
        TutorialManager::Instance()->ShopFirstTimeTutorialEntry(CommonTutorialStep::START);
    });
    EXPECT_TRUE(TutorialState::IsShopFirstTimeTutorial());
    EXPECT_TRUE(tutorials->IsTutorialStartup());
    tutorials->EndForciblyTutorial();
    EXPECT_FALSE(TutorialState::IsActive());

    tutorials->UnitSkillEnhanceTutorialEntry(CommonTutorialStep::END);   // has no scenes to go on with
    EXPECT_FALSE(TutorialState::IsActive());
}

// Room 3F: the saved step says which scenes were seen.
TEST_F(Tutorials, GoOnWhereTheyWereLeft)
{
    struct Case {
        int saved;
        SceneID next;
        int savedAfter;
    };
    // 0 begins at the first scene and is saved as 20. 50 moves up to 90 and 110 back to 90, while
    // 60 stays; all three go on with ADV_3. 121 has nothing left to show.
    for (auto [saved, next, savedAfter] :
         {Case{0, SceneID::ROOM_3F_RELEASE_ADV_1, 20}, Case{60, SceneID::ROOM_3F_RELEASE_ADV_3, 60},
          Case{110, SceneID::ROOM_3F_RELEASE_ADV_3, 90}, Case{50, SceneID::ROOM_3F_RELEASE_ADV_3, 90},
          Case{121, SceneID::NONE, 121}}) {
        save->SetRoomTutorialStep3F(saved);
        tutorials->RoomReleaseTutorialEntry(RoomTutorialStep::START_3F);
        EXPECT_EQ(next, tutorials->NextSceneID()) << saved;
        EXPECT_EQ(savedAfter, save->RoomTutorialStep3F()) << saved;
        tutorials->EndForciblyTutorial();
    }
}
