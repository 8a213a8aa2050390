/*
 * Lists the fields of the records in the server's answer, some of them marked Optional, and finds
 * a boss of the lap.
 */
#include "modes/clan_battle/ClanBattleTopInfo.h"

FIELDS(BossInfo, OrderNum, EnemyId, MaxHp, CurrentHp)
FIELDS(BossReward, ClanBattleId, Period, LapNum, Id, KillTime, RewardInfo)
FIELDS(RankResult, ClanBattleId, Period, Optional(ClanRank), Optional(RankInClan))
FIELDS(ClanBattleTopInfo, ClanBattleId, Optional(Period), Optional(LapNum), Optional(BossInfo), Optional(DamageHistory),
       Optional(PeriodRank), Optional(RemainingCount), Optional(Point), Optional(BossReward), Optional(LastRankResult),
       Optional(ChangePeriod), Optional(ChangeSeason), Optional(AddPresentCount), Optional(CarryOverTime))

Shared<BossInfo> ClanBattleTopInfo::SearchBossInfo(int orderNum) const
{
    // Goes by OrderNum, which counts from 1, and not by the index in the list. Entries must not be
    // empty, as each is read unchecked.
    for (const Shared<::BossInfo>& boss : BossInfo)
        if (boss->OrderNum == orderNum)
            return boss;
    return nullptr;
}
