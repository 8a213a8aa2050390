// The tabs of a clan battle's periods. There is a row for each number of them; a single period needs none.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class TabObject;

class PartsClanBattlePeriodTab final : public Component {
public:
    // With a tab for the whole season, that one stands first.
    void InitializePeriodTab(int clanBattleId, Action<int> onClickPeriodTab, bool hasTotalTab);
    void SetSelectedTab(int tab);   // without the callback

    void Fields(FieldList& list) override;

private:
    List<Ref<TabObject>> periodTabList;   // with two tabs, three and so on
    Ref<TabObject> periodTab;             // the one in use, if any
};
