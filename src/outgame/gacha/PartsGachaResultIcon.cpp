/*
 * Fills one icon of a draw's result and plays it in two steps. SetData puts in pictures, stars and
 * count and scales the icon down to nothing; StartResultAnimation lets it appear after a delay
 * that grows with its index. StartExchangeAnimation then swaps the unit for what it was exchanged
 * into, or goes straight to the end, where badge, sparkles and the owner's callback come. SetData
 * has to run first, since both steps read the reward and the delay it keeps.
 */
#include "outgame/gacha/PartsGachaResultIcon.h"

#include "core/text/TextId.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenScale.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsGachaResultIcon, gachaResultAnimator, gachaIconButton, resultItemTexture, conversionItemTexture,
       resultItemFrameSprite, getItemNumLabel, mainStars, newBadgeObject, rarityParticles)

static constexpr float FRAME = 1.0f / 30;
static constexpr int TARGET_PARTICLE_OBJECT_INDEX_SUB = 2;

void PartsGachaResultIcon::SetData(int index, const GachaRewardInfo& reward, bool isNormalGacha)
{
    constexpr float GACHA_PLATINUM_RESULT_PARTICLE_ACCELERATE_TIME = 2,
                    GACHA_NORMAL_RESULT_PARTICLE_ACCELERATE_TIME = 0.2f;
    itemIndex = index;
    gachaItem = reward;
    // Counted in frames per index, at 30 frames a second: icon 3 waits 2 * 3 / 30 = 0.2 seconds in
    // a platinum draw, and 0.02 in a normal one.
    animationDelayFrame =
        isNormalGacha ? GACHA_NORMAL_RESULT_PARTICLE_ACCELERATE_TIME : GACHA_PLATINUM_RESULT_PARTICLE_ACCELERATE_TIME;

    bool isUnit = reward.IsNew() || reward.IsExchange();
    resultItemTexture->SetMainTexture(
        isUnit ? ResourceDefine::GetRewardIconTexture(reward.UnitId, eInventoryType::Unit, reward.Rarity)
               : ResourceDefine::GetRewardIconTexture(reward.RewardId, reward.RewardType));
    // An exchanged unit is shown as a unit first. What it turns into is loaded now but stays
    // hidden until Convert.
    if (reward.IsExchange())
        conversionItemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.RewardId, reward.RewardType));
    resultItemTexture->SetActive(true);
    resultItemFrameSprite->SetActive(isUnit);
    conversionItemTexture->SetActive(false);
    mainStars->SetActive(isUnit);
    mainStars->SetActiveStars(reward.Rarity);
    getItemNumLabel->SetText(eTextId::MULTIPLICATION_NUM, reward.RewardReceived);
    // Units carry no number here; for an exchanged one, Convert turns the label on later.
    getItemNumLabel->SetActive(!isUnit && reward.RewardReceived > 1);
    newBadgeObject->SetActive(false);
    for (auto particles : rarityParticles)
        particles->SetActive(false);
    gachaResultAnimator->sceneObject->SetLocalScale({0, 0, 1});
}

void PartsGachaResultIcon::SetIconButtonEnable(bool enable)
{
    gachaIconButton->SetCollider(enable);
}

void PartsGachaResultIcon::StartResultAnimation() { StartRoutine(Appear()); }

Routine PartsGachaResultIcon::Appear()
{
    co_await Seconds(animationDelayFrame * static_cast<float>(itemIndex) * FRAME);
    gachaResultAnimator->ResetToBeginning();
    gachaResultAnimator->PlayForward();
    SoundManager::Instance()->PlaySe(eSE::SYS_CHAR_ICON_LANDING);
}

void PartsGachaResultIcon::StartExchangeAnimation()
{
    if (AdditionalAnimation())
        StartRoutine(Convert());
    else
        animationEndProcess();
}

Routine PartsGachaResultIcon::Convert()
{
    // The icon shrinks first and the pictures change while it is gone, so nobody sees the swap
    // itself.
    gachaResultAnimator->PlayReverse();
    co_await Seconds(gachaResultAnimator->duration);
    resultItemTexture->SetActive(false);
    mainStars->SetActive(false);
    conversionItemTexture->SetActive(true);
    getItemNumLabel->SetActive(true);
    gachaResultAnimator->PlayForward();
    co_await Seconds(gachaResultAnimator->duration);
    animationEndProcess();
}

void PartsGachaResultIcon::animationEndProcess()
{
    newBadgeObject->SetActive(gachaItem.IsNew());
    auto resources = ResourceManager::Instance();
    if (auto sparkles = gachaItem.IsNew() ? resources->LoadImmediately(eResourceId::FX_NEW_ICON, newBadgeObject) : nullptr)
        sparkles->GetComponentInChildren<ParticleSystem>(true)->Play();
    // Two stars give place 0 and three give place 1. One star gives -1 and has no sparkles.
    if (int kind = gachaItem.Rarity - TARGET_PARTICLE_OBJECT_INDEX_SUB; kind >= 0 && kind < rarityParticles.Count()) {
        rarityParticles[kind]->SetActive(true);
        rarityParticles[kind]->Play();
    }
    viewCallBack();
}
