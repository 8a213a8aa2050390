/*
 * Offers movies by type, id and index, and turns each such key into a handle of quendoMovieMgr,
 * which does the loading and playing. Load or LoadRepeatMovie makes the player and records it in
 * players; Play, PlayFadeIn and Stop find it by the same key, so loading comes first. The record
 * goes when its player is destroyed. Routines drive fades, growth and subtitles frame by frame.
 * Volumes are kept here as whole steps and sent to the players at each start and each change.
 */
#include "sound/movie/MovieManager.h"

#include "core/Toolbox.h"
#include "engine/base/Format.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "sound/SoundManager.h"
#include "sound/movie/SubtitleManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

using Quendo::MoviePlayerHandle;

// Where a new player is sorted until SetSortOrder says otherwise.
static constexpr int MOVIE_SORT_ORDER = 4900;
static constexpr float BACKGROUND_ASPECT_RATIO = 1.7777778f;   // width by height
static constexpr float CUTIN_ASPECT_RATIO = 0.75f;             // height by width
// Held from the start of the fade to its end; in fadeAndScaleManager only the scale moves
// gradually.
static constexpr float CUTIN_FADE_OPACITY = 0.2f;

FIELDS(MovieManager, movieArea, Optional(subtitle))

// The usual shader shows a movie as it is. The other one can fade it, as a whole and at its sides.
static const Shader* ChooseFadingShader(const MovieInfo& movie, bool /*useAdditive*/)
{
    // VP9 has a shader of its own; other codecs share the second one.
    return movie.codec == MovieCodec::VP9 ? Shader::Find("Halvane/Movie/AndroidVantorYuv")
                                          : Shader::Find("Halvane/Movie/AndroidH264Rgb");
}

// Names for the isInstalled column, which is handed on when a file is looked up or loaded.
static constexpr bool INSTALLED = true, DOWNLOADED = false;
static constexpr MovieController::ShaderChooser PLAIN = nullptr, FADING = ChooseFadingShader;

// {0} is the movie's id, {1} its index.
static constexpr struct {
    // Tells the reader which row this is. RowOf goes by position alone, so the rows must follow
    // the values of the enum without a gap.
    eMovieType type;
    // A CUT_IN with id 123 becomes cutin_000123; an EVENT with id 12 and index 3 becomes
    // t/event_0001203.
    const char* fileNameFormat;
    bool isInstalled;
    MovieController::ShaderChooser shader;
} MOVIES[] = {
    {eMovieType::NONE, "", DOWNLOADED, PLAIN},
    {eMovieType::VIEW_SPLASH, "view_splash_h264", INSTALLED, PLAIN},
    {eMovieType::VIEW_TITLE, "view_title_h264", INSTALLED, PLAIN},
    {eMovieType::VIEW_TITLE_CUSTOMIZE, "title_customize_{0:D4}", DOWNLOADED, PLAIN},
    {eMovieType::VIEW_STORY, "view_story", DOWNLOADED, FADING},
    {eMovieType::VIEW_STORY_CUSTOMIZE, "view_story_customize_{0:D4}", DOWNLOADED, FADING},
    {eMovieType::VIEW_STORY_CHAPTER, "view_story_chapter_{0:D4}", DOWNLOADED, FADING},
    {eMovieType::VIEW_QUEST, "view_quest", DOWNLOADED, FADING},
    {eMovieType::VIEW_QUEST_CUSTOMIZE, "view_quest_customize_{0:D4}", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_ANNIVERSARY, "view_gacha_special_{0:D6}", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_PICKUP, "view_gacha_pickup_{0:D6}", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_PLATINUM, "view_gacha_platinum_{0:D6}", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_NORMAL, "view_gacha_normal", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_TUTORIAL, "view_gacha_tutorial_{0:D6}", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_SPECIAL, "view_gacha_special_{0:D6}", DOWNLOADED, FADING},
    {eMovieType::VIEW_GACHA_ANIMATION, "view_gacha_animation", DOWNLOADED, PLAIN},
    {eMovieType::VIEW_GACHA_ANIMATION_SP, "view_gacha_animation_sp", DOWNLOADED, PLAIN},
    {eMovieType::CUT_IN, "cutin_{0:D6}", DOWNLOADED, FADING},
    {eMovieType::STORY, "t/story_{0:D9}", DOWNLOADED, PLAIN},
    {eMovieType::NEWCHARACTER_INTRODUCTION, "t/new_character_{0}{1:D2}", DOWNLOADED, PLAIN},
    {eMovieType::NEWCHARACTER_INTRODUCTION_NONE_LOOP, "t/new_character_{0}", DOWNLOADED, PLAIN},
    {eMovieType::EVENT, "t/event_{0:D5}{1:D2}", DOWNLOADED, FADING},
    {eMovieType::CHARACTER, "character_{0:D6}_{1:D6}", DOWNLOADED, FADING},
    {eMovieType::VOTE_TOP, "vote_{0:D3}{1:D2}", DOWNLOADED, PLAIN},
    {eMovieType::VOTE_RESULT, "vote_result_{0:D3}{1:D2}", DOWNLOADED, PLAIN},
    {eMovieType::VIEW_SPLASH_PUBLISHER, "publisher_logo_h264", INSTALLED, PLAIN},
};

static const auto& RowOf(eMovieType type)
{
    // A negative value turns into a huge one by this cast, so one check covers both ends. Whatever
    // is out of range gets the row of NONE, with its empty file name.
    auto index = static_cast<size_t>(type);
    return MOVIES[index < std::size(MOVIES) ? index : 0];
}

void MovieManager::onInit()
{
    quendoMovieMgr = Toolbox::MovieManager;
    // Takes over the present steps and mutes, so that the first movie already starts at the game's
    // levels. Later changes come through UpdateVolume and its parts.
    if (soundMgr) {
        VolumeBgm = soundMgr->VolumeBgm;
        VolumeSe = soundMgr->VolumeSe;
        VolumeVoice = soundMgr->VolumeVoice;
        IsMuteBgm = soundMgr->IsMuteBgm;
        IsMuteSe = soundMgr->IsMuteSe;
        IsMuteVoice = soundMgr->IsMuteVoice;
    }
}

std::string MovieManager::GetMovieFileName(eMovieType type, int64_t id, int64_t index)
{
    return Format(RowOf(type).fileNameFormat, id, index);
}

bool MovieManager::IsExist(eMovieType type, int64_t id1, int64_t id2, bool isUseTmpDirFile) const
{
    // Asks for the file only; no player needs to have been made for it.
    return quendoMovieMgr->IsExist(GetMovieFileName(type, id1, id2), isUseTmpDirFile, RowOf(type).isInstalled);
}

// Finds the record by its whole key. The pointer leads into the list, so don't keep it across
// anything that adds or removes players.
MovieManager::MoviePlayerInfo* MovieManager::Find(eMovieType type, int64_t id, int64_t index)
{
    for (MoviePlayerInfo& info : players)
        if (info.type == type && info.id == id && info.index == index)
            return &info;
    return nullptr;
}

MoviePlayerHandle MovieManager::HandleOf(eMovieType type, int64_t id, int64_t index) const
{
    const MoviePlayerInfo* info = const_cast<MovieManager*>(this)->Find(type, id, index);
    // Without a record the answer is an empty handle, which the short methods below pass on as it
    // is.
    return info ? info->handle : MoviePlayerHandle();
}

MoviePlayerHandle MovieManager::createMoviePlayer(eMovieType type, int64_t id, int64_t index)
{
    MoviePlayerHandle handle = HandleOf(type, id, index);
    // Loading the same key again reuses its player, along with the position, order and size that
    // it was given.
    if (quendoMovieMgr->IsExistPlayer(handle))
        return handle;
    handle = quendoMovieMgr->CreateMoviePlayer(Quendo::MoviePlayerType::ForObj, sceneObject);
    // A record may be left whose player no longer exists. It goes first, so that a key never has
    // two records.
    players.RemoveAll(
        [&](const MoviePlayerInfo& info) { return info.type == type && info.id == id && info.index == index; });
    // Recorded even when no player came of it: Begin needs the record to answer such a movie with
    // its callbacks.
    players.Add({type, id, index, handle, MakeClickTarget(handle)});
    // Goes by handle, not by key: by the time an old player is destroyed, the key may belong to a
    // newer one, whose record must stay.
    quendoMovieMgr->SetDestroyedCallback(handle, Bind(this, [this, handle] {
                                             players.RemoveAll(
                                                 [&](const MoviePlayerInfo& info) { return info.handle == handle; });
                                         }));
    quendoMovieMgr->SetSortingOrder(handle, MOVIE_SORT_ORDER);
    quendoMovieMgr->SetSortingLayerName(handle, "UI");
    quendoMovieMgr->AdjustScreenSize(handle, FullScreenSize(type), false);
    // Mutes aren't regarded yet; setUpVolume applies them once playback begins.
    quendoMovieMgr->SetVolume(handle, VolumeBgmLevel());
    quendoMovieMgr->SetSubAudioVolume(handle, VolumeSeLevel());
    quendoMovieMgr->SetExtraAudioVolume(handle, VolumeVoiceLevel());
    return handle;
}

Ref<SceneObject> MovieManager::MakeClickTarget(MoviePlayerHandle handle)
{
    Ref<SceneObject> player = quendoMovieMgr->GetPlayerTransform(handle);
    if (!player)
        return nullptr;
    // Placed under the player, so that the area to click moves along with it.
    Ref<SceneObject> target = SceneObject::Instantiate(*Template::Load("Movie/MovieClickTarget"), player);
    target->GetComponent<CustomUIButton>()->onClick = {Bind(this, &MovieManager::onClick)};
    return target;
}

// Backgrounds are as high as the screen, presentations as wide.
Vector2 MovieManager::FullScreenSize(eMovieType type) const
{
    Ref<UIRoot> root = UIRoot::Above(*sceneObject);
    float width = root ? root->ActiveWidth() : 1280, height = root ? root->ActiveHeight() : 720;
    // The range leans on the order of the enum: it takes in the character, event and vote movies,
    // but not STORY, which comes just before.
    bool isPresentation = type == eMovieType::CUT_IN ||
                          (type >= eMovieType::NEWCHARACTER_INTRODUCTION && type <= eMovieType::VOTE_RESULT);
    // On a screen of 1280 by 720 a presentation gets 1280 by 960 and runs over at top and bottom,
    // while a background gets 1280 by 720.
    return isPresentation ? Vector2{width, width * CUTIN_ASPECT_RATIO}
                          : Vector2{height * BACKGROUND_ASPECT_RATIO, height};
}

void MovieManager::Load(eMovieType type, int64_t id, bool isShowSubtitle, Action<> finishCallback,
                        bool isUseTmpDirFile, bool isWaitPrepare, int64_t index)
{
    MoviePlayerHandle handle = createMoviePlayer(type, id, index);
    // Without a player there is nothing to load, but the caller still hears of the end and can go
    // on.
    if (!quendoMovieMgr->IsExistPlayer(handle)) {
        StartRoutine(Timer(finishCallback));
        return;
    }
    if (subtitle && isShowSubtitle) {
        // The movie's id also picks its subtitles. Show is what makes Begin start showSubtitle
        // later.
        subtitle->Initialize(id);
        subtitle->Show = true;
    }
    // Set ahead of Load, so that it is known by the time the loading is done.
    quendoMovieMgr->SetPrepareAfterLoading(handle, isWaitPrepare);
    // The shader goes along as a function, to be chosen when the movie's codec is known; for the
    // plain rows it is null.
    quendoMovieMgr->Load(handle, GetMovieFileName(type, id, index), finishCallback, RowOf(type).shader, isUseTmpDirFile,
                         RowOf(type).isInstalled);
}

void MovieManager::LoadRepeatMovie(eMovieType type, int64_t id, int index1, int index2, Action<> finishCallback,
                                   bool tmp)
{
    LoadRepeatMovie(type, id, GetMovieFileName(type, id, index1), GetMovieFileName(type, id, index2), finishCallback,
                    tmp);
}

void MovieManager::LoadRepeatMovie(eMovieType type, int64_t id, const std::string& introMovieFileName,
                                   const std::string& repeatMovieFileName, Action<> finishCallback, bool tmp)
{
    // The player is filed under index 0, whichever indices the two files have. Play, Stop and the
    // others must be called with index 0 to reach it.
    MoviePlayerHandle handle = createMoviePlayer(type, id, 0);
    if (!quendoMovieMgr->IsExistPlayer(handle)) {
        StartRoutine(Timer(finishCallback));
        return;
    }
    quendoMovieMgr->SetPrepareAfterLoading(handle, true);
    quendoMovieMgr->LoadRepeatMovie(handle, introMovieFileName, repeatMovieFileName, finishCallback, RowOf(type).shader,
                                    tmp, RowOf(type).isInstalled);
}

bool MovieManager::Begin(eMovieType type, int64_t id, int64_t index, PlayEndType playEndType, Action<> startCallback,
                         Action<> endCallback)
{
    // False means that no record exists: neither callback is called, and the callers leave their
    // remaining setup undone.
    const MoviePlayerInfo* info = Find(type, id, index);
    if (!info)
        return false;
    // A record without a player behaves like a movie of no length: the start is reported, then the
    // end, so that whoever waits for either isn't stuck.
    if (!info->handle.PlayerId) {
        startCallback += endCallback;
        StartRoutine(Timer(startCallback));
        return true;
    }
    quendoMovieMgr->SetPlayEndType(info->handle, playEndType);
    quendoMovieMgr->Play(info->handle, startCallback, endCallback);
    if (subtitle && subtitle->Show) {
        // There is one subtitle display, so the routine of an earlier movie must not go on feeding
        // it its own time.
        StopRoutine(subTitleTask);
        subTitleTask = StartRoutine(showSubtitle(info->handle));
    }
    return true;
}

Routine MovieManager::showSubtitle(MoviePlayerHandle handle)
{
    subtitle->Wakeup();
    // Runs for as long as the player exists, not just until the movie's end, so a repeated movie
    // keeps its subtitles.
    while (quendoMovieMgr->IsExistPlayer(handle)) {
        // At position 0 there is nothing to show yet, so the subtitle waits for the movie to move.
        if (float time = quendoMovieMgr->GetSeekPositionTime(handle); time > 0)
            subtitle->UpdateTime(time);
        co_await NextFrame();
    }
    subtitle->Sleep();
    // Show is used up here; the next movie has subtitles only if its own Load asks for them.
    subtitle->Show = false;
}

void MovieManager::ExitSubTitle()
{
    if (subtitle)
        subtitle->Exit();
}

void MovieManager::Play(eMovieType type, int64_t id, Action<> finishCallback, PlayEndType playEndType, bool forceMute,
                        int64_t index)
{
    // Clicks are let through once the movie has really started, not from the moment that Play is
    // called.
    if (Begin(type, id, index, playEndType, Bind(this, [this] { isButtonEnable = true; }), finishCallback))
        setUpVolume(forceMute);
}

void MovieManager::Play(eMovieType type, int64_t id, eMoviePlayType play, Action<> finishCallback,
                        PlayEndType playEndType, float fadeStartTime, float fadeDurationTime, int64_t index)
{
    // The end is reported by whatever comes first, the fade or the movie's own end.
    auto pending = MakeShared<Action<>>(finishCallback);
    // The copies share one pending action. The first call takes it out before running it, so a
    // later one, or one from within the callback, finds nothing left to report.
    Action<> finishOnce = Bind(this, [pending] { std::exchange(*pending, nullptr)(); });
    if (!Begin(type, id, index, playEndType, nullptr, finishOnce))
        return;
    // A cut-in takes no clicks; its click target is switched off.
    SetCollider(type, id, play != eMoviePlayType::CUT_IN, index);
    // The check also keeps a duration of 0 away from the division in fadeAndScaleManager. Without
    // a fade only the movie's own end is reported.
    if (fadeDurationTime > 0)
        StartRoutine(fadeAndScaleManager(HandleOf(type, id, index), fadeStartTime, fadeDurationTime, finishOnce));
    setUpVolume(false);
}

void MovieManager::PlayFadeIn(eMovieType type, int64_t id, eMoviePlayType play, Action<> playStartCallback,
                              Action<> playEndCallback, Action<> fadeEndCallback, PlayEndType playEndType,
                              float fadeDurationTime, float uvOffset, int64_t index)
{
    bool isFading = fadeDurationTime > 0;
    // With nothing to fade, the fade counts as over when playback starts, so its callback follows
    // that of the start.
    if (!isFading)
        playStartCallback += fadeEndCallback;
    if (!Begin(type, id, index, playEndType, playStartCallback, playEndCallback))
        return;
    MoviePlayerHandle handle = HandleOf(type, id, index);
    SetCollider(type, id, play != eMoviePlayType::CUT_IN, index);
    // Without a fade the movie is set fully visible, since an earlier fade out may have left the
    // player at 0.
    if (isFading)
        StartRoutine(fadeTask(handle, 0, 1, fadeDurationTime, fadeEndCallback));
    else
        quendoMovieMgr->SetShaderParam(handle, "_Value", 1);
    // One offset serves the fades of every player. fadeTask reads it only after its first frame,
    // so setting it after the start is early enough. A later fade out in Stop uses it again.
    movieWidthEdgeTransparentOffset = uvOffset;
    setUpVolume(false);
}

void MovieManager::Stop(eMovieType type, int64_t id, float fadeDuration, Action<> callbackFinish, int64_t index)
{
    // For a movie without a record callbackFinish isn't called.
    if (!Find(type, id, index))
        return;
    MoviePlayerHandle handle = HandleOf(type, id, index);
    // The handle is copied, so the right player is stopped even if its record changes during the
    // fade. The callback is added behind it and finds the movie stopped.
    Action<> finish = Bind(this, [this, handle] { quendoMovieMgr->Stop(handle); });
    finish += callbackFinish;
    if (fadeDuration > 0)
        StartRoutine(fadeTask(handle, 1, 0, fadeDuration, finish));
    else
        finish();
}

Routine MovieManager::fadeTask(MoviePlayerHandle handle, float from, float to, float duration, Action<> finishCallback)
{
    // Written before the first wait, so that no frame shows the movie at its former opacity.
    quendoMovieMgr->SetShaderParam(handle, "_Value", from);
    // Both callers make sure that the duration is above 0. The time is added before each step:
    // with a duration of 1 and frames of 0.4 the steps come at 0.4, 0.8 and 1.2, and then the loop
    // ends.
    for (float elapsed = 0; elapsed <= duration;) {
        elapsed += World::Current().DeltaTime();
        co_await NextFrame();
        quendoMovieMgr->SetShaderParam(handle, "_Value", Lerp(from, to, elapsed / duration));
        quendoMovieMgr->SetShaderParam(handle, "_UVOffset", movieWidthEdgeTransparentOffset);
    }
    finishCallback();
}

// Everything that shows movies grows, and with it this one.
Routine MovieManager::fadeAndScaleManager(MoviePlayerHandle handle, float fadeStartTime, float fadeDurationTime,
                                          Action<> finishCallback)
{
    // The scale belongs to this object, not to one player, so what an earlier fade left is undone
    // first.
    sceneObject->SetLocalScale({1, 1, 1});
    quendoMovieMgr->SetShaderParam(handle, "_Value", 1);   // its last fade may have left it faint
    bool isFading = false;
    for (; quendoMovieMgr->IsExistPlayer(handle); co_await NextFrame()) {
        // The movie's own position is the clock, so the fade holds still while the movie is
        // paused.
        float time = quendoMovieMgr->GetSeekPositionTime(handle);
        if (!isFading) {
            // The end is reported as the fade begins, so the game goes on while the movie still
            // grows and vanishes.
            isFading = time >= fadeStartTime;
            if (isFading)
                finishCallback();
            // The wait for the next frame sits in the loop's header, so continue still passes
            // through it.
            continue;
        }
        if (time < fadeStartTime)
            break;   // it has ended by itself, and may play anew by now
        if (time >= fadeStartTime + fadeDurationTime) {
            quendoMovieMgr->Stop(handle);
            break;
        }
        // With a start at 2 and a duration of 0.5, position 2.25 gives a scale of 1.5; it comes
        // close to 2 before the movie is stopped.
        float scale = 1 + (time - fadeStartTime) / fadeDurationTime;
        quendoMovieMgr->SetShaderParam(handle, "_Value", CUTIN_FADE_OPACITY);
        sceneObject->SetLocalScale({scale, scale, 1});
    }
    // Reached on each way out, whether stopped, ended or destroyed, so that later movies aren't
    // shown enlarged.
    sceneObject->SetLocalScale({1, 1, 1});
    // For a movie that never got as far as its fade. After a fade this second call does nothing,
    // as the action from Play works once.
    finishCallback();
}

void MovieManager::Unload(eMovieType type, int64_t id, int64_t index)
{
    // The record isn't removed here: the callback set in createMoviePlayer does it when the player
    // is destroyed.
    if (Ref<SceneObject> player = quendoMovieMgr->GetPlayerTransform(HandleOf(type, id, index)))
        player->Destroy();
}

void MovieManager::Clear()
{
    quendoMovieMgr->Clear();
    players.Clear();
    // Whoever asked for clicks is forgotten together with the movies.
    onClickCallback = nullptr;
}

void MovieManager::onClick()
{
    if (isButtonEnable)
        onClickCallback();
}

void MovieManager::SetCollider(eMovieType type, int64_t id, bool isEnable, int64_t index)
{
    // Nothing happens for a movie without a record, or one whose player never came to be.
    if (const MoviePlayerInfo* info = Find(type, id, index); info && info->clickTarget)
        info->clickTarget->SetActive(isEnable);
}

void MovieManager::SetMoviePlayerLocalPosition(eMovieType type, int64_t id, Vector3 position, int64_t index)
{
    if (Ref<SceneObject> player = quendoMovieMgr->GetPlayerTransform(HandleOf(type, id, index)))
        player->SetLocalPosition(position);
}

void MovieManager::Pause(eMovieType type, int64_t id, bool isPause, int64_t index)
{
    quendoMovieMgr->Pause(HandleOf(type, id, index), isPause);
}

bool MovieManager::IsPause(eMovieType type, int64_t id, int64_t index) const
{
    return quendoMovieMgr->IsPaused(HandleOf(type, id, index));
}

bool MovieManager::IsPlay(eMovieType type, int64_t id, int64_t index) const
{
    return quendoMovieMgr->IsPlaying(HandleOf(type, id, index));
}

bool MovieManager::IsError(eMovieType type, int64_t id, int64_t index) const
{
    return quendoMovieMgr->IsError(HandleOf(type, id, index));
}

bool MovieManager::IsPlay() const { return quendoMovieMgr->IsPlaying(); }

void MovieManager::SkipToRepeatSection(eMovieType type, int64_t id, int64_t index)
{
    quendoMovieMgr->SkipToRepeatSection(HandleOf(type, id, index));
}

bool MovieManager::IsPlayingIntroSection(eMovieType type, int64_t id, int64_t index) const
{
    return quendoMovieMgr->IsPlayingIntroSection(HandleOf(type, id, index));
}

void MovieManager::SetSortingLayerName(eMovieType type, int64_t id, const std::string& layerName, int64_t index)
{
    quendoMovieMgr->SetSortingLayerName(HandleOf(type, id, index), layerName);
}

void MovieManager::SetParent(eMovieType type, int64_t id, Ref<SceneObject> parent, int64_t index)
{
    quendoMovieMgr->SetParent(HandleOf(type, id, index), parent);
}

void MovieManager::SetSortOrder(eMovieType type, int64_t id, int sortOrder, int64_t index)
{
    quendoMovieMgr->SetSortingOrder(HandleOf(type, id, index), sortOrder);
}

void MovieManager::SetLoop(eMovieType type, int64_t id, bool isLoop, int64_t index)
{
    quendoMovieMgr->SetLoop(HandleOf(type, id, index), isLoop);
}

void MovieManager::SetPlaySpeed(eMovieType type, int64_t id, float speed, int64_t index)
{
    quendoMovieMgr->SetPlaySpeed(HandleOf(type, id, index), speed);
}

void MovieManager::SetScreenScale(eMovieType type, int64_t id, Vector2 scale, bool isPanScan, int64_t index)
{
    // The pair is a width and a height, as from FullScreenSize, and takes the place of the size
    // given at creation.
    quendoMovieMgr->AdjustScreenSize(HandleOf(type, id, index), scale, isPanScan);
}

void MovieManager::SetMoviePlayerAudioVolume(eMovieType type, int64_t id, float volume, int64_t index)
{
    // Lasts until the next start of a movie or change of the music volume, as both set the volume
    // of all players anew.
    quendoMovieMgr->SetVolume(HandleOf(type, id, index), volume);
}

void MovieManager::SetShaderParam(eMovieType type, int64_t id, const std::string& name, float value, int64_t index)
{
    // A fade that is running writes _Value each frame, and so overrides what is set here.
    quendoMovieMgr->SetShaderParam(HandleOf(type, id, index), name, value);
}

Vector2 MovieManager::GetScreenSize(eMovieType type, int64_t id, int64_t index) const
{
    return quendoMovieMgr->GetScreenSize(HandleOf(type, id, index));
}

int MovieManager::GetMovieAreaDepth() const { return movieArea->Depth(); }
int MovieManager::GetMovieAreaSortingOrder() const { return movieArea->SortingOrder(); }

// In single precision: in double, a level of 0.7 would become step 6.
static int StepOf(float level) { return static_cast<int>(level * SoundManager::QUENDO_RATE); }
// The way back from StepOf, with the fraction lost: at ten steps, a level of 0.75 is kept as 7 and
// comes back as 0.7. The cast keeps the division from being one of integers.
static float LevelOf(int step) { return static_cast<float>(step) / SoundManager::QUENDO_RATE; }

float MovieManager::VolumeBgmLevel() const { return LevelOf(VolumeBgm); }
float MovieManager::VolumeSeLevel() const { return LevelOf(VolumeSe); }
float MovieManager::VolumeVoiceLevel() const { return LevelOf(VolumeVoice); }

void MovieManager::UpdateVolume(float bgmLevel, bool isBgmMute, float seLevel, bool isSeMute, float voiceLevel,
                                bool isVoiceMute)
{
    UpdateVolumeBgm(bgmLevel, isBgmMute);
    UpdateVolumeSe(seLevel, isSeMute);
    UpdateVolumeVoice(voiceLevel, isVoiceMute);
}

void MovieManager::UpdateVolumeBgm(float level, bool isMute)
{
    // The step is stored even while muted, so the level is there when the mute ends. The players
    // get the level itself, not the rounded step.
    IsMuteBgm = isMute;
    VolumeBgm = StepOf(level);
    quendoMovieMgr->SetVolumeAll(isMute ? 0 : level);
}

void MovieManager::UpdateVolumeSe(float level, bool isMute)
{
    IsMuteSe = isMute;
    VolumeSe = StepOf(level);
    // Effects are on the movie's sub audio, while the voice has the extra audio and the music the
    // main one.
    quendoMovieMgr->SetSubAudioVolumeAll(isMute ? 0 : level);
}

void MovieManager::UpdateVolumeVoice(float level, bool isMute)
{
    IsMuteVoice = isMute;
    VolumeVoice = StepOf(level);
    quendoMovieMgr->SetExtraAudioVolumeAll(isMute ? 0 : level);
}

void MovieManager::setUpVolume(bool forceMute)
{
    // This reaches all players, so forceMute also silences other movies that play. It isn't
    // stored: the next start without it, or the next change of volume, brings the sound back.
    quendoMovieMgr->SetVolumeAll(IsMuteBgm || forceMute ? 0 : VolumeBgmLevel());
    quendoMovieMgr->SetSubAudioVolumeAll(IsMuteSe || forceMute ? 0 : VolumeSeLevel());
    quendoMovieMgr->SetExtraAudioVolumeAll(IsMuteVoice || forceMute ? 0 : VolumeVoiceLevel());
}
