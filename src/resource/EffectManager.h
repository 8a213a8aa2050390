// Plays short effects over the user interface, like the sparkle under a finger. Those that have ended are used again.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "resource/EffectObject.h"

NAMED_ENUM(eEffectId,
    NONE, BUTTON_OK_LEFT, BUTTON_OK_RIGHT, BUTTON_CANCEL_LEFT, BUTTON_CANCEL_RIGHT, PARTY_EDIT_SELECT, INVENTORY_GET,
    TAP_NORMAL, TAP_BUTTON, TAP_TRAIL, ROOM_CHARA_TRAIL)

class EffectManager final : public ManagerSingleton<EffectManager> {
public:
    static constexpr int INVALID_SORT_ORDER = EffectObject::INVALID_SORT_ORDER;   // the template's own

    // The callback comes when the effect has ended. An effect whose template is missing ends at once, and gives null.
    // An index chooses among the effects of one id; position is in the world.
    Ref<EffectObject> Play(eEffectId id, Vector3 position, int sortOrder = INVALID_SORT_ORDER,
                           Action<> callback = nullptr);
    Ref<EffectObject> Play(eEffectId id, int64_t index, Vector3 position, int sortOrder = INVALID_SORT_ORDER,
                           Action<> callback = nullptr);

    void StopAll();
    void ClearForView();   // a new view begins: effects that belong to the old one go

private:
    void onInit() override {}
    Ref<EffectObject> Idle(eEffectId id, int64_t index);

    struct Pool {
        eEffectId id;
        List<Ref<EffectObject>> effects;
    };
    Dictionary<int64_t, Pool> effectDic;   // by id and index in one number
};
