// What the touch dispatcher tells the components of the object under a finger. A component takes part by also deriving
// from this; it is told even while it is disabled, so that it can end what it began.
#pragma once

#include "engine/base/Math.h"

class TouchReceiver {
public:
    virtual ~TouchReceiver() = default;

    // In a frame, in this order:
    virtual void OnPressNow() {}              // every frame in which a finger is over it, the last one included
    virtual void OnPress(bool /*isPressed*/) {}
    virtual void OnPressDown() {}             // right after OnPress(true)
    virtual void OnLongPress() {}             // once; this touch is no click any more
    virtual void OnClick() {}                 // after OnPress(false)

    // To the object on which the finger went down, until it is lifted, wherever it is.
    virtual void OnDragStart() {}
    virtual void OnDrag(Vector2 /*pixels*/) {}   // since the last frame
    virtual void OnDragEnd() {}               // before OnPress(false)

    virtual void OnHover(bool /*isOver*/) {}      // of the mouse
    virtual void OnSelect(bool /*isSelected*/) {} // what was tapped last has the focus, until a press elsewhere
};
