// What a routine waits for, and callbacks bring:
//
//     Answer<> isLoaded;                                    that something has happened
//     movieMgr->Load(eMovieType::VIEW_TITLE, 0, false, isLoaded);
//     co_await isLoaded;
//
//     Answer<bool> wantsToGo;                               what somebody has decided
//     dialogMgr->OpenConfirm(title, message, wantsToGo.Gives(true), {.onCancel = wantsToGo.Gives(false)});
//     co_await wantsToGo;
//     if (*wantsToGo) ...
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

#include <variant>

template <class T = std::monostate>
class Answer {
public:
    void Give(T value) const { state->Take(std::move(value)); }
    Action<> Gives(T value) const   // the callback that does so
    {
        return Bind(state.Get(), [state = state, value] { state->Take(value); });
    }
    operator Action<>() const
        requires std::is_same_v<T, std::monostate>
    {
        return Gives({});
    }
    template <class Argument>
        requires std::is_same_v<std::remove_cvref_t<Argument>, T>
    operator Callback<void(Argument)>() const   // for whoever calls back with the answer itself
    {
        return Bind(state.Get(), [state = state](Argument value) { state->Take(value); });
    }

    operator Wait() const { return state; }
    bool IsThere() const { return state->isThere; }
    const T& operator*() const { return state->value; }

private:
    struct State final : Object, AsyncOperation {
        void Take(T given)
        {
            value = std::move(given);
            isThere = true;
        }
        bool IsDone() const override { return isThere; }

        T value{};
        bool isThere = false;
    };

    Shared<State> state = MakeShared<State>();
};
