/*
 * Judges the tower's seasons by comparing the rows of the schedule table with the player's clock
 * and with the time the tower opened for him. RunningSeason finds a season by its time window and
 * LastToBegin by the latest start, and most of the public functions build on one of the two.
 * Nothing is kept between calls, so the answers follow the clock.
 */
#include "rules/TowerUtility.h"

#include "core/time/TimeUtil.h"
#include "data/MissionDefine.h"
#include "data/StoryDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterTowerStoryDetail.h"
#include "data/master/tower/MasterTowerAreaData.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"

bool TowerUtility::IsTowerReleased(int64_t now)
{
    // An opening time of 0 counts as not released. Without that check any present time would lie
    // after it.
    int64_t openTime = UserData::Instance()->TowerOpenTime;
    return openTime != 0 && now >= openTime;
}

// Where seasons overlap, the first of the table runs.
static Ref<const Master::TowerSchedule> RunningSeason()
{
    int64_t now = UserData::Instance()->NowUnixTime();
    if (TowerUtility::IsTowerReleased(now))
        for (auto season : MasterDataManager::Instance()->masterTowerSchedule->dictionary())
            if (TimeUtil::IsWithinTheTimeLimit(now, season->start_time, season->end_time))
                return season;
    return nullptr;
}

bool TowerUtility::IsTowerOpened() { return bool(RunningSeason()); }

Ref<const Master::TowerSchedule> TowerUtility::GetCurrentSchedule()
{
    return TutorialState::IsStartTutorial() ? nullptr : RunningSeason();
}

static Ref<const Master::TowerSchedule> LastToBegin(int64_t until)
{
    Ref<const Master::TowerSchedule> last;
    // Below any real start, so a season that starts at 0 can still win. Of two that start together
    // the earlier row stays.
    int64_t latestStart = -1;
    for (auto season : MasterDataManager::Instance()->masterTowerSchedule->dictionary())
        if (int64_t start = TimeUtil::ToUnixTime(season->start_time); start <= until && start > latestStart) {
            latestStart = start;
            last = season;
        }
    return last;
}

Ref<const Master::TowerSchedule> TowerUtility::GetLatestSchedule()
{
    // No start lies beyond this limit, so seasons still to come count as well.
    return LastToBegin(std::numeric_limits<int64_t>::max());
}

// The game's day changes at five in the morning.
static int64_t EndOfDay(DateTime time)
{
    constexpr int CHANGE = 5 * TimeUtil::HOUR_SECOND;
    int64_t midnight = time.Date().unixTime;
    // An end at 04:00 becomes 04:59:59 of the same day; an end at 05:00 or 23:59:59 becomes
    // 04:59:59 of the next.
    return midnight + CHANGE - 1 + (time.unixTime - midnight >= CHANGE ? TimeUtil::DAY_SECOND : 0);
}

bool TowerUtility::IsTowerMissionEnable(eMissionStatusType status)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    if (!IsTowerReleased(now))
        return false;
    // Looks through all seasons instead of asking RunningSeason, because the longer window reaches
    // past a season's own end.
    for (auto season : MasterDataManager::Instance()->masterTowerSchedule->dictionary()) {
        int64_t end = TimeUtil::ToUnixTime(season->end_time);
        if (status == eMissionStatusType::EnableReceive)
            end = EndOfDay(DateTime(end));
        if (TimeUtil::IsWithinTheTimeLimit(now, TimeUtil::ToUnixTime(season->start_time), end))
            return true;
    }
    return false;
}

bool TowerUtility::CalcCanRecoverNextDay(int64_t now)
{
    auto season = GetCurrentSchedule();
    // Without a season, and so during the first tutorial too, nothing limits recovery.
    return !season || now < TimeUtil::ToUnixTime(season->recovery_disable_time);
}

bool TowerUtility::IsFirstPeriodStoryOnly()
{
    auto stories = MasterDataManager::Instance()->masterTowerStoryDetail;
    // Ids without a row are passed over, and an empty list gives true.
    for (int id : UserData::Instance()->TowerUnlockStoryIdList)
        if (auto story = stories->Get(id); story && story->story_group_id != StoryDefine::TOWER_STORY_FIRST_GROUP_ID)
            return false;
    return true;
}

int TowerUtility::CalcTowerExMaxCount()
{
    auto master = MasterDataManager::Instance();
    // The season that began last, even if it is over, so the count doesn't fall to 0 between
    // seasons. With a highest floor of 30, quests on floors 10, 30 and 40 give 2.
    auto season = LastToBegin(UserData::Instance()->NowUnixTime());
    auto highestArea = season ? master->masterTowerAreaData->Get(season->max_tower_area_id) : nullptr;
    int count = 0;
    if (highestArea)
        for (auto quest : master->masterTowerExQuestData->dictionary())
            count += quest->floor_num <= highestArea->max_floor_num;
    return count;
}
