// A flat sheet in space, such as water or ground: a texture is laid on it, once or many times, and may flow.
#pragma once

#include "engine/render/DrawnComponent.h"

class MeshRenderer : public DrawnComponent {
public:
    MeshRenderer();

    void SetColor(Color value);   // multiplies the picture
    Color GetColor() const { return color; }

    void Fields(FieldList& list) override;
    void TakeSize(Vector2 value) override { size = value; }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override;

    virtual void Fill(std::vector<Vertex>& vertices);
    virtual bool IsMoving() const { return flow != Vector2{}; }

    bool isStale = true;   // to be filled again
    Color color = WHITE;

private:
    Ref<Texture> texture;
    Vector2 size{100, 100};
    Vector2 tiling{1, 1};    // how often the picture lies on it
    Vector2 flow;            // pictures a second
    bool isUpright = false;  // stands instead of lying
    int placeVersion = -1;
};
