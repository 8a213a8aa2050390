// The program's window: what the player does in it reaches Input, what happens to it the listeners. Without a screen
// there is none; everything here then does nothing.
#pragma once

#include "engine/base/Math.h"

#include <string>

struct SDL_Window;

namespace Window {

// A hidden one serves to draw pictures where there is no screen.
void Open(int width, int height, bool isHidden);
void Close();
bool IsShown();
SDL_Window* Handle();   // null when there is none, not even a hidden one
Vector2 PixelSize();

// Hands on what came since the last frame. While the window is out of sight this waits, as a device stops a program
// that nobody sees.
void HandleEvents();

void SetVSync(bool on);
void SetFullScreen(bool on);
void KeepAwake(bool on);
double RefreshTime();   // seconds for one picture of the display

std::string Clipboard();
void SetClipboard(const std::string& text);
void BeginTextInput(Rect field);
void EndTextInput();

}
