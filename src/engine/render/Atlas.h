// Many small pictures in one texture, found by name: Assets::Load<Atlas>("common")->Find("plate_red").
//
// The sprites of the atlas "common" are the files content/pictures/common/*.svg, which tools/pack draws and packs when
// the program is built. Their size in the file is their natural size in units. A border that stays as it is while the
// middle stretches is given there, too:
//     <svg width="60" height="40" data-border="12 12 12 12" ...>      left, bottom, right, top
#pragma once

#include "engine/base/Math.h"
#include "engine/render/Texture.h"

#include <unordered_map>

struct Sprite {
    Rect uv;                                          // x and y belong to the upper left corner
    Vector2 size;                                     // natural, in units
    float left = 0, bottom = 0, right = 0, top = 0;   // the border, in units
};

class Atlas final : public Object {
public:
    // The index is what tools/pack wrote beside the texture: its pixels per unit, then a line for each sprite.
    Atlas(const std::string& index, std::unique_ptr<Texture> texture);

    const Sprite* Find(const std::string& name) const;   // null when there is none
    const std::unordered_map<std::string, Sprite>& All() const { return sprites; }

    Texture& GetTexture() const { return *texture; }
    Material& DefaultMaterial() const { return texture->DefaultMaterial(); }   // to draw its sprites with

private:
    std::unique_ptr<Texture> texture;
    std::unordered_map<std::string, Sprite> sprites;
};
