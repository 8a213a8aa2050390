/*
 * Keeps one OpenGL context and an off-screen picture that all cameras draw into. DrawFrame fills
 * this picture, Present stretches it into the window, and SavePicture reads it back, so its size
 * doesn't depend on the window's. Start must come first; without a context DrawFrame and Present
 * do nothing.
 */
#include "engine/render/Renderer.h"

#include "engine/app/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Card.h"
#include "engine/render/DrawList.h"
#include "engine/render/GlyphTextures.h"

#include <algorithm>
#include <fstream>

#include <SDL.h>

static SDL_Window* shownWindow = nullptr;
static SDL_GLContext openContext = nullptr;
static int contextCount = 0;
static bool isResting = false;
static int pictureWidth = 1280, pictureHeight = 720;
static std::unique_ptr<RenderTexture> lastPicture;

// The number grows with each successful Start, so whoever keeps it beside a name on the card can
// tell that the name belongs to an older context.
int Card::Context() { return openContext ? contextCount : 0; }

void Renderer::Start(SDL_Window* window)
{
    openContext = SDL_GL_CreateContext(window);
    if (!openContext)
        throw std::runtime_error(
            "the graphics card can't be used: " + std::string(SDL_GetError()) +
            "; is a driver for OpenGL ES 3 installed? Debian's package libgl1-mesa-dri has one that "
            "works everywhere");
    shownWindow = window;
    contextCount++;
    isResting = false;
}

void Renderer::Stop()
{
    if (openContext)
        SDL_GL_DeleteContext(std::exchange(openContext, nullptr));
    shownWindow = nullptr;
}

std::string Renderer::DeviceName()
{
    return openContext ? reinterpret_cast<const char*>(glGetString(GL_RENDERER)) : "";
}

void Renderer::Resize(int width, int height)
{
    // A texture of no width or height is refused, and LastFrame makes one of this size.
    pictureWidth = std::max(width, 1);
    pictureHeight = std::max(height, 1);
}

int Renderer::Width() { return pictureWidth; }
int Renderer::Height() { return pictureHeight; }
void Renderer::SetGlyphs(GlyphAtlas* atlas) { GlyphTextures::Use(atlas); }

RenderTexture& Renderer::LastFrame()
{
    // A new size replaces the object, so a reference from before is invalid afterwards.
    if (!lastPicture || lastPicture->Width() != pictureWidth || lastPicture->Height() != pictureHeight)
        lastPicture = std::make_unique<RenderTexture>(pictureWidth, pictureHeight);
    return *lastPicture;
}

void Renderer::DrawFrame()
{
    if (!openContext)
        return;
    DrawList::Current().callCount = 0;
    LastFrame().Clear(BLACK);
    const auto& cameras = Camera::All();
    for (size_t i = 0; i < cameras.size(); i++)   // an effect may switch one off
        cameras[i]->Render();
}

void Renderer::Rest(bool on) { isResting = on; }
bool Renderer::IsResting() { return isResting || !openContext; }

int Renderer::DrawCallCount() { return DrawList::Current().callCount; }

void Renderer::Present()
{
    if (!openContext)
        return;
    int width, height;
    SDL_GL_GetDrawableSize(shownWindow, &width, &height);
    Rect place = Screen::PlaceInWindow(width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glColorMask(true, true, true, true);
    // Clearing ignores the viewport, so the borders around the picture turn black as well.
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glViewport(static_cast<int>(place.x), static_cast<int>(place.y), static_cast<int>(place.width),
               static_cast<int>(place.height));
    glDisable(GL_BLEND);
    bool isSameSize = place.width == pictureWidth && place.height == pictureHeight;
    LastFrame().filter = isSameSize ? Texture::NEAREST : Texture::LINEAR;
    // The empty matrix leaves the place in the card's coordinates, where y = 1 is the top: from
    // there the height of -2 leads down, and the first row comes out at the top.
    RenderTexture::DrawSelected(LastFrame(), {-1, 1, 2, -2}, {0, 0, 1, 1}, WHITE, nullptr, {});
    SDL_GL_SwapWindow(shownWindow);
}

void Renderer::SavePicture(const std::string& path)
{
    std::ofstream file(path, std::ios::binary);
    // Flushed before the check, since a full disk may only show when the buffer is written.
    if (!(file << LastFrame().Pixels().EncodePng()).flush())
        throw std::runtime_error("the picture can't be written to '" + path + "'; does its folder exist?");
}
