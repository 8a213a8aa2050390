// Where the menu leads to whoever needs more: jewels, gold, stamina, and room for what his room can't hold.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;

class ViewJewelStore final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void ShowStorage();
    void onClickExtensionWarehouse();

    Ref<CustomUIButton> buttonBuyJewel, buttonRecoveryStamina, buttonBuyGold, buttonViewGold, buttonViewJewel,
        buttonExtensionWarehouse;
    Ref<CustomUILabel> labelExtensionWarehouseStorage;
    Ref<SceneObject> extensionWarehouseLockIcon;
};
