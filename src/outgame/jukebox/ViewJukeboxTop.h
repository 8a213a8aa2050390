// The jukebox: to his songs, or to those on sale.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;

class ViewJukeboxTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void ShowNews();

    Ref<CustomUIButton> changeMusicButton, purchaseMusicButton, howToButton, helpButton;
    Ref<SceneObject> changeNewIcon, purchaseNewIcon;
};
