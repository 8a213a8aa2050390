// Takes pictures of solid things: with one light from the side, the soft light of the sky, and an outline in ink, as
// the characters have it.
#pragma once

#include "tools/furniture/Light.h"
#include "tools/furniture/Shadows.h"
#include "tools/furniture/Shot.h"

class Camera {
public:
    enum Ground { NONE, FLOOR, LEFT_WALL, RIGHT_WALL };   // where its shadow falls

    Camera(const Mesh& mesh, const std::string& hour, Ground ground);

    Picture Take(const Frame& frame, int piece = Mesh::ALL) const;

private:
    Picture TakeStrip(const Frame& frame, int piece) const;
    void ShadeThing(Shot& shot, int x, int y) const;
    void ShadeGround(Shot& shot, int x, int y) const;
    Vector Shade(Vector at, Vector normal, const Material& material, Vector color, float hidden) const;
    float Hidden(Vector at, Vector normal) const;   // how much of the sky isn't seen from there
    float HiddenAt(Shot& shot, int x, int y, Vector at, Vector normal) const;

    const Mesh& mesh;
    const Light& light;
    Ground ground;
    Shadows sun;
    std::vector<Shadows> sky;
};
