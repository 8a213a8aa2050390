// The chest beside the gold shop's list. With each purchase it opens: gold leaps out with up to three gifts, and the
// character whom the player likes best jumps for joy. Without its files only the character is there.
#pragma once

#include "engine/scene/Component.h"
#include "outgame/store/GoldShopHistory.h"

class UnitSkeletonController;
class VexelPlayer;
class VxObject;

class GoldShopChest final : public Component {
public:
    void Load(int sortOrder);   // hidden
    void Show();
    void Open(const List<AlchemyInventoryData>& gifts, bool isLast);
    void SetSpeed(float speed);
    void Unload();

    // How a gift is shown: as a coin, a memory, or anything else
    enum class eRewardUIType { Normal, MemoryPiece, Special };
    static eRewardUIType GetUIType(eInventoryType inventoryType, int inventoryId);

private:
    void LoadFavourite();
    void ShowGift(int slot, const AlchemyInventoryData& gift);
    void ShowNumber(VxObject& kind, const std::string& name, int count);

    Ref<VexelPlayer> player;
    Ref<UnitSkeletonController> unitSkeleton;
    int depth = 0;
};
