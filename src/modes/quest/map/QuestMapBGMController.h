// The music of the quest map. It goes on from one area to the next while that is the same.
#pragma once

#include "engine/scene/Component.h"
#include "sound/AudioPlayback.h"

class QuestMapBGMController final : public Object {
public:
    explicit QuestMapBGMController(Ref<Component> screen) : routineTarget(screen) {}

    void SetNeedBgmRefresh(bool refresh) { isNeedBgmRefresh = refresh; }   // the next change begins it anew
    void EnableSoundListener();
    void DisableSoundListener();
    void PlayAreaBgm(int areaId);
    void PlayAreaBgmNoOverlap(int areaId);
    void PlayWorldMapBgmNoOverlap(int areaId);
    void StopFadeBgm(int areaId, int areaIdBefore);

private:
    Ref<Component> routineTarget;
    AudioPlayback playBgm;
    bool isNeedBgmRefresh = false;
};
