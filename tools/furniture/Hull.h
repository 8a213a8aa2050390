// The line around many points, without corners that hardly count.
#pragma once

#include "tools/furniture/Space.h"

#include <vector>

std::vector<ScreenPoint> HullAround(std::vector<ScreenPoint> points);
