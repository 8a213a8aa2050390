// One of the four places where the player lends his clan a character: who stands there, what it has earned, and the way
// back. An empty one offers to lend somebody.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/ClanRecords.h"

class CustomUIButton;
class CustomUILabel;
class UnitIcon;

class ClanSupportUnitPlate final : public Component, private ManagerReferences {
public:
    void Init(int position);   // a ClanDefine::eClanSupportMemberType

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void ShowUnit();
    void ShowTime(const UnitDataForClanMember& lent);
    void onClickSelect();
    void onClickFinish();
    void Send(int unitId, eClanSupportUnitStatus action);
    void OnSent(bool hasComeBack);
    bool IsForClanBattle() const;

    Ref<CustomUILabel> titleLabel;
    Ref<SceneObject> emptyPart, unitPart;   // one of them is shown
    Ref<CustomUIButton> selectButton;

    Ref<SceneObject> unitIconNode;
    Ref<CustomUILabel> unitNameLabel, dispatchTimeLabel, dispatchCountLabel, goldLabel;
    Ref<CustomUIButton> finishButton;

    int position = 0;
    int unitId = 0;   // 0: nobody
    Ref<UnitIcon> unitIcon;
};
