// Takes pictures of solid things: with one light from the side, the soft light of the sky, and an outline in ink, as
// the characters have it.
#pragma once

#include "engine/render/Picture.h"
#include "tools/furniture/Mesh.h"

#include <memory>

struct Light {
    Vector toKey, key;    // the sun, or the room's lamp
    Vector sky, bounce;   // from above, and thrown back from below
    float night = 0;      // how much of the lamps' light is seen
    Vector zenith, horizon;
};

constexpr float DENSITY = 2;   // pixels for a unit, in most pictures

struct Frame {
    float left = 0, top = 0;   // on the screen, seen from the model's 0,0,0
    int width = 0, height = 0;
    float density = DENSITY;
};

class Camera {
public:
    enum Ground { NONE, FLOOR, LEFT_WALL, RIGHT_WALL };   // where its shadow falls

    Camera(const Mesh& mesh, const std::string& hour, Ground ground);
    ~Camera();
    void SetHour(const std::string& hour);   // "room", "day", "evening", "night"

    // Of one piece, or of all.
    static constexpr int ALL = -1;
    Picture Take(const Frame& frame, int piece = ALL) const;

    void FillSky(Picture& picture) const;                        // behind all that was taken
    void AddHalos(Picture& picture, const Frame& frame) const;   // around lamps, when it is dark

    // What the things cover of the screen.
    struct Edges {
        float left = 1e9f, top = 1e9f, right = -1e9f, bottom = -1e9f;
    };
    Edges Around(int piece = ALL) const;

private:
    struct Shadows;
    struct Sample;
    struct Shot;

    Vector Shade(Vector at, Vector normal, const Material& material, Vector color, float hidden) const;
    float Hidden(Vector at, Vector normal) const;                // how much of the sky isn't seen from there
    void ShadeRow(Shot& shot, int row, bool withGround) const;   // a moving piece has no shadow
    void Draw(Shot& shot, int piece) const;
    void DrawLines(Shot& shot) const;

    Picture TakeStrip(const Frame& frame, int piece) const;

    const Mesh& mesh;
    Light light;
    Ground ground;
    std::vector<Shadows> sky;
    std::unique_ptr<Shadows> sun;
};
