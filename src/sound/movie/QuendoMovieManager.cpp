/*
 * Makes movie players and passes each call on to the one its handle names. CreateMoviePlayer comes
 * first: it puts a player below a parent and enters it in playerDic under a new number. Later
 * calls look it up with Find, mostly through Do for orders and Ask for questions, while DoAll goes
 * through the whole dictionary. File names are turned into full paths here, before a player sees
 * them. Start enters the manager in Toolbox, where Instance gets it.
 */
#include "sound/movie/QuendoMovieManager.h"

#include "core/Toolbox.h"
#include "engine/scene/Template.h"
#include "resource/AssetManager.h"

#include <filesystem>
#include <functional>

namespace Quendo {

using Player = MoviePlayerBase;
using Handle = MoviePlayerHandle;

// A scene may leave out either parent. SelectParent then gives null for that type, and a player of
// it needs a parent from the caller.
FIELDS(MovieManager, Optional(forObj), Optional(forUI))

Ref<MovieManager> MovieManager::Instance() { return Toolbox::MovieManager; }

void MovieManager::Start() { Toolbox::MovieManager = this; }

// Movies are made from content/movies when the program is built.
static const std::string& InstalledMovies()
{
    // Worked out at the first call and kept. /proc/self/exe links to the running program, so the
    // folder is found whatever the working directory is.
    static const std::string folder =
        std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/content/movies/";
    return folder;
}

std::string MovieManager::GetMovieFilePath(const std::string& movieFile, bool tmp, bool isPrein) const
{
    // Marked files lie directly in the folder: "a" becomes content/movies/a.usm, and tmp has no
    // effect.
    if (isPrein)
        return InstalledMovies() + GetFileName(movieFile);
    // Listed files keep their subfolder: "a" becomes content/movies/m/a.usm, or
    // content/movies/m/t/a.usm with tmp. The list holds bare names, without folder or ending, as
    // it is compared with movieFile itself.
    if (preinMovieFileNameList.Contains(movieFile))
        return InstalledMovies() + GetFilePath(movieFile, tmp);
    return AssetManager::BuildAssetLocalCachePathPreinSupported(GetFilePath(movieFile, tmp));
}

bool MovieManager::IsExist(const std::string& movieFile, bool tmp, bool isPrein) const
{
    // A missing file or a folder of that name gives false.
    return std::filesystem::is_regular_file(GetMovieFilePath(movieFile, tmp, isPrein));
}

Ref<SceneObject> MovieManager::SelectParent(MoviePlayerType type) const
{
    Ref<SceneObject> parent = type == MoviePlayerType::ForUI ? forUI : forObj;
    // A parent that is switched off itself counts as none, so no player is made below it by
    // default.
    return parent && parent->IsActiveSelf() ? parent : nullptr;
}

Handle MovieManager::CreateMoviePlayer(MoviePlayerType type, Ref<SceneObject> parentObj)
{
    // An object given by the caller goes first and, unlike the scene's own, is not asked whether
    // it is active.
    Ref<SceneObject> parent = parentObj ? parentObj : SelectParent(type);
    if (!AvailableCreatePlayer() || !parent)
        return {};
    auto original =
        Template::Load(type == MoviePlayerType::ForUI ? "Movie/MoviePlayerForUI" : "Movie/MoviePlayerForObj");
    Ref<SceneObject> object = SceneObject::Instantiate(*original, parent);
    // The new object comes with the template's layer, so it and its children take over that of the
    // parent.
    object->ChangeChildObjectLayer(parent->layer);
    Ref<Player> player = object->GetComponent<Player>();
    // Counted up before use: the first player gets 1, and 0 stays free to mean no player. Clear
    // doesn't reset the count, so an old handle doesn't come to name a newer player.
    Handle handle{++lastPlayerId};
    // Takes the entry out when the player reports its end, which also makes room under
    // PLAYER_MAX_COUNT.
    player->SetDestroyedCallback(Bind(this, [this, handle] { playerDic.Remove(handle.PlayerId); }));
    playerDic.Add(handle.PlayerId, player);
    return handle;
}

void MovieManager::Clear()
{
    // The dictionary is emptied first and the loop runs over what it held. A destroyed callback
    // that removes its entry then works on the new, empty dictionary and not on the one being
    // walked.
    for (const auto& [id, player] : std::exchange(playerDic, {}))
        if (player)
            player->sceneObject->Destroy();
}

// Gives null for an unknown number and also for an entry whose reference is empty, so callers need
// just one check. The pointer is for use at once; what is kept is the handle.
Player* MovieManager::Find(Handle handle) const
{
    const Ref<Player>* player = playerDic.TryGet(handle.PlayerId);
    return player ? player->Get() : nullptr;
}

// Calls a member function of the player, or does nothing without one. Callbacks among the
// arguments are then dropped without being called.
template <class Operation, class... Args>
void MovieManager::Do(Handle handle, Operation operation, const Args&... args)
{
    if (Player* player = Find(handle))
        std::invoke(operation, player, args...);
}

// The arguments are passed as const references and not moved, since the same ones go to each
// player. The loop walks playerDic itself, so an operation that makes or destroys players would
// change the dictionary under it.
template <class Operation, class... Args>
void MovieManager::DoAll(Operation operation, const Args&... args)
{
    for (const auto& [id, player] : playerDic)
        if (player)
            std::invoke(operation, player.Get(), args...);
}

// The type of the answer is deduced from both otherwise and question, so the two must agree
// exactly: 0.0f for a float, not 0. type_identity_t keeps args out of the deduction, so they
// convert to the parameters of question as in a plain call.
template <class Result, class... Args>
Result MovieManager::Ask(Handle handle, Result otherwise, Result (Player::*question)(Args...) const,
                         const std::type_identity_t<Args>&... args) const
{
    const Player* player = Find(handle);
    return player ? std::invoke(question, player, args...) : otherwise;
}

void MovieManager::SetDestroyedCallback(Handle handle, Action<> callback)
{
    Do(handle, &Player::SetDestroyedCallback, callback);
}

Ref<SceneObject> MovieManager::GetPlayerTransform(Handle handle) const
{
    Player* player = Find(handle);
    return player ? player->sceneObject : nullptr;
}

Ref<SceneObject> MovieManager::GetPlayerParentTransform(Handle handle) const
{
    Player* player = Find(handle);
    return player ? player->sceneObject->Parent() : nullptr;
}

void MovieManager::SetPlayerParentTransform(Handle handle, Ref<SceneObject> parent, bool worldPositionStays)
{
    if (Player* player = Find(handle))
        player->sceneObject->SetParent(parent, worldPositionStays);
}

void MovieManager::SetLayer(Handle handle, int layer)
{
    if (Player* player = Find(handle))
        player->sceneObject->ChangeChildObjectLayer(layer);
}

std::string MovieManager::GetSortingLayerName(Handle handle) const
{
    Player* player = Find(handle);
    return player ? player->SortingLayerName() : "";
}

void MovieManager::Load(Handle handle, const std::string& movieFile, Action<> loadFinishedCallback,
                        MovieController::ShaderChooser shaderDispatchCallback, bool tmp, bool isPrein)
{
    // The chooser is handed over before the load begins, so it is already there when the player
    // needs a shader for this movie.
    Do(handle, &Player::SetMovieCustomShader, shaderDispatchCallback);
    Do(handle, &Player::Load, GetMovieFilePath(movieFile, tmp, isPrein), loadFinishedCallback);
}

void MovieManager::LoadRepeatMovie(Handle handle, const std::string& introMovieFile, const std::string& repeatMovieFile,
                                   Action<> loadFinishedCallback, MovieController::ShaderChooser shaderDispatchCallback,
                                   bool tmp, bool isPrein)
{
    Do(handle, &Player::SetMovieCustomShader, shaderDispatchCallback);
    // The two share tmp and isPrein, but each name is looked up in the list by itself, so one may
    // come with the program and the other from the cache.
    Do(handle, &Player::LoadRepeatMovie, GetMovieFilePath(introMovieFile, tmp, isPrein),
       GetMovieFilePath(repeatMovieFile, tmp, isPrein), loadFinishedCallback);
}

void MovieManager::Play(Handle handle, Action<> playStartCallback, Action<> playEndCallback)
{
    // While the player is playing, the call is dropped together with both callbacks: the new ones
    // neither replace the old nor run.
    if (!IsPlaying(handle))
        Do(handle, &Player::Play, playStartCallback, playEndCallback);
}

void MovieManager::SetSortingLayerName(Handle handle, const std::string& name)
{
    Do(handle, &Player::SetSortingLayerName, name);
}
int MovieManager::GetSortingOrder(Handle handle) const { return Ask(handle, -1, &Player::SortingOrder); }
void MovieManager::SetSortingOrder(Handle handle, int order) { Do(handle, &Player::SetSortingOrder, order); }
void MovieManager::SetIsTargetForReycast(Handle handle, bool value)
{
    Do(handle, &Player::SetIsTargetForReycast, value);
}
Vector2 MovieManager::GetScreenSize(Handle handle) const { return Ask(handle, Vector2(), &Player::ScreenSize); }
void MovieManager::SetScreenSize(Handle handle, Vector2 size) { Do(handle, &Player::SetScreenSize, size); }
void MovieManager::AdjustScreenSize(Handle handle, Vector2 rect, bool isPanScan)
{
    // Goes to the base's SetAdjustScreenSize, not directly to the AdjustScreenSize that the two
    // kinds of player override.
    Do(handle, &Player::SetAdjustScreenSize, rect, isPanScan);
}
void MovieManager::SetShaderParam(Handle handle, const std::string& name, float value)
{
    Do(handle, &Player::SetShaderParam, name, value);
}
float MovieManager::GetShaderParam(Handle handle, const std::string& name) const
{
    return Ask(handle, 0.0f, &Player::GetShaderParam, name);
}

void MovieManager::SetPrepareAfterLoading(Handle handle, bool value)
{
    Do(handle, &Player::SetPrepareAfterLoading, value);
}
void MovieManager::SetPlayEndType(Handle handle, Player::PlayEndType type)
{
    Do(handle, &Player::SetPlayEndType, type);
}
void MovieManager::Stop(Handle handle) { Do(handle, &Player::Stop); }
void MovieManager::Pause(Handle handle, bool isPause) { Do(handle, &Player::Pause, isPause); }
void MovieManager::SetLoop(Handle handle, bool isLoop) { Do(handle, &Player::SetLoop, isLoop); }
void MovieManager::SetPlaySpeed(Handle handle, float speed) { Do(handle, &Player::SetPlaySpeed, speed); }
void MovieManager::SkipToRepeatSection(Handle handle) { Do(handle, &Player::SkipToRepeatSection); }
void MovieManager::SeekByFrame(Handle handle, int frame, bool isWaitForPlay)
{
    Do(handle, &Player::SeekByFrame, frame, isWaitForPlay);
}
void MovieManager::SeekByTime(Handle handle, float time, bool isWaitForPlay)
{
    Do(handle, &Player::SeekByTime, time, isWaitForPlay);
}

void MovieManager::SetVolume(Handle handle, float volume) { Do(handle, &Player::SetMainAudioTrackVolume, volume); }
void MovieManager::SetSubAudioVolume(Handle handle, float volume)
{
    Do(handle, &Player::SetSubAudioTrackVolume, volume);
}
void MovieManager::SetExtraAudioVolume(Handle handle, float volume)
{
    Do(handle, &Player::SetExtraAudioTrackVolume, volume);
}

// A player that is gone answers false to all of these, so it is neither stopped nor in error. Code
// that waits for one of them should also ask IsExistPlayer, or it may wait forever.
bool MovieManager::IsReady(Handle handle) const { return Ask(handle, false, &Player::IsReady); }
bool MovieManager::IsError(Handle handle) const { return Ask(handle, false, &Player::IsError); }
bool MovieManager::IsPlaying(Handle handle) const { return Ask(handle, false, &Player::IsPlaying); }
bool MovieManager::IsPaused(Handle handle) const { return Ask(handle, false, &Player::IsPaused); }
bool MovieManager::IsStopped(Handle handle) const { return Ask(handle, false, &Player::IsStopped); }
bool MovieManager::IsPlayingIntroSection(Handle handle) const
{
    return Ask(handle, false, &Player::IsPlayingIntroSection);
}
int MovieManager::GetSeekPositionFrame(Handle handle) const { return Ask(handle, 0, &Player::GetSeekPositionFrame); }
int MovieManager::GetDurationFrame(Handle handle) const { return Ask(handle, 0, &Player::GetDurationFrame); }
float MovieManager::GetSeekPositionTime(Handle handle) const { return Ask(handle, 0.0f, &Player::GetSeekPositionTime); }
float MovieManager::GetDurationTime(Handle handle) const { return Ask(handle, 0.0f, &Player::GetDurationTime); }
float MovieManager::GetCurrentSeekRate(Handle handle) const { return Ask(handle, 0.0f, &Player::GetCurrentSeekRate); }
const MovieInfo* MovieManager::GetMovieInfo(Handle handle) const
{
    // The type is spelled out because it can't be deduced from nullptr.
    return Ask<const MovieInfo*>(handle, nullptr, &Player::MovieInfo);
}

void MovieManager::StopAll() { DoAll(&Player::Stop); }
void MovieManager::PauseAll(bool isPause) { DoAll(&Player::Pause, isPause); }
void MovieManager::SetLoopAll(bool isLoop) { DoAll(&Player::SetLoop, isLoop); }
void MovieManager::SetVolumeAll(float volume) { DoAll(&Player::SetMainAudioTrackVolume, volume); }
void MovieManager::SetSubAudioVolumeAll(float volume) { DoAll(&Player::SetSubAudioTrackVolume, volume); }
void MovieManager::SetExtraAudioVolumeAll(float volume) { DoAll(&Player::SetExtraAudioTrackVolume, volume); }

void MovieManager::SetAllVolume(float volume)
{
    // SetVolumeAll reaches just the main track, so the other two need calls of their own.
    SetVolumeAll(volume);
    SetSubAudioVolumeAll(volume);
    SetExtraAudioVolumeAll(volume);
}

// One playing player is enough. With no players this is false, and IsStopAll therefore true.
bool MovieManager::IsPlaying() const
{
    for (const auto& [id, player] : playerDic)
        if (player && player->IsPlaying())
            return true;
    return false;
}

}
