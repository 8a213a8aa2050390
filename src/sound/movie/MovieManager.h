// Plays movies for screens, which name one by its type, an id and sometimes an index; each that was loaded has a player
// of its own, which fills the screen and takes taps. Files and players come from the framework's Quendo::MovieManager.
//
// An operation on a movie that was never loaded, or is gone, does nothing and answers false. One that can't be played,
// or that finds no player left, counts as loaded, and ends as soon as it is played.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/eMovieType.h"
#include "sound/movie/QuendoMovieManager.h"

class SubtitleManager;
class UIPanel;

enum class eMoviePlayType : int { NORMAL, CUT_IN };

class MovieManager final : public ManagerSingleton<MovieManager> {
public:
    using PlayEndType = Quendo::Media::Movie::PlayEndType;

    static std::string GetMovieFileName(eMovieType type, int64_t id = 0, int64_t index = 0);
    bool IsExist(eMovieType type, int64_t id1, int64_t id2 = 0, bool isUseTmpDirFile = false) const;

    // Loading. A movie that is there already is loaded anew.
    void Load(eMovieType type, int64_t id, bool isShowSubtitle = false, Action<> finishCallback = nullptr,
              bool isUseTmpDirFile = false, bool isWaitPrepare = true, int64_t index = 0);
    // An intro and what repeats after it; its index is 0. The files are those of two indexes, or named.
    void LoadRepeatMovie(eMovieType type, int64_t id, int index1, int index2, Action<> finishCallback = nullptr,
                         bool tmp = false);
    void LoadRepeatMovie(eMovieType type, int64_t id, const std::string& introMovieFileName,
                         const std::string& repeatMovieFileName, Action<> finishCallback = nullptr, bool tmp = false);

    // Playing
    void Play(eMovieType type, int64_t id, Action<> finishCallback = nullptr,
              PlayEndType playEndType = PlayEndType::Destroy, bool forceMute = false, int64_t index = 0);
    // With a fade time it grows and fades from the fade's start on, which already counts as its end.
    void Play(eMovieType type, int64_t id, eMoviePlayType play, Action<> finishCallback = nullptr,
              PlayEndType playEndType = PlayEndType::Destroy, float fadeStartTime = 0, float fadeDurationTime = 0,
              int64_t index = 0);
    // The sides may be soft: `uvOffset` is the part of each half over which they fade.
    void PlayFadeIn(eMovieType type, int64_t id, eMoviePlayType play, Action<> playStartCallback = nullptr,
                    Action<> playEndCallback = nullptr, Action<> fadeEndCallback = nullptr,
                    PlayEndType playEndType = PlayEndType::Destroy, float fadeDurationTime = 0, float uvOffset = 0,
                    int64_t index = 0);
    void Stop(eMovieType type, int64_t id, float fadeDuration = 0, Action<> callbackFinish = nullptr,
              int64_t index = 0);
    void Pause(eMovieType type, int64_t id, bool isPause, int64_t index = 0);
    bool IsPause(eMovieType type, int64_t id, int64_t index = 0) const;
    bool IsPlay(eMovieType type, int64_t id, int64_t index = 0) const;
    bool IsError(eMovieType type, int64_t id, int64_t index = 0) const;   // its file can't be played
    bool IsPlay() const;
    void SkipToRepeatSection(eMovieType type, int64_t id, int64_t index = 0);
    bool IsPlayingIntroSection(eMovieType type, int64_t id, int64_t index = 0) const;
    void Unload(eMovieType type, int64_t id, int64_t index = 0);   // also one that never played
    void Clear();   // destroys all players and forgets the callback for taps

    void ExitSubTitle();   // also of the movie that plays

    // Taps count once a plain Play has begun.
    void SetOnClickCallback(Action<> callback) { onClickCallback = callback; }
    bool IsButtonCallbackEnable() const { return isButtonEnable; }

    // A movie's place and look
    void SetSortingLayerName(eMovieType type, int64_t id, const std::string& layerName, int64_t index = 0);
    void SetParent(eMovieType type, int64_t id, Ref<SceneObject> parent, int64_t index = 0);
    void SetCollider(eMovieType type, int64_t id, bool isEnable, int64_t index = 0);
    void SetSortOrder(eMovieType type, int64_t id, int sortOrder, int64_t index = 0);
    void SetLoop(eMovieType type, int64_t id, bool isLoop, int64_t index = 0);
    void SetPlaySpeed(eMovieType type, int64_t id, float speed, int64_t index = 0);
    void SetScreenScale(eMovieType type, int64_t id, Vector2 scale, bool isPanScan = false, int64_t index = 0);
    void SetMoviePlayerLocalPosition(eMovieType type, int64_t id, Vector3 position, int64_t index = 0);
    void SetMoviePlayerAudioVolume(eMovieType type, int64_t id, float volume, int64_t index = 0);
    void SetShaderParam(eMovieType type, int64_t id, const std::string& name, float value, int64_t index = 0);
    Vector2 GetScreenSize(eMovieType type, int64_t id, int64_t index = 0) const;

    // Whoever shall lie just under the movies, or over them, asks where that is.
    int GetMovieAreaDepth() const;
    int GetMovieAreaSortingOrder() const;

    // The player's volumes, in steps from 0 to 10; levels go from 0 to 1. A movie's three sound tracks follow them.
    int VolumeBgm = 0, VolumeSe = 0, VolumeVoice = 0;
    float VolumeBgmLevel() const;
    float VolumeSeLevel() const;
    float VolumeVoiceLevel() const;
    bool IsMuteBgm = false, IsMuteSe = false, IsMuteVoice = false;
    void UpdateVolume(float bgmLevel, bool isBgmMute, float seLevel, bool isSeMute, float voiceLevel, bool isVoiceMute);
    void UpdateVolumeBgm(float level, bool isMute);
    void UpdateVolumeSe(float level, bool isMute);
    void UpdateVolumeVoice(float level, bool isMute);
    void setUpVolume(bool forceMute = false);   // hands them to the movies

    void Fields(FieldList& list) override;

private:
    struct MoviePlayerInfo {
        eMovieType type;
        int64_t id, index;
        Quendo::MoviePlayerHandle handle;   // without a player when there were too many
        Ref<SceneObject> clickTarget;
    };

    void onInit() override;

    MoviePlayerInfo* Find(eMovieType type, int64_t id, int64_t index);
    Quendo::MoviePlayerHandle HandleOf(eMovieType type, int64_t id, int64_t index) const;
    Quendo::MoviePlayerHandle createMoviePlayer(eMovieType type, int64_t id, int64_t index);
    Ref<SceneObject> MakeClickTarget(Quendo::MoviePlayerHandle handle);
    Vector2 FullScreenSize(eMovieType type) const;
    void onClick();

    // False when there is no such movie.
    bool Begin(eMovieType type, int64_t id, int64_t index, PlayEndType playEndType, Action<> startCallback,
               Action<> endCallback);
    Routine fadeAndScaleManager(Quendo::MoviePlayerHandle handle, float fadeStartTime, float fadeDurationTime,
                                Action<> finishCallback);
    Routine fadeTask(Quendo::MoviePlayerHandle handle, float from, float to, float duration, Action<> finishCallback);

    Routine showSubtitle(Quendo::MoviePlayerHandle handle);

    Ref<UIPanel> movieArea;
    Ref<SubtitleManager> subtitle;
    Routine subTitleTask;
    Ref<Quendo::MovieManager> quendoMovieMgr;
    List<MoviePlayerInfo> players;
    bool isButtonEnable = false;
    Action<> onClickCallback;
    float movieWidthEdgeTransparentOffset = 0;
};
