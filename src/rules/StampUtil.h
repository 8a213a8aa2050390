// The stamps that players can send now.
#pragma once

#include "engine/base/List.h"

namespace StampUtil {

List<int> GetStampIds();   // in the order in which they are shown

}
