// A small state machine for one scene: its states are components of the same object, known by their class names.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class StateBase : public Component {
public:
    virtual void Enter(const std::string& before) = 0;
    virtual void Exec() = 0;
    virtual void Exit(const std::string& next) = 0;
};

class SceneState final : public Component {
public:
    void Fields(FieldList& list) override;

    // Takes effect in the next frame; the new state's first Exec follows one frame after its Enter.
    void ChangeState(const std::string& next);
    void ChangeScene(const std::string& sceneName);
    void FinishState();

private:
    void Wake() override;
    void Start() override;
    void Update() override;

    enum class Step { NONE, INITIALIZE, CHANGE, UPDATE };
    void EachState(std::string className, const std::function<void(StateBase&)>& act);
    void ExitActiveState();

    std::string ActiveState;   // the first one is set by the template
    std::string BeforeState;
    Step step = Step::NONE;
    List<Ref<StateBase>> states;
};
