// How the bosses of a story event come down onto its map: one after the other, each with its call. A balloon tells how
// often they have come back.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "sound/AudioPlayback.h"

class CustomUILabel;
class PartsRizuzuzMap;

class EventMapLandings final : public Component, private ManagerReferences {
public:
    void Init(Ref<PartsRizuzuzMap> map);

    // Whoever waits for the end is called back in any case, also when it is stopped or the boss can't come.
    void LandBoss(int bossIndex, float wait = 0, bool isUnlock = false, Action<> onEnd = nullptr);
    bool IsLanding(int bossIndex) const { return landings.ContainsKey(bossIndex); }
    void StopAll();
    void HideBalloons();

    void Fields(FieldList& list) override;

private:
    struct Landing {
        Action<> onEnd;
        Routine routine = {};
    };

    Routine Land(int bossIndex, float wait, bool isUnlock);
    void ShowBalloon(int bossIndex, int appearNum);
    void PlayAppearSe(int bossId);
    void Stop(int bossIndex);
    void End(int bossIndex);

    Ref<SceneObject> bossCounter;   // of which each boss has a copy
    Ref<PartsRizuzuzMap> partsQuestMap;
    List<Ref<SceneObject>> balloons;
    Dictionary<int, Landing> landings;   // by the bosses' places
    AudioPlayback bossAppearSe;          // the last one
};
