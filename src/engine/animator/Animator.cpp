#include "engine/animator/Animator.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <cmath>
#include <limits>

FIELDS(Animator, controller, speed)

static std::vector<Ref<Animator>> animators;

void Animator::AdvanceAll()
{
    std::erase_if(animators, [](const Ref<Animator>& animator) { return !animator; });
    for (size_t i = 0; i < animators.size(); i++)   // what a clip calls may wake others
        if (Ref<Animator> animator = animators[i]; animator && animator->IsTakingPart())
            Guarded(*animator, "Advance", static_cast<void (Component::*)()>(&Animator::AdvanceFrame));
}

void Animator::Wake()
{
    animators.push_back(this);
    World::Current().onAnimate = &Animator::AdvanceAll;   // in every world, also one without a screen
    LoadController();
}

// What begins in a frame has none of that frame's time behind it, which is long where a screen was made.
void Animator::OnEnable() { entryFrame = World::Current().FrameCount(); }

void Animator::OnDisable()
{
    if (sceneObject->IsActive())
        return;
    triggers.clear();
    values.clear();
    if (state)
        Enter(loaded->states[0]);
}

void Animator::LoadController()
{
    if (!loaded && !controller.empty())
        SetController(AnimatorController::Load(controller));
}

void Animator::SetController(Shared<const AnimatorController> value)
{
    loaded = value;
    state = nullptr;
    if (loaded && !loaded->states.empty())
        Enter(loaded->states[0]);
}

void Animator::Play(std::string_view name, int, std::optional<float> normalizedTime)
{
    LoadController();
    if (!loaded)
        return;
    const AnimatorState* wanted = loaded->Find(name);
    if (!wanted)
        Log::Error("the animator '" + loaded->name + "' has no state '" + std::string(name) + "'");
    else if (wanted != state || normalizedTime)
        Enter(*wanted, normalizedTime.value_or(0));
}

void Animator::SkipToEnd()
{
    if (state)
        Enter(*state, 1);
}

float Animator::NormalizedTime(int) const
{
    return state && state->length > 0 ? static_cast<float>(time / state->length) : 1;
}

float Animator::Length(int) const { return state ? state->length : 0; }

Routine Animator::EndOf(Ref<Animator> animator)
{
    while (animator && animator->NormalizedTime() < 1)
        co_await NextFrame();
}

void Animator::Enter(const AnimatorState& next, float normalizedTime)
{
    state = &next;
    time = std::max(0.0f, next.loop ? normalizedTime : std::min(normalizedTime, 1.0f)) * next.length;
    shownTime = -1;
    nextEvent = 0;
    while (TimeOfEvent(nextEvent) < time)
        nextEvent++;
    entries++;
    entryFrame = World::Current().FrameCount();
}

void Animator::AdvanceFrame()
{
    World& world = World::Current();
    Advance(entryFrame == world.FrameCount() ? 0 : world.DeltaTime());
}

void Animator::Advance(float seconds)
{
    constexpr int MOST_STATES = 10;   // in one step: short ones could follow on each other for ever
    double rest = std::max(0.0f, seconds * speed);
    for (int i = 0; i < MOST_STATES && state && IsTakingPart(); i++) {
        int entry = entries;
        rest = PlayOn(rest);
        const AnimatorState::Next* next = entry == entries && speed > 0 ? FindNext() : nullptr;
        if (next) {
            for (const AnimatorState::Condition& condition : next->when)
                if (!condition.value)
                    triggers.erase(condition.name);
            rest = next->when.empty() ? rest : 0;   // what is left after a clip's end belongs to the one that follows
            Enter(*loaded->Find(next->state));
        }
        if (entry == entries)
            return;
    }
}

// Goes from event to event until the time is used up or the clip has ended, and answers what is left. What an event
// calls may stop the animator, lead it elsewhere or destroy it.
double Animator::PlayOn(double seconds)
{
    Ref<Animator> self = this;
    int entry = entries;
    auto goesOn = [&] { return self && entry == entries && IsTakingPart() && speed > 0; };
    double end = state->loop ? time + seconds : std::min<double>(time + seconds, state->length);
    double rest = time + seconds - end;
    while (speed > 0 && TimeOfEvent(nextEvent) <= end) {
        time = TimeOfEvent(nextEvent);
        Show();
        if (!goesOn())
            return 0;
        Send(state->events[nextEvent++ % state->events.size()]);
        if (!goesOn())
            return 0;
    }
    time = end;
    Show();
    return rest;
}

double Animator::TimeOfEvent(int number) const
{
    int count = static_cast<int>(state->events.size());
    if (count == 0 || (number >= count && !state->loop))
        return std::numeric_limits<double>::infinity();
    return static_cast<double>(number / count) * state->length + state->events[number % count].time;
}

const AnimatorState::Next* Animator::FindNext() const
{
    for (const AnimatorState::Next& next : state->next) {
        auto isMet = [this](const AnimatorState::Condition& condition) { return IsMet(condition); };
        if (next.when.empty() ? time >= state->length : std::ranges::all_of(next.when, isMet))
            return &next;
    }
    return nullptr;
}

bool Animator::IsMet(const AnimatorState::Condition& condition) const
{
    if (!condition.value)
        return triggers.contains(condition.name);
    auto found = values.find(condition.name);
    return *condition.value == (found == values.end() ? 0 : found->second);
}

std::string Animator::Place() const { return "the clip '" + state->name + "' on '" + sceneObject->Path() + "': "; }

void Animator::Send(const ClipEvent& event) const
{
    try {
        for (Component* component : std::vector(sceneObject->Components()))
            if (auto* receiver = dynamic_cast<ClipReceiver*>(component); receiver && receiver->OnClipEvent(event))
                return;
        Log::Error(Place() + "no component beside the animator offers '" + event.function + "'");
    } catch (const std::exception& error) {
        Log::Error(Place() + error.what());
    }
}

// What has come to rest is written once: from then on others may move the same things.
void Animator::Show()
{
    if (time == shownTime)
        return;
    if (shownTime < 0) {
        holders.clear();
        for (const ClipTrack& track : state->tracks) {
            holders.push_back(track.FindHolder(*sceneObject));
            if (!holders.back())
                Log::Error(Place() + "there is no '" + track.Path() + "'");
        }
    }
    shownTime = time;
    auto moment = static_cast<float>(state->loop ? std::fmod(time, state->length) : time);
    int entry = entries;
    for (size_t i = 0; i < holders.size() && entry == entries; i++)   // a value may wake what plays another state
        if (Object* holder = holders[i].Get())
            state->tracks[i].Write(*holder, moment);
}
