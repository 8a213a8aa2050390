// A unit's stars, power and HP, and what another star would make of them.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;

class PartsUnitDetailStatusEvolution final : public Component {
public:
    void SetUnitEvolutionParameter(int unitId);
    void Fields(FieldList& list) override;

private:
    List<Ref<UISprite>> spritesRarityEvolution, spritesRarityEvolutionPlus;
    Ref<CustomUILabel> labelPowerEvolution, labelHpEvolution;
    Ref<CustomUILabel> labelPowerEvolutionPlus, labelHpEvolutionPlus;
    List<Ref<SceneObject>> evolutionArrowObjects;   // between what is and what would be
};
