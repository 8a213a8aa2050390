// The way to distant floors: the whole tower as a bar. A mark shows where the player has to fight next.
#pragma once

#include "engine/ui/input/UISlider.h"

class CustomUIButton;
class ViewTowerTop;

class TowerSlider final : public UISlider {
public:
    void Init(Ref<ViewTowerTop> host);
    void SetupChallengeFloorIcon(int floorIdx, float rate);   // tapped, it leads to this floor
    void SetOnlyValue(float rate) { SetValue(rate, false); }   // the column has moved by itself

    void Fields(FieldList& list) override;

private:
    void OnValueChange();

    Ref<CustomUIButton> challengeFloorIcon;
    Ref<ViewTowerTop> towerTop;
};
