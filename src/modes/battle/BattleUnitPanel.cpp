/*
 * Keeps the panel of one unit up to date: icon, gauges, state icons and the sign that a burst is
 * ready. Show ties the panel to a unit and sets what stays the same; after that Step refreshes it
 * from life and energy, or StepHelper from whether the helper's skill has been used. Both pass
 * through isGrey and isSkillReady, so colors and effects change only when the state does.
 */
#include "modes/battle/BattleUnitPanel.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/input/UIProgressBar.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/battle/AbromalStateIconController.h"
#include "resource/EffectObject.h"
#include "rules/OwnUnits.h"
#include "rules/PromotionDefine.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitSkin.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

constexpr Color DESABLE_COLOR{0.3921f, 0.3921f, 0.3921f, 1}, LIGHT_DESABLE_COLOR{0.7843f, 0.7843f, 0.7843f, 1};
constexpr float TRAIL_SPEED = 10 * BattleDefine::DELTA_TIME;   // the part of the way that each step takes
constexpr float HURT = 0.5f, IN_DANGER = 0.25f;

FIELDS(BattleUnitPanel, unitIcon, frameSprite, unitTypeSprite, starIconCtrl, uniqueEquipmentIconCtrl, lifeGaugeSlider,
       lifeGaugeBgSlider, skillGaugeSlider, supportUsedLabel, lifeSprite, skillSprite, shakeAnimation, stateIcons, rising,
       button, skillEnableEffect, skillOnObj)

void BattleUnitPanel::Show(UnitCtrl& shown, const Look& look)
{
    unit = &shown;
    const UnitData& data = *unit->UnitParameter->UniqueData;
    bool isLent = UnitUtility::IsLent(unit->UnitParameter, unit->Battle().BattleCategory);
    unitIcon->SetMainTexture(UnitUtility::LoadUnitIconTexture(
        unit->PrefabId, UnitUtility::GetSetSkinNo(data, UnitDefine::eSkinType::Icon, isLent), unit->IsShadow));
    frameSprite->SetSpriteName(PromotionDefine::GetPromotionLevelFrameSpriteName(data.PromotionLevel));
    starIconCtrl->SetActive(look.hasStars);
    starIconCtrl->SetStars(unit->Rarity, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                           PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    SetUniqueEquipIcon(look.hasStars && UnitUtility::GetUniqueEquipInfo(data));
    unitTypeSprite->SetActive(look.showsPosition);
    unitTypeSprite->SetSpriteName(UnitUtility::GetUnitBattlePosIconSpriteName(unit->SearchAreaSize));
    unit->OnDamageForUIShake += Bind(this, &BattleUnitPanel::ShakeIcon);
    // The trailing gauge starts at the present life; otherwise the first steps would show a loss
    // or gain that never happened.
    lifeGaugeBgSlider->SetValue(unit->LifeAmount());
    // A tap doesn't start the burst, it only notes the wish on the unit.
    if (look.canBeTapped)
        button->onClick = {Bind(this, [this] { unit->IsUbExecTrying = true; })};
    for (const Ref<EffectObject>& effect : {skillEnableEffect, skillOnObj})
        effect->Init();
    stateIcons->Initialize(4, false);
    for (const Ref<UIProgressBar>& gauge : {lifeGaugeSlider, lifeGaugeBgSlider, skillGaugeSlider})
        gauge->SetActive(!look.isHelper);
    supportUsedLabel->SetActive(look.isHelper);
    // The first step fills the gauges at once. For a helper it would be wrong, because it judges
    // grey and readiness by life and energy.
    if (!look.isHelper)
        Step();
}

// Stars and mark take turns in one place.
void BattleUnitPanel::SetUniqueEquipIcon(bool isOn)
{
    uniqueEquipmentIconCtrl->SetActive(isOn);
    if (!isOn)
        return;
    uniqueEquipmentIconCtrl->SetStars(1, PartsStarControl::SPRITE_COMMON_PRIVATE_EQUIP_ON, "");
    // Both rows get the same times and opposite flags. With different times they would drift apart
    // and cover each other.
    starIconCtrl->PlayCrossFade(true, 0.48f, 2);
    uniqueEquipmentIconCtrl->PlayCrossFade(false, 0.48f, 2);
}

void BattleUnitPanel::ChangeStateIcon(eStateIconType icon, bool isOn)
{
    // Icons can be taken away from a dead unit, but none can be added, so a late effect doesn't
    // mark the fallen.
    if (!isOn)
        stateIcons->DeleteIcon(icon);
    else if (!unit->IsDead)
        stateIcons->AddIcon(icon);
}

void BattleUnitPanel::Step(bool mayBurst)
{
    // Until Show has been called there is no unit, and a step does nothing.
    if (!unit)
        return;
    // The energy of a dead unit is shown as 0, whatever it still holds, so its gauge can't look
    // full.
    float life = unit->LifeAmount(), energy = unit->IsDead ? 0 : unit->EnegryAmount();
    lifeGaugeSlider->SetValue(life);
    // The limits themselves belong to the lower level: exactly 0.5 already shows the half bar and
    // exactly 0.25 the low one.
    lifeSprite->SetSpriteName(life > HURT ? "bar_hp" : life > IN_DANGER ? "bar_hp_half" : "bar_hp_low");
    // Each step covers a part of what remains, so the trail slows down and would never quite
    // arrive. With life at 0.5 and the trail at 0.501 the difference is below 0.002, and it jumps
    // to 0.5. After healing it follows upwards in the same way.
    float lost = Lerp(lifeGaugeBgSlider->Value(), life, TRAIL_SPEED);
    lifeGaugeBgSlider->SetValue(std::abs(lost - life) < 0.002f ? life : lost);
    skillGaugeSlider->SetValue(energy);
    skillSprite->SetSpriteName(energy >= 1 ? "bar_tp_full" : "bar_tp");
    if (unit->IsDead != isGrey)
        SetGrey(unit->IsDead);
    // An opponent who stands idle or walks doesn't light up, even with a skill ready; in other
    // states he can.
    bool burstsByItself = unit->IsOther && (unit->CurrentState == ActionState::IDLE || unit->CurrentState == ActionState::WALK);
    turnSkillReady(mayBurst && !burstsByItself && unit->JudgeSkillReadyAndIsMyTurn());
}

void BattleUnitPanel::StepHelper(bool mayBurst)
{
    bool isUsed = unit->SupportSkillUsed;
    if (isUsed != isGrey)
        SetGrey(isUsed);
    supportUsedLabel->SetText(isUsed ? eTextId::COOP_SUPPORT_USED : eTextId::COOP_SUPPORT_READY);
    // A helper needs no energy: until the skill is used, mayBurst alone decides.
    turnSkillReady(mayBurst && !isUsed);
}

void BattleUnitPanel::turnSkillReady(bool isOn)
{
    // The exchange stores the new state and gives back the old one. If they are equal nothing
    // happens, so the effect isn't restarted at every step and onSkillReady is called once for
    // each time the skill becomes ready.
    if (std::exchange(isSkillReady, isOn) == isOn)
        return;
    if (isOn)
        skillEnableEffect->PlayLocalPositionZero();
    else
        skillEnableEffect->Stop();
    rising->Play(isOn);
    if (isOn)
        onSkillReady();
}

void BattleUnitPanel::PlaySkillOn() { skillOnObj->PlayLocalPositionZero(); }

void BattleUnitPanel::SetGrey(bool value)
{
    isGrey = value;
    Color color = isGrey ? DESABLE_COLOR : WHITE;
    unitIcon->SetColor(color);
    unitTypeSprite->SetColor(color);
    frameSprite->SetColor(isGrey ? LIGHT_DESABLE_COLOR : WHITE);
    // Each star keeps its own alpha, because the two rows fade in turn. The plain color has alpha
    // 1 and would make the hidden row appear.
    for (const Ref<PartsStarControl>& row : {starIconCtrl, uniqueEquipmentIconCtrl})
        for (const Ref<UISprite>& star : row->sceneObject->GetComponentsInChildren<UISprite>(true))
            star->SetColor(color.WithAlpha(star->Alpha()));
}

void BattleUnitPanel::ShakeIcon()
{
    // Put back first, so that a hit during or after a shake starts it anew.
    shakeAnimation->ResetToBeginning();
    shakeAnimation->PlayForward();
}
