/*
 * Gathers input events as they arrive and turns them into a state that queries read during a
 * frame. Finger events, keys and typed text are queued and held keys are marked; BeginFrame then
 * works them into touches, text and key phases. What doesn't fit into one frame, such as the press
 * and release of a quick tap, is spread over several. The pointer, the composing text and the
 * multi-touch switch change at once instead. All of it lives in one static state without a lock.
 */
#include "engine/input/Input.h"

#include <utility>
#include <vector>

namespace {

constexpr int FINGER_COUNT = 10;
constexpr Vector2 NO_POINTER{-1, -1};   // off the screen, so that it lies over nothing

struct FingerEvent {
    enum Kind { DOWN, MOVE, UP, CANCEL };
    Kind kind;
    int fingerId;
    Vector2 position;
};

// A finger is listed from the frame in which it begins through the one in which it shows ENDED.
struct Finger {
    Touch touch;
    bool isListed = false;
    bool isSettled = false;   // what else happened to it waits for the next frame
};

struct KeyEvent {
    // Tells whether the text names a key or was typed.
    bool isKey;
    std::string text;
};

struct HeldKey {
    enum Phase { UP, PRESSED, HELD, RELEASED };
    const char* name;
    Phase phase = UP;
    bool isWanted = false;      // as the device has it now
    bool wasTouched = false;    // since the last frame: a short stroke is seen, too
};

// What keys mean to whoever asks for a meaning.
struct Meaning {
    const char *name, *lower, *upper;
};
constexpr Meaning MEANINGS[] = {
    {"Horizontal", "Left", "Right"}, {"Vertical", "Down", "Up"}, {"Submit", "", "Return"}, {"Cancel", "", "Escape"}};

struct State {
    std::vector<FingerEvent> fingerEvents;
    Finger fingers[FINGER_COUNT];
    List<Touch> touches;
    bool isMultiTouchOn = true;

    std::vector<KeyEvent> keyEvents;
    std::string key, typed, composing;
    HeldKey heldKeys[6] = {{"Left"}, {"Right"}, {"Down"}, {"Up"}, {"Return"}, {"Escape"}};
    Vector2 pointer = NO_POINTER;
};
State state;

void Settle(Finger& finger, Touch::Phase phase)
{
    finger.touch.phase = phase;
    finger.isSettled = true;
}

// Answers false when the event must wait.
bool Begin(Finger& finger, Vector2 position)
{
    if (finger.isListed) {   // its release was lost
        // The old touch shows ENDED in this frame, and the waiting event begins the new one in the
        // next.
        Settle(finger, Touch::ENDED);
        return false;
    }
    if (!state.isMultiTouchOn)
        for (const Finger& other : state.fingers)
            if (other.isListed)
                return !other.isSettled;   // one that is just leaving makes room, any other one keeps this finger out
    finger.isListed = true;
    finger.touch.position = position;
    Settle(finger, Touch::BEGAN);
    return true;
}

bool Take(const FingerEvent& event)
{
    Finger& finger = state.fingers[event.fingerId];
    // One settled phase a frame: a tap within a single frame shows BEGAN now, while its release
    // waits and shows ENDED in the next.
    if (finger.isSettled)
        return false;
    if (event.kind == FingerEvent::DOWN)
        return Begin(finger, event.position);
    if (!finger.isListed)
        return true;
    // Must return before the position is taken over, because CancelFingers sends none.
    if (event.kind == FingerEvent::CANCEL) {
        Settle(finger, Touch::CANCELLED);
        return true;
    }
    // A move doesn't settle the finger, so several in one frame merge into the last position.
    if (!(finger.touch.position == event.position))
        finger.touch.phase = Touch::MOVED;
    finger.touch.position = event.position;
    if (event.kind == FingerEvent::UP)
        Settle(finger, Touch::ENDED);
    return true;
}

void AddFingerEvent(FingerEvent::Kind kind, int fingerId, Vector2 position)
{
    // Take uses the id as an index without a check of its own.
    if (fingerId >= 0 && fingerId < FINGER_COUNT)
        state.fingerEvents.push_back({kind, fingerId, position});
}

void ReadFingers()
{
    for (Finger& finger : state.fingers) {
        // A cancelled finger shows CANCELLED for one frame and ENDED for the next, then leaves the
        // list. It stays settled meanwhile, so a new press waits until it is gone.
        bool wasCancelled = finger.touch.phase == Touch::CANCELLED;
        finger.isListed = finger.isListed && finger.touch.phase != Touch::ENDED;
        finger.isSettled = finger.isListed && wasCancelled;
        finger.touch.phase = wasCancelled ? Touch::ENDED : Touch::STATIONARY;
    }
    // Events that must wait move to the front in their old order; the write position never passes
    // the one being read.
    size_t waiting = 0;
    for (const FingerEvent& event : state.fingerEvents)
        if (!Take(event))
            state.fingerEvents[waiting++] = event;
    state.fingerEvents.resize(waiting);

    state.touches.Clear();
    for (int i = 0; i < FINGER_COUNT; i++)
        if (state.fingers[i].isListed) {
            // Places in the list aren't finger ids: with fingers 0 and 2 down, finger 2 is at
            // place 1.
            state.fingers[i].touch.fingerId = i;
            state.touches.Add(state.fingers[i].touch);
        }
}

// One key a frame, after the text that was typed before it: so nothing changes places.
void ReadKeys()
{
    state.key.clear();
    state.typed.clear();
    size_t read = 0;
    // With "a", Return and "b" queued, this frame gets the text "a" and the key Return, and the
    // next one gets "b".
    while (read < state.keyEvents.size() && state.key.empty()) {
        KeyEvent& event = state.keyEvents[read++];
        (event.isKey ? state.key : state.typed) += event.text;
    }
    state.keyEvents.erase(state.keyEvents.begin(), state.keyEvents.begin() + read);
}

void ReadHeldKeys()
{
    for (HeldKey& key : state.heldKeys) {
        bool wasDown = key.phase == HeldKey::PRESSED || key.phase == HeldKey::HELD;
        // A stroke that began and ended between two frames gives PRESSED now and RELEASED next. A
        // key that was down already and is let go and pressed again in between just stays HELD.
        bool isDown = key.isWanted || (!wasDown && key.wasTouched);
        key.phase = isDown ? (wasDown ? HeldKey::HELD : HeldKey::PRESSED) : wasDown ? HeldKey::RELEASED : HeldKey::UP;
        key.wasTouched = false;
    }
}

void Hold(std::string_view name, bool isDown)
{
    for (HeldKey& key : state.heldKeys)
        if (key.name == name) {
            key.isWanted = isDown;
            // A release leaves the mark, or a short stroke would be lost.
            key.wasTouched |= isDown;
        }
}

HeldKey::Phase PhaseOf(std::string_view name)
{
    for (const HeldKey& key : state.heldKeys)
        if (key.name == name)
            return key.phase;
    return HeldKey::UP;
}

const Meaning& MeaningOf(std::string_view name)
{
    static constexpr Meaning NOTHING{"", "", ""};
    for (const Meaning& meaning : MEANINGS)
        if (meaning.name == name)
            return meaning;
    return NOTHING;
}

}

const List<Touch>& Input::Touches() { return state.touches; }
bool Input::IsMultiTouchOn() { return state.isMultiTouchOn; }
void Input::SetMultiTouch(bool on) { state.isMultiTouchOn = on; }
bool Input::IsBackPressed() { return IsKeyPressed("Escape"); }
// The stored key is empty in frames without one, so an empty question must not match it.
bool Input::IsKeyPressed(const std::string& key) { return !key.empty() && state.key == key; }
const std::string& Input::TypedText() { return state.typed; }
const std::string& Input::ComposingText() { return state.composing; }
float Input::Axis(const std::string& name)
{
    auto isDown = [](const char* key) { return PhaseOf(key) == HeldKey::PRESSED || PhaseOf(key) == HeldKey::HELD; };
    // Both directions held together cancel out to 0; the upper key alone gives 1, the lower one
    // -1.
    return static_cast<float>(isDown(MeaningOf(name).upper) - isDown(MeaningOf(name).lower));
}

bool Input::IsButtonDown(const std::string& name) { return PhaseOf(MeaningOf(name).upper) == HeldKey::PRESSED; }
bool Input::IsButtonUp(const std::string& name) { return PhaseOf(MeaningOf(name).upper) == HeldKey::RELEASED; }
Vector2 Input::PointerPosition() { return state.pointer; }

void Input::FingerDown(int fingerId, Vector2 position) { AddFingerEvent(FingerEvent::DOWN, fingerId, position); }
void Input::FingerMove(int fingerId, Vector2 position) { AddFingerEvent(FingerEvent::MOVE, fingerId, position); }
void Input::FingerUp(int fingerId, Vector2 position) { AddFingerEvent(FingerEvent::UP, fingerId, position); }

void Input::CancelFingers()
{
    // Sent for every finger, as Take ignores the ones that aren't down.
    for (int i = 0; i < FINGER_COUNT; i++)
        AddFingerEvent(FingerEvent::CANCEL, i, {});
}

void Input::PointerMove(Vector2 position) { state.pointer = position; }

void Input::PressKey(const std::string& key)
{
    if (state.composing.empty())   // else it is meant for the input method
        state.keyEvents.push_back({true, key});
}

// While text is being composed this lets the key go instead of holding it.
void Input::HoldKey(const std::string& key) { Hold(key, state.composing.empty()); }
void Input::ReleaseKey(const std::string& key) { Hold(key, false); }

void Input::ReleaseKeys()
{
    // The mark of a short stroke stays, so a key struck since the last frame is still seen as
    // PRESSED once.
    for (HeldKey& key : state.heldKeys)
        key.isWanted = false;
}

void Input::TypeText(const std::string& text)
{
    // Finished text ends the composing, so PressKey and HoldKey count again from here.
    state.composing.clear();
    state.keyEvents.push_back({false, text});
}

void Input::Compose(const std::string& text) { state.composing = text; }

// Meant to run once a frame, before input is asked for: each call moves the phases on, so a second
// one would turn BEGAN into STATIONARY and clear the typed text.
void Input::BeginFrame()
{
    ReadFingers();
    ReadKeys();
    ReadHeldKeys();
}

// Also drops queued events, turns multi-touch on again and takes the pointer off the screen.
void Input::Reset() { state = {}; }
