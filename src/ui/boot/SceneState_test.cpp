/*
 * Puts two states on one object, logs their calls in stateSteps and compares the whole sequence
 * with what four frames and a FinishState should give.
 */
#include "ui/boot/SceneState.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

static std::string stateSteps;

struct StateOfTest : StateBase {
    void Enter(const std::string& before) override { stateSteps += ClassName() + " after '" + before + "'; "; }
    void Exec() override { stateSteps += ClassName() + " runs; "; }
    void Exit(const std::string& next) override { stateSteps += ClassName() + " ends for '" + next + "'; "; }
};
struct FirstState final : StateOfTest {
    void Exec() override
    {
        StateOfTest::Exec();
        sceneObject->GetComponent<SceneState>()->ChangeState("SecondState");
    }
};
struct SecondState final : StateOfTest {};

TEST(SceneState, EntersTheNextStateAFrameBeforeItRuns)
{
    TestWorld world;
    REGISTER(SceneState);
    REGISTER(FirstState);
    REGISTER(SecondState);
    // Without this, Update would return at once.
    Toolbox::BootSystem = SceneObject::Create("boot")->AddComponent<BootSystem>().Get();
    auto machine = SceneObject::Create("StateMachine");
    machine->SetActive(false);
    // SceneState gathers its states once, in Wake, so both are added before it.
    machine->AddComponent<FirstState>();
    machine->AddComponent<SecondState>();
    auto states = machine->AddComponent<SceneState>();
    machine->SetActive(true);
    stateSteps.clear();
    states->ChangeState("FirstState");
    // Frame 1 enters FirstState, frame 2 runs it and it asks for SecondState, frame 3 ends the
    // first and enters the second, frame 4 runs the second.
    world.Frames(4);
    states->FinishState();
    Toolbox::Clear();
    EXPECT_EQ("FirstState after ''; FirstState runs; FirstState ends for 'SecondState'; SecondState after 'FirstState'; "
              "SecondState runs; SecondState ends for ''; ",
              stateSteps);
}
