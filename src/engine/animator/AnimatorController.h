// What an animator plays: states with a clip each, and what leads from one to the next. A short text file under
// content/animators/:
//
//     Hidden                                     the first state is the one in which it begins
//         alpha 0=0                              a value of the animator's own object: its keys, each second=value
//         next Fall when=Appear,Boss=false       as soon as the trigger is set and the switch is off
//     Fall
//         alpha 0=1
//         position 0=0,300 0.4=0,0 curve=SMOOTH  else it goes straight from key to key
//         Shadow.alpha 0=0 0.4=1                 of an object below it
//         Shadow.Wobble.strength 0=1 0.6=0       a field of one of its components
//         event 0.4 CallbackIndexAction 1        calls a function of a component beside the animator
//         next Rest                              at the clip's end
//     Rest length=2 loop=true                    without a length, a clip ends with its last key or event
//         scale 0=1 1=1.1 2=1
//
// Objects have position, rotation, scale and active; with a widget also alpha, color and size. Lines that can't be used
// are reported, and left out.
#pragma once

#include "engine/animator/ClipEvent.h"
#include "engine/animator/ClipTrack.h"

#include <optional>

struct AnimatorState {
    struct Condition {
        std::string name;
        std::optional<int> value;   // of a switch or a number; none: a trigger
    };
    struct Next {
        std::string state;
        std::vector<Condition> when;   // none: at the clip's end
    };

    std::string name;
    float length = 0;
    bool loop = false;
    std::vector<ClipTrack> tracks;
    std::vector<ClipEvent> events;   // in the order of their times
    std::vector<Next> next;
};

struct AnimatorController {
    // Null when there is no such file, which is reported.
    static Shared<const AnimatorController> Load(const std::string& name);
    static Shared<const AnimatorController> Parse(const std::string& name, const std::string& text);

    const AnimatorState* Find(std::string_view state) const;

    std::string name;
    std::vector<AnimatorState> states;
};
