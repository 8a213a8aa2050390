// Who keeps the player company while the screen is covered: mostly somebody from his favourite party, who runs along.
#pragma once

#include "engine/scene/Component.h"

class UnitSkeletonController;

class PartsLoad final : public Component {
public:
    void ChooseUnit();                                              // another one, at random
    void Reserve(int unitId) { reservedUnitId = unitId; }           // instead of the chosen one, once
    void LoadCharaResource();
    int UnitId() const { return unitId; }                           // 0: nobody

    void Fields(FieldList& list) override;

private:
    void OnEnable() override;

    Ref<SceneObject> loadAnimation;   // the sign that something is loading
    Ref<SceneObject> skeletonNode;    // where the figure stands
    Ref<UnitSkeletonController> figure;
    int unitId = 0, reservedUnitId = 0;
};
