// The tabs over a list of units: all of them, those of one position, or those whom others lend.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class TabObject;
enum class eUnitBattlePos : int;

class PartsPartyTabPlate final : public Component {
public:
    void Init(eUnitBattlePos selected, Action<> onClick, Action<int> onClickDisabled, bool useSupport);
    eUnitBattlePos FilterlingType() const;   // of the selected tab
    void SetEnableTab(int tab, bool isEnabled);

    void Fields(FieldList& list) override;

private:
    Ref<TabObject> tabButtons;
};
