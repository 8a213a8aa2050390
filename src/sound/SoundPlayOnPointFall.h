// Lets an animation sound where its object is, as a quest's point does that falls onto the map. The animation calls
// OnStateEnter.
#pragma once

#include "engine/animator/ClipEvent.h"
#include "engine/scene/Component.h"
#include "sound/SoundManager.h"

class SoundPlayOnPointFall final : public Component, public ClipReceiver {
public:
    void OnStateEnter()
    {
        SoundManager::Instance()->PlaySe3D(eSE::SYS_WORLDMAP_STAGE_ICON, sceneObject->Position());
    }

private:
    bool OnClipEvent(const ClipEvent& event) override
    {
        return event.Call("OnStateEnter", this, &SoundPlayOnPointFall::OnStateEnter);
    }
};
