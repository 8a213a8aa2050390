/*
 * Measures the player's points against the thresholds of a season's cost group: which one comes
 * next, whether one is left to reach, and how full the gauge is. The dialog works apart from them,
 * on a gain that waits in ClanBattleTempData.
 */
#include "modes/clan_battle/ClanBattlePoints.h"

#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "data/master/clan_battle/MasterClanCostGroup.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"

// Its thresholds, which rise from row to row.
static MasterRows<Master::ClanCostGroup> CostsOf(int clanBattleId)
{
    auto master = MasterDataManager::Instance();
    auto season = master->masterClanBattleSchedule->Get(clanBattleId);
    return master->masterClanCostGroup->GetListWithCostGroupId(season ? season->cost_group_id : 0);
}

ClanPointData ClanBattleUtil::GetCurrentCp(int clanBattleId, int totalCp)
{
    ClanPointData points{totalCp};
    for (auto step : CostsOf(clanBattleId)) {
        // Set before the check, so that the last threshold stays when all are reached. With 100,
        // 200 and 300, a total of 200 needs 300, and so does a total of 350. Without rows it stays
        // 0.
        points.NeedCost = step->cost;
        if (step->cost > totalCp)
            break;
    }
    return points;
}

bool ClanBattleUtil::CanAddChallengeCount()
{
    const ClanBattleTopInfo& top = ClanBattleTempData::Instance()->ClanBattleTopInfo;
    ClanPointData points = GetCurrentCp(top.ClanBattleId, top.Point);
    return points.TotalCost < points.NeedCost;
}

// A gauge without an end begins anew each time that it is full.
ClanPointGauge ClanBattleUtil::UpdateClanPointGaugeParam(int clanBattleId, int clanPoint)
{
    auto costs = CostsOf(clanBattleId);
    if (costs.IsEmpty())
        return {};
    auto last = costs[costs.Count() - 1];
    int now = std::max(0, clanPoint);
    // The cost must be above 0, since it becomes a divisor. With a last threshold of 300, 650
    // points show 50 on an endless gauge and 300 on one that ends.
    bool isEndless = last->count == ClanBattleDefine::LIMITLESS_VALUE && last->cost > 0;
    return {isEndless ? now % last->cost : std::min(now, last->cost), last->cost};
}

void ClanBattleUtil::OpenClanPointDialog(Action<> finishDialog, Action<> clanTopAction)
{
    // Taking the gain out of the store before the dialog opens is what makes it appear once: the
    // next call finds none and goes straight on.
    Shared<ClanPoint> gain = std::exchange(ClanBattleTempData::CreateInstance()->ClanPoint, nullptr);
    if (!gain)
        return finishDialog();
    Dialogs::OpenDialogClanBattleChallengeRecovery(*gain, TutorialUtility::CheckContentReleaseWithTutorial(),
                                                   std::move(finishDialog), std::move(clanTopAction));
}
