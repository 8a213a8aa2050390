// A texture that is drawn into: by a camera, or picture by picture.
#pragma once

#include "engine/base/Math.h"
#include "engine/render/Texture.h"

struct Vertex;

class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height);   // transparent
    ~RenderTexture() override;

    void Clear(Color color = TRANSPARENT);

    // Draws at once. The place is in pixels from the upper left corner, and a negative width or height mirrors; the
    // source is a part of the picture, from (0, 0) at its upper left corner to (1, 1). A material decides how, but its
    // own texture isn't asked for.
    void Draw(Texture& picture, Rect place, Rect source = {0, 0, 1, 1}, Color color = WHITE,
              const Material* material = nullptr);
    void Fill(Texture& picture, const Material* material = nullptr);   // replaces everything
    // Four vertices for each part, placed in the same pixels, in the order that drawables have.
    void Draw(Texture& picture, const std::vector<Vertex>& quads, const Material* material = nullptr);

    Picture Pixels() const override;   // waits for the graphics card
    Picture Pixels(int x, int y, int partWidth, int partHeight) const;

    // For drawing: what is drawn next goes here. Depth is only remembered for those who ask for it.
    void SelectTarget(bool withDepth = false);

    // What Draw does, but into whatever is selected. The matrix takes the place to the card's coordinates.
    static void DrawSelected(Texture& picture, Rect place, Rect source, Color color, const Material* material,
                             const Matrix4& toScreen);

private:
    static void DrawQuads(Texture& picture, const Vertex* vertices, size_t quadCount, const Material* material,
                          const Matrix4& toScreen);
    Matrix4 FromPixels() const;

    struct Target;
    std::unique_ptr<Target> target;
};
