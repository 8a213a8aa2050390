// All units that the player has. A tap leads to her own screen.
#pragma once

#include "ui/screen/ViewBase.h"

class PartsFilterlingButton;
class PartsUnitPlateController;

class ViewUnitTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsUnitPlateController> partsUnitPlateController;
    Ref<PartsFilterlingButton> filterlingButton;
};
