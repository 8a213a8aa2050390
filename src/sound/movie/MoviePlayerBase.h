// One player of the game's movies: loads a file, plays it once, in a loop or after an intro, and tells how it goes. It
// is hidden by its scale, so a movie shows up only with its first picture. Two kinds exist: one on an object of the
// scene, one in a widget.
//
// Whoever waits is always called, once: a movie that can't be played has begun and ended as soon as it should begin.
// One that would have looped stays, without a picture, and takes taps.
#pragma once

#include "engine/base/Callback.h"
#include "engine/movie/MovieController.h"

namespace Quendo::Media::Movie {
enum class PlayEndType : int {
    Pause,     // the last picture stays
    Stop,      // it is hidden
    Destroy,   // and the player goes
};
}

class MoviePlayerBase : public Component {
public:
    using PlayEndType = Quendo::Media::Movie::PlayEndType;

    // What differs between the kinds
    virtual Ref<::MovieController> MovieController() const = 0;
    virtual int SortingOrder() const = 0;
    virtual void SetSortingOrder(int order) = 0;
    virtual Vector2 ScreenSize() const = 0;
    virtual void SetScreenSize(Vector2 size) = 0;
    virtual void AdjustScreenSize(Vector2 dispRectSize, bool isPanScan) = 0;   // fits the movie into it, or fills it
    virtual bool IsTargetForReycast() const = 0;
    virtual void SetIsTargetForReycast(bool value) = 0;

    // "Default", "UI" or "UI_Dialog"; the whole object goes there.
    const std::string& SortingLayerName() const { return sortingLayerName; }
    void SetSortingLayerName(const std::string& name);

    // Loading. When it shall prepare, the callback comes once the movie can start without delay.
    void SetMovieCustomShader(::MovieController::ShaderChooser chooser);
    void Load(const std::string& moviePath, Action<> loadFinishedCallback);
    void LoadRepeatMovie(const std::string& introMoviePath, const std::string& repeatMoviePath,
                         Action<> loadFinishedCallback);
    void SetPrepareAfterLoading(bool value) { isPrepareAfterLoading = value; }

    void Play(Action<> playStartCallback, Action<> playEndCallback);
    void Stop();
    void Pause(bool isPause) { Player().Pause(isPause); }
    void SetPlayEndType(PlayEndType value) { playEndType = value; }

    bool Loop() const { return isLoop; }
    void SetLoop(bool value);
    void SetPlaySpeed(float speed) { Player().SetSpeed(speed); }
    void SetMainAudioTrackVolume(float volume) { Player().SetVolume(0, volume); }
    void SetSubAudioTrackVolume(float volume) { Player().SetVolume(1, volume); }
    void SetExtraAudioTrackVolume(float volume) { Player().SetVolume(2, volume); }

    // An intro and what repeats after it
    void SkipToRepeatSection();
    bool IsPlayingIntroSection() const;

    // Shows the picture of another time, and goes on from there unless it shall wait.
    void SeekByFrame(int seekFrame, bool isWaitForPlay);
    void SeekByTime(float seekTime, bool isWaitForPlay);

    void SetAdjustScreenSize(Vector2 dispRectSize, bool isPanScan);   // once the movie's size is known

    void SetShaderParam(const std::string& name, float value)
    {
        MovieController()->GetMaterial()->SetFloat(name, value);
    }
    float GetShaderParam(const std::string& name) const { return MovieController()->GetMaterial()->GetFloat(name); }

    void SetDestroyedCallback(Action<> callback) { destroyedCallback += callback; }

    bool IsPlaying() const { return Player().Status() == MovieStatus::PLAYING && !IsPaused(); }
    bool IsPaused() const { return Player().IsPaused(); }
    bool IsReady() const { return Player().Status() == MovieStatus::READY; }
    bool IsError() const { return Player().Status() == MovieStatus::ERROR; }
    bool IsStopped() const { return Player().Status() == MovieStatus::STOPPED; }
    const ::MovieInfo* MovieInfo() const { return Player().Info(); }   // null until it is known

    // Within the file that plays
    int GetSeekPositionFrame() const { return Player().FrameInFile(); }
    float GetSeekPositionTime() const;
    int GetDurationFrame() const;
    float GetDurationTime() const;
    float GetCurrentSeekRate() const;   // of the whole

protected:
    void Wake() override;
    void OnDestroy() override;

    Vector2 FittedSize(Vector2 rect) const;   // of the whole picture within this rectangle

private:
    MoviePlayer& Player() const { return MovieController()->player; }
    void Reset();
    void Hide() { sceneObject->SetLocalScale({0, 0, 0}); }
    void Show();
    Routine LoadTask();
    Routine PlayTask();
    Routine SeekTask(int frame, float time, bool isWaitForPlay);
    void StartLoading(Action<> callback);

    std::string sortingLayerName = "Default";
    std::string moviePath, repeatMoviePath;
    PlayEndType playEndType = PlayEndType::Destroy;
    bool isPrepareAfterLoading = false;
    bool isLoop = false;
    bool isSkippedIntroSection = false;
    Action<> adjustScreenSize;   // due with the next first picture
    Action<> loadFinishedCallback, playStartCallback, playEndCallback, destroyedCallback;
    Routine loading, playing, seeking;
};
