// The tower from outside. A finger or the bar beside it moves the column, and the details of the floor at the height of
// the eyes follow. Whoever comes back from a victory is carried up first. Each source shows one side of it:
//
//     ViewTowerTop        how it opens, and which floor it shows
//     TowerTopFeasts      what is celebrated and told once it is open
//     TowerTopStories     the stories that it tells
//     TowerTopExtra       how extra floors open, and their tab
#pragma once

#include "engine/base/Fields.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class FloorArrivedAnimController;
class FloorMovingTweenContainer;
class PartsFloorDetailInfoGroup;
class PartsTowerObject;
class TouchControllerPanel;
class TowerSlider;
class UIPanel;
class UITweener;
enum class eResourceId : int;
enum class eSE : int;
struct TowerTempData;
namespace Master {
struct TowerSchedule;
}
namespace TowerDefine {
enum class eTabSelectStatus : int;
}

enum class eAppearAnimKind { None, Vertical };   // how the details of another floor come in

class ViewTowerTop final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

    // For the column and the bar
    void SelectFloor(eAppearAnimKind kind);   // the one in focus
    void FixCurrentFloor();                   // the column has come to rest
    void DisableButtonControl();              // it moves
    void PlaySelectedFloorEffect();
    void UpdateSlider(float rate);
    void JumpByFloorIdx(int floorIdx);        // glides there
    int AreaMaxFloorIdx() const;
    TowerDefine::eTabSelectStatus SelectedTabState() const;

private:
    void Update() override;

    // Opening
    void Begin();
    void initializeOnStart();
    void SetUpTouch();
    void SetUpButtons();
    int EntryFloorIdx();

    // The floor that is shown
    void forceSelectFloor(int floorIdx, eAppearAnimKind kind);
    void MakeDetails(eAppearAnimKind kind);
    void ChooseTab(TowerDefine::eTabSelectStatus tab);
    void MoveDetails(Ref<PartsFloorDetailInfoGroup> before, bool isUpwards);
    void updateMoveCurrentFloorButtonDisp();
    void MoveBackground();

    // Feasts
    void Celebrate();
    Routine ClimbToNextFloor();
    Routine CelebrateTop();
    Routine OpenExtraFloor();    // TowerTopExtra
    Routine CelebrateExtra();
    Routine PlayNumber(eResourceId animation, eSE sound);
    void checkRecoveryTutorial();
    void checkNewRoomItemGot();
    void openUnlockedStory();
    void OnAllTold();

    // Stories
    void checkStory(Action<> callback);
    void RefreshStories(Action<> callback);
    void openStoryChunkList();

    Ref<CustomUIButton> helpButton, howToPlayButton, storyButton;
    Ref<SceneObject> storyNotification;   // one of them is new
    Ref<CustomUILabel> periodLabel;
    Ref<PartsTowerObject> towerObject;
    Ref<TowerSlider> towerSlider;
    Ref<TouchControllerPanel> touchControllerPanel;
    Ref<UIPanel> floorAppearPanel;   // carries the details
    Ref<FloorMovingTweenContainer> upAppearDetailInfoTweenContainer, upDisappearDetailInfoTweenContainer,
        downAppearDetailInfoTweenContainer, downDisappearDetailInfoTweenContainer;
    Ref<SceneObject> backGroundTrans;
    Ref<CustomUIButton> moveCurrentFloorButton;   // back to where the player fights
    Ref<CustomUILabel> moveCurrentFloorLabel;
    Ref<SceneObject> moveCurrentFloorArrowTransform;
    Ref<SceneObject> selectedFrameEffectObj;   // flashes around the details of another floor

    Shared<TowerTempData> towerTempData;
    Ref<PartsFloorDetailInfoGroup> floorDetailInfoGroup;
    List<Ref<UITweener>> selectedFrameEffectTweens;
    TowerDefine::eTabSelectStatus selectedTabState{};
    int stayingFloorIdx = 0;   // where he fights next
    int prevFocusFloorIdx = -1;
    float backGroundY = 0, backYRate = 0;
    bool isFinishFadeIn = false;
    bool isMoving = false;            // the column
    bool areFiguresShown = false;     // the enemies of this floor stand there
    bool isBoundForFloor = false;     // it glides to a floor whose details are there already
    bool isBackFromReplay = false;    // to the list of clears
    bool isOpenStoryReward = false;   // a story has just been read for the first time
};
