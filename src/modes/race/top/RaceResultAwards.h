// The player's runner with the place that he has reached, and what it gives
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;

class RaceResultAwards final : public Component {
public:
    void Init(int unitId, int rank);

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> unitNameLabel, jewelNumLabel;
    Ref<SceneObject> unitRoot;
    Ref<UISprite> rankSprite;
    float unitScale = 1;
    int unitDepth = 1;
};
