// The gift in the player's hand, while he chooses who gets it
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/screen/UIThumbnailLoader.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

class RoomGiftInfomationSimple final : public Component, private ManagerReferences {
public:
    void SetData(int giftId);
    Ref<CustomUIButton> BtnCancel() const { return buttonCancel; }
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }

    Ref<UITexture> itemIcon;
    Ref<CustomUILabel> itemName, itemNum;
    Ref<CustomUIButton> buttonDetail, buttonCancel;

    UIThumbnailLoader thumbnailLoader;
};
