/*
 * Moves, tilts and scales a box that is dragged by a finger. Drag collects the finger's way and
 * turns the box at once, while Follow uses up that way frame by frame. Rattles compares the tilt
 * and height with its last marks to tell when a sound is due.
 */
#include "outgame/login_bonus/FortuneBox.h"

#include <algorithm>
#include <cmath>
#include <utility>

void FortuneBox::Grow(float heldSeconds)
{
    constexpr float TOUCH_SCALE = 1.1f, SCALE_TIME = 0.1f;
    scale = Lerp(1, TOUCH_SCALE, heldSeconds / SCALE_TIME);
}

void FortuneBox::Drag(Vector2 way, float seconds, int angleMax)
{
    constexpr float ROTATE_RATE = 4;
    auto most = static_cast<float>(angleMax);
    moveVector = moveVector + way;
    angle = std::clamp(angle - way.x * seconds * ROTATE_RATE, -most, most);
}

bool FortuneBox::Rattles(const Rattling& rattling)
{
    bool isHeard = false;
    if (std::abs(static_cast<float>(angleMark) - angle) >= static_cast<float>(rattling.angle)) {
        // Rounds toward zero to a whole step: with steps of 30, a tilt of 47 sets the mark to 30.
        // Back at 0 the mark is cleared without a sound.
        angleMark = static_cast<int>(angle) / rattling.angle * rattling.angle;
        isHeard = angleMark != 0;
    }
    int band = std::clamp(static_cast<int>(position.y) / rattling.length, -1, 1) * rattling.length;
    if (band != lengthMark) {
        lengthMark = band;
        isHeard |= band != 0;
    }
    return isHeard;
}

void FortuneBox::Follow(Vector2 room)
{
    constexpr float FAST = 10, PART_AT_ONCE = 0.4f, PART_TO_MOMENT = 0.07f;
    constexpr float AT_REST = 0.01f, LEAST_MOMENT = 20.0f / 3, PART_BACK = 0.3f;
    constexpr float MOVE_RATE = 1.8f;

    Vector2 way;
    // Fast means 25 or more still to go. Of 100, 40 are taken now, 60 stay for later frames and
    // the moment grows by 2.8.
    if (float length = moveVector.Length(); PART_AT_ONCE * length >= FAST) {
        way = moveVector * PART_AT_ONCE;
        moveVector = moveVector - way;
        moveMoment = moveMoment + way * PART_TO_MOMENT;
    } else if (length <= AT_REST && moveMoment.Length() > LEAST_MOMENT) {
        // Each frame gives back 30 percent: a moment of 10 moves the box by -3 and leaves 7.
        way = moveMoment * -PART_BACK;
        moveMoment = moveMoment + way;
    } else {
        way = std::exchange(moveVector, {});
    }
    position = position + way * MOVE_RATE;
    position = {std::clamp(position.x, -room.x / 2, room.x / 2), std::clamp(position.y, -room.y / 2, room.y / 2)};
}

// Pass a copy taken at the start: this overwrites the very fields it blends from.
void FortuneBox::Return(const FortuneBox& from, float part)
{
    position = Lerp(from.position, {}, part);
    angle = Lerp(from.angle, 0, part);
    scale = Lerp(from.scale, 1, part);
}
