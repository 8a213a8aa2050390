#include "modes/quest/result/PartsResultRewardList.h"

#include "engine/animator/Animator.h"
#include "engine/scene/SceneObject.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "outgame/item/ItemIcon.h"

FIELDS(PartsQuestResultRewardIcon, rewardIcon, iconAnimator)
FIELDS_ON(HorizontallySlidePlate, PartsResultRewardList, slots)

constexpr float BETWEEN_ICONS = 0.12f;

void PartsQuestResultRewardIcon::SetRewardData(const RewardData& reward)
{
    rewardIcon->SetId(reward.Id, reward.Type);
    rewardIcon->SetUseNum(reward.Count);
}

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
        co_await Seconds(BETWEEN_ICONS);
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
