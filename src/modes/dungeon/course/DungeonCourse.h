// The way down through a dungeon: a floor after the other on one ground, and the player's favourite who walks there. Each
// area has a template of its own, with as many floors as there are quests.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class PartsDungeonItemIcon;
class UIWidget;
class UnitSkeletonController;

class DungeonCourse final : public Component, protected ManagerReferences {
public:
    bool IsDrawn() const { return !waitingArea.IsEmpty() && !waitingArea.Contains(nullptr); }   // else nobody can stand there
    void Initialize(int areaId, Action<> onIcon);   // the callback: the player wants to see the next floor
    void Exec(Action<> finish);   // what was won is celebrated, and he walks on; else nothing happens

    Ref<SceneObject> Ground() const { return ground; }
    Ref<UIWidget> ViewSize() const { return viewSize; }
    Ref<PartsDungeonItemIcon> CurrentIcon() const { return icon[Place(nowFloorIndex)]; }
    Vector2 CameraPosition;               // on the ground
    bool isOperationPermitted = false;    // the player may look around
    bool isPositionSet = false;           // the ground has to go there at once
    bool isSliding = false;               // it follows the walk

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    int Place(int floor) const;   // one that is there
    void ShowFloors(int areaId, const Action<>& onIcon);
    void LoadWalker();
    Routine Walk(Action<> finish);
    void TurnWalker();

    Ref<SceneObject> ground, unitSkeletonParent;
    Ref<UIWidget> viewSize;   // as large as the ground
    List<Ref<PartsDungeonItemIcon>> icon;
    List<Ref<SceneObject>> waitingArea, cameraMovePosition;

    int nowFloorIndex = 0;
    bool isProduction = false;    // he still stands where he has won
    bool isClearCourse = false;
    Ref<UnitSkeletonController> unitSkeletonController;   // may be missing: then only the ground moves
};
