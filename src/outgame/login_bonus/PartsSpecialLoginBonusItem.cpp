/*
 * Shows one day's reward with its stamp, and holds the places where the days stand. SetData has to
 * come first and leaves the stamp hidden. After that the day either flies in by its tween or is
 * put at its end, and the stamp is either shown finished or lands and reports back.
 */
#include "outgame/login_bonus/PartsSpecialLoginBonusItem.h"

#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "engine/animator/Animator.h"
#include "engine/render/DrawnComponent.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenPosition.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSpecialLoginBonusItem, itemIconTexture, itemCountLabel, tweenPosition, stampPanel, stampObject,
       stampAnimator, stampTexture, depthSetWidgets, stampAnimatorFunction)
FIELDS(PartsSpecialLoginBonusItemTable, itemObjects)

static constexpr int STAMP_ANIME_DEPTH = 50, STAMP_SMOKE_EFFECT_SORTING_ORDER = 20;

void PartsSpecialLoginBonusItem::SetData(const InventoryInfo& reward, int stampId, int addDepth)
{
    itemIconTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
    itemCountLabel->SetText(eTextId::MULTIPLICATION_NUM, reward.Count);
    stampObject->SetActive(false);
    stampTexture->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::LOGIN_BONUS_STAMP, stampId));
    // Added to the depth the widget already has, so a second call would raise it again: 3 with 140
    // gives 143, then 283.
    for (const Ref<UIWidget>& widget : depthSetWidgets)
        widget->SetDepth(widget->Depth() + addDepth);
    // The argument true includes hidden parts, which is needed because the stamp has just been
    // switched off.
    for (const Ref<DrawnComponent>& smoke : stampObject->GetComponentsInChildren<DrawnComponent>(true))
        smoke->SetSortingOrder(STAMP_SMOKE_EFFECT_SORTING_ORDER);
}

void PartsSpecialLoginBonusItem::PlayAppearAnimation(Action<> callback)
{
    tweenPosition->SetOnFinished(std::move(callback));
    tweenPosition->PlayForward();
}

void PartsSpecialLoginBonusItem::SetEnd()
{
    tweenPosition->SetFactor(1);
    tweenPosition->Sample(1);
}

void PartsSpecialLoginBonusItem::SetStamp()
{
    stampObject->SetActive(true);
    stampAnimator->Play("SpecialLoginBonusStampAnime_End");
}

void PartsSpecialLoginBonusItem::PlayStampAnimation(Action<> callback)
{
    // Set before the clip starts, so that its event finds the callback.
    stampAnimatorFunction->Init(callback);
    stampObject->SetActive(true);
    stampAnimator->Play("SpecialLoginBonusStampAnime_In");
    stampPanel->SetSortingOrder(STAMP_ANIME_DEPTH);
}
