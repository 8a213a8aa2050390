// Lends effects: what flashes when an item is put down or rises in level, and what characters have while they use one.
// Whoever asks gets none when too many play already, and goes on without.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Dictionary.h"
#include "modes/room/RoomEffect.h"

class RoomEffectManager final : public Singleton<RoomEffectManager> {
public:
    using eEffectID = RoomDefine::eEffectID;

    void Init();   // destroys all

    Ref<RoomEffect> AddEffectData(eEffectID kind);   // one more in advance
    Ref<RoomEffect> GetEffectData(eEffectID kind, int depth);

    // Those of items, by their own ids
    Ref<RoomEffect> AddItemEffectData(int itemEffectId);
    void AddItemEffectDataIfNothing(const List<int>& itemEffectIds);
    Ref<RoomEffect> GetItemEffectData(int itemEffectId, int depth);
    void DestroyUnneededItemEffect(const Dictionary<int, int>& needed, int characterCount);
    void EffectReturnToResource(Ref<RoomEffect> effect);   // from where somebody has hung it

private:
    using Pool = List<Ref<RoomEffect>>;

    static Ref<RoomEffect> loadEffect(int effectId);
    static Ref<RoomEffect> Lend(const Pool& pool, int depth, const std::function<Ref<RoomEffect>()>& addOne);

    Dictionary<int, Pool> effectDataDic, itemEffectDataDic;   // by the effects' ids
};
