// Plays a story on its screen: runs its rows, turns its pages, skips, goes back, and knows what several of the commands
// share (music by channel, who is drawn on a still, which way the reader chose).
#pragma once

#include "story/player/StoryManagerBase.h"
#include "story/scene/StillCharacter.h"

class Animator;
class MovieManager;
class StoryMenu;
class StoryScene;
class Texture;
namespace AdvDefine {
enum class eTextFrameState : int;
}

class StoryManager final : public StoryManagerBase<StoryManager> {
public:
    StoryManager();
    ~StoryManager() override;

    void Init() override;
    void execCommand(int index) override;
    void StartStory() override;   // also in the middle, after a battle
    void ExitStory() override;
    void onExit() override;
    void SkipStillPan() override;
    void SetTouchEnabled(bool isEnable) override;
    StoryStage& Stage() const override;
    bool IsNameFrameVisible() const;

    // Skipping the rest, up to the next movie, battle, game or question
    void SkipStory() override;
    void SetSkipButtonEnabled(bool isEnable);
    void MovieSkipCheckExecutionBgmPause(bool isPause, float fadeTime);

    // Going back a page
    void ResetSceneForHistoryInfo(const StoryHistoryInformation& page) override;
    void BackPrevCommand() override;

    // Choices
    void AddChoiceButton(const std::string& label, int tag, int affectParam) override;
    void SelectChoice(int tag);
    void CompleteInvisibleChoiceButton(bool isAutoPlayContinuation);

    // Menu and window
    void SetStoryMenuVisible(bool isVisible);
    void SetStoryMenuOutOfScreen(bool isOut);
    void SetWindowVisible(bool isVisible) override;

    // What stands on the two stills that take turns
    const List<int>& StillUnitIDList() const { return GetStillUnitIdList(IsDispMainStill); }
    void SetStillUnitIDList(const List<int>& unitIds) { (IsDispMainStill ? stillUnitIDList : subStillUnitIDList) = unitIds; }
    const List<int>& GetStillUnitIdList(bool isMainStill) const { return isMainStill ? stillUnitIDList : subStillUnitIDList; }
    int StillUnitNum() const { return StillUnitIDList().Count(); }
    int GetStillUnitNum(bool isMainStill) const { return GetStillUnitIdList(isMainStill).Count(); }
    void UnitIdListClear(bool isMainStill) { (isMainStill ? stillUnitIDList : subStillUnitIDList).Clear(); }
    Dictionary<int, StillCharacter>& StillUnitSkeletonDic() { return GetStillSkeletonDictionary(IsDispMainStill); }
    Dictionary<int, StillCharacter>& GetStillSkeletonDictionary(bool isMainStill)
    {
        return isMainStill ? stillUnitSkeletonDic : subStillUnitSkeletonDic;
    }

    // Before a channel's music fades out: whether its cue sheet may go afterwards.
    void BgmCommandRemoveCueSheetCheck(int channel);

    static List<int> SplitCharaIds(const std::string& charaIds);   // "100111:100211"
    List<Ref<Texture>> CreateBackLogIconTextureList(const std::string& charaIds) const;

    void OpenPlayerNameRegistrationDialog();
    void FinishPlayerNameRegistration();
    void ReleaseMovieStayCommandAction();   // the movie that stands still ends
    void ChangeBattleScene();

    // Of the screen
    void MovieProceesDrawChange(bool isDraw);
    void OpenStoryStartTouch(Action<> callback);
    void PlayChangeSceneEffect(Action<> callback, int effectId, float pauseTime);
    void ResumeChangeSceneEffect(Action<> callback);

    Ref<::StoryScene> StoryScene;
    bool IgnoreDeleteInstance = false;   // it stays when the screen closes, for the story goes on later
    int64_t StayCommandMovieID = 0;      // a movie that stands still at its end; 0: none
    bool IsDispMainStill = false;
    AdvDefine::eTextFrameState TextFrameState{};
    Ref<Animator> TextFrameAnimator;
    StoryHistoryInformation::eBackgroundType BgType{};
    Dictionary<int, AudioPlayback> BgmAudioPlayBackDic;   // by channel
    int IgnoreStopBgmChannel = -1;   // its music goes on through movies, battles and games
    bool IsFadeStopBgm = false;      // music that was told to stop still fades, on this channel
    int FadeStopTargetChannel = -1;
    std::string FadeStopRemoveCueSheetName;
    bool IsMovieSkip = false;
    bool IsBackLogVoicePlaying = false;
    List<int> SelectGotoTagList;     // the way that the reader went
    bool StorySkipChangeTextSizeToMovieCommand = false;   // a skip met a text size; the next movie sets it
    int StorySkipChangeTextSize = 23;

private:
    void PrepareHandler(StoryCommandBase& handler) override;
    void ExecHandler(StoryCommandBase& handler) override;
    bool IsAutoPlay() const override;
    void OnPageTurned() override;

    void setHideScreen(CommandNumber number);
    void RebuildScene();

    struct SkippedScene;
    void SkipRow(const CommandStruct& row, SkippedScene& scene);
    void StopSkip(const SkippedScene& scene);
    void PlaySkippedBgm(const StoryHistoryInformation::BGMInfo& bgm);
    void PauseForBattle();

    void ResetCharacter(StoryCharacter& character, const StoryHistoryInformation::CharacterInfo& info);
    void BackToStart();

    Ref<StoryMenu> storyMenu;
    Ref<MovieManager> movieManager;
    Ref<SoundManager> soundManager;
    List<int> stillUnitIDList, subStillUnitIDList;
    Dictionary<int, StillCharacter> stillUnitSkeletonDic, subStillUnitSkeletonDic;
    float beforeMovieVoiceLevel = 0;
    bool beforeIsMuteVoice = false;
    float defaultMenuPosY = 0;
};
