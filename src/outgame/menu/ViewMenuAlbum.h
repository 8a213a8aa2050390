// The way to the albums: memories, characters, terms and items.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
enum class eViewId : int;

class ViewMenuAlbum final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void onClickButton(eViewId view);

    Ref<CustomUIButton> albumButton, peopleButton, termButton, itemButton;
};
