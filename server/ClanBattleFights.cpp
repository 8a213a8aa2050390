// The player's own fights: who may go, what it costs, and what it brings.
#include "data/ClanBattleRecords.h"
#include "data/CurrencyRecords.h"
#include "data/DeckRecords.h"
#include "data/UnitDefine.h"
#include "engine/base/Json.h"
#include "modes/clan_battle/ClanBattleDefine.h"
#include "player/InitSettingParameter.h"
#include "rules/UnitDamageInfo.h"
#include "server/ClanBattle.h"
#include "server/Days.h"
#include "server/Lenders.h"
#include "server/Presents.h"
#include "server/Replays.h"

namespace {

// Just what Prepare needs of the player's record: decks, characters and the lowest level allowed.
struct BattleParties {
    void Fields(FieldList& list);

    List<DeckData> deckList;
    List<Shared<UnitData>> unitList;
    InitSettingParameter iniSetting;
};

// Rehearse writes this and SaveRehearsal reads it back, since a rehearsal has no row among the
// fights.
struct Rehearsal {
    void Fields(FieldList& list);

    int BattleLogId = 0;   // 0: none that could still be saved
    int Lap = 0, Place = 0;
    ClanFight Fight;
};
// Only one rehearsal is held at a time. Writing an empty LastRehearsal puts BattleLogId back to 0,
// which SaveRehearsal refuses.
struct LastRehearsal {
    void Fields(FieldList& list);

    Rehearsal clanRehearsal;
};

struct BattlePurse {
    void Fields(FieldList& list);

    ::UserGold userGold;
};

}

// This is what the fight column holds as JSON. Answer stays empty until End has settled the fight,
// and a filled one tells End to repeat it.
FIELDS(ClanFight, Units, LimitTime, IsAuto, BossDamage, Answer)
FIELDS(BattleParties, deckList, unitList, iniSetting)
FIELDS(BattlePurse, userGold)
FIELDS(Rehearsal, BattleLogId, Lap, Place, Fight)
FIELDS(LastRehearsal, Optional(clanRehearsal))

static constexpr int GOLD = 94002, NO_LOG = -1;

// Also told by the last fight of another day: time that is left over doesn't end with it.
ClanBattle::Day ClanBattle::Today()
{
    Day today;
    // Fights up to this id were forgiven by a rest, so their units are free again.
    int lastRest = NumberOf("SELECT MAX(last_fight) FROM clan_battle_rest WHERE viewer_id = ?", {self});
    // Takes the fights since the day began, void ones too, and the newest fight that isn't void
    // however old it is, provided it belongs to this period. The order by fight_id matters,
    // because later rows overwrite what earlier ones have set.
    PreparedQuery rows = Ask("SELECT time >= ?1, state, is_carried, left_time, fight, fight_id FROM clan_battle_fight"
                             " WHERE viewer_id = ?2 AND battle_id = ?3 AND period = ?4 AND (time >= ?1 OR fight_id ="
                             " (SELECT MAX(fight_id) FROM clan_battle_fight WHERE viewer_id = ?2 AND state <> ?5))"
                             " ORDER BY fight_id",
                             {BeginOfDay(visit.time), self, season.battle, season.period, VOID});
    while (rows.Step()) {
        bool isToday = rows.GetInt(0), isVoid = rows.GetInt(1) == VOID;
        ClanFight fight;
        FromJson(rows.GetText(4), fight);
        // The last fight that isn't void decides. A carried fight is inserted with no time left,
        // so starting it already uses up the time of the one before.
        if (!isVoid) {
            today.carried = rows.GetInt(3);
            today.party.Clear();
        }
        // A carried fight costs no challenge: a kill and the fight that goes on from it add 1
        // together.
        if (isToday && !isVoid)
            today.fights += !rows.GetInt(2);
        for (const MyLogUnitData& unit : fight.Units) {
            if (!isVoid)
                today.party.Add(unit.UnitId);
            if (isToday && !isVoid && unit.ViewerId == self && rows.GetInt(5) > lastRest)
                today.usedUnits.AddIfNoContains(unit.UnitId);
            if (isToday && unit.ViewerId != self) {   // he has paid, whatever came of it
                today.lentUnit = unit.UnitId;
                today.lender = unit.ViewerId;
                // A void fight leaves the lent unit free to go again without a second fee.
                today.isLentUsed = !isVoid;
            }
        }
    }
    if (!today.carried)
        today.party.Clear();
    for (int unitId : today.party) {   // they go on
        today.usedUnits.Remove(unitId);
        // If the lent unit is in the party that goes on, isLentUsed turns false, and SupportUnits
        // then offers it again.
        today.isLentUsed &= unitId != today.lentUnit;
    }
    return today;
}

List<Shared<ClanBattleSupportUnit>> ClanBattle::SupportUnits()
{
    Day today = Today();
    List<Shared<ClanBattleSupportUnit>> units;
    for (const Shared<ClanDispatchUnit>& lent : Lenders::Of(visit, Lenders::Purpose::BATTLES)) {
        auto unit = MakeShared<ClanBattleSupportUnit>(ClanBattleSupportUnit{*lent});
        unit->CurrentSupportUnit = lent->OwnerViewerId == today.lender && lent->UnitData->Id == today.lentUnit;
        // This is 0 only for the unit rented today that has fought. The others keep 1, though
        // Prepare refuses them once one is rented.
        unit->RemainingCount = !(unit->CurrentSupportUnit && today.isLentUsed);
        units.Add(unit);
    }
    return units;
}

void ClanBattle::RequireHeld(int battleId, int period)
{
    if (!clanId)
        throw Refusal("You are in no clan.");
    if (battleId != season.battle || period != season.period || visit.time > season.end)
        throw Refusal("The bosses rest. Look again when they are awake.");
}

// The viewerId tells own units from lent ones in Today. Damage gets its value later, in End or
// SaveRehearsal.
MyLogUnitData AsItFights(const UnitData& unit, int viewerId)
{
    return {unit.Id,       unit.UnitRarity,      unit.UnitLevel, unit.PromotionLevel, 0,
            unit.SkinData, unit.UniqueEquipSlot, viewerId};
}

// The saved party, with the lent character in the place that is kept for it
ClanFight ClanBattle::Prepare(const ClanBattleRehearsalStartPostParam& request, const Day* day)
{
    // A null day means a rehearsal: nobody is too tired and no fee is taken, but the level and the
    // list of lenders still count.
    auto own = visit.player.Read<BattleParties>();
    ClanFight fight;
    List<int> places;
    for (const DeckData& deck : own.deckList)
        if (deck.DeckNumber == ePartyType::CLAN_BATTLE)
            places = deck.UnitIds();
    // Walking the owned units rather than the deck drops the ids that he doesn't own. Units end up
    // in the order of unitList.
    for (const Shared<UnitData>& unit : own.unitList)
        if (places.Contains(unit->Id)) {
            if (unit->UnitLevel < own.iniSetting.ClanBattleSetting->BorderUnitLevel)
                throw Refusal("Some of your party are too weak for this.");
            if (day && day->usedUnits.Contains(unit->Id))
                throw Refusal("Some of your party have fought today.");
            fight.Units.Add(AsItFights(*unit, self));
        }
    // A supportUnitId counts only if the deck holds DISPATCH_UNIT_ID; otherwise it is passed over
    // without a refusal.
    if (request.supportUnitId && places.Contains(UnitDefine::DISPATCH_UNIT_ID)) {
        Shared<ClanBattleSupportUnit> lent;
        for (const Shared<ClanBattleSupportUnit>& unit : SupportUnits())
            if (unit->OwnerViewerId == request.ownerViewerId && unit->UnitData->Id == request.supportUnitId)
                lent = unit;
        // Refused are a unit that isn't on the list, one that has fought today, and any other than
        // the one already rented today. A rehearsal checks only the first.
        if (!lent || (day && !lent->RemainingCount) || (day && day->lentUnit && !lent->CurrentSupportUnit))
            throw Refusal("You can't borrow this character now.");
        // The fee is due once a day: a unit that is already the current one comes back after a
        // void fight, or with time left, without paying.
        if (day && !lent->CurrentSupportUnit)
            Lenders::Rent(visit, *lent);
        fight.Units.Add(AsItFights(*lent->UnitData, lent->OwnerViewerId));
    }
    if (fight.Units.IsEmpty())
        throw Refusal("Nobody is in your party.");
    return fight;
}

template <class Answer>
Answer ClanBattle::Describe(const Boss& boss, const ClanFight& fight, int logId)
{
    Answer answer;
    answer.LimitTime = fight.LimitTime;
    answer.EnemyData = book.Enemy(boss.enemy);
    answer.BattleLogId = logId;
    answer.Seed = Replays::SeedOf(logId);
    Replays::Expect(visit, {logId});
    return answer;
}

int ClanBattle::TimeFor(const Boss& boss)
{
    Query group = GroupRows("limit_time", boss.lap, boss.place);
    return group.Step() ? group.GetInt(0) : 0;
}

ClanBattleStartReceiveParam ClanBattle::Begin(const ClanBattleStartPostParam& request)
{
    RequireHeld(request.clanBattleId, request.period);
    Boss boss = Current();
    if (boss.lap != request.lapNum || boss.place != request.orderNum)
        throw Refusal("This boss has just fallen. The next one waits.");
    Day today = Today();
    int left = ChallengesLeft(today);
    // Time left over comes before challenges, so a carried fight starts even with none left.
    // Otherwise the number he was shown must match: with 2 left and 3 in the request he has to
    // look again.
    if (today.carried == 0 && (left == 0 || left != request.remainingCount))
        throw Refusal(left == 0 ? "You have no challenges left today."
                                : "Your challenges have changed. Please look again.");

    ClanFight fight = Prepare(request, &today);
    fight.LimitTime = today.carried ? today.carried : TimeFor(boss);
    // Some of the last party may stay at home, but nobody new may join.
    for (const MyLogUnitData& unit : fight.Units)
        if (today.carried && !today.party.Contains(unit.UnitId))
            throw Refusal("The time is left for those who have just fought.");
    // The row is there as RUNNING before the battle is fought, so the challenge and the units
    // count as used from now on, even if End never comes.
    int id = NextFight();
    Do("INSERT INTO clan_battle_fight VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, 0, 0, 0, ?, 0, ?)",
       {id, clanId, season.battle, season.period, boss.lap, boss.place, self, visit.time, RUNNING, today.carried > 0,
        ToJson(fight)});
    auto answer = Describe<ClanBattleStartReceiveParam>(boss, fight, id);
    answer.CurrentHp = boss.life;
    // Read after Prepare, which may have taken the lender's fee.
    answer.UserGold = MakeShared<UserGold>(visit.player.Read<BattlePurse>().userGold);
    return answer;
}

int ClanBattle::RestFighters()
{
    RequireHeld(season.battle, season.period);
    // Counted before the insert below, so that this rest is the 1 and isn't counted twice.
    int times = 1 + NumberOf("SELECT COUNT(*) FROM clan_battle_rest WHERE viewer_id = ? AND time >= ?",
                             {self, BeginOfDay(visit.time)});
    Do("INSERT INTO clan_battle_rest SELECT ?1, ?2, MAX(fight_id) FROM clan_battle_fight WHERE viewer_id = ?1",
       {self, visit.time});
    // Gives back the price and takes nothing itself. A row with -1 has no upper end.
    return book.NumberOf("SELECT cost_num FROM clan_battle_hp_reset_cost WHERE reset_count_to = -1 OR reset_count_to >= ",
                         times);
}

// What the boss has lost brings gold. Whoever defeats it goes on with the time that he had left, once.
void ClanBattle::Count(const ClanBattleFinishPostParam& request, bool isCarried, const ClanFight& fight,
                       ClanBattleFinishReceiveParam& answer)
{
    Query group = GroupRows("limit_time, min_carry_over_time, reward_gold_coefficient, limited_mana", request.lapNum,
                            request.orderNum);
    group.Step();
    // remainTime comes in milliseconds. With a minimum of 20 and a limit of 90, 40000 gives 40,
    // 5000 gives 20 and 95000 gives 90.
    int seconds = request.remainTime / 1000, left = std::clamp(seconds, group.GetInt(1), group.GetInt(0));
    Hit hit = Strike({self, visit.time, request.totalDamage, request.battleLogId, isCarried, left}, fight);
    answer.DamageResult = hit.score;
    // The smaller value is taken as a double, before the cast, so a huge product can't overflow
    // the int. 1000 damage at 0.5 with a cap of 300 brings 300.
    answer.AcquiredGold = static_cast<int>(std::min<double>(group.GetInt(3), hit.damage * group.GetDouble(2)));
    Presents::Give(visit, {{.Id = GOLD, .Type = eInventoryType::Gold, .Count = answer.AcquiredGold}});
    if (hit.isKill && !isCarried) {
        answer.CarryOverTime = left;
        // At least half of the fight's time must remain, by the real seconds and not the raised
        // ones: of 90, 45 is enough and 44 isn't.
        answer.IsOverKill = 2 * seconds >= fight.LimitTime;
    }
}

// The first entry for the unit counts; a unit that isn't told of did 0.
int DamageOf(const MyLogUnitData& unit, const List<Shared<UnitDamageInfo>>& told)
{
    for (const Shared<UnitDamageInfo>& one : told)
        if (one->unitId == unit.UnitId)
            return one->damage;
    return 0;
}

// An answer that was lost on its way is told again.
ClanBattleFinishReceiveParam ClanBattle::End(const ClanBattleFinishPostParam& request)
{
    constexpr int GRACE = 600;   // for who has begun before the end
    PreparedQuery row =
        Ask("SELECT lap, place, period, is_carried, fight, time FROM clan_battle_fight WHERE fight_id = ?"
            " AND viewer_id = ? AND clan_id = ? AND battle_id = ?",
            {request.battleLogId, self, clanId, season.battle});
    ClanFight fight;
    if (!row.Step() || !FromJson(row.GetText(4), fight) || row.GetInt(0) != request.lapNum ||
        row.GetInt(1) != request.orderNum)
        throw Refusal("This fight isn't known.");
    // Comes before the check of the time, so a repeated request gets its answer even past the
    // grace time, and Strike isn't called again.
    if (fight.Answer)
        return *fight.Answer;
    if (row.GetInt(2) != season.period || visit.time > season.end + GRACE)
        throw Refusal("Your fight came too late: the bosses rest now.");

    int64_t begun = row.GetInt(5);
    fight.IsAuto = request.isAuto;
    fight.BossDamage = request.bossDamage;
    for (MyLogUnitData& unit : fight.Units)
        unit.Damage = DamageOf(unit, request.userUnit.unitDamageList);
    ClanBattleFinishReceiveParam answer;
    Boss boss = Current();
    // If others felled the boss meanwhile, Count is skipped and the fight becomes VOID, so it
    // costs no challenge and his units stay free.
    answer.Dead = boss.lap != request.lapNum || boss.place != request.orderNum;
    if (!answer.Dead)
        Count(request, row.GetInt(3), fight, answer);
    answer.UserGold = MakeShared<UserGold>(visit.player.Read<BattlePurse>().userGold);
    fight.Answer = MakeShared<ClanBattleFinishReceiveParam>(answer);
    // Its challenge is one of the day on which it began.
    Do("UPDATE clan_battle_fight SET state = ?, fight = ?, time = ? WHERE fight_id = ?",
       {answer.Dead ? VOID : COUNTED, ToJson(fight), begun, request.battleLogId});
    return answer;
}

// Any boss that has stood already, and from some lap on all of them
ClanBattleRehearsalStartReceiveParam ClanBattle::Rehearse(const ClanBattleRehearsalStartPostParam& request)
{
    RequireHeld(request.clanBattleId, request.period);
    Boss current = Current(), boss = BossAt(request.lapNum, request.orderNum);
    Query map = GroupRows("rsl_unlock_lap", current.lap);
    // Only the present lap can be rehearsed. Before rsl_unlock_lap he gets no further than the
    // present boss: in lap 2 with boss 3 standing and an unlock lap of 4, boss 1 passes and boss 5
    // doesn't.
    if (boss.lap != current.lap || (boss.place > current.place && map.Step() && current.lap < map.GetInt(0)))
        throw Refusal("You can't rehearse against this boss yet.");
    // The start time serves as log id, and no fight row is written.
    Rehearsal rehearsal{static_cast<int>(visit.time), boss.lap, boss.place, Prepare(request, nullptr)};
    rehearsal.Fight.LimitTime = TimeFor(boss);
    visit.player.Write(LastRehearsal{rehearsal});
    return Describe<ClanBattleRehearsalStartReceiveParam>(boss, rehearsal.Fight, rehearsal.BattleLogId);
}

// What he has seen in his last rehearsal, which can be kept once
int ClanBattle::SaveRehearsal(const ClanBattleSaveRehearsalMyLogPostParam& request)
{
    Rehearsal rehearsal = visit.player.Read<LastRehearsal>().clanRehearsal;
    if (!rehearsal.BattleLogId || rehearsal.BattleLogId != request.battleLogId)
        throw Refusal("This rehearsal can't be saved any more.");
    bool isNew = request.mylogId == NO_LOG;
    if (isNew && Rehearsals().Count() >= ClanBattleDefine::REHEARSAL_BATTLE_LOG_SAVE_NUM_MAX)
        throw Refusal("All places for rehearsals are taken.");
    // Deleting first lets a full list take the replacement, and DeleteRehearsal refuses an id that
    // isn't his.
    if (!isNew)
        DeleteRehearsal(request.mylogId);
    for (MyLogUnitData& unit : rehearsal.Fight.Units)
        unit.Damage = DamageOf(unit, request.userUnit);
    rehearsal.Fight.IsAuto = request.isAuto;
    MyLog log = LogOf(rehearsal.Fight, rehearsal.Lap, rehearsal.Place, request.totalDamage);
    log.BattleLogId = rehearsal.BattleLogId;
    log.BattleTime = visit.time;
    Do("INSERT INTO clan_battle_rehearsal (viewer_id, log) VALUES (?, ?)", {self, ToJson(log)});
    visit.player.Write(LastRehearsal());
    return Rehearsals().Count();
}
