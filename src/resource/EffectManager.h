// Plays short effects over the user interface. None is drawn yet: each ends at once, so that whoever waits for one goes on.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

NAMED_ENUM(eEffectId, NONE, BUTTON_OK_LEFT, BUTTON_OK_RIGHT, BUTTON_CANCEL_LEFT, BUTTON_CANCEL_RIGHT)

class EffectManager final : public ManagerSingleton<EffectManager> {
public:
    void Play(eEffectId, Vector3 /*position*/, int /*sortOrder*/, Action<> callback = nullptr) { callback(); }

private:
    void onInit() override {}
};
