// A state machine over keys, with an action each for entering, every update and leaving.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"

template <class Key>
class StateMachine {
public:
    void Add(const Key& key, Action<> enter, Action<> update, Action<> exit)
    {
        states.Add(key, MakeShared<State>(State{std::move(enter), std::move(update), std::move(exit)}));
    }

    // An unknown key is an error, raised after the old state was left.
    void SetState(const Key& key)
    {
        if (current)
            current->exit();
        current = states[key];
        current->enter();
    }

    void Update()
    {
        if (auto running = current)
            running->update();
    }

    void Clear()   // leaves without the exit action
    {
        states.Clear();
        current = nullptr;
    }

private:
    struct State {
        Action<> enter, update, exit;
    };
    Dictionary<Key, Shared<State>> states;
    Shared<State> current;
};
