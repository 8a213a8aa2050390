// Whatever shows one item of a scroll list: plates and icons.
#pragma once

#include "engine/scene/Component.h"

class CustomUIScrollContentObject : public Component {};

using ScrollContents = List<Ref<CustomUIScrollContentObject>>;
