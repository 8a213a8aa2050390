// The first screen of the dungeon: its areas in a row, of which the player enters one. On the way in the screen is
// swallowed by a whirl.
#pragma once

#include "data/TutorialDefine.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class DungeonTopPanel;
class UIScrollView;
class UnlockContentsAnimationController;
class ViewEffectCamera;
namespace Master {
struct DungeonAreaData;
}

class ViewDungeonTop final : public ViewBase {
public:
    ViewDungeonTop();
    ~ViewDungeonTop() override;

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void SetButtons();
    void AnnounceWhatWasToldOf() const;
    void ShowAreas();
    void ShowArea(DungeonTopPanel& panel, const Master::DungeonAreaData& area);
    void OnReleased();

    void ScrollTo(int index, bool isAtOnce = false);
    void OnDragFinished();
    int FirstIndex() const;

    void onPushDisableArea(int areaId) const;
    void onPushArea(int areaId);
    void EnterArea(int areaId);
    void ShowVortex(int areaId);

    List<Ref<DungeonTopPanel>> areas;
    Ref<CustomUILabel> coinNum, restReturnLabel;
    Ref<CustomUIButton> shopButton, tutorialButton, helpButton, nextPageButton, prevPageButton;
    Ref<ViewEffectCamera> effectCamera;
    Ref<UIScrollView> scrollView;
    float panelWidth = 300;   // with the gap to the next one

    std::unique_ptr<UnlockContentsAnimationController> unlockContentAnimationController;
    int releaseDungeonAreaId = 0;     // the highest that opens now
    int places = 0;                   // up to the last area, also those where none is now
    int scrollViewNowIndex = 0;       // the first one that is seen
};
