// All units: those whom the player has, and those who are still to come. A tap leads to her own screen, or to what brings her.
#pragma once

#include "ui/screen/ViewBase.h"

class PartsUnitPlateController;

class ViewUnitTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void ExplainMemories();
    void GoOnLooking();

    Ref<PartsUnitPlateController> partsUnitPlateController;
};
