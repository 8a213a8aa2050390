/*
 * Turns the states of a low-level player into callbacks, with a routine each for loading, playing
 * and seeking that looks at the state once a frame. PlayTask takes a stopped player for the end
 * and may then destroy the object, so loading, playing anew and skipping an intro stop that
 * routine first. The object has a scale of zero until there is something to show, and only then is
 * the screen fitted to the movie.
 */
#include "sound/movie/MoviePlayerBase.h"

#include "ui/screen/LayerDefine.h"

// The field is emptied before the call, so the callback may set it anew. Calling an empty one does
// nothing, which lets PlayTask come by here every frame.
static void CallOnce(Action<>& callback) { std::exchange(callback, nullptr)(); }

void MoviePlayerBase::Wake()
{
    Hide();
    // Unless another size is asked for, the screen takes the movie's own; when that isn't known,
    // as with an unreadable file, the size stays.
    adjustScreenSize = Bind(this, [this] {
        if (const ::MovieInfo* movie = MovieInfo())
            SetScreenSize({static_cast<float>(movie->width), static_cast<float>(movie->height)});
    });
}

void MoviePlayerBase::OnDestroy() { CallOnce(destroyedCallback); }

void MoviePlayerBase::SetSortingLayerName(const std::string& name)
{
    if (int layer = LayerDefine::IndexOf(name); layer >= 0) {
        sortingLayerName = name;
        sceneObject->ChangeChildObjectLayer(layer);
    }
}

void MoviePlayerBase::SetMovieCustomShader(::MovieController::ShaderChooser chooser)
{
    if (chooser)
        MovieController()->SetShaderChooser(chooser);
}

void MoviePlayerBase::Load(const std::string& moviePath, Action<> callback)
{
    LoadRepeatMovie(moviePath, {}, std::move(callback));
}

void MoviePlayerBase::LoadRepeatMovie(const std::string& introMoviePath, const std::string& repeatPath,
                                      Action<> callback)
{
    StopRoutine(playing);   // it would take the stop for the end of the movie
    StopRoutine(loading);
    Player().Stop();
    Player().SetFile(introMoviePath, repeatPath);
    if (std::exchange(moviePath, introMoviePath) != introMoviePath)
        loadFinishedCallback = nullptr;   // nobody sees the last one any more
    repeatMoviePath = repeatPath;
    isSkippedIntroSection = false;
    SetShaderParam("_Value", 1);   // the last one may have been faded out
    // Loading the same file again before it is ready calls both callbacks; after a different file
    // only the new one is called.
    loadFinishedCallback += callback;
    loading = StartRoutine(LoadTask());
}

Routine MoviePlayerBase::LoadTask()
{
    if (isPrepareAfterLoading) {
        Player().Prepare();
        while (Player().Status() == MovieStatus::PREPARING)
            co_await NextFrame();
    }
    CallOnce(loadFinishedCallback);   // an unreadable movie, too, is as loaded as it will ever be
}

void MoviePlayerBase::Play(Action<> startCallback, Action<> endCallback)
{
    for (const Routine& task : {loading, playing, seeking})
        StopRoutine(task);
    // A load that is cut short still reports, and does so before the start.
    CallOnce(loadFinishedCallback);
    playStartCallback = std::move(startCallback);
    playEndCallback = std::move(endCallback);
    Player().SetLooping(isLoop);
    // The last movie may have been left paused at its end.
    Player().Pause(false);
    Player().Start();
    playing = StartRoutine(PlayTask());
}

Routine MoviePlayerBase::PlayTask()
{
    if (IsError())
        co_await NextFrame();   // whoever plays a movie doesn't expect its end before the call returns
    for (; !IsStopped(); co_await NextFrame()) {
        MovieStatus status = Player().Status();
        // A movie that failed, or ended between two looks, still has its start reported before its
        // end.
        bool isOver = status == MovieStatus::PLAY_END || status == MovieStatus::ERROR;
        if (status != MovieStatus::PLAYING && !isOver)
            continue;
        Show();
        CallOnce(playStartCallback);
        if (!isOver || isLoop || IsStopped())
            continue;
        if (playEndType == PlayEndType::Pause) {
            Player().Pause(true);
        } else {
            Player().Stop();
            Hide();
        }
        CallOnce(playEndCallback);
    }
    // A stopped player gets here a frame later, whether the movie ended or Stop() was called, so
    // both remove the object.
    if (playEndType == PlayEndType::Destroy)
        sceneObject->Destroy();
}

void MoviePlayerBase::Show()
{
    if (sceneObject->LocalScale().x == 0)
        sceneObject->SetLocalScale({1, 1, 1});
    CallOnce(adjustScreenSize);
}

void MoviePlayerBase::Stop()
{
    Player().Stop();
    Reset();
}

void MoviePlayerBase::Reset()
{
    Hide();
    SetLoop(false);
    repeatMoviePath.clear();
    // The next load prepares only if this is set again. The play end type is kept, since PlayTask
    // still reads it in the next frame.
    isPrepareAfterLoading = false;
    isSkippedIntroSection = false;
    loadFinishedCallback = playStartCallback = playEndCallback = nullptr;
}

void MoviePlayerBase::SetLoop(bool value)
{
    isLoop = value;
    Player().SetLooping(value);
}

void MoviePlayerBase::SkipToRepeatSection()
{
    if (repeatMoviePath.empty())
        return;
    StopRoutine(playing);   // it would take the stop for the end of the movie
    Player().Stop();
    // The repeated file stands in for the intro too, so it starts at once and goes on repeating.
    Player().SetFile(repeatMoviePath, repeatMoviePath);
    Play(nullptr, nullptr);
    isSkippedIntroSection = true;
}

bool MoviePlayerBase::IsPlayingIntroSection() const
{
    return MovieInfo() && !repeatMoviePath.empty() && !isSkippedIntroSection && Player().FinishedFiles() == 0;
}

void MoviePlayerBase::SeekByFrame(int seekFrame, bool isWaitForPlay)
{
    StopRoutine(seeking);
    seeking = StartRoutine(SeekTask(seekFrame, 0, isWaitForPlay));
}

void MoviePlayerBase::SeekByTime(float seekTime, bool isWaitForPlay)
{
    StopRoutine(seeking);
    seeking = StartRoutine(SeekTask(0, seekTime, isWaitForPlay));
}

// Either the frame or the time is 0.
Routine MoviePlayerBase::SeekTask(int frame, float time, bool isWaitForPlay)
{
    Hide();
    if (!MovieInfo())
        Player().Prepare();
    while (!MovieInfo() && !IsError())
        co_await NextFrame();
    if (IsError())
        co_return;
    // At 30000 / 1001 pictures a second, 2 s are 59.94 pictures and so lead to frame 59.
    float rate = static_cast<float>(MovieInfo()->rateNumerator) / MovieInfo()->rateDenominator;
    Player().SetSeekPosition(frame + static_cast<int>(time * rate));
    // No frame passes between stop and start, so a running PlayTask doesn't take this for the end.
    Player().Stop();
    Player().Pause(false);
    Player().Start();
    while (Player().Status() == MovieStatus::PREPARING)
        co_await NextFrame();
    Show();
    Player().Pause(isWaitForPlay);
}

void MoviePlayerBase::SetAdjustScreenSize(Vector2 dispRectSize, bool isPanScan)
{
    adjustScreenSize = Bind(this, &MoviePlayerBase::AdjustScreenSize, dispRectSize, isPanScan);
    // Until the first picture comes, the whole rectangle counts as the size.
    SetScreenSize(dispRectSize);
}

Vector2 MoviePlayerBase::FittedSize(Vector2 rect) const
{
    const ::MovieInfo* movie = MovieInfo();
    if (!movie)
        return rect;
    // 64 by 36 gives 0.5625, less than the 0.75 of 400 by 300, so the width is filled and the
    // height becomes 225.
    float aspect = static_cast<float>(movie->height) / movie->width;
    return aspect < rect.y / rect.x ? Vector2{rect.x, rect.x * aspect} : Vector2{rect.y / aspect, rect.y};
}

float MoviePlayerBase::GetSeekPositionTime() const
{
    return MovieInfo() ? static_cast<float>(MovieInfo()->TimeOf(GetSeekPositionFrame())) : 0;
}

int MoviePlayerBase::GetDurationFrame() const { return MovieInfo() ? MovieInfo()->totalFrames : 0; }

float MoviePlayerBase::GetDurationTime() const
{
    return MovieInfo() ? static_cast<float>(MovieInfo()->TimeOf(GetDurationFrame())) : 0;
}

float MoviePlayerBase::GetCurrentSeekRate() const
{
    return MovieInfo() ? GetSeekPositionTime() / GetDurationTime() : 0;
}
