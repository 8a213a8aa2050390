// A text in a motion, as its file describes it
#pragma once

#include "motion/runtime/VxObjectParameterBase.h"

NAMED_ENUM(VxTextAnchor,
    UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight)
NAMED_ENUM(VxTextAlignment, Left, Center, Right)
NAMED_ENUM(VxFontStyle, Normal, Bold, Italic, BoldAndItalic)

class VxTextParameter final : public VxObjectParameterBase {
public:
    VxTextParameter() { objectType = VxObjectTypes::Text; }

    const char* Prefix() const override;
    std::unique_ptr<VxObjectBase> CreateObject(VxMotion& motion, SceneObject& object) const override;
    void Fields(FieldList& list) override;

    VxTextMeshTypes textMeshType = VxTextMeshTypes::Normal;
    std::string text;
    std::string fontName = "default";
    int fontSize = 24;
    float lineSpace = 1;      // lines are this many times as high as the font
    VxTextAnchor anchor = VxTextAnchor::MiddleCenter;
    VxTextAlignment alignment = VxTextAlignment::Center;
    VxFontStyle fontStyle = VxFontStyle::Normal;
    bool useWrap = false;     // breaks lines at the box's width
    bool useFit = false;      // shrinks to it
    Color textColor = WHITE, shadowColor = BLACK, outlineColor{0.5f, 0.5f, 0.5f, 1};
    float shadowOffset = 0, shadowAngle = 0;   // the angle counts clockwise from the right
    float outlineOffset = 0;
};
