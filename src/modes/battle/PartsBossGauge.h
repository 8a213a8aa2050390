// Who the boss is, and its HP. A hit takes two looks: the bar falls with a spark at its end, and then what was lost
// follows.
#pragma once

#include "engine/scene/Component.h"

class AbromalStateIconController;
class CustomUILabel;
class UIProgressBar;
class UISprite;
class UITexture;
class UnitCtrl;
enum class eStateIconType : int;

class PartsBossGauge final : public Component {
public:
    void InitGauge(const UnitCtrl& boss);
    void SetNormalizedLifeAmount(int64_t maxHp, int64_t currentHp);
    void ChangeStateIcon(const UnitCtrl& unit, eStateIconType icon, bool isOn);   // only the boss's count

    Ref<AbromalStateIconController> AbnormalStateIcon;

    void Fields(FieldList& list) override;

private:
    void Update() override;
    float ShareOf(int64_t maxHp, int64_t hp) const;   // how full the bar is
    void ShowHp(int64_t maxHp, int64_t hp) const;
    void ShowRound();

    Ref<UIProgressBar> slider, lateSlider;
    Ref<CustomUILabel> nameAndLevel, hpLabel, specialBattleModeLabel;
    Ref<UITexture> unitIcon;
    Ref<UISprite> iconFrame, specialBattleModeSprite;
    Ref<SceneObject> gaugeParticleObj;   // rides the bar's end

    // One bar on its way
    struct Slide {
        float from = 0, to = 0, time = 0, duration = 0;
        bool isOver() const { return time >= duration; }
        float Advance(float seconds);   // where it is then
    };
    Slide gauge, redGauge;
    Ref<const UnitCtrl> boss;
    int64_t shownHp = 0;
    bool isBeaten = false;   // the world raid's, by others: it has no HP to show any more
    int specialMode = 0;   // the round of an event's special boss, which has a bar of its own; 0: none
};
