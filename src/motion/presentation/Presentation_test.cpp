/*
 * Runs presentations in a playing game, frame by frame, and checks their sequence, callbacks,
 * skipping, depth and named parts. All tests but one open a dialog through Dialogs, step frames
 * until a condition holds, and then look at the DialogVexelPlayer or the VexelPlayer that it
 * holds. Callbacks write into shared counters and flags, which the test reads afterwards. The
 * remaining test instantiates the templates themselves and compares label names.
 */
#include "TestPlayingGame.h"
#include "engine/input/Input.h"
#include "engine/scene/Template.h"
#include "engine/ui/input/UIDispatcher.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "motion/ui/VxButton.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "player/TempData.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct Presentations : testing::Test, PlayingGame {};

TEST_F(Presentations, PlayOneAfterTheOtherAndTellWhenTheyAreOver)
{
    auto manager = DialogManager::Instance();
    // The callback holds its own reference, so the counter lives as long as either of them. A
    // count, unlike a flag, also shows a second call.
    auto over = MakeShared<int>(0);
    auto dialog = Dialogs::OpenVexelPlayer(VexelType::BATTLE_START, Bind(manager, [over] { ++*over; }));
    dialog->PushNextType(VexelType::TREASURE_CHEST_01);
    EXPECT_TRUE(FramesUntil([&] { return DialogVexelPlayer::IsPlayed(); }, 120));
    // Searched anew at each call, so it turns null once the object is gone.
    auto chest = [&] { return world.Find("vexel_animation_treasurechest_01(Clone)"); };
    EXPECT_TRUE(FramesUntil([&] { return static_cast<bool>(chest()); }, 240));
    // The pushed type has already taken over, and still nothing was told: the callback belongs to
    // the end of the whole sequence.
    EXPECT_EQ(0, *over);
    EXPECT_TRUE(FramesUntil([&] { return *over == 1; }, 600));
    // The callback may come before the dialog has gone, so a few frames pass before the checks
    // that nothing is left.
    world.Frames(5);
    EXPECT_FALSE(chest());
    EXPECT_FALSE(DialogVexelPlayer::IsPlayed());
    EXPECT_FALSE(manager->IsOpen());
}

// An unknown label is silent, and what should last until it goes with the first label.
TEST_F(Presentations, BindEffectsToLabelsThatTheyHave)
{
    // Taken from the directory, so a new template is tested without a change here. The path is
    // relative: the test has to run where content lies.
    for (const auto& file : std::filesystem::directory_iterator("content/templates/vexel")) {
        std::string name = file.path().stem();
        if (!name.starts_with("vexel_"))
            continue;   // a part of others
        SCOPED_TRACE(name);
        Ref<SceneObject> object = SceneObject::Instantiate(*Template::Load("vexel/" + name));
        // For a template without this controller, the test is just that it can be instantiated and
        // destroyed.
        if (auto controller = object->GetComponent<EffectActionController>()) {
            ASSERT_TRUE(controller->RootMotion());
            auto expect = [&](const std::string& label) {
                // An empty label passes, since it names nothing that could be missing. The others
                // must be labels of the root motion; one in a motion further down doesn't count.
                EXPECT_TRUE(label.empty() || controller->RootMotion()->Parameter().ExistLabel(label)) << label;
            };
            for (const Ref<ParticleInfo>& particle : controller->ParticleInfoList()) {
                expect(particle->label);
                expect(particle->endLabel);
            }
            for (const Ref<SoundInfo>& sound : controller->SoundInfoList()) {
                expect(sound->label);
                expect(sound->endLabel);
            }
            for (const Ref<SkeletonInfo>& figure : object->GetComponentsInChildren<SkeletonInfo>(true))
                expect(figure->label);
        }
        object->DestroyImmediate();
    }
}

TEST_F(Presentations, GoOnWithOneThatIsStillBeingLoaded)
{
    auto manager = DialogManager::Instance();
    auto shown = MakeShared<bool>(false), over = MakeShared<bool>(false);
    auto dialog = Dialogs::OpenVexelPlayer(VexelType::BATTLE_START, Bind(manager, [over] { *over = true; }), nullptr,
                                           Bind(manager, [shown] { *shown = true; }));
    dialog->PushNextType(VexelType::TREASURE_CHEST_01);
    ASSERT_TRUE(FramesUntil([&] { return *shown; }, 120));
    // No frame passes between these calls, so the second presentation is asked to go on before it
    // had time to load. Ten tries at most keep a failure from looping for ever.
    for (int i = 0; i < 10 && !world.Find("vexel_animation_treasurechest_01(Clone)"); i++)
        dialog->PlayNextMotion();   // in a hurry to its end
    EXPECT_TRUE(dialog->CurrentPlayData().isLoaded) << "it would take no taps";
    EXPECT_TRUE(FramesUntil([&] { return *over; }, 600));
}

TEST_F(Presentations, CanBeSkippedByATap)
{
    auto manager = DialogManager::Instance();
    auto opened = MakeShared<int>(0);
    Dialogs::OpenTreasureBoxRewardAnimation(VexelType::TREASURE_CHEST_01, Bind(manager, [opened] { ++*opened; }));
    Ref<CustomUIButton> screen;
    EXPECT_TRUE(FramesUntil([&] {
        auto dialog = manager->ObjectOf(eDialogId::VEXEL_PLAYER);
        screen = dialog ? dialog->GetComponent<DialogVexelPlayer>()->CurUiButton() : nullptr;
        // The button can exist before it has a handler, and a tap then would do nothing.
        return screen && !screen->onClick.IsEmpty();
    }));
    EXPECT_EQ(0, *opened);
    // Calls the handlers without a finger, so neither the place nor what lies above matters here.
    // The next test goes through UIDispatcher instead.
    RunHandlers(screen->onClick);
    EXPECT_TRUE(FramesUntil([&] { return !manager->IsOpen(); }, 60)) << "long before it would have ended";
    // Skipping must still tell the caller, and just once.
    EXPECT_EQ(1, *opened);
}

// Presses the same place three times: while dialogs are blocked, while a question lies above, and
// with nothing in the way. The root motion may reach its "end" label only at the last one.
TEST_F(Presentations, EndAtOnceWhenTheirSkipButtonIsPressedUnlessSomethingLiesAboveIt)
{
    Input::Reset();
    world.onInput = [] {
        // The new input frame has to begin before the dispatcher reads it.
        Input::BeginFrame();
        UIDispatcher::Dispatch();
    };
    Dialogs::OpenLoginBonusVexel(VexelType::LOGIN_BONUS, nullptr, LoginBonusManager::NAVI_CHARACTER_UNIT_ID, 0, nullptr);
    auto dialog = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER)->GetComponent<DialogVexelPlayer>();
    Ref<VexelPlayer> player;
    ASSERT_TRUE(FramesUntil([&] {
        // Assigned at each try, so that the player is at hand once the wait is over.
        player = dialog->CurrentPlayData().player;
        return player && player->GetCurrentLabel() == "msg_1_on";
    }));
    Ref<VxButton> skip = player->Root()->FindUI<VxButton>(*player->Root()->sceneObject, "OBJ_toAllskip");
    ASSERT_TRUE(skip);
    Rect area = UIDispatcher::ScreenRect(*skip->Collider()->sceneObject);
    // The middle of the button: an area that begins at x = 100 and is 40 wide is touched at x =
    // 120.
    Vector2 place{area.x + area.width / 2, area.y + area.height / 2};

    // Reads the label while the finger is still down, so the button has to act on the press and
    // not on the release. The frames after it let the tap run out before the next one.
    auto press = [&] {
        Input::FingerDown(0, place);
        world.Frames(2);
        std::string label = player ? player->GetCurrentLabel() : "";
        Input::FingerUp(0, place);
        world.Frames(20);
        return label;
    };
    BlockLayerManager::Instance()->SetBlockDialog(true);
    EXPECT_NE("end", press());
    BlockLayerManager::Instance()->SetBlockDialog(false);
    auto manager = DialogManager::Instance();
    manager->OpenConfirm("Really?", "Somebody asks.", nullptr);
    world.Frames(40);
    // With an offset of 100 and 30 sort orders the limit is 130, so the highest dialog needs a
    // depth of at least 131.
    int above = 0, frontPart = player->SortOffset() + player->Root()->SortOrderCount();
    for (const auto& each : world.FindComponents<DialogBase>())
        above = std::max(above, each->Depth());
    EXPECT_GT(above, frontPart) << "none of its parts is drawn over the question";
    EXPECT_NE("end", press()) << "it is a tap beside the question, and closes that";
    // The question has to be gone and the manager idle, or the next press could still meet the
    // closing dialog.
    EXPECT_TRUE(FramesUntil([&] { return manager->CountVisibleDialog() == 1 && !manager->IsAnyProcess(); }));
    EXPECT_EQ("end", press());
    EXPECT_TRUE(FramesUntil([&] { return !DialogManager::Instance()->IsOpen(); }, 120));
    // Input is static and outlives this test, so no finger may stay behind for the next one.
    Input::Reset();
}

// The gold shop plays this one by itself, and knows its parts by their names.
TEST_F(Presentations, BringEachGiftOutOfTheGoldShopsChestWithItsNumber)
{
    auto shown = MakeShared<bool>(false);
    auto dialog = Dialogs::OpenVexelPlayer(VexelType::BUY_MANA_SET, nullptr, nullptr,
                                           Bind(DialogManager::Instance(), [shown] { *shown = true; }));
    ASSERT_TRUE(FramesUntil([&] { return *shown; }, 240));
    Ref<VexelPlayer> chest = dialog->CurrentPlayData().player;
    EXPECT_EQ("pf_vx_mana_set", chest->sceneObject->name);
    for (const char* name : {"OBJ_CharactorPos", "OBJ_frm_charactorJump", "OBJ_typ_treasureBoxOpen00"})
        EXPECT_TRUE(chest->Find<VxObject>(name, true)) << name;

    chest->Play();
    const std::string KINDS[] = {"hiseki", "memopi", "skipticket"};
    // Counts from 1 in the name: gift(0) is "OBJ_frm_item_01".
    auto gift = [](int i) { return "OBJ_frm_item_0" + std::to_string(i + 1); };
    // A different kind for each of the three places, so that a mix-up between them shows.
    for (int i = 0; i < 3; i++)
        chest->Find<VxObject>(gift(i), true)->ChildMotion()->SetMotionPlay("In_" + KINDS[i]);
    chest->Motion()->SetMotionPlay("open");   // again, for the next purchase
    world.Frames(100);
    for (int i = 0; i < 3; i++)
        for (const std::string& kind : KINDS) {
            std::string path = gift(i) + "/OBJ_" + kind;
            ASSERT_TRUE(chest->Find<VxObject>(path, true)) << path;
            // Three of the nine pairs are visible: memopi has to show below OBJ_frm_item_02, but
            // not below 01 or 03.
            EXPECT_EQ(kind == KINDS[i], chest->Find<VxObject>(path, true)->VisibleInHierarchy()) << path;
            // The kinds other than hiseki need a plane that can take an icon.
            EXPECT_EQ(kind != "hiseki", bool(chest->Find<VxPlane>(path + "/PLN_icon_dummy", true))) << path;
            for (const char* digit : {"_count_01", "_count_02"})
                EXPECT_TRUE(chest->Find<VxObject>(path + "/OBJ_" + kind + digit, true)) << path << digit;
        }
}
