/*
 * Runs coroutines over many frames: counted handles own them, and the runner steps those whose
 * wait is over, in the order in which they were started. Start and Resume both lead to Advance,
 * which steps a routine until it ends or must wait; Finish then advances the one waiting for it
 * within the same frame. BeginFrame has to come before the two Resume calls of a frame, because
 * IsDue compares with the time and number it sets.
 */
#include "engine/scene/Routine.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

using State = Routine::promise_type;

static std::coroutine_handle<State> FrameOf(State& state) { return std::coroutine_handle<State>::from_promise(state); }

// The count lies in the coroutine's own state, so a handle can be made again from a bare pointer,
// as Finish does with the waiter.
Routine::Routine(State* state) : state(state)
{
    if (state)
        state->references++;
}

Routine::Routine(const Routine& other) : Routine(other.state) {}

Routine::~Routine()
{
    if (state && --state->references == 0)
        FrameOf(*state).destroy();
}

bool Routine::IsFinished() const { return state && FrameOf(*state).done(); }
bool Routine::IsRunning() const { return state && state->isRunning; }
std::exception_ptr Routine::Error() const { return state ? state->error : nullptr; }

bool Routine::Step()
{
    if (!state || IsFinished())
        return false;
    Routine self = *this;   // the step may drop the last other handle
    FrameOf(*self.state).resume();
    // An exception was only stored by the promise, and the coroutine is at its end by now. Here it
    // reaches whoever made the step.
    if (self.state->error)
        std::rethrow_exception(self.state->error);
    return !self.IsFinished();
}

RoutineRunner::~RoutineRunner()
{
    for (Entry& entry : entries)
        if (entry.IsCurrent())
            Stop(entry.routine);
}

// A routine started as run 1, stopped (2) and started again (3) is running, but its first entry
// still holds 1 and must not step it a second time.
bool RoutineRunner::Entry::IsCurrent() const { return routine.state->isRunning && routine.state->run == run; }

void RoutineRunner::Start(const Routine& routine, SceneObject& host)
{
    if (!routine || routine.IsFinished() || routine.IsRunning() || !host.IsActive())
        return;
    State& state = *routine.state;
    state.host = &host;
    state.isRunning = true;
    state.run++;
    host.hasRoutines = true;
    entries.push_back({routine, state.run});
    Advance(routine);
}

void RoutineRunner::Stop(const Routine& routine)
{
    if (!routine.IsRunning())
        return;
    State& state = *routine.state;
    state.isRunning = false;
    state.run++;
    state.waiter = nullptr;
    state.startedByWaiter = false;

    // Letting go of what it waited for keeps two routines that wait for each other from living for ever.
    Wait wait = std::exchange(state.wait, Wait());
    // Only the waiter that is entered there may take the awaited routine along, and only if it
    // started it; a routine that ran before goes on.
    if (wait.routine && wait.routine.state->waiter == &state) {
        wait.routine.state->waiter = nullptr;
        if (wait.routine.state->startedByWaiter)
            Stop(wait.routine);
    }
}

void RoutineRunner::StopAllOn(const SceneObject& host)
{
    // Stop gets a copy of the handle, since a reference into entries would dangle if the vector
    // grew meanwhile.
    for (size_t i = 0; i < entries.size(); i++)
        if (entries[i].IsCurrent() && entries[i].routine.state->host.GetHandle() == host.GetHandle())
            Stop(Routine(entries[i].routine));
}

void RoutineRunner::BeginFrame(double scaledTime)
{
    now = scaledTime;
    frame++;
}

void RoutineRunner::ResumeFrame() { Resume(false); }
void RoutineRunner::ResumeEndOfFrame() { Resume(true); }

void RoutineRunner::Resume(bool atEndOfFrame)
{
    for (size_t i = 0, count = entries.size(); i < count; i++) {   // those started meanwhile have had their step
        Routine routine = entries[i].routine;
        if (entries[i].IsCurrent() && (routine.state->wait.kind == Wait::END_OF_FRAME) == atEndOfFrame &&
            IsDue(*routine.state))
            Advance(routine);
    }
    // Stale entries are removed only here, after the loop, so that its indices stay valid while
    // routines start and stop.
    std::erase_if(entries, [](const Entry& entry) { return !entry.IsCurrent(); });
}

static bool IsAbandoned(const State& state) { return !state.host || (state.hasOwner && !state.owner.IsAlive()); }

static bool IsSuspended(const State& state) { return state.host && !state.host->IsActive(); }

bool RoutineRunner::IsDue(const State& state) const
{
    if (IsSuspended(state))
        return false;
    const Wait& wait = state.wait;
    if (wait.kind == Wait::END_OF_FRAME)
        return true;
    // A wait begun in frame 5 is due in frame 6 at the earliest, even for zero seconds. The end of
    // the frame is exempt, as it may follow in the same one.
    if (state.waitFrame == frame)
        return false;
    switch (wait.kind) {
    case Wait::SECONDS:
        return now >= state.wakeTime;
    case Wait::OPERATION:
        return !wait.operation || wait.operation->IsDone();
    case Wait::ROUTINE:
        // What was stopped never finishes, so without this the entry would stay for good. Being
        // due leads to Advance, which stops it.
        if (IsAbandoned(state) && !wait.routine.IsRunning())   // they were stopped together
            return true;
        return !wait.routine || wait.routine.IsFinished();
    default:
        return true;
    }
}

// One step, and further ones as long as what it waits for is there already.
void RoutineRunner::Advance(Routine routine)
{
    State& state = *routine.state;
    // A step may stop its own routine, or stop and start it again. Either changes the number, and
    // this call then has no more say over it.
    int run = state.run;
    do {
        if (IsAbandoned(state)) {
            Stop(routine);
            return;
        }
        // Taken over before the step, because the coroutine throws it from its co_await as soon as
        // it is resumed.
        state.errorOfWait = std::exchange(state.wait, Wait()).routine.Error();
        bool goesOn = false;
        try {
            goesOn = routine.Step();
        } catch (const std::exception& error) {
            // In its first step an awaited routine has no waiter entered yet, as IsThereAlready
            // does that after Start; startedByWaiter stands in for it.
            bool isAwaited = state.waiter ? !IsAbandoned(*state.waiter) : state.startedByWaiter;
            if (state.run != run || !isAwaited)
                Log::Error(std::string("a routine ended early: ") + error.what());
        }
        if (state.run != run)   // stopped from within
            return;
        if (!goesOn) {
            Finish(state);
            return;
        }
        state.waitFrame = frame;
        state.wakeTime = now + state.wait.seconds;
    } while (state.wait.kind == Wait::ROUTINE && IsThereAlready(state) && state.run == run);
}

bool RoutineRunner::IsThereAlready(State& waiting)
{
    Routine next = waiting.wait.routine;
    if (!next)
        return false;
    if (!next.IsRunning() && !next.IsFinished() && waiting.host) {
        next.state->startedByWaiter = true;
        Start(next, *waiting.host);
        // The first step of the new routine stopped the one that waits for it. That Stop couldn't
        // reach the new one, which had no waiter yet, so it is stopped here.
        if (!waiting.isRunning) {
            Stop(next);
            return false;
        }
    }
    if (next.IsFinished())
        return true;
    // There is room for one waiter, which goes on at once. Further ones are found by IsDue when
    // their entries are looked at.
    if (!next.state->waiter)
        next.state->waiter = &waiting;
    return false;
}

void RoutineRunner::Finish(State& state)
{
    state.isRunning = false;
    state.run++;
    // A suspended waiter isn't lost: its wait is over, so IsDue lets it go on once its host is
    // active again.
    if (State* waiter = std::exchange(state.waiter, nullptr); waiter && !IsSuspended(*waiter))
        Advance(Routine(waiter));
}
