// A hidden window to draw in, for one test.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/render/Renderer.h"

#include <SDL.h>

struct TestScreen {
    // The attributes have to be set before the window is created, since SDL chooses its pixel
    // format by them. The renderer starts once the window exists.
    TestScreen(int width, int height)
    {
        SDL_Init(SDL_INIT_VIDEO);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
        Renderer::Start(window);
        Renderer::Resize(width, height);
    }
    // Goes backwards: the renderer stops while its window still exists, and SDL ends last. Glyphs
    // and size are reset first, so that those of this test don't stay behind in the renderer.
    ~TestScreen()
    {
        Renderer::SetGlyphs(nullptr);
        Renderer::Resize(1280, 720);
        Renderer::Stop();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    // Of a pixel, from the upper left corner, as 0xRRGGBB.
    static uint32_t ColorAt(int x, int y, const RenderTexture& picture = Renderer::LastFrame())
    {
        uint32_t pixel = picture.Pixels(x, y, 1, 1).pixels[0];
        // Red is in the lowest byte of a pixel, so red and blue change places and alpha is
        // dropped: 0xFF0000FF becomes 0xFF0000.
        return (pixel & 0xFF) << 16 | (pixel & 0xFF00) | (pixel >> 16 & 0xFF);
    }

    SDL_Window* window;
};

inline void AddQuad(Drawable& drawable, Rect place, Rect uv, Color color, Vertex::Source source = Vertex::PICTURE,
                    int page = 0)
{
    // Goes round the quad from its corner at x = 0, y = 0. Pictures count their rows downwards, so
    // y = 0 gets the far end of uv and y = 1 its beginning.
    for (auto [x, y] : {std::pair(0, 0), {0, 1}, {1, 1}, {1, 0}})
        drawable.vertices.push_back({{place.x + x * place.width, place.y + y * place.height},
                                     {uv.x + x * uv.width, uv.y + (1 - y) * uv.height},
                                     PackColor(color),
                                     0,
                                     source,
                                     static_cast<uint16_t>(page)});
    drawable.Changed();
}
