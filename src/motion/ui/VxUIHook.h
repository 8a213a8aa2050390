// The moments at which widgets call the program. A click is DownOutStartOn, or DownOutEndOn when the release is to be
// seen first.
//
//     button->Hook(VxUIHooks::DownOutStartOn).action = Bind(this, &Shop::OnBuy);   instead of the one before
//     button->Hook(VxUIHooks::DownOutStartOn).vxAction.AddAction(Bind(this, &Log::OnTap));   beside others
#pragma once

#include "motion/runtime/VxAction.h"

// "Start" comes once, "Loop" in each frame, "End" once. Those of presses are told apart by whether the finger lies over
// the touch area (On) or beside it (Off).
enum class VxUIHooks {
    None,
    CommonStart, CommonEnd,   // of each update
    Loop,                     // at rest
    DownInStart, DownInLoop, DownInEnd,
    DownLoop, DownLoopOn, DownLoopOff, LongDownLoopStart, LongDownLoop,
    DownOutStartOn, DownOutStartOff, DownOutStart, DownOutLoop, DownOutEndOn, DownOutEndOff, DownOutEnd,
    SelectInStart, SelectInLoop, SelectInEnd, SelectLoop, SelectOutStart, SelectOutLoop, SelectOutEnd,
    OverInStart, OverInLoop, OverInEnd, OverLoop, OverOutStart, OverOutLoop, OverOutEnd,
    SwipeStart, SwipeLoop,

    ValueChangeStart, ValueChangeLoop, ValueChangeEnd,                                   // what has a value
    ValueChangeUp, ValueChangeDown,                                                      // arrows
    CheckStart, CheckLoop, Checked, UncheckStart, UncheckLoop, Unchecked,                // check buttons
    ScrollStart, ScrollLoop, ScrollOutStart, ScrollOutLoop, ScrollSpringStart, ScrollSpringLoop, ScrollEnd,
    Count
};

struct VxUIHook {
    Action<> action;
    VxAction vxAction;
};
