// Light and sparks around a unit that grows. They are made once, with the screen, and take turns: to play one never
// makes anything.
#pragma once

#include "core/ManagerSingleton.h"

class DelayExec;
class PositionQuadraticBezierCurveAnimation;
enum class eResourceId : int;

class UnitDetailEffectManager final : public Component, private ManagerReferences {
public:
    enum class eEffectId { Aura, RankUp, LevelUp1, LevelUp2, SkillUp1, SkillUp2, RarityUpButton, IconChange, Max };

    void AddLoadQueue();   // they come with what else the screen loads

    // Those of a new level come no more often than the eye can follow.
    void Play(eEffectId id, Ref<SceneObject> parent = nullptr);
    void Stop(eEffectId id);
    void PlayLevelUpEffect3(Vector3 from, Vector3 to);   // a spark flies between these places of the world
    void StopGrowthEffects();   // of levels and skills

private:
    struct Effect {
        Ref<SceneObject> object;
        Ref<DelayExec> end;
        Ref<PositionQuadraticBezierCurveAnimation> flight;   // of sparks
    };
    struct EffectPack {
        List<Effect> effects;
        int next = 0;
        float lifeSpan = 0;       // in seconds; 0: until it is stopped
        float emitInterval = 0;   // the least time between two
        double lastPlayTime = -1;

        Effect& TakeNext() { return effects[next++ % effects.Count()]; }
    };

    void Prepare(EffectPack& pack, int count, eResourceId resource);
    void Add(EffectPack& pack, Ref<SceneObject> object);
    static void Begin(const Effect& effect);
    void PutToRest(Effect& effect);
    EffectPack& Pack(eEffectId id) { return packs[static_cast<int>(id)]; }

    EffectPack packs[static_cast<int>(eEffectId::Max)];
    EffectPack sparks;
};
