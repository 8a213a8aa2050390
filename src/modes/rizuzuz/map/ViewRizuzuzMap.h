// The quests of a story event: the map of one area at a time, laid over its landscape, by day the usual side and by
// night the hard one. Each source shows one side of it:
//
//     ViewRizuzuzMap       how it opens, and at which quest
//     EventMapAreas        how an area is shown, and the ways to others and to the other side
//     EventMapTaps         what can be tapped on the map, and the way into battle
//     EventMapReleases     what is celebrated and announced, one thing after the other
//
// Beside it stand the map with its points (PartsRizuzuzMap), the landscape (PartsRizuzuzWorldMap), what lies over both
// (PartsRizuzuzMapUI), the bosses that come down (EventMapLandings), and the scenes that are played there (scene/).
#pragma once

#include "data/SystemIdDefine.h"
#include "sound/AudioPlayback.h"
#include "ui/screen/ViewBase.h"

class EventMapLandings;
class EventMapScenes;
class PartsRizuzuzMap;
class PartsRizuzuzMapUI;
class PartsRizuzuzWorldMap;
class UnlockContentsAnimationController;
class ViewEffectCamera;
enum class eRizuzuzBossDifficulity : int;
enum class eViewId : int;
namespace Master {
struct RizuzuzQuestArea;
}
namespace RizuzuzDefine {
enum class eSaveType : int;
}

class ViewRizuzuzMap final : public ViewBase {
public:
    using AreaType = SystemIdDefine::AreaType;
    using Difficulity = eRizuzuzBossDifficulity;

    ViewRizuzuzMap();
    ~ViewRizuzuzMap() override;

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void NotifyChangeUserGameCurrency() override;
    void NotifyChangeMissionInfo() override;
    void NotifyDialogOpen(int countVisibleDialog) override;
    void NotifyDialogFinishShow() override;
    void NotifyDialogStartHide(int countVisibleDialog) override;
    void Fields(FieldList& list) override;

    // For the scenes that are played here
    Ref<PartsRizuzuzMap> QuestMap() const { return partsQuestMap; }
    Ref<PartsRizuzuzWorldMap> WorldMap() const { return partsWorldMap; }
    Ref<ViewEffectCamera> EffectCamera() const;        // whirls that swallow the widgets,
    Ref<ViewEffectCamera> EffectWorldCamera() const;   // and the landscape
    AreaType QuestDiffcultState() const { return questDiffcultState; }
    int MapResourceIndex() const { return mapResourceIndex; }
    bool IsVignettingEffectPlay() const { return isVignettingEffectPlay; }

    void StartAt(int questId);            // before an area is built: it is this quest's, and begins there
    void GoTo(int questId);               // the map changes to the quest's area
    void checkAndStartContentRelease();   // the next thing that is due. Whoever has shown something goes on with this.
    void updateArrowButtonParam();
    void setScrollParam();

    void ShowUI();
    void HideUI();
    void SetMapPointVisible(bool visible);
    void MapPointFallAgein(Action<> onFallen);
    void FallBoss(Difficulity difficulty, Action<> onLanded);   // one of those that were held back
    List<Difficulity>& LockBossDifficultyList() { return lockBossDifficultyList; }   // they don't land by themselves

private:
    // Opening
    void ReportStory();
    void CallQuestTop();
    void loadQuestItems();
    void ChooseSide() const;
    int ChooseQuest() const;
    void ReserveFirstScene() const;
    void Show(bool isOpening);   // the area is there; isOpening: it comes out of the dark
    void OnOpened();
    void OnPointsFallen();

    // The area that is shown
    void SetArea(int areaId);
    void BuildArea();
    void LoadWorldMap();
    void LoadFigure();
    void PlaceCamera();
    void ShowSide();   // by day or by night
    void PlayBgm();
    void SetScrollEnable(bool enabled);

    // Ways to others
    List<int> AreasOfSide() const;
    void onNormalButton();
    void onHardButton();
    void onClickDisabledHardButton();
    void onArrowButton(int step);
    void setCurrentQuest(int questId);

    // Taps on the map
    void onPartsQuestPoint(int questId);
    void onDisablePartsQuestPoint(int questId);
    void onPartsBossQuestPoint(int bossId);
    void onDisablePartsBossQuestPoint(int bossId);
    void CharacterPositionUpdate(int questId);
    void startQuestSetting();
    void startBossSetting();
    void CloseAround(Vector3 place, Action<> enterBattle);
    void OnBossesSkipped();

    // After the opening. Each step answers whether it shows something, and goes on by itself after that.
    bool UnlockRoute();
    bool ShowNormalEffect();
    bool ShowHardEffect();
    Routine mapAdditionalEffectCoroutine(bool isHard);
    bool HandOverPresent();
    bool ExplainHardSide();
    bool UnlockHardSide();
    bool PresentHardBoss();
    static bool IsVeryHardBossDue();
    bool UnlockVeryHardBoss();
    Routine BreakBossLock();
    bool StartSceneOfQuest();
    bool AnnounceStory();
    bool StartReservedScene();
    bool CelebrateQuiz();
    bool StartScene();
    bool PresentNormalBoss();
    Routine Present(Difficulity boss, RizuzuzDefine::eSaveType mark);
    bool LeadToBox();
    bool GoToNewUnit();
    void AnnounceReleases();
    void LandBosses();

    Ref<PartsRizuzuzMapUI> partsUI;
    Ref<EventMapLandings> landings;
    Ref<SceneObject> emptySky;   // where the event has no landscape
    Ref<PartsRizuzuzMap> partsQuestMap;
    Ref<PartsRizuzuzWorldMap> partsWorldMap;   // may be missing; the map works without it
    Shared<EventMapScenes> scenes;
    std::unique_ptr<UnlockContentsAnimationController> unlocking;

    AreaType questDiffcultState = AreaType::RIZUZUZ_NORMAL;
    int selectedAreaId = -1;
    Ref<const Master::RizuzuzQuestArea> nowAreaData;
    int mapResourceIndex = 0;   // of the landscape
    AudioPlayback playBgm;

    bool isButtonLock = true;   // taps mean nothing yet
    bool isVignettingEffectPlay = false;
    bool isMapPointVisible = true;   // a scene may hide them
    List<Difficulity> lockBossDifficultyList;
    int newQuestId = -1;   // that was the newest when a battle was chosen
};
