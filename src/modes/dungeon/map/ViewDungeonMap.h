// The way through a dungeon. After each battle the player comes back here: the chest opens, and his favourite walks on to
// the next floor. After the last one everybody leaves.
#pragma once

#include "data/InventoryInfo.h"
#include "ui/screen/ViewBase.h"

class DungeonCourse;
class DungeonCourseController;
class DungeonTempData;
class PartsDungeonSkip;
class PartsDungeonUI;

class ViewDungeonMap final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void LoadCourse();
    void PointAtFirstFloor();
    void OpenTreasure();
    void OnRewardsClosed();
    void OnArrived(const List<InventoryInfo>& won);
    void TellOfCoins();
    void CelebrateClear();
    void LeaveCleared();
    void GoToTop(bool isCleared);
    void OpenResetConfirm();
    void execReset();

    Ref<PartsDungeonUI> dungeonUI;
    Ref<DungeonCourseController> dungeonController;
    Ref<PartsDungeonSkip> dungeonSkip;
    Ref<SceneObject> dungeonCourseParent;

    Ref<DungeonCourse> dungeonCourse;   // missing for areas that this game doesn't know
    Shared<DungeonTempData> dungeonTempData;
    int enterAreaId = 0;
};
