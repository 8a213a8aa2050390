// Battles against the bosses of a story event. Tickets are needed at the start and taken at the end, so that a battle
// that breaks off costs nothing.
#include "core/util/Random.h"
#include "data/QuestDefine.h"
#include "data/UnitData.h"
#include "data/ePartyType.h"
#include "server/Collection.h"
#include "server/EventBook.h"
#include "server/EventBosses.h"
#include "server/Presents.h"
#include "server/QuestRuns.h"
#include "server/Replays.h"
#include "server/Rewards.h"

// How many numbered groups of columns a row holds. HitTreasures steps through them by 2 columns
// and ContentOf by 4, so a change to a column list must change those steps too.
constexpr int TREASURES = 10, CONTENTS = 5;

namespace {

// The part of the player's data that Pay reads back to tell how much gold he has now.
struct Purse {
    void Fields(FieldList& list);

    ::UserGold userGold;
};

struct Limits {
    struct Settings {
        void Fields(FieldList& list);

        // While this is 0 every skip is refused, since a count must be at least 1 and at most
        // this.
        int maxBossBattleSkipNum = 0;
    };
    void Fields(FieldList& list);

    Settings iniSetting;
};

}

FIELDS(Purse, userGold)
FIELDS(Limits::Settings, maxBossBattleSkipNum)
FIELDS(Limits, iniSetting)

EventBosses::Boss EventBosses::BossOf(int bossId)
{
    // Both ids must match, so a boss of another event is refused like one that doesn't exist.
    Query row = book.master.Query(
        "SELECT boss_id, use_ticket_num, daily_limit, oneblow_count_of_skip_condition, required_skip_ticket_count,"
        " limit_time, wave_group_id_1, clear_reward_group, event_boss_treasure_box_id_1, reward_gold_limit,"
        " reward_gold_coefficient, difficulty FROM rizuzuz_boss WHERE event_id = " +
        std::to_string(eventId) + " AND boss_id = " + std::to_string(bossId));
    if (!row.Step())
        throw Refusal("Nobody has seen this boss.");
    Boss boss;
    // These follow the SELECT above: columns 0 to 9 are whole numbers and land here in that order,
    // while 10 and 11 are read by themselves below. A new column in the middle shifts them all.
    int* columns[] = {&boss.id, &boss.price, &boss.dailyLimit, &boss.killsForSkip, &boss.ticketsForSkip, &boss.time,
                      &boss.wave, &boss.firstRewards, &boss.treasureBox, &boss.mostGold};
    for (int i = 0; i < static_cast<int>(std::size(columns)); i++)
        *columns[i] = row.GetInt(i);
    boss.goldForDamage = row.GetDouble(10);
    boss.difficulty = eRizuzuzBossDifficulity(row.GetInt(11));
    return boss;
}

// Hands out a reference into the player's page: what a caller changes through it is kept by the
// next Save. It must not be held while bosses are added to the list.
RizuzuzEventBossStatus& EventBosses::StatusOf(int bossId)
{
    for (RizuzuzEventBossStatus& boss : Own().bosses)
        if (boss.BossId == bossId)
            return boss;
    throw Refusal("Nobody has seen this boss.");
}

// The times are the victories that are wanted now: 1 for a battle, the whole count for a skip.
void EventBosses::RequireOpen(const Boss& boss, int times)
{
    bool isOpen = false;
    for (const EventStatus& event : EventBook::Running(visit.time))
        isOpen = isOpen || (event.EventId == eventId && event.Period == eEventPeriod::OPEN);
    if (!isOpen)
        throw Refusal("The event is over: its bosses have gone home.");
    const RizuzuzEventBossStatus& status = StatusOf(boss.id);
    if (!status.IsUnlocked)
        throw Refusal("This boss hasn't come yet.");
    // A limit of 0 means none. With a limit of 3 and 2 kills today, one more makes 3 and passes,
    // while a skip of 2 makes 4 and is refused. Lost tries don't count.
    if (boss.dailyLimit > 0 && status.DailyKillCount + times > boss.dailyLimit)
        throw Refusal("You can't fight this boss so often today.");
}

List<int> EventBosses::PartyThatGoes() const
{
    List<int> party = QuestRuns::PartyOf(visit.player, ePartyType::RIZUZUZ);
    if (party.IsEmpty())
        throw Refusal("Nobody is in your party.");
    return party;
}

// It tells of nobody who wasn't there, and of no more time than they had. Union bursts come when the player taps, of
// which it says nothing; so the battle can't be fought again here.
void EventBosses::RequireReport(const Boss& boss, const RizuzuzBossBattleFinishUnit& told, int remainTime) const
{
    constexpr int MILLISECONDS = 1000;
    // The boss's time is in seconds and the report in milliseconds: a limit of 90 allows up to
    // 90000 to remain.
    bool isPossible = remainTime >= 0 && remainTime <= boss.time * MILLISECONDS;
    // The party is the one that Begin wrote down, not the one the player has set up by now.
    for (const UnitHpInfo& unit : told.unitHpList)
        isPossible = isPossible && unit.hp >= 0 && Own().fight.party.Contains(unit.unitId);
    if (!isPossible)
        throw Refusal("This battle can't have ended like that.");
}

// Each try at the special boss costs more.
int EventBosses::PriceOf(const Boss& boss)
{
    if (boss.difficulty != eRizuzuzBossDifficulity::SPECIAL)
        return boss.price;
    std::string tries = std::to_string(StatusOf(boss.id).AttackNum);
    // Both ends of a range belong to it, and a negative upper end leaves it open: with 1 to 3 and
    // 4 to -1, a count of 3 finds the first row and 7 the second. Where no row fits, the price is
    // 0.
    Query row = book.master.Query(
        "SELECT use_ticket_num FROM rizuzuz_special_boss_ticket_count WHERE challenge_count_from <= " + tries +
        " AND (challenge_count_to < 0 OR challenge_count_to >= " + tries + ") ORDER BY id");
    return row.Step() ? row.GetInt(0) : 0;
}

InventoryInfo EventBosses::TicketsOf(int count)
{
    int id = book.NumberOf("SELECT boss_ticket_id FROM rizuzuz_item WHERE event_id = ", eventId);
    return {.Id = id, .Type = eInventoryType::Item, .Count = count};
}

// This just looks, so that a battle can be refused at its start; TakeTickets does the taking at
// the end.
void EventBosses::RequireTickets(const InventoryInfo& tickets) const
{
    if (Rewards::StockOf(visit.player, tickets) < tickets.Count)
        throw Refusal("You don't have enough tickets.");
}

void EventBosses::TakeTickets(InventoryInfo tickets, List<InventoryInfo>& left)
{
    // The stock may have shrunk since the battle began, so taking can still be refused here. A
    // price of 0 takes nothing, but the stock is reported all the same.
    if (tickets.Count > 0 && !Rewards::Take(visit.player, tickets))
        throw Refusal("You don't have enough tickets.");
    tickets.Stock = Rewards::StockOf(visit.player, tickets);
    left.Add(tickets);
}

// Treasures. Luck decides at the start which of them a victory opens, and at its end what they hold.

List<int> EventBosses::HitTreasures(const Boss& boss)
{
    Query row = book.master.Query("SELECT " + MasterBook::Columns("treasure_type_N, each_odds_N", TREASURES) +
                                  " FROM event_boss_treasure_box WHERE event_boss_treasure_box_id = " +
                                  std::to_string(boss.treasureBox));
    List<int> hit;
    bool hasRow = row.Step();
    // Each treasure has its own draw, so a victory may open several or none. Type 0 marks an empty
    // place. With odds of 30 a draw of 29 hits and 30 misses. The numbers kept start at 1, because
    // Open builds a column name from them.
    for (int i = 0; hasRow && i < TREASURES; i++)
        if (row.GetInt(2 * i) != 0 && Random::Global().Int(0, 100) < row.GetInt(2 * i + 1))
            hit.Add(i + 1);
    return hit;
}

// One of several things; some are any piece of equipment.
InventoryInfo EventBosses::ContentOf(int contentId)
{
    Query row = book.master.Query("SELECT " +
                                  MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N, odds_N", CONTENTS) +
                                  " FROM event_boss_treasure_content WHERE event_boss_treasure_content_id = " +
                                  std::to_string(contentId));
    if (!row.Step())
        throw DatabaseError("the master data have no treasure " + std::to_string(contentId));
    int luck = Random::Global().Int(0, 100), chosen = 0;
    // One draw is shared by all contents: each that is passed takes its odds off the luck. With
    // odds of 50, 30 and 20, a luck of 65 passes the first, leaves 15, and stops at the second as
    // 15 is below 30. The last one is taken without a test, so odds that add up to too little
    // still give something.
    while (chosen < CONTENTS - 1 && luck >= row.GetInt(4 * chosen + 3))
        luck -= row.GetInt(4 * chosen++ + 3);
    InventoryInfo reward = MasterBook::RewardIn(row, 4 * chosen);
    // An id of 0 stands for any piece of equipment, which is drawn below.
    if (reward.Id != 0)
        return reward;
    Query piece = book.master.Query("SELECT equipment_id FROM equipment_data WHERE promotion_level BETWEEN 1 AND 3"
                                    " ORDER BY random() LIMIT 1");
    if (!piece.Step())
        throw DatabaseError("the master data have no equipment for the treasure " + std::to_string(contentId));
    return {.Id = piece.GetInt(0), .Type = eInventoryType::Equip, .Count = 1, .Received = 1};
}

List<InventoryInfo> EventBosses::Open(const Boss& boss, const List<int>& treasures)
{
    List<InventoryInfo> contents;
    // What a treasure holds is drawn here, at the victory; the list from the start says just which
    // ones open.
    for (int treasure : treasures)
        contents.Add(ContentOf(book.NumberOf("SELECT event_boss_treasure_content_id_" + std::to_string(treasure) +
                                                 " FROM event_boss_treasure_box WHERE event_boss_treasure_box_id = ",
                                             boss.treasureBox)));
    return contents;
}

int EventBosses::GoldFor(const Boss& boss, int damage) const
{
    // The smaller one is chosen before the cast, so a huge product can't overflow the int. With
    // 0.5 per damage, 1001 damage gives 500.5, cut to 500, unless mostGold is lower.
    return static_cast<int>(std::min<double>(boss.mostGold, boss.goldForDamage * damage));
}

// Gold is paid for the damage even when the boss survives; everything else needs a victory. The
// caller must have set ResultType, DamageResult and the treasures of the fight before.
void EventBosses::Pay(const Boss& boss, bool isFirst, RizuzuzBossResult& answer)
{
    List<InventoryInfo> rewards;
    if (answer.ResultType > 0) {
        for (const WaveEnemyInfoList& wave : book.WavesIn({boss.wave}))
            for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
                answer.QuestRewards.AddRange(enemy.DropReward);
        answer.TreasureRewards = Open(boss, Own().fight.treasures);
        if (isFirst)
            answer.FirstClearRewards = book.RewardsOf(boss.firstRewards);
        // The three lists stay apart in the answer for display, but are given together in one go
        // with the gold.
        for (const List<InventoryInfo>* each :
             {&answer.QuestRewards, &answer.TreasureRewards, &answer.FirstClearRewards})
            rewards.AddRange(*each);
    }
    answer.AcquiredGold = GoldFor(boss, answer.DamageResult);
    rewards.Add({.Type = eInventoryType::Gold, .Count = answer.AcquiredGold});
    answer.AddPresentCount = Presents::Give(visit, rewards);
    // Read after Give, so that the sum includes the gold that was just paid.
    answer.UserGold = MakeShared<UserGold>(visit.player.Read<Purse>().userGold);
    answer.LevelInfo = MakeShared<LevelInfo>();   // nobody grows by it: its result has no place for that
}

// Some characters join once a mission is done, whether or not its reward was received.
Shared<UnitData> EventBosses::WinOver()
{
    Save();   // the missions count what is written down
    Query row = book.master.Query("SELECT unit_id, condition_mission_id FROM rizuzuz_unlock_unit_condition"
                                  " WHERE event_id = " +
                                  std::to_string(eventId));
    const List<Shared<UserMissionInfo>> missions = EventBook(visit, eventId).Missions();
    // Stops at the first character whom Welcome hands back, so one victory brings at most one.
    // Where it hands back nobody, the search goes on with the next match.
    while (row.Step())
        for (const Shared<UserMissionInfo>& mission : missions)
            if (mission->MissionId == row.GetInt(1) &&
                mission->MissionStatus != static_cast<int>(eMissionStatusType::NoClear))
                if (Shared<UnitData> unit = Welcome(visit, row.GetInt(0)))
                    return unit;
    return nullptr;
}

RizuzuzBossBattleStartReceiveParam EventBosses::Begin(int bossId)
{
    Boss boss = BossOf(bossId);
    // The special boss has rounds, which this kind of fight doesn't keep.
    if (boss.difficulty == eRizuzuzBossDifficulity::SPECIAL)
        throw Refusal("This boss fights in another way.");
    RequireOpen(boss, 1);
    RequireTickets(TicketsOf(PriceOf(boss)));
    // Comes after all checks, and an empty party throws before the assignment, so a refused start
    // leaves the earlier fight as it was. The fresh Fight also clears mode and answer, on which
    // End relies.
    Own().fight = {.bossId = bossId, .party = PartyThatGoes(), .treasures = HitTreasures(boss)};
    Save();

    RizuzuzBossBattleStartReceiveParam answer;
    // The first enemy of the wave is the boss himself; LifeOfWave takes his life from the same
    // place.
    int enemyId = book.NumberOf("SELECT enemy_id_1 FROM wave_group_data WHERE wave_group_id = ", boss.wave);
    answer.BossUnitData = book.Enemy(enemyId, "event_enemy_parameter");
    answer.LimitTime = boss.time;
    answer.HitTreasureNums = Own().fight.treasures;
    answer.BattleLogId = static_cast<int>(visit.time);
    answer.Seed = Random::Global().Int(1, std::numeric_limits<int>::max());
    Replays::Expect(visit, {answer.BattleLogId});
    return answer;
}

RizuzuzBossBattleFinishReceiveParam EventBosses::End(const RizuzuzBossBattleFinishPostParam& result)
{
    Fight& fight = Own().fight;
    // Besides a battle with another boss this catches one that a skip has replaced, since Skip
    // leaves a fight without a boss id.
    if (fight.bossId != result.bossId || fight.mode != 0)
        throw Refusal("This battle hasn't begun.");
    if (fight.answer)
        return *fight.answer;   // the first one was lost on its way
    Boss boss = BossOf(result.bossId);
    RizuzuzEventBossStatus& status = StatusOf(boss.id);
    RequireReport(boss, result.userUnit, result.remainTime);
    // Damage is measured against the life left from earlier tries, so the greatest that can be
    // told is exactly a victory.
    if (result.totalDamage < 0 || result.totalDamage > status.Hp)
        throw Refusal("The boss hadn't so much life left.");

    RizuzuzBossBattleFinishReceiveParam answer;
    // Taken before anything is paid or changed in the page, so a lack of tickets ends it here.
    TakeTickets(TicketsOf(PriceOf(boss)), answer.ItemList);
    answer.DamageResult = result.totalDamage;
    // A boss with 1000 life who lost 400 last time has 600 now; 600 damage makes this 1, and 599
    // makes it 0.
    answer.ResultType = result.totalDamage == status.Hp;
    // Whether it is the first victory must be asked before KillNum goes up below.
    Pay(boss, status.KillNum == 0, answer);
    answer.UpperLimitFlag = answer.AddPresentCount > 0;
    if (answer.ResultType > 0) {
        // No earlier try has wounded this one. It must be read before AttackNum is set back; these
        // kills are what later allow a skip.
        bool isOneBlow = status.AttackNum == 0;
        // The next one appears at once and unharmed.
        status.Hp = LifeOfWave(boss.wave);
        status.AttackNum = 0;
        status.AppearNum++;
        status.KillNum++;
        status.DailyKillCount++;
        status.OneblowKillCount += isOneBlow;
        answer.NextBoss = MakeShared<RizuzuzEventBossStatus>(status);
        // Must follow the new KillNum, as other bosses may wait for this very kill.
        answer.UnlockBosses = OpenWhoIsDue();
        answer.UnlockUnit = WinOver();
    } else {
        // The wound stays for the next try, and AttackNum rules out a kill in one blow.
        status.Hp -= result.totalDamage;
        status.AttackNum++;
    }
    // Kept with the fight, so that a repeated request gets the same answer without taking tickets
    // or paying again.
    fight.answer = MakeShared<RizuzuzBossBattleFinishReceiveParam>(answer);
    Save();
    return answer;
}

RizuzuzBossBattleSkipReceiveParam EventBosses::Skip(int bossId, int count)
{
    Boss boss = BossOf(bossId);
    RizuzuzEventBossStatus& status = StatusOf(bossId);
    // A boss whose master data name no kills or no skip tickets can't be skipped at all. Otherwise
    // he must have fallen in one blow often enough.
    if (count < 1 || count > visit.player.Read<Limits>().iniSetting.maxBossBattleSkipNum || boss.killsForSkip < 1 ||
        boss.ticketsForSkip < 1 || status.OneblowKillCount < boss.killsForSkip)
        throw Refusal("No short cut leads past this boss.");
    if (status.AttackNum > 0)
        throw Refusal("This boss has been wounded. Bring that fight to its end first.");
    RequireOpen(boss, count);

    RizuzuzBossBattleSkipReceiveParam answer;
    // Two kinds of tickets go: the event's own at the price of each battle, and the general skip
    // tickets. A price of 2 and a count of 3 take 6 of the first.
    TakeTickets(TicketsOf(PriceOf(boss) * count), answer.ItemList);
    TakeTickets({.Id = QuestDefine::SKIP_TICKET_ID, .Type = eInventoryType::Item, .Count = boss.ticketsForSkip * count},
                answer.ItemList);
    for (int i = 0; i < count; i++) {
        // Luck is drawn anew for each victory, and Pay opens what stands in the fight, so this
        // must come before it.
        Own().fight = {.treasures = HitTreasures(boss)};   // whoever has begun to fight him gives that up
        RizuzuzBossResult one;
        one.ResultType = 1;
        // Nobody has wounded him, so this is his full life, and the gold is that of a whole
        // victory.
        one.DamageResult = status.Hp;
        // It can't be the first victory: a skip needs at least one kill in one blow, and that one
        // raised KillNum too.
        Pay(boss, false, one);
        answer.QuestResultList.Add({one.TreasureRewards, one.AcquiredGold, 0, {}});
        if (!one.QuestRewards.IsEmpty())
            answer.CrushRewardList.Add({one.QuestRewards, 0, 0, {}});
        answer.AddPresentCount += one.AddPresentCount;
        answer.UserGold = one.UserGold;
    }
    for (InventoryInfo& tickets : answer.ItemList)   // there may be some among the rewards
        tickets.Stock = Rewards::StockOf(visit.player, tickets);
    answer.UpperLimitFlag = answer.AddPresentCount > 0;
    // Life and AttackNum stay, as each victory ends with a fresh boss. OneblowKillCount stays as
    // well: a skip is no blow.
    for (int* number : {&status.AppearNum, &status.KillNum, &status.DailyKillCount})
        *number += count;
    Save();
    return answer;
}
