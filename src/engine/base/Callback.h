// Callbacks that are kept. Each names its owner, and is skipped once that owner is gone:
//     button->onClick = Bind(this, &Shop::OnBuy, slot);
//     Fade(0, 1, Bind(this, [this] { Close(); }));
// A lambda that captures something does not compile without Bind. A function that is only called before its receiver
// returns is a plain std::function.
// Clean-up that must always run (unblocking input, say) is bound to whoever holds the lock, not to a screen that may go.
#pragma once

#include "engine/base/Object.h"

#include <functional>
#include <memory>
#include <vector>

template <class Signature>
class Callback;
template <class... Args>
using Action = Callback<void(Args...)>;
template <class R, class... Args>
using Func = Callback<R(Args...)>;

template <class F>
struct Bound {
    Handle owner;
    F function;
};

template <class Owner, class F>
    requires(!std::is_member_function_pointer_v<F>)
Bound<F> Bind(const Owner* owner, F function)
{
    return {owner->GetHandle(), std::move(function)};
}

// The fixed arguments come before those of the call.
template <class Owner, class Class, class Method, class... Fixed>
    requires std::is_member_function_pointer_v<Method Class::*>
auto Bind(Owner* owner, Method Class::* method, Fixed... fixed)
{
    return Bind(owner, [owner, method, fixed...](auto&&... args) -> decltype(auto) {
        return (owner->*method)(fixed..., std::forward<decltype(args)>(args)...);
    });
}

template <class Owner, class F, class... Fixed>
auto Bind(const Ref<Owner>& owner, F function, Fixed... fixed)
{
    return Bind(&*owner, std::move(function), std::move(fixed)...);
}

// Nothing, one target or several, called in the order in which they were added. Calling an empty one does nothing and
// returns the result type's default; with several targets the result is the last one's.
template <class R, class... Args>
class Callback<R(Args...)> {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class F>
        requires std::is_convertible_v<F, R (*)(Args...)>
    Callback(F function) : last(std::make_shared<Target>(Handle(), false, static_cast<R (*)(Args...)>(function), nullptr))
    {
    }

    template <class F>
        requires std::is_invocable_r_v<R, F&, Args...>
    Callback(Bound<F> bound) : last(std::make_shared<Target>(bound.owner, true, std::move(bound.function), nullptr))
    {
    }

    explicit operator bool() const { return last != nullptr; }
    bool operator==(const Callback&) const = default;   // the same targets, not merely alike

    R operator()(Args... args) const
    {
        auto target = last;   // a callback may replace itself while it runs
        return target ? target->Call(args...) : R();
    }

    std::vector<R> GetAllFuncCallResults(Args... args) const
        requires(!std::is_void_v<R>)
    {
        std::vector<R> results;
        if (auto target = last)
            target->Collect(results, args...);
        return results;
    }

    Callback& operator+=(const Callback& added)
    {
        if (added.last)
            last = added.last->After(last);
        return *this;
    }

private:
    struct Target {
        Handle owner;
        bool hasOwner;
        std::function<R(Args...)> function;
        std::shared_ptr<const Target> before;

        bool IsGone() const { return hasOwner && !owner.IsAlive(); }

        R Call(Args&... args) const
        {
            if constexpr (std::is_void_v<R>) {
                if (before)
                    before->Call(args...);
                if (!IsGone())
                    function(args...);
            } else {
                R result = before ? before->Call(args...) : R();
                return IsGone() ? result : function(args...);
            }
        }

        void Collect(auto& results, Args&... args) const
        {
            if (before)
                before->Collect(results, args...);
            if (!IsGone())
                results.push_back(function(args...));
        }

        std::shared_ptr<const Target> After(const std::shared_ptr<const Target>& first) const
        {
            return std::make_shared<Target>(owner, hasOwner, function, before ? before->After(first) : first);
        }
    };

    std::shared_ptr<const Target> last;
};
