// The picture on the screen: what all cameras see, drawn once a frame.
#pragma once

#include "engine/render/RenderTexture.h"

struct SDL_Window;
class GlyphAtlas;

namespace Renderer {

// Opens the graphics card for this window, which has an OpenGL ES 3 context of SDL's. An error names the cure. Before,
// and in runs without a screen, everything else works and nothing is drawn.
void Start(SDL_Window* window);
void Stop();                // before the window is destroyed
std::string DeviceName();   // "" before the start

void Resize(int width, int height);   // of the picture
int Width();
int Height();

void SetGlyphs(GlyphAtlas* atlas);   // the letters of all texts

void DrawFrame();
int DrawCallCount();                         // of the last frame
void Present();                              // shows it in the window
void SavePicture(const std::string& path);   // writes it to a PNG file
RenderTexture& LastFrame();

// While nobody looks, as between the pictures of a script, whoever draws into a texture in each frame may leave it.
void Rest(bool on);
bool IsResting();

}
