#include "modes/quest/result/PartsResultRewardList.h"

#include "engine/animator/Animator.h"
#include "modes/quest/result/PartsQuestResultRewardIcon.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS_ON(HorizontallySlidePlate, PartsResultRewardList, slots)

void PartsResultRewardList::Add(const RewardData& reward, eResourceId look)
{
    auto icon = ResourceManager::Instance()->InstantiateAndGetComponent<PartsQuestResultRewardIcon>(look, slots[icons.Count()]);
    icon->SetRewardData(reward);
    icon->SetActive(false);
    icons.Add(icon);
}

Routine PartsResultRewardList::Appear()
{
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons) {
        icon->SetActive(true);
        co_await Seconds(icon->UntilNext());
    }
    co_await Animator::EndOf(icons.Last()->IconAnimator());
}

void PartsResultRewardList::SkipAnimation()
{
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons) {
        icon->SetActive(true);
        icon->IconAnimator()->SkipToEnd();
    }
}
