// Where a unit stands in battle, as a plate with a word.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;
enum class eUnitBattlePos : int;

class PartsPositionPlate final : public Component {
public:
    void SetPosition(eUnitBattlePos position);   // all else counts as the front

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> baseSprite;
    Ref<CustomUILabel> positionLabel;
};
