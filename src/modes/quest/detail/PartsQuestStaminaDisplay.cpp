/*
 * Shows stamina before and after paying a price, and redraws both when a running countdown notices
 * that the stamina has changed. Initialize sets the price and starts the countdown; OnEnable
 * starts it again for an object that was switched off. Deactivate blanks the values, and isActive
 * then keeps the countdown from filling them in again.
 */
#include "modes/quest/detail/PartsQuestStaminaDisplay.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/QuestRecords.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestStaminaDisplay, beforeStaminaLabel, afterStaminaLabel, restTimeForStaminaRecover)

void PartsQuestStaminaDisplay::Initialize(int cost)
{
    // Set before the update, which returns at once while this is false.
    isActive = true;
    costStamina = cost;
    SetupStaminaUpdate();
}

void PartsQuestStaminaDisplay::Deactivate()
{
    isActive = false;
    beforeStaminaLabel->SetText(eTextId::UNSET_LABEL);
    afterStaminaLabel->SetText(eTextId::UNSET_LABEL);
    afterStaminaLabel->SetColor(ColorUtil::Color(eColor::GRAY));
}

// The countdown ended with its object.
void PartsQuestStaminaDisplay::OnEnable()
{
    if (isActive)
        SetupStaminaUpdate();
}

void PartsQuestStaminaDisplay::SetupStaminaUpdate()
{
    // Initialize may come repeatedly, and without this each call would leave one more countdown
    // writing to the same label.
    StopRoutine(countdown);
    updateStaminaInfo();
    auto user = UserData::Instance();
    countdown = user->TimeData.StartTimeLeft(
        this, user->UserInfo->StaminaFullRecoveryTime, Bind(this, [this](const TimeUtil::TimeLeftParam& left) {
            restTimeForStaminaRecover->SetText(eTextId::HEADER_ANNOUNCE_HEAL_TIME, left.minute, left.second);
            // The labels are redrawn only when the stamina differs from the value shown last, not
            // at each tick.
            if (UserData::Instance()->UserInfo->UserStamina != currentUserStamina)
                updateStaminaInfo();
        }),
        user->InitSettingParameter->QuestSetting->RecoveryTime);
}

void PartsQuestStaminaDisplay::updateStaminaInfo()
{
    if (!isActive)
        return;
    currentUserStamina = UserData::Instance()->UserInfo->UserStamina;
    beforeStaminaLabel->SetTextNum(currentUserStamina);
    // Relies on currentUserStamina having just been read. At a cost of 12, 10 stamina gives the
    // unset text in red, so no negative number appears, and 50 gives 38; at no cost 50 stays 50,
    // in gray.
    if (staminaLess()) {
        afterStaminaLabel->SetText(eTextId::UNSET_LABEL);
        afterStaminaLabel->SetColor(ColorUtil::Color(eColor::RED));
    } else if (costStamina > 0) {
        afterStaminaLabel->SetTextNum(currentUserStamina - costStamina, eColorGradation::Decrement);
    } else {
        afterStaminaLabel->SetTextNum(currentUserStamina);
        afterStaminaLabel->SetColor(ColorUtil::Color(eColor::GRAY));
    }
}
