#include "outgame/gacha/GachaUtility.h"

#include "data/player/UserData.h"
#include "outgame/gacha/GachaResult.h"
#include "unit/UnitNotification.h"

void GachaUtility::ParseGachaResult(const List<InventoryInfo>& gachaRewardList)
{
    auto user = UserData::Instance();
    user->GachaResult->Reset();
    List<InventoryInfo> goods;
    for (const InventoryInfo& info : gachaRewardList) {
        GachaRewardInfo reward(info);
        user->GachaResult->GachaResultList.Add(reward);
        if (reward.IsNew()) {
            user->UpdateUnitParameter(info.UnitData);
            UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::SPECIFIC_EQUIP, info.Id, -1, true);
        } else if (reward.Type != GachaRewardInfo::GachaRewardType::CURRENCY)
            goods.Add(info);
    }
    user->UpdateUserInventoryByList(goods);
}
