// A number that rises from a unit: damage, recovery, TP, or the word for a miss. It follows the unit until its tweens have
// ended, and is as large on the screen however near the camera is, and as long to be read however fast the battle runs.
#pragma once

#include "battle/action/DamageData.h"
#include "engine/scene/Component.h"

class BattleCameraEffect;
class Skill;
class SoundSource;
class UIPanel;
class UISprite;
class UITweener;
class UnitCtrl;

NAMED_ENUM(eDamageEffectColor, ORANGE, GREEN, YELLOW, BLUE, PURPLE, PURPLE_TOTAL, YELLOW_TOTAL)

class DamageEffectCtrlBase : public Component {
public:
    virtual void ResetParameter(const SceneObject& original);   // for its next use, as the original stands
    void SetPosition(UnitCtrl& unit, float height, float above);   // over its feet, and over others; it follows them
    void SetSortOrder(int order);
    void PlaySe(const Skill& skill, const UnitCtrl& source, DamageData::eDamageSoundType kind) const;   // of whose hit it is
    void DestroySelf();
    bool IsPlaying() const { return isPlaying; }
    void SetPause(bool value);
    Ref<UnitCtrl> Unit() const { return unit; }
    Ref<BattleCameraEffect> playCamera;

    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;
    void Follow();

    Ref<UIPanel> panel;
    List<Ref<UITweener>> tweeners;
    Ref<SoundSource> seSource;
    Ref<UnitCtrl> unit;
    float height = 0, above = 0, defaultScale = 1;
    bool isPlaying = false, isPause = false;
};

class DamageEffectCtrl : public DamageEffectCtrlBase {
public:
    void ResetParameter(const SceneObject& original) override;
    virtual void SetDamageText(const std::string& text, eDamageEffectColor color);   // digits and a minus
    void Fields(FieldList& list) override;

protected:
    List<Ref<UISprite>> NumSprites;   // the first is the rightmost
    Ref<SceneObject> NumContainer;
    float deltaX = 33.75f;            // from digit to digit
};

class CriticalDamageEffectCtrl final : public DamageEffectCtrl {
public:
    void SetDamageText(const std::string& text, eDamageEffectColor color) override;
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> word;
};

// All that a union burst has done to one target
class TotalDamageEffectCtrl final : public DamageEffectCtrl {
public:
    void SetDamageText(const std::string& text, eDamageEffectColor color) override;
    void Fields(FieldList& list) override;

private:
    Ref<UISprite> word;
    Ref<SceneObject> wordParent;
};
