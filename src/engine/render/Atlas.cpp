/*
 * Reads a text index into sprites once, in the constructor, and afterwards only looks them up by
 * name. The texture has to be in place before the lines are read, since its size turns places in
 * pixels into parts of the picture.
 */
#include "engine/render/Atlas.h"

#include <sstream>

Atlas::Atlas(const std::string& index, std::unique_ptr<Texture> picture) : texture(std::move(picture))
{
    std::istringstream lines(index);
    float density = 0;
    if (!(lines >> density) || density <= 0)
        throw std::runtime_error("an atlas's index begins with its pixels per unit, not with '" + index.substr(0, 20) +
                                 "'");
    std::string name;
    while (lines >> name) {
        Rect place;
        Sprite sprite;
        if (!(lines >> place.x >> place.y >> place.width >> place.height >> sprite.left >> sprite.bottom >>
              sprite.right >> sprite.top))
            throw std::runtime_error("an atlas's index has no complete place for the sprite '" + name + "'");
        float width = static_cast<float>(texture->Width()), height = static_cast<float>(texture->Height());
        // With 2 pixels per unit, a sprite 64 pixels wide at x = 128 in a texture 512 wide gets
        // uv.x 0.25, uv.width 0.125 and a width of 32 units.
        sprite.uv = {place.x / width, place.y / height, place.width / width, place.height / height};
        sprite.size = {place.width / density, place.height / density};
        sprites[name] = sprite;
    }
}

const Sprite* Atlas::Find(const std::string& name) const
{
    auto found = sprites.find(name);
    return found == sprites.end() ? nullptr : &found->second;
}
