/*
 * Turns passed time into a tint that rises and falls evenly.
 */
#include "modes/room/RoomFlashingColor.h"

static constexpr float ANIMETIME_ITEM_COLOR = 1;   // seconds
static constexpr float BRIGHTEST = 1.5f, OTHER_PARTS = 0.66f;

Color RoomFlashingColor::Update(float frameTime)
{
    colorTime += frameTime;
    if (colorTime > ANIMETIME_ITEM_COLOR)
        colorTime = 0;
    float half = ANIMETIME_ITEM_COLOR / 2;
    // At 0.25 s light is 1 + 0.5 * 0.5 = 1.25 and dark 0.825; light peaks at 0.5 s with 1.5.
    float light = 1 + (BRIGHTEST - 1) * (1 - std::abs(colorTime - half) / half), dark = light * OTHER_PARTS;
    if (colorType == eRoomColor::RED)
        color = {light, dark, dark, 1};
    else if (colorType == eRoomColor::GREEN)
        color = {dark, light, dark, 1};
    return color;
}
