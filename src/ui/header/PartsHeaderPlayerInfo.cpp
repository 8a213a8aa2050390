/*
 * Draws the player's amounts on panels that may lack some of the labels and buttons. Wake ties the
 * buttons that are there to the questions that offer more, and the touch area to the action given
 * by SetPressNowTouchArea. The setters pass over what a panel doesn't have, so the same values can
 * be sent to different panels.
 */
#include "ui/header/PartsHeaderPlayerInfo.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/input/UIProgressBar.h"
#include "ui/header/PartsStaminaCharge.h"
#include "ui/header/RollingNumber.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsHeaderPlayerInfoSimple, Optional(staminaButton), goldButton, Optional(jewelButton), goldLabel,
       Optional(jewelLabel), Optional(teamLevelLabel), Optional(progressStaminaLabel), Optional(teamLevelProgressBar),
       Optional(staminaProgressBar), Optional(maxStaminaAnimation), Optional(touchArea), detailInfoPosition)
FIELDS_ON(PartsHeaderPlayerInfoSimple, PartsHeaderPlayerInfo, staminaCharge)
FIELDS_ON(PartsHeaderPlayerInfoSimple, PartsHeaderPlayerInfoRoom, coinLabel)

void PartsHeaderPlayerInfoSimple::Wake()
{
    goldButton->onClick = {ScreenQuestions::OpenChargesGold};
    if (staminaButton)
        staminaButton->onClick = {ScreenQuestions::OpenChargesStamina};
    if (jewelButton)
        jewelButton->onClick = {ScreenQuestions::OpenChargesJewel};
    if (touchArea)
        touchArea->onPressNow = {Bind(this, &PartsHeaderPlayerInfoSimple::OnPressNow)};
}

void PartsHeaderPlayerInfoSimple::SetGold(int64_t gold) { goldLabel->SetAmount(gold); }

void PartsHeaderPlayerInfoSimple::SetJewel(int64_t jewel)
{
    if (jewelLabel)
        jewelLabel->SetAmount(jewel);
}

void PartsHeaderPlayerInfoSimple::SetTeamLevel(int level, int nowExp, int totalExp)
{
    // The label also answers for the bar: a panel with one needs both, as the bar isn't checked.
    // The stamina's pair below works the same way.
    if (!teamLevelLabel)
        return;
    teamLevelLabel->SetTextNum(level);
    // 250 of 500 fills half of it. A total of 0 fills it wholly and avoids a division by zero.
    teamLevelProgressBar->SetValue(totalExp > 0 ? static_cast<float>(nowExp) / static_cast<float>(totalExp) : 1);
}

// More than fills up by itself stands out.
void PartsHeaderPlayerInfoSimple::SetStamina(int now, int max, int overLimit)
{
    if (!progressStaminaLabel)
        return;
    staminaProgressBar->SetValue(max > 0 ? static_cast<float>(now) / static_cast<float>(max) : 1);
    // 130 of 120 gets the alert colour on the 130 alone. 120 of 120 stays plain unless overLimit
    // is 120 or less, but the animation for full stamina runs in both cases.
    if (now >= overLimit || now > max)
        progressStaminaLabel->SetText(ColorUtil::EnchantCode(eColorGradation::Alert, now) +
                                      ConstText::Name(eTextId::SLASH) + std::to_string(max));
    else
        progressStaminaLabel->SetText(eTextId::PROGRESS_PARAM, now, max);
    SetActiveWithCheck(maxStaminaAnimation, now >= max);
}

void PartsHeaderPlayerInfo::SetStamina(int now, int max, int overLimit)
{
    // The base fills the label and bar first; the charge is then switched off at each update.
    PartsHeaderPlayerInfoSimple::SetStamina(now, max, overLimit);
    staminaCharge->SetActive(false);
}

void PartsHeaderPlayerInfoRoom::SetCoin(int64_t coin) { coinLabel->SetAmount(coin); }
