/*
 * Drives a campaign's picture through its animator and fills its places for rewards. PlayState
 * sets a trigger and waits until the state has ended, and PlayEnd jumps there at once.
 */
#include "outgame/login_bonus/LoginBonusLogo.h"

#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "engine/animator/Animator.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(LoginBonusLogo::RewardInfo, Node, ItemTexture, ItemNumLabel)
FIELDS(LoginBonusLogo, logoAnimator, logoAnimatorFunction)

void LoginBonusLogo::RewardInfo::SetReward(const InventoryInfo& reward) const
{
    Node->SetActive(true);
    ItemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(reward.Id, reward.Type));
    ItemNumLabel->SetText(eTextId::MULTIPLICATION_NUM, reward.Count);
}

void LoginBonusLogo::SetAnimationStateTrigger(const std::string& name) { logoAnimator->SetTrigger(name); }
void LoginBonusLogo::SetAnimationStateInt(const std::string& name, int value) { logoAnimator->SetInteger(name, value); }
// At 1 the state has been played through once; later values count as ended too.
bool LoginBonusLogo::IsCurrentAnimationEnd() const { return logoAnimator->NormalizedTime() >= 1; }

void LoginBonusLogo::PlayEnd()
{
    logoAnimator->SkipToEnd();
    logoAnimator->Advance(0);
}

// The trigger is taken by value, since a reference could outlive the caller's string while the
// routine waits.
Routine LoginBonusLogo::PlayState(std::string trigger)
{
    SetAnimationStateTrigger(trigger);
    // The wait comes before the test: right after the trigger the animator may still report the
    // end of the state before.
    do
        co_await NextFrame();   // the first one leads to the state
    while (!IsCurrentAnimationEnd());
}
