/*
 * Turns a path such as SHOP/slots/1 into the one object a script means. The finders are asked for
 * the first name; only when that brings nothing are the world's active objects walked from the
 * roots, by object name and by component field. A match uses up its name, and the rest of the path
 * is sought beneath it until an object is left as a candidate. The frontmost candidate wins, and a
 * tie between two becomes a problem that names both.
 */
#include "engine/app/ScriptNames.h"

#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"

#include <algorithm>
#include <charconv>
#include <tuple>

using ScriptNames::Found;

static std::vector<ScriptNames::Finder>& ScreenFinders()
{
    static std::vector<ScriptNames::Finder> finders;
    return finders;
}

void ScriptNames::AddFinder(Finder finder)
{
    auto& finders = ScreenFinders();
    if (std::find(finders.begin(), finders.end(), finder) == finders.end())
        finders.push_back(finder);
}

// Tuples compare from left to right, so the camera's depth outweighs all of the panel's values.
// Cameras that draw into a target don't count; -1000 remains when no other one draws the layer.
static std::tuple<float, int, int, int> FrontOf(const SceneObject& object)
{
    float cameraDepth = -1000;
    for (const Camera* camera : Camera::All())
        if (!camera->target && camera->cullingMask >> object.layer & 1)
            cameraDepth = std::max(cameraDepth, camera->depth);
    Ref<UIPanel> panel = object.GetComponentInParent<UIPanel>();
    if (!panel)
        panel = object.GetComponentInChildren<UIPanel>();
    return panel ? std::tuple(cameraDepth, panel->SortingLayer(), panel->SortingOrder(), panel->Depth())
                 : std::tuple(cameraDepth, 0, 0, 0);
}

int ScriptNames::CompareFront(const SceneObject& object, const SceneObject& other)
{
    auto front = FrontOf(object), otherFront = FrontOf(other);
    return front < otherFront ? -1 : front > otherFront;
}

namespace {

class NameSearch {
public:
    std::vector<Found> found;

    void SeekScreens(std::string_view path);
    void Seek(SceneObject& object, std::string_view path);   // itself included

private:
    void SeekInside(SceneObject& scope, std::string_view path);
    void SeekFields(Component& component, std::string_view name, int index, std::string_view rest);
    void Take(Object* target, int index, std::string_view rest, bool isScreen = false);
};

// Cuts the first name off the path, and the index that may follow it: -1 without one.
std::tuple<std::string_view, int> TakeName(std::string_view& path)
{
    auto next = [&] {
        std::string_view name = path.substr(0, path.find('/'));
        path.remove_prefix(std::min(path.size(), name.size() + 1));
        return name;
    };
    std::string_view name = next(), rest = path, number = next();
    int index = -1;
    auto [end, error] = std::from_chars(number.begin(), number.end(), index);
    // For "slots/3/label" the number is "3" and the path is left as "label". For "SHOP/okButton"
    // the second name is no number, so the path goes back to "okButton". "3x", "-1" and a number
    // too large for an int are left as names too.
    if (number.empty() || end != number.end() || index < 0) {
        path = rest;
        index = -1;
    }
    return {name, index};
}

void NameSearch::Seek(SceneObject& object, std::string_view path)
{
    if (!object.IsActive())
        return;
    std::string_view rest = path;
    auto [name, index] = TakeName(rest);
    if (object.name == name)
        Take(&object, index, rest);
    // The search goes on beneath a match with the whole path, so that things of the same name
    // deeper down become candidates too.
    SeekInside(object, path);
}

void NameSearch::SeekInside(SceneObject& scope, std::string_view path)
{
    std::string_view rest = path;
    auto [name, index] = TakeName(rest);
    for (Component* component : scope.Components())
        SeekFields(*component, name, index, rest);
    for (int i = 0; i < scope.ChildCount(); i++)
        Seek(*scope.Child(i), path);
}

void NameSearch::SeekScreens(std::string_view path)
{
    auto [name, index] = TakeName(path);
    for (auto finder : ScreenFinders())
        Take(finder(std::string(name)).Get(), index, path, true);
}

void NameSearch::SeekFields(Component& component, std::string_view name, int index, std::string_view rest)
{
    const FieldTable::Field* field = component.Class().Fields().Find(name);
    if (!field)
        return;
    void* place = field->In(&component);
    const ValueType& type = *field->type;
    // The index after a reference counts the active children of its object, so Take gets it; after
    // a list it picks the entry and is used up here.
    if (type.kind == ValueType::REFERENCE)
        Take(type.target(place), index, rest);
    else if (type.kind == ValueType::LIST && type.item->kind == ValueType::REFERENCE && index >= 0 &&
             index < type.count(place))
        Take(type.item->target(type.at(place, index)), -1, rest);
}

void NameSearch::Take(Object* target, int index, std::string_view rest, bool isScreen)
{
    auto* component = dynamic_cast<Component*>(target);
    SceneObject* object = component ? component->sceneObject : dynamic_cast<SceneObject*>(target);
    if (!object || !object->IsActive())
        return;
    // Inactive children don't lower the index: with the second of three inactive, 1 means the
    // third. An index past the last one finds nothing.
    if (index >= 0) {
        for (int i = 0; i < object->ChildCount(); i++)
            if (object->Child(i)->IsActive() && index-- == 0)
                return Take(object->Child(i), -1, rest);
    } else if (!rest.empty()) {
        SeekInside(*object, rest);
    } else if (std::none_of(found.begin(), found.end(), [&](auto& known) { return known.object.Get() == object; })) {
        // The same object can be reached twice, by a field and by its own name. A second entry
        // would tie with the first and make the name ambiguous.
        found.push_back({object, isScreen, ""});
    }
}

}

Found ScriptNames::Find(const std::string& name)
{
    NameSearch search;
    search.SeekScreens(name);
    if (search.found.empty())
        for (SceneObject* root : World::Current().Roots())
            search.Seek(*root, name);
    if (search.found.empty())
        return {nullptr, false, "there is no such thing on the screen"};

    Found front = search.found[0], equal;
    for (size_t i = 1; i < search.found.size(); i++) {
        // A new front drops the tie found so far, which lies behind it: panel depths 1, 1, 2 give
        // the third without complaint.
        int order = CompareFront(*search.found[i].object, *front.object);
        if (order == 0)
            equal = search.found[i];
        else if (order > 0)
            front = search.found[i], equal = {};
    }
    if (equal.object)
        return {nullptr, false, "it may be '" + front.object->Path() + "' or '" + equal.object->Path() + "'"};
    return front;
}
