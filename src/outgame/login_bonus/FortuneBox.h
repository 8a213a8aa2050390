// The box with the fortunes in the player's hand. It follows the finger, tilts to its side, swings back from fast moves
// and never leaves the screen.
#pragma once

#include "engine/base/Math.h"

class FortuneBox {
public:
    struct Rattling {
        int angle = 30;     // it is heard when it tilts by so many degrees,
        int length = 120;   // and when it is so far above or below the middle
    };

    void Grow(float heldSeconds);                        // while it is being taken
    void Drag(Vector2 way, float seconds, int angleMax);
    bool Rattles(const Rattling& rattling);              // after it was dragged
    void Follow(Vector2 room);                           // each frame; its middle stays in a room of this size

    void Return(const FortuneBox& from, float part);     // to its place, upright

    Vector2 position;
    float angle = 0;   // in degrees, counterclockwise
    float scale = 1;

private:
    Vector2 moveVector;   // of the finger, not yet followed
    Vector2 moveMoment;   // of fast moves
    int angleMark = 0, lengthMark = 0;   // where it was heard last
};
