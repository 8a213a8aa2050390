// Hands out the effects and numbers of a battle. Those that have ended are used again, so a battle soon makes no new ones.
#pragma once

#include "engine/base/List.h"
#include "modes/battle/effects/DamageEffectCtrl.h"
#include "modes/battle/effects/SkillEffectCtrl.h"

class BattleEffectPool {
public:
    explicit BattleEffectPool(Ref<SceneObject> root) : root(root) {}

    Ref<SkillEffectCtrl> GetEffect(Ref<SceneObject> original) { return Get(effects, original); }
    Ref<DamageEffectCtrlBase> LoadNumberEffect(Ref<SceneObject> original) { return Get(numbers, original); }
    template <class Act>
    void EachNumber(Act act)   // that can be seen
    {
        for (const auto& family : numbers)
            for (const Ref<DamageEffectCtrlBase>& number : family.members)
                if (number->IsPlaying())
                    act(*number);
    }

private:
    template <class T>
    struct Family {
        Ref<SceneObject> original;
        List<Ref<T>> members;
    };

    template <class T>
    Ref<T> Get(List<Family<T>>& families, const Ref<SceneObject>& original);

    Ref<SceneObject> root;
    List<Family<SkillEffectCtrl>> effects;
    List<Family<DamageEffectCtrlBase>> numbers;
};
