/*
 * SetData takes over a load: it replaces the lists, counts and time, forgets the story chosen
 * before and queues the campaign ids of all six lists. IsExistAdvLoginBonus then picks a story
 * from what that load left, so it needs SetData first. A bonus whose id has been taken out of the
 * queue tells no story.
 */
#include "rules/LoginBonusTempData.h"

#include "core/time/TimeUtil.h"
#include "data/eLoginBonusType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/login_bonus/MasterLoginBonusAdv.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "data/master/login_bonus/MasterLoginBonusDetail.h"

// An id that waits already keeps its place: with 7 queued, a load of 1 and 7 gives 7, 1.
void LoginBonusTempData::Reserve(const List<LoginBonusData>& bonuses)
{
    for (const LoginBonusData& bonus : bonuses)
        reserveLoginBonusIdList.AddIfNoContains(bonus.CampaignId);
}

void LoginBonusTempData::SetData(const ::LoginBonusList& list, int64_t now)
{
    LoginBonusList = list;
    normalLoginCount = list.Normal.Count();
    // Adv is in none of the counts, so stories alone don't bring the screen, though their ids are
    // queued below.
    currentCount = list.Normal.Count() + list.First.Count() + list.Campaign.Count() + list.Countdown.Count();
    lottyLoginCount = list.Lottery.Count();
    checkAdvPlayUnixTime = now;
    PlayLoginBonusStoryCampaignId = 0;
    playLoginBonusStoryId = -1;
    DispAdvLoginBonusItemList.Clear();

    constexpr int SECOND_DAY = 2;
    for (const LoginBonusData& bonus : list.Normal)
        IsTutorialLogin2Day |= bonus.TotalCount == SECOND_DAY;
    for (const auto* bonuses : {&list.Normal, &list.First, &list.Campaign, &list.Countdown, &list.Adv, &list.Lottery})
        Reserve(*bonuses);
}

bool LoginBonusTempData::IsExistAdvLoginBonus()
{
    // After a choice the answer is false until the next load, so a caller must act on the first
    // true.
    if (playLoginBonusStoryId != -1)
        return false;
    auto master = MasterDataManager::Instance();
    for (const LoginBonusData& bonus : LoginBonusList.Adv) {
        auto row = master->masterLoginBonusData->Get(bonus.CampaignId);
        if (!row || !IsReserveLoginBonusId(bonus.CampaignId))
            continue;
        // A story is due by the day number of its bonus or by the time of the load, not by that of
        // this call. The first that fits wins.
        auto type = eAdvLoginBonusStoryIDCheckType(row->adv_play_type);
        for (auto story : master->masterLoginBonusAdv->GetListWithLoginBonusId(bonus.CampaignId)) {
            bool isToday =
                (type == eAdvLoginBonusStoryIDCheckType::DAY_COUNT && story->targetDay == bonus.CountNum) ||
                (type == eAdvLoginBonusStoryIDCheckType::DATE_TIME &&
                 TimeUtil::IsWithinTheTimeLimit(checkAdvPlayUnixTime, story->start_time, story->end_time));
            if (!isToday)
                continue;
            PlayLoginBonusStoryCampaignId = bonus.CampaignId;
            playLoginBonusStoryId = story->storyId;
            for (auto reward : master->masterLoginBonusDetail->SelectCampaignIdAndRapAndCountList(bonus.CampaignId,
                                                                                                  bonus.CountNum))
                DispAdvLoginBonusItemList.Add(
                    {reward->reward_id, eInventoryType(reward->reward_type), reward->reward_num});
            return true;
        }
    }
    return false;
}
