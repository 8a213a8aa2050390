/*
 * Pools effects by id, in one dictionary for the room's own kinds and one for those of items. Both
 * Get methods go through Lend, which prefers an idle effect and otherwise has a new one loaded, so
 * null is a normal answer. Nothing is handed back: an effect is free again once its own use flag
 * is off. Init and DestroyUnneededItemEffect are what shrink the pools.
 */
#include "modes/room/RoomEffectManager.h"

#include "modes/room/RoomResourceManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/LayerDefine.h"

static constexpr int POOL_MAX = 6;   // of one kind at the same time

static void Destroy(const List<Ref<RoomEffect>>& pool)
{
    for (Ref<RoomEffect> effect : pool)
        if (effect)
            effect->sceneObject->Destroy();
}

void RoomEffectManager::Init()
{
    for (Dictionary<int, Pool>* pools : {&effectDataDic, &itemEffectDataDic}) {
        for (const auto& [id, pool] : *pools)
            Destroy(pool);
        pools->Clear();
    }
}

Ref<RoomEffect> RoomEffectManager::loadEffect(int effectId)
{
    auto controller = ResourceManager::Instance()->InstantiateAndGetComponent<SkeletonController>(
        eResourceId::SKELETON_CONTROLLER, RoomResourceManager::Instance()->EffectMgrObj());
    controller->sceneObject->layer = LayerDefine::LAYER_ROOM_SIGNS;
    Ref<RoomEffect> effect = controller->sceneObject->AddComponent<RoomEffect>();
    if (effect->Load(controller, effectId))
        return effect;
    // The scene object was made before the figure was known to exist, so it has to go again.
    effect->sceneObject->Destroy();
    return nullptr;
}

// A level-up covers each cell of its item.
Ref<RoomEffect> RoomEffectManager::AddEffectData(eEffectID kind)
{
    int id = static_cast<int>(kind);
    if (!effectDataDic.ContainsKey(id))
        effectDataDic.Add(id, {});
    // Level-ups are exempt from the limit: an item of 3 by 3 cells needs 9 effects, more than the
    // 6 of a pool.
    if (kind != eEffectID::LevelUp && effectDataDic[id].Count() >= POOL_MAX)
        return nullptr;
    Ref<RoomEffect> effect = loadEffect(id);
    if (effect)
        effectDataDic[id].Add(effect);
    return effect;
}

Ref<RoomEffect> RoomEffectManager::AddItemEffectData(int itemEffectId)
{
    if (!itemEffectDataDic.ContainsKey(itemEffectId))
        itemEffectDataDic.Add(itemEffectId, {});
    if (itemEffectDataDic[itemEffectId].Count() >= POOL_MAX)
        return nullptr;
    Ref<RoomEffect> effect = loadEffect(itemEffectId);
    if (!effect)
        return nullptr;
    itemEffectDataDic[itemEffectId].Add(effect);
    RoomResourceManager::Instance()->RegisterForLoadEffect(itemEffectId);
    return effect;
}

void RoomEffectManager::AddItemEffectDataIfNothing(const List<int>& itemEffectIds)
{
    // An empty pool counts as present too, so an id whose figure failed to load is not tried again
    // here.
    for (int id : itemEffectIds)
        if (!itemEffectDataDic.ContainsKey(id))
            AddItemEffectData(id);
}

Ref<RoomEffect> RoomEffectManager::Lend(const Pool& pool, int depth, const std::function<Ref<RoomEffect>()>& addOne)
{
    Ref<RoomEffect> idle;
    for (Ref<RoomEffect> effect : pool)
        if (!idle && !effect->IsUse())
            idle = effect;
    if (!idle)
        idle = addOne();
    if (idle) {
        // Marked as used at once, so that a second request before it plays does not get the same
        // effect.
        idle->SetDepth(depth);
        idle->UseOn();
    }
    return idle;
}

Ref<RoomEffect> RoomEffectManager::GetEffectData(eEffectID kind, int depth)
{
    const Pool* pool = effectDataDic.TryGet(static_cast<int>(kind));
    // A kind never added by AddEffectData gives null, whereas an unknown item effect is loaded on
    // demand.
    return pool ? Lend(*pool, depth, [&] { return AddEffectData(kind); }) : nullptr;
}

Ref<RoomEffect> RoomEffectManager::GetItemEffectData(int itemEffectId, int depth)
{
    return Lend(itemEffectDataDic.Get(itemEffectId, {}), depth, [&] { return AddItemEffectData(itemEffectId); });
}

void RoomEffectManager::DestroyUnneededItemEffect(const Dictionary<int, int>& needed, int characterCount)
{
    List<int> empty;
    for (auto& [id, pool] : itemEffectDataDic) {
        // With 5 in the pool, 4 needed and 2 characters, 2 are kept and 3 are excess. Busy ones
        // are skipped, so more may remain.
        int excess = pool.Count() - std::min(needed.Get(id, 0), characterCount);
        // Runs backwards so that RemoveAt does not shift entries still to be visited.
        for (int i = pool.Count() - 1; i >= 0 && excess > 0; i--) {
            if (pool[i]->IsUse())
                continue;
            pool[i]->sceneObject->Destroy();
            pool.RemoveAt(i);
            excess--;
        }
        if (pool.IsEmpty())
            empty.Add(id);
    }
    // Removed after the loop, because the dictionary must not change while it is walked.
    for (int id : empty)
        itemEffectDataDic.Remove(id);
}

void RoomEffectManager::EffectReturnToResource(Ref<RoomEffect> effect)
{
    // An effect in use stays where it hangs.
    if (!effect || effect->IsUse())
        return;
    effect->sceneObject->SetParent(RoomResourceManager::Instance()->EffectMgrObj(), false);
    effect->sceneObject->InitTransform();
}
