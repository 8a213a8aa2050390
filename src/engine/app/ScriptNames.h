// How scripts name what is on the screen:
//     TITLE, GAME_EXIT       a view or a dialog
//     okButton               a widget, by the field that holds it or by its object's name
//     GAME_EXIT/okButton     the same, sought inside of the first one
//     slots/3                an entry, counted from 0, of a list of widgets or of an object's active children
// Of several, the frontmost one is meant.
#pragma once

#include "engine/scene/SceneObject.h"

namespace ScriptNames {

// Whoever manages views or dialogs adds a function that answers the object of the one with this name, once it is open,
// or null.
using Finder = Ref<SceneObject> (*)(const std::string& name);
void AddFinder(Finder finder);

struct Found {
    Ref<SceneObject> object;
    bool isScreen = false;   // a view or a dialog
    std::string problem;     // when there is no object: why
};
Found Find(const std::string& name);

// Compares what lies in front on the screen: above 0 when `object` does, 0 when they share a panel.
int CompareFront(const SceneObject& object, const SceneObject& other);

}
