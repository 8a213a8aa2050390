/*
 * Describes the fields of the raid's requests and answers, defines the exchanges, and carries two
 * of the answers into SekaiTempData. The top answer resets that shared state and fills it anew,
 * while the start answer replaces the boss's life alone.
 */
#include "modes/sekai/SekaiRequests.h"

#include "data/SekaiTempData.h"
#include "data/UnitData.h"
#include "data/UnitDataForView.h"
#include "network/Api.h"
#include "player/UserData.h"

// The member names also give the JSON keys: SekaiId is read from "sekai_id". Renaming a member
// therefore changes what is exchanged. An Optional field may be absent and then keeps its default.
FIELDS(SekaiTopReceiveParam, SekaiId, CurrentHp, Optional(DamageHistory), Optional(Rank), Optional(RemainingCount))
FIELDS(SekaiBossInfoPostParam, sekaiId)
FIELDS(SekaiBossInfoReceiveParam, DamageHistory, CurrentHp)
FIELDS(SekaiStartPostParam, sekaiId, ownerViewerId, supportUnitId, token)
FIELDS(SekaiStartReceiveParam, EnemyData, BattleLogId, CurrentHp, UserUnit, Seed)
FIELDS(SekaiFinishPostParam, sekaiId, userUnit, bossHp, bossDamage, remainTime, totalDamage, score, battleLogId)
FIELDS(SekaiHistoryReportPostParam, sekaiId, historyId, historyViewerId)
FIELDS(SekaiHistoryReportReceiveParam, HistoryReport)
FIELDS(SekaiRanking, Name, FavoriteUnit, Rank, Damage, TotalPower)
FIELDS(SekaiRankingPostParam, sekaiId, page, isMine)
FIELDS(SekaiRankingReceiveParam, SekaiId, Optional(MyRank), Optional(MyDamage), Ranking)
FIELDS(SekaiRankingInClanPostParam, clanId, sekaiId)
FIELDS(SekaiRetirePostParam, clanId, sekaiId)

DEFINE_API(SekaiTop)
DEFINE_API(SekaiBossInfo)
DEFINE_API(SekaiStart)
DEFINE_API(SekaiFinish)
DEFINE_API(SekaiHistoryReport)
DEFINE_API(SekaiRanking)
DEFINE_API(SekaiRankingInClan)
DEFINE_API(SekaiRetire)

void SekaiTopReceiveParam::Apply()
{
    auto raid = SekaiTempData::CreateInstance();
    // Has to come before the assignments, or it would wipe them. BossDamage is kept through it.
    raid->ResetData();
    raid->GlobalRaidId = SekaiId;
    raid->CurrentBossHp = CurrentHp;
    raid->RemainingCount = RemainingCount;
    raid->UpdateChallengeCount(UserData::Instance()->NowUnixTime());
}

// Others may have hurt the boss since the top screen was loaded, so the fight begins with the life
// told here.
void SekaiStartReceiveParam::Apply() { SekaiTempData::CreateInstance()->CurrentBossHp = CurrentHp; }
