/*
 * Lays out the digits of a number and keeps them over a unit until the tweens stop. For each use
 * ResetParameter comes first, since it forgets the unit and puts the digits back; then text and
 * position are set, and LateUpdate moves the number or switches it off. playCamera must be there
 * before SetPosition, because Follow reads its zoom at once.
 */
#include "modes/battle/effects/DamageEffectCtrl.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/audio/SoundSource.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "modes/battle/voices/UnitSounds.h"
#include "sound/SoundManager.h"

using enum eDamageEffectColor;

FIELDS(DamageEffectCtrlBase, panel, tweeners, Optional(seSource))
FIELDS_ON(DamageEffectCtrlBase, DamageEffectCtrl, NumSprites, NumContainer, Optional(deltaX))
FIELDS_ON(DamageEffectCtrl, CriticalDamageEffectCtrl, word)
FIELDS_ON(DamageEffectCtrl, TotalDamageEffectCtrl, word, wordParent)

void DamageEffectCtrlBase::ResetParameter(const SceneObject& original)
{
    defaultScale = original.LocalScale().x;
    isPlaying = true;
    isPause = false;
    unit = nullptr;
    for (const Ref<UITweener>& tween : tweeners) {
        tween->SetFactor(0);
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

void DamageEffectCtrlBase::SetPosition(UnitCtrl& owner, float newHeight, float newAbove)
{
    unit = &owner;
    height = newHeight;
    above = newAbove;
    Follow();
}

void DamageEffectCtrlBase::SetSortOrder(int order) { panel->SetSortingOrder(order); }

void DamageEffectCtrlBase::PlaySe(const Skill& skill, const UnitCtrl& source, DamageData::eDamageSoundType kind) const
{
    if (auto sound = UnitSounds::OfHit(source, skill, kind))
        SoundManager::Instance()->PlaySeByOuterSource(seSource, false, sound->CueSheetName, sound->CueName);
}

void DamageEffectCtrlBase::DestroySelf()
{
    isPlaying = false;
    SetActive(false);
}

void DamageEffectCtrlBase::SetPause(bool value)
{
    isPause = value;
    for (const Ref<UITweener>& tween : tweeners)
        tween->SetEnabled(!value);
}

void DamageEffectCtrlBase::LateUpdate()
{
    // A pause disables the tweens, which would look like their end, so a paused number doesn't
    // count as ended.
    bool hasEnded = !isPause;
    for (const Ref<UITweener>& tween : tweeners)
        hasEnded &= !tween->IsEnabled();
    if (!isPlaying || hasEnded || !unit)
        DestroySelf();
    else
        Follow();
}

void DamageEffectCtrlBase::Follow()
{
    float part = playCamera->Zoom();
    float side = unit->Battle().Stage->IsDefenceMode ? -1.0f : 1.0f;   // the whole field is mirrored then
    // Scale and `above` go with the zoom, while `height` belongs to the unit and doesn't. With
    // zoom 0.5, height 200 and above 40 the number is half as large and stands 220 over the feet.
    sceneObject->SetLocalScale(Vector3{side, 1, 1} * defaultScale * part);
    sceneObject->SetLocalPosition(UnitPlaces::Feet(*unit) + Vector3{0, height + above * part, 0});
}

void DamageEffectCtrl::ResetParameter(const SceneObject& original)
{
    DamageEffectCtrlBase::ResetParameter(original);
    // SetDamageText moves the container from where it stands, so without this each use would push
    // it farther.
    NumContainer->SetLocalPosX(original.GetComponent<DamageEffectCtrl>()->NumContainer->LocalPosition().x);
}

static const char* PrefixOf(eDamageEffectColor color)
{
    // In the order of eDamageEffectColor, whose value is the index; a new colour needs its entry
    // at the same place.
    static constexpr const char* PREFIXES[] = {
        "ui_btl_numbers_orange_",       "ui_btl_numbers_green_",       "ui_btl_numbers_yellow_", "ui_btl_numbers_blue_",
        "ui_btl_numbers_purple_", "ui_btl_numbers_purple_total_", "ui_btl_numbers_yellow_total_"};
    return PREFIXES[static_cast<int>(color)];
}

// A text that is too long leaves the number as it is.
void DamageEffectCtrl::SetDamageText(const std::string& text, eDamageEffectColor color)
{
    int places = NumSprites.Count(), length = static_cast<int>(text.size());
    if (length < 1 || places < length)
        return;
    for (int i = 0; i < places; i++) {
        // Sprites run from right to left, the text from left to right. With 5 places, "120" hides
        // sprites 0 and 1, and sprites 2, 3 and 4 show 0, 2 and 1.
        NumSprites[i]->SetActive(i >= places - length);
        if (i < places - length)
            continue;
        char letter = text[places - 1 - i];
        NumSprites[i]->SetSpriteName(PrefixOf(color) + (letter == '-' ? "minus" : std::string(1, letter)));
    }
    float unused = static_cast<float>(places - length);
    // The unused places are on the right, so half their width centres the rest: 2 unused of 33.75
    // each move it by 33.75.
    NumContainer->SetLocalPosX(NumContainer->LocalPosition().x + deltaX * unused * 0.5f);
}

void CriticalDamageEffectCtrl::SetDamageText(const std::string& text, eDamageEffectColor color)
{
    DamageEffectCtrl::SetDamageText(text, color);
    word->SetSpriteName(color == PURPLE ? "ui_btl_critical_purple" : "ui_btl_critical_yellow");
}

void TotalDamageEffectCtrl::SetDamageText(const std::string& text, eDamageEffectColor color)
{
    constexpr float NUM_SIZE = 33.75f, START_X = -70, DELTA_X = 30.75f;
    // Before the call below, which reads deltaX.
    deltaX = DELTA_X;
    bool isYellow = color == YELLOW;
    DamageEffectCtrl::SetDamageText(text, isYellow ? YELLOW_TOTAL : PURPLE_TOTAL);
    word->SetSpriteName(isYellow ? "ui_btl_total_yellow" : "ui_btl_total_purple");
    float unused = static_cast<float>(NumSprites.Count() - static_cast<int>(text.size()));
    // Set outright, not added, so it needs no reset: 2 unused places give 33.75 - 70 = -36.25.
    wordParent->SetLocalPosX(unused * NUM_SIZE * 0.5f + START_X);
}
