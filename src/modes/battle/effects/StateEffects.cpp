/*
 * Shows what a unit's states, marks, buffs and dispels look like. The template comes from the
 * action when its author gave it one, otherwise, for states, from a table, and in a few cases from
 * a fixed resource. Play puts the effect on the unit and lets it follow a bone; Add then files it
 * under its cause in the unit's own UnitEffects, where End later finds it and tells it to die.
 * This component keeps no list itself, so what belongs to a unit is found through the unit.
 */
#include "modes/battle/effects/StateEffects.h"

#include "battle/action/ActionParameter.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/scene/Template.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(StateEffects, effects)

struct StateLook {
    eAbnormalState state;
    eResourceId effect;
    const char* bone;
};

// Some states are seen only by their icon, or by the figure's colour.
static const StateLook* LookOf(eAbnormalState state)
{
    using enum eAbnormalState;
    using Effect = eResourceId;
    // The empty name means the feet, as it does for Follow by default.
    constexpr const char *HEAD = "State", *BODY = "Center", *FEET = "";
    // Static, because callers get a pointer into this table that must outlive the call. Several
    // states may share an effect, but the search stops at the first row of a state, so a second
    // one would not be found.
    static constexpr StateLook LOOKS[] = {
        {GUARD_ATK, Effect::FX_STATE_GUARD, BODY},
        {GUARD_MGC, Effect::FX_STATE_GUARD, BODY},
        {GUARD_BOTH, Effect::FX_STATE_GUARD, BODY},
        {DRAIN_ATK, Effect::FX_STATE_GUARD, BODY},
        {DRAIN_MGC, Effect::FX_STATE_GUARD, BODY},
        {DRAIN_BOTH, Effect::FX_STATE_GUARD, BODY},
        {NO_ABNORMAL, Effect::FX_STATE_GUARD, BODY},
        {NO_DEBUF, Effect::FX_STATE_GUARD, BODY},
        {HASTE, Effect::FX_STATE_HASTE, FEET},
        {SLOW, Effect::FX_STATE_SLOW, FEET},
        {POISON, Effect::FX_STATE_POISON, HEAD},
        {BURN, Effect::FX_STATE_BURN, BODY},
        {CURSE, Effect::FX_STATE_CURSE, HEAD},
        {VENOM, Effect::FX_STATE_VENOM, HEAD},
        {PARALYSIS, Effect::FX_STATE_PARALYSIS, BODY},
        {FREEZE, Effect::FX_STATE_FREEZE, FEET},
        {CHAINED, Effect::FX_STATE_BONDAGE, BODY},
        {SLEEP, Effect::FX_STATE_SLEEP, HEAD},
        {STUN, Effect::FX_STATE_STUN, HEAD},
        {DETAIN, Effect::FX_STATE_DETAIN, FEET},
        {CONVERT, Effect::FX_STATE_HEART, HEAD},
        {CONFUSION, Effect::FX_STATE_CONFUSION, HEAD},
        {DARK, Effect::FX_STATE_DARK, HEAD},
        {SILENCE, Effect::FX_STATE_SILENCE, HEAD},
        {NO_DAMAGE_MOTION, Effect::FX_STATE_NO_DAMAGE, BODY},
        {PHYSICS_DODGE, Effect::FX_STATE_DODGE, BODY},
        {DECOY, Effect::FX_STATE_DECOY, BODY},
        {REGENERATION, Effect::FX_STATE_REGENERATION, BODY},
        {CONTINUOUS_ATTACK_NEARBY, Effect::FX_CONTINUOUS_ATTACK_NEARBY, FEET},
    };
    for (const StateLook& look : LOOKS)
        if (look.state == state)
            return &look;
    // Without a row Show can only play the action's own effect, and does so at "Center".
    return nullptr;
}

static Ref<SceneObject> TemplateOf(eResourceId id)
{
    return ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(id);
}

// As its author has set it; null when it is like all others of its kind.
static Ref<SceneObject> OwnLookOf(const ActionParameter* action, const UnitCtrl& unit)
{
    // Null here also guards BoneOf, which reads the first entry of the same list without looking
    // whether there is one.
    if (!action || action->ActionEffectList.IsEmpty())
        return nullptr;
    const NormalSkillEffect& effect = action->ActionEffectList[0];
    return Template::Load(effect.PrefabFor(unit.IsLeftDir()));
}

static const char* BoneOf(const ActionParameter& action)
{
    return action.ActionEffectList[0].TargetBone == eTargetBone::HEAD ? "State" : "Center";
}

void StateEffects::Show(UnitCtrl& unit, eAbnormalState state, const ActionParameter* action)
{
    const StateLook* look = LookOf(state);
    Ref<SceneObject> original = OwnLookOf(action, unit);
    if (!original && look)
        original = TemplateOf(look->effect);
    // The bone comes from the state's row even if the action brings its own effect: POISON stays
    // at "State" either way.
    Add(unit, GetAbnormalStateCategory(state), Play(original, unit, look ? look->bone : "Center"));
}

void StateEffects::Hide(UnitCtrl& unit, eAbnormalStateCategory category)
{
    // Show adds an effect each time, so a category can have several. With two of them End is
    // called three times: twice it removes one, then it returns false.
    while (End(unit, category)) {
    }
}

void StateEffects::ShowSeal(UnitCtrl& unit, eStateIconType kind, const ActionParameter* action)
{
    // Null takes off a single effect of this kind, the earliest, where Hide takes all of a
    // category. An action without an effect of its own changes nothing.
    if (!action)
        End(unit, kind);
    else if (Ref<SceneObject> original = OwnLookOf(action, unit))
        Add(unit, kind, Play(original, unit, BoneOf(*action)));
}

void StateEffects::ShowWaitingState(UnitCtrl& unit, bool isOn)
{
    if (isOn)
        Add(unit, eStateIconType::UB_DISABLE, Play(TemplateOf(eResourceId::FX_UB_ABNORMAL_STUN), unit, ""));
    else
        End(unit, eStateIconType::UB_DISABLE);
}

void StateEffects::Add(UnitCtrl& unit, Cause cause, Ref<SkillEffectCtrl> effect)
{
    // An effect that is not filed here cannot be ended through Hide or End.
    if (effect && effect->IsRepeat())   // others end by themselves
        UnitEffects::Of(unit).states.Add({cause, effect});
}

bool StateEffects::End(UnitCtrl& unit, Cause cause)
{
    List<UnitEffects::StateEffect>& states = UnitEffects::Of(unit).states;
    // The cause is a variant, so a category and an icon type with the same number do not match
    // each other.
    for (int i = 0; i < states.Count(); i++)
        if (states[i].cause == cause) {
            states[i].effect->SetTimeToDie();
            states.RemoveAt(i);
            // The list has just shifted under the index, so the search must not go on.
            return true;
        }
    return false;
}

void StateEffects::ShowBuff(UnitCtrl& unit, bool isBuff)
{
    Play(TemplateOf(isBuff ? eResourceId::FX_BUFF : eResourceId::FX_DEBUFF), unit, "Center");
}

void StateEffects::ShowDispel(UnitCtrl& unit, const ActionParameter* action)
{
    if (Ref<SceneObject> original = OwnLookOf(action, unit))
        Play(original, unit, BoneOf(*action));
}

Ref<SkillEffectCtrl> StateEffects::Play(Ref<SceneObject> original, UnitCtrl& unit, const char* bone)
{
    // The bone is used twice: here for the place where the effect appears, and below to keep it
    // there as the unit moves.
    Ref<SkillEffectCtrl> effect = effects->Play(original, unit, UnitPlaces::BoneOf(unit, bone));
    if (!effect)
        return nullptr;
    effect->Follow(unit, bone);
    effect->sceneObject->SetLocalScale(UnitPlaces::ScaleOf(unit));
    return effect;
}
