/*
 * Swaps the background music for a stretch of a song and back. Toggle stops what plays and plans
 * the next step through Wait; Advance has to be called with the time gone by, carries the step out
 * after the wait and counts how long the song was heard. isBgmSilent means that the music was
 * saved and has yet to come back.
 */
#include "outgame/jukebox/JukeboxAudition.h"

#include "data/master/jukebox/MasterMusicContent.h"
#include "engine/base/Text.h"
#include "sound/SoundManager.h"

constexpr float BGM_FADE_TIME = 0.2f;

JukeboxAudition::JukeboxAudition(const Master::MusicContent& music)
    : sheetId(music.sheet_id), cueId(music.cue_id), startTime(SecondsOf(music.listen_start_time))
{
}

float JukeboxAudition::SecondsOf(const std::string& time)
{
    size_t colon = time.find(':');
    if (colon == time.npos)
        return 0;
    auto minutes = ParseInt(time.substr(0, colon)), seconds = ParseInt(time.substr(colon + 1));
    bool isTime = minutes && seconds && *minutes >= 0 && *seconds >= 0 && *seconds < 60;
    return isTime ? static_cast<float>(*minutes * 60 + *seconds) : 0;
}

void JukeboxAudition::Wait(Next next)
{
    // Replaces an earlier plan and starts the wait afresh, so of two quick toggles just the second
    // takes effect.
    delayAction = next;
    waittime = SWITCH_BGM_WAIT_TIME;
}

void JukeboxAudition::Toggle()
{
    isPlaying = !isPlaying;
    // Saved only while the flag is clear: until ResumeBgm has run, the last played BGM may be the
    // song itself. The position is turned from milliseconds into seconds, 12500 into 12.5.
    if (isPlaying && !std::exchange(isBgmSilent, true)) {
        pauseAudioPlayback = SoundManager::Instance()->LastPlayedBgm();
        pauseBgmTime = std::max(0.0f, static_cast<float>(pauseAudioPlayback.Time()) * 0.001f);
    }
    hasBegun = true;
    isHeard = false;
    SoundManager::Instance()->StopBgm(BGM_FADE_TIME);
    Wait(isPlaying ? Next::SONG : Next::MUSIC);
}

void JukeboxAudition::Advance(float seconds)
{
    if (isHeard && (playBgmTime += seconds) > JUKEBOX_AUDITION_TIME) {
        Toggle();
        // Has to follow Toggle, which sets hasBegun. The audition then counts as not begun instead
        // of paused.
        hasBegun = false;
        playBgmTime = 0;
        pauseBgmTime = 0;
    }
    if (delayAction == Next::NOTHING || (waittime -= seconds) > 0)
        return;
    if (std::exchange(delayAction, Next::NOTHING) == Next::MUSIC)
        return ResumeBgm();
    // A song that starts at 65 and was heard for 4 seconds goes on at 69.
    SoundManager::Instance()->PlayBGM(sheetId, cueId, BGM_FADE_TIME, 0, true, 0, false, startTime + playBgmTime);
    isHeard = true;
}

void JukeboxAudition::StopAtOnce()
{
    delayAction = Next::NOTHING;
    // isBgmSilent stays set, since ResumeBgm needs it to bring the music back.
    isPlaying = isHeard = false;
    if (isBgmSilent)
        SoundManager::Instance()->StopBgm();
}

void JukeboxAudition::ResumeBgm()
{
    if (std::exchange(isBgmSilent, false) && !pauseAudioPlayback.CueSheetName.empty())
        SoundManager::Instance()->PlayBGM(pauseAudioPlayback.CueSheetName, pauseAudioPlayback.CueName, BGM_FADE_TIME, 0,
                                          true, 0, false, pauseBgmTime);
}
