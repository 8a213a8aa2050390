// What has happened in a clan's battle, as its members and each of them alone look back on it.
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "engine/base/Json.h"
#include "rules/UnitDamageInfo.h"
#include "server/ClanBattle.h"
#include "server/People.h"

// Shows fights of the whole battle, not just of this period, and leaves out those still running or
// void.
List<DamageHistory> ClanBattle::Attacks()
{
    constexpr int MOST = 30;
    List<DamageHistory> attacks;
    PreparedQuery rows = Ask("SELECT viewer_id, enemy_id, damage, is_kill, time, fight_id FROM clan_battle_fight"
                             " JOIN clan_battle_boss USING (clan_id, battle_id, lap, place) WHERE clan_id = ?"
                             " AND battle_id = ? AND state = ? ORDER BY fight_id DESC LIMIT ?",
                             {clanId, season.battle, COUNTED, MOST});
    while (rows.Step()) {
        int viewerId = rows.GetInt(0);
        attacks.Add({viewerId, rows.GetInt(1),
                     visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.UserName, rows.GetInt(2),
                     rows.GetInt(3), rows.GetInt(4), rows.GetInt(5)});
    }
    return attacks;
}

// The page counts from 0: page 2 skips 40 rows. Lap and place stand in for age, since bosses fall
// in that order.
List<BossHistory> ClanBattle::FallenBosses(int battleId, int period, int page)
{
    constexpr int OF_A_PAGE = 20;
    List<BossHistory> bosses;
    PreparedQuery rows =
        Ask("SELECT enemy_id, lap, place, fallen FROM clan_battle_boss WHERE clan_id = ? AND battle_id = ?"
            " AND period = ? AND fallen > 0 ORDER BY lap DESC, place DESC LIMIT ? OFFSET ?",
            {clanId, battleId, period, OF_A_PAGE, page * OF_A_PAGE});
    while (rows.Step())
        bosses.Add({rows.GetInt(0), PhaseOf(rows.GetInt(1)), rows.GetInt(1), rows.GetInt(2), rows.GetInt(3)});
    return bosses;
}

// Adds up each member's counted fights against one boss. The viewer_id breaks ties, so equal sums
// keep a steady order.
List<DamageReport> ClanBattle::DamagesTo(int battleId, int lap, int place)
{
    List<DamageReport> report;
    PreparedQuery rows =
        Ask("SELECT viewer_id, SUM(damage) AS sum FROM clan_battle_fight WHERE clan_id = ? AND battle_id = ?"
            " AND lap = ? AND place = ? AND state = ? GROUP BY viewer_id ORDER BY sum DESC, viewer_id",
            {clanId, battleId, lap, place, COUNTED});
    while (rows.Step()) {
        People::Portrait person = People::PortraitOf(*visit.players.FindByViewerId(rows.GetInt(0)));
        // The rank is the row's position, so equal sums still differ: 300, 300 and 100 rank 1, 2
        // and 3.
        report.Add({rows.GetInt(0), person.user.UserName, person.favorite, rows.GetInt(1), report.Count() + 1,
                    person.user.Emblem});
    }
    return report;
}

// The boss closes the list as a row with viewer id 0 and no skin, carrying BossDamage.
List<HistoryReport> ReportOf(const ClanFight& fight, int enemyId)
{
    List<HistoryReport> report;
    for (const MyLogUnitData& unit : fight.Units)
        report.Add({unit.ViewerId, unit.UnitId, unit.UnitRarity, unit.Damage, unit.SkinData});
    report.Add({0, enemyId, 1, fight.BossDamage, nullptr});
    return report;
}

List<HistoryReport> ClanBattle::ReportOf(int fightId)
{
    PreparedQuery row = Ask("SELECT viewer_id, damage, enemy_id, fight FROM clan_battle_fight JOIN clan_battle_boss"
                            " USING (clan_id, battle_id, lap, place) WHERE fight_id = ? AND clan_id = ?",
                            {fightId, clanId});
    ClanFight fight;
    if (!row.Step() || !FromJson(row.GetText(3), fight))
        throw Refusal("This fight isn't known any more.");
    // Strike gets an empty ClanFight for these members, so their party is worked out anew from the
    // stored damage: with five units, 1000 is shared out as 300, 250, 200, 150 and 100.
    if (People::IsOneOfThem(row.GetInt(0)))
        fight = UsualFight(visit.players, row.GetInt(0), row.GetInt(1));
    // The :: is needed, or the member function of the same name would hide the free one.
    return ::ReportOf(fight, row.GetInt(2));
}

// Own fights, the newest first

int ClanBattle::PhaseOf(int lap)
{
    Query row = GroupRows("phase", lap);
    // A lap without a row counts as phase 1.
    return row.Step() ? row.GetInt(0) : 1;
}

// Shared by real fights and rehearsals, so MylogId, BattleLogId and BattleTime are left for the
// callers to fill.
MyLog ClanBattle::LogOf(const ClanFight& fight, int lap, int place, int damage)
{
    MyLog log;
    log.IsAuto = fight.IsAuto;
    log.LapNum = lap;
    log.PhaseNum = PhaseOf(lap);
    log.OrderNum = place;
    log.TotalDamage = damage;
    log.Units = fight.Units;
    log.Enemy = MakeShared<MyLogEnemyData>(BossAt(lap, place).enemy, damage);
    return log;
}

List<Shared<MyLog>> ClanBattle::OwnFights()
{
    constexpr int MOST = 100;
    List<Shared<MyLog>> logs;
    // The clan is part of the filter, so fights for an earlier clan in the same battle don't show.
    PreparedQuery rows =
        Ask("SELECT fight_id, lap, place, time, damage, fight FROM clan_battle_fight WHERE viewer_id = ?"
            " AND battle_id = ? AND clan_id = ? AND state = ? ORDER BY fight_id DESC LIMIT ?",
            {self, season.battle, clanId, COUNTED, MOST});
    while (rows.Step()) {
        ClanFight fight;
        FromJson(rows.GetText(5), fight);
        auto log = MakeShared<MyLog>(LogOf(fight, rows.GetInt(1), rows.GetInt(2), rows.GetInt(4)));
        // Here both ids are the fight_id; for a rehearsal they differ, one being its row and the
        // other its start time.
        log->MylogId = log->BattleLogId = rows.GetInt(0);
        log->BattleTime = rows.GetInt(3);
        logs.Add(log);
    }
    return logs;
}

List<Shared<MyLog>> ClanBattle::Rehearsals()
{
    List<Shared<MyLog>> logs;
    PreparedQuery rows =
        Ask("SELECT log_id, log FROM clan_battle_rehearsal WHERE viewer_id = ? ORDER BY log_id DESC", {self});
    while (rows.Step()) {
        auto log = MakeShared<MyLog>();
        FromJson(rows.GetText(1), *log);
        // The log was saved before its row had an id, so the id comes from the row each time.
        log->MylogId = rows.GetInt(0);
        logs.Add(log);
    }
    return logs;
}

int ClanBattle::DeleteRehearsal(int logId)
{
    // The delete below goes by log_id alone, so this check is what keeps him to his own
    // rehearsals. SaveRehearsal relies on the refusal as well.
    if (!NumberOf("SELECT COUNT(*) FROM clan_battle_rehearsal WHERE log_id = ? AND viewer_id = ?", {logId, self}))
        throw Refusal("This rehearsal isn't there any more.");
    Do("DELETE FROM clan_battle_rehearsal WHERE log_id = ?", {logId});
    return Rehearsals().Count();
}
