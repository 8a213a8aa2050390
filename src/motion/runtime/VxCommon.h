// Names and small tools of the motion runtime.
#pragma once

#include "engine/scene/SceneObject.h"

class Camera;
class VxRoot;

namespace VxCommon {

// A part's scene object bears its name with one of these before it.
constexpr char RootName[] = "MOT_root";
constexpr char MotionPrefix[] = "MOT_";
constexpr char ObjectPrefix[] = "OBJ_";
constexpr char PlanePrefix[] = "PLN_";
constexpr char TextPrefix[] = "TXT_";
constexpr char ObjectOffsetName[] = "offset";

constexpr float minAlphaValue = 0.002f;   // what is fainter isn't drawn

// Objects by name. A name fits when it is contained, or, with a full match, equal.
constexpr int SEARCH_DEPTH = 10;
SceneObject* GetChildObject(const SceneObject& parent, int index);                 // null when it has fewer
SceneObject* GetChildObject(const SceneObject& parent, const std::string& name);   // with any prefix, or without one
SceneObject* FindGameObjectLoop(SceneObject& from, std::string_view name, int searchDepth, bool isFullMatch);
SceneObject* FindGameObject(SceneObject& from, std::string_view path, bool isFullMatch = false);   // "OBJ_a/PLN_b"

// The path by which FindGameObject finds it again, without the objects that only carry others: "OBJ_ok/PLN_plate" from the
// asset's root, or from an object above it.
std::string GetObjectPath(const SceneObject* target, const SceneObject* from = nullptr, bool withoutUIObj = false);
Ref<VxRoot> GetRoot(const SceneObject& object, bool fromChildren);   // of what lies above it or below; null: none

// Itself first, then everything below it, depth first, also what is inactive
template <class Visit>
void EachObject(const SceneObject& object, const Visit& visit)
{
    visit(object);
    for (int i = 0; i < object.ChildCount(); i++)
        EachObject(*object.Child(i), visit);
}

void AttachObject(SceneObject& object, SceneObject& parent, Vector3 position, Vector3 degrees, Vector3 scaleOffset);

int GetLayerIndex(const std::string& name);                        // the default layer for an unknown name
void SetLayerFromName(SceneObject& object, const std::string& name);   // with everything below it; not if unknown

// Colours that are added may leave the range from 0 to 1.
constexpr Color AddColor(Color a, Color b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }

int GetDigit(int value);                              // how many it has, at least 1
std::string GetNumberString(int value, int digit);    // so many digits: 007, or 999 for what needs more

enum class VxUIInputDirectionTypes { Up, Down, Left, Right, UpperLeft, UpperRight, DownLeft, DownRight, None };
VxUIInputDirectionTypes GetInputDirectionType(Vector3 direction, bool isEightDirection);
Vector3 GetInputDirectionVector(VxUIInputDirectionTypes type);

// Places that are the same on every screen: from its middle, in units of which its width has a fixed number
Vector3 GetFixScreenPosition(Vector3 pixel);
Vector3 GetScreenPosition(Vector3 fixed);
Vector3 GetWorldPositionFromScreen(Vector3 pixel, Ref<Camera> camera);   // zero without a camera

Vector2 Rotate2DPosition(Vector2 position, Vector2 center, float degrees);   // counterclockwise
Vector3 GetOrthogonalProjectionVector(Vector3 first, Vector3 second);        // the second one, along the first

}
