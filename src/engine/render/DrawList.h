// What the cameras draw: all drawables in their order, and their vertices on the graphics card. A frame in which
// nothing changed sorts nothing, allocates nothing and sends no vertices.
#pragma once

#include "engine/render/Card.h"
#include "engine/render/Drawable.h"

class DrawList {
public:
    static DrawList& Current();

    void Update();   // after drawables changed, before they are drawn

    // Draws what lies on these layers into the selected target of this size.
    void Draw(const Matrix4& toScreen, int layers, int width, int height);
    int callCount = 0;

private:
    // Neighbours that are drawn at once.
    struct Run {
        const Material* material;
        const PropertyBlock* properties;
        const ClipRegion* clip;
        int needs;
        int firstIndex;

        bool Join(const Run& next);
    };

    bool StoreAll();
    bool Store(Drawable& drawable);
    void Send();
    void Plan(int layers);
    void AddIndices(const Drawable& drawable);

    std::vector<Vertex> vertices;   // as the card has them, in world space
    int used = 0;
    int packing = 0;   // counted up whenever all of them move
    int changedFrom = 0, changedTo = 0;
    int sentPacking = 0, sentContext = 0;

    std::vector<uint32_t> indices;
    std::vector<Run> runs;
    CardMesh mesh;
};
