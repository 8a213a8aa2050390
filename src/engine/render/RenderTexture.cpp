/*
 * Draws quads into a texture by way of an OpenGL framebuffer, which is made at the first use.
 * Clear, Draw and Pixels leave the card alone while it has no context; otherwise they select the
 * target first, and both kinds of Draw end in DrawQuads, which uploads the vertices and runs the
 * shader's passes. Colours lie in the target multiplied by their alpha, so Clear multiplies and
 * Pixels divides again.
 */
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
    // Asked before Get, since the texture need only be attached to a new framebuffer, which then
    // keeps it.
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
    // glClear obeys the colour mask, so one left narrowed by earlier drawing would keep old
    // channels.
    glColorMask(true, true, true, true);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void RenderTexture::Draw(Texture& picture, Rect place, Rect source, Color color, const Material* material)
{
    if (!Card::Context())
        return;
    SelectTarget();
    DrawSelected(picture, place, source, color, material, FromPixels());
}

void RenderTexture::Draw(Texture& picture, const std::vector<Vertex>& quads, const Material* material)
{
    // Vertices after the last full four are left out: seven make one quad.
    if (!Card::Context() || quads.size() < 4)
        return;
    SelectTarget();
    DrawQuads(picture, quads.data(), quads.size() / 4, material, FromPixels());
}

// The first row of a texture lies at the bottom of the card's coordinates.
Matrix4 RenderTexture::FromPixels() const
{
    return Matrix4::Orthographic(0, static_cast<float>(Width()), 0, static_cast<float>(Height()), -1, 1);
}

void RenderTexture::DrawSelected(Texture& picture, Rect place, Rect source, Color color, const Material* material,
                                 const Matrix4& toScreen)
{
    // With a negative width corner 1 lies left of corner 0 while the source still runs forwards,
    // which mirrors: {64, 32, -32, 32} goes from x = 64 to x = 32.
    auto corner = [&](float x, float y) {
        return Vertex{{place.x + x * place.width, place.y + y * place.height},
                      {source.x + x * source.width, source.y + y * source.height},
                      PackColor(color)};
    };
    const Vertex vertices[] = {corner(0, 1), corner(0, 0), corner(1, 0), corner(1, 1)};
    DrawQuads(picture, vertices, 1, material, toScreen);
}

void RenderTexture::DrawQuads(Texture& picture, const Vertex* vertices, size_t quadCount, const Material* material,
                              const Matrix4& toScreen)
{
    std::vector<uint32_t> indices;
    for (uint32_t first = 0; first < quadCount * 4; first += 4)
        for (uint32_t corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(first + corner);
    // A copy, because setting the texture would change the caller's material.
    Material painted = material ? Material(*material) : Material();
    painted.SetTexture(&picture);

    static CardMesh mesh;
    mesh.Select();
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(quadCount * 4 * sizeof(Vertex)), vertices, GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(),
                 GL_STREAM_DRAW);
    for (const Shader* shader = &painted.GetShader(); shader;) {
        shader = Program::Select(*shader, &painted, Program::PICTURES, toScreen, nullptr);
        mesh.DrawTriangles(0, static_cast<int>(indices.size()));
    }
}

void RenderTexture::Fill(Texture& picture, const Material* material)
{
    // Blending is on, so without this the old content would show through wherever the picture
    // isn't opaque.
    Clear();
    Draw(picture, {0, 0, static_cast<float>(Width()), static_cast<float>(Height())}, {0, 0, 1, 1}, WHITE, material);
}

Picture RenderTexture::Pixels() const { return Pixels(0, 0, Width(), Height()); }

Picture RenderTexture::Pixels(int x, int y, int partWidth, int partHeight) const
{
    Picture picture(partWidth, partHeight);
    if (!Card::Context())
        return picture;
    // Reading needs the framebuffer bound. This also changes the viewport, so whoever is drawing
    // elsewhere must select that target again.
    const_cast<RenderTexture*>(this)->SelectTarget();
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(x, y, partWidth, partHeight, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());

    // On the card colours are multiplied by their alpha.
    for (uint32_t& pixel : picture.pixels) {
        uint32_t alpha = pixel >> 24;
        // Nothing to divide by, or nothing to change.
        if (alpha == 0 || alpha == 255)
            continue;
        auto part = [&](int shift) {
            // Rounds to the nearest: 0x40 at alpha 0x80 gives (64 * 255 + 64) / 128 = 0x80.
            // Additive blending can leave a colour above its alpha, and without the limit it would
            // spill into the next channel.
            return std::min(((pixel >> shift & 0xFF) * 255 + alpha / 2) / alpha, 255u) << shift;
        };
        pixel = part(0) | part(8) | part(16) | alpha << 24;
    }
    return picture;
}
