// What the player does, frozen for one frame so that every reader sees the same. The window and scripts feed it; the
// mouse is a finger.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Math.h"

#include <string>

struct Touch {
    // Each touch begins in one frame and ends in a later one. A cancelled one is seen so for a frame, and ends in the
    // next.
    enum Phase { BEGAN, MOVED, STATIONARY, ENDED, CANCELLED };

    int fingerId = 0;   // 0 to 9; the mouse is 0
    Phase phase = BEGAN;
    Vector2 position;   // pixels from the lower left corner of the screen
};

namespace Input {

// Read by the game.
const List<Touch>& Touches();
bool IsMultiTouchOn();
void SetMultiTouch(bool on);
bool IsBackPressed();                  // in this frame; Escape is the back key
bool IsKeyPressed(const std::string& key);   // "Return", "Backspace", "Left", "Tab" and so on; one a frame

// Keys as long as they are held, by their meaning: "Horizontal" and "Vertical" are -1, 0 or 1 by the arrow keys, "Submit"
// is Return and "Cancel" Escape.
float Axis(const std::string& name);
bool IsButtonDown(const std::string& name);   // went down in this frame
bool IsButtonUp(const std::string& name);

const std::string& TypedText();        // in this frame, finished by the input method
const std::string& ComposingText();    // what the input method still works on
Vector2 PointerPosition();             // of the mouse, also when no button is down; off the screen when there is none

// Fed by the window and by scripts, between frames. An ended touch is seen ended in a frame of its own, so a press and
// a release in one frame reach the game in two.
void FingerDown(int fingerId, Vector2 position);
void FingerMove(int fingerId, Vector2 position);
void FingerUp(int fingerId, Vector2 position);
void CancelFingers();                  // the window lost the focus
void PointerMove(Vector2 position);
void PressKey(const std::string& key);   // ignored while the input method composes: it is meant for that
void HoldKey(const std::string& key);    // besides PressKey, which tells of a stroke: this one lasts until its release
void ReleaseKey(const std::string& key);
void ReleaseKeys();                    // the window lost the focus
void TypeText(const std::string& text);
void Compose(const std::string& text);

void BeginFrame();                     // freezes what came since the last one
void Reset();

}
