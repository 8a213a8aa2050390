#include "engine/render/RenderTexture.h"

#include "engine/render/Card.h"
#include "engine/render/Drawable.h"
#include "engine/render/Program.h"

#include <algorithm>

struct RenderTexture::Target {
    CardFrame frame;
    CardDepth depth;
};

RenderTexture::RenderTexture(int width, int height) : Texture(width, height), target(std::make_unique<Target>()) {}
RenderTexture::~RenderTexture() = default;

void RenderTexture::SelectTarget(bool withDepth)
{
    bool isNew = !target->frame.IsMade();
    unsigned texture = isNew ? NameOnCard() : 0;
    glBindFramebuffer(GL_FRAMEBUFFER, target->frame.Get());
    if (isNew)
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    if (withDepth && !target->depth.IsMade()) {
        glBindRenderbuffer(GL_RENDERBUFFER, target->depth.Get());
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, Width(), Height());
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, target->depth.Get());
    }
    glViewport(0, 0, Width(), Height());
    glEnable(GL_BLEND);
}

void RenderTexture::Clear(Color color)
{
    if (!Card::Context())
        return;
    SelectTarget();
    glColorMask(true, true, true, true);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void RenderTexture::Draw(Texture& picture, Rect place, Rect source, Color color, const Material* material)
{
    if (!Card::Context())
        return;
    SelectTarget();

    // The first row of a texture lies at the bottom of the card's coordinates.
    Matrix4 toScreen = Matrix4::Orthographic(0, static_cast<float>(Width()), 0, static_cast<float>(Height()), -1, 1);
    DrawSelected(picture, place, source, color, material, toScreen);
}

void RenderTexture::DrawSelected(Texture& picture, Rect place, Rect source, Color color, const Material* material,
                                 const Matrix4& toScreen)
{
    auto corner = [&](float x, float y) {
        return Vertex{{place.x + x * place.width, place.y + y * place.height},
                      {source.x + x * source.width, source.y + y * source.height},
                      PackColor(color)};
    };
    const Vertex vertices[] = {corner(0, 1), corner(0, 0), corner(1, 0), corner(1, 1)};
    const uint32_t indices[] = {0, 1, 2, 0, 2, 3};
    Material painted = material ? Material(*material) : Material();
    painted.SetTexture(&picture);

    static CardMesh mesh;
    mesh.Select();
    glBufferData(GL_ARRAY_BUFFER, sizeof vertices, vertices, GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, sizeof indices, indices, GL_STREAM_DRAW);
    for (const Shader* shader = &painted.GetShader(); shader;) {
        shader = Program::Select(*shader, &painted, Program::PICTURES, toScreen, nullptr);
        mesh.DrawTriangles(0, 6);
    }
}

void RenderTexture::Fill(Texture& picture, const Material* material)
{
    Clear();
    Draw(picture, {0, 0, static_cast<float>(Width()), static_cast<float>(Height())}, {0, 0, 1, 1}, WHITE, material);
}

Picture RenderTexture::Pixels() const { return Pixels(0, 0, Width(), Height()); }

Picture RenderTexture::Pixels(int x, int y, int partWidth, int partHeight) const
{
    Picture picture(partWidth, partHeight);
    if (!Card::Context())
        return picture;
    const_cast<RenderTexture*>(this)->SelectTarget();
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(x, y, partWidth, partHeight, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());

    // On the card colours are multiplied by their alpha.
    for (uint32_t& pixel : picture.pixels) {
        uint32_t alpha = pixel >> 24;
        if (alpha == 0 || alpha == 255)
            continue;
        auto part = [&](int shift) {
            return std::min(((pixel >> shift & 0xFF) * 255 + alpha / 2) / alpha, 255u) << shift;
        };
        pixel = part(0) | part(8) | part(16) | alpha << 24;
    }
    return picture;
}
