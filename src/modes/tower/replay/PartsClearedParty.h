// One of the parties that have cleared a floor: who was in it, how strong they were, and whether they have won.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class PartsPositionPlate;
class UnitIcon;
struct ReplayUnitDataForView;
template <class T>
class Shared;

class PartsClearedParty final : public Component {
public:
    void Show(List<Shared<ReplayUnitDataForView>> units, int power);   // who has fallen is grey
    void SetFate(bool hasFought, bool hasWon);
    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> iconPosList;   // one for each place
    List<Ref<PartsPositionPlate>> positionPlateList;
    Ref<CustomUILabel> totalPowerLabel;
    Ref<SceneObject> winObject, absentLabel;

    List<Ref<UnitIcon>> icons;
};
