#include "outgame/item/ItemDetailInfo.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/ItemUtil.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/render/Texture.h"
#include "player/UserData.h"
#include "ui/util/RewardUtility.h"

ItemDetailInfo::ItemDetailInfo(int itemId, eInventoryType itemType)
    : ItemId(itemId), ItemType(itemType), PossessionNum(UserData::Instance()->SearchPossession(itemType, itemId))
{
    if (itemType == eInventoryType::Gold) {
        Description = ConstText::Name(eTextId::GOLD_DESCRIPTION);
    } else if (itemType == eInventoryType::Equip || itemType == eInventoryType::Design) {
        if (auto equipment = ItemUtil::GetEquipmentData(itemId)) {
            Description = TextUtil::ReplaceNewLine(equipment->Description);
            SellPrice = equipment->SellPrice;
        }
    } else if (auto item = MasterDataManager::Instance()->masterItemData->Get(itemId)) {
        Description = TextUtil::ReplaceNewLine(item->Description);
        SellPrice = eItemType(item->Type) == eItemType::Material ? 0 : item->Price;
    }
    RewardUtility::GetRewardParam(itemId, itemType, [this](Ref<Texture> icon, const std::string& name, const std::string&) {
        ItemIcon = icon;
        ItemName = name;
    });
}
