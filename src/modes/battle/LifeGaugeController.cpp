/*
 * Runs the gauge over a unit's head: HP bars, the name of a skill and state icons. A change of HP,
 * a skill name or an icon makes the gauge appear, and Step moves it along with the head and hides
 * it once none of the three is left to show. The front bar jumps to the new HP at once, while the
 * one behind follows through the phases in MoveTrail.
 */
#include "modes/battle/LifeGaugeController.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/battle/AbromalStateIconController.h"
#include "ui/widget/CustomUILabel.h"

constexpr float RESET_TIME = 0.05f, DURATION = 0.2f, END_DURATION = 0.2f;   // of the trail: it waits, slides, and stays
constexpr float BALLOON_DURATION = 1;
constexpr int EDGE_SIZE = 52;   // of the balloon, beside the name

FIELDS(LifeGaugeController, bars, mainSlider, subSlider, mainGaugeSprite, skillNameBalloon, skillNameLabel, stateIcons)

void LifeGaugeController::Initialize(UnitCtrl& unit)
{
    owner = &unit;
    bool isDefence = unit.Battle().Stage->IsDefenceMode;
    if (isDefence)   // the whole field is mirrored
        sceneObject->SetLocalScale({-1, 1, 1});
    // In a normal battle the others get the enemy's bar, in a defence the unit's own side does.
    if (unit.IsOther != isDefence)
        mainGaugeSprite->SetSpriteName("enemy_gauge_bar_hp_S");
    mainSlider->SetValue(unit.LifeAmount());
    subSlider->SetValue(unit.LifeAmount());
    unit.OnLifeAmmountChange += Bind(this, &LifeGaugeController::SetNormalizedLifeAmount);
    stateIcons->Initialize(3, true);
    bars->SetActive(false);
    skillNameBalloon->SetActive(false);
    SetActive(false);
}

// Hits that follow each other are lost in one slide.
void LifeGaugeController::SetNormalizedLifeAmount(float value)
{
    mainSlider->SetValue(value);
    // A running slide isn't disturbed; MoveTrail sees the new value when it ends. In any other
    // phase the wait starts again from 0.
    if (trail == Trail::SLIDE)
        return;
    trail = Trail::WAIT;
    trailTime = 0;
    bars->SetActive(true);
    Appear();
}

void LifeGaugeController::IndicateSkillName(const std::string& name)
{
    if (name.empty())
        return;
    skillNameLabel->SetText(name);
    // The text has to be set first, as the width is measured from it: 100 printed units make a
    // balloon of 152.
    skillNameBalloon->SetWidth(static_cast<int>(skillNameLabel->PrintedSize().x) + EDGE_SIZE);
    balloonTime = BALLOON_DURATION;
    skillNameBalloon->SetActive(true);
    Appear();
}

void LifeGaugeController::AddIcon(eStateIconType state)
{
    stateIcons->AddIcon(state);
    if (stateIcons->HasIcons())
        Appear();
}

void LifeGaugeController::DeleteIcon(eStateIconType state) { stateIcons->DeleteIcon(state); }

// A hidden gauge isn't moved by Step, so it is put over the head right away instead of showing at
// its old place.
void LifeGaugeController::Appear()
{
    SetActive(true);
    FollowHead();
}

void LifeGaugeController::Step()
{
    if (!sceneObject->IsActiveSelf())
        return;
    if (!owner || !owner->sceneObject->IsActive())
        return SetActive(false);
    FollowHead();
    MoveTrail();
    balloonTime -= BattleDefine::DELTA_TIME;
    if (balloonTime < 0 || owner->IsFront)
        skillNameBalloon->SetActive(false);
    // A state icon alone keeps the gauge up, even when the bars and the balloon are gone.
    if (trail == Trail::REST && !skillNameBalloon->sceneObject->IsActiveSelf() && !stateIcons->HasIcons())
        SetActive(false);
}

void LifeGaugeController::MoveTrail()
{
    trailTime += BattleDefine::DELTA_TIME;
    float life = mainSlider->Value();
    switch (trail) {
    case Trail::REST:
        return;
    case Trail::WAIT:
        if (trailTime <= RESET_TIME)
            return;
        toValue = life;
        // After healing the bar behind may be the shorter one. With 0.4 behind and 0.7 in front it
        // starts at 0.7, so it jumps up instead of creeping.
        fromValue = std::max(subSlider->Value(), life);
        trail = Trail::SLIDE;
        break;
    case Trail::SLIDE:
        subSlider->SetValue(Lerp(fromValue, toValue, trailTime / DURATION));
        if (trailTime < DURATION)
            return;
        // If a hit took the HP from 0.5 to 0.3 during a slide to 0.5, the trail waits again and
        // then slides from 0.5 to 0.3.
        trail = life == toValue ? Trail::END : Trail::WAIT;   // whatever came meanwhile
        break;
    case Trail::END:
        if (trailTime <= END_DURATION)
            return;
        trail = Trail::REST;
        bars->SetActive(false);
        break;
    }
    // Reached only when the phase has changed; the early returns above let the time run on.
    trailTime = 0;
}

void LifeGaugeController::FollowHead()
{
    const BattleSkeletonController& figure = *owner->GetCurrentSkeletonCtrl();
    // A figure without this bone leaves the gauge where it was.
    if (const Bone* head = figure.GetSkeleton().FindBone("State"))
        sceneObject->SetPosition(BattleSkeletonController::BoneWorldToGlobalPos(*head, *figure.sceneObject));
}
