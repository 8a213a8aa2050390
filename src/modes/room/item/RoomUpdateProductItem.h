// Counts what furniture has made by the server's clock, and shows it: in a balloon, and on the furniture itself.
#pragma once

#include "engine/base/Object.h"
#include "modes/room/item/RoomUpdateBase.h"

class RoomItemFloorProductItem;
class RoomProductItemIcon;
namespace Master {
struct RoomEffectRewardGet;
}

class RoomUpdateProductItem final : public RoomUpdateBase {
public:
    explicit RoomUpdateProductItem(RoomItemFloorProductItem& item);

    void Update() override;
    void UpdateProductItemParam();   // after the server has told something new, or for another level

    int CalcProductItemReceiveTime() const;   // seconds until there is one more
    int ProductNum() const { return productNum; }
    Ref<const Master::RoomEffectRewardGet> MasterReward() const { return masterReward; }
    Ref<RoomProductItemIcon> ItemIcon() const { return itemIcon; }

private:
    int CalcProductItemNum() const;
    void Show();

    RoomItemFloorProductItem& item;
    Ref<const Master::RoomEffectRewardGet> masterReward;
    Ref<RoomProductItemIcon> itemIcon;
    int productNum = 0;
};
