/*
 * Plays effects out of pools, one pool for each key made from id and index. Play asks Idle for an
 * object that isn't playing, or for a newly loaded one, and hands it position, order and callback.
 * From there the object runs by itself, and it can be used again once it has hidden. The table
 * ties an id to its template and decides whether its pool outlives ClearForView.
 */
#include "resource/EffectManager.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

static constexpr struct {
    eEffectId id;
    eResourceId resource;
    bool isViewCache;   // stays when the view changes
} EFFECTS[] = {
    {eEffectId::BUTTON_OK_LEFT,      eResourceId::BUTTON_EFFECT_OK_LEFT,      true},
    {eEffectId::BUTTON_OK_RIGHT,     eResourceId::BUTTON_EFFECT_OK_RIGHT,     true},
    {eEffectId::BUTTON_CANCEL_LEFT,  eResourceId::BUTTON_EFFECT_CANCEL_LEFT,  true},
    {eEffectId::BUTTON_CANCEL_RIGHT, eResourceId::BUTTON_EFFECT_CANCEL_RIGHT, true},
    {eEffectId::PARTY_EDIT_SELECT,   eResourceId::EFFECT_PARTY_EDIT_SELECT,   true},
    {eEffectId::TAP_NORMAL,          eResourceId::EFFECT_TAP_NORMAL,          true},
    {eEffectId::TAP_BUTTON,          eResourceId::EFFECT_TAP_BUTTON,          true},
    {eEffectId::TAP_TRAIL,           eResourceId::EFFECT_TAP_TRAIL,           true},
    {eEffectId::INVENTORY_GET,       eResourceId::UI_EFFECT_INVENTORY_GET,    false},
    {eEffectId::ROOM_CHARA_TRAIL,    eResourceId::ROOM_CHARA_TRAIL_EFFECT,    false},
};

static const auto& RowOf(eEffectId id)
{
    for (const auto& row : EFFECTS)
        if (row.id == id)
            return row;
    throw std::invalid_argument("the effect " + NameOf(id) + " has no template");
}

Ref<EffectObject> EffectManager::Play(eEffectId id, Vector3 position, int sortOrder, Action<> callback)
{
    return Play(id, -1, position, sortOrder, std::move(callback));
}

Ref<EffectObject> EffectManager::Play(eEffectId id, int64_t index, Vector3 position, int sortOrder, Action<> callback)
{
    Ref<EffectObject> effect = Idle(id, index);
    if (effect)
        effect->Play(position, sortOrder, std::move(callback));
    else
        callback();   // whoever waits for the end goes on
    return effect;
}

// One that isn't playing, or a new one.
Ref<EffectObject> EffectManager::Idle(eEffectId id, int64_t index)
{
    int64_t key = ResourceManager::CreateIndex(static_cast<int>(id), index);
    if (!effectDic.ContainsKey(key))
        effectDic.Add(key, {id, {}});
    List<Ref<EffectObject>>& effects = effectDic[key].effects;
    // Empty references have to go first, because the loop below calls IsPlay on each entry without
    // a check.
    effects.RemoveAll([](Ref<EffectObject> effect) { return !effect; });
    for (Ref<EffectObject> effect : effects)
        if (!effect->IsPlay())
            return effect;

    // The key above was built from the index as given; only the load gets -1 raised to 0.
    index = std::max<int64_t>(index, 0);
    Ref<SceneObject> object = resourceMgr->LoadImmediately(RowOf(id).resource, sceneObject, index);
    Ref<EffectObject> effect = object ? object->GetComponent<EffectObject>() : nullptr;
    if (effect) {
        // Init has to come before the first Play, since it fills the lists that starting and
        // stopping walk through. It also hides the object, so a new one counts as idle until it is
        // played.
        effect->Init();
        effects.Add(effect);
    }
    return effect;
}

void EffectManager::StopAll()
{
    // The objects stay in their pools for the next Play. Callbacks still waiting are dropped with
    // their routines.
    for (const auto& [key, pool] : effectDic)
        for (Ref<EffectObject> effect : pool.effects)
            if (effect)
                effect->Stop();
}

void EffectManager::ClearForView()
{
    for (auto& [key, pool] : effectDic) {
        if (RowOf(pool.id).isViewCache)
            continue;
        for (Ref<EffectObject> effect : pool.effects)
            if (effect) {
                // The routine runs on this manager and not on the object, so it is ended before
                // the object goes.
                effect->Stop();
                effect->sceneObject->Destroy();
            }
        // The emptied pool keeps its key and id, and the next Idle for it loads a new object.
        pool.effects.Clear();
    }
}
