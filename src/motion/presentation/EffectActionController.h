// Adds to a motion what it can't do by itself: particles, sounds, voices and moving characters, each bound to a label.
// It stands on a presentation's top object; what it plays are objects below it:
//
//     battle_start
//         .EffectActionController prefabInfo=player
//         player
//             .VexelPlayer
//             MOT_root
//                 .VxRoot asset=battle_start
//         sparks
//             .ParticleSystem atlas=effects sprite=star burst=20
//             .ParticleInfo label=in delay=0.3 endLabel=loop
//         .SoundInfo type=SE cueSheet=se_common cueName=se_window label=in
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "sound/AudioPlayback.h"
#include "sound/SoundTables.h"

#include <queue>

class ParticleSystem;
class SoundManager;
class VxMotion;
class VxRoot;

// Plays the particles of its object, from a label on until one that follows `endLabel`.
class ParticleInfo final : public Component {
public:
    std::string label, endLabel;
    float startDelay = 0;   // seconds

    Ref<ParticleSystem> Particle();   // null once it has ended for good
    void End();

    void Fields(FieldList& list) override;

private:
    bool hasEnded = false;
};

class SoundInfo final : public Component {
public:
    NAMED_ENUM_IN_CLASS(SoundType, SE, BGM, LOVE, GACHA, ENV, RARITY)

    SoundType type = SoundType::SE;
    std::string cueSheet, cueName;
    std::string label, endLabel;   // a voice or an environment ends once the motion has passed the end label
    float startDelay = 0;
    bool lipsync = false;
    std::string voiceDataLabel;    // which voice, as digits: unit or character, level, number
    int envIndex = -1;             // the channel while it plays

    void Fields(FieldList& list) override;
};

class EffectActionController final : public Component {
public:
    Ref<SceneObject> PrefabInfo() const { return prefabInfo; }   // holds the motion
    Ref<VxMotion> RootMotion() const;
    const List<Ref<SoundInfo>>& SoundInfoList() const { return soundInfoList; }
    bool IsPlayBgm() const { return isPlayBgm; }
    std::queue<AudioPlayback>& AudioPlaybackQueue() { return audioPlaybackQueue; }

    void SetParticleDepth(int depth);                // in front by this much more
    void SetParticlePosition(Vector2 position);      // of the objects named "Particle"
    void SetParticleScale(float scale);
    void SetLayer(const std::string& name);

    void PlaySound(int index);
    void FinishVoice();
    void StopEnv();
    void ClearParticle();
    void PlayVxMotion(Ref<VxMotion> motion, int labelIndex);

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void Update() override;
    void OnDisable() override;

    void UpdateParticles(const std::string& label, int index);
    void Play(SoundInfo& info);
    void PlayVoice(SoundInfo& info);
    Routine WatchVoice(Ref<SoundInfo> info);
    Routine WatchEnv(Ref<SoundInfo> info);
    int GetMotionIdx(const std::string& label) const;   // -1: none
    void Later(float seconds, Action<> action);

    Ref<SceneObject> prefabInfo;
    List<Ref<ParticleInfo>> particleInfoList;
    List<Ref<SoundInfo>> soundInfoList;
    Ref<SoundManager> soundManager;
    std::string currentLabel;
    Routine activeVoiceMonitoring, activeEnvMonitoring;
    bool isPlayBgm = false;
    std::queue<AudioPlayback> audioPlaybackQueue;
};
