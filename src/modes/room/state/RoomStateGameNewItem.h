// The player has taken something out of the warehouse or the shop, and looks for its place. What comes from the shop is
// paid only when he puts it down.
#pragma once

#include "modes/room/state/RoomStateGameItem.h"

class RoomStateGameSelectItemEnableMoveFromWarehouseOwn final : public RoomStateGameSelectItemEnableMoveFromAreaOwn {
public:
    explicit RoomStateGameSelectItemEnableMoveFromWarehouseOwn(RoomController& owner);

private:
    void OnClickItemBtnSet() override;
    void OnClickItemBtnCancel() override;
    void UseTheme();
};

class RoomStateGameSelectItemEnableMoveFromShopOwn final : public RoomStateGameSelectItemEnableMoveFromAreaOwn {
public:
    explicit RoomStateGameSelectItemEnableMoveFromShopOwn(RoomController& owner);

private:
    void OnClickItemBtnBuySet() override;
    void OnClickItemBtnBuyReceipt() override;
    void OnClickItemBtnCancel() override;
    void TakeOver(const RoomUserItem& bought);
    void ReturnToShop();
};
