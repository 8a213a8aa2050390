// A floor on a dungeon's course: who waits there, and the chest behind him.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/DungeonRecords.h"
#include "engine/base/Callback.h"
#include "modes/dungeon/course/DungeonDefine.h"

// One floor as the course sees it: first Initialize with the floor's kind and what a tap does,
// then ShowWhoWaits, which reads that kind. The getters tell where a figure stands and looks, and
// hand out the button.
class CustomUIButton;
class UISprite;
class UnitSkeletonController;

class PartsDungeonItemIcon final : public Component, protected ManagerReferences {
public:
    // Only CURRENT runs the callback; LATER answers with a notice.
    enum class eKind { CLEARED, CURRENT, LATER };

    void Initialize(const DungeonQuest& floor, eKind kind, Action<> onClick);
    // bossId is used only if isLast is set and the floor names no opponents.
    void ShowWhoWaits(const DungeonQuest& floor, bool isLast, int bossId);

    eDungeonUnitDirection UnitDirection() const { return unitDirection; }
    Vector3 PlaceOfUnit() const;   // on the course
    Ref<CustomUIButton> FloorIconButton() const { return floorIconButton; }

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void OnClick();
    void CreateShadowUnit(const DungeonUnit& unit);
    void CreateEnemyUnit(int enemyId);
    void CreateSilhouette(const DungeonQuest& floor);
    void Place(Ref<UnitSkeletonController> figure, Vector3 scale) const;

    Ref<UISprite> itemBoxSprite, pedestalSprite;
    Ref<SceneObject> enemyPosOffset;   // carries him
    Ref<CustomUIButton> floorIconButton;
    eDungeonUnitDirection unitDirection{};   // where he looks

    eKind currentType{};
    Action<> onClickCallback;
};
