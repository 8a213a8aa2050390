// Which pictures with advice help the player after a defeat.
#pragma once

#include "engine/base/List.h"

namespace DefeatTips {

constexpr int MISSION_TIPS_IMAGE_ID = 16;   // leads to the missions; all others lead to the characters

List<int> ThatSuit();   // the player as far as he has come
int Choose();           // any of them; 0 without one

}
