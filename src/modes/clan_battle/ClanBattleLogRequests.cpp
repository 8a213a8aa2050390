/*
 * Lists the fields of the messages about past fights and defines their API calls. A field's name
 * becomes a snake case key, so renaming clanId would change clan_id in the message. The damage
 * report's request and the answer to a deletion have no line here, since they inherit their fields
 * from other messages.
 */
#include "modes/clan_battle/ClanBattleLogRequests.h"

#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "network/Api.h"
#include "rules/UnitDamageInfo.h"

// It is nested in a log, as in "enemy": {"enemy_id": 4010204, "damage": 900}.
FIELDS(MyLogEnemyData, EnemyId, Damage)
FIELDS(MyLog, MylogId, BattleLogId, IsAuto, Optional(LapNum), PhaseNum, OrderNum, BattleTime, Optional(TotalDamage),
       Units, Enemy)

FIELDS(ClanBattleBossHistoryPostParam, clanId, clanBattleId, period, page)
FIELDS(ClanBattleBossHistoryReceiveParam, BossHistory)
FIELDS(ClanBattleDamageReportReceiveParam, DamageReport, MaxHp)
FIELDS(ClanBattleHistoryReportPostParam, clanId, historyId)
FIELDS(ClanBattleHistoryReportReceiveParam, HistoryReport)
FIELDS(ClanBattleMyLogPostParam, clanId)
FIELDS(ClanBattleMyLogReceiveParam, ActualLogs, RehearsalLogs)
FIELDS(ClanBattleConfirmRehearsalMyLogPostParam, clanId)
FIELDS(ClanBattleConfirmRehearsalMyLogReceiveParam, IsFull, Optional(Mylogs))
FIELDS(ClanBattleSaveRehearsalMyLogPostParam, clanId, mylogId, lapNum, orderNum, userUnit, totalDamage, bossDamage,
       battleLogId, isAuto)
FIELDS(ClanBattleSaveRehearsalMyLogReceiveParam, MylogCount)
FIELDS(ClanBattleDeleteRehearsalMyLogPostParam, clanId, mylogId)

DEFINE_API(ClanBattleBossHistory)
DEFINE_API(ClanBattleDamageReport)
DEFINE_API(ClanBattleHistoryReport)
DEFINE_API(ClanBattleMyLog)
DEFINE_API(ClanBattleConfirmRehearsalMyLog)
DEFINE_API(ClanBattleSaveRehearsalMyLog)
DEFINE_API(ClanBattleDeleteRehearsalMyLog)
