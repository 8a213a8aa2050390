// A piece of landscape, put together from the pictures of an atlas. All of them are drawn as a camera sees them that
// looks down by 30 degrees. When it rises, ground opens, walls shorten, and figures and discs turn to it:
//
//     .Scenery atlas=worlds
//         pieces sprite=isle_rock kind=WALL
//         pieces sprite=isle_grass kind=GROUND
//         pieces sprite=tree at=-20,6 sway=2
//
// Later pieces lie over earlier ones. Pieces of several objects lie behind each other as the objects do.
#pragma once

#include "engine/base/List.h"
#include "engine/render/MeshRenderer.h"

class Atlas;

struct SceneryPiece {
    // Figures stand on their foot, discs are held by their middle; walls and what hangs, from their upper edge.
    NAMED_ENUM_IN_CLASS(Kind, FIGURE, DISC, HANGING, GROUND, WALL)

    std::string sprite;
    Kind kind = Kind::FIGURE;
    Vector2 at;            // on the ground, as seen on the picture
    float up = 0;          // above that
    float size = 1;        // of the picture's natural one; below 0 it is mirrored
    float wide = 1;        // its width on top of that
    float angle = 0;       // degrees, clockwise
    Color color = WHITE;

    // Small movements, there and back within a period of so many seconds
    float period = 4;
    Vector3 move;          // to the side, up and away: in a circle if two of them are set
    float sway = 0;        // degrees
    float glimmer = 0;     // the part by which it fades
    float turn = 0;        // degrees a second, always on
    float flap = 0;        // times a second that it folds and opens, such as wings

    float start = 0;       // the part of the period that it is ahead of others

    // Along a way within each period, unseen where it begins and ends, such as smoke
    Vector3 way;           // to the side, up and away
    float grow = 1;        // its size at the end

    void Fields(FieldList& list);
};

class Scenery final : public MeshRenderer {
public:
    void Fields(FieldList& list) override;

private:
    void OnEnable() override;
    void LateUpdate() override;
    void Fill(std::vector<Vertex>& vertices) override;
    bool IsMoving() const override { return isMoving; }
    void Add(const SceneryPiece& piece, float time, std::vector<Vertex>& vertices) const;

    Ref<Atlas> atlas;
    List<SceneryPiece> pieces;
    bool isLight = false;   // is added to what lies behind it

    std::unique_ptr<Material> lightMaterial;
    bool isMoving = false;
    Vector3 upwards;        // for whoever looks
};
