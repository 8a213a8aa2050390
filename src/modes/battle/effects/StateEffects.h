// What is seen of the states of units as long as they have them, and of buffs when they come and go.
#pragma once

#include "modes/battle/effects/UnitEffects.h"

class ActionParameter;
class BattleEffects;

class StateEffects final : public Component {
public:
    // One more effect for the state's category: that of the action, when its author has given it one.
    void Show(UnitCtrl& unit, eAbnormalState state, const ActionParameter* action);
    void Hide(UnitCtrl& unit, eAbnormalStateCategory category);
    void ShowSeal(UnitCtrl& unit, eStateIconType kind, const ActionParameter* action);   // null: it is gone
    void ShowWaitingState(UnitCtrl& unit, bool isOn);   // that comes over it at the end of its union burst
    void ShowBuff(UnitCtrl& unit, bool isBuff);
    void ShowDispel(UnitCtrl& unit, const ActionParameter* action);

    void Fields(FieldList& list) override;

private:
    Ref<SkillEffectCtrl> Play(Ref<SceneObject> original, UnitCtrl& unit, const char* bone);

    using Cause = UnitEffects::StateEffect::Cause;
    void Add(UnitCtrl& unit, Cause cause, Ref<SkillEffectCtrl> effect);
    bool End(UnitCtrl& unit, Cause cause);   // one of its effects; false when there is none

    Ref<BattleEffects> effects;
};
