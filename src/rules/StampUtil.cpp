/*
 * Picks the stamps whose period includes the player's present time and returns their ids.
 */
#include "rules/StampUtil.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/stamp/MasterStamp.h"
#include "player/UserData.h"

List<int> StampUtil::GetStampIds()
{
    int64_t now = UserData::Instance()->NowUnixTime();
    List<Ref<const Master::Stamp>> stamps;
    for (auto stamp : MasterDataManager::Instance()->masterStamp->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, stamp->start_date, stamp->end_date))
            stamps.Add(stamp);
    // Sorting has to come before the ids are taken, as only the rows know their disp_order.
    stamps.Sort([](auto a, auto b) { return a->disp_order < b->disp_order; });
    List<int> ids;
    for (auto stamp : stamps)
        ids.Add(stamp->stamp_id);
    return ids;
}
