// A motion asset, as its file content/motions/NAME.motion describes it:
//
//     asset baseFrameRate=30 baseScreenSize=1280,720      what differs from VxRootParameter
//     textures atlas=vexel/battle                         its sprites by their names; also picture=vexel/sky
//     include file=vexel_parts                            the motions and textures of another file
//     motion root                                         this one is the asset's own
//         label start frames=0,30 next=loop               [0, 30): without a next label the motion rests at the end
//         label loop frames=30,90 next=loop
//         plane sky textures=sky                          what stands later lies in front
//         object banner motion=banner frames=10,90        carries another motion of this file
//             position 10:0,300 24:0,20~outBack 30:0,0    keys: frame:value, and how it gets there
//             alpha 10:0 14:1
//         text title text="Ready" fontSize=60 textColor=#ffffff
//
// Frames are those of the motion that the line belongs to; without `frames` an object is there all the time. Keys are
// those of position, positionOffset, rotate, scale, shear, color, alpha, colorOffset and blur, of one part of them
// (position.x), or of texture: a number or a name. What else a line can say are the fields of VxObjectParameter,
// VxPlaneParameter and VxTextParameter, which may go on in the lines below. There may also stand:
//     touch Square scale=1.5                              a place that can be touched
//     ui Button BaseMotion=MOT_button                     the widget that it is, and its settings
//     flag 3=anything                                     notes for the program
// A line "shape TEXTURE shape=Sphere" shows that picture on a body.
#pragma once

#include "motion/runtime/VxMeshParameter.h"
#include "motion/runtime/VxRootParameter.h"

#include <stdexcept>

struct VxAssetError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class VxAsset final : public Object {
public:
    VxAsset(const std::string& name, const std::string& text);   // an error lists all that is wrong, with its lines

    std::string name;
    Shared<VxRootParameter> rootParameter = MakeShared<VxRootParameter>();
    Shared<VxMeshParameter> meshParameter = MakeShared<VxMeshParameter>();
};
