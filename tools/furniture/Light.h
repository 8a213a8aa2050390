// The light at an hour of the day, and how the sky and the lamps look in it.
#pragma once

#include "engine/render/Picture.h"
#include "tools/furniture/Mesh.h"

struct Light {
    Vector toKey, key;    // the sun, or the room's lamp
    Vector sky, bounce;   // from above, and thrown back from below
    float night = 0;      // how much of the lamps' light is seen
    Vector zenith, horizon;
};
const Light& LightOf(const std::string& hour);   // "day", "evening", "night", or "room" inside

void FillSky(Picture& picture, const Light& light);   // behind all that is there
void AddHalos(Picture& picture, const Frame& frame, const std::vector<Mesh::Lamp>& lamps, const Light& light);
