/*
 * Shows one received reward with its icon, name and amount, on request with an effect, a sound and
 * two tweens. InitializeParam puts the icon into a known state at every opening, because the same
 * content can be shown again after an earlier effect. PlayIconEffect keeps the running effect in
 * inventoryGetEffect, and StartHide stops it.
 */
#include "ui/dialog/PartsDialogCommonRewardGetSingle.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenColor.h"
#include "engine/ui/tween/TweenScale.h"
#include "resource/EffectManager.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/screen/LayerDefine.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCommonRewardGetSingle, headerText, rewardTexture, rewardItemLabel, iconWhiteColor, iconScaleTween,
       iconColorTween)

ParamDialogCommonRewardGetSingle::ParamDialogCommonRewardGetSingle()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COMMON_REWARD_GET_ITEM_SINGLE)
{
}

void PartsDialogCommonRewardGetSingle::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogCommonRewardGetSingle>();
    if (!param)
        return;
    // True only the first time, as exchange returns the old value. The place is thus noted once,
    // before this class starts any tween, and later effects all play there.
    if (!std::exchange(isInit, true))
        iniIconPos = rewardTexture->sceneObject->Position();
    const InventoryInfo& reward = param->RewardInfo;
    headerText->SetText(param->HeaderTextID);
    rewardTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
    rewardItemLabel->SetText(eTextId::REWARD_TEXT, RewardUtility::GetRewardName(reward.Id, reward.Type),
                             reward.Received);
    // Off in either case; PlayIconEffect switches it on again.
    iconColorTween->SetActive(false);
    if (param->IsPlayIconEffect) {
        PlayIconEffect();
    } else {
        iconScaleTween->SetEnabled(false);
        // An earlier scale tween may have left another size, so without the effect it is set back
        // by hand.
        rewardTexture->sceneObject->SetLocalScale({1, 1, 1});
    }
}

void PartsDialogCommonRewardGetSingle::PlayIconEffect()
{
    constexpr int EFFECT_SORT_ORDER = 30000;
    inventoryGetEffect = effectMgr->Play(eEffectId::INVENTORY_GET, iniIconPos, EFFECT_SORT_ORDER);
    // Play may give nothing, in which case the sound and the tweens still run.
    if (inventoryGetEffect)
        inventoryGetEffect->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_DIALOG);   // where the dialog is
    soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT_02);
    // Back to the start first, or a second opening would go on from where the last one ended.
    iconScaleTween->ResetToBeginning();
    iconScaleTween->PlayForward();
    iconColorTween->SetActive(true);
    iconColorTween->ResetToBeginning();
    iconColorTween->PlayForward();
}

// From back to front: header, icon, the white layer directly over the icon, and the label on top.
// From depth 10 that is 10 to 13.
void PartsDialogCommonRewardGetSingle::SetDepth(int depth)
{
    headerText->SetDepth(depth);
    rewardTexture->SetDepth(depth + 1);
    iconWhiteColor->SetDepth(depth + 2);
    rewardItemLabel->SetDepth(depth + 3);
}

void PartsDialogCommonRewardGetSingle::StartHide()
{
    if (inventoryGetEffect)
        inventoryGetEffect->Stop();
    // Forgotten after stopping, so that hiding again doesn't stop it a second time.
    inventoryGetEffect = nullptr;
}
