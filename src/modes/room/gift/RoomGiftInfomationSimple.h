// The gift in the player's hand, while he chooses who gets it
#pragma once

#include "engine/scene/Component.h"
#include "ui/screen/UIThumbnailLoader.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

class RoomGiftInfomationSimple final : public Component {
public:
    void SetData(int giftId);
    Ref<CustomUIButton> BtnCancel() const { return buttonCancel; }
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> itemIcon;
    Ref<CustomUILabel> itemName, itemNum;
    Ref<CustomUIButton> buttonDetail, buttonCancel;

    UIThumbnailLoader thumbnailLoader;
};
