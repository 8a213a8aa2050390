/*
 * Finds the picture for a reward or a currency, in two ways. A currency id leads to a sprite of
 * the common atlas, and the sprite to its name. A reward's id and kind lead to a loaded texture,
 * for which some ids are first replaced by that of a shared picture. Ids and kinds without a
 * picture end in INVALID_VALUE, an empty name or null, which the caller has to expect.
 */
#include "ui/util/RewardIcons.h"

#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterEmblemMissionRewardData.h"
#include "data/master/emblem/MasterRizuzuzEmblemMissionReward.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/render/Texture.h"
#include "resource/ResourceIcons.h"
#include "ui/unit/UnitPresentation.h"

using ResourceDefine::eCommonAtlas;

std::string ResourceDefine::Name(eCommonAtlas sprite)
{
    using enum eCommonAtlas;
    // The three IMG_JOB_SPRITE_NAME values and INVALID_VALUE have no entry and get the empty name.
    // MEMORY_PIECE_COIN and HISEKI share a sprite, so a name doesn't lead back to one value.
    static const Dictionary<eCommonAtlas, std::string> NAMES = {
        {DUNGEON_COIN, "common_icon_dungeon_coin"},
        {ARENA_COIN, "common_icon_arena_coin"},
        {GRAND_ARENA_COIN, "common_icon_grandarena_coin"},
        {MEMORY_PIECE, "common_icon_piece"},
        {MEMORY_PIECE_COIN, "common_icon_hiseki"},
        {HISEKI, "common_icon_hiseki"},
        {GOLD, "common_icon_gold"},
        {JEWEL, "common_icon_jewel"},
        {ROOM_COIN, "common_icon_room_coin"},
        {COOP_COIN, "common_icon_coop_coin"},
        {IMG_COMMON_UNIT_BG, "common_unit_bg"},
        {IMG_COMMON_UNIT_BG_DISABLE, "common_unit_bg_disable"},
        {IMG_COMMON_STAR_OFF, "common_star_off"},
        {IMG_COMMON_STAR_ON, "common_star_on"},
        {IMG_COMMON_POSITION_FRONT, "common_unit_status_front"},
        {IMG_COMMON_POSITION_MIDDLE, "common_unit_status_middle"},
        {IMG_COMMON_POSITION_BACK, "common_unit_status_back"},
        {IMG_COMMON_BATTLESTYLE_FRONT, "common_unit_icon_front"},
        {IMG_COMMON_BATTLESTYLE_MIDDLE, "common_unit_icon_middle"},
        {IMG_COMMON_BATTLESTYLE_BACK, "common_unit_icon_back"},
        {IMG_COMMON_STAR_LARGE_OFF, "common_star_l_off"},
        {IMG_COMMON_STAR_LARGE_ON, "common_star_l_on"},
        {TICKET, "icon_ticket"},
        {TICKET_10, "icon_ticket_10consecutive"},
        {SKIP_TICKET, "icon_skipticket"},
        {COUNTUP, "common_icon_countup"},
        {COUNTDOWN, "common_icon_countdown"},
        {COUNTER_STOP_COIN, "common_icon_counter_stop_coin"},
    };
    return NAMES.Get(sprite, "");
}

eCommonAtlas ResourceDefine::CommonAtlasByCurrencyId(int currencyId)
{
    // The three jewel ids share a sprite, as do the three of gold. An id that isn't listed, such
    // as 90007, gives INVALID_VALUE, for which Name is empty.
    switch (currencyId) {
    case 91000:
    case 91001:
    case 91002:
        return eCommonAtlas::JEWEL;
    case 94000:
    case 94001:
    case 94002:
        return eCommonAtlas::GOLD;
    case 90002:
        return eCommonAtlas::DUNGEON_COIN;
    case 90003:
        return eCommonAtlas::ARENA_COIN;
    case 90004:
        return eCommonAtlas::GRAND_ARENA_COIN;
    case 90005:
        return eCommonAtlas::HISEKI;
    case 90006:
        return eCommonAtlas::COOP_COIN;
    case 90008:
        return eCommonAtlas::COUNTER_STOP_COIN;
    default:
        return eCommonAtlas::INVALID_VALUE;
    }
}

// The gifts of a family have one picture for each of their two kinds.
int ResourceDefine::CalcRewardIconId(int itemId)
{
    // The last digit is the kind: 64231 becomes 60001 and 64232 becomes 60002, while 64233 keeps
    // its own picture. So does 21001, which lies outside the range although it ends in 1.
    constexpr int FIRST = 60000, LAST = 69999;
    int kind = itemId % 10;
    return itemId >= FIRST && itemId <= LAST && (kind == 1 || kind == 2) ? FIRST + kind : itemId;
}

int ResourceDefine::ShownCurrencyId(int rewardId)
{
    // Free jewels and free gold take the id of the paid ones. Any other number passes unchanged,
    // even one that is no currency, as the enum can hold every int.
    switch (static_cast<eCurrencyId>(rewardId)) {
    case eCurrencyId::FreeJewel: return static_cast<int>(eCurrencyId::PaidJewel);
    case eCurrencyId::GoldIdFree: return static_cast<int>(eCurrencyId::GoldIdPay);
    default: return rewardId;
    }
}

Ref<Texture> ResourceDefine::LoadRewardItemIconTexture(int rewardId)
{
    return ResourceIcons::LoadIconItemImmediately(CalcRewardIconId(rewardId));
}

static int EmblemIcon(int rewardId)
{
    auto master = MasterDataManager::Instance();
    // 0 means that the first table has no icon for this reward. Then the answer of the second one
    // counts, whatever it is.
    int icon = master->masterEmblemMissionRewardData->GetIconTypeIdFromRewardId(rewardId);
    return icon ? icon : master->masterRizuzuzEmblemMissionReward->GetIconTypeIdFromRewardId(rewardId);
}

Ref<Texture> ResourceDefine::GetRewardIconTexture(int rewardId, eInventoryType rewardType, int rarity, bool isInvalid)
{
    // The rarity matters for units alone, and isInvalid for equipment, designs and pieces. Kinds
    // with a fixed item number ignore the reward's id: any jewels show 91001, be they free or
    // paid.
    switch (rewardType) {
    case eInventoryType::Unit:
        return UnitUtility::LoadUnitIconTexture(rewardId, rarity);
    case eInventoryType::Item:
        return LoadRewardItemIconTexture(rewardId);
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece:
        return ResourceIcons::LoadIconEquipmentImmediately(rewardId, isInvalid);
    case eInventoryType::TeamExp:
        return ResourceIcons::LoadIconItemImmediately(92001);
    case eInventoryType::Stamina:
        return ResourceIcons::LoadIconItemImmediately(93001);
    case eInventoryType::RoomItem:
        return ResourceIcons::LoadIconRoomItemImmediaterly(rewardId);
    case eInventoryType::Jewel:
        return ResourceIcons::LoadIconItemImmediately(91001);
    case eInventoryType::Gold:
        return ResourceIcons::LoadIconItemImmediately(94001);
    case eInventoryType::ArenaBattleNumber:
        return ResourceIcons::LoadIconItemImmediately(95001);
    case eInventoryType::GrandArenaBattleNumber:
        return ResourceIcons::LoadIconItemImmediately(95002);
    case eInventoryType::Emblem:
        return ResourceIcons::LoadIconItemImmediately(EmblemIcon(rewardId));
    default:
        return nullptr;
    }
}

eInventoryType ResourceDefine::GetResourceTypeFromRewardId(int rewardId)
{
    // Only the equipment table is asked. An id it lacks counts as an item, even if no item has it,
    // and a unit's id isn't recognized as such.
    bool isEquipment = MasterDataManager::Instance()->masterEquipmentData->HasKey(rewardId);
    return isEquipment ? eInventoryType::Equip : eInventoryType::Item;
}

int ResourceDefine::GetResourceTypeFromItemType(int rewardId)
{
    // What goes in is the id of an item, not its type. The type comes from the master data.
    auto item = MasterDataManager::Instance()->masterItemData->Get(rewardId);
    return item ? item->Type : -1;
}
