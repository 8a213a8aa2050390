// The special boss of a story event fights in several rounds, each with its own aim. One start brings them all, and
// one end tells of those that were fought; so everything that it claims is compared with what could have happened.
#include "data/RizuzuzDefine.h"
#include "server/EventBosses.h"
#include "server/Replays.h"

using Purpose = eRizuzuzSpecialPurpose;

// Reads the rounds anew at each call. Their order by mode matters: EndSpecial takes the last one
// for the final round.
List<EventBosses::Round> EventBosses::Rounds()
{
    Query row = book.master.Query(
        "SELECT mode, purpose_type, purpose_count, trigger_hp, wave_group_id FROM rizuzuz_special_battle "
        "WHERE event_id = " +
        std::to_string(eventId) + " ORDER BY mode");
    List<Round> rounds;
    while (row.Step()) {
        Round round{row.GetInt(0), row.GetInt(1), row.GetInt(2), row.GetInt(3), {}};
        // All waves of the group are put into one list. Its first enemy is the boss for IsWon and
        // EndSpecial, so a round needs at least one.
        for (const WaveEnemyInfoList& wave : book.WavesIn({row.GetInt(4)}))
            for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
                round.enemies.Add(
                    {.unitId = enemy.EnemyId,
                     .hp = book.NumberOf("SELECT hp FROM event_enemy_parameter WHERE enemy_id = ", enemy.EnemyId),
                     .order = book.NumberOf("SELECT \"order\" FROM rizuzuz_special_enemy WHERE enemy_id = ",
                                            enemy.EnemyId)});
        rounds.Add(round);
    }
    return rounds;
}

EventBosses::Round EventBosses::RoundOf(int mode)
{
    for (const Round& round : Rounds())
        if (round.mode == mode)
            return round;
    throw Refusal("This boss has no such round.");
}

static Shared<EventEnemyInfo> Unharmed(int mode, const List<EventSpecialEnemyUnit>& enemies)
{
    auto round = MakeShared<EventEnemyInfo>();
    round->enemyUnit = enemies;
    round->mode = mode;
    return round;
}

// The one with which the next battle begins
EventEnemyInfo& EventBosses::CurrentRound()
{
    // Made when first asked for: the way begins at mode 1 with everybody at full life. Nothing is
    // saved here; that is left to the caller.
    if (!Own().round)
        Own().round = Unharmed(1, RoundOf(1).enemies);
    return *Own().round;
}

Shared<SpecialBattleInfo> EventBosses::TellSpecial()
{
    // Asked first, because CurrentRound would refuse an event that has no round 1.
    if (Rounds().IsEmpty())
        return nullptr;
    const EventEnemyInfo& round = CurrentRound();
    auto info = MakeShared<SpecialBattleInfo>();
    for (const EventSpecialEnemyUnit& enemy : round.enemyUnit)
        info->EnemyUnit.Add({.viewerId = 0, .unitId = enemy.unitId, .hp = enemy.hp});
    info->EnemyPoint = round.enemyPoint;
    info->Mode = round.mode;
    return info;
}

RizuzuzSpecialBattleStartReceiveParam EventBosses::BeginSpecial(const RizuzuzSpecialBattleStartPostParam& request)
{
    Boss boss = BossOf(request.bossId);
    if (boss.difficulty != eRizuzuzBossDifficulity::SPECIAL || request.mode != CurrentRound().mode)
        throw Refusal("This boss is waiting for you in another round.");
    RequireOpen(boss, 1);
    // Here he must only have the tickets. EndSpecial takes them, once the battle is reported.
    RequireTickets(TicketsOf(PriceOf(boss)));
    // Replaces the whole fight. So the answer kept from the last one is gone, and EndSpecial will
    // work out a new one.
    Own().fight = {
        .bossId = boss.id, .mode = request.mode, .party = PartyThatGoes(), .treasures = HitTreasures(boss)};
    Save();

    RizuzuzSpecialBattleStartReceiveParam answer;
    answer.HitTreasureNums = Own().fight.treasures;
    answer.LimitTime = boss.time;
    answer.BattleLogId = static_cast<int>(visit.time);
    for (const Round& round : Rounds()) {
        // The round he is in goes on with the losses it has; the others are sent unharmed. It is
        // copied, so that the seed below doesn't get into the saved round.
        auto info = round.mode == request.mode ? MakeShared<EventEnemyInfo>(CurrentRound())
                                               : Unharmed(round.mode, round.enemies);
        info->seed = Replays::SeedOf(answer.BattleLogId + round.mode);
        answer.EnemyInfo.Add(info);
    }
    Replays::Expect(visit, {answer.BattleLogId});
    return answer;
}

// Who isn't in the list counts as fallen.
static int LifeOf(const List<EventSpecialEnemyUnit>& enemies, int unitId)
{
    for (const EventSpecialEnemyUnit& enemy : enemies)
        if (enemy.unitId == unitId)
            return enemy.hp;
    return 0;
}

// By its aim, or because the boss has lost so much that he changes his mind
bool EventBosses::IsWon(const Round& round, const EventEnemyInfo& told)
{
    const EventSpecialEnemyUnit& boss = round.enemies[0];
    int64_t left = LifeOf(told.enemyUnit, boss.unitId);
    // triggerHp is a percentage of full life. With 5000 hp and a trigger of 30 the boss gives in
    // at 1499 (149900 < 150000), but not at 1500. The products need 64 bits, as an int could
    // overflow.
    if (left == 0 || left * 100 < int64_t(boss.hp) * round.triggerHp)
        return true;
    bool hasPoints = Purpose(round.purpose) == Purpose::GET_POINT && told.enemyPoint >= round.points;
    bool isBossAlone = true;
    for (const EventSpecialEnemyUnit& enemy : round.enemies)
        isBossAlone = isBossAlone && (enemy.unitId == boss.unitId || LifeOf(told.enemyUnit, enemy.unitId) == 0);
    return hasPoints || (Purpose(round.purpose) == Purpose::DEFEAT_OTHERS && isBossAlone);
}

// Everybody who was there, with no more life than he may have
static bool IsComplete(const List<EventSpecialEnemyUnit>& told, const List<EventSpecialEnemyUnit>& unharmed)
{
    // The counts are compared first, which keeps the index inside both lists. The order has to be
    // the same as well.
    bool isComplete = told.Count() == unharmed.Count();
    for (int i = 0; isComplete && i < told.Count(); i++)
        isComplete = told[i].unitId == unharmed[i].unitId && told[i].hp >= 0 && told[i].hp <= unharmed[i].hp;
    return isComplete;
}

// For those who have fallen there
int EventBosses::PointsIn(const EventEnemyInfo& told)
{
    int points = 0;
    for (int enemyId : told.killOrder)
        points += book.NumberOf("SELECT enemy_point FROM rizuzuz_special_enemy WHERE mode = " +
                                    std::to_string(told.mode) + " AND enemy_id = ",
                                enemyId);
    return points;
}

// He has fought round after round, and has won all but the last.
void EventBosses::RequirePossible(const RizuzuzSpecialBattleFinishPostParam& result)
{
    // The first round told goes on from the saved one, so its points count on from there.
    int mode = Own().fight.mode, points = CurrentRound().enemyPoint;
    // A battle begun in mode 2 and ended in mode 4 must tell of 4 - 2 + 1 = 3 rounds. This also
    // means that the list isn't empty, which EndSpecial needs for its last entry.
    bool isPossible = result.mode >= mode && result.mode - mode + 1 == result.enemyInfo.Count();
    for (const Shared<EventEnemyInfo>& told : result.enemyInfo) {
        isPossible = isPossible && told->mode == mode++;
        if (!isPossible)
            break;
        Round round = RoundOf(told->mode);
        // Points stop at the round's aim: 80 and another 30 make 100 where 100 are asked for. The
        // report must name just that sum.
        points = std::min(points + PointsIn(*told), round.points);
        isPossible = IsComplete(told->enemyUnit, round.enemies) && told->enemyPoint == points &&
                     (told->mode == result.mode || IsWon(round, *told));
        points = 0;   // each round has its own
    }
    if (!isPossible)
        throw Refusal("This battle can't have ended like that.");
}

RizuzuzSpecialBattleFinishReceiveParam EventBosses::EndSpecial(const RizuzuzSpecialBattleFinishPostParam& result)
{
    Fight& fight = Own().fight;
    // Mode 0 is a fight that was never begun or was given up.
    if (fight.bossId != result.bossId || fight.mode == 0)
        throw Refusal("This battle hasn't begun.");
    // A report that comes twice gets the first answer again, and neither takes tickets nor pays a
    // second time.
    if (fight.specialAnswer)
        return *fight.specialAnswer;
    Boss boss = BossOf(result.bossId);
    RequireReport(boss, result.userUnit, result.remainTime);
    RequirePossible(result);
    RizuzuzEventBossStatus& status = StatusOf(boss.id);
    const EventEnemyInfo& last = *result.enemyInfo.Last();
    Round round = RoundOf(result.mode);

    RizuzuzSpecialBattleFinishReceiveParam answer;
    TakeTickets(TicketsOf(PriceOf(boss)), answer.ItemList);
    // Needs the saved round as it was before this battle, so it stands before Own().round is
    // replaced. A later round may leave the boss more life than he had at the start: 500 before
    // and 2000 now count as 0.
    answer.DamageResult = std::max(0, CurrentRound().enemyUnit[0].hp - last.enemyUnit[0].hp);   // by all rounds
    answer.ResultType = result.mode == Rounds().Last().mode && IsWon(round, last);
    // KillNum is still the old one here, so Pay learns whether he had never won before. It must be
    // raised only afterwards.
    Pay(boss, status.KillNum == 0, answer);
    status.AttackNum++;
    status.KillNum += answer.ResultType;
    // After a victory the final round waits again at full life. Otherwise the next battle begins
    // where this one stopped, with the points and losses told.
    Own().round = answer.ResultType > 0 ? Unharmed(result.mode, round.enemies) : MakeShared<EventEnemyInfo>(last);
    status.Hp = CurrentRound().enemyUnit[0].hp;
    if (answer.ResultType > 0)
        answer.UnlockUnit = WinOver();
    fight.specialAnswer = MakeShared<RizuzuzSpecialBattleFinishReceiveParam>(answer);
    Save();
    return answer;
}

void EventBosses::GiveUp()
{
    // Only the fight is forgotten. The round keeps what earlier battles did to it, and no tickets
    // are taken.
    Own().fight = {};
    Save();
}
