/*
 * Links a room item to its rows in other tables and works out when the newest open sale began. The
 * links are looked up afresh through MasterDataManager on each call, and a missing row gives a
 * null Ref. The sales are gathered once and kept in shopInfoDict.
 */
#include "data/master/room/MasterRoomItem.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomChange.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomEffectRewardGet.h"
#include "data/master/room/MasterRoomSetup.h"

#include <algorithm>

Ref<const Master::RoomSetup> Master::RoomItem::SetupParam() const
{
    return MasterDataManager::Instance()->masterRoomSetup->Get(id);
}

Ref<const Master::RoomEffect> Master::RoomItem::EffectParam() const
{
    return MasterDataManager::Instance()->masterRoomEffect->Get(effectID1);
}

Ref<const Master::RoomChange> Master::RoomItem::ChangeParam() const
{
    return MasterDataManager::Instance()->masterRoomChange->Get(id);
}

int Master::RoomItem::ChangeId() const
{
    auto change = ChangeParam();
    return change ? change->changeId : 0;
}

std::string Master::RoomItem::ChangeStart() const
{
    auto change = ChangeParam();
    return change ? change->changeStart : "";
}

std::string Master::RoomItem::ChangeEnd() const
{
    auto change = ChangeParam();
    return change ? change->changeEnd : "";
}

// Null if no row has this pair, as with a rewardGet of 0 or a level that the table lacks, so
// callers have to check.
Ref<const Master::RoomEffectRewardGet> Master::RoomEffect::GetRewardGet(int level) const
{
    return MasterDataManager::Instance()->masterRoomEffectRewardGet->Get(rewardGet, level);
}

static Dictionary<std::string, MasterRoomItem::ShopInfo> FindSales(MasterRows<Master::RoomItem> items)
{
    Dictionary<std::string, MasterRoomItem::ShopInfo> sales;
    // Only the first item of a period counts: with prices -1 and then 10 for the same times, the
    // sale keeps -1 and is passed over later.
    for (auto item : items)
        if (std::string period = item->shopStart + item->shopEnd; !sales.ContainsKey(period))
            sales.Add(period,
                      {TimeUtil::ToUnixTime(item->shopStart), TimeUtil::ToUnixTime(item->shopEnd), item->costItemNum});
    return sales;
}

int64_t MasterRoomItem::CalcLatestShopStartUnixTime(int64_t nowUnixTime)
{
    // Once filled, the sales are not gathered again, so later changes to the rows would go
    // unnoticed.
    if (shopInfoDict.Count() == 0)
        shopInfoDict = FindSales(dictionary());
    int64_t latest = 0;
    // Both ends are inclusive, and a price of 0 still counts as sold.
    for (const auto& [period, sale] : shopInfoDict)
        if (sale.StartUnixTime <= nowUnixTime && (sale.EndUnixTime <= 0 || sale.EndUnixTime >= nowUnixTime) &&
            sale.CostItemNum >= 0)
            latest = std::max(latest, sale.StartUnixTime);
    return latest;
}
