// Stands in for a screen that can't be shown: says which it is, and leads back.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;

class ViewStandIn final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> panel;
    Ref<CustomUILabel> nameLabel;
    Ref<CustomUIButton> backButton;
};
