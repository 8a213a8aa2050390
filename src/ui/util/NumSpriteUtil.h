// Numbers made of one sprite for each digit, aligned to the right.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Object.h"

#include <string>

class UISprite;

namespace NumSpriteUtil {

enum class NUMBER_SPRITE_TYPE { GOLD, WHITE, COMMON_GOLD, NUM };

// What the number doesn't need is hidden. A number with too many digits loses the last ones. The sprites take the size of
// their pictures if wanted.
void SetNumSprite(int number, NUMBER_SPRITE_TYPE spriteType, const List<Ref<UISprite>>& sprites, bool isAdjustTex);
void SetNumSprite(int number, const std::string& prefix, const List<Ref<UISprite>>& sprites);   // of the pictures' names
void SetFloorNumSprite(int number, NUMBER_SPRITE_TYPE spriteType, bool isFloorDisp, const List<Ref<UISprite>>& sprites,
                       bool isAdjustTex);   // "42f" when the floor is shown

}
