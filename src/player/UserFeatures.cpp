/*
 * Holds the parts of UserData that deal with shops, draws and events. The shop methods look
 * records up by system and slot and change them in place, so whoever shares such a record sees the
 * purchase. For the draws, setters work out flags from settings, master data and time, and a flag
 * stays as it is until its setter runs again. The loaded parameters used here, such as Shop and
 * CampaignGachaInfo, must be there before the calls.
 */
#include "core/time/TimeUtil.h"
#include "data/ArenaParameters.h"
#include "data/ShopRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "data/master/shop/MasterShopStaticPriceGroup.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/GachaRecords.h"
#include "rules/PresentInfo.h"
#include "rules/TutorialState.h"

Shared<ShopInfo> UserData::findShopInfo(eSystemId systemId) const
{
    for (const Shared<::ShopInfo>& shop : ShopInfo)
        if (eSystemId(shop->SystemId) == systemId)
            return shop;
    return nullptr;
}

Shared<ShopItem> UserData::findShopItem(eSystemId systemId, int slotId) const
{
    if (auto shop = findShopInfo(systemId))
        for (const Shared<ShopItem>& item : shop->ItemList)
            if (item->SlotId == slotId)
                return item;
    return nullptr;
}

// Only replaces a shop already listed for the same system; one that isn't listed is not added.
void UserData::SetShopInfo(const Shared<::ShopInfo>& info)
{
    for (Shared<::ShopInfo>& shop : ShopInfo)
        if (shop->SystemId == info->SystemId)
            shop = info;
}

// The price of the next exchange, where it rises; the old one when the table says no other.
static void RaisePrice(ShopItem& item)
{
    // ExchangeCount already includes the purchase just made, so after 5 exchanges the price of the
    // 6th is looked up.
    int next = item.ExchangeCount + 1;
    // The first row that fits wins; a negative buy_count_to means that the step has no upper end.
    for (auto step : MasterDataManager::Instance()->masterShopStaticPriceGroup->dictionary())
        if (step->price_group_id == item.PriceGroup && step->buy_count_from <= next &&
            (step->buy_count_to < 0 || step->buy_count_to >= next)) {
            item.Price->CurrencyNum = step->count;
            return;
        }
}

void UserData::BuyShopItem(eSystemId systemId, int slotId, int buyCount)
{
    auto item = findShopItem(systemId, slotId);
    if (!item)
        return;
    // Exchanges count up and get a new price, but they return before the line that marks a good as
    // sold.
    if (systemId == eSystemId::MEMORY_PIECE_SHOP) {
        if (item->AvailableNum < 1)
            return;
        item->ExchangeCount += buyCount;
        RaisePrice(*item);
        return;
    }
    // The order matters: for a good without stock the first half decides, and PurchaseCount isn't
    // touched. With a StockCount of 2, the second call makes the counts equal and marks the good.
    if (!item->IsStockItem() || ++item->PurchaseCount == item->StockCount)
        item->Sold = static_cast<int>(ShopDefine::eTypeItemStatus::PURCHASED);
}

// Changes only the first shop that still has the expected close time, so an update meant for an
// older time has no effect.
template <class ShopRecord>
static void SetCloseTime(const List<Shared<ShopRecord>>& shops, eSystemId systemId, int64_t target, int64_t update)
{
    for (const Shared<ShopRecord>& shop : shops)
        if (eSystemId(shop->SystemId) == systemId && shop->CloseTime == target) {
            shop->CloseTime = update;
            return;
        }
}

void UserData::SetShopInfoCloseTime(eSystemId systemId, int64_t targetCloseTime, int64_t updateCloseTime)
{
    SetCloseTime(ShopInfo, systemId, targetCloseTime, updateCloseTime);
}

void UserData::SetLimitedShopCloseTime(eSystemId systemId, int64_t targetCloseTime, int64_t updateCloseTime)
{
    SetCloseTime(LimitedShopList, systemId, targetCloseTime, updateCloseTime);
}

void UserData::SetAlchemyInfo(const Shared<Alchemy>& alchemy)
{
    Shop->Alchemy = alchemy;
    DailyGoldShopBuyCount = alchemy->ExecCount;
    GoldShopBuyCountMax = alchemy->MaxCount;
}

void UserData::SetIsCanCampaignGacha()
{
    canCampaignGacha = CampaignGachaInfo->CampaignState != eCampaignGachaState::PULL_OVER;
}

// The flag vouches that the setting exists and its list isn't empty.
// TryGetNextNormalGachaResetTime needs both: it reads the setting unchecked, and with an empty
// list its loop over the days would never end. Call this again whenever the setting is replaced.
void UserData::SetNormalGachaMorePullSetting(int releaseTime)
{
    const auto& setting = InitSettingParameter->NormalGachaSetting;
    isNormalGachaMorePullEnable = IsReachedIfAny(releaseTime) && setting && !setting->TermList.IsEmpty();
}

// The free draws come back at some times of the day. The first of the list that is still to come wins.
bool UserData::TryGetNextNormalGachaResetTime(DateTime& resetTime) const
{
    DateTime now = NowDateTime();
    if (!isNormalGachaMorePullEnable || now.unixTime > DailyResetTime)
        return false;
    DateTime last = now;
    // Goes on to the next day when all of today's times are past. Within a day the list's order
    // decides, not the earlier hour.
    for (DateTime day = now.Date(); last.unixTime <= DailyResetTime; day = day + TimeUtil::DAY_SECOND)
        for (const NormalGachaTerm& term : InitSettingParameter->NormalGachaSetting->TermList) {
            last = day + TimeUtil::ToSecondOfDay(term.Time);
            if (last > now) {
                resetTime = last;
                return true;
            }
        }
    return false;
}

void UserData::SetFestivalGachaInSessionFromMasterData()
{
    constexpr int FIRST_FESTIVAL = 50000, LAST_FESTIVAL = 60000;
    // Cleared first, so that it is false during the tutorial and after a festival has ended.
    FestivalGachaInSession = false;
    if (TutorialState::IsStartTutorial())
        return;
    for (auto gacha : MasterDataManager::Instance()->masterGachaData->dictionary())
        if (gacha->gacha_id >= FIRST_FESTIVAL && gacha->gacha_id <= LAST_FESTIVAL &&
            TimeUtil::IsWithinTheTimeLimit(NowUnixTime(), gacha->start_time, gacha->end_time))
            FestivalGachaInSession = true;
}

bool UserData::IsReleaseGachaCeiling() const
{
    return !TutorialState::IsStartTutorial() && IsReached(GachaCeilingReleaseUnixTime);
}

bool UserData::IsReleaseMultiPullGachaTiket() const
{
    return !TutorialState::IsStartTutorial() && IsReached(gachaMultipullTicketReleaseUnixTime);
}

void UserData::UpdateArenaBattleNumber(int number) { ArenaParameters->ArenaInfo->BattleNumber = number; }
void UserData::UpdateGrandArenaBattleNumber(int number) { GrandArenaParameters->Info->BattleNumber = number; }

void UserData::SetEventStatus(const List<Shared<::EventStatus>>& statuses)
{
    EventStatus = statuses;
    TempData::CreateInstance()->RizuzuzTemp.InitEventStatus(statuses);

    auto save = SaveDataManager::Instance();
    // Periods after OPEN count, too. The saved flag is only set here, not cleared, and isn't
    // written again once it is set.
    for (const Shared<::EventStatus>& status : statuses)
        if (status->EventType == eEventType::RIZUZUZ && status->Period >= eEventPeriod::OPEN &&
            !save->EventRizuzuzLogined())
            save->SetEventRizuzuzLogined(true);   // he has been here during an event
}
