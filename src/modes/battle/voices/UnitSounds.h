// What one unit of a battle says and what is heard of its motions. A new line waits until the one before has faded out.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/Component.h"
#include "sound/SoundTables.h"

class SoundSource;
class UnitCtrl;

class UnitSounds final : public Component {
public:
    static UnitSounds& Of(UnitCtrl& unit);

    // The sound manager names the cue by the type and the index. A random one takes the variants in turn.
    void PlayVoice(eVoiceType type, int index = 0);
    void PlayVariant(eVoiceType type);
    void PlaySkillVoice(eVoiceType type, int skillNumber);
    void PlaySpecialVoice(int groupId, int groupUnitId, eVoiceType type, float delay = 0);
    void PlayLine(const std::string& cueSheet, const std::string& cueName);   // by somebody who tells it to
    void MuteAllButBursts() { isMuted = true; }   // for good
    void StopVoiceExceptUbVoice();
    bool IsSaying(const std::string& part) const;   // a cue with this in its name

    void PlayDeath();
    void Pause(bool isPaused);

private:
    bool MaySpeak(eVoiceType type) const;
    void Say(Action<> line);
    Routine FadeoutVoice(Action<> callback);
    Routine SayLater(float seconds, Action<> line);

    static constexpr int VARIANTS = 3;

    Ref<UnitCtrl> unit;
    Ref<SoundSource> VoiceSource, SeSource;
    Dictionary<eVoiceType, int> voiceSuffixDic;
    bool isMuted = false;
};
