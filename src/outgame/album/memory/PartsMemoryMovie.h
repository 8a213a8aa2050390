// Plays the movie of a story, or the two parts of an event's, with the music that belongs to it. A tap asks whether to
// skip a story's. The second part of an event's goes on until the tap.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"
#include "sound/AudioPlayback.h"
#include "sound/movie/MovieUtility.h"

class ParamDialogStoryMoiveSkip;

class PartsMemoryMovie final : public Component {
public:
    static void MovieWatchingDownloadAdd(int movieId);

    void Play(int movieId, Action<> onEnd);   // also ends when there is no such file
    bool IsPlaying() const { return !movie.IsNone(); }

private:
    void OnDestroy() override;

    void startMoviePlay();
    void StartMusic(int movieId);
    void StopMusic();
    void pauseMoviePlayingSound(bool isPause);
    void MuteVoice();
    void movieTouchCallback();
    void eventLogoMovieTouchCallback();
    void movieSkipCallback();

    MovieData movie;   // none: nothing plays
    Action<> callback;
    AudioPlayback bgmAudioPlayback = AudioPlayback::Error(SoundGroup::Bgm);
    AudioPlayback ambAudioPlayback = AudioPlayback::Error(SoundGroup::Se);
    bool wasVoiceMuted = false;
    Shared<ParamDialogStoryMoiveSkip> movieSkipParam;
    Routine untilTapsCount;
};
