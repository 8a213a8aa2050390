/*
 * Turns script rows into calls on the sound manager for music, jingles, effects, ambience and
 * voices, and completes in the same call. What ends later, such as a fade or a voice, comes back
 * through a bound callback that must allow for newer sounds started meanwhile. Music is tracked by
 * channel in the story manager's BgmAudioPlayBackDic, which decides whether a row starts anything
 * and which playback a transition acts on. Ambience is tracked by name in the player. Commands
 * that also run in the tutorial work through player, since storyManager is null there.
 */
#include "story/commands/SoundCommands.h"

#include "data/StoryDefine.h"
#include "engine/base/Text.h"
#include "sound/SoundManager.h"
#include "story/commands/StoryCommands.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/AdvUtility.h"
#include "ui/screen/ViewManager.h"

// Splits the argument just as Play does, so both arrive at the same sheet.
std::string StoryCommandBgm::GetBgmId(const List<std::string>& args)
{
    return AdvUtility::SetCueSheetAndCueName(args[0]).cueSheet;
}

// The two kinds of row differ in layout. A stop has the fade time in argument 1 and the channel in
// 2; a start has the fade time in 1, the loop flag in 2, the channel in 3, the start time in 4 and
// the cross fade flag in 5.
void StoryCommandBgm::ExecCommand()
{
    if (IsStop()) {
        storyManager->BgmCommandRemoveCueSheetCheck(Int(2));
        Stop(Bind(this, &StoryCommandBgm::ReleaseStopped));
    } else {
        Play(false);
    }
    OnCompleteCommand();
}

bool StoryCommandBgm::IsStop() const { return args[0] == AdvDefine::STORY_COMMAND_BGM_STOP_CUE_NAME; }

// The name is cleared at once, not when the fade ends, so PlayingBgm() is empty while the music
// still dies away. Channel, loop flag and start time keep their last values.
void StoryCommandBgm::Stop(Action<> onStopped)
{
    playingBgm.clear();
    soundManager->StopFadeBgm(Int(2), Float(1, AdvDefine::STORY_COMMAND_BGM_DEFAULT_FADE_TIME), std::move(onStopped));
}

// Runs as the callback of the fade. It takes the pending sheet and channel and resets them in one
// step, so a second call finds an empty name and releases nothing.
void StoryCommandBgm::ReleaseStopped()
{
    std::string cueSheet = std::exchange(storyManager->FadeStopRemoveCueSheetName, "");
    int channel = std::exchange(storyManager->FadeStopTargetChannel, -1);
    storyManager->IsFadeStopBgm = false;
    if (cueSheet.empty())
        return;
    soundManager->RemoveCueSheet(cueSheet);
    // Another sheet may have started on this channel during the fade. Then the entry belongs to
    // the new music and must stay.
    auto& playing = storyManager->BgmAudioPlayBackDic;
    if (const AudioPlayback* playback = playing.TryGet(channel); playback && playback->CueSheetName == cueSheet)
        playing.Remove(channel);
}

void StoryCommandBgm::Play(bool isAnew)
{
    auto [cueSheet, cueName] = AdvUtility::SetCueSheetAndCueName(args[0]);
    float fadeTime = Float(1) * TimeScale();
    // The fields are set even if the music turns out to play already, so the getters describe the
    // last row that ran. The name is kept unsplit, as the script gave it.
    playingBgm = args[0];
    isLoop = Int(2, 1) == 1;
    playingChannel = Int(3);
    playingTime = Float(4) / TimeScale();

    auto& playing = storyManager->BgmAudioPlayBackDic;
    const AudioPlayback* before = playing.TryGet(playingChannel);
    // A cross fade starts in any case. Otherwise music starts when asked for anew, when the
    // channel has no entry, or when sheet or cue differ: with cue x of sheet A on the channel, a
    // row for A and x changes nothing, while A and y starts y.
    if (Int(5) == 1)
        playing.Set(playingChannel, soundManager->PlayBGMCrossFade(cueSheet, cueName, fadeTime));
    else if (isAnew || !before || before->CueSheetName != cueSheet || before->CueName != cueName)
        playing.Set(playingChannel,
                    soundManager->PlayBGM(cueSheet, cueName, fadeTime, playingChannel, isLoop, playingTime));
}

void StoryCommandJingle::ExecCommand()
{
    // The sheet is remembered because a stop row names only the stop word. Without a remembered
    // sheet a stop does nothing.
    if (args[0] != AdvDefine::STORY_COMMAND_BGM_STOP_CUE_NAME) {
        auto cue = AdvUtility::SetCueSheetAndCueName(args[0]);
        cueSheetName = cue.cueSheet;
        playAudioPlayback = soundManager->PlayJingleFromName(cue.cueSheet, cue.cueName);
    } else if (!cueSheetName.empty()) {
        soundManager->StopFadeBgm(playAudioPlayback.AtomSourceListIndex, AdvDefine::STORY_COMMAND_BGM_DEFAULT_FADE_TIME,
                                  Bind(this, [this, stopped = std::exchange(cueSheetName, "")] {
                                      // The name was emptied when the fade began. If the same
                                      // sheet was started again during the fade, the names match
                                      // and the sheet stays loaded; after a different jingle, or
                                      // none, it is removed.
                                      if (cueSheetName != stopped)   // it may play again by now
                                          soundManager->RemoveCueSheet(stopped);
                                  }));
    }
    OnCompleteCommand();
}

void StoryCommandSe::ExecCommand()
{
    // A name that contains the step text is played with the shared step name first and its own
    // full name second. Others pass their own name twice.
    bool isStep = args[0].find(SoundManager::SE_ADV_STEP) != std::string::npos;
    soundManager->PlaySeFromName(isStep ? SoundManager::SE_ADV_STEP : args[0], args[0]);
    OnCompleteCommand();
}

void StoryCommandEnv::ExecCommand()
{
    // The source index is stored under the cue name, by which "amb_stop" and "amb_resume" find it
    // again. The flag in argument 2 is on when left out.
    player->AddPlayingEnv(args[0], soundManager->PlayEnv(args[0], Int(2, 1) == 1).AtomSourceListIndex);
    OnCompleteCommand();
}

// They only pause, for "amb_resume" lets them go on.
void StoryCommandEnvStop::ExecCommand()
{
    // The time stands first and the cue second, the reverse of "amb_resume". With fewer than two
    // arguments all ambience pauses.
    if (IsStopTargetCueName(args))
        soundManager->PauseEnv(true, player->StopPlayingEnv(GetCueName(args)), Float(0));
    else
        player->AllStopPlayingEnv(true, Float(0));
    OnCompleteCommand();
}

std::string StoryCommandVo::GetLipSyncName(const List<std::string>& args)
{
    // The prefix must go first: it has underscores itself and would no longer match once they were
    // removed.
    return ReplaceAll(ReplaceAll(GetVoiceName(args), "vo_adv_", ""), "_", "");
}

void StoryCommandVo::ExecCommand()
{
    lipsyncName = GetLipSyncName(args);
    player->LipSync(lipsyncName);   // also without a voice
    if (std::string cueSheet = CueSheet(); !cueSheet.empty()) {
        soundManager->StopStory();
        // After a voice from the backlog the reverb is set again to the value that
        // StoryCommandVoiceEffect keeps in the player.
        if (storyManager && storyManager->IsBackLogVoicePlaying) {
            storyManager->IsBackLogVoicePlaying = false;
            soundManager->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, player->VoEffectValue);
        }
        // Set after the old voice is stopped and before the new one starts. A callback that came
        // at once would otherwise be overwritten, and the voice would seem to play for ever.
        isVoicePlaying = true;
        player->IsVoicePage = true;
        soundManager->PlayStoryVoice(cueSheet, args[0], TimeScale(), Bind(this, [this] { isVoicePlaying = false; }));
    }
    OnCompleteCommand();
}

// Empty when nobody shall be heard, or can be.
std::string StoryCommandVo::CueSheet() const
{
    if (player->NoVoice || !soundManager->IsLoadStoryCueSheet(player->VoiceCueSheetName))
        return "";
    // Needs lipsyncName, which ExecCommand sets beforehand. Of 2001000001 the first seven digits,
    // 2001000, are compared; text that is no number never matches.
    bool isInserted = ParseInt(lipsyncName.substr(0, 7)) == StoryDefine::INSERT_CHARACTER_SPECIAL_STORY_ID;
    if (!storyManager || !isInserted || player->InsertStoryVoiceCueSheetName.empty())
        return player->VoiceCueSheetName;
    // An inserted voice whose sheet isn't loaded stays silent; it doesn't fall back on the main
    // sheet.
    bool isLoaded = soundManager->IsLoadStoryCueSheet(player->InsertStoryVoiceCueSheetName);
    return isLoaded ? player->InsertStoryVoiceCueSheetName : "";
}

namespace {

// "bgm_overview": music that goes on after the story.
class StoryCommandBgmIgnoreStop final : public StoryCommandBgm {
public:
    void ExecCommand() override
    {
        if (IsStop()) {
            // No callback is given, so ReleaseStopped doesn't run after this fade.
            Stop(nullptr);
        } else {
            // Play comes first because it sets the channel that is read two lines below.
            Play(true);
            ViewManager::Instance()->SetIgnoreStopBgm();
            storyManager->IgnoreStopBgmChannel = PlayingChannel();
        }
        OnCompleteCommand();
    }

    // Only the flag is set here: Play needs storyManager, which the tutorial lacks.
    void TutorialExecCommand() override
    {
        ViewManager::Instance()->SetIgnoreStopBgm();
        OnCompleteCommand();
    }
};

// The entries in BgmAudioPlayBackDic stay as they are, so a plain "bgm" row for a paused cue
// counts it as playing and doesn't start it again.
class StoryCommandBgmPause final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        soundManager->PauseBgmAll(true, Float(0));
        OnCompleteCommand();
    }
};

class StoryCommandBgmResume final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        soundManager->PauseBgmAll(false, Float(0));
        OnCompleteCommand();
    }
};

// "bgm_transition": the music that plays goes over into another cue of its sheet.
class StoryCommandBgmTransition final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Only the first channel found with this sheet changes. If none plays it, the row has no
        // effect.
        for (auto& [channel, playback] : storyManager->BgmAudioPlayBackDic)
            if (playback.CueSheetName == args[0]) {
                soundManager->PlayActionCue(playback, args[0], args[1]);
                break;
            }
        OnCompleteCommand();
    }
};

// The volume is a percentage, 50 giving 0.5. Without argument 1 the channel is passed as -1.
class StoryCommandBgmVolumeChange final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        soundManager->UpdateBgmChannelVolume(Float(0) / 100, Int(1, -1));
        OnCompleteCommand();
    }
};

class StoryCommandSeStop final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Without a name everything stops; the check also keeps args[0] from being read when there
        // is none.
        if (args.IsEmpty())
            soundManager->StopAllSe();
        else
            soundManager->StopSe(List<std::string>{args[0]}, Float(1));
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

// Reverb, in tenths
class StoryCommandSeEffect final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        soundManager->SetStorySeEffect(AdvDefine::SE_EFFECT_COMMAND_AISAC_REVERB, Float(0) * 0.1f);
        OnCompleteCommand();
    }
};

class StoryCommandVoiceEffect final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // Kept in the player so that StoryCommandVo can set it again after a backlog voice. A 7
        // becomes 0.7.
        player->VoEffectValue = Float(0) * 0.1f;
        soundManager->SetStoryVoiceEffect(AdvDefine::VO_EFFECT_COMMAND_AISAC_REVERB, player->VoEffectValue);
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandEnvResume final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        // The same lookup by name as in "amb_stop" finds the source to resume. Without arguments
        // all ambience goes on, with a time of 0.
        if (args.IsEmpty())
            player->AllStopPlayingEnv(false, 0);
        else
            soundManager->PauseEnv(false, player->StopPlayingEnv(args[0]), Float(1));
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

class StoryCommandEnvVolumeChange final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        float volume = Float(0) / 100;
        // A channel of 0 or more changes that one alone; left out or negative, the volume goes to
        // all ambience the player tracks.
        if (int channel = Int(1, -1); channel >= 0)
            soundManager->UpdateEnvChannelVolume(volume, channel);
        else
            player->UpdateVolumeAllPlayingEnv(volume);
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

// While the flag is set, CueSheet() is empty and "vo" starts no voice, yet the mouths still move.
class StoryCommandNoVoice final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        player->NoVoice = true;
        OnCompleteCommand();
    }
};

// "multi_talk": several speak the current voice together.
class StoryCommandMultiLipsync final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        List<int> units;
        // Entries that are no numbers are skipped without a warning. A row without arguments still
        // passes on an empty list.
        if (Has(0))
            for (const std::string& name : Names(0))
                if (auto unit = ParseInt(name))
                    units.Add(*unit);
        player->MultiLipsync(units);
        OnCompleteCommand();
    }
    void TutorialExecCommand() override { ExecCommand(); }
};

}

// A new command must be entered here as well, since commands are created by class name.
const StoryCommandClasses& SoundCommands()
{
    static const StoryCommandClasses classes{
        STORY_COMMAND(StoryCommandBgm),           STORY_COMMAND(StoryCommandVo),
        STORY_COMMAND(StoryCommandSe),            STORY_COMMAND(StoryCommandNoVoice),
        STORY_COMMAND(StoryCommandEnv),           STORY_COMMAND(StoryCommandEnvStop),
        STORY_COMMAND(StoryCommandBgmPause),      STORY_COMMAND(StoryCommandBgmResume),
        STORY_COMMAND(StoryCommandBgmVolumeChange), STORY_COMMAND(StoryCommandEnvResume),
        STORY_COMMAND(StoryCommandEnvVolumeChange), STORY_COMMAND(StoryCommandSeStop),
        STORY_COMMAND(StoryCommandVoiceEffect),   STORY_COMMAND(StoryCommandSeEffect),
        STORY_COMMAND(StoryCommandBgmTransition), STORY_COMMAND(StoryCommandBgmIgnoreStop),
        STORY_COMMAND(StoryCommandMultiLipsync),  STORY_COMMAND(StoryCommandJingle)};
    return classes;
}
