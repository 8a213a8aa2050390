// The characters that the player lends his clan. Others fight with them, and they bring him gold.
#pragma once

#include "ui/screen/ViewBase.h"

class ClanSupportUnitPlate;
class CustomUIButton;
class PartsClanGreeting;

class ViewClanSupportSetting final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void Begin();

    Ref<PartsClanGreeting> greeting;
    List<Ref<ClanSupportUnitPlate>> plates;   // by their places
    Ref<CustomUIButton> howToButton, helpButton, shopButton;
};
