// Shows the text of one label on a second one, always.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

class StoryDoubleLabel final : public Component {
public:
    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;

    Ref<CustomUILabel> baseTextLabel, doubleLabel;
};
