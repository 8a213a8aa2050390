#include "outgame/item/ItemDetailInfo.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/render/Texture.h"
#include "player/UserData.h"
#include "ui/util/RewardUtility.h"

static std::string DescriptionOf(int itemId, eInventoryType type)
{
    auto master = MasterDataManager::Instance();
    if (type == eInventoryType::Gold)
        return ConstText::Name(eTextId::GOLD_DESCRIPTION);
    if (type == eInventoryType::Equip || type == eInventoryType::Design) {
        auto equipment = master->masterEquipmentData->Get(itemId);
        return equipment ? TextUtil::ReplaceNewLine(equipment->Description) : "";
    }
    auto item = master->masterItemData->Get(itemId);
    return item ? TextUtil::ReplaceNewLine(item->Description) : "";
}

ItemDetailInfo::ItemDetailInfo(int itemId, eInventoryType itemType)
    : Description(DescriptionOf(itemId, itemType)),
      PossessionNum(UserData::Instance()->SearchPossession(itemType, itemId))
{
    RewardUtility::GetRewardParam(itemId, itemType, [this](Ref<Texture> icon, const std::string& name, const std::string&) {
        ItemIcon = icon;
        ItemName = name;
    });
}
