// Plays the clips of a controller on its object and what lies below it. It moves after the routines and before the late
// updates, in game time. With its object it ends, and begins anew; disabled, it only holds.
#pragma once

#include "engine/animator/AnimatorController.h"
#include "engine/scene/Routine.h"

#include <map>
#include <set>

class Animator final : public Component {
public:
    // Without a time, a state that plays already goes on. With one it begins anew, at 0 its beginning or 1 its end.
    // There is one layer, 0; callers name it all the same.
    void Play(std::string_view state, int layer = 0, std::optional<float> normalizedTime = {});

    void SetTrigger(const std::string& name) { triggers.insert(name); }   // until it has led to another state
    void ResetTrigger(const std::string& name) { triggers.erase(name); }
    void SetBool(const std::string& name, bool value) { values[name] = value; }
    void SetInteger(const std::string& name, int value) { values[name] = value; }

    // Of the state that plays. From 1 on it has ended, or begun its next round; where nothing can play it is 1, too, so
    // that nobody waits for an end that never comes.
    float NormalizedTime(int layer = 0) const;
    float Length(int layer = 0) const;   // in seconds, at speed 1
    static Routine EndOf(Ref<Animator> animator);   // waits until what plays has ended, or the animator is gone

    void Advance(float seconds);   // by hand; 0 shows at once what was asked for
    void SkipToEnd();              // of the state that plays, without what happens on the way

    float speed = 1;   // 0 holds it

    void SetController(Shared<const AnimatorController> value);
    void Fields(FieldList& list) override;

    static void AdvanceAll();

private:
    void Wake() override;
    void OnEnable() override;
    void OnDisable() override;

    void LoadController();
    void Enter(const AnimatorState& next, float normalizedTime = 0);
    void AdvanceFrame();
    double PlayOn(double seconds);
    const AnimatorState::Next* FindNext() const;
    bool IsMet(const AnimatorState::Condition& condition) const;
    double TimeOfEvent(int number) const;
    void Send(const ClipEvent& event) const;
    void Show();
    std::string Place() const;   // for messages

    std::string controller;   // its file
    Shared<const AnimatorController> loaded;
    std::set<std::string> triggers;
    std::map<std::string, int> values;

    const AnimatorState* state = nullptr;
    std::vector<Ref<Object>> holders;   // of what the state's tracks move
    double time = 0;                    // in the state; in a loop it runs on
    double shownTime = -1;
    int nextEvent = 0;                  // in a loop they are counted on
    int entries = 0;                    // how often a state began
    int entryFrame = 0;
};
