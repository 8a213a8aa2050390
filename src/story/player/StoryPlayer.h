// Runs a story's rows one after another: what the story's screen and the tutorial's dialog have in common.
//
// Each row is carried out by the handler of its word, which reports when it is done. Only the report of the current row
// leads on, so a late one (a tween that ends after the reader skipped it) does no harm.
#pragma once

#include "story/player/StoryHistoryInformation.h"
#include "story/player/StoryLogInfo.h"
#include "story/player/StorySkipDialogParams.h"
#include "story/script/StoryDataConfig.h"
#include "ui/figure/StoryLipSyncData.h"

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

#include <memory>
#include <optional>

class Component;
class DownloadManager;
class ResourceManager;
class SoundManager;
class StoryCommandBase;
class StoryStage;
class UISprite;
struct StoryTempData;

using TouchDelegate = Func<bool>;   // true: the tap is taken, and the story stays where it is
using ReturnDelegate = Action<>;

class StoryPlayer : public Object {
public:
    StoryPlayer();
    ~StoryPlayer() override;

    virtual void Init();
    virtual void execCommand(int /*index*/) {}
    virtual void ExecCurrentCommand();
    virtual void StartStory();
    virtual void ExitStory() {}
    virtual void onExit();
    virtual void SkipStory() {}
    virtual void ResetSceneForHistoryInfo(const StoryHistoryInformation& /*page*/) {}
    virtual void BackPrevCommand() {}
    void FeedPage(bool isSave, bool playEffect);   // a tap, or auto play
    virtual void SetTouchEnabled(bool /*isEnable*/) {}
    void FinishTypeWrite(bool isCallback);
    void SkipCharaMove();
    virtual void SkipStillPan() {}
    void LipSync(const std::string& lipsyncName);
    void MultiLipsync(const List<int>& unitIds);   // they speak the current voice together
    virtual void AddChoiceButton(const std::string& /*label*/, int /*tag*/, int /*affectParam*/) {}
    virtual void SetWindowVisible(bool /*isVisible*/) {}
    virtual StoryStage& Stage() const = 0;   // where it plays

    // The handler of a word. A word that this player doesn't know is an error.
    template <class T>
    Ref<T> Command(const std::string& word)
    {
        return static_cast<T*>(&Handler(word));
    }

    // From row to row
    void ExecNextCommand();
    void CompleteExecCommand(int index);
    void SetTouchDelegate(const TouchDelegate& callback) { touchDelegateList.AddIfNoContains(callback); }
    void RemoveTouchDelegate(const TouchDelegate& callback) { touchDelegateList.Remove(callback); }
    void TouchDelegateListClear() { touchDelegateList.Clear(); }
    void GotoTag(int tagId);   // the caller goes on from there
    int GetCurrentIndex() const { return currentCommandIndex; }
    std::string GetCurrentCommandName() const;
    std::string GetNextCommandName() const;
    std::string GetPrevCommandName() const;
    bool IsTypeWriting();
    bool IsVoicePlay();
    bool CheckPrintBetweenCommand(int printIndex, const List<std::string>& words) const;
    bool CheckFeedPage();   // a tap only completes the page

    // The end of the story
    void SetReturnDelegate(ReturnDelegate callback) { returnDelegate = callback; }
    void ReturnPrevScene();

    void SetArrowIconVisible(bool isVisible);
    void SetTextFrameVisible(bool isVisible);

    // Back log and history
    void saveLog(int index, bool isTutorial);
    const Dictionary<int, StoryLogInfo>& GetAllLogDictionary() const { return allLogDictionary; }

    // Sounds around the scene, by cue
    void AddPlayingEnv(const std::string& cueName, int channel) { playingEnvDic.Set(cueName, channel); }
    int StopPlayingEnv(const std::string& cueName) const { return playingEnvDic.Get(cueName, -1); }
    void AllStopPlayingEnv(bool isStop, float fadeTime);
    void UpdateVolumeAllPlayingEnv(float volume);
    void TransitionEnvVolumeChange(bool isTransitionStart, int commandTimeScale);

    static void ObjectFadeIn(Ref<SceneObject> object, float fadeTime, Action<> callback);
    static void ObjectFadeOut(Ref<SceneObject> object, float fadeTime, Action<> callback);

    // Loads the story that is set up, and everything that it shows and plays. It ends with the screen that runs it.
    Routine AssetBundleDownloadCoroutine(Ref<Component> view);

    struct DownloadSize {
        int64_t withVoice = 0, withoutVoice = 0;   // bytes that are still missing
    };
    static DownloadSize GetDownloadAssetsSize(int storyId);

    Dictionary<std::string, Shared<StoryCommandBase>> CommandDictionary;   // by script word
    bool PlayingStory = false;
    bool IsEndStory = false;
    List<int> LogIconIdList;
    bool NoVoice = false;
    std::string VoiceCueSheetName, InsertStoryVoiceCueSheetName;
    List<int> ExecCommandLogList;   // the rows in the back log, in reading order
    bool IsVoicePage = false;       // auto play waits for the voice
    ::StorySkipDialogParams StorySkipDialogParams;
    int NowTalkUnitID = -1;         // nobody: -1
    bool IsBattleCommand = false;   // the story leads into a battle
    bool IsMiniGameCommand = false, IsPlayedMiniGame = false;
    float VoEffectValue = 0;
    int StartInsertStoryIndex = 0, EndInsertStoryIndex = 0;
    bool IsWindowVisible = true;
    Dictionary<int, Ref<SceneObject>> StoryPlayEffectDic;

    static constexpr int MOB_ICON_KEY_ID = 0;   // of speakers without a name in the back log

protected:
    void addCommandClass(const std::string& commandName);
    virtual void PrepareHandler(StoryCommandBase&) {}   // it belongs to this player from now on
    virtual List<CommandStruct> commandListFilter(List<CommandStruct> commands) { return commands; }

    StoryCommandBase& Handler(const std::string& word);
    bool IsInList(int index) const { return index >= 0 && index < storyCommandList.Count(); }
    const StoryLipSyncData* FindLipSync(const std::string& lipsyncName) const
    {
        return storyLipSyncDictionary.TryGet(lipsyncName);
    }
    static void DestroyAfterFrame(std::unique_ptr<StoryPlayer> player);   // it may run just now

    const Action<int> completed = Bind(this, &StoryPlayer::CompleteExecCommand);
    void RegisterCommand(const std::string& word, const Shared<StoryCommandBase>& handler);
    void Run(const CommandStruct& row, int index);
    // Outside its turn: its end leads nowhere.
    void RunAside(const std::string& word, const List<std::string>& args, int index = 0);
    void setDetailFromStoryData(int storyId, bool isVoiceWanted);   // what is known of the rows before they run
    bool IsTapTaken() const;   // by a command that holds the story where it is

    StoryDataConfig dataConfig;
    List<CommandStruct> storyCommandList;
    int currentCommandIndex = 0;
    List<int> logCommandSaveIndexList;
    Dictionary<std::string, StoryLipSyncData> storyLipSyncDictionary;
    Dictionary<int, StoryHistoryInformation> historyInfoDictionary;   // by row
    List<TouchDelegate> touchDelegateList;
    Ref<UISprite> arrowIcon;
    Ref<SceneObject> textFrame;
    bool isSkipStory = false;
    StoryTempData* storyTemp = nullptr;
    Dictionary<int, int> tagDictionary;   // row by tag

private:
    virtual void ExecHandler(StoryCommandBase& handler) = 0;   // as this player's handlers are run
    virtual bool IsTutorial() const { return false; }
    virtual bool IsAutoPlay() const { return false; }
    virtual void OnPageTurned() {}

    // Pages (StoryPages.cpp)
    void TurnPage();
    void CompletePage(bool isSave, bool playEffect);
    void RunForPageEnd(const CommandStruct& row, bool playEffect);
    void Release(const std::string& word);   // its handler doesn't hold the story any more

    void addLog(const StoryLogInfo& info) { allLogDictionary.Add(info.CommandIndex, info); }

    // Loading (StoryLoading.cpp)
    std::optional<List<CommandStruct>> loadStoryDataImmidately(int storyId);
    std::optional<List<CommandStruct>> loadStoryAndLipsyncDataMain(int storyId);
    List<CommandStruct> WithInsertedStory(const List<CommandStruct>& rows, const List<CommandStruct>& inserted);
    StoryLipSyncData FindLipSyncTimes(const std::string& lipsyncName);
    static void addDownloadAssetFromStoryData(int storyId, bool isVoiceWanted, const List<CommandStruct>& rows);
    Routine DownloadBattleStories(int questId);
    Routine downloadExec();

    bool IsWaitWithinPage() const;
    static void ObjectFade(Ref<SceneObject> object, float from, float to, float fadeTime, Action<> callback);

    Dictionary<int, StoryLogInfo> allLogDictionary;
    Dictionary<std::string, int> playingEnvDic;
    Ref<LipSyncData> storyLipsyncData, insertStoryLipsyncData;
    bool isDownloadShown = false;
    ReturnDelegate returnDelegate;
};
