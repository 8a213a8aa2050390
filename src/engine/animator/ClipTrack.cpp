/*
 * Turns a clip's text path and keys into number curves, and writes their values at a given time
 * into scene objects. SetPath has to succeed first, because it settles the type by which AddKey
 * reads its texts; JoinKeys then sets the tangents once the keys are in. FindHolder looks up the
 * object or component below a top object, and Write must get just such a holder, since it casts
 * without asking. A track goes either through the table of object values or through a field of a
 * registered component.
 */
#include "engine/animator/ClipTrack.h"

#include "engine/scene/Template.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"

#include <cmath>
#include <cstring>
#include <limits>

// The holder that find answers is what set casts to its own class, so the two must agree within a
// row of the table.
struct ObjectValue {
    std::string_view name;
    const ValueType* (*type)();
    Object* (*find)(SceneObject& object);
    void (*set)(Object& holder, const float* numbers);
};

template <class T>
static Object* PartOf(SceneObject& object)
{
    return object.GetComponent<T>().Get();
}
static Object* Itself(SceneObject& object) { return &object; }

static void SetPosition(Object& holder, const float* xy)
{
    auto& object = static_cast<SceneObject&>(holder);
    // The keys hold x and y alone, so z is read back and stays as it was.
    object.SetLocalPosition({xy[0], xy[1], object.LocalPosition().z});
}
static void SetRotation(Object& holder, const float* degrees)
{
    static_cast<SceneObject&>(holder).SetLocalRotation(Quaternion::Euler({0, 0, *degrees}));
}
static void SetScale(Object& holder, const float* xy)
{
    auto& object = static_cast<SceneObject&>(holder);
    object.SetLocalScale({xy[0], xy[1], object.LocalScale().z});
}
static void SetActive(Object& holder, const float* isActive)
{
    static_cast<SceneObject&>(holder).SetActive(*isActive != 0);
}
static void SetAlpha(Object& holder, const float* alpha) { static_cast<UIRect&>(holder).SetAlpha(*alpha); }
static void SetColor(Object& holder, const float* color)
{
    static_cast<UIWidget&>(holder).SetColor({color[0], color[1], color[2], color[3]});
}
static void SetSize(Object& holder, const float* size)
{
    // Rounds to the nearest whole pixel, halves away from zero: 10.5 becomes 11.
    auto whole = [](float number) { return static_cast<int>(std::lround(number)); };
    static_cast<UIWidget&>(holder).SetSize(whole(size[0]), whole(size[1]));
}

static const ObjectValue OBJECT_VALUES[] = {
    {"position", TypeOf<Vector2>, Itself, SetPosition},
    {"rotation", TypeOf<float>, Itself, SetRotation},
    {"scale", TypeOf<Vector2>, Itself, SetScale},
    {"active", TypeOf<bool>, Itself, SetActive},
    {"alpha", TypeOf<float>, PartOf<UIRect>, SetAlpha},
    {"color", TypeOf<Color>, PartOf<UIWidget>, SetColor},
    {"size", TypeOf<Vector2>, PartOf<UIWidget>, SetSize},
};

// Panels and widgets keep more in step with these than the field.
static bool IsKeptInStep(const ClassInfo& info, const std::string& field)
{
    // The base classes are tested with dynamic_cast, which needs an instance, so one is made and
    // dropped again. A panel refuses every field, a widget those that UIWidget itself lists.
    std::unique_ptr<Component> sample(info.create());
    return dynamic_cast<UIPanel*>(sample.get()) ||
           (dynamic_cast<UIWidget*>(sample.get()) && ClassOf<UIWidget>().Fields().Find(field));
}

// The last dot parts off the name, the first dot before it parts object from class:
// "Mark.Wobble.strength" gives "Mark", "Wobble" and "strength", while "Mark/Icon.alpha" has no
// class and goes to the table.
std::string ClipTrack::SetPath(const std::string& text)
{
    path = text;
    // Without a dot this is npos, and npos + 1 wraps to 0, so "alpha" is taken whole as the name.
    size_t last = text.rfind('.');
    std::string name = text.substr(last + 1);
    std::string before = last == text.npos ? "" : text.substr(0, last);
    size_t dot = before.find('.');
    object = before.substr(0, dot);
    if (dot == before.npos) {
        for (const ObjectValue& candidate : OBJECT_VALUES)
            if (candidate.name == name)
                value = &candidate;
        if (!value)
            return "objects have no value '" + name + "' that could move; a field is written Object.Class.field";
        type = value->type();
        return "";
    }
    component = Classes::Find(before.substr(dot + 1));
    if (!component)
        return "no class is registered as '" + before.substr(dot + 1) + "'";
    field = component->Fields().Find(name);
    if (!field)
        return component->name + " has no field '" + name + "'";
    if (IsKeptInStep(*component, name))
        return "'" + name + "' can't move by itself; use the object's alpha, color or size";
    type = field->type;
    // Only kinds that can be read as numbers and written back from them pass; ReadNumber and
    // WriteNumbers rely on it.
    switch (type->kind) {
    case ValueType::BOOL:
    case ValueType::INTEGER:
    case ValueType::ENUM:
    case ValueType::FLOAT:
    case ValueType::FLOATS:
        return "";
    default:
        return "'" + name + "' is made of no numbers, so it can't move";
    }
}

static int CountNumbers(const ValueType& type)
{
    // A FLOATS type of 16 bytes counts 4 numbers; the other kinds count one.
    return type.kind == ValueType::FLOATS ? type.size / static_cast<int>(sizeof(float)) : 1;
}

static float ReadNumber(const ValueType& type, const void* place, int part)
{
    if (type.kind == ValueType::FLOATS || type.kind == ValueType::FLOAT)
        return static_cast<const float*>(place)[part];
    // The value's bytes fill the low end of a zeroed 64-bit number. For a signed type, shifting up
    // and down again spreads the sign: the single byte 255 is shifted by 56 and becomes -1.
    int64_t number = 0;
    std::memcpy(&number, place, type.size);
    int unused = 64 - type.size * 8;
    return static_cast<float>(type.isSigned ? number << unused >> unused : number);
}

static void WriteNumbers(const ValueType& type, void* place, const float* numbers)
{
    // Integers, enumerations and bools take the nearest whole number, so a curve at 2.6 writes 3;
    // floats are copied as they are.
    int64_t whole = std::llround(numbers[0]);
    bool isFloat = type.kind == ValueType::FLOATS || type.kind == ValueType::FLOAT;
    std::memcpy(place, isFloat ? static_cast<const void*>(numbers) : &whole, type.size);
}

std::string ClipTrack::AddKey(float time, std::string text)
{
    // A single number scales both directions: "2" is read as "2,2".
    if (value && value->name == "scale" && text.find(',') == text.npos)
        text += "," + text;
    alignas(8) char place[sizeof(Color)] = {};
    if (std::string problem = SetFromText(*type, place, text); !problem.empty())
        return problem;
    // Equal times are refused too, because JoinKeys divides by the time between neighbours.
    if (HasKeys() && time <= End())
        return "the keys are not in the order of their times";
    // The first key brings the curves to the number that the type needs; later keys find them so.
    parts.resize(CountNumbers(*type));
    for (size_t i = 0; i < parts.size(); i++)
        parts[i].keys.Add({time, ReadNumber(*type, place, static_cast<int>(i)), 0, 0});
    return "";
}

void ClipTrack::JoinKeys(bool isSmooth)
{
    // Nothing lies between two members of an enumeration or between false and true, so these get
    // infinite tangents whatever isSmooth says.
    bool isSwitch = type->kind == ValueType::BOOL || type->kind == ValueType::ENUM;
    if (isSmooth && !isSwitch)
        return;   // flat at each key, as they are
    for (AnimationCurve& part : parts)
        for (int i = 1; i < part.keys.Count(); i++) {
            // Both ends of a stretch get the same slope: from 0 at second 1 to 10 at second 3 it
            // is 5. A lone key has no stretch and stays as it is.
            Keyframe &from = part.keys[i - 1], &to = part.keys[i];
            from.outTangent = to.inTangent =
                isSwitch ? std::numeric_limits<float>::infinity() : (to.value - from.value) / (to.time - from.time);
        }
}

Object* ClipTrack::FindHolder(SceneObject& top) const
{
    size_t slash = object.find('/');
    // For "Mark/Icon", Mark is sought among the descendants and Icon then from Mark on.
    Ref<SceneObject> owner = object.empty() ? Ref(&top) : top.FindDescendant(object.substr(0, slash));
    if (owner && slash != object.npos)
        owner = owner->Find(object.substr(slash + 1));
    if (!owner)
        return nullptr;
    if (value)
        return value->find(*owner);
    // The class must be the very one named; a component of a derived class doesn't match.
    for (Component* present : owner->Components())
        if (&present->Class() == component)
            return present;
    return nullptr;
}

void ClipTrack::Write(Object& holder, float time) const
{
    float numbers[4] = {};
    for (size_t i = 0; i < parts.size(); i++)
        numbers[i] = parts[i].Evaluate(time);
    if (value)
        return value->set(holder, numbers);
    auto& owner = static_cast<Component&>(holder);
    WriteNumbers(*type, field->In(&owner), numbers);
    // The field was written directly, past any setter, so the widget has to be told of the change.
    if (auto* widget = dynamic_cast<UIWidget*>(&owner))
        widget->MarkAsChanged();
}
