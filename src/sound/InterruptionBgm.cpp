/*
 * Keeps two tables, the cue of each place and the times at which cues were interrupted. When the
 * first changes, DropStale cuts the second down to cues that a place still has.
 */
#include "sound/InterruptionBgm.h"

#include "player/UserData.h"
#include "sound/JukeboxUtil.h"

void InterruptionBgm::SaveSuspendBgm(const AudioPlayback& playback)
{
    int64_t time = playback.Time();
    // A sound that is over gives -1, which must not replace the time saved before.
    if (!playback.CueName.empty() && time >= 0)
        suspendBgmInfo.Set(PairOf(playback.CueSheetName, playback.CueName), time);
}

int64_t InterruptionBgm::GetResumeTime(const std::string& sheet, const std::string& name) const
{
    // The fraction is cut off: 1600 milliseconds give 1.
    return suspendBgmInfo.Get(PairOf(sheet, name), 0) / 1000;
}

void InterruptionBgm::SavePlayBgm(eBGMKey key, const AudioPlayback& bgm)
{
    dicBgmKey.Set(key, PairOf(bgm.CueSheetName, bgm.CueName));
    DropStale();
}

void InterruptionBgm::UpdateInterruption()
{
    dicBgmKey.Clear();
    for (const auto& [key, choice] : UserData::Instance()->JukeboxDataDic)
        if (auto music = JukeboxUtil::GetJukeboxData(key))
            dicBgmKey.Add(key, PairOf(music->sheet_id, music->cue_id));
    DropStale();
}

void InterruptionBgm::DropStale()
{
    Dictionary<CuePair, int64_t> kept;
    for (const auto& [cue, time] : suspendBgmInfo)
        for (const auto& [key, played] : dicBgmKey)
            if (played == cue)
                kept.Set(cue, time);
    suspendBgmInfo = kept;
}
