/*
 * Gives a unit one sound source for its voice and one for its motions, and times what goes through
 * them. Lines with a voice type pass MaySpeak and then go as callbacks to Say, which runs them at
 * once, after a delay, or when the line being heard has faded out. Burst voices first wait as
 * coroutines of the unit and then join the same path through PlayVoice. The static methods work
 * out which cue belongs to a motion or a hit without playing it. Of must be the way to reach the
 * component, as it sets the unit and the sources that the rest relies on.
 */
#include "modes/battle/voices/UnitSounds.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/CustomEasing.h"
#include "engine/audio/SoundSource.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "sound/SoundManager.h"

constexpr float VOICE_FADE_DURATION = 0.3f;

FIELDS(UnitSounds, Optional(NormalSkillVoiceDelay), Optional(NormalSkillVoiceDelayWithCutIn),
       Optional(SpeedUpSkillVoiceDelay), Optional(SpeedUpSkillVoiceDelayWithCutIn), Optional(NormalSkillNameVoiceDelay),
       Optional(NormalSkillNameVoiceDelayWithCutIn), Optional(SpeedUpSkillNameVoiceDelay),
       Optional(SpeedUpSkillNameVoiceDelayWithCutIn), Optional(NormalCutInVoiceDelay),
       Optional(NormalCutInVoiceDelayWithCutIn), Optional(SpeedUpCutInVoiceDelay),
       Optional(SpeedUpCutInVoiceDelayWithCutIn))

UnitSounds& UnitSounds::Of(UnitCtrl& unit)
{
    Ref<UnitSounds> sounds = unit.sceneObject->GetComponent<UnitSounds>();
    if (!sounds)
        sounds = unit.sceneObject->AddComponent<UnitSounds>();
    // The component may be there before it has a unit, so the unit is what tells whether the
    // sources are still to be added. Later calls find it set and add no second pair.
    if (!sounds->unit) {
        sounds->unit = &unit;
        sounds->VoiceSource = unit.sceneObject->AddComponent<SoundSource>();
        sounds->SeSource = unit.sceneObject->AddComponent<SoundSource>();
    }
    return *sounds;
}

// Outside defence mode those without IsOther are heard, and in defence mode those with it.
bool UnitSounds::IsHeard(const UnitCtrl& unit) { return unit.IsOther == unit.Battle().Stage->IsDefenceMode; }

bool UnitSounds::MaySpeak(eVoiceType type) const
{
    if (isMuted && type != eVoiceType::UNION_BURST && type != eVoiceType::CUT_IN)
        return false;
    // OTHER is open to both sides and to shadows, but being muted has already stopped it above.
    return type == eVoiceType::OTHER || (IsHeard(*unit) && !unit->IsShadow);
}

void UnitSounds::Say(Action<> line, float delay)
{
    // The delay comes first: SayLater calls Say again without one, and only then is it seen
    // whether another line has to fade out.
    if (delay > 0)
        StartRoutine(SayLater(line, delay));
    else if (VoiceSource->Status() == SoundStatus::Playing)
        StartRoutine(FadeoutVoice(line));
    else
        line();
}

Routine UnitSounds::FadeoutVoice(Action<> callback)
{
    CustomEasing volume(CustomEasing::eType::outQuad, 1, 0, VOICE_FADE_DURATION);
    while (volume.IsMoving()) {
        VoiceSource->SetVolume(volume.GetCurVal(World::Current().DeltaTime()));
        co_await NextFrame();
    }
    VoiceSource->Stop();
    // The source is used again, so without this the next line would start at the silent end of the
    // fade.
    VoiceSource->SetVolume(1);
    callback();
}

void UnitSounds::PlayVoice(eVoiceType type, int index, float delay)
{
    if (MaySpeak(type))
        Say(Bind(this, [this, type, index] {
                SoundManager::Instance()->PlayVoiceByOuterSource(VoiceSource, unit->PrefabId, type, index);
            }),
            delay);
}

// They follow one another from a random one on.
void UnitSounds::PlayVariant(eVoiceType type)
{
    if (!MaySpeak(type))
        return;
    int* last = voiceSuffixDic.TryGet(type);
    // The dictionary holds 0 to 2 and the cue takes 1 to 3. After a 1, the next calls store 2 and
    // 0 and play 3 and 1.
    int next = last ? (*last + 1) % VARIANTS : unit->Battle().random.Held(0, VARIANTS);
    voiceSuffixDic.Set(type, next);
    PlayVoice(type, next + 1);
}

void UnitSounds::PlaySkillVoice(eVoiceType type, int skillNumber)
{
    constexpr int SKILL_VOICE_ID = 100;
    if (!MaySpeak(type))
        return;
    // Drawn now and not within the callback, so that a fade doesn't shift the moment at which the
    // battle's generator is used.
    int variant = unit->Battle().random.Held(1, VARIANTS + 1);
    Say(Bind(this, [this, type, skillNumber, variant] {
        // The second skill asks for 200, the first for 100.
        SoundManager::Instance()->PlaySkillVoice(VoiceSource, unit->PrefabId, type, skillNumber * SKILL_VOICE_ID, variant);
    }));
}

void UnitSounds::PlaySpecialVoice(int groupId, int groupUnitId, eVoiceType type, float delay)
{
    if (MaySpeak(type))
        Say(Bind(this, [this, groupId, groupUnitId, type] {
                SoundManager::Instance()->PlaySpecialVoiceByOuterSource(VoiceSource, groupId, groupUnitId, type, 1);
            }),
            delay);
}

Routine UnitSounds::SayLater(Action<> line, float delay)
{
    co_await Seconds(delay);
    Say(line);
}

void UnitSounds::PlayLine(const std::string& cueSheet, const std::string& cueName)
{
    // MaySpeak isn't asked here, so such a line is heard even from a muted unit or the other side.
    Say(Bind(this, [this, cueSheet, cueName] {
        SoundManager::Instance()->PlayVoiceByOuterSource(VoiceSource, cueSheet, cueName);
    }));
}

void UnitSounds::StopVoiceExceptUbVoice()
{
    // Any cue with "ub" in its name is spared, wherever the letters stand.
    if (sceneObject->IsActive() && VoiceSource->Status() == SoundStatus::Playing && !IsSaying("ub"))
        StartRoutine(FadeoutVoice(nullptr));
}

bool UnitSounds::IsSaying(const std::string& part) const
{
    return VoiceSource->Status() == SoundStatus::Playing && VoiceSource->cueName.find(part) != std::string::npos;
}

const UnitSounds::Delays& UnitSounds::Choose(const Delays& normal, const Delays& withCutIn, const Delays& fast,
                                             const Delays& fastWithCutIn) const
{
    if (unit->Battle().battleTimeScale.SpeedupFlag())
        return unit->PlayCutInFlag ? fastWithCutIn : fast;
    return unit->PlayCutInFlag ? withCutIn : normal;
}

float UnitSounds::CutInVoiceDelay() const
{
    // The first entry counts for all branches, so the lists mustn't be empty. PlayCutinVoice takes
    // a negative one as silence.
    return Choose(NormalCutInVoiceDelay, NormalCutInVoiceDelayWithCutIn, SpeedUpCutInVoiceDelay,
                  SpeedUpCutInVoiceDelayWithCutIn)[0];
}

void UnitSounds::PlayUbVoices()
{
    constexpr int UB_VOICE_ID = 100, UB_NAME_VOICE_ID = 200;
    // With the default delays a burst at normal speed has its line at 0 and its name at 2 seconds.
    // Sped up, the line is dropped by its -1 and the name comes at 0.
    playVoiceDataList(Choose(NormalSkillVoiceDelay, NormalSkillVoiceDelayWithCutIn, SpeedUpSkillVoiceDelay,
                             SpeedUpSkillVoiceDelayWithCutIn),
                      UB_VOICE_ID, specialTiming ? &specialTiming->Voice1 : nullptr);
    playVoiceDataList(Choose(NormalSkillNameVoiceDelay, NormalSkillNameVoiceDelayWithCutIn, SpeedUpSkillNameVoiceDelay,
                             SpeedUpSkillNameVoiceDelayWithCutIn),
                      UB_NAME_VOICE_ID, specialTiming ? &specialTiming->Voice2 : nullptr);
}

void UnitSounds::playVoiceDataList(const Delays& delays, int id, const VoiceDelayAndEnable* special)
{
    for (int i = 0; i < delays.Count(); i++) {
        // Special timing puts one delay in place of those of all branches, or -1 for all of them
        // when it is switched off.
        float delay = !special ? delays[i] : special->Enable ? special->Delay : -1;
        if (delay >= 0)
            unit->AppendCoroutine(playUbVoiceWithDelay(delay, id + i), ePauseType::SYSTEM, unit);
    }
}

// Only that of the branch which the skill has taken by then
Routine UnitSounds::playUbVoiceWithDelay(float delay, int index)
{
    constexpr int BRANCHES = 100;
    Shared<Skill> burst = unit->unitActionController->skillDictionary[unit->UnionBurstSkillId];
    // Counts the unit's own time, not the world's. A delay of 0 is over before the first frame is
    // waited for.
    for (float time = unit->DeltaTimeForPause(); time < delay; time += unit->DeltaTimeForPause())
        co_await NextFrame();
    // The rest is the branch: 201 speaks for branch 1, and the waiting voices of the other
    // branches end in silence.
    if (burst->EffectBranchId == index % BRANCHES)
        PlayVoice(eVoiceType::UNION_BURST, index);
}

std::string UnitSounds::ConvertToSkillCueSheetName(int soundUnitId) { return Format("se_btl_{0}", soundUnitId); }

// Motions that belong to a kind of weapon ("03_die") are heard alike of all who have one.
SoundParam UnitSounds::OfMotion(const UnitCtrl& unit, eSkeletonCharacterAnimeId motion, const std::string& name)
{
    constexpr size_t LONGEST_PREFIX = 2;
    // Without an underscore find gives npos, which is far above 2, so such names go to the unit's
    // own sheet.
    if (size_t prefix = name.find('_'); prefix <= LONGEST_PREFIX) {
        if (motion == UnitCtrl::Motion::DIE)
            return {SoundManager::SE_BATTLE_CUESHEET, name.substr(prefix + 1)};
        // An attack keeps its prefix and thus differs by weapon, while a death is cut down to one
        // common cue.
        if (motion == UnitCtrl::Motion::ATTACK)
            return {SoundManager::SE_BATTLE_CUESHEET, name};
    }
    return {ConvertToSkillCueSheetName(unit.PrefabId), name};
}

std::optional<SoundParam> UnitSounds::OfHit(const UnitCtrl& source, const Skill& skill, DamageData::eDamageSoundType kind)
{
    // Attacks and skills without a motion have no hit sound of their own here.
    if (skill.AnimId == UnitCtrl::Motion::ATTACK || skill.AnimId == UnitCtrl::Motion::NONE)
        return {};
    std::string motion = source.GetCurrentSkeletonCtrl()->ConvertAnimeIdToAnimeName(skill.AnimId, skill.SkillNum);
    bool isSlip = kind == DamageData::eDamageSoundType::SLIP;
    return SoundParam{ConvertToSkillCueSheetName(source.PrefabId), motion + (isSlip ? "_slip" : "_hit")};
}

void UnitSounds::PlayMotion(eSkeletonCharacterAnimeId motion, const std::string& name, float startTime)
{
    // Stopped before it is known whether the new motion has a sound, so a silent motion also ends
    // the sound of the last one.
    SeSource->Stop();
    SoundParam sound = OfMotion(*unit, motion, name);
    SeSource->SetSelectorLabel("Side", unit->IsLeftDir() ? "EnemySide" : "FriendSide");
    // Any start other than 0 counts as a cut-in. The source takes milliseconds, so 1.5 seconds
    // become 1500.
    SeSource->SetSelectorLabel("Cutin", startTime != 0 ? "On" : "Off");
    SeSource->startTime = static_cast<int>(startTime * 1000);
    if (SoundManager::Instance()->HasSe(sound))
        SoundManager::Instance()->PlaySeByOuterSource(SeSource, false, sound.CueSheetName, sound.CueName);
}

void UnitSounds::Pause(bool isPaused)
{
    VoiceSource->Pause(isPaused);
    SeSource->Pause(isPaused);
}
