/*
 * Watches the label of a motion and starts what is bound to it. Wake gathers the infos from the
 * objects below. Update then adjusts the paired characters in each frame, and on a change of label
 * it starts or ends particles and lets characters move. Sounds don't start from Update: PlaySound
 * starts one by its index. Both halves share currentLabel, which the routines that watch voices
 * and environments compare with their end labels. Skeletons, voice names and lip data have to be
 * set before the label or sound that uses them.
 */
#include "motion/presentation/EffectActionController.h"

#include "engine/base/Text.h"
#include "engine/particle/ParticleSystem.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxMeshRenderer.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxRoot.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/figure/LipSyncPlayer.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(ParticleInfo, label, endLabel, startDelay)
FIELDS(SkeletonInfo, type, animeId, skin, label, startDelay)
FIELDS(SoundInfo, type, cueSheet, cueName, label, endLabel, startDelay, lipsync)
FIELDS(EffectActionController, prefabInfo)

static constexpr float CROSS_FADE_TIME = 0.2f;
static constexpr float STOP_SOUND_FADE_TIME = 1;

Ref<ParticleSystem> ParticleInfo::Particle()
{
    return hasEnded ? nullptr : sceneObject->GetComponentInChildren<ParticleSystem>(true);
}

// Ends the particles for good: nothing here resets hasEnded, so Particle() answers null from then
// on and a later label can't start them again.
void ParticleInfo::End()
{
    if (Ref<ParticleSystem> particle = Particle()) {
        particle->Clear();
        particle->Stop();
    }
    SetActive(false);
    // The flag comes last. Set any earlier, it would make Particle() null and the system would be
    // neither cleared nor stopped.
    hasEnded = true;
}

// Both are defined here because the header only declares LipSyncPlayer, and a unique_ptr needs the
// complete type to delete it.
EffectActionController::EffectActionController() = default;
EffectActionController::~EffectActionController() = default;

void EffectActionController::Wake()
{
    soundManager = SoundManager::Instance();
    particleInfoList = sceneObject->GetComponentsInChildren<ParticleInfo>(true);
    skeletonInfoList = sceneObject->GetComponentsInChildren<SkeletonInfo>(true);
    soundInfoList = sceneObject->GetComponentsInChildren<SoundInfo>(true);
    // Particles stay hidden until UpdateParticles reaches their label.
    for (const Ref<ParticleInfo>& info : particleInfoList)
        info->SetActive(false);
}

static Ref<VxRoot> RootIn(const Ref<SceneObject>& object)
{
    Ref<SceneObject> root = object ? object->Find(VxCommon::RootName) : nullptr;
    return root ? root->GetComponent<VxRoot>() : nullptr;
}

Ref<VxMotion> EffectActionController::RootMotion() const
{
    Ref<VxRoot> root = RootIn(prefabInfo);
    return root ? root->RootMotion() : nullptr;
}

// The index gives labels an order, so "has passed the end label" becomes a comparison of numbers.
// An unknown label or a missing motion gives -1, which the watching routines take as "no end".
int EffectActionController::GetMotionIdx(const std::string& label) const
{
    Ref<VxMotion> motion = RootMotion();
    return motion && motion->Parameter().ExistLabel(label) ? motion->Parameter().GetLabelIndex(label) : -1;
}

// Without a delay the action runs within this call, so the effect belongs to the same frame as its
// label. Otherwise a routine of this component runs it after the delay.
void EffectActionController::Later(float seconds, Action<> action)
{
    if (seconds > 0)
        StartRoutine(Timer(seconds, std::move(action)));
    else
        action();
}

void EffectActionController::Update()
{
    // This comes before the test of the label, because planes move, fade and hide while the label
    // stays the same.
    UpdateSkeletonPairs();
    Ref<VxMotion> motion = RootMotion();
    if (!motion || motion->CurrentLabelName() == currentLabel)
        return;
    // The new label is stored before anything is started, so each change is handled once.
    currentLabel = motion->CurrentLabelName();
    UpdateParticles(currentLabel, motion->CurrentLabelIndex());
    UpdateSkeletons(currentLabel);
}

void EffectActionController::SetSkeleton(Ref<UnitSkeletonController> skeleton)
{
    for (const Ref<SkeletonInfo>& info : skeletonInfoList)
        info->skeleton = skeleton;
}

void EffectActionController::SetSkeletonPair(Ref<UnitSkeletonController> skeleton, Ref<VxPlane> plane)
{
    skeletonPairList.Add({skeleton, plane});
}

void EffectActionController::UpdateSkeletonPairs()
{
    for (const auto& [skeleton, plane] : skeletonPairList) {
        if (!skeleton || !plane)
            continue;
        // Beyond place and layer the character takes over colour, offset and scale, and it shows
        // only if the plane is visible and its renderer is shown as well.
        skeleton->sceneObject->SetActive(plane->MeshRenderer()->IsShown() && plane->Visible());
        skeleton->sceneObject->layer = plane->GameObject()->layer;
        skeleton->SetCurColor(plane->CurrentColor());
        skeleton->SetCurColorOffset(plane->CurrentColorOffset());
        skeleton->sceneObject->SetLocalScale(plane->CurrentScale());
    }
}

void EffectActionController::UpdateSkeletons(const std::string& label)
{
    // SetSkeleton gives the same character to all infos, so the first without one ends the search.
    for (const Ref<SkeletonInfo>& info : skeletonInfoList) {
        if (!info->skeleton)
            return;
        if (label != info->label || info->isUse)
            continue;
        RootMotion()->SetResetModeType(VxResetModeTypes::None);
        Later(info->startDelay, Bind(this, [this, info] { PlaySkeleton(*info); }));
    }
}

void EffectActionController::PlaySkeleton(SkeletonInfo& info)
{
    using enum SkeletonInfo::eType;
    // Marks it as played, so when the motion comes back to this label, UpdateSkeletons passes over
    // it. A change of skin alone counts too, as the mark precedes the return for NONE.
    info.isUse = true;
    if (info.skin != eSkeletonSkinId::DEFAULT)
        info.skeleton->ChangeSkin(info.skin);
    if (info.animeId == eSkeletonCharacterAnimeId::NONE)
        return;
    if (activeVoiceMonitoring && lipSyncPlayer) {   // the mouth can't do both
        info.skeleton->PlayAnime(SkeletonDefine::MOUTH_ANIMATION_PLAY_TRACK, eSkeletonCharacterAnimeId::STORY_MOUTH_IDLE, true);
        lipSyncPlayer->StopActiveCoroutine();
    }
    info.skeleton->PlayAnime(0, info.animeId, info.type == LOOP || info.type == SET_LOOP);
    // SET and SET_LOOP store the motion in which the character rests; ONCE and LOOP enter the
    // stored one after their own. So a SET has to come first, or currentSkeletonAnimeId has to be
    // assigned from outside.
    if (info.type == SET || info.type == SET_LOOP)
        currentSkeletonAnimeId = info.animeId;
    else
        info.skeleton->EntryAnime(currentSkeletonAnimeId);
}

void EffectActionController::SetupLipSync(Ref<UnitSkeletonController> skeleton, const List<std::string>& voices,
                                          Ref<LipSyncOthersData> data)
{
    // The first player stays. A second call changes nothing, nor does a call after PlayLipSync has
    // created one.
    if (lipSyncPlayer)
        return;
    lipSyncPlayer = std::make_unique<LipSyncPlayer>();
    lipSyncPlayer->SetLipSyncData(this, skeleton->UnitId(), skeleton, voices, data);
}

List<std::string> EffectActionController::NameVoices(SoundInfo::SoundType type,
                                                     const std::function<std::string(int)>& nameOf)
{
    List<std::string> voices;
    for (const Ref<SoundInfo>& sound : soundInfoList)
        if (sound->type == type)
            voices.Add(sound->voiceDataLabel = nameOf(voices.Count() + 1));
    return voices;
}

void EffectActionController::PlayLipSync(Ref<UnitSkeletonController> skeleton, const std::string& voiceId,
                                         Ref<LipSyncOthersData> data, Action<> callback)
{
    if (!lipSyncPlayer)
        lipSyncPlayer = std::make_unique<LipSyncPlayer>();
    lipSyncPlayer->PlayLipSync(this, skeleton->UnitId(), skeleton, voiceId, data, std::move(callback));
}

void EffectActionController::StopLipSync()
{
    if (lipSyncPlayer && lipSyncPlayer->isPlayingLipSync())
        lipSyncPlayer->StopLipsync();
}

void EffectActionController::UpdateParticles(const std::string& label, int index)
{
    for (const Ref<ParticleInfo>& info : particleInfoList) {
        Ref<ParticleSystem> particle = info->Particle();
        if (particle && label == info->label)
            Later(info->startDelay, Bind(info, [info] {
                      if (Ref<ParticleSystem> system = info->Particle()) {
                          info->SetActive(true);
                          system->Play();
                      }
                  }));
        // With an end label of index 2 the particles still play during label 2 and end at label 3.
        // A missing end label counts as 0, so they end at a label whose index is above 0.
        if (particle && particle->IsPlaying() && std::max(GetMotionIdx(info->endLabel), 0) < index)
            info->End();
    }
}

void EffectActionController::SetParticleDepth(int depth)
{
    for (const Ref<ParticleInfo>& info : particleInfoList)
        for (const auto& particle : info->sceneObject->GetComponentsInChildren<ParticleSystem>(true))
            particle->SetSortingOrder(particle->SortingOrder() + depth);
}

template <class Act>
static void EachParticleObject(SceneObject& object, Act act)
{
    // Only direct children count; an object of this name further down is not touched.
    for (int i = 0; i < object.ChildCount(); i++)
        if (object.Child(i)->name == "Particle")
            act(*object.Child(i));
}

void EffectActionController::SetParticlePosition(Vector2 position)
{
    EachParticleObject(*sceneObject, [&](SceneObject& particle) { particle.SetLocalPosition(position); });
}

void EffectActionController::SetParticleScale(float scale)
{
    EachParticleObject(*sceneObject, [&](SceneObject& particle) { particle.SetLocalScale({scale, scale, 1}); });
}

void EffectActionController::SetLayer(const std::string& name) { VxCommon::SetLayerFromName(*sceneObject, name); }

void EffectActionController::ClearParticle()
{
    // Unlike ParticleInfo::End this sets no flag and hides nothing, so the same particles can play
    // again at their label.
    for (const Ref<ParticleInfo>& info : particleInfoList)
        if (Ref<ParticleSystem> particle = info->Particle(); particle && particle->IsPlaying()) {
            particle->Clear();
            particle->Stop();
        }
}

// The index has to be a valid one of labelParamList, as it is used unchecked.
void EffectActionController::PlayVxMotion(Ref<VxMotion> motion, int labelIndex)
{
    const std::string& label = motion->Parameter().labelParamList[labelIndex].name;
    motion->SetMotionStop();
    motion->SetMotionPlay(label);
    UpdateParticles(label, labelIndex);
    // Update would otherwise take the label for a new one and start its particles a second time.
    currentLabel = label;
}

void EffectActionController::PlaySound(int index)
{
    // An index outside the list is ignored, so a caller needn't know how many sounds there are.
    if (index < 0 || index >= soundInfoList.Count())
        return;
    Ref<SoundInfo> info = soundInfoList[index];
    Later(info->startDelay, Bind(this, [this, info] { Play(*info); }));
}

void EffectActionController::Play(SoundInfo& info)
{
    if (!soundManager)
        return;
    switch (info.type) {
    case SoundInfo::SoundType::SE:
        audioPlaybackQueue.push(soundManager->PlaySeFromName(info.cueSheet, info.cueName));
        break;
    case SoundInfo::SoundType::BGM:
        audioPlaybackQueue.push(soundManager->PlayBGMCrossFade(info.cueSheet, info.cueName, CROSS_FADE_TIME));
        isPlayBgm = true;
        break;
    case SoundInfo::SoundType::ENV:
        audioPlaybackQueue.push(soundManager->PlayEnv(info.cueSheet, info.cueName, true));
        // back() is the playback pushed just before. Its channel is kept because WatchEnv and
        // StopEnv need it to stop this very environment.
        info.envIndex = audioPlaybackQueue.back().AtomSourceListIndex;
        activeEnvMonitoring = StartRoutine(WatchEnv(&info));
        break;
    default:
        PlayVoice(info);
    }
}

// Cuts a number out of a voice's digits. "100200302" read as 4, 3 and 2 digits gives 1002, 3 and
// 2. A label that is too short or not a number gives 0.
static int NumberAt(const std::string& digits, size_t first, size_t count)
{
    return first < digits.size() ? ParseInt(std::string_view(digits).substr(first, count)).value_or(0) : 0;
}

// At most one voice is heard.
void EffectActionController::PlayVoice(SoundInfo& info)
{
    if (activeVoiceMonitoring) {
        // The old voice is ended by hand, since its routine is stopped and can't do so any more.
        // The handle is cleared before the new routine is stored in it.
        FinishVoice();
        StopRoutine(std::exchange(activeVoiceMonitoring, nullptr));
    }
    const std::string& voice = info.voiceDataLabel;
    if (info.type == SoundInfo::SoundType::LOVE)
        audioPlaybackQueue.push(
            soundManager->PlayVoiceLove(NumberAt(voice, 0, 4), NumberAt(voice, 4, 3), NumberAt(voice, 7, 2)));
    else
        audioPlaybackQueue.push(soundManager->PlayVoiceTwoParam(
            info.type == SoundInfo::SoundType::RARITY ? eVoiceType::RARITY : eVoiceType::GACHA, NumberAt(voice, 0, 6),
            NumberAt(voice, 6, 3)));
    if (info.lipsync && lipSyncPlayer)
        lipSyncPlayer->PlayLipSync(voice);
    activeVoiceMonitoring = StartRoutine(WatchVoice(&info));
}

Routine EffectActionController::WatchVoice(Ref<SoundInfo> info)
{
    int end = GetMotionIdx(info->endLabel);
    if (end < 0)
        co_return;   // it is heard to its end
    // One frame passes before the first test, so PlayVoice has already stored the handle that is
    // cleared below. With an end label of index 2 the voice goes on through label 2 and fades at
    // 3.
    do
        co_await NextFrame();
    while (soundManager->IsPlayVoice() && end >= GetMotionIdx(currentLabel));
    FinishVoice();
    activeVoiceMonitoring = nullptr;
}

Routine EffectActionController::WatchEnv(Ref<SoundInfo> info)
{
    int end = GetMotionIdx(info->endLabel);
    // Without an end label the environment goes on. Its envIndex stays set, by which StopEnv finds
    // it later.
    if (end < 0)
        co_return;
    do
        co_await NextFrame();
    while (end >= GetMotionIdx(currentLabel));
    soundManager->StopEnv(info->envIndex, STOP_SOUND_FADE_TIME);
    // -1 marks the channel as given back, so StopEnv won't stop it again.
    info->envIndex = -1;
    activeEnvMonitoring = nullptr;
}

// The sound fades for a second, while the lips stop at once.
void EffectActionController::FinishVoice()
{
    if (soundManager && soundManager->IsPlayVoice())
        soundManager->StopVoice(STOP_SOUND_FADE_TIME);
    StopLipSync();
}

void EffectActionController::StopEnv()
{
    // The watching routine goes first, so it can't stop a channel that is already released here.
    // The manager needs no test: Play sets envIndex only if there is one.
    StopRoutine(std::exchange(activeEnvMonitoring, nullptr));
    for (const Ref<SoundInfo>& info : soundInfoList)
        if (info && info->envIndex >= 0)
            soundManager->StopEnv(std::exchange(info->envIndex, -1), STOP_SOUND_FADE_TIME);
}

void EffectActionController::OnDisable()
{
    if (activeVoiceMonitoring) {
        FinishVoice();
        StopRoutine(std::exchange(activeVoiceMonitoring, nullptr));
    }
    StopEnv();
}
