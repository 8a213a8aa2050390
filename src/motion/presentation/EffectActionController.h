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
#include "skeleton/SkeletonDefine.h"
#include "sound/AudioPlayback.h"
#include "sound/SoundTables.h"

#include <functional>
#include <queue>

class LipSyncOthersData;
class LipSyncPlayer;
class ParticleSystem;
class SoundManager;
class UnitSkeletonController;
class VxMotion;
class VxPlane;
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

// What the presentation's character does at a label. ONCE and LOOP lead back to the motion in which it rests, which the
// others set.
class SkeletonInfo final : public Component {
public:
    NAMED_ENUM_IN_CLASS(eType, ONCE, LOOP, SET, SET_LOOP)

    eType type = eType::ONCE;
    eSkeletonCharacterAnimeId animeId{};
    eSkeletonSkinId skin = eSkeletonSkinId::DEFAULT;   // leaves it as it is
    std::string label;
    float startDelay = 0;
    Ref<UnitSkeletonController> skeleton;
    bool isUse = false;   // it has been played

    void Fields(FieldList& list) override;
};

class EffectActionController final : public Component {
public:
    EffectActionController();
    ~EffectActionController() override;

    Ref<SceneObject> PrefabInfo() const { return prefabInfo; }   // holds the motion
    Ref<VxMotion> RootMotion() const;
    const List<Ref<ParticleInfo>>& ParticleInfoList() const { return particleInfoList; }
    const List<Ref<SoundInfo>>& SoundInfoList() const { return soundInfoList; }
    bool IsPlayBgm() const { return isPlayBgm; }
    std::queue<AudioPlayback>& AudioPlaybackQueue() { return audioPlaybackQueue; }

    void SetParticleDepth(int depth);                // in front by this much more
    void SetParticlePosition(Vector2 position);      // of the objects named "Particle"
    void SetParticleScale(float scale);
    void SetLayer(const std::string& name);

    // Characters that the program puts into the presentation. Each follows the plane in whose place it stands.
    void SetSkeleton(Ref<UnitSkeletonController> skeleton);
    void SetSkeletonPair(Ref<UnitSkeletonController> skeleton, Ref<VxPlane> plane);
    eSkeletonCharacterAnimeId currentSkeletonAnimeId{};   // in which it rests

    // What each voice of that kind says, by its number from 1 on; answers all of them.
    List<std::string> NameVoices(SoundInfo::SoundType type, const std::function<std::string(int)>& nameOf);
    void SetupLipSync(Ref<UnitSkeletonController> skeleton, const List<std::string>& voices, Ref<LipSyncOthersData> data);
    void PlayLipSync(Ref<UnitSkeletonController> skeleton, const std::string& voiceId, Ref<LipSyncOthersData> data,
                     Action<> callback = nullptr);
    void StopLipSync();

    void PlaySound(int index);
    void FinishVoice();
    void StopEnv();
    void ClearParticle();
    void PlayVxMotion(Ref<VxMotion> motion, int labelIndex);

    void Fields(FieldList& list) override;

private:
    struct SkeletonPair {
        Ref<UnitSkeletonController> skeleton;
        Ref<VxPlane> plane;
    };

    void Wake() override;
    void Update() override;
    void OnDisable() override;

    void UpdateSkeletonPairs();
    void UpdateSkeletons(const std::string& label);
    void PlaySkeleton(SkeletonInfo& info);

    void UpdateParticles(const std::string& label, int index);
    void Play(SoundInfo& info);
    void PlayVoice(SoundInfo& info);
    Routine WatchVoice(Ref<SoundInfo> info);
    Routine WatchEnv(Ref<SoundInfo> info);
    int GetMotionIdx(const std::string& label) const;   // -1: none
    void Later(float seconds, Action<> action);

    Ref<SceneObject> prefabInfo;
    List<Ref<ParticleInfo>> particleInfoList;
    List<Ref<SkeletonInfo>> skeletonInfoList;
    List<Ref<SoundInfo>> soundInfoList;
    List<SkeletonPair> skeletonPairList;
    std::unique_ptr<LipSyncPlayer> lipSyncPlayer;
    Ref<SoundManager> soundManager;
    std::string currentLabel;
    Routine activeVoiceMonitoring, activeEnvMonitoring;
    bool isPlayBgm = false;
    std::queue<AudioPlayback> audioPlaybackQueue;
};
