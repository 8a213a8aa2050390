#include "rules/TowerUtility.h"

#include "core/time/TimeUtil.h"
#include "data/MissionDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerAreaData.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "player/UserData.h"

bool TowerUtility::IsTowerReleased(int64_t now)
{
    int64_t openTime = UserData::Instance()->TowerOpenTime;
    return openTime != 0 && now >= openTime;
}

Ref<const Master::TowerSchedule> TowerUtility::GetCurrentSchedule()
{
    int64_t now = UserData::Instance()->NowUnixTime();
    if (IsTowerReleased(now))
        for (auto season : MasterDataManager::Instance()->masterTowerSchedule->dictionary())
            if (TimeUtil::IsWithinTheTimeLimit(now, season->start_time, season->end_time))
                return season;
    return nullptr;
}

// The game's day changes at five in the morning.
static int64_t EndOfDay(DateTime time)
{
    constexpr int CHANGE = 5 * TimeUtil::HOUR_SECOND;
    int64_t midnight = time.Date().unixTime;
    return midnight + CHANGE - 1 + (time.unixTime - midnight >= CHANGE ? TimeUtil::DAY_SECOND : 0);
}

bool TowerUtility::IsTowerMissionEnable(eMissionStatusType status)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    if (!IsTowerReleased(now))
        return false;
    for (auto season : MasterDataManager::Instance()->masterTowerSchedule->dictionary()) {
        int64_t end = TimeUtil::ToUnixTime(season->end_time);
        if (status == eMissionStatusType::EnableReceive)
            end = EndOfDay(DateTime(end));
        if (TimeUtil::IsWithinTheTimeLimit(now, TimeUtil::ToUnixTime(season->start_time), end))
            return true;
    }
    return false;
}

int TowerUtility::CalcTowerExMaxCount()
{
    auto master = MasterDataManager::Instance();
    int64_t now = UserData::Instance()->NowUnixTime(), latestStart = -1;
    Ref<const Master::TowerAreaData> highestArea;
    for (auto season : master->masterTowerSchedule->dictionary())
        if (int64_t start = TimeUtil::ToUnixTime(season->start_time); start <= now && start > latestStart) {
            latestStart = start;
            highestArea = master->masterTowerAreaData->Get(season->max_tower_area_id);
        }
    int count = 0;
    if (highestArea)
        for (auto quest : master->masterTowerExQuestData->dictionary())
            count += quest->floor_num <= highestArea->max_floor_num;
    return count;
}
