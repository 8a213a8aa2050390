/*
 * Shows one reward as an icon and, for a rare one, the light around it. The owner hands over the
 * data through SetRewardData, which the rare kind extends by lifting its panel and lights. From
 * then on the rare icon looks after itself: its lights play when it is enabled, and Update
 * switches the looping one by its place on the page.
 */
#include "modes/quest/result/PartsQuestResultRewardIcon.h"

#include "data/QuestRecords.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/popup/PopUpDialogs.h"
#include "ui/screen/ViewManager.h"

FIELDS(PartsQuestResultRewardIcon, rewardIcon, iconAnimator, untilNext)
FIELDS_ON(PartsQuestResultRewardIcon, PartsQuestResultRewardIconRare, uiPanel, loopEffect)

void PartsQuestResultRewardIcon::SetRewardData(const RewardData& reward)
{
    rewardType = reward.Type;
    rewardIcon->SetId(reward.Id, reward.Type);
    if (reward.Count > 1) {
        rewardIcon->SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
        rewardIcon->SetPossessionNum(reward.Count);
    }
}

void PartsQuestResultRewardIcon::TellWhenHeld() { Dialogs::TellWhenHeld(*rewardIcon, rewardType); }

// Its light lies between the page and itself.
void PartsQuestResultRewardIconRare::SetRewardData(const RewardData& reward)
{
    constexpr int SORT_ORDER_OFFSET = 9600;
    PartsQuestResultRewardIcon::SetRewardData(reward);
    // The offset is added to the present values, so a second call would lift everything once more.
    uiPanel->SetDepth(uiPanel->Depth() + SORT_ORDER_OFFSET);
    uiPanel->SetSortingOrder(uiPanel->SortingOrder() + SORT_ORDER_OFFSET);
    for (const Ref<ParticleSystem>& light : sceneObject->GetComponentsInChildren<ParticleSystem>(true))
        light->SetSortingOrder(light->SortingOrder() + SORT_ORDER_OFFSET);
}

void PartsQuestResultRewardIconRare::OnEnable()
{
    for (const Ref<ParticleSystem>& light : sceneObject->GetComponentsInChildren<ParticleSystem>())
        light->Play(false);
}

void PartsQuestResultRewardIconRare::Update()
{
    float x = ViewManager::Instance()->ViewArea()->ToLocal().Point(sceneObject->Position()).x;
    bool isOnPage = std::abs(x) <= pageEnd;
    // Acts only on a change: with a page end of 370, x = 400 switches the light off once, and x =
    // -370 on again.
    if (loopEffect->sceneObject->IsActiveSelf() == isOnPage)
        return;
    loopEffect->SetActive(isOnPage);
    if (isOnPage)
        loopEffect->Play();
}
