/*
 * Lists the banners of the modes that are open now. Each mode is paired with the time at which it
 * started, and 0 stands for a closed one. The closed ones are dropped, the rest are sorted by that
 * time, and the types alone are returned.
 */
#include "modes/quest/ContentBanners.h"

#include "core/time/TimeUtil.h"
#include "data/EventStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/sekai/SekaiUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"

using QuestDefine::eContentBannerType;

// 0: none is open
static int64_t StartOfStoryEvent()
{
    // The first open event in the list decides, and later ones are not looked at. An event that
    // counts as open must have its row in the schedule, because the row is read without a test.
    for (const Shared<EventStatus>& status : TempData::Instance()->RizuzuzTemp.EventStatusList)
        if (RizuzuzUtility::CalcEventPeriod(status->EventId) == eEventPeriod::OPEN)
            return TimeUtil::ToUnixTime(MasterDataManager::Instance()->masterRizuzuzSchedule->Get(status->EventId)->start_time);
    return 0;
}

List<eContentBannerType> QuestUtility::GetContentBannerList()
{
    struct Opened {
        eContentBannerType type;
        int64_t time;
    };
    // Both are null when nothing runs, which becomes the 0 below.
    auto season = TowerUtility::GetCurrentSchedule();
    auto raid = SekaiUtility::GetCurrentSchedule(UserData::Instance()->NowUnixTime());
    List<Opened> modes{{eContentBannerType::STORY_EVENT, StartOfStoryEvent()},
                       {eContentBannerType::TOWER, season ? TimeUtil::ToUnixTime(season->start_time) : 0},
                       {eContentBannerType::GLOBAL_RAID, raid ? raid->StartTime() : 0}};
    // With the story closed, the tower started at 500 and the raid at 900, two entries remain and
    // the raid leads.
    modes.RemoveAll([](const Opened& mode) { return mode.time == 0; });
    modes.Sort([](const Opened& a, const Opened& b) { return a.time > b.time; });
    List<eContentBannerType> types;
    for (const Opened& mode : modes)
        types.Add(mode.type);
    return types;
}
