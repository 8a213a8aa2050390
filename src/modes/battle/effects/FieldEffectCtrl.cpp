/*
 * Chooses the template of a field's picture and lays it over the ground that the field covers.
 * OriginalOf comes first and needs no instance; Cover then places, scales and sorts what was made
 * from it, and GroundOrder gives the order of its lowest parts during that sorting.
 */
#include "modes/battle/effects/FieldEffectCtrl.h"

#include "battle/BattleManager.h"
#include "battle/FieldData.h"
#include "battle/action/ActionParameter.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/scene/Template.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

constexpr float BASE_EFFECT_SIZE = 350;   // as far as it reaches as drawn

FIELDS_ON(SkillEffectCtrl, FieldEffectCtrl, rimOfPlayer, rimOfEnemies)

Ref<SceneObject> FieldEffectCtrl::OriginalOf(const FieldDataBase& field)
{
    constexpr int HEAL = 1, DEBUFF = 2;
    const ActionParameter& action = *field.Action;
    // An effect named by the action itself wins over those that go by its type.
    if (!action.ActionEffectList.IsEmpty())
        return Template::Load(action.ActionEffectList[0].Prefab);
    auto load = [](eResourceId id, int index = 0) {
        return ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(id, index);
    };
    if (action.ActionType == eActionType::ATTACK_FIELD)
        return action.ActionDetail2 < 1 ? nullptr : load(eResourceId::ATTACK_FIELD_EFFECT, action.ActionDetail2);
    if (action.ActionType == eActionType::HEAL_FIELD)
        return action.ActionDetail3 == HEAL ? load(eResourceId::HEAL_FIELD_EFFECT_170) : nullptr;
    return action.ActionDetail3 == DEBUFF ? load(eResourceId::DEBUFF_FIELD_EFFECT_170) : nullptr;
}

// A boss that stands behind everybody would hide it.
int FieldEffectCtrl::GroundOrder() const
{
    const BattleManager& battle = SortTarget->Battle();
    if (Ref<UnitCtrl> boss = battle.GetBossUnit(); boss && battle.IsSortBackBossBattle)
        return BattleDefine::GetUnitSortOrder(*boss) + BESIDE_UNIT;
    return SkillEffectCtrl::GroundOrder();
}

void FieldEffectCtrl::Cover(const FieldDataBase& field)
{
    float ground = BattleDefine::RESPAWN_POS(eUnitRespawnPos::MAIN_POS_3);
    sceneObject->SetLocalPosition({field.CenterX, ground, 0});
    // A Size of 700 gives a scale of 2.
    sceneObject->SetLocalScale(Vector3{1, 1, 1} * (field.Size / BASE_EFFECT_SIZE));
    // Both come before UpdateSortOrder, which decides by them whether the field is in front, and
    // before GroundOrder, which follows SortTarget without asking for null.
    Owner = SortTarget = field.Source;   // it lights up with whoever lays it in a blackout
    UpdateSortOrder();
    rimOfPlayer->SetActive(!field.IsOther);
    rimOfEnemies->SetActive(field.IsOther);
}
