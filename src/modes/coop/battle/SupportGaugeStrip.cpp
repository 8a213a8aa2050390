/*
 * Shows a gauge as a slider for the fraction and a row of icons for the whole charges. SetUp()
 * gives the icons their first state, then Step() compares the gauge with the last count and moves
 * the icons along by Next() and Show(). The charges list holds what each icon shows, so SetUp()
 * has to come first to size it.
 */
#include "modes/coop/battle/SupportGaugeStrip.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(SupportGaugeStrip, fighterLabel, coopSkillSlider, coopSkillOverlayTweenAlpha, coopSkillChargeIcons,
       coopSkillChargeOverlayIcons)

void SupportGaugeStrip::SetUp(const std::string& fighterName, float gauge)
{
    fighterLabel->SetText(eTextId::COOP_OTHERS_TURN, fighterName);
    coopSkillOverlayTweenAlpha->SetActive(false);
    // Set before Step() runs, so charges that are there from the start make no sound: with three
    // icons, 2.4 gives two waiting ones and a slider at 0.4.
    lastCount = static_cast<int>(gauge);
    charges = List<Charge>(coopSkillChargeIcons.Count());
    for (int i = 0; i < charges.Count(); i++)
        Show(i, i < lastCount ? Charge::WAITING : Charge::NONE);
    PulseTogether();
    Step(gauge);
}

void SupportGaugeStrip::Step(float gauge)
{
    int count = static_cast<int>(gauge);
    // A full gauge has no fraction, so 3 of 3 would show an empty slider without this case.
    coopSkillSlider->SetValue(count >= charges.Count() ? 1 : gauge - static_cast<float>(count));
    // The last count follows downwards, too: going from 2 to 1 is silent, and back to 2 sounds
    // again.
    if (count > std::exchange(lastCount, count)) {
        SoundManager::Instance()->PlaySe(eSE::BTL_SUPPORT_GAUGE);
        coopSkillOverlayTweenAlpha->SetActive(true);
        coopSkillOverlayTweenAlpha->ResetToBeginning();
        coopSkillOverlayTweenAlpha->PlayForward();
    }
    bool hasSettled = false;
    for (int i = 0; i < charges.Count(); i++) {
        Charge next = Next(i, i < count);
        if (next == charges[i])
            continue;
        hasSettled |= next == Charge::WAITING;
        Show(i, next);
    }
    if (hasSettled)
        PulseTogether();
}

// The states follow in a circle. FILLED and SPENT last until their animation has ended, except
// that a charge can be spent while it still fills. One that comes back during SPENT passes through
// NONE first.
SupportGaugeStrip::Charge SupportGaugeStrip::Next(int index, bool isThere) const
{
    Charge now = charges[index];
    bool hasEnded = now != Charge::NONE && coopSkillChargeIcons[index]->NormalizedTime() >= 1;
    switch (now) {
    case Charge::NONE:
        return isThere ? Charge::FILLED : now;
    case Charge::FILLED:
        return !isThere ? Charge::SPENT : hasEnded ? Charge::WAITING : now;
    case Charge::WAITING:
        return isThere ? now : Charge::SPENT;
    case Charge::SPENT:
        return hasEnded ? Charge::NONE : now;
    }
    return now;
}

void SupportGaugeStrip::Show(int index, Charge charge)
{
    // In the order of Charge, whose value is the index.
    constexpr const char* ANIMATIONS[] = {"", "CoopGauge_Icon_anime_charged", "CoopGauge_Icon_anime_stay",
                                          "CoopGauge_Icon_anime_used"};
    charges[index] = charge;
    const Ref<Animator>& icon = coopSkillChargeIcons[index];
    icon->SetActive(charge != Charge::NONE);
    if (charge != Charge::NONE)
        icon->Play(ANIMATIONS[static_cast<int>(charge)], 0, 0);
    coopSkillChargeOverlayIcons[index]->SetActive(charge == Charge::WAITING);
}

// All waiting overlays start over, or a new one would pulse out of step with the rest.
void SupportGaugeStrip::PulseTogether()
{
    for (int i = 0; i < charges.Count(); i++)
        if (charges[i] == Charge::WAITING) {
            coopSkillChargeOverlayIcons[i]->ResetToBeginning();
            coopSkillChargeOverlayIcons[i]->PlayForward();
        }
}
