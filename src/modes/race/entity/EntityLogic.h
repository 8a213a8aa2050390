// The things of a simulated scene, without pictures and without a clock: one update is one step. What an entity shows,
// it orders from its view, which may read it but changes nothing. So the same scene takes the same course with views
// and without them.
#pragma once

#include "engine/base/Math.h"
#include "engine/base/Shared.h"

class EntityFieldLogic;
class EntityView;

class IEntityLogic {
public:
    explicit IEntityLogic(Vector2 pos) : pos(pos) {}
    virtual ~IEntityLogic() = default;

    Vector2 Pos() const { return pos; }
    bool IsWillRemove() const { return isWillRemove; }
    void ForceRemove() { isWillRemove = true; }
    void ChangeView(Ref<EntityView> view);   // after its next update

    // For its life cycle
    virtual void Init(EntityFieldLogic& fieldLogic, Ref<EntityView> view);
    virtual void SetView(Ref<EntityView>) {}   // null: nobody sees it
    virtual void Start() {}
    virtual void Move() {}
    virtual void UpdateChangeState() {}
    virtual void Update() {}
    virtual void PeriodicUpdate() {}

protected:
    Vector2 pos;
    bool isWillRemove = false;

private:
    friend class LifeCycleLogic;

    bool isWillChangeView = false;
    Ref<EntityView> willChangeView;
};

// An entity that behaves by its state. A booked state is entered when its next update begins.
template <class Base, class State>
class EntityLogic : public Base {
public:
    using Base::Base;

    State CurrentState() const { return currentState; }
    State PrevState() const { return prevState; }

    void ChangeState(State next)
    {
        prevState = currentState;
        exitState(currentState);
        currentState = next;
        enterState(next);
    }

    // What is booked while a state is left or entered is lost.
    void UpdateChangeState() override
    {
        if (isWillChangeState)
            ChangeState(willChangeState);
        isWillChangeState = false;
    }

protected:
    virtual void enterState(State) {}
    virtual void exitState(State) {}

    void bookChangeState(State state)   // the last one counts
    {
        willChangeState = state;
        isWillChangeState = true;
    }

    State currentState{}, prevState{};

private:
    bool isWillChangeState = false;
    State willChangeState{};
};
