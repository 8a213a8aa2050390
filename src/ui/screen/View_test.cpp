/*
 * Plays the game frame by frame and checks that changes of screens come to an end, run in their
 * order and leave nothing blocked or held in memory. Views changes a screen and waits until the
 * manager is done. ServedViews adds a game server for the screens that ask one, and ViewSteps puts
 * a recording view in the place of a real one by exchanging the names of their classes. Those
 * names are shared by the whole process, so each test that exchanges them has to give them back.
 */
#include "TestPlayingGame.h"
#include "data/ClanRecords.h"
#include "data/DungeonTempData.h"
#include "engine/app/Application.h"
#include "engine/app/ScriptNames.h"
#include "engine/base/Log.h"
#include "engine/ui/UIPanel.h"
#include "outgame/vote/ViewCharacterVoteOpenning.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/ResourcesManager.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewStandIn.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

// The bases are made before the members, so the game of PlayingGame is there when the manager is
// asked for.
struct Views : testing::Test, PlayingGame {
    Ref<ViewManager> views = ViewManager::Instance();

    void Settle()
    {
        // 3600 frames at 60 a second are the 60 seconds of the message. A failure is noted, but
        // the test goes on.
        EXPECT_TRUE(FramesUntil([&] { return !views->IsChanging(); }, 3600))
            << NameOf(views->NextViewId()) << " isn't ready after 60 seconds";
    }
    void Go(eViewId view)
    {
        views->ChangeView(view);
        Settle();
    }
    void ExpectOpen()
    {
        // A change covers the screen and blocks touches while it runs; if either stayed, the
        // player couldn't go on.
        EXPECT_FALSE(BlockLayerManager::Instance()->IsColliderEnabled());
        EXPECT_FALSE(LoadingManager::Instance()->IsNowLoading());
    }
};

TEST_F(Views, ComeAndGoAndLeadBack)
{
    Go(eViewId::HOME);
    Go(eViewId::MENU_ALBUM_TOP);
    Go(eViewId::MENU_ITEM_LIST);
    EXPECT_EQ(eViewId::MENU_ALBUM_TOP, views->BeforeViewId());
    ExpectOpen();

    EXPECT_TRUE(ScriptNames::Find("MENU_ITEM_LIST").isScreen);
    // The name isn't found before the dialog opens, which shows that the find below is due to the
    // dialog.
    EXPECT_FALSE(ScriptNames::Find("GAME_EXIT").object);
    DialogManager::Instance()->OpenGameExit();
    world.Frames(60);
    EXPECT_TRUE(ScriptNames::Find("GAME_EXIT").isScreen);
    views->OnBackKey();   // the dialog takes it
    world.Frames(60);
    EXPECT_EQ(eViewId::MENU_ITEM_LIST, views->CurrentViewId());
    views->OnBackKey();
    Settle();
    EXPECT_EQ(eViewId::MENU_ALBUM_TOP, views->CurrentViewId());
    views->OnBackKey();
    Settle();
    EXPECT_EQ(eViewId::HOME, views->CurrentViewId());

    EXPECT_THROW(views->ChangeView(eViewId::GRAND_ARENA_RANKING), std::invalid_argument);   // no screen has this id
    // The refusal must come before the manager notes its next view, or it would wait for a screen
    // that never comes.
    EXPECT_EQ(eViewId::HOME, views->NextViewId());
    ExpectOpen();
}

TEST_F(Views, ThatArePushedAsideWhileTheyLoadDontStayInMemory)
{
    auto bundle = MakeShared<AssetHandle>(ResourceManager::GetAssetName(eResourceId::VIEW_MENU), "hash", "common", 1,
                                          AssetHandle::AssetType::AssetBundle);
    Go(eViewId::MENU_ITEM_LIST);
    Toolbox::AssetManager->RegistHandle(bundle);
    Toolbox::ResourcesManager->UseAssetBundle(true);
    // Not Go: the menu must still be loading when HOME pushes it aside. The flag shows the bundle
    // held as Common meanwhile, and has to be None again afterwards.
    views->ChangeView(eViewId::MENU);
    EXPECT_EQ(eUnloadType::Common, bundle->unloadFlag);
    Go(eViewId::HOME);
    EXPECT_EQ(eUnloadType::None, bundle->unloadFlag);
}

// Some ask a server first, which the game finds when it boots. Others go on with what was chosen before.
struct ServedViews : TestGameServer, Views {
    void Choose()
    {
        auto temp = TempData::Instance();
        temp->StoryTemp.SetupStoryData(2001001, eViewId::HOME, false);
        temp->RizuzuzTemp.SelectedEventId = 10023;
        temp->MinigamePctTemp.UnitId = 100401;
        // CreateInstance comes first, as the next line already works on the instance.
        DungeonTempData::CreateInstance()->EnterAreaId = 31001;
        DungeonTempData::Instance()->CurrentQuestId = 31001001;
        UserData::Instance()->UserClan = MakeShared<UserClan>();
    }
    // Who is refused reads why, and goes on.
    void Visit(eViewId view)
    {
        views->ChangeView(view);
        EXPECT_TRUE(FramesUntil(
            [&] {
                // Runs before each check for the end, so a dialog that holds up the change is
                // answered as soon as one of these buttons exists.
                for (const char* name : {"oneButtonBlue", "oneButtonWhite"})
                    if (auto button = ScriptNames::Find(name).object)
                        button->GetComponent<CustomUIButton>()->OnClick();
                return !views->IsChanging();
            },
            3600))
            << NameOf(view) << " isn't ready after 60 seconds";
    }
};

TEST_F(ServedViews, AreReadyWithinAMinute)
{
    Obey("time 2019/04/10 12:00:00");   // most modes run then
    Obey("clan 1");
    LogIn();
    // Errors from booting and logging in are left out; the count is taken again after each screen,
    // so that one screen's errors aren't laid to the next.
    int errors = Log::ErrorCount();
    for (const auto& [id, data] : ViewDefine::viewDataDic)
        if (id != eViewId::NONE && data.viewCategory != eViewCategory::VOTE) {   // without a vote those lead to the title
            // Signed in and chosen anew each time, so what one screen changes or uses up doesn't
            // decide how the next one fares.
            SignIn();
            Choose();
            Visit(id);
            EXPECT_EQ(errors, Log::ErrorCount()) << NameOf(id) << " has logged errors";
            errors = Log::ErrorCount();
        }
}

// A screen for some tests, in the place of another one.
struct TestView final : ViewBase {
    // Static, because the manager makes the view and the tests never hold the object.
    static inline std::string steps;
    static inline bool fails;

    void Init() override { steps += "init "; }
    void StartView() override
    {
        steps += "start ";
        // Thrown before the answer is started, so callbackStartView is never called and the
        // manager has to cope without it.
        if (fails)
            throw std::runtime_error("nothing works");
        StartRoutine(Answer(callbackStartView));
    }
    void StartFadeIn() override { steps += "shows "; }
    void FinishFadeIn() override { steps += "open "; }
    void NotifyChangeView() override { steps += "leaves "; }
    void FinishView() override
    {
        steps += "finish ";
        StartRoutine(Answer(callbackFinishView));
    }
    // Answers half a second late. A manager that didn't wait for the answer would show or leave
    // the view too early, and the order in steps would differ.
    Routine Answer(Action<> answer)
    {
        co_await Seconds(0.5f);
        answer();
    }
};

struct ViewSteps : Views {
    ViewSteps()
    {
        REGISTER(TestView);
        // After this the class registered as TestView bears the real view's name, so a lookup by
        // that name finds it. REGISTER has to come first.
        std::swap(ClassOf<TestView>().name, ClassOf<ViewCharacterVoteOpenning>().name);
        TestView::steps = "";
        TestView::fails = false;
    }
    // TestView holds the real name since the exchange, so it is handed back from there; else later
    // tests would still get TestView.
    ~ViewSteps() override { ClassOf<ViewCharacterVoteOpenning>().name = std::exchange(ClassOf<TestView>().name, ""); }
};

TEST_F(ViewSteps, ComeInTheirOrderAndTakeTheirTime)
{
    Go(eViewId::CHARACTER_VOTE_OPENING);
    EXPECT_EQ("init start shows open ", std::exchange(TestView::steps, ""));
    views->SetIsCacheView(true);
    Go(eViewId::CHARACTER_VOTE_OPENING);   // the same object once more
    // No "init" this time, since the cached object is used again, but it leaves and finishes
    // before it starts anew.
    EXPECT_EQ("leaves finish start shows open ", std::exchange(TestView::steps, ""));
    Go(eViewId::HOME);
    EXPECT_EQ("leaves finish ", std::exchange(TestView::steps, ""));
    ExpectOpen();
}

TEST_F(ViewSteps, ThatFailOrArePushedAsideLeaveTheGameUsable)
{
    TestView::fails = true;
    Go(eViewId::CHARACTER_VOTE_OPENING);
    ExpectOpen();
    TestView::fails = false;

    // From a sixtieth of a second to two seconds into the change, to meet it in its different
    // phases.
    for (int frames : {1, 5, 20, 40, 60, 90, 120}) {   // at any time, an error may lead elsewhere
        views->ChangeView(eViewId::MENU);
        world.Frames(frames);
        views->ChangeForceView(eViewId::HOME);
        Settle();
        EXPECT_EQ(eViewId::HOME, views->CurrentViewId());
        ExpectOpen();
        // The menu that was pushed aside must be gone: only the home screen is left under the
        // parent.
        EXPECT_EQ(1, views->CurrentView()->sceneObject->Parent()->ChildCount());
    }
}

// What fails beside the screen leaves it half open and covered: then only starting over helps, and the player reads so.
TEST_F(ViewSteps, WhoseChangeFailsLeadToTheTitle)
{
    Application::Connect(world);
    // Throws at the first call only, so that what follows the failure can run. The flag is shared
    // through a pointer because a lambda can't change its own captures unless it is mutable.
    views->TellTutorial = Bind(views, [isFirst = MakeShared<bool>(true)](TutorialDefine::eCallPhaseType) {
        if (std::exchange(*isFirst, false))
            throw std::runtime_error("expected");
    });
    views->ChangeView(eViewId::CHARACTER_VOTE_OPENING);
    Play("wait oneButtonBlue\n pass 1\n tap oneButtonBlue\n pass 1");
    EXPECT_FALSE(views) << "the game starts over";
}

// A component but no ViewBase: under a view's name it gives a template in which no view is found.
struct NoView final : Component {};

TEST_F(Views, WithABrokenTemplateSaySoAndLeadBack)
{
    REGISTER(NoView);
    std::swap(ClassOf<NoView>().name, ClassOf<ViewCharacterVoteOpenning>().name);
    Go(eViewId::HOME);
    Go(eViewId::CHARACTER_VOTE_OPENING);
    // Given back before the ASSERT, which leaves the test at once when it fails.
    ClassOf<ViewCharacterVoteOpenning>().name = std::exchange(ClassOf<NoView>().name, "");
    auto button = views->CurrentView()->sceneObject->GetComponentInChildren<CustomUIButton>();
    ASSERT_TRUE(button);
    button->OnClick();
    Settle();
    EXPECT_EQ(eViewId::HOME, views->CurrentViewId());
}

TEST_F(Views, HoldNoMoreAfterAHundredChangesThanAfterTen)
{
    // The rounds 12 and 100 are both multiples of 4, so both measurements are taken at HOME and
    // can be compared. By round 12 each screen has been open three times, so what is loaded once
    // and kept is already counted.
    constexpr eViewId WAY[] = {eViewId::HOME, eViewId::QUEST_TOP, eViewId::QUEST_MAP, eViewId::MENU};
    size_t memory = 0;
    size_t objects = 0;
    for (int i = 0; i <= 100; i++) {
        Go(WAY[i % 4]);
        DialogManager::Instance()->OpenSubmit("title", "");
        FramesUntil([] { return !DialogManager::Instance()->IsProcess(); });
        UIPanel::UpdateAll();   // they forget who has left when they draw
        if (i == 12) {
            memory = HeldMemory();
            objects = world.FindComponents<Component>(true).Count();
        }
    }
    EXPECT_EQ(objects, world.FindComponents<Component>(true).Count());
    // The objects must match exactly; memory gets a little room, far less than a leak in each of
    // the 88 changes between would fill if it held more than about 227 a time (20000 / 88).
    EXPECT_LE(HeldMemory(), memory + 20000);
}
