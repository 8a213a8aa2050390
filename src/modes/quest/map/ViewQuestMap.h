// The main quests: the map of one area at a time, laid over the world in which it lies. A quest that is tapped shows what
// waits there; from there the player goes to his party, and with it into battle. Each source shows one side of it:
//
//     ViewQuestMap           how it opens, and which area it shows
//     QuestMapMoves          the ways to other areas and to the hard quests
//     QuestMapTransitions    what is seen on the way: to an area, to all of the world and back, to the other world
//     QuestMapPoints         what can be tapped on the map
//     QuestMapDungeon        the way down into dungeons
//     QuestMapReleases       what is celebrated and announced once the map is open
#pragma once

#include "data/SystemIdDefine.h"
#include "data/TutorialDefine.h"
#include "ui/screen/ViewBase.h"

class PartsQuestMap;
class PartsQuestMapUI;
class PartsWorldMap;
class QuestMapBGMController;
class UnlockContentsAnimationController;
enum class eSystemId : int;

class ViewQuestMap final : public ViewBase {
public:
    ViewQuestMap();
    ~ViewQuestMap() override;

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void NotifyChangeUserGameCurrency() override;
    void NotifyChangeTeamLevel() override;
    void NotifyChangeMissionInfo() override;
    void NotifyDialogOpen(int countVisibleDialog) override;
    void NotifyDialogFinishShow() override;
    void NotifyDialogStartHide(int countVisibleDialog) override;
    void Fields(FieldList& list) override;

private:
    using AreaType = SystemIdDefine::AreaType;

    // Opening
    void SetButtons();
    void loadQuestItems(Action<> finished);   // both maps, at the quest that is asked for
    void ChooseArea();
    void LoadWorldMap();
    void OnWorldMapLoaded(int mapId, Ref<SceneObject> object);
    void Open();
    void OnOpened();
    void OnPointsFallen();

    // The area that is shown
    void setSelectAreaId(int areaId, bool isUpdateUI = true);   // all but its map
    void updateParam();
    void updateAreaList();
    const List<int>& nowSelectedAreaList() const;
    void setEnableIcon(bool enabled);     // the buttons around the map, as far as they lead somewhere
    void setScrollEnable(bool enabled);
    void ResumeChara();

    // Ways to others
    int AreaBeside(int areaId, int step) const;   // also a closed one; -1 for none
    bool isShowNextArrowButton(int areaId) const;
    bool isShowOnlyLeftArrowButton(int areaId) const;
    bool isArrowButtonEnable() const;
    void onLeftArrowButton();
    void onRightArrowButton();
    void onArrowButton(int areaId);
    void onNormalButton();
    void onHardButton();
    void ChangeDifficulty(int questId);
    void onClickDisabledHardButton();

    // What is seen on the way
    Routine playChangeMove(bool isAreaChanged);
    void updateWorldMap();
    int getPointIndex() const;
    void onClickChangeMap() { switchMapType(selectedAreaId); }
    void onClickWorldMapPoint(int areaId, Vector2 position);
    void switchMapType(int areaId);
    Routine playChangeWorldMap();
    void playChangeQuestMap(int areaId);
    void onClickChangeWorldMap();
    Routine changeWorldMapAnime();

    // Taps on the map
    void onPartsQuestPoint(int questId);
    void CharacterPositionUpdate(int questId);
    void onSideArrow(int questId);   // the details show this quest now
    void OnDetailClosed();
    void UpdateChallengeCount();
    void startQuestSetting();
    void EnterBattle();
    void onDisablePartsQuestPoint(int questId);
    void onClickContentPointButton(int systemId);
    void onDisiableClickContentPointButton(int questId);

    // Dungeons
    void onPartsDungeonQuestPoint(int areaId);
    void onDisablePartsDungeonQuestPoint(int areaId);
    void ChooseDungeon(int areaId);
    void ResumeDungeon(int areaId);
    void EnterDungeon(int areaId);

    // After the opening
    void checkAndStartContentRelease();
    void execAreaClearFX(Action<> onEnd);
    void OnAreaClearShown(Ref<SceneObject> effect, int nextAreaId, Action<> onEnd);
    void AnnounceReleases();
    void StartReleaseTutorial(eSystemId released, Action<> onWorldMap2);
    void StartReservedTutorial();   // if nothing else has begun
    void execHardQuestTutorialEntry();
    void execDungeonTutorialEntry();
    void execRoom1FTutorialEntry();
    void worldMap2TutorialCallback(Action<> callback);
    void execTutorialWorldMap2(Action<> onEnd);
    void getTutorialUseButton();   // the first tutorial points at a quest
    void PointAtQuest(int place, TutorialDefine::SceneID scene);

    Ref<PartsQuestMapUI> partsUI;
    Ref<SceneObject> emptySky;   // where no world can be shown
    Ref<PartsQuestMap> partsQuestMap;
    Ref<PartsWorldMap> partsWorldMap;   // may be missing; the map works without it
    Shared<QuestMapBGMController> bgmController;

    List<int> normalAreaList, hardAreaList;   // that the player can reach
    AreaType selectedAreaType = AreaType::NORMAL;
    int selectedAreaId = -1, selectedAreaIdBefore = -1;
    Vector3 charaMoveAmount;   // how the figure runs from the last area to this one
    std::unique_ptr<UnlockContentsAnimationController> unlockAnimation;   // of the hard quests

    int tappedQuestId = -1, shownQuestId = -1;   // the arrows of the details lead from one to the other
    int levelBeforeDetail = 0;
};
