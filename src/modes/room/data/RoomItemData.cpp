/*
 * Joins the player's item records with their master rows and works out level-up progress and
 * production from the clock. Nothing here ticks: each question is answered anew from stored times
 * and UserData's current time. The rows are cached in the record, so a change of id or level has
 * to pass through Set or be followed by UpdateMasterData.
 */
#include "modes/room/data/RoomItemData.h"

#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomEffect.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "data/master/room/MasterRoomSetup.h"
#include "modes/room/data/RoomRules.h"
#include "player/UserData.h"

#include <algorithm>
#include <limits>

RoomItemWarehouseData::RoomItemWarehouseData(int serialID, int itemID, int level) : RoomItemBaseData(serialID)
{
    RoomItemWarehouseData::Set(serialID, itemID, level);
}

void RoomItemWarehouseData::Set(int serialID, int itemID, int level)
{
    SerialID = serialID;
    ItemID = itemID;
    Level = level;
    UpdateMasterData();
}

void RoomItemWarehouseData::UpdateMasterData()
{
    if (ItemID == RoomDefine::INVALID_VALUE)
        return;
    auto master = MasterDataManager::Instance();
    // Only this row and its effect come from the substitute item; setup and detail are looked up
    // by the item's own id.
    MasterItem = RoomUtil::GetRoomItemConsiderationChangeItem(ItemID);
    MasterEffect1 = MasterItem ? MasterItem->EffectParam() : nullptr;
    MasterSetup = master->masterRoomSetup->Get(ItemID);
    MasterDetail = master->masterRoomItemDetail->GetDataFromIdLevel(ItemID, Level);
}

RoomItemSetData::RoomItemSetData(int serialID, int itemID, int level, RoomPos pos, RoomDefine::DirType dirType,
                                 int64_t levelUpEndTime)
    : RoomItemWarehouseData(serialID, itemID, level), Pos(pos), DirType(dirType), LevelUpEndTime(levelUpEndTime)
{
    // While the base is being constructed, its virtual call reaches only the base version, so
    // FuncType needs this second call.
    UpdateMasterData();
}

void RoomItemSetData::Set(int serialID, int itemID, int level, RoomPos pos, RoomDefine::DirType dirType,
                          int64_t levelUpEndTime)
{
    Pos = pos;
    DirType = dirType;
    LevelUpEndTime = levelUpEndTime;
    // Reaches the base's Set, whose virtual call now runs the override below and refreshes
    // FuncType as well.
    Set(serialID, itemID, level);
}

void RoomItemSetData::UpdateMasterData()
{
    RoomItemWarehouseData::UpdateMasterData();
    if (MasterItem)
        FuncType = RoomUtil::MasterToFuncType(*MasterItem);
}

static int LevelUpSeconds(const RoomItemSetData& item)
{
    return item.MasterDetail ? item.MasterDetail->levelUpTime : 0;
}

int64_t RoomItemSetData::LevelUpStartTime() const
{
    return std::max<int64_t>(0, LevelUpEndTime - LevelUpSeconds(*this));
}

int64_t RoomItemSetData::CalcLevelUpRemainTime() const
{
    // Counts up: with an end at 1000 and a duration of 300, the time 800 gives 800 - 700 = 100.
    return std::clamp<int64_t>(UserData::Instance()->NowUnixTime() - LevelUpStartTime(), 0, LevelUpSeconds(*this));
}

// Also true without a detail row, as both sides are then 0.
bool RoomItemSetData::IsLevelUpProgressComplete() const { return CalcLevelUpRemainTime() >= LevelUpSeconds(*this); }

RoomItemProductData::RoomItemProductData(int serialID, int deliveredNum, int stockSec, int64_t lastCalcTime)
    : RoomItemBaseData(serialID), DeliveredNumByServer(deliveredNum), StockSec(stockSec), LastCalcTime(lastCalcTime)
{
}

void RoomItemProductData::Set(int serialID, int deliveredNum, int stockSec, int64_t lastCalcTime)
{
    *this = {serialID, deliveredNum, stockSec, lastCalcTime};
}

int RoomItemProductData::CalcProductItemNum(int intervalSecond, int maxCount, int incStep) const
{
    if (LastCalcTime == 0)
        return 0;
    // With 2 delivered, a step of 3, an interval of 60 and 150 seconds gone, 2 + 3 * 2 = 8, cut to
    // maxCount. The started third interval doesn't count.
    return std::clamp(DeliveredNumByServer + CalcProductItemNumByClientCreate(intervalSecond, incStep), 0, maxCount);
}

// Without an interval nothing is ever made.
int RoomItemProductData::CalcProductItemNumByClientCreate(int intervalSecond, int incStep) const
{
    return intervalSecond > 0 ? incStep * (CalcElapsedTime() / intervalSecond) : 0;
}

// A clock that was set back takes nothing away.
int RoomItemProductData::CalcElapsedTime() const
{
    int64_t elapsed = LastCalcTime == 0 ? 0 : UserData::Instance()->NowUnixTime() - LastCalcTime;
    // Limited before the cast, so a very long absence can't overflow the int.
    return static_cast<int>(std::clamp<int64_t>(elapsed, 0, std::numeric_limits<int>::max()));
}
