// Solid things as triangles, with what they are made of.
#pragma once

#include "tools/drawing/Curves.h"
#include "tools/furniture/Space.h"

#include <string>
#include <vector>

// Color, and the pattern in it. Patterns lie on the sides of a thing, in units.
struct Material {
    Vector color, other;        // red, green and blue; the other is for the pattern
    std::string pattern;        // "" for none
    float step = 8, run = 40;   // how large the pattern is, across and along
    float glow = 0;             // 1: as bright as it is, whatever the light
    float gleam = 0;            // how much light the edge of polished things throws back
    float line = 1;             // how strong its outline is
};

struct Mesh {
    struct Corner {
        Vector at, normal;
        Vector local, localNormal;   // before the thing was put in its place, for its pattern
    };
    struct Triangle {
        int corners[3];
        int material, thing;   // between two things lies a line
        int piece;             // 0: the one that stands still
    };
    std::vector<Corner> corners;
    std::vector<Triangle> triangles;
    std::vector<Material> materials;
    struct Lamp {
        Vector at, color;
        float reach;
    };
    std::vector<Lamp> lamps;

    int things = 0;
    int piece = 0;
    Place place;   // of what comes next

    void Begin(const Material& material);   // a new thing
    std::string Bytes() const;              // the same for what looks the same

    static constexpr int ALL = -1;   // pieces
    Edges Around(int piece = ALL) const;

    void AddBox(Vector from, Vector to, float round, float puff);
    void AddBall(Vector middle, Vector radius);
    void AddTurned(Vector at, const Points& profile, int sides);            // radius and height of its edge
    void AddTube(const std::vector<Vector>& way, float thick, float end);   // thin towards its end
    void AddLeaf(const std::vector<Vector>& way, float wide, float fold);   // pointed
    void AddPlate(const Points& edge, char across, Vector at, float deep,
                  float round);   // across: the axis it is thin on

private:
    int Add(Vector at, Vector normal);
    void Quad(int a, int b, int c, int d);
    void Grid(int first, int across, int along, bool isClosed);
};
