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
//     ui Button                                       the widget that it is, and its settings: see below
//     flag 3=anything                                     notes for the program
// A line "shape TEXTURE shape=Sphere" shows that picture on a body.
//
// Widgets. An object with a `ui` line is one. The motion that it carries is its face: labels are its states, and what
// lacks a label has no such state. An object "hit" in it is the place that can be touched; scale it for other
// proportions.
//
//     object buy motion=button
//         ui Button
//     motion button
//         label Loop frames=0,2 next=Loop              at rest
//         label DownIn frames=2,6 next=DownLoop        a finger comes,
//         label DownLoop frames=6,8 next=DownLoop      rests
//         label DownOut frames=8,14 next=Loop          and leaves
//         object hit scale=1.5,0.6
//             touch Square scale=1                     1 is baseNullSize
//         plane plate textures=button
//             scale 0:1 2:1 6:0.9 8:0.9 14:1
//
// There may also be SelectIn, SelectLoop and SelectOut for keys, OverIn and so on for the mouse, and Disable.
//
// Names in settings are those of motions or objects inside of the widget. A part of a name fits, too, so that none
// should be the beginning of another one. BaseMotion=NAME and HitObject=NAME take others than the first motion and
// "hit". Numbers may be written with "_" for the point.
//
//     ui CheckButton
// has each label twice: Loop2, DownIn2 and so on for when it is checked, with Check (next=Loop2) and Check2 (next=Loop)
// in between. With a button's labels alone it stays down.
//
//     ui CheckButtonList ObjectPrefix=tab Count=3 Index=0
// lets one of the CheckButtons tab00, tab01 and tab02 be chosen.
//
//     ui ImageNumber ObjectPrefix=digit Value=42 Align=Center Time=0_5
// has its last digit in the object digit00. Each carries a motion whose frames 0 to 9 are the digits. Digit=4 puts
// zeros before it. When the motion has the labels In, Loop and Out, and the frames in its first object, the digits come
// one by one: InDelayTime, OutStartTime, OutDelayTime, FromLower=1.
//
// Bars hold a motion still: its first frame is the least value, its last one the greatest. It has one label, from
// frame 0.
//
//     ui ProgressBar BarMotion=fill Min=0 Max=100 Value=30 Time=0_5
//     ui SlideBar BarMotion=way ButtonMotion=knob Value=50 Step=4
//     ui ScrollBar BarMotion=way MoveMotion=length ButtonMotion=knob
// In the motion `way` a Button with the motion `knob` goes from one end to the other. That of a scroll bar begins where
// the seen part does, and carries the motion `length`, which grows from nothing to the whole track.
//
//     ui UpDownArrow UpButtonMotion=plus DownButtonMotion=minus Min=0 Max=9 Value=1
// has two Buttons with these motions.
//
// What scrolls has two objects that mark its window, pos_start and pos_end, or StartObject=NAME and EndObject=NAME. A
// plane with type=StencilMask stencilRef=1 lets only that part of what has the same stencilRef be seen. There may be a
// ScrollBar in it: ScrollBarMotion=NAME.
//
//     ui TextScroll TextObject=story
//     ui ObjectScroll ItemRootMotion=things ItemStartObjectPrefix=thing
// The motion `things` carries all of them, and objects thing00, thing01 and so on where each begins; the last one is
// the end.
//
//     ui ObjectScrollList ScrollMode=Endless ItemStop=1 CheckButtonListMotion=pages
// The program fills it: see VxObjectScrollList.h. src/motion/ui/Widgets_test.motion has one of each kind.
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
