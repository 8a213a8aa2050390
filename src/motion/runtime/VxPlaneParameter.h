// A picture in a motion, as its file describes it
#pragma once

#include "motion/runtime/VxObjectParameterBase.h"

// How often a texture repeats, where it starts, and how fast it moves, in textures a second
struct VxUVInfo {
    Vector2 repeat{1, 1}, offset, animation;
    bool operator==(const VxUVInfo&) const = default;
};

class VxPlaneParameter final : public VxObjectParameterBase {
public:
    VxPlaneParameter() { objectType = VxObjectTypes::Plane; }

    const char* Prefix() const override;
    std::unique_ptr<VxObjectBase> CreateObject(VxMotion& motion, SceneObject& object) const override;
    void Fields(FieldList& list) override;

    List<std::string> textureNameList;   // the first one is shown, or the one that the keys choose
    VxKeyParameter textureKeyParam;
    bool fullNineSlice = false;          // borders also keep their size when something above it is scaled
    List<Color> vertexColorList;         // none, or four: upper left, upper right, lower right, lower left

    VxUVInfo uvColor, uvAlpha;           // of the colours, and of a picture that only says where they are seen
};
