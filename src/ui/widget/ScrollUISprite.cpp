/*
 * Widens a tiled widget at a steady speed and takes off whole tiles when it has grown by more than
 * one. Nothing moves until Initialize() has set the number of tiles.
 */
#include "ui/widget/ScrollUISprite.h"

#include "engine/scene/World.h"
#include "engine/ui/UIWidget.h"

FIELDS(ScrollUISprite, sprite)

void ScrollUISprite::Initialize(int length, float newSpeed)
{
    // Measured on the first call only: later the widget is already stretched, and its width is no
    // longer that of one tile.
    tileSize = tileSize ? tileSize : sprite->Width();
    tiles = length;
    speed = newSpeed;
    width = static_cast<float>(tileSize * tiles);
}

void ScrollUISprite::Update()
{
    if (tiles == 0)
        return;
    width += World::Current().DeltaTime() * speed;
    // Three tiles of 64 grow from 192 to 256 and then fall back by 64. A long frame may pass
    // several tiles, hence the loop.
    while (width > static_cast<float>(tileSize * (tiles + 1)))
        width -= static_cast<float>(tileSize);
    // The fraction stays in width; read back from the sprite, slow movement would be lost to
    // rounding.
    sprite->SetWidth(static_cast<int>(width));
}
