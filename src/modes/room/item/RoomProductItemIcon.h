// What a piece of furniture has made, and how much of it. When no more fits, its balloon is golden.
#pragma once

#include "modes/room/item/RoomItemIconBase.h"

class CustomUILabel;
enum class eInventoryType : int;

class RoomProductItemIcon final : public RoomItemIconBase {
public:
    void SetParam(eInventoryType type, int itemId, int parcelNum, int max);   // none: it is hidden

private:
    void Hide();
    void ShowNumber(int parcelNum);

    Ref<CustomUILabel> productNumLabel;
    std::string shownSkin;
};
