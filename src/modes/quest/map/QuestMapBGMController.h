// The music of the quest map. It goes on from one area to the next while that is the same.
#pragma once

#include "core/ManagerSingleton.h"
#include "sound/AudioPlayback.h"

class QuestMapBGMController final : public Object, private ManagerReferences {
public:
    explicit QuestMapBGMController(Ref<Component> screen) : routineTarget(screen) { FindManagers(); }

    void SetNeedBgmRefresh(bool refresh) { isNeedBgmRefresh = refresh; }   // the next change begins it anew
    void EnableSoundListener();
    void DisableSoundListener();
    void PlayAreaBgm(int areaId);
    void PlayAreaBgmNoOverlap(int areaId);
    void PlayWorldMapBgmNoOverlap(int areaId);
    void StopFadeBgm(int areaId, int areaIdBefore);   // unless both have the same

private:
    void PlayNoOverlap(const std::string& cueSheet, const std::string& cueName);
    void CrossFadeTo(const std::string& cueSheet, const std::string& cueName);
    Routine PlayAnew(std::string cueSheet, std::string cueName);

    Ref<Component> routineTarget;
    AudioPlayback playBgm;
    bool isNeedBgmRefresh = false;
};
