// The panels of the five who fight, at the bottom of the screen. They stand as the units do: who is in front is on the right.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class BattleManager;
class BattleUnitPanel;
class UIGrid;
class UnitCtrl;
enum class eStateIconType : int;

class UnitUiCtrl final : public Component {
public:
    void Initialize(BattleManager& battle);   // once both sides stand there
    void ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn);
    void _Update();                           // after each step of the battle

    void Fields(FieldList& list) override;

private:
    List<Ref<BattleUnitPanel>> panels;
    Ref<UIGrid> grid;   // in which they stand
};
