/*
 * Shows a way to draw from a gacha, with its count and price, and reports a push.
 * SetGachaParameter creates the parameter of the draw and derives the whole look from it: whether
 * the button is offered at all, whether it can be pushed, and which icon, price, ribbon and effect
 * it has. The push hands on the same parameter, so what is asked for agrees with what was shown.
 */
#include "outgame/gacha/PartsGachaButton.h"

#include "core/text/TextId.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "player/UserData.h"
#include "rules/GachaRecords.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsGachaButton, baseButton, normalBg, limitedBg, countLabel, priceIcon, priceLabel, labelLimitedEnd,
       campaignGachaRibbon, campaignRibbonLabel, Optional(buttonEffect))

void PartsGachaButton::Initialize(Action<const GachaPullParameter&> onButtonPush)
{
    onButtonPushCallBack = std::move(onButtonPush);
    // Read at the time of the push, so the handler stays right when SetGachaParameter changes the
    // parameter later.
    baseButton->onClick = {Bind(this, [this] { onButtonPushCallBack(gachaPullParameter); })};
}

void PartsGachaButton::SetGachaParameter(const Shared<GachaParameter>& gacha, GachaDefine::eGachaPullType pullType)
{
    gachaPullParameter = GachaUtility::CreateGachaPullParameter(gacha, pullType);
    bool isLimited = gachaPullParameter.PullType == GachaDefine::eGachaPullType::Limited;
    // Free draws have a screen of their own, and a legendary gacha its banner.
    bool isOffered = pullType != GachaDefine::eGachaPullType::Legend && gacha->Type != eGachaType::FreeOnly &&
                     gachaPullParameter.PullCount > 0;
    baseButton->SetActive(isOffered);
    // A hidden button keeps its old contents; nothing below is brought up to date.
    if (!isOffered)
        return;
    normalBg->SetActive(!isLimited);
    limitedBg->SetActive(isLimited);
    countLabel->SetText(eTextId::MULTIPLICATION_NUM, gachaPullParameter.PullCount);
    // Takes the place of icon and price when the draw isn't enabled, so either the label or those
    // two can be seen.
    labelLimitedEnd->SetActive(!gachaPullParameter.PullEnable);
    priceIcon->SetActive(gachaPullParameter.PullEnable);
    priceLabel->SetActive(gachaPullParameter.PullEnable);
    ShowPrice();
    ShowCampaign();
    baseButton->SetEnabled(gachaPullParameter.PullEnable);
    SetButtonEffect();
}

void PartsGachaButton::ShowPrice()
{
    using enum ResourceDefine::eCommonAtlas;
    bool isGold = gachaPullParameter.GachaParameter->Type == eGachaType::Gold;
    // Set before the cases are told apart; the one for tickets replaces it.
    priceIcon->SetSpriteName(ResourceDefine::Name(isGold ? GOLD : JEWEL));
    switch (GachaUtility::PaymentFor(gachaPullParameter).type) {
    case eGachaDrawType::CampaignSingle:
    case eGachaDrawType::Campaign10Shot:
        priceLabel->SetText(eTextId::GACHA_FREE_TEXT);
        break;
    case eGachaDrawType::Ticket:
        priceIcon->SetSpriteName(ResourceDefine::Name(gachaPullParameter.IsUseTicket ? TICKET : TICKET_10));
        // A single ticket pays, whichever of the two it is, so 1 is shown and not PullCost.
        priceLabel->SetText("1");
        break;
    default:
        priceLabel->SetTextCurrency(gachaPullParameter.PullCost);
    }
}

void PartsGachaButton::ShowCampaign()
{
    bool isFree = gachaPullParameter.IsJewelGachaCampaign;
    campaignGachaRibbon->SetActive(isFree);
    if (isFree)
        campaignRibbonLabel->SetText(eTextId::GACHA_CAMPAIGN_LEFT,
                                     UserData::Instance()->CampaignGachaInfo->RemainCount(gachaPullParameter.PullType));
}

// Lifts the lock but starts nothing; the effect appears with the next SetButtonEffect, if the draw
// calls for it.
void PartsGachaButton::UnlockButtonEffectSet() { isLockButtonEffectSet = false; }

void PartsGachaButton::SetButtonEffect()
{
    // While the lock holds, the effect stays as it is. A button may also have no effect at all, as
    // the field is optional.
    if (isLockButtonEffectSet || !buttonEffect)
        return;
    bool isSpecial = gachaPullParameter.IsPaidJewelOnly() && gachaPullParameter.PullEnable;
    buttonEffect->SetActive(isSpecial);
    if (isSpecial)
        buttonEffect->Play();
}

// Doesn't set the lock, so a later SetGachaParameter can bring the effect back.
void PartsGachaButton::StopButtonEffect()
{
    if (buttonEffect)
        buttonEffect->SetActive(false);
}
