/*
 * Plays real battles on the real screen and watches them from outside, through the view, its
 * header and the dialogs. Most tests begin with a BattleOnScreen, advance it by a number of frames
 * or until a condition holds, and ask Runs whether the fight is moving. They cover pausing,
 * interruptions, leaving, memory held over many battles, and what is remembered for the next one.
 * Some smaller tests look at single parts: the header's clock, the life gauges and a point
 * counter.
 */
#include "battle/BattleState.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/audio/SoundSystem.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/LifeGaugeController.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/battle/TestBattleOnScreen.h"
#include "modes/battle/voices/UnitSounds.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/tutorial/TutorialStoryManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

TEST(ViewBattle, StandsStillWhileItsMenuIsOpenAndGoesOnAsFastAsBefore)
{
    BattleOnScreen game;
    ASSERT_TRUE(game.Runs());
    // Stands for a battle that has been sped up. The menu has to run at 1, and closing it has to
    // bring back the 2.
    World::Current().timeScale = 2;
    game.view->OnBackKey();
    EXPECT_TRUE(game.header->IsPaused);
    game.Wait(60);
    EXPECT_FALSE(game.Runs());
    EXPECT_EQ(1, World::Current().timeScale);

    ASSERT_TRUE(DialogManager::Instance()->CloseBackKey());   // the menu's "Back"
    game.Wait(60);
    EXPECT_FALSE(game.header->IsPaused);
    EXPECT_TRUE(game.Runs());
    EXPECT_EQ(2, World::Current().timeScale);
}

TEST(ViewBattle, WaitsForAPlayerWhoLooksElsewhereAndThenShowsTheMenu)
{
    BattleOnScreen game;
    ApplicationListener::TellAll([](ApplicationListener& listener) { listener.OnApplicationFocus(false); });
    // The battle stands still as soon as the focus is lost, but the menu waits until it returns.
    EXPECT_FALSE(game.Runs());
    EXPECT_FALSE(DialogManager::Instance()->IsUse(eDialogId::BATTLE_MENU));
    ApplicationListener::TellAll([](ApplicationListener& listener) { listener.OnApplicationFocus(true); });
    // The view lets one frame pass before it opens the menu, so it can't be there at once.
    game.Wait(3);
    EXPECT_TRUE(DialogManager::Instance()->IsUse(eDialogId::BATTLE_MENU));
    EXPECT_FALSE(game.Runs());
}

// Its end lets the battle go on, which then would be fought behind the menu.
TEST(ViewBattle, IsPausedOnlyOnceACutInHasEnded)
{
    // The button asks the header directly, while the loss of focus takes the cut-in branch of
    // OnApplicationFocus. Both must end alike.
    for (bool isByButton : {true, false}) {
        BattleOnScreen game;
        BattleManager& battle = *game.view->Battle();
        // Energy for all units and auto mode bring about a cut-in without any input.
        for (const Ref<UnitCtrl>& unit : battle.UnitList)
            unit->SetEnergy(1000, eSetEnergyType::INITIALIZE);
        battle.unionBursts.IsAutoMode = true;
        ASSERT_TRUE(game.FramesUntil([&] { return battle.unionBursts.IsPlayCutin(); }, 3600));
        if (isByButton)
            game.header->OnClickPauseButton();
        else
            ApplicationListener::TellAll([](ApplicationListener& listener) { listener.OnApplicationFocus(false); });
        // The request is only remembered so far. It takes effect at the end of the cut-in, which
        // the check of IsPlayCutin below confirms.
        EXPECT_FALSE(game.header->IsPaused);
        ASSERT_TRUE(game.FramesUntil([&] { return game.header->IsPaused; }));
        EXPECT_FALSE(battle.unionBursts.IsPlayCutin());
        EXPECT_FALSE(game.Runs());
    }
}

TEST(ViewBattle, IsInterruptedByAStoryUnlessThatIsMissing)
{
    BattleOnScreen game;
    int told = 0;
    auto play = [&](int storyId) { game.view->Battle()->PlayStory(storyId, Bind(game.view, [&] { told++; })); };
    // No story has this id, so the callback comes without a dialog and the battle doesn't stop.
    play(9999999);
    game.Wait(2);
    EXPECT_EQ(1, told);
    EXPECT_TRUE(game.Runs());

    play(11008);
    // Fetched anew each time, because the manager may not exist until the dialog has opened; hence
    // also the test for null.
    auto stories = [] { return TutorialStoryManager::Instance(); };
    ASSERT_TRUE(game.FramesUntil([&] { return stories() && stories()->PlayingStory; }));
    game.view->OnBackKey();   // isn't for the battle now
    EXPECT_FALSE(game.header->IsPaused);
    EXPECT_FALSE(game.Runs());
    // Still 1 from the missing story: the second must not report its end before it has been
    // skipped.
    EXPECT_EQ(1, told);
    stories()->SkipStory();
    ASSERT_TRUE(game.FramesUntil([&] { return told == 2; }));
    EXPECT_TRUE(game.Runs());
}

TEST(ViewBattle, TellsThatItsTimeIsUpBeforeItEnds)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    // Waits first for the opening animation to begin and then for it to end. Otherwise the wait
    // below would take it for the announcement that time is up.
    for (bool isPlayed : {true, false})   // what announces the battle
        ASSERT_TRUE(game.FramesUntil([&] { return DialogVexelPlayer::IsPlayed() == isPlayed; }));
    battle.TimeLimit = 0.1f;
    ASSERT_TRUE(game.FramesUntil([] { return DialogVexelPlayer::IsPlayed(); }));
    // The result is still open while the animation plays, since the battle waits for its callback.
    EXPECT_EQ(eBattleResult::INVALID_VALUE, battle.BattleResult);
    EXPECT_TRUE(game.FramesUntil([&] { return battle.BattleResult == eBattleResult::TIME_OVER; }));
}

TEST(ViewBattle, HoldsNoMoreAfterTenBattlesThanAfterThree)
{
    BattleOnScreen game;
    size_t memory = 0, objects = 0;
    for (int i = 1; i <= 10; i++) {
        // The higher speed fits more of the battle into the 300 frames, and so more of what might
        // be left behind.
        game.view->Battle()->battleTimeScale.SetBaseTimeScale(4);
        game.view->Battle()->battleTimeScale.SetSpeedupFlag(true);
        game.Wait(300);
        game.Go(eViewId::HOME);
        EXPECT_EQ(1, World::Current().timeScale);
        UIPanel::UpdateAll();   // they forget who has left when they draw
        // The first rounds may load things that are kept on purpose, so the third gives the
        // measure for the tenth. Both are taken at HOME, after the battle has been left.
        if (i == 3) {
            memory = HeldMemory();
            objects = game.world.FindComponents<Component>(true).Count();
        }
        if (i < 10)
            game.Enter();
    }
    EXPECT_EQ(objects, game.world.FindComponents<Component>(true).Count());
    // The number of components must be the same, but memory may differ a little.
    EXPECT_LE(HeldMemory(), memory + 100'000);
}

TEST(ViewBattle, IsLeftOnlyOnceThePlayerHasConfirmedIt)
{
    BattleOnScreen game;
    int retired = 0;
    // Replaces the handler that StartView has bound, so the battle isn't really given up and only
    // the calls are counted.
    game.header->onRetire = Bind(game.header, [&] { retired++; });
    // Waits before the press for the dialog to open, and afterwards for its effect. A failed
    // ASSERT leaves only this lambda and not the test.
    auto press = [&](eDialogId dialog, const char* button) {
        game.Wait(60);
        auto object = DialogManager::Instance()->ObjectOf(dialog);
        ASSERT_TRUE(object) << button;
        object->FindDescendant(button)->GetComponent<CustomUIButton>()->OnClick();
        game.Wait(60);
    };
    game.view->OnBackKey();
    press(eDialogId::BATTLE_MENU, "threeRightButton");
    press(eDialogId::COMMON_SMALL_TEXT, "twoLeftButton");   // rather not
    EXPECT_EQ(0, retired);
    // Works only if refusing has led back to the menu, which is thereby checked too.
    press(eDialogId::BATTLE_MENU, "threeRightButton");
    press(eDialogId::COMMON_SMALL_TEXT, "twoRightButton");
    EXPECT_EQ(1, retired);
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());
    // Since the handler does nothing but count, the battle stays paused as the dialogs have left
    // it.
    EXPECT_FALSE(game.Runs());
}

TEST(ViewBattle, GoesOnWithoutWhatCannotBeLoaded)
{
    BattleOnScreen game;
    BattleManager& battle = *game.view->Battle();
    // Background, music, voices and one effect are all made unavailable in the same battle, and it
    // must be won nonetheless.
    battle.Stage->CurrentBattleBackgrounds = {999, 999, 999};
    battle.Stage->CurrentBattleBGM = battle.Stage->CurrentBattleBGMSheet = {"nobody", "nobody", "nobody"};
    for (const Ref<UnitCtrl>& unit : battle.UnitList)
        unit->PrefabId = 999901;   // whose voice and sounds nobody has recorded
    game.view->sceneObject->FindDescendant("fx_skillexe1_light_short")->DestroyImmediate();
    EXPECT_TRUE(game.FramesUntil([&] { return battle.BattleResult == eBattleResult::WIN; }, 10000));
    // Goes past the moment at which Cheer changes from the jump to the looping motion, so that
    // both are played without the missing sounds.
    game.Wait(600);   // they cheer
}

TEST(ViewBattle, LeavesNothingBehind)
{
    // Static, so that the callback can set it without a capture.
    static bool hasEnded;
    PlayingGame game;
    size_t memory = 0;
    int objects = 0;
    // Unlike the test above, these battles are fought to the end. The rounds run from 0 to 12; the
    // third is measured, and the ten after it may not add a component.
    for (int i = 0; i <= 12; i++) {
        hasEnded = false;
        ViewBattle::Open(ReadBattle("seed 3\nunit 100101 level=12\nwave 2001001"),
                         [](BattleManager&, eBattleResult) { hasEnded = true; });
        ASSERT_TRUE(game.FramesUntil([] { return hasEnded; }, 6000));
        game.Go(eViewId::HOME);
        UIPanel::UpdateAll();
        if (i == 2) {   // by then all voices have been loaded
            memory = HeldMemory();
            objects = game.world.FindComponents<Component>(true).Count();
        }
    }
    EXPECT_EQ(objects, game.world.FindComponents<Component>(true).Count());
    EXPECT_LE(HeldMemory(), memory + 20000);
}

TEST(BattleHeader, CountsABegunSecondAsAWholeOne)
{
    struct Case {
        float seconds;
        const char* text;
    };
    BattleOnScreen game;
    // Seconds are rounded up: 83.25 becomes 84 and reads 1:24, and 59.5 becomes 60 and reads 1:00.
    // Whole numbers stay as they are, so 0:00 appears only when nothing is left.
    for (auto [seconds, text] : {Case{83.25f, "1:24"}, Case{83, "1:23"}, Case{59.5f, "1:00"}, Case{0.1f, "0:01"}, Case{0, "0:00"}}) {
        game.header->SetRestTime(seconds);
        EXPECT_EQ(text, game.TextOf("timeLimit")) << seconds;
    }
}

TEST(BattleHeader, WarnsWhenTimeRunsOutOnAFloorOfTheTower)
{
    BattleOnScreen game;
    auto warning = game.header->sceneObject->FindDescendant("noMoreTime");
    for (eBattleCategory category : {eBattleCategory::QUEST, eBattleCategory::TOWER}) {
        game.view->Battle()->BattleCategory = category;
        // The values lie on both sides of each limit: 10 is still too early, 9.9 and 0 warn, and
        // -0.01 no longer does.
        for (float seconds : {10.0f, 9.9f, 0.0f, -0.01f}) {
            game.header->SetRestTime(seconds);
            EXPECT_EQ(category == eBattleCategory::TOWER && seconds < 10 && seconds >= 0, warning->IsActive()) << seconds;
        }
    }
    // The loop has left the category at TOWER, which the rest of the test needs.
    game.header->SetRestTime(4);
    game.header->PauseNoMoreTimeUp(true);
    game.header->SetRestTime(3.9f);
    EXPECT_FALSE(warning->IsActive()) << "a union burst is to be seen";
    // The warning has to return by itself, without waiting for another SetRestTime.
    game.header->PauseNoMoreTimeUp(false);
    EXPECT_TRUE(warning->IsActive());
}

// A gauge comes with the first hit, and goes once nothing changes any more.
TEST(LifeGauge, ShowsOnlyWhileSomethingHappensToItsUnit)
{
    BattleOnScreen game;
    UnitCtrl& unit = *game.view->Battle()->UnitList[0];
    // Counts the active gauges only, as hidden ones may be among those found.
    auto shown = [&] {
        int count = 0;
        for (const Ref<LifeGaugeController>& gauge : game.view->sceneObject->GetComponentsInChildren<LifeGaugeController>())
            count += gauge->sceneObject->IsActive();
        return count;
    };
    ASSERT_EQ(0, shown());
    // The points are changed directly, so the gauge has to be told by hand.
    unit.Hp -= 10;
    unit.OnLifeAmmountChange(unit.LifeAmount());
    EXPECT_EQ(1, shown());
    // After 20 frames the gauge is still there, and after 35 in all it must be gone.
    game.Wait(20);   // the trail still slides
    EXPECT_EQ(1, shown());
    game.Wait(15);
    EXPECT_EQ(0, shown());
}

TEST(PointCounter, TakesAnotherSetOfDigitsAsTheNumberShrinks)
{
    BootedGame game;
    auto counter = SceneObject::Instantiate(*Template::Parse("test", R"(Counter
    .PartsRuzederPointCounter spriteName=digit_{0} additiveSpriteName=light_{0} animationName=count_{0}
    particleRoot
        .ParticleSystem
    animator
        .Animator
    pointCounterDataList0 active=false
        .PointCounterData MinValue=10 SpriteList=one,ten AdditiveSpriteList=one,ten
        one
            .UISprite
        ten
            .UISprite
    pointCounterDataList1 active=false
        .PointCounterData MinValue=0 SpriteList=last AdditiveSpriteList=light
        last
            .UISprite
        light
            .UISprite
)"))->GetComponent<PartsRuzederPointCounter>();
    // What is shown is the rest up to 150. 60 points leave 90, which has two digits and uses the
    // first set, with 9 as its tens; 141 leave 9 and use the second. 170 would leave less than
    // nothing and must show 0.
    counter->purposeCount = 150;
    struct Case {
        int points;
        const char *shown, *digit, *sprite;
    };
    for (auto [points, shown, digit, sprite] : {
             // In the first set both lists name the same sprites, so the additive name is the one
             // expected to remain: light_9 and not digit_9.
             Case{60, "pointCounterDataList0", "ten", "light_9"},
             Case{141, "pointCounterDataList1", "last", "digit_9"},
             Case{170, "pointCounterDataList1", "light", "light_0"}}) {
        counter->SetNum(points, false);
        EXPECT_TRUE(counter->sceneObject->Find(shown)->IsActive()) << points;
        EXPECT_EQ(sprite, counter->sceneObject->FindDescendant(digit)->GetComponent<UISprite>()->SpriteName()) << points;
    }
}

// Every cut-in is seen there, some of them as movies.
TEST(ViewBattle, GoesAsWithoutAScreen)
{
    BattleOnScreen game("auto");
    BattleManager& battle = *game.view->Battle();
    std::string record = Assets::ReadFile("content/battles/auto.course");
    int decisions = 0;
    // Takes the place of the handler from StartView, so the view's own course isn't written in
    // this test. Each hash has only to occur somewhere in the record.
    battle.onDecided = Bind(&battle, [&] {
        EXPECT_NE(std::string::npos, record.find(HashOfState(battle))) << "wave " << battle.CurrentWave + 1;
        decisions++;
    });
    battle.battleTimeScale.SetDungeonQuadruple(false);
    EXPECT_TRUE(game.FramesUntil([&] { return battle.BattleResult != eBattleResult::INVALID_VALUE; }, 20'000));
    // Guards against a battle that ends early, whose few hashes might all be found in the record.
    EXPECT_EQ(battle.Stage->CurrentBattleWaves.Count(), decisions);
}

TEST(ViewBattle, ShowsADefenderHisBattleFromHisSide)
{
    for (bool isDefence : {false, true}) {
        PlayingGame game;
        BattleOpening opening = ReadBattle("unit 100101 level=12\nwave 2001001");
        opening.stage->IsDefenceMode = isDefence;
        ViewBattle::Open(opening, nullptr);
        game.FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
        Ref<ViewManager> views = ViewManager::Instance();
        // The cast is to a reference, so it throws if another view is the current one.
        BattleManager& battle = *dynamic_cast<ViewBattle&>(*views->CurrentView()).Battle();
        auto camera = views->CurrentView()->sceneObject->GetComponentInChildren<BattleCameraEffect>();
        // A point to the right of the middle must appear on the left once the camera is mirrored.
        EXPECT_EQ(isDefence, camera->OnScreen({500, 0, 0}).x < 0);
        // The defender hears the units in EnemyList, and the player's side otherwise.
        EXPECT_EQ(isDefence, UnitSounds::IsHeard(*battle.EnemyList[0]));
        EXPECT_EQ(!isDefence, UnitSounds::IsHeard(*battle.UnitList[0]));
        EXPECT_EQ(isDefence, battle.UnitList[0]->IsShadow);
    }
}

TEST(ViewBattle, RemembersAutoAndSpeedForTheNextBattle)
{
    BattleOnScreen game;
    auto press = [&](const char* button) {
        game.view->sceneObject->FindDescendant(button)->GetComponent<CustomUIButton>()->OnClick();
        game.Wait(1);
    };
    // The sounds have a speed control of their own, apart from the time scale, so both are
    // checked.
    auto soundSpeed = [] { return SoundSystem::Instance()->Mixer().Category("SpeedControl").controls.Get("SpeedControl", 0); };
    press("skillModeButton");
    press("gameSpeedButton");
    EXPECT_EQ(2, World::Current().timeScale);
    EXPECT_LT(0, soundSpeed());
    game.Go(eViewId::HOME);
    // Leaving must return the speed and the sounds to normal, although the choice itself is kept
    // for later.
    EXPECT_EQ(1, World::Current().timeScale);
    EXPECT_EQ(0, soundSpeed());

    game.Enter();
    // Nothing has been pressed since entering again, so this comes from the settings that
    // FinishView had saved.
    EXPECT_EQ(2, World::Current().timeScale);
    EXPECT_TRUE(game.view->Battle()->unionBursts.IsAutoMode);
    EXPECT_TRUE(game.view->Battle()->OnlyAutoClearFlag);
    // The same button switches auto off again, and both flags have to follow.
    press("skillModeButton");
    EXPECT_FALSE(game.view->Battle()->unionBursts.IsAutoMode);
    EXPECT_FALSE(game.view->Battle()->OnlyAutoClearFlag);
}
