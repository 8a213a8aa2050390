/*
 * Answers questions about the raid from the master tables, the clock and the boss's last known
 * life. Schedules and stages are found by walking a table and taking the first row that fits, so
 * the order of the rows can matter. GoToSekaiTop builds on this: the schedule gives the raid, the
 * raid its opening story, and that decides whether the top screen opens at once or after the
 * story. What reads the boss's life from SekaiTempData needs that instance to exist.
 */
#include "modes/sekai/SekaiUtility.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "data/master/sekai/MasterSekaiUnlockStoryCondition.h"
#include "engine/base/Text.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "story/StoryReading.h"
#include "ui/screen/ViewManager.h"

using TimeUtil::IsWithinTheTimeLimit;

static int64_t Now() { return UserData::Instance()->NowUnixTime(); }
static auto& Tables() { return *MasterDataManager::Instance(); }

static Ref<const Master::SekaiSchedule> FindSchedule(auto condition)
{
    for (Ref<const Master::SekaiSchedule> schedule : Tables().masterSekaiSchedule->dictionary())
        if (condition(*schedule))
            return schedule;
    return nullptr;
}

Ref<const Master::SekaiSchedule> SekaiUtility::GetCurrentSchedule(int64_t unixTime)
{
    // During the tutorial no raid is shown, whatever the date, and SearchCurrentOpStoryId then
    // gives 0 as well.
    if (TutorialState::IsStartTutorial())
        return nullptr;
    return FindSchedule([unixTime](const Master::SekaiSchedule& schedule) {
        // Measured up to result_end, so the raid is still found while its results are on show.
        return IsWithinTheTimeLimit(unixTime, schedule.start_time, schedule.result_end);
    });
}

Ref<const Master::SekaiSchedule> SekaiUtility::GetCurrentSchedule()
{
    return FindSchedule([now = Now()](const Master::SekaiSchedule& schedule) { return schedule.IsOpen(now); });
}

int SekaiUtility::SearchCurrentOpStoryId()
{
    auto schedule = GetCurrentSchedule(Now());
    if (!schedule)
        return 0;
    for (auto condition : Tables().masterSekaiUnlockStoryCondition->dictionary())
        if (condition->sekai_id == schedule->sekai_id && condition->condition_entry == 1)
            return condition->story_id;
    return 0;
}

void SekaiUtility::GoToSekaiTop()
{
    int storyId = SearchCurrentOpStoryId();
    // The 0 is tested first, so that the check for seen stories is asked only about a story that
    // exists.
    if (storyId == 0 || StoryUtility::CheckIsAlreadyViewing(storyId))
        return ViewManager::Instance()->ChangeView(eViewId::EVENT_ROBO_LLAMA);
    StoryUtility::PlayContentOp(storyId, eViewId::EVENT_ROBO_LLAMA, [] { TempData::Instance()->IsStoryViewing = true; });
}

// The stages

static Ref<const Master::SekaiTopData> FirstStage(int sekaiId, auto condition)
{
    for (Ref<const Master::SekaiTopData> stage : Tables().masterSekaiTopData->dictionary())
        if (stage->sekai_id == sekaiId && condition(*stage))
            return stage;
    return nullptr;
}

Ref<const Master::SekaiTopData> SekaiUtility::SearchCurrentTop(int sekaiId, int64_t hp, int64_t unixTime)
{
    // Both ends belong to the range. When one stage ends at 6,000,000,001 and the next begins at
    // 6,000,000,000, every whole number has its stage.
    auto byHp = FirstStage(sekaiId, [hp](const Master::SekaiTopData& stage) {
        return stage.BossHpTo() <= hp && hp <= stage.BossHpFrom();
    });
    auto byTime = FirstStage(sekaiId, [hp, unixTime](const Master::SekaiTopData& stage) {
        // A stage that begins at 0 life is for the fallen boss. Both sides must agree on this, so
        // that time alone neither fells a living boss nor brings a fallen one back.
        bool isOfFallenBoss = stage.BossHpFrom() == 0;
        return isOfFallenBoss == (hp == 0) && IsWithinTheTimeLimit(unixTime, stage.StartTime(), stage.EndTime());
    });
    // The stage with the higher id wins, so ids must rise with progress. In the test's table a
    // fallen boss on day 8 gives 3 by life, the first row from 0 to 0, and 4 by time: the result
    // is 4. With 6,000,000,000 left on day 1 it is 2 by life and 1 by time, so 2 stays. If neither
    // is found, the result is empty.
    return !byHp || (byTime && byHp->id < byTime->id) ? byTime : byHp;
}

Ref<const Master::SekaiTopData> SekaiUtility::SearchCurrentTop()
{
    auto raid = SekaiTempData::Instance();
    auto stage = SearchCurrentTop(raid->GlobalRaidId, raid->CurrentBossHp, Now());
    auto mode = stage ? Tables().masterSekaiBossMode->Get(stage->sekai_boss_mode_id) : nullptr;
    // A stage returned from here has both its boss mode and its enemy in the master data; if
    // either is missing there is no stage.
    return mode && Tables().masterSekaiEnemyParameter->Get(mode->sekai_enemy_id) ? stage : nullptr;
}

int64_t SekaiUtility::BossHpMax(int sekaiId)
{
    return std::max<int64_t>(1, Tables().masterSekaiTopData->BossHpMax(sekaiId));
}

// The life is 0 by default too, so this means something only after an answer has filled it in.
bool SekaiUtility::IsBossDead() { return SekaiTempData::Instance()->CurrentBossHp == 0; }

// The boxes

List<Ref<const Master::SekaiBossFixReward>> SekaiUtility::GetBossFixRewardList(int sekaiId)
{
    List<Ref<const Master::SekaiBossFixReward>> rewards;
    for (Ref<const Master::SekaiBossFixReward> reward : Tables().masterSekaiBossFixReward->dictionary())
        if (reward->sekai_id == sekaiId)
            rewards.Add(reward);
    return rewards;
}

int64_t SekaiUtility::DamageFor(const Master::SekaiBossFixReward& reward)
{
    // The threshold is text in the table. Text that is no number counts as 0, and such a box is
    // never the next one, since 0 is not above any damage done.
    return ParseLong(reward.boss_total_damage).value_or(0);
}

Ref<const Master::SekaiBossFixReward> SekaiUtility::GetBossFixRewardFromDamage(int sekaiId, int64_t damageDone)
{
    Ref<const Master::SekaiBossFixReward> next;
    // Finds the lowest threshold still above the damage, so the rows need no order. With boxes at
    // 3,000,000,000 and 9,000,000,000, a damage of exactly 3,000,000,000 has opened the first and
    // yields the second. Of equal thresholds the earlier row stays.
    for (Ref<const Master::SekaiBossFixReward> reward : GetBossFixRewardList(sekaiId))
        if (DamageFor(*reward) > damageDone && (!next || DamageFor(*reward) < DamageFor(*next)))
            next = reward;
    return next;
}
