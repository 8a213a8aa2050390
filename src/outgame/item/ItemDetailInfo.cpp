/*
 * Fills one record from three sources. The player's data gives the count, a fixed text or a master
 * row gives the description and perhaps a price, and RewardUtility gives name and icon. All of
 * this starts in the constructor, so the record is a snapshot that doesn't follow later changes of
 * the inventory.
 */
#include "outgame/item/ItemDetailInfo.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/ItemUtil.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "engine/render/Texture.h"
#include "player/UserData.h"
#include "ui/util/RewardUtility.h"

// Of what has no row of its own
static eTextId DescriptionOf(eInventoryType type)
{
    switch (type) {
    case eInventoryType::Gold: return eTextId::GOLD_DESCRIPTION;
    case eInventoryType::Jewel: return eTextId::JEWEL_DESCRIPTION;
    case eInventoryType::TeamExp: return eTextId::TEAM_EXP_DESCRIPTION;
    case eInventoryType::Stamina: return eTextId::STAMINA_DESCRIPTION;
    case eInventoryType::ArenaBattleNumber: return eTextId::ARENA_CHALLENGE_NUMBER_DESCRIPTION;
    case eInventoryType::GrandArenaBattleNumber: return eTextId::GRAND_ARENA_CHALLENGE_NUMBER_DESCRIPTION;
    case eInventoryType::Emblem: return eTextId::MISSION_EMBLEM_ICON_INFO_TEXT;
    default: return eTextId::NONE;
    }
}

ItemDetailInfo::ItemDetailInfo(int itemId, eInventoryType itemType)
    : ItemId(itemId), ItemType(itemType), PossessionNum(UserData::Instance()->SearchPossession(itemType, itemId))
{
    const MasterDataManager& master = *MasterDataManager::Instance();
    // A type with a fixed text takes no master row at all, so its id doesn't matter here and its
    // price stays 0.
    if (eTextId description = DescriptionOf(itemType); description != eTextId::NONE) {
        Description = ConstText::Name(description);
    } else if (itemType == eInventoryType::RoomItem) {
        // The text is that of level 1. Without such a row it is empty.
        auto detail = master.masterRoomItemDetail->GetDataFromIdLevel(itemId, 1);
        Description = detail ? detail->name() : "";
    } else if (itemType == eInventoryType::Equip || itemType == eInventoryType::Design ||
               itemType == eInventoryType::Piece) {
        // All three types are looked up by the same kind of id. If there is no row, the
        // description stays empty and the price 0.
        if (auto equipment = ItemUtil::GetEquipmentData(itemId)) {
            Description = TextUtil::ReplaceNewLine(equipment->Description);
            SellPrice = equipment->SellPrice;
        }
    } else if (auto item = master.masterItemData->Get(itemId)) {
        Description = TextUtil::ReplaceNewLine(item->Description);
        // A material gets price 0 even if its row has one: with Price 50 it still shows 0.
        SellPrice = eItemType(item->Type) == eItemType::Material ? 0 : item->Price;
    }
    // The callback writes into this object. The item plates read icon and name right after
    // construction, so they rely on it having run by then.
    RewardUtility::GetRewardParam(itemId, itemType, [this](Ref<Texture> icon, const std::string& name, const std::string&) {
        ItemIcon = icon;
        ItemName = name;
    });
}
