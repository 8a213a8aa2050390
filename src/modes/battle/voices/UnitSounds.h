// What one unit of a battle says and what is heard of its motions. A new line waits until the one before has faded out.
#pragma once

#include "battle/action/DamageData.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/scene/Component.h"
#include "modes/battle/voices/VoiceTimingData.h"
#include "sound/SoundTables.h"

#include <optional>

class Skill;
class SoundSource;
class UnitCtrl;
enum class eSkeletonCharacterAnimeId : int;

class UnitSounds final : public Component {
public:
    static UnitSounds& Of(UnitCtrl& unit);
    static bool IsHeard(const UnitCtrl& unit);   // only the side that the player sees as his own has lines

    // The sound manager names the cue by the type and the index. A random one takes the variants in turn.
    void PlayVoice(eVoiceType type, int index = 0, float delay = 0);
    void PlayVariant(eVoiceType type);
    void PlaySkillVoice(eVoiceType type, int skillNumber);
    void PlaySpecialVoice(int groupId, int groupUnitId, eVoiceType type, float delay = 0);
    void PlayLine(const std::string& cueSheet, const std::string& cueName);   // by somebody who tells it to
    void MuteAllButBursts() { isMuted = true; }   // for good
    void StopVoiceExceptUbVoice();
    bool IsSaying(const std::string& part) const;   // a cue with this in its name

    // In its union burst: a line, and the burst's name. Each has its seconds from the burst's beginning, one for each branch
    // of the skill; a negative one is never. The voice of a cut-in counts from that one's beginning.
    void PlayUbVoices();
    float CutInVoiceDelay() const;
    std::optional<VoiceTimingSet> specialTiming;   // in place of them, when friends were called in the cut-in

    void PlayMotion(eSkeletonCharacterAnimeId motion, const std::string& name, float startTime);   // from this second on
    void Pause(bool isPaused);

    // What there is to be heard of a unit. Many motions are silent, and blows with its weapon sound like that.
    static std::string ConvertToSkillCueSheetName(int soundUnitId);
    static SoundParam OfMotion(const UnitCtrl& unit, eSkeletonCharacterAnimeId motion, const std::string& name);
    static std::optional<SoundParam> OfHit(const UnitCtrl& source, const Skill& skill, DamageData::eDamageSoundType kind);

    void Fields(FieldList& list) override;

private:
    using Delays = List<float>;
    Delays NormalSkillVoiceDelay{0}, NormalSkillVoiceDelayWithCutIn{0};
    Delays SpeedUpSkillVoiceDelay{-1}, SpeedUpSkillVoiceDelayWithCutIn{-1};
    Delays NormalSkillNameVoiceDelay{2}, NormalSkillNameVoiceDelayWithCutIn{2};
    Delays SpeedUpSkillNameVoiceDelay{0}, SpeedUpSkillNameVoiceDelayWithCutIn{0};
    Delays NormalCutInVoiceDelay{-1}, NormalCutInVoiceDelayWithCutIn{0};
    Delays SpeedUpCutInVoiceDelay{-1}, SpeedUpCutInVoiceDelayWithCutIn{0};
    const Delays& Choose(const Delays& normal, const Delays& withCutIn, const Delays& fast,
                         const Delays& fastWithCutIn) const;
    void playVoiceDataList(const Delays& delays, int id, const VoiceDelayAndEnable* special);
    Routine playUbVoiceWithDelay(float delay, int index);

    bool MaySpeak(eVoiceType type) const;
    void Say(Action<> line, float delay = 0);
    Routine FadeoutVoice(Action<> callback);
    Routine SayLater(Action<> line, float delay);

    static constexpr int VARIANTS = 3;

    Ref<UnitCtrl> unit;
    Ref<SoundSource> VoiceSource, SeSource;
    Dictionary<eVoiceType, int> voiceSuffixDic;
    bool isMuted = false;
};
