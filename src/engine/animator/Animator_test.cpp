/*
 * Tests Animator together with the parser behind AnimatorController, on short texts that the tests
 * bring along. The fixture builds a Chest with an animator and a Diary, and below it a Lid with a
 * widget; clips move the Lid and the Diary's fields, and their events write into its notes. Time
 * passes in two ways: Advance moves the animator by hand, and world.Frames runs whole frames.
 */
#include "engine/animator/Animator.h"

#include "engine/animator/RegisterAnimator.h"
#include "engine/base/Log.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/RegisterUI.h"
#include "engine/ui/UITexture.h"

#include <gtest/gtest.h>

// Writes down what clips call, and has a field that they can move.
struct Diary : Component, ClipReceiver {
    NAMED_ENUM_IN_CLASS(eMood, CALM, MERRY)

    void Note(const std::string& text) { notes += text; }
    void Count(int number) { notes += std::to_string(number); }
    void Feel(eMood value) { mood = value; }
    void Hold() { GetComponent<Animator>()->speed = 0; }
    // Call answers whether the event was meant for that function, so || stops at the first that
    // fits; false makes Animator::Send report the event.
    bool OnClipEvent(const ClipEvent& event) override
    {
        return event.Call("Note", this, &Diary::Note) || event.Call("Count", this, &Diary::Count) ||
               event.Call("Feel", this, &Diary::Feel) || event.Call("Hold", this, &Diary::Hold);
    }
    void Fields(FieldList& list) override;

    std::string notes;
    int pages = 0;
    eMood mood = eMood::CALM;
};
FIELDS(Diary, pages, mood)

struct Animators : testing::Test {
    void SetUp() override
    {
        RegisterUI();
        RegisterAnimator();
        REGISTER(Diary);
        top = SceneObject::Instantiate(*Template::Parse("test", R"(Chest
    .Animator
    .Diary
    Lid
        .UITexture width=100 height=100
)"));
        lid = top->Find("Lid");
        animator = top->GetComponent<Animator>();
        diary = top->GetComponent<Diary>();
    }
    void Use(const std::string& text) { animator->SetController(AnimatorController::Parse("test", text)); }
    float LidX() const { return lid->LocalPosition().x; }

    TestWorld world;
    Ref<SceneObject> top, lid;
    Ref<Animator> animator;
    Ref<Diary> diary;
};

TEST_F(Animators, MoveObjectsWidgetsAndFieldsFromKeyToKey)
{
    Use(R"(
Open length=4                        # a comment
    Lid.position 0=0,5 2=100,5
    Lid.scale 0=1 2=3 curve=SMOOTH
    Lid.alpha 1=1 2=0
    Lid.active 0=true 3=false
    .Diary.pages 0=0 2=9
)");
    auto sprite = lid->GetComponent<UITexture>();
    animator->Advance(0.5f);
    EXPECT_EQ((Vector3{25, 5, 0}), lid->LocalPosition());
    // A quarter of the way from key to key, SMOOTH has done 3 * 0.0625 - 2 * 0.015625 = 0.15625 of
    // the step from 1 to 3.
    EXPECT_FLOAT_EQ(1 + 2 * 0.15625f, lid->LocalScale().y);
    EXPECT_EQ(1, sprite->Alpha());
    // A quarter of 9 is 2.25, of which an int field keeps 2.
    EXPECT_EQ(2, diary->pages);
    animator->Advance(1);
    EXPECT_FLOAT_EQ(0.5f, sprite->Alpha());
    EXPECT_FLOAT_EQ(1.5f / 4, animator->NormalizedTime());
    animator->Advance(1.4f);
    EXPECT_TRUE(lid->IsActive());
    animator->Advance(9);
    EXPECT_FALSE(lid->IsActive());
    EXPECT_EQ(1, animator->NormalizedTime());

    lid->SetLocalPosition({7, 7, 7});   // what has ended lets go
    world.Frames(2);
    EXPECT_EQ(7, LidX());
}

TEST_F(Animators, ChangeTheirStateAtTheEndByTriggersAndWhenTold)
{
    Use(R"(
Closed
    Lid.position 0=1,0
    next Open when=Touch,Locked=false
Open length=1
    Lid.position 0=2,0
    next Empty
Empty length=5
    Lid.position 0=3,0 5=8,0
)");
    animator->SetBool("Locked", true);
    animator->SetTrigger("Touch");
    // Touch is set but Locked isn't false, so Closed goes on, and the trigger is kept for a later
    // frame.
    world.Frames(1, 1);
    EXPECT_EQ(1, LidX());
    animator->SetBool("Locked", false);
    world.Frames(1, 1);
    EXPECT_EQ(2, LidX());
    world.Frames(1, 1.5f);   // half a second is left for the next one
    EXPECT_FLOAT_EQ(3.5f, LidX());

    animator->Play("Empty");   // plays already
    EXPECT_FLOAT_EQ(0.1f, animator->NormalizedTime());
    animator->Play("Empty", 0, 1);
    animator->Advance(0);
    EXPECT_EQ(8, LidX());
    animator->Play("Closed");
    world.Frames(2);
    EXPECT_EQ(1, LidX()) << "the trigger is used up";
}

TEST_F(Animators, CallEachEventOnceHoweverLongTheFrames)
{
    // Each of these adds up to exactly 3 in a float, so every run stops at the end of the third
    // round. There its d and the a of the next round fall on the same time, hence the last da.
    for (float frame : {0.125f, 0.25f, 0.75f, 3.0f}) {
        Use(R"(
Ring length=1 loop=true
    event 1 Note d
    event 0 Note a
    event 0.25 Count 7
    event 0.3 Feel MERRY
)");
        diary->notes.clear();
        for (float time = 0; time < 3; time += frame)
            animator->Advance(frame);
        EXPECT_EQ("a7da7da7da", diary->notes) << frame;
        EXPECT_EQ(Diary::eMood::MERRY, diary->mood);
    }
    Use("Once\n    event 0 Note x\n    event 0.5 Note y\n");
    diary->notes.clear();
    world.Frames(100);
    // Without a length the clip ends with its last event, at 0.5. Enter skips only what lies
    // before that time, so x is left out and y is called again.
    animator->Play("Once", 0, 1);
    world.Frames(100);
    EXPECT_EQ("xyy", diary->notes);
}

TEST_F(Animators, HoldAtSpeedZeroAlsoWhenAnEventAsksForIt)
{
    Use(R"(
Fall length=2
    Lid.position 0=0,0 2=20,0
    event 0.5 Hold
    event 0.5 Note on
    next Rest
Rest
)");
    animator->Advance(1.5f);
    // Hold stops the 1.5 seconds at 0.5, a quarter of the way to 20. The other event at 0.5 waits
    // until the speed is back.
    EXPECT_EQ(5, LidX());
    world.Frames(9, 1);
    EXPECT_EQ(5, LidX());
    EXPECT_EQ("", diary->notes);
    animator->speed = 2;
    animator->Advance(0.25f);
    EXPECT_EQ(10, LidX());
    EXPECT_EQ("on", diary->notes);
}

TEST_F(Animators, BeginAnewWithTheirObjectAndGoOnWhenOnlyDisabled)
{
    Use("Open length=2\n    Lid.position 0=0,0 2=20,0\n    next Rest\nRest\n");
    animator->Advance(1);
    animator->SetEnabled(false);
    world.Frames(1, 0.5f);
    animator->SetEnabled(true);
    EXPECT_EQ(0.5f, animator->NormalizedTime());
    animator->Advance(5);
    // Rest plays by now. Switching the object off leads back to Open, and 0.5 of its 2 seconds
    // then gives 5.
    top->SetActive(false);
    top->SetActive(true);
    world.Frames(1, 0.5f);
    EXPECT_EQ(5, LidX());
}

TEST_F(Animators, ReportWhatIsDamagedAndPlayTheRest)
{
    int errors = Log::ErrorCount();
    Use(R"(
Open length=soon
    Lid.position 0=0,0 2=20,0
    Lid.position 2=0,0 1=20,0
    Lid.wings 0=1
    Lid.UITexture.depth 0=1
    Lid.Castle.size 0=1
    next Nowhere
    event 1 Note a
    event late Note b
    event 1 Count many
    event 1 Dance
    Door.alpha 0=1
)");
    // These are the length, the keys out of order, wings, depth, Castle, the time of the late
    // event, and Nowhere, which is found after the last line.
    EXPECT_EQ(errors + 7, Log::ErrorCount());
    animator->Advance(1);   // no door, a wrong argument, nobody who dances
    EXPECT_EQ(errors + 10, Log::ErrorCount());
    EXPECT_EQ(10, LidX());
    EXPECT_EQ("a", diary->notes);
}

TEST_F(Animators, WithoutAControllerHaveEnded)
{
    auto absent = SceneObject::Instantiate(*Template::Parse("test", "Lamp\n    .Animator controller=absent\n"));
    auto lamp = absent->GetComponent<Animator>();
    // With no controller Play has nothing to look up and returns. NormalizedTime then answers 1,
    // so that EndOf wouldn't wait.
    lamp->Play("Shine", 0, 0);
    world.Frames(2);
    EXPECT_EQ(1, lamp->NormalizedTime());
    EXPECT_EQ(0, lamp->Length());
}
