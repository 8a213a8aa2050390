// The drawn tower: a column of floors that a finger moves. The one at the height of the eyes is in focus; only those
// around it have a plate, and the plates change floors as the column moves.
#pragma once

#include "modes/tower/TowerFloorData.h"
#include "ui/widget/TouchControllerPanel.h"

class PartsTowerFloorObject;
class ViewTowerTop;
struct TowerTempData;

class PartsTowerObject final : public BaseTouchControlledObject, private ManagerReferences {
public:
    void Init(Ref<ViewTowerTop> host, int maxAreaId);   // the highest area that is open

    void ReceiveCtrlPos(Vector3 offset) override;
    void ProcessEndMovement() override;

    // The selected floor is the one whose details are shown; it follows the focus only when it is told to.
    void SetFocusFloorIdx(int floorIdx) { focusFloorIdx = floorIdx; }
    void SelectFloor() { selectedFloorIdx = focusFloorIdx; }
    void UpdateFloorViewByFocus();

    int FocusFloorIdx() const { return focusFloorIdx; }
    int SelectedFloorIdx() const { return selectedFloorIdx; }
    int AreaMaxFloorIdx() const { return areaMaxFloorIdx; }
    const TowerFloorData& SelectedFloorData() const { return floorDatas[selectedFloorIdx]; }
    float RateOf(int floorIdx) const;   // from 0 at the ground to 1 at the top
    Vector3 BodyWorldPos() const { return bodyTrans->Position(); }
    float TowerTopY() const;
    float TowerBottomY() const { return bodyTrans->LocalPosition().y; }

    void Fields(FieldList& list) override;

private:
    void ReadFloors();
    void updateViewObj(float focusHeight);
    void updateFloorView(int focusIdx);
    void updateSpiralEffView(float focusHeight);
    void ShowFloor(int floorIdx);
    Ref<PartsTowerFloorObject> PlateOf(int floorNum) const;
    Ref<PartsTowerFloorObject> FreePlate() const;

    Ref<SceneObject> bodyTrans;             // carries the plates
    Ref<SceneObject> spiralEffectRootTrans;   // what winds around the tower lags behind
    Ref<SceneObject> blockFloor;            // the roof on the highest open floor

    Ref<ViewTowerTop> towerTop;
    Shared<TowerTempData> towerTempData;
    Vector3 originPos;
    List<TowerFloorData> floorDatas;   // from the ground up
    List<Ref<PartsTowerFloorObject>> floorViewObjs;
    List<Ref<SceneObject>> towerSpiralEffViews;
    int areaMaxFloorIdx = 0;
    int selectedFloorIdx = 0, prevSelectedFloorIdx = 0;
    int focusFloorIdx = 0, prevFocusFloorIdx = -1;
};
