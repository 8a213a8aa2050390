// Work that spreads over frames, written as one method:
//
//     Routine Banner::Play(Ref<UILabel> text, Action<> onEnd)
//     {
//         co_await Fade(0, 1);          // another routine, on the same host
//         co_await Seconds(0.5f);       // game time
//         if (text)                     // it may be gone by now
//             text->SetColor(WHITE);
//         onEnd();
//     }
//     playing = StartRoutine(Play(label, onEnd));
//
// The first step runs inside StartRoutine. A routine ends with its host, also when that is only deactivated, and with
// the object whose method it is. It takes values and Refs, never references, and is a method, never a lambda: what it
// captures would be gone after the first wait.
//
// An error ends a routine and comes out of the `co_await` of whoever waits for it; without one it is logged. So what
// must be set right again belongs into a destructor. A routine that waits for one which is stopped never goes on.
#pragma once

#include "engine/base/Shared.h"

#include <coroutine>
#include <exception>
#include <utility>
#include <vector>

class SceneObject;

// A load or another job that finishes some frames later.
class AsyncOperation {
public:
    virtual ~AsyncOperation() = default;
    virtual bool IsDone() const = 0;
    virtual float Progress() const { return IsDone() ? 1 : 0; }
};

class Routine {
public:
    struct promise_type;

    Routine() = default;
    Routine(std::nullptr_t) {}
    Routine(const Routine& other);
    Routine(Routine&& other) noexcept : state(std::exchange(other.state, nullptr)) {}
    Routine& operator=(Routine other) noexcept
    {
        std::swap(state, other.state);
        return *this;
    }
    ~Routine();

    explicit operator bool() const { return state; }
    bool operator==(const Routine&) const = default;

    bool IsFinished() const;
    bool IsRunning() const;   // started, and neither finished nor stopped
    std::exception_ptr Error() const;   // that ended it, if one did

    // Goes on to the next wait by hand, whatever the routine waits for. False once it has ended.
    bool Step();

private:
    friend class RoutineRunner;
    explicit Routine(promise_type* state);

    promise_type* state = nullptr;
};

// What a routine waits for. Waiting for a routine that nobody has started starts it.
struct Wait {
    enum Kind { NEXT_FRAME, SECONDS, END_OF_FRAME, ROUTINE, OPERATION };

    Kind kind = NEXT_FRAME;
    float seconds = 0;
    Routine routine;
    Shared<AsyncOperation> operation;

    Wait() = default;
    Wait(Kind kind, float seconds = 0) : kind(kind), seconds(seconds) {}
    Wait(Routine routine) : kind(ROUTINE), routine(std::move(routine)) {}
    template <class T>
        requires std::is_convertible_v<T*, AsyncOperation*>
    Wait(Shared<T> operation) : kind(OPERATION), operation(std::move(operation))
    {
    }
};

inline Wait NextFrame() { return Wait::NEXT_FRAME; }
inline Wait Seconds(float seconds) { return {Wait::SECONDS, seconds}; }
inline Wait EndOfFrame() { return Wait::END_OF_FRAME; }

struct Routine::promise_type {
    promise_type() = default;

    // The first argument of a method's coroutine is the object itself.
    template <class Self, class... Args>
    promise_type(Self& self, Args&...)
    {
        if constexpr (std::is_base_of_v<Object, Self>) {
            owner = self.GetHandle();
            hasOwner = true;
        }
    }

    Routine get_return_object() { return Routine(this); }
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    struct Suspend {
        promise_type& routine;
        bool await_ready() { return false; }
        void await_suspend(std::coroutine_handle<>) {}
        void await_resume()
        {
            if (auto error = std::exchange(routine.errorOfWait, nullptr))
                std::rethrow_exception(error);
        }
    };
    Suspend await_transform(Wait next)
    {
        wait = std::move(next);
        return {*this};
    }

    int references = 0;
    std::exception_ptr error;         // that ended it
    std::exception_ptr errorOfWait;   // that ended what it waited for
    Wait wait;
    Handle owner;
    bool hasOwner = false;

    // While it runs by itself:
    Ref<SceneObject> host;
    bool isRunning = false;
    int run = 0;   // counts starts and stops, so that a stale entry of the runner is recognised
    int waitFrame = 0;
    double wakeTime = 0;
    promise_type* waiter = nullptr;   // goes on as soon as this one ends
    bool startedByWaiter = false;
};

template <class Self, class... Args>
struct std::coroutine_traits<Routine, Self, Args...> {
    static_assert((!std::is_reference_v<Args> && ...), "a routine outlives its caller: it takes values, no references");
    using promise_type = Routine::promise_type;
};

// Runs every started routine of a world.
class RoutineRunner {
public:
    ~RoutineRunner();

    void Start(const Routine& routine, SceneObject& host);
    void Stop(const Routine& routine);
    void StopAllOn(const SceneObject& host);

    void BeginFrame(double scaledTime);
    void ResumeFrame();
    void ResumeEndOfFrame();

private:
    struct Entry {
        Routine routine;
        int run;
        bool IsCurrent() const;
    };

    void Resume(bool atEndOfFrame);
    bool IsDue(const Routine::promise_type& state) const;
    void Advance(Routine routine);
    bool IsThereAlready(Routine::promise_type& waiting);
    void Finish(Routine::promise_type& state);

    std::vector<Entry> entries;
    double now = 0;
    int frame = 0;
};
