// What widgets, and the inputs that reach them, tell each other.
#pragma once

#include "motion/runtime/VxCommon.h"

using VxCommon::VxUIInputDirectionTypes;

// What holds a widget. A finger that isn't there may be the mouse; nothing stands behind a press that the program
// forces.
enum class VxInputTypes { None, Touch, Key, Ray, Mouse, Force };

// What an input does to a widget in one moment of a press: nothing, or it is over the widget's touch area, or
// elsewhere.
enum class VxInputRangeTypes { None, InRange, OutRange };

// Where a list or a bar begins, and where it leads
enum class VxUIDirectionTypes { None, TopToButtom, BottomToTop, LeftToRight, RightToLeft, Free };

VxUIDirectionTypes GetDirectionType(Vector3 start, Vector3 end);
Vector3 GetDirectionVector(VxUIDirectionTypes type);                 // of length 1; zero for None and Free
int GetStep(VxUIDirectionTypes type, VxUIInputDirectionTypes key);   // 1: the key leads on, -1: back, 0: across

enum class VxUIEnableTypes { Normal, WithGrayscale, WithDisableLabel };   // what a disabled widget looks like
