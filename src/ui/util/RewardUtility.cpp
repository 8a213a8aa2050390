/*
 * Gives the words that go with rewards and currencies, and prepares rewards for being shown. Names
 * come from the master data where the id tells things apart, and from the fixed texts where the
 * kind says enough. GetRewardParam joins the name and the unit with the picture from RewardIcons.
 * Currencies have a full and a short name, and the full one falls back on the short one.
 */
#include "ui/util/RewardUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/InventoryInfo.h"
#include "data/ItemUtil.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterEmblemData.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/base/Dictionary.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

std::string RewardUtility::GetRewardName(int rewardId, eInventoryType rewardType)
{
    auto master = MasterDataManager::Instance();
    // The id is looked up for items, equipment, room items and emblems; the other kinds have the
    // same name whatever the id.
    switch (rewardType) {
    case eInventoryType::Item: {
        auto item = master->masterItemData->Get(rewardId);
        return item ? item->Name : "";
    }
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece: {
        auto equipment = ItemUtil::GetEquipmentData(rewardId);
        return equipment ? equipment->Name : "";
    }
    case eInventoryType::TeamExp:
        return ConstText::Name(eTextId::USER_EXP);
    case eInventoryType::Stamina:
        return ConstText::Name(eTextId::STAMINA);
    case eInventoryType::RoomItem: {
        auto item = master->masterRoomItem->Get(rewardId);
        return item ? item->name : "";
    }
    case eInventoryType::Jewel:
        return ConstText::Name(eTextId::JEWEL);
    case eInventoryType::Gold:
        return ConstText::Name(eTextId::GOLD);
    case eInventoryType::ArenaBattleNumber:
        return ConstText::Name(eTextId::PRESENT_ARENA_BATTLE_NUMBER);
    case eInventoryType::GrandArenaBattleNumber:
        return ConstText::Name(eTextId::PRESENT_GRAND_ARENA_BATTLE_NUMBER);
    case eInventoryType::Emblem: {
        auto emblem = master->masterEmblemData->Get(rewardId);
        // Unlike the other kinds that are looked up, an unknown emblem still gets a name, the
        // general title.
        return emblem ? emblem->emblem_name : ConstText::Name(eTextId::EMBLEM_TITLE);
    }
    default:
        return "";
    }
}

std::string RewardUtility::GetUnitName(int, eInventoryType rewardType)
{
    // The id plays no part. Gold, room items and units have no such word and end in the default.
    switch (rewardType) {
    case eInventoryType::Item:
    case eInventoryType::Equip:
    case eInventoryType::Jewel:
    case eInventoryType::Design:
    case eInventoryType::Piece:
    case eInventoryType::Emblem:
        return ConstText::Name(eTextId::ITEM_UNIT);
    case eInventoryType::TeamExp:
        return ConstText::Name(eTextId::EXP);
    case eInventoryType::Stamina:
        return ConstText::Name(eTextId::HEAL);
    case eInventoryType::ArenaBattleNumber:
    case eInventoryType::GrandArenaBattleNumber:
        return ConstText::Name(eTextId::COUNT);
    default:
        return "";
    }
}

void RewardUtility::GetRewardParam(int rewardId, eInventoryType rewardType, const PerformCalculation& callback)
{
    // These kinds have one picture each, so their id is of no use and 0 is passed instead.
    bool isOneOfAKind = rewardType == eInventoryType::TeamExp || rewardType == eInventoryType::Stamina ||
                        rewardType == eInventoryType::ArenaBattleNumber ||
                        rewardType == eInventoryType::GrandArenaBattleNumber;
    // Called once, before this returns, so the callback must not be empty. The strings live only
    // as long as the call, and a callback that keeps them has to copy them. Rarity and isInvalid
    // stay at their defaults, so a unit's icon is that of rarity 1.
    callback(ResourceDefine::GetRewardIconTexture(isOneOfAKind ? 0 : rewardId, rewardType),
             GetRewardName(rewardId, rewardType), GetUnitName(rewardId, rewardType));
}

List<InventoryInfo> RewardUtility::CreateRewardinfoListForDisplay(const List<InventoryInfo>& rewards)
{
    // Indexes rather than pointers, since the entries may move in memory while the result grows.
    Dictionary<int, int> places;   // in the result, by id
    List<InventoryInfo> result;
    for (const InventoryInfo& reward : rewards) {
        // Entries stay in the order in which their ids first came up. Ids 5, 7, 5 with 2, 1, 3
        // received become 5 with 5 and 7 with 1. Only the id is compared, and the type and the
        // other fields are those of the first entry. Count isn't added up either, except for
        // experience.
        if (const int* place = places.TryGet(reward.Id)) {
            if (reward.Type == eInventoryType::TeamExp)   // of which the count is shown
                result[*place].Count += reward.Count;
            result[*place].Received += reward.Received;
            continue;
        }
        places.Add(reward.Id, result.Count());
        result.Add(reward);
    }
    return result;
}

eTextId RewardUtility::getCurrencyNameTextId(eCurrencyId currencyId)
{
    // Listed are the currencies whose full name differs from the short one. Dungeon coins are
    // DUNGEON_COIN here but COIN_LABEL in short. Room coins aren't listed and get ROOM_COIN from
    // the short names, and gold gets GOLD in the same way.
    switch (currencyId) {
    case eCurrencyId::DungeonCoin:
        return eTextId::DUNGEON_COIN;
    case eCurrencyId::ArenaCoin:
        return eTextId::ARENA_COIN;
    case eCurrencyId::GrandArenaCoin:
        return eTextId::GRAND_ARENA_COIN;
    case eCurrencyId::ClanCoin:
        return eTextId::CLAN_COIN;
    case eCurrencyId::CounterStopCoin:
        return eTextId::COUNTER_STOP_COIN;
    case eCurrencyId::PaidJewel:
        return eTextId::PAID_JEWEL;
    case eCurrencyId::FreeJewel:
        return eTextId::FREE_JEWEL;
    default:
        return getCurrencyShortNameTextId(currencyId);
    }
}

eTextId RewardUtility::getCurrencyShortNameTextId(eCurrencyId currencyId)
{
    // Five kinds of coins share one label, so this text alone doesn't tell them apart. An unknown
    // currency gives NONE, for the full name as well.
    switch (currencyId) {
    case eCurrencyId::DungeonCoin:
    case eCurrencyId::ArenaCoin:
    case eCurrencyId::GrandArenaCoin:
    case eCurrencyId::ClanCoin:
    case eCurrencyId::CounterStopCoin:
        return eTextId::COIN_LABEL;
    case eCurrencyId::MemoryPieceCoin:
        return eTextId::EXTRA_COIN;
    case eCurrencyId::RoomCoin:
        return eTextId::ROOM_COIN;
    case eCurrencyId::AllJewel:
    case eCurrencyId::PaidJewel:
    case eCurrencyId::FreeJewel:
        return eTextId::JEWEL;
    case eCurrencyId::GoldIdAll:
    case eCurrencyId::GoldIdPay:
    case eCurrencyId::GoldIdFree:
        return eTextId::GOLD;
    default:
        return eTextId::NONE;
    }
}

std::string RewardUtility::GetCurrencyName(eCurrencyId currencyId)
{
    return ConstText::Name(getCurrencyNameTextId(currencyId));
}

std::string RewardUtility::GetCurrencyShortName(eCurrencyId currencyId)
{
    return ConstText::Name(getCurrencyShortNameTextId(currencyId));
}

std::string RewardUtility::GetNotificationNumIconText(int num)
{
    constexpr int NOTIFICATION_DISPLAY_NUM_ICON_MAX = 99;
    // 99 is still written out, and from 100 on the fixed text takes its place.
    return num <= NOTIFICATION_DISPLAY_NUM_ICON_MAX ? std::to_string(num)
                                                    : ConstText::Name(eTextId::HOME_ICON_DISP_COUNT_MAX);
}

void RewardUtility::SetCurrencyChangeLabel(CustomUILabel& beforeLabel, CustomUILabel& afterLabel, int64_t beforeValue,
                                           int64_t diff)
{
    beforeLabel.SetTextCurrency(beforeValue);
    // The difference has a sign: 500 and -200 show 500 and 300, the latter as a decrement. A
    // difference of 0 is coloured as an increment.
    afterLabel.SetTextCurrency(beforeValue + diff, diff < 0 ? eColorGradation::Decrement : eColorGradation::Increment);
}
