// A button. A second tap waits until the first one has been seen.
#pragma once

#include "motion/ui/VxUIBase.h"

class VxButton final : public VxUIBase {
public:
    VxButton() { Switches(VxInputTypes::Touch).continuous = false; }
};
