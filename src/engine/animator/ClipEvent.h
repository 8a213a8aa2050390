// A function that a clip calls at a moment of its own, with one argument or none. The components beside the animator
// are asked that also derive from ClipReceiver; each names what it offers:
//
//     bool Chest::OnClipEvent(const ClipEvent& event)
//     {
//         return event.Call("Open", this, &Chest::Open) || event.Call("PlaySe", this, &Chest::PlaySe);
//     }
#pragma once

#include "engine/scene/Template.h"

struct ClipEvent {
    float time = 0;
    std::string function;
    std::string argument;   // as written; the function takes it as a number, a text or the member of an enumeration

    template <class Class, class Base>
    bool Call(std::string_view name, Class* receiver, void (Base::*method)()) const
    {
        if (function != name)
            return false;
        (receiver->*method)();
        return true;
    }

    template <class Class, class Base, class Argument>
    bool Call(std::string_view name, Class* receiver, void (Base::*method)(Argument)) const
    {
        if (function != name)
            return false;
        std::remove_cvref_t<Argument> value{};
        if (std::string problem = SetFromText(*TypeOf<decltype(value)>(), &value, argument); !problem.empty())
            throw std::runtime_error("wrong argument for '" + function + "': " + problem);
        (receiver->*method)(value);
        return true;
    }
};

class ClipReceiver {
public:
    virtual ~ClipReceiver() = default;

    virtual bool OnClipEvent(const ClipEvent& event) = 0;   // answers whether it knows the function
};
