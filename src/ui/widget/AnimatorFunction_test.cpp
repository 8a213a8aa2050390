/*
 * Runs a clip whose events call added actions by index, in range and out of it, and one sound
 * event, then calls the receiver directly after its list was emptied.
 */
#include "ui/widget/AnimatorFunction.h"

#include "TestGame.h"
#include "engine/animator/Animator.h"

#include <gtest/gtest.h>

TEST(AnimatorFunctions, LetClipsCallWhatWasAddedByItsPlace)
{
    TestGame world;
    auto object = SceneObject::Instantiate(*Template::Parse("test", "Logo\n    .Animator\n    .AnimatorFunction\n"));
    auto functions = object->GetComponent<AnimatorFunction>();
    functions->Animator()->SetController(AnimatorController::Parse("test", R"(
Show
    event 0.1 CallbackAction
    event 0.2 CallbackIndexAction 1
    event 0.3 CallbackIndexAction 2
    event 0.3 CallbackIndexAction -1
    event 0.3 onAnimationSeEventFromEnum SYS_CANCEL
)"));
    std::string called;
    auto note = [&](const char* name) { return Action<>(Bind(functions, [&called, name] { called += name; })); };
    functions->Init(note("old"));
    functions->Init(note("a"));
    functions->Add(nullptr);
    functions->Add(note("b"));
    world.Frames(30);
    // The second Init dropped "old", and the null took no place, so "b" has index 1. Indexes 2 and
    // -1 call nothing.
    EXPECT_EQ("ab", called);

    functions->Init(nullptr);
    functions->CallbackAction();
    EXPECT_EQ("ab", called);
}
