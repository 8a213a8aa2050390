// Sizes and places pictures for the screen. Backgrounds are drawn in 4:3 and characters' pictures in 16:9; both cover
// the whole screen, whatever its shape.
#pragma once

#include "engine/ui/UITexture.h"

namespace UITextureFitting {

void FitBG(UITexture& picture);
void FitBGRotation(UITexture& picture);                        // for one that is turned by 90 degrees
void FitBGStillUnit(UITexture& picture, int displayOffsetY);   // the offset counts in full on the widest phones
void FitBGStillUnitRotation(UITexture& picture);
float StillOffsetY(int displayOffsetY);   // how much of that offset counts on this screen
bool FitBGFullPictureView(UITexture& picture, int width, int height);   // all of it; whether the height decides
void FitHorizontal(UITexture& picture, int width, int height);

float CalcEffectScale(int width);   // of the effects that lie on a background of this width

}
