/*
 * Helpers without state of their own, for the scene tree, numbers and positions. Paths go both
 * ways: GetObjectPath leaves out objects that say nothing, and FindGameObject copes with such gaps
 * because it looks for each piece several levels down. The rest writes numbers with fixed digits,
 * sorts directions into types, and converts between pixels and the base screen, whose origin is
 * the middle.
 */
#include "motion/runtime/VxCommon.h"

#include "engine/app/Screen.h"
#include "engine/render/Camera.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"
#include "ui/screen/LayerDefine.h"

static bool Fits(const SceneObject& object, std::string_view name, bool isFullMatch)
{
    return isFullMatch ? object.name == name : object.name.find(name) != std::string::npos;
}

SceneObject* VxCommon::GetChildObject(const SceneObject& parent, int index)
{
    return index >= 0 && index < parent.ChildCount() ? parent.Child(index) : nullptr;
}

SceneObject* VxCommon::GetChildObject(const SceneObject& parent, const std::string& name)
{
    // The order of the children decides, not that of the prefixes: an earlier child with any of
    // them beats a later one with the bare name.
    for (int i = 0; i < parent.ChildCount(); i++)
        for (const char* prefix : {ObjectPrefix, PlanePrefix, TextPrefix, ""})
            if (parent.Child(i)->name == prefix + name)
                return parent.Child(i);
    return nullptr;
}

SceneObject* VxCommon::FindGameObjectLoop(SceneObject& from, std::string_view name, int searchDepth, bool isFullMatch)
{
    // Depth 0 still looks at the object and its children, so depth n reaches n + 1 levels down.
    // All children come before any grandchild; below that, the whole branch of the first child
    // comes before the second one's.
    if (searchDepth < 0)
        return nullptr;
    if (Fits(from, name, isFullMatch))
        return &from;
    for (int i = 0; i < from.ChildCount(); i++)
        if (Fits(*from.Child(i), name, isFullMatch))
            return from.Child(i);
    for (int i = 0; i < from.ChildCount(); i++)
        if (SceneObject* found = FindGameObjectLoop(*from.Child(i), name, searchDepth - 1, isFullMatch))
            return found;
    return nullptr;
}

SceneObject* VxCommon::FindGameObject(SceneObject& from, std::string_view path, bool isFullMatch)
{
    // Each piece is searched from the object found for the one before, which may itself fit again.
    // An empty path gives the starting object, and a piece not found ends the search with null.
    SceneObject* found = &from;
    for (size_t start = 0; found && start < path.size();) {
        size_t slash = std::min(path.find('/', start), path.size());
        found = FindGameObjectLoop(*found, path.substr(start, slash - start), SEARCH_DEPTH, isFullMatch);
        start = slash + 1;
    }
    return found;
}

// Whether it is the only one of its kind beside its siblings, so that a path can do without it.
static bool IsMereCarrier(const SceneObject& object, bool withoutUIObj)
{
    std::string prefix = std::string(VxCommon::ObjectPrefix) + (withoutUIObj ? "" : "object");
    if (object.name == VxCommon::ObjectOffsetName)
        return true;
    if (!object.name.starts_with(prefix))
        return false;
    // Without its last three characters, a name ending in "_00" has the same stem as its sibling
    // in "_01", and then neither can be left out. Names of up to five characters are compared
    // whole.
    std::string stem = object.name.substr(0, object.name.size() > 5 ? object.name.size() - 3 : std::string::npos);
    for (int i = 0; i < object.Parent()->ChildCount(); i++)
        if (const SceneObject* other = object.Parent()->Child(i); other != &object && other->name.starts_with(stem))
            return false;
    return true;
}

std::string VxCommon::GetObjectPath(const SceneObject* target, const SceneObject* from, bool withoutUIObj)
{
    std::string path = target ? target->name : "";
    for (const SceneObject* above = target; above; above = above->Parent().Get()) {
        if (above == from || above->name == RootName)
            return above == target ? "" : path;
        // The target's own name always stays. An object without a parent is kept too, which also
        // spares IsMereCarrier from a null parent. Neither `from` nor the root gets into the path.
        if (above != target && !(above->Parent() && IsMereCarrier(*above, withoutUIObj)))
            path = above->name + "/" + path;
    }
    return path;
}

Ref<VxRoot> VxCommon::GetRoot(const SceneObject& object, bool fromChildren)
{
    Ref<VxRoot> below = object.GetComponentInChildren<VxRoot>(true), above = object.GetComponentInParent<VxRoot>();
    // Each side stands in for the other: fromChildren only says which is preferred when both
    // exist.
    return (fromChildren && below) || !above ? below : above;
}

void VxCommon::AttachObject(SceneObject& object, SceneObject& parent, Vector3 position, Vector3 degrees,
                            Vector3 scaleOffset)
{
    object.SetParent(&parent, false);
    object.SetLocalPosition(position);
    object.SetLocalRotation(Quaternion::Euler(degrees));
    object.SetLocalScale(Vector3(1, 1, 1) + scaleOffset);
}

int VxCommon::GetLayerIndex(const std::string& name)
{
    return std::max(LayerDefine::IndexOf(name), LayerDefine::LAYER_DEFAULT);
}

void VxCommon::SetLayerFromName(SceneObject& object, const std::string& name)
{
    if (int layer = LayerDefine::IndexOf(name); layer >= 0)
        object.ChangeChildObjectLayer(layer);
}

int VxCommon::GetDigit(int value)
{
    // Zero has one digit, and the sign doesn't count: -42 has 2.
    int digits = 1;
    while (value /= 10)
        digits++;
    return digits;
}

std::string VxCommon::GetNumberString(int value, int digit)
{
    if (digit <= 0)
        return std::to_string(value);
    // Widened first, since the absolute value of the least int doesn't fit an int. For 3 digits 42
    // gives "042", -7 gives "-007", and 1234, being too long, "999".
    std::string number = std::to_string(std::abs(static_cast<int64_t>(value)));
    int missing = digit - static_cast<int>(number.size());
    number = missing < 0 ? std::string(digit, '9') : std::string(missing, '0') + number;
    return value < 0 ? "-" + number : number;
}

VxCommon::VxUIInputDirectionTypes VxCommon::GetInputDirectionType(Vector3 direction, bool isEightDirection)
{
    using enum VxUIInputDirectionTypes;
    float length = direction.Length();
    if (length * length < 0.001f)
        return None;
    float x = direction.x / length, y = direction.y / length;
    // These are the cosines of 30 and 45 degrees. With eight directions (1, 2) has y = 0.894 and
    // is Up, while (1, 1) has 0.707 and is UpperRight. With four, (1, 1) is Up, as y is tested
    // first.
    float straight = isEightDirection ? 0.866f : 0.7071f;
    if (std::abs(y) > straight)
        return y > 0 ? Up : Down;
    if (std::abs(x) > straight)
        return x > 0 ? Right : Left;
    if (!isEightDirection || std::abs(y) < 0.5f)
        return None;
    return y > 0 ? (x > 0 ? UpperRight : UpperLeft) : x > 0 ? DownRight : DownLeft;
}

Vector3 VxCommon::GetInputDirectionVector(VxUIInputDirectionTypes type)
{
    static constexpr float SLANTED = 0.70710678f;
    // The type is the index, so the rows must keep the order of the enum. Slanted ones have length
    // 1 like the others.
    static constexpr Vector2 DIRECTIONS[] = {{0, 1},           {0, -1},        {-1, 0},             {1, 0}, {-SLANTED, SLANTED},
                                             {SLANTED, SLANTED}, {-SLANTED, -SLANTED}, {SLANTED, -SLANTED}, {0, 0}};
    return DIRECTIONS[static_cast<int>(type)];
}

Vector3 VxCommon::GetFixScreenPosition(Vector3 pixel)
{
    Ref<VxRootManager> manager = VxRootManager::Instance();
    // The widths alone give the scale for both axes, so proportions stay. With a base width of
    // 1280 and a screen of 640 by 360, pixel (640, 360) becomes (640, 360) from the middle: (320,
    // 180) times 2.
    float unit = manager->Settings().baseScreenWidth / manager->ScreenWidth();
    return {(pixel.x - manager->ScreenWidth() * 0.5f) * unit, (pixel.y - manager->ScreenHeight() * 0.5f) * unit, 0};
}

Vector3 VxCommon::GetScreenPosition(Vector3 fixed)
{
    Ref<VxRootManager> manager = VxRootManager::Instance();
    float unit = manager->ScreenWidth() / manager->Settings().baseScreenWidth;
    return {fixed.x * unit + manager->ScreenWidth() * 0.5f, fixed.y * unit + manager->ScreenHeight() * 0.5f, 0};
}

Vector3 VxCommon::GetWorldPositionFromScreen(Vector3 pixel, Ref<Camera> camera)
{
    return camera ? camera->ScreenToWorld(pixel) : Vector3();
}

Vector2 VxCommon::Rotate2DPosition(Vector2 position, Vector2 center, float degrees)
{
    // Positive degrees turn x towards y: (1, 0) around (0, 0) by 90 becomes (0, 1).
    Vector2 d = position - center;
    float c = std::cos(degrees / DEGREES_PER_RADIAN), s = std::sin(degrees / DEGREES_PER_RADIAN);
    return center + Vector2(c * d.x - s * d.y, s * d.x + c * d.y);
}

Vector3 VxCommon::GetOrthogonalProjectionVector(Vector3 first, Vector3 second)
{
    float length = first.Length();
    return length == 0 ? Vector3() : first * (Dot(first, second) / length);
}
