// One value that a clip moves, with its keys: a value that every object has, or a field of a component.
#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/tween/AnimationCurve.h"

struct ObjectValue;

class ClipTrack {
public:
    // These answer what is wrong, or nothing.
    std::string SetPath(const std::string& text);   // "alpha", "Mark/Icon.alpha", "Mark.Wobble.strength"
    std::string AddKey(float time, std::string text);

    void JoinKeys(bool isSmooth);   // once all are there
    bool HasKeys() const { return !parts[0].keys.IsEmpty(); }
    float End() const { return HasKeys() ? parts[0].keys[parts[0].keys.Count() - 1].time : 0; }

    const std::string& Path() const { return path; }
    Object* FindHolder(SceneObject& top) const;   // what has the value, or null
    void Write(Object& holder, float time) const;

private:
    std::string path;
    std::string object;                   // empty: the animator's own
    const ObjectValue* value = nullptr;   // either this,
    const ClassInfo* component = nullptr; // or a field of that
    const FieldTable::Field* field = nullptr;
    const ValueType* type = nullptr;
    std::vector<AnimationCurve> parts{1};   // one for each number that the value consists of
};
