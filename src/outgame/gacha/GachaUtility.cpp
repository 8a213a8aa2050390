/*
 * Keeps one saved time, the newest start of a gacha that the player has seen, and compares the
 * master data with it to tell whether something new has begun. Seeing the gachas moves that time
 * forward, which silences the notice until a later start. The answer to a draw is also split here:
 * all of it goes into the last result, new units to the player's units, and goods to his
 * inventory.
 */
#include "outgame/gacha/GachaUtility.h"

#include "core/save/SaveDataManager.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "data/player/UserData.h"
#include "data/player/UserUtil.h"
#include "outgame/gacha/GachaResult.h"
#include "unit/UnitNotification.h"

// The footer announces neither those that are always there nor festivals, which have a balloon of their own.
bool GachaUtility::NewGachaEventNotification()
{
    using enum GachaDefine::eGachaType;
    int64_t now = UserData::Instance()->NowUnixTime();
    for (auto gacha : MasterDataManager::Instance()->masterGachaData->dictionary()) {
        GachaDefine::eGachaType type = GetGachaType(gacha->gacha_id);
        if (type == NORMAL || type == PLATINUM || type == FESTIVAL || gacha->start_time.empty() ||
            gacha->end_time.empty() || !UserUtil::IsWithinTheTimeLimit(now, gacha->start_time, gacha->end_time))
            continue;
        // A start equal to the saved time counts as seen: with 1000 saved, a gacha from 1000 is
        // old and one from 1001 is new.
        if (TimeUtil::ToUnixTime(gacha->start_time) > SaveDataManager::Instance()->GachaUpdateLastestNewUnixTime())
            return true;
    }
    return false;
}

void GachaUtility::ResetGachaUpdateLastestNewUnixTime()
{
    using enum GachaDefine::eGachaType;
    auto save = SaveDataManager::Instance();
    int64_t now = UserData::Instance()->NowUnixTime(), latest = save->GachaUpdateLastestNewUnixTime();
    for (auto gacha : MasterDataManager::Instance()->masterGachaData->dictionary()) {
        GachaDefine::eGachaType type = GetGachaType(gacha->gacha_id);
        int64_t start = TimeUtil::ToUnixTime(gacha->start_time);
        // Festivals count here although the notice skips them. Starts still to come don't count,
        // or they would never be announced.
        if (type != NORMAL && type != PLATINUM && start <= now)
            latest = std::max(latest, start);
    }
    // Nothing newer has begun, so the save isn't written again.
    if (latest == save->GachaUpdateLastestNewUnixTime())
        return;
    save->SetGachaUpdateLastestNewUnixTime(latest);
    save->Save();
}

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
    // Goods are collected in the loop and handed over in one call; the list is empty if the draw
    // brought nothing but new units and money.
    user->UpdateUserInventoryByList(goods);
}
