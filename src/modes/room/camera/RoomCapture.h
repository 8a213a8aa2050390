// Takes pictures of the room as it stands, without those who live in it and whatever floats above it. The whole room is
// on them, wherever the player has moved it.
#pragma once

#include "engine/base/Math.h"
#include "engine/render/Picture.h"

class RenderTexture;

namespace RoomCapture {

// What a picture shows, in the room's units: all of this height, and of the width as much as its shape allows
constexpr float WORLD_HEIGHT = 757, WORLD_POS_Y = 486;   // and its upper edge

void Draw(RenderTexture& into);
Picture Take(int width, int height);   // small, and soft enough for that

}
