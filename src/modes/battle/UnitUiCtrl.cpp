#include "modes/battle/UnitUiCtrl.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/TutorialDefine.h"
#include "engine/scene/World.h"
#include "engine/ui/UIGrid.h"
#include "modes/battle/BattleUnitPanel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(UnitUiCtrl, panels, grid)

void UnitUiCtrl::Initialize(BattleManager& battle)
{
    PartsStarControl::StartTiming = static_cast<float>(World::Current().UnscaledTime());
    bool isDefence = battle.Stage->IsDefenceMode;
    List<Ref<UnitCtrl>> units = isDefence ? battle.EnemyList : battle.UnitCtrls;
    units.RemoveAll([](const Ref<UnitCtrl>& unit) { return !unit || unit->PrefabId == TutorialDefine::TUTORIAL_HERO_ID; });
    for (int i = 0; i < panels.Count(); i++) {
        panels[i]->SetActive(i < units.Count());
        if (i < units.Count())
            panels[i]->Show(*units[i], {.isBorrowed = isDefence,
                                        .hasStars = battle.BattleCategory != eBattleCategory::STORY,
                                        .showsPosition = isDefence});
    }
    grid->Reposition();
}

void UnitUiCtrl::ChangeStateIcon(UnitCtrl& unit, eStateIconType icon, bool isOn)
{
    for (const Ref<BattleUnitPanel>& panel : panels)
        if (panel->Unit() == &unit)
            panel->ChangeStateIcon(icon, isOn);
}

void UnitUiCtrl::_Update()
{
    for (const Ref<BattleUnitPanel>& panel : panels)
        panel->Step();
}
