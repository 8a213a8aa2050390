// The framework's part of movies: makes players, names them by handles, and knows where movie files lie. Screens ask
// the game's MovieManager, which stands on this. A handle whose player is gone does nothing and answers the value given
// here.
#pragma once

#include "sound/movie/MoviePlayerBase.h"

namespace Quendo {

enum class MoviePlayerType : int { ForObj, ForUI };

struct MoviePlayerHandle {
    uint32_t PlayerId = 0;   // 0: no player
    bool operator==(const MoviePlayerHandle&) const = default;
};

class MovieManager final : public Component {
public:
    static constexpr int PLAYER_MAX_COUNT = 10;   // with so many, one more can still be made

    static Ref<MovieManager> Instance();

    // Files. Those in the list and those marked isPrein come with the program, the others are downloaded.
    static std::string GetFileName(const std::string& fileName) { return fileName + ".usm"; }
    static std::string GetSubFolderPath(bool tmp) { return tmp ? "m/t/" : "m/"; }
    static std::string GetFilePath(const std::string& fileName, bool tmp)
    {
        return GetSubFolderPath(tmp) + GetFileName(fileName);
    }
    std::string GetMovieFilePath(const std::string& movieFile, bool tmp, bool isPrein) const;
    bool IsExist(const std::string& movieFile, bool tmp, bool isPrein) const;
    void RegisterPreinMovieFileNameList(const List<std::string>& names) { preinMovieFileNameList = names; }

    // Players. They lie below the given object, or below the one that the scene provides for their type. None is made
    // without either, or when there are too many.
    MoviePlayerHandle CreateMoviePlayer(MoviePlayerType type, Ref<SceneObject> parentObj = nullptr);
    bool AvailableCreatePlayer() const { return playerDic.Count() <= PLAYER_MAX_COUNT; }
    bool IsExistPlayer(MoviePlayerHandle handle) const { return Find(handle) != nullptr; }
    void Clear();   // destroys them all
    void SetDestroyedCallback(MoviePlayerHandle handle, Action<> callback);

    Ref<SceneObject> GetPlayerTransform(MoviePlayerHandle handle) const;
    Ref<SceneObject> GetPlayerParentTransform(MoviePlayerHandle handle) const;
    void SetPlayerParentTransform(MoviePlayerHandle handle, Ref<SceneObject> parent, bool worldPositionStays);
    void SetParent(MoviePlayerHandle handle, Ref<SceneObject> parent)
    {
        SetPlayerParentTransform(handle, parent, false);
    }
    void SetLayer(MoviePlayerHandle handle, int layer);
    std::string GetSortingLayerName(MoviePlayerHandle handle) const;   // ""
    void SetSortingLayerName(MoviePlayerHandle handle, const std::string& name);
    int GetSortingOrder(MoviePlayerHandle handle) const;   // -1
    void SetSortingOrder(MoviePlayerHandle handle, int order);
    void SetIsTargetForReycast(MoviePlayerHandle handle, bool value);
    Vector2 GetScreenSize(MoviePlayerHandle handle) const;   // 0, 0
    void SetScreenSize(MoviePlayerHandle handle, Vector2 size);
    void AdjustScreenSize(MoviePlayerHandle handle, Vector2 dispRectSize, bool isPanScan);
    void SetShaderParam(MoviePlayerHandle handle, const std::string& name, float value);
    float GetShaderParam(MoviePlayerHandle handle, const std::string& name) const;   // 0

    // What they play
    void SetPrepareAfterLoading(MoviePlayerHandle handle, bool value);
    void Load(MoviePlayerHandle handle, const std::string& movieFile, Action<> loadFinishedCallback,
              MovieController::ShaderChooser shaderDispatchCallback, bool tmp, bool isPrein);
    void LoadRepeatMovie(MoviePlayerHandle handle, const std::string& introMovieFile,
                         const std::string& repeatMovieFile, Action<> loadFinishedCallback,
                         MovieController::ShaderChooser shaderDispatchCallback, bool tmp, bool isPrein);
    void SetPlayEndType(MoviePlayerHandle handle, MoviePlayerBase::PlayEndType type);
    void Play(MoviePlayerHandle handle, Action<> playStartCallback, Action<> playEndCallback);   // not while it plays
    void Stop(MoviePlayerHandle handle);
    void Pause(MoviePlayerHandle handle, bool isPause);
    void SetLoop(MoviePlayerHandle handle, bool isLoop);
    void SetPlaySpeed(MoviePlayerHandle handle, float speed);
    void SkipToRepeatSection(MoviePlayerHandle handle);
    void SeekByFrame(MoviePlayerHandle handle, int frame, bool isWaitForPlay);
    void SeekByTime(MoviePlayerHandle handle, float time, bool isWaitForPlay);

    // The sound tracks: music, effects, voices
    void SetVolume(MoviePlayerHandle handle, float volume);
    void SetSubAudioVolume(MoviePlayerHandle handle, float volume);
    void SetExtraAudioVolume(MoviePlayerHandle handle, float volume);

    // How it goes: false and 0 without a player
    bool IsReady(MoviePlayerHandle handle) const;
    bool IsError(MoviePlayerHandle handle) const;
    bool IsPlaying(MoviePlayerHandle handle) const;
    bool IsPaused(MoviePlayerHandle handle) const;
    bool IsStopped(MoviePlayerHandle handle) const;
    bool IsPlayingIntroSection(MoviePlayerHandle handle) const;
    int GetSeekPositionFrame(MoviePlayerHandle handle) const;
    int GetDurationFrame(MoviePlayerHandle handle) const;
    float GetSeekPositionTime(MoviePlayerHandle handle) const;
    float GetDurationTime(MoviePlayerHandle handle) const;
    float GetCurrentSeekRate(MoviePlayerHandle handle) const;
    const MovieInfo* GetMovieInfo(MoviePlayerHandle handle) const;

    // All players
    void StopAll();
    void PauseAll(bool isPause);
    void SetLoopAll(bool isLoop);
    void SetVolumeAll(float volume);
    void SetSubAudioVolumeAll(float volume);
    void SetExtraAudioVolumeAll(float volume);
    void SetAllVolume(float volume);
    bool IsPlaying() const;
    bool IsStopAll() const { return !IsPlaying(); }

    void Fields(FieldList& list) override;

private:
    void Start() override;
    MoviePlayerBase* Find(MoviePlayerHandle handle) const;
    Ref<SceneObject> SelectParent(MoviePlayerType type) const;

    template <class Operation, class... Args>
    void Do(MoviePlayerHandle handle, Operation operation, const Args&... args);
    template <class Operation, class... Args>
    void DoAll(Operation operation, const Args&... args);
    template <class Result, class... Args>
    Result Ask(MoviePlayerHandle handle, Result otherwise, Result (MoviePlayerBase::*question)(Args...) const,
               const std::type_identity_t<Args>&... args) const;

    Ref<SceneObject> forObj, forUI;
    Dictionary<uint32_t, Ref<MoviePlayerBase>> playerDic;
    uint32_t lastPlayerId = 0;
    List<std::string> preinMovieFileNameList;
};

}
