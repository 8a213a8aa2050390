#include "modes/battle/voices/UnitSounds.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/CustomEasing.h"
#include "engine/audio/SoundSource.h"
#include "engine/scene/World.h"
#include "sound/SoundManager.h"

constexpr float VOICE_FADE_DURATION = 0.3f;

UnitSounds& UnitSounds::Of(UnitCtrl& unit)
{
    Ref<UnitSounds> sounds = unit.sceneObject->GetComponent<UnitSounds>();
    if (!sounds) {
        sounds = unit.sceneObject->AddComponent<UnitSounds>();
        sounds->unit = &unit;
        sounds->VoiceSource = unit.sceneObject->AddComponent<SoundSource>();
        sounds->SeSource = unit.sceneObject->AddComponent<SoundSource>();
    }
    return *sounds;
}

// Enemies have no lines, and neither have shadows.
bool UnitSounds::MaySpeak(eVoiceType type) const
{
    if (isMuted && type != eVoiceType::UNION_BURST && type != eVoiceType::CUT_IN)
        return false;
    return type == eVoiceType::OTHER || (!unit->IsOther && !unit->IsShadow);
}

void UnitSounds::Say(Action<> line)
{
    if (VoiceSource->Status() == SoundStatus::Playing)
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
    VoiceSource->SetVolume(1);
    callback();
}

void UnitSounds::PlayVoice(eVoiceType type, int index)
{
    if (MaySpeak(type))
        Say(Bind(this, [this, type, index] {
            SoundManager::Instance()->PlayVoiceByOuterSource(VoiceSource, unit->PrefabId, type, index);
        }));
}

// They follow one another from a random one on.
void UnitSounds::PlayVariant(eVoiceType type)
{
    if (!MaySpeak(type))
        return;
    int* last = voiceSuffixDic.TryGet(type);
    int next = last ? (*last + 1) % VARIANTS : unit->Battle().random.Held(0, VARIANTS);
    voiceSuffixDic.Set(type, next);
    PlayVoice(type, next + 1);
}

void UnitSounds::PlaySkillVoice(eVoiceType type, int skillNumber)
{
    constexpr int SKILL_VOICE_ID = 100;
    if (!MaySpeak(type))
        return;
    int variant = unit->Battle().random.Held(1, VARIANTS + 1);
    Say(Bind(this, [this, type, skillNumber, variant] {
        SoundManager::Instance()->PlaySkillVoice(VoiceSource, unit->PrefabId, type, skillNumber * SKILL_VOICE_ID, variant);
    }));
}

void UnitSounds::PlaySpecialVoice(int groupId, int groupUnitId, eVoiceType type, float delay)
{
    if (MaySpeak(type))
        StartRoutine(SayLater(delay, Bind(this, [this, groupId, groupUnitId, type] {
            SoundManager::Instance()->PlaySpecialVoiceByOuterSource(VoiceSource, groupId, groupUnitId, type, 1);
        })));
}

Routine UnitSounds::SayLater(float seconds, Action<> line)
{
    if (seconds > 0)
        co_await Seconds(seconds);
    Say(line);
}

void UnitSounds::PlayLine(const std::string& cueSheet, const std::string& cueName)
{
    Say(Bind(this, [this, cueSheet, cueName] {
        SoundManager::Instance()->PlayVoiceByOuterSource(VoiceSource, cueSheet, cueName);
    }));
}

void UnitSounds::StopVoiceExceptUbVoice()
{
    if (sceneObject->IsActive() && VoiceSource->Status() == SoundStatus::Playing && !IsSaying("ub"))
        StartRoutine(FadeoutVoice(nullptr));
}

bool UnitSounds::IsSaying(const std::string& part) const
{
    return VoiceSource->Status() == SoundStatus::Playing && VoiceSource->cueName.find(part) != std::string::npos;
}

void UnitSounds::PlayDeath()
{
    SeSource->SetSelectorLabel("Side", unit->IsLeftDir() ? "EnemySide" : "FriendSide");
    SoundManager::Instance()->PlaySeByOuterSource(SeSource, false, SoundManager::SE_BATTLE_CUESHEET, "die");
}

void UnitSounds::Pause(bool isPaused)
{
    VoiceSource->Pause(isPaused);
    SeSource->Pause(isPaused);
}
