// Stands in for the screens that don't exist yet, and for one that can't be shown: says which it is, and leads back.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;

class ViewStandIn final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }

    void SetIsBroken(bool broken) { isBroken = broken; }

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> panel;
    Ref<CustomUILabel> nameLabel, messageLabel;
    Ref<CustomUIButton> backButton;
    bool isBroken = false;
};
