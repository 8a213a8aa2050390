// What banners and mission lists share about events.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Object.h"

class CustomUILabel;

namespace EventUtility {

// Shows the texts in a row around x = 0, each on a label of its own. There are at least as many labels.
void BannerLabelsAlignment(const List<Ref<CustomUILabel>>& labels, const List<std::string>& texts);

}
