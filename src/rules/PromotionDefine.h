// What stands for each rank: a colour and a frame.
#pragma once

#include <string>

enum class eColorGradation : int;

namespace PromotionDefine {

eColorGradation GradationOf(int rank);
std::string GetRankBgSpriteName(int rank);
std::string GetRankBgPlateSpriteName(int rank);
std::string GetPromotionLevelFrameSpriteName(int rank);   // around a unit's icon

int GetPromotionLimit(int unitId);   // how many ranks it has

}
