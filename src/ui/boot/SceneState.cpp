/*
 * Runs the active state once a frame and switches in Update, not at the moment of the call:
 * ChangeState only swaps the names and sets the step. The next Update then ends and disables the
 * old state, enables the new one and enters it.
 */
#include "ui/boot/SceneState.h"

#include "core/Toolbox.h"
#include "ui/boot/SceneManager.h"

FIELDS(SceneState, ActiveState)

void SceneState::Wake()
{
    for (Component* component : sceneObject->Components())
        if (auto* state = dynamic_cast<StateBase*>(component)) {
            states.Add(state);
            state->SetEnabled(false);
        }
}

void SceneState::Start()
{
    // A ChangeState that came before Start has set CHANGE already, and that must not be
    // overwritten.
    if (step == Step::NONE)
        step = Step::INITIALIZE;
}

void SceneState::Update()
{
    if (!Toolbox::BootSystem && !Toolbox::BootNetwork)
        return;
    switch (step) {
    case Step::INITIALIZE:
        ChangeState(ActiveState);
        break;
    case Step::CHANGE:
        // Set before the callbacks, since a state that calls ChangeState in its Enter puts CHANGE
        // back for the next frame.
        step = Step::UPDATE;
        EachState(BeforeState, [this](StateBase& state) {
            state.Exit(ActiveState);
            state.SetEnabled(false);
        });
        EachState(ActiveState, [this](StateBase& state) {
            state.SetEnabled(true);
            state.Enter(BeforeState);
        });
        break;
    case Step::UPDATE:
        EachState(ActiveState, [](StateBase& state) { state.Exec(); });
        break;
    default:
        break;
    }
}

void SceneState::ChangeState(const std::string& next)
{
    BeforeState = std::exchange(ActiveState, next);
    step = Step::CHANGE;
}

void SceneState::ChangeScene(const std::string& sceneName)
{
    // Ends the state at once, without waiting for an Update.
    ExitActiveState();
    Toolbox::SceneManager->ChangeScene(sceneName);
}

void SceneState::FinishState() { ExitActiveState(); }

void SceneState::ExitActiveState()
{
    EachState(ActiveState, [](StateBase& state) {
        state.Exit("");
        state.SetEnabled(false);
    });
}

// The name is a copy: a state that changes to another one must not have that one called before its Enter.
void SceneState::EachState(std::string className, const std::function<void(StateBase&)>& act)
{
    for (Ref<StateBase> state : states)
        if (state && state->ClassName() == className)
            act(*state);
}
