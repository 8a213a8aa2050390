// A creature that goes around a unit: it is summoned, stays for a while, and dies.
#pragma once

#include "battle/effect/CircleEffectChild.h"

class BattleSkeletonController;
enum class eSkeletonCharacterAnimeId : int;

class SkeletonCircleEffectChild final : public CircleEffectChild {
public:
    void Initialize(const CircleEffectOrbit& orbit, Ref<BattleSkeletonOwner> target) override;
    void SetSortOder(int order) override;
    void StartEffect() override;
    void EndEffect(Action<> callback) override;   // once it has died
    void Pause() override;
    void Resume() override;

    void Fields(FieldList& list) override;

private:
    void Play(eSkeletonCharacterAnimeId animeId, bool loop) const;
    Routine IdleAfterSummon();
    Routine HideAfterDeath(Action<> callback);

    int skillId = 0, index = 0;   // which figure
    Ref<BattleSkeletonController> unitSkeletonController;
};
