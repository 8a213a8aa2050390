// What a piece of furniture has made, and how much of it. When no more fits, its balloon is golden.
#pragma once

#include "modes/room/item/RoomItemIconBase.h"

class CustomUILabel;
enum class eInventoryType : int;

class RoomProductItemIcon final : public RoomItemIconBase {
public:
    void SetParam(eInventoryType type, int itemId, int parcelNum, int max);   // none: it is hidden
    void Hide();

private:
    void ShowNumber();

    Ref<CustomUILabel> productNumLabel;
    int currentProductNum = 0;
    std::string shownSkin;
};
