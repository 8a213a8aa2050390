// Templates: the objects, components and values that a screen, a dialog or a scene is made of, as short text files under
// content/templates/. One line an object, one a component, children indented below:
//
//     Title position=0,120                         an object
//         .UISprite atlas=common sprite=plate_red  a component with the values of its fields
//         .CustomUIButton
//             enabledSE=TITLE                      values may continue on deeper lines
//         label template=common/LABEL              an object made from another template; what follows changes it
//             .CustomUILabel strTextId=TOUCH_TO_START
//         .UnitActionController
//             MainSkillList BlackOutTime=1.5           a record more in a list of the component
//                 ShakeEffects StartTime=0.2           and one in a list of that record
//                 SlowEffect Enable=true               a record that it has anyway
//
// Objects take position, rotation (degrees about z), scale, active, layer, survives (scene loads) and
// size, which its widget and its collider take. A field that refers to a component or an
// object names it ("Title/label", sought in the whole template); left out, it finds the child that bears its own name,
// and a list finds field0, field1 and so on. Nothing is guessed beyond that: unknown classes, fields, members and
// missing children are reported all at once, with their lines.
#pragma once

#include "engine/scene/SceneObject.h"

struct TemplateError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class Template {
public:
    // The original, from which SceneObject::Instantiate makes copies; null when no such file exists.
    static Ref<SceneObject> Load(const std::string& name);

    // For a class that has no written template yet: one with a child for each of its fields.
    static Ref<SceneObject> LoadOrMakePlain(const std::string& name, const ClassInfo& info);

    static void UnloadDownload(const std::string& name);   // the original of a download; copies stay

    static Ref<SceneObject> Parse(const std::string& name, const std::string& text);
};

// Sets a field from its text as templates and settings write it. References are not understood here.
// Answers what is wrong, or nothing.
std::string SetFromText(const ValueType& type, void* place, const std::string& text);
