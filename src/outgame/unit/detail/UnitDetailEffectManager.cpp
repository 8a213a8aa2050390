/*
 * Keeps packs of ready effects and lends them out in turn. AddLoadQueue asks for them, and until
 * they arrive their packs are empty and playing does nothing. An effect may be moved under another
 * parent while it plays, and PutToRest brings it back here, hidden. When a pack has gone round,
 * its oldest is used again, even if it still plays.
 */
#include "outgame/unit/detail/UnitDetailEffectManager.h"

#include "core/dispatch/DelayExec.h"
#include "core/util/Random.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/util/PositionQuadraticBezierCurveAnimation.h"

void UnitDetailEffectManager::AddLoadQueue()
{
    constexpr int SKILL_ROWS = 8, EQUIPMENT_PLACES = 6, SPARKS = 8;
    FindManagers();
    using enum eEffectId;
    using enum eResourceId;
    Pack(LevelUp1).emitInterval = Pack(LevelUp2).emitInterval = 0.5f;
    Pack(SkillUp1).lifeSpan = 0.3f;
    Pack(SkillUp2).lifeSpan = 0.7f;
    Pack(IconChange).lifeSpan = 0.5f;

    Add(Pack(RarityUpButton), resourceMgr->LoadImmediately(UNIT_DETAIL_RARITYUP_BUTTON_EFFECT, sceneObject));
    Prepare(Pack(Aura), 1, UNIT_DETAIL_UNIT_AURA_EFFECT);
    Prepare(Pack(RankUp), 1, UNIT_DETAIL_UNIT_RANKUP_EFFECT);
    Prepare(Pack(LevelUp1), 1, UNIT_DETAIL_UNIT_LEVELUP_EFFECT_1);
    Prepare(Pack(LevelUp2), 1, UNIT_DETAIL_UNIT_LEVELUP_EFFECT_2);
    Prepare(Pack(SkillUp1), SKILL_ROWS, UNIT_DETAIL_UNIT_SKILLUP_EFFECT_1);
    Prepare(Pack(SkillUp2), SKILL_ROWS, UNIT_DETAIL_UNIT_SKILLUP_EFFECT_2);
    Prepare(Pack(IconChange), EQUIPMENT_PLACES, UNIT_DETAIL_ICON_CHANGE_EFFECT);
    Prepare(sparks, SPARKS, UNIT_DETAIL_UNIT_LEVELUP_EFFECT_3);
}

void UnitDetailEffectManager::Prepare(EffectPack& pack, int count, eResourceId resource)
{
    resourceMgr->AddLoadResourceId(resource, nullptr);
    // The pack is captured by reference, which holds because packs and sparks are members and
    // don't move. Each object joins its pack as it arrives.
    for (int i = 0; i < count; i++)
        resourceMgr->AddInstantiateSceneObject(
            resource, 0, sceneObject, Bind(this, [this, &pack](Ref<SceneObject> object) { Add(pack, object); }));
}

void UnitDetailEffectManager::Add(EffectPack& pack, Ref<SceneObject> object)
{
    if (!object)
        return;   // it can do without
    Effect effect{object, object->AddComponent<DelayExec>(), nullptr};
    // Only sparks get a flight. In the other packs it stays null and must not be used.
    if (&pack == &sparks)
        effect.flight = object->AddComponent<PositionQuadraticBezierCurveAnimation>();
    PutToRest(effect);
    pack.effects.Add(effect);
}

void UnitDetailEffectManager::PutToRest(Effect& effect)
{
    if (!effect.object)
        return;   // it went with what it lit up
    effect.object->SetParentWithChangeLayer(sceneObject, false);
    effect.object->InitTransform();
    effect.object->SetActive(false);
}

void UnitDetailEffectManager::Begin(const Effect& effect)
{
    effect.object->SetActive(false);   // also one that still plays
    effect.object->SetActive(true);
    if (auto particles = effect.object->GetComponent<ParticleSystem>())
        particles->Play();
}

void UnitDetailEffectManager::Play(eEffectId id, Ref<SceneObject> parent)
{
    EffectPack& pack = Pack(id);
    double now = World::Current().UnscaledTime();
    // Compared with <=, so at an interval of 0.5 a play at 10.0 blocks one at 10.5, and one at
    // 10.6 runs. The -1 of a pack never played lets the first through.
    bool isTooEarly = pack.emitInterval > 0 && pack.lastPlayTime >= 0 && now - pack.lastPlayTime <= pack.emitInterval;
    if (pack.effects.IsEmpty() || isTooEarly)
        return;
    pack.lastPlayTime = now;
    Effect& effect = pack.TakeNext();
    // The object was destroyed along with a former parent. This turn shows nothing, and the next
    // call tries another.
    if (!effect.object)
        return;
    if (parent)
        effect.object->SetParentWithChangeLayer(parent, false);
    Begin(effect);
    if (pack.lifeSpan > 0)
        effect.end->Begin(pack.lifeSpan, Bind(this, [this, effect]() mutable { PutToRest(effect); }));
}

void UnitDetailEffectManager::Stop(eEffectId id)
{
    for (Effect& effect : Pack(id).effects)
        PutToRest(effect);
}

void UnitDetailEffectManager::PlayLevelUpEffect3(Vector3 from, Vector3 to)
{
    constexpr float MOVE_TIME = 0.2f, WAIT_TIME = 0.2f, END_POS_OFFSET_Y = 0.2f;
    if (sparks.effects.IsEmpty())
        return;
    Effect& spark = sparks.TakeNext();
    // A spark that is taken again may still be flying or waiting. Its old callback would put it to
    // rest in the middle of the new flight.
    spark.flight->Interrupt();
    spark.end->Interrupt();
    Begin(spark);
    // The middle point of the curve lies half a unit to the left and up to half a unit higher or
    // lower: from (2, 1) it is at x 1.5 and y between 0.5 and 1.5.
    Vector3 bend = from + Vector3{-0.5f, Random::Global().Float(-0.5f, 0.5f)};
    spark.flight->Begin(from, bend, to + Vector3{0, END_POS_OFFSET_Y}, MOVE_TIME,
                        Bind(this, [this, spark] {
                            // The wait begins only on arrival, so a spark rests about 0.4 seconds
                            // after its start.
                            spark.end->Begin(WAIT_TIME,
                                             Bind(this, [this, spark]() mutable { PutToRest(spark); }));
                        }));
}

void UnitDetailEffectManager::StopGrowthEffects()
{
    using enum eEffectId;
    for (eEffectId id : {LevelUp1, LevelUp2, SkillUp1, SkillUp2})
        Stop(id);
    // Sparks are in no numbered pack, so Stop doesn't reach them. Their flight is broken off
    // first, or its end would still start the wait.
    for (Effect& spark : sparks.effects) {
        spark.flight->Interrupt();
        PutToRest(spark);
    }
}
