// How a series of battles stands: a flag for each that was won or lost, and one for each that is still to come.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class UISprite;

class PartsCrownIcon final : public Component {
public:
    void UpdateStatus();   // by the fight in the grand arena
    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> undicidedFlags;
    List<Ref<UISprite>> winLoseFlagSprites;
    List<Ref<SceneObject>> arrows;   // on the battle that comes next
};
