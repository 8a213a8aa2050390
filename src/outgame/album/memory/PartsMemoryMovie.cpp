/*
 * Plays one album movie and undoes everything it changed when it ends. Play notes the movie,
 * starts its music, settles the voice and loads the file, then startMoviePlay sizes it, starts it
 * and lets taps through after a wait. The movie's own end, a confirmed skip and a tap on an
 * event's second part all meet in movieSkipCallback, which puts sound and voice back and tells the
 * caller. The member movie is the state they share: while it is none, nothing plays and an end is
 * ignored.
 */
#include "outgame/album/memory/PartsMemoryMovie.h"

#include "core/text/TextId.h"
#include "core/util/FrameRateUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/album/MasterMovie.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "story/player/ParamDialogStoryMoiveSkip.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/AdvUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"

static constexpr int BEGINNING = 1, REPEATED = 2;   // the parts of an event's movie

// Numbers below this are those of events, with two more digits.
static MovieData MovieOf(int movieId)
{
    constexpr int EVENT_LOGO_MOVIE_ID_DIGIT = 10000000, EVENT_LOGO_MOVIE_ID_DIV_DIGIT = 100;
    if (movieId >= EVENT_LOGO_MOVIE_ID_DIGIT)
        return {eMovieType::STORY, movieId};
    // The division drops the last two digits: 1234502 becomes event 12345, while 10000001 is a
    // story's number and is kept whole.
    return {eMovieType::EVENT, movieId / EVENT_LOGO_MOVIE_ID_DIV_DIGIT};
}

// A row can say "no sound" by an empty text or by "0", so both are ruled out before the name is
// used.
static bool IsSound(const std::string& name) { return !name.empty() && name != "0"; }

// Only fills the download queue. The caller decides whether to run the queue or just to measure
// it.
void PartsMemoryMovie::MovieWatchingDownloadAdd(int movieId)
{
    auto downloads = DownloadManager::Instance();
    MovieData movie = MovieOf(movieId);
    if (movie.Type == eMovieType::EVENT)
        for (int part : {BEGINNING, REPEATED})
            downloads->AddDownloadMovie(movie.Type, movie.Id, part);
    else
        downloads->AddDownloadMovie(movie.Type, movie.Id);
    // The row is looked up by the full number, as movie.Id has lost two digits if it is an
    // event's. Without a row the movie is still queued, but no sound.
    auto row = MasterDataManager::Instance()->masterMovie->Get(movieId);
    if (row && IsSound(row->bgm_id))
        downloads->AddDownloadBgm(AdvUtility::SetCueSheetAndCueName(row->bgm_id).cueSheet);
    if (row && IsSound(row->se_id))
        downloads->AddDownloadSe(row->se_id);
}

// To be called while nothing plays, since it overwrites the movie, the callback and the remembered
// voice setting. The callback must not be empty, as it is called at the end without a check.
void PartsMemoryMovie::Play(int movieId, Action<> onEnd)
{
    movie = MovieOf(movieId);
    callback = std::move(onEnd);
    FrameRateUtil::ChangeToDefaultRate();
    StartMusic(movieId);
    // Comes after the choice about voices has been stored in TempData, which it reads.
    MuteVoice();
    auto movies = MovieManager::Instance();
    if (movie.Type == eMovieType::EVENT)
        movies->LoadRepeatMovie(movie.Type, movie.Id, BEGINNING, REPEATED);
    else
        movies->Load(movie.Type, movie.Id, true);
    startMoviePlay();
}

// The first taps may still be meant for what was there before.
void PartsMemoryMovie::startMoviePlay()
{
    auto movies = MovieManager::Instance();
    Vector2 size = AdvDefine::MOVIE_SCREEN_SIZE * ScreenWrapper::GetRestoreUiSafeAreaRate();
    movies->SetMoviePlayerLocalPosition(movie.Type, movie.Id, ScreenWrapper::GetRestoreUiOffsetYVector3());
    movies->SetScreenScale(movie.Type, movie.Id, size, true);
    movies->Play(movie.Type, movie.Id, Bind(this, &PartsMemoryMovie::movieSkipCallback));
    Action<> onTap = Bind(this, movie.Type == eMovieType::EVENT ? &PartsMemoryMovie::eventLogoMovieTouchCallback
                                                                : &PartsMemoryMovie::movieTouchCallback);
    // The routine is kept so that movieSkipCallback can stop it. Otherwise a movie that ends
    // during the wait would leave its tap handler behind in the manager.
    untilTapsCount = StartRoutine(Timer(AdvDefine::MOVIE_TOUCH_CALLBACK_ACTIVE_WAIT, Bind(this, [onTap] {
        MovieManager::Instance()->SetOnClickCallback(onTap);
    })));
}

void PartsMemoryMovie::StartMusic(int movieId)
{
    auto sounds = SoundManager::Instance();
    // The view's own music stops even if the movie brings none; StopMusic starts it again.
    sounds->StopBgm();
    auto row = MasterDataManager::Instance()->masterMovie->Get(movieId);
    // Without a sound the playback keeps its error state, and by that pauseMoviePlayingSound and
    // StopMusic know that there is nothing of theirs to touch.
    if (row && IsSound(row->bgm_id)) {
        auto [cueSheet, cueName] = AdvUtility::SetCueSheetAndCueName(row->bgm_id);
        bgmAudioPlayback = sounds->PlayBGM(cueSheet, cueName);
    }
    if (row && IsSound(row->se_id))
        ambAudioPlayback = sounds->PlayEnv(row->se_id);
}

void PartsMemoryMovie::StopMusic()
{
    auto sounds = SoundManager::Instance();
    // The exchange reads whether the sound was started and marks it as gone in one step, so that
    // it is not stopped twice and a later silent movie does not find this one's playback.
    if (!std::exchange(ambAudioPlayback.IsError, true))
        sounds->StopEnv(ambAudioPlayback.AtomSourceListIndex);
    if (!std::exchange(bgmAudioPlayback.IsError, true))
        sounds->StopBgm();
    // Comes last, because the StopBgm above would end the view's music too.
    sounds->PlayViewBGM(ViewDefine::viewDataDic[ViewManager::Instance()->CurrentViewId()].bgm);
}

void PartsMemoryMovie::pauseMoviePlayingSound(bool isPause)
{
    if (!ambAudioPlayback.IsError)
        SoundManager::Instance()->PauseEnv(isPause, ambAudioPlayback.AtomSourceListIndex);
    if (!bgmAudioPlayback.IsError)
        SoundManager::Instance()->PauseBgm(isPause, bgmAudioPlayback.AtomSourceListIndex);
}

void PartsMemoryMovie::MuteVoice()
{
    auto movies = MovieManager::Instance();
    // Must be read before the update below changes it; movieSkipCallback restores it.
    wasVoiceMuted = movies->IsMuteVoice;
    // One reason is enough to mute: the player chose no voices for the download, the movie voice
    // volume is 0, or voices are muted in general. The level itself is passed back unchanged.
    bool isMute = !TempData::Instance()->StoryTemp.VoiceDownload() || movies->VolumeVoice == 0 ||
                  SoundManager::Instance()->IsMuteVoice;
    movies->UpdateVolumeVoice(movies->VolumeVoiceLevel(), isMute);
}

void PartsMemoryMovie::movieTouchCallback()
{
    MovieManager::Instance()->Pause(movie.Type, movie.Id, true);
    pauseMoviePlayingSound(true);
    // Built at the first tap and used again for later ones. The actions are bound to this object
    // and not to a certain movie, so that MovieId is all that has to be renewed below.
    if (!movieSkipParam) {
        movieSkipParam = MakeShared<ParamDialogStoryMoiveSkip>();
        auto* param = movieSkipParam.Get();
        param->SetTitle(eTextId::SKIP);
        param->ViewId = ViewManager::Instance()->CurrentViewId();
        param->SetTwoButtonParam(eTextId::CANCEL,
                                 Bind(param, &ParamDialogStoryMoiveSkip::DialogClickCancelButtonAction), eTextId::SKIP,
                                 Bind(param, &ParamDialogStoryMoiveSkip::DialogClickOKButtonAction));
        param->MoviePauseReleaseAction = Bind(this, &PartsMemoryMovie::pauseMoviePlayingSound, false);
        param->FinishAction = Bind(this, &PartsMemoryMovie::movieSkipCallback);
    }
    movieSkipParam->MovieId = movie.Id;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::STORY_MOVIE_SKIP, movieSkipParam);
}

void PartsMemoryMovie::eventLogoMovieTouchCallback()
{
    // Taps during the first part do nothing. The second would repeat without end, so there a tap
    // finishes the movie without asking.
    if (!MovieManager::Instance()->IsPlayingIntroSection(movie.Type, movie.Id))
        movieSkipCallback();
}

void PartsMemoryMovie::movieSkipCallback()
{
    if (!IsPlaying())
        return;   // skipping it has ended it, too
    auto movies = MovieManager::Instance();
    // The member is emptied before the movie is unloaded, so that another report of the end stops
    // at the check above. The copy still tells what to unload.
    MovieData ended = std::exchange(movie, {});
    StopRoutine(untilTapsCount);
    movies->SetOnClickCallback(nullptr);
    movies->ExitSubTitle();
    movies->Unload(ended.Type, ended.Id);
    movies->UpdateVolumeVoice(movies->VolumeVoiceLevel(), wasVoiceMuted);
    StopMusic();
    // The callback is taken out of the member before it runs, and everything else is done by then,
    // so it may call Play again without its new values being wiped here.
    std::exchange(callback, nullptr)();
}

// An error may take the whole screen away.
void PartsMemoryMovie::OnDestroy()
{
    // The manager is checked because it may be gone before this object is. The caller's callback
    // is not called on this way out.
    if (auto movies = MovieManager::Instance(); movies && IsPlaying())
        movies->Clear();
}
