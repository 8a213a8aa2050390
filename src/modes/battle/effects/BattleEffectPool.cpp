/*
 * Keeps one family of copies for each original and gives out the first that isn't playing; only
 * when there is none does it make and keep another.
 */
#include "modes/battle/effects/BattleEffectPool.h"

#include "engine/scene/SceneObject.h"

template <class T>
Ref<T> BattleEffectPool::Get(List<Family<T>>& families, const Ref<SceneObject>& original)
{
    if (!original)
        return nullptr;
    int kind = 0;
    while (kind < families.Count() && families[kind].original != original)
        kind++;
    if (kind == families.Count())
        families.Add({original, {}});
    List<Ref<T>>& members = families[kind].members;
    Ref<T> free;
    for (const Ref<T>& member : members)
        if (!free && !member->IsPlaying())
            free = member;
    if (!free) {
        free = SceneObject::Instantiate(*original, root)->template GetComponent<T>();
        if (!free)
            return nullptr;
        members.Add(free);
    }
    free->SetActive(true);
    free->ResetParameter(*original);
    return free;
}

// The template's body is seen only here, so both kinds that the header uses must be instantiated
// here, or its callers wouldn't link.
template Ref<SkillEffectCtrl> BattleEffectPool::Get(List<Family<SkillEffectCtrl>>&, const Ref<SceneObject>&);
template Ref<DamageEffectCtrlBase> BattleEffectPool::Get(List<Family<DamageEffectCtrlBase>>&, const Ref<SceneObject>&);
