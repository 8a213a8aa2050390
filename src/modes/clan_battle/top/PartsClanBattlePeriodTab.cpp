/*
 * Picks the one row of tabs that has as many tabs as are needed, hides the others and labels it.
 * SetSelectedTab works on the row that InitializePeriodTab has picked, and does nothing if there
 * is none.
 */
#include "modes/clan_battle/top/PartsClanBattlePeriodTab.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsClanBattlePeriodTab, periodTabList)

void PartsClanBattlePeriodTab::InitializePeriodTab(int clanBattleId, Action<int> onClickPeriodTab, bool hasTotalTab)
{
    constexpr int FEWEST_TABS = 2;
    int periods = MasterDataManager::Instance()->masterClanBattlePeriod->GetListWithClanBattleId(clanBattleId).Count(),
        tabs = periods + hasTotalTab;
    periodTab = nullptr;
    for (int i = 0; i < periodTabList.Count(); i++) {
        // The row at index 0 has two tabs, so three periods with a total make four tabs and use
        // index 2. A count without a row hides the whole component.
        bool isUsed = periods > 1 && i == tabs - FEWEST_TABS;
        periodTabList[i]->SetActive(isUsed);
        if (isUsed)
            periodTab = periodTabList[i];
    }
    SetActive(bool(periodTab));
    if (!periodTab)
        return;
    periodTab->SetTabButtonCallback(onClickPeriodTab);
    if (hasTotalTab)
        periodTab->SetTabLabel(0, eTextId::CLAN_BATTLE_TOTAL_NAME);
    // Periods count from 1 and tabs from 0: period 1 takes tab 0, or tab 1 behind the total.
    for (int period = 1; period <= periods; period++)
        periodTab->SetTabLabel(
            period - 1 + hasTotalTab,
            ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_NUM, ClanBattleUtil::CreateOrdinalNumberText(period)));
}

void PartsClanBattlePeriodTab::SetSelectedTab(int tab)
{
    if (periodTab)
        periodTab->SetSelectedTab(tab);
}
