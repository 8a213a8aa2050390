// What banners and mission lists share about events.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Object.h"

class CustomUILabel;
enum class eSystemId : int;

namespace EventUtility {

// Whether a part of an event is open. Other features are none: that is told, too.
bool IsReleasedEventContent(eSystemId systemId, bool& isEventSystemId);

// Shows the texts in a row around x = 0, each on a label of its own. There are at least as many labels.
void BannerLabelsAlignment(const List<Ref<CustomUILabel>>& labels, const List<std::string>& texts);

}
