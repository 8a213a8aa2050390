/*
 * Ties the tabs over a unit list to positions through one table: a tab's index is its index in
 * TAB_POSITIONS, both for Init, which selects a tab, and for FilterlingType, which reads the
 * selected one back.
 */
#include "outgame/party/PartsPartyTabPlate.h"

#include "data/UnitUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsPartyTabPlate, tabButtons)

static constexpr eUnitBattlePos TAB_POSITIONS[] = {eUnitBattlePos::ALL, eUnitBattlePos::FRONT, eUnitBattlePos::MIDDLE,
                                                   eUnitBattlePos::BACK, eUnitBattlePos::SUPPORT};
static constexpr int SUPPORT_TAB = 4;
static constexpr float SCALE_OF_FIVE = 0.8f;   // they take the room of four

void PartsPartyTabPlate::Init(eUnitBattlePos selected, Action<> onClick, Action<int> onClickDisabled, bool useSupport)
{
    tabButtons->Buttons()[SUPPORT_TAB].button->SetActive(useSupport);
    float scale = useSupport ? SCALE_OF_FIVE : 1;
    sceneObject->SetLocalScale({scale, scale, 1});
    // The tapped index is dropped, so onClick has to ask FilterlingType for the position.
    tabButtons->SetTabButtonCallback(Bind(this, [onClick](int) { onClick(); }), std::move(onClickDisabled));
    int tab = 0;
    for (int i = 0; i < static_cast<int>(std::size(TAB_POSITIONS)); i++) {
        // Init enables all the tabs again, so a tab can only be shut by a SetEnableTab that comes
        // after it.
        SetEnableTab(i, true);
        if (TAB_POSITIONS[i] == selected)
            tab = i;
    }
    tabButtons->SetSelectedTab(tab);
}

eUnitBattlePos PartsPartyTabPlate::FilterlingType() const { return TAB_POSITIONS[tabButtons->CurSelectedTab()]; }

void PartsPartyTabPlate::SetEnableTab(int tab, bool isEnabled)
{
    tabButtons->Buttons()[tab].button->SetEnabled(isEnabled);
}
