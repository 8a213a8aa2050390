// One value that changes over a motion's time, in straight lines from key to key.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Math.h"

class VxMotion;

struct VxKeyParameter {
    bool Exists() const { return !keyList.IsEmpty(); }

    // At the motion's time. `startIndex` is where the last search ended, so that playing on costs no search.
    float GetValue(float otherwise, const VxMotion& motion, int& startIndex) const;

    List<Vector2> keyList;   // time in seconds and value, in the order of time
};

// The parts of one property, such as x, y and z of a position
template <int N>
struct VxKeyGroup {
    void Initialize()
    {
        exists = false;
        for (const VxKeyParameter& part : parts)
            exists |= part.Exists();
    }

    VxKeyParameter parts[N];
    bool exists = false;   // any of them
};
