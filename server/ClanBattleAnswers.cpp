/*
 * Connects the clan battle requests with ClanBattle: AddClanBattleAnswers enters a function for
 * each path, and nearly all of them build a ClanBattle for the visit and put what it says into the
 * answer. Nothing is kept here between requests. Building the object already catches up with the
 * other members' fights, so even a plain question can change the tables. Where an answer has
 * several parts, one object serves them all.
 */
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "modes/clan_battle/ClanBattleDefine.h"
#include "outgame/party/SupportRequests.h"
#include "rules/UnitDamageInfo.h"
#include "server/ClanBattle.h"

// More than a look: Tell hands out the waiting rewards and notes the period as seen. That note is
// also what makes a player count as a member when a boss falls.
static ClanBattleTopReceiveParam TellTop(Visit& visit, const ClanBattleTopPostParam&)
{
    return ClanBattle(visit).Tell();
}

static ClanBattleBossInfoReceiveParam TellBoss(Visit& visit, const ClanBattleBossInfoPostParam& request)
{
    ClanBattle battle(visit);
    ClanBattleBossInfoReceiveParam answer;
    // Refused when the boss has no row, so a lap that hasn't begun gets no answer. A fallen boss
    // is answered with 0.
    answer.CurrentHp = battle.LifeOf(request.lapNum, request.orderNum);
    answer.DamageHistory = battle.Attacks();
    return answer;
}

static ClanBattleReloadDetailInfoReceiveParam TellFighters(Visit& visit,
                                                           const ClanBattleReloadDetailInfoPostParam& request)
{
    ClanBattle battle(visit);
    ClanBattleReloadDetailInfoReceiveParam answer;
    answer.CurrentHp = battle.LifeOf(request.lapNum, request.orderNum);
    // Asked after LifeOf, which has already refused a boss that isn't there; FightersOf by itself
    // would just count 0.
    answer.FighterNum = battle.FightersOf(request.lapNum, request.orderNum);
    return answer;
}

static ClanBattleSupportUnitListReceiveParam TellLentUnits(Visit& visit, const ClanBattleSupportUnitListPostParam&)
{
    ClanBattleSupportUnitListReceiveParam answer;
    answer.SupportUnitList = ClanBattle(visit).SupportUnits();
    return answer;
}

static ClanBattleStartReceiveParam Start(Visit& visit, const ClanBattleStartPostParam& request)
{
    return ClanBattle(visit).Begin(request);
}

static ClanBattleFinishReceiveParam Finish(Visit& visit, const ClanBattleFinishPostParam& request)
{
    return ClanBattle(visit).End(request);
}

static ClanBattleRehearsalStartReceiveParam Rehearse(Visit& visit, const ClanBattleRehearsalStartPostParam& request)
{
    return ClanBattle(visit).Rehearse(request);
}

// Nothing is written at the end of a rehearsal. Its log comes with a request of its own, which
// SaveRehearsal takes.
static void FinishRehearsal(Visit&, const ClanBattleRehearsalFinishPostParam&) {}

static ClanBattleBossHistoryReceiveParam TellFallenBosses(Visit& visit, const ClanBattleBossHistoryPostParam& request)
{
    ClanBattleBossHistoryReceiveParam answer;
    answer.BossHistory = ClanBattle(visit).FallenBosses(request.clanBattleId, request.period, request.page);
    return answer;
}

static ClanBattleDamageReportReceiveParam TellDamages(Visit& visit, const ClanBattleDamageReportPostParam& request)
{
    ClanBattle battle(visit);
    ClanBattleDamageReportReceiveParam answer;
    answer.DamageReport = battle.DamagesTo(request.clanBattleId, request.lapNum, request.orderNum);
    return answer;
}

static ClanBattleHistoryReportReceiveParam TellFight(Visit& visit, const ClanBattleHistoryReportPostParam& request)
{
    ClanBattleHistoryReportReceiveParam answer;
    // The historyId is the number of a fight, the fight_id under which Strike keeps it.
    answer.HistoryReport = ClanBattle(visit).ReportOf(request.historyId);
    return answer;
}

static ClanBattleMyLogReceiveParam TellOwnFights(Visit& visit, const ClanBattleMyLogPostParam&)
{
    // Shared by both lists, so the clan is caught up once for the request.
    ClanBattle battle(visit);
    ClanBattleMyLogReceiveParam answer;
    answer.ActualLogs = battle.OwnFights();
    answer.RehearsalLogs = battle.Rehearsals();
    return answer;
}

static ClanBattleConfirmRehearsalMyLogReceiveParam TellRoom(Visit& visit,
                                                            const ClanBattleConfirmRehearsalMyLogPostParam&)
{
    ClanBattleConfirmRehearsalMyLogReceiveParam answer;
    answer.Mylogs = ClanBattle(visit).Rehearsals();
    // Full from the limit on, not just above it: with exactly that many logs there is no room for
    // another.
    answer.IsFull = answer.Mylogs.Count() >= ClanBattleDefine::REHEARSAL_BATTLE_LOG_SAVE_NUM_MAX;
    return answer;
}

static ClanBattleSaveRehearsalMyLogReceiveParam SaveRehearsal(Visit& visit,
                                                              const ClanBattleSaveRehearsalMyLogPostParam& request)
{
    ClanBattleSaveRehearsalMyLogReceiveParam answer;
    // The count includes the log that has just been saved.
    answer.MylogCount = ClanBattle(visit).SaveRehearsal(request);
    return answer;
}

static ClanBattleDeleteRehearsalMyLogReceiveParam
DeleteRehearsal(Visit& visit, const ClanBattleDeleteRehearsalMyLogPostParam& request)
{
    ClanBattleDeleteRehearsalMyLogReceiveParam answer;
    // Likewise the count after the change, so the game needn't ask for the list again to know it.
    answer.MylogCount = ClanBattle(visit).DeleteRehearsal(request.mylogId);
    return answer;
}

// The paths are what the game asks for and must stay as they are, while the functions behind them
// can be renamed freely. A new request needs its line here, or its function is not reached.
void AddClanBattleAnswers(Api& api)
{
    api.Add("clan_battle/top", TellTop);
    api.Add("clan_battle/boss_info", TellBoss);
    api.Add("clan_battle/reload_detail_info", TellFighters);
    api.Add("clan_battle/support_unit_list", TellLentUnits);
    api.Add("clan_battle/start", Start);
    api.Add("clan_battle/finish", Finish);
    api.Add("clan_battle/rehearsal_start", Rehearse);
    api.Add("clan_battle/rehearsal_finish", FinishRehearsal);
    api.Add("clan_battle/boss_history", TellFallenBosses);
    api.Add("clan_battle/damage_report", TellDamages);
    api.Add("clan_battle/history_report", TellFight);
    api.Add("clan_battle/mylog", TellOwnFights);
    api.Add("clan_battle/confirm_rehearsal_mylog", TellRoom);
    api.Add("clan_battle/save_rehearsal_mylog", SaveRehearsal);
    api.Add("clan_battle/delete_rehearsal_mylog", DeleteRehearsal);
}
