// The kinds that motion assets are made of, as their files name them.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(VxObjectTypes,
    Motion, Object, Plane, Text,
    Mask, AlphaMask, StencilMask, StencilAlphaMask,   // planes that paint nothing and mark where others are seen
    Opaque, ObjectMask, ObjectAlphaMask
)

NAMED_ENUM(VxTimeModeTypes,
    Normal,
    Sync   // loops follow the root's clock, so that several stay in step
)

NAMED_ENUM(VxBlendModeTypes, Normal, Add, Sub, Multiply, HardLight, Invert)

NAMED_ENUM(VxShaderTypes,
    Normal, Add, Sub, Multiply, HardLight, Invert, Opaque,
    Mask, AlphaMask, Grayscale, StencilMask, StencilAlphaMask, ObjectMask, ObjectAlphaMask,
    Normal3D, Add3D,
    NormalBlur, AddBlur, MultiplyBlur, GrayscaleBlur
)

// Where on the screen an object stays when its proportions differ from those it was made for
NAMED_ENUM(VxPlaceAnchorTypes,
    None,
    TopLeft, TopCenter, TopRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    BottomLeft, BottomCenter, BottomRight,
    Fix   // keeps its size instead
)

// What remains of a plane that is shown in part
NAMED_ENUM(VxFillType, None, TopToButtom, ButtomToTop, LeftToRight, RightToLeft, CenterToSide, CenterToVerticalSide)

NAMED_ENUM(VxMeshTypes, Normal, NineSlice, Mesh, Model)
NAMED_ENUM(VxPrimitiveMeshTypes, None, Sphere, Cube, Ring, Cylinder, Plane)

NAMED_ENUM(VxTextMeshTypes, Normal, Shadow, Outline, ShadowAndOutline)

NAMED_ENUM(VxCollisionTypes, None, Square, Circle, Square2D, Circle2D)

NAMED_ENUM(VxUITypes,
    None, Button, CheckButton, ImageNumber, ProgressBar, ScrollBar, SlideBar, CheckButtonList, TextScroll,
    ObjectScroll, ObjectScrollList, UpDownArrow
)

enum class VxMotionActionTypes { Start, Loop, End };   // when a label's callback runs

// What a motion does when the object that carries it appears anew
NAMED_ENUM(VxResetModeTypes, ResetAll, None, ResetLabel)
