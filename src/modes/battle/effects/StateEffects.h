// What is seen of the states of units as long as they have them, and of buffs when they come and go.
#pragma once

#include "battle/unit/eAbnormalState.h"
#include "engine/base/List.h"
#include "engine/scene/Component.h"

class ActionParameter;
class BattleEffects;
class SkillEffectCtrl;
class UnitCtrl;

class StateEffects final : public Component {
public:
    // One more effect for the state's category: that of the action, when its author has given it one.
    void Show(UnitCtrl& unit, eAbnormalState state, const ActionParameter* action);
    void Hide(UnitCtrl& unit, eAbnormalStateCategory category);
    void ShowBuff(UnitCtrl& unit, bool isBuff);
    void ShowDispel(UnitCtrl& unit, const ActionParameter* action);

    void Fields(FieldList& list) override;

private:
    Ref<SkillEffectCtrl> Play(Ref<SceneObject> original, UnitCtrl& unit, const char* bone);

    Ref<BattleEffects> effects;

    struct Shown {
        Ref<UnitCtrl> unit;
        eAbnormalStateCategory category;
        Ref<SkillEffectCtrl> effect;
    };
    List<Shown> shown;
};
