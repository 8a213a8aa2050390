// Furniture that makes something while the player is away. One sees on it how much there is, if it is drawn so.
#pragma once

#include "modes/room/item/RoomItemFloorLevelUp.h"

class RoomUpdateProductItem;
enum class eSkeletonSkinId : int;

class RoomItemFloorProductItem final : public RoomItemFloorLevelUp {
public:
    eType Type() const override { return eType::FloorProductItem; }

    // Nothing in other players' rooms
    int ProductNum() const;
    int ReceiptTime() const;   // seconds until there is one more

    void PlayWaitAnimeAndSkin() override;
    Ref<RoomItemIconBase> TouchedIcon(Vector2 place) const override;
    void UpdateConnect() override;

private:
    void CreateObject() override;
    void SetObjectSortDepth(int depth) override;
    eSkeletonSkinId QuantitySkinId() const;

    RoomUpdateProductItem* updateProductItem = nullptr;
};
