/*
 * Keeps the server's account of a co-op battle: who has the turn, and how the parties and the
 * enemies of each wave stand. The clients fight and report; Finish checks a report against this
 * account, takes it over within limits, passes the turn and decides the wave. TellStart gives the
 * beginning and TellNow the present state. Turn and wave aren't stored on their own but read from
 * the statuses and waves.
 */
#include "server/CoopQuest.h"

#include "core/util/Random.h"
#include "rules/UnitDamageInfo.h"
#include "server/QuestBook.h"
#include "server/UnitBook.h"

static constexpr int MAX_ENERGY = 1000, MAX_GAUGE = 3 * CoopDefine::SUPPORT_GAUGE_VALUE_COEFFICIENT;

static List<WaveEnemyInfoList> WavesOf(int questId, QuestBook& book)
{
    constexpr int WAVES = 3;
    Query row = book.master.Query("SELECT " + MasterBook::Columns("wave_group_id_N", WAVES) +
                                  " FROM cooperation_quest_data WHERE quest_id = " + std::to_string(questId));
    List<int> groups;
    if (row.Step())
        for (int i = 0; i < WAVES; i++)
            groups.Add(row.GetInt(i));
    return book.WavesIn(groups);
}

CoopQuest::CoopQuest(int questId, const List<CoopMemberUnit>& members, int battleLogId)
    : questId(questId), seed(Random::Global().Int(1, std::numeric_limits<int>::max())), battleLogId(battleLogId),
      members(members)
{
    UnitBook units;
    for (const CoopMemberUnit& member : members) {
        // The list is empty only for the first member, so he alone begins with the turn.
        CoopMemberBattleStatus status{member.ViewerId, statuses.IsEmpty(), {}};
        Dictionary<int, int> full;
        for (const UnitData& unit : member.UnitList) {
            int hp = units.HpOf(unit);
            // Kept apart from the status, for the current value falls in battle while TakeParty
            // needs the full one as its limit.
            full.Set(unit.Id, hp);
            status.UnitStatus.Add({unit.Id, hp, 0, false});
        }
        statuses.Add(status);
        fullHp.Add(member.ViewerId, full);
    }
    QuestBook book;
    List<WaveEnemyInfoList> groups = WavesOf(questId, book);
    for (const Shared<UnitData>& enemy : book.EnemiesIn(groups))
        enemies.Add(*enemy);
    for (const WaveEnemyInfoList& group : groups) {
        CoopWaveInfo wave;
        for (const WaveEnemyInfo& enemy : group.EnemyInfoList) {
            int hp = book.NumberOf("SELECT hp FROM enemy_parameter WHERE enemy_id = ", enemy.EnemyId);
            // The index starts at 1 in each wave, so two enemies with the same id can be told
            // apart in a report.
            wave.EnemyList.Add({wave.EnemyList.Count() + 1, enemy.EnemyId, hp, 0, {}});
        }
        waves.Add(wave);
    }
}

List<int> CoopQuest::Order() const
{
    List<int> viewerIds;
    for (const CoopMemberUnit& member : members)
        viewerIds.Add(member.ViewerId);
    return viewerIds;
}

int CoopQuest::PlayingViewerId() const
{
    for (const CoopMemberBattleStatus& status : statuses)
        if (status.IsMyTurn)
            return status.ViewerId;
    return 0;
}

// Counted from 1: with the first wave cleared and the second not, it gives 2. 0 means that none is
// left, and Finish takes that for the win.
int CoopQuest::CurrentWave() const
{
    for (int i = 0; i < waves.Count(); i++)
        if (!waves[i].Cleared)
            return i + 1;
    return 0;
}

CoopStartReceiveParam CoopQuest::TellStart() const { return {{}, seed, members, waves, enemies, battleLogId}; }

CoopResumeReceiveParam CoopQuest::TellNow() const
{
    CoopResumeReceiveParam now;
    now.Seed = seed;
    now.MemberBattleStatus = statuses;
    now.WaveInfo = waves;
    now.MemberUnitList = members;
    now.EnemyList = enemies;
    now.AcceptWave = CurrentWave();
    now.AcceptBattleUser = PlayingViewerId();
    return now;
}

CoopMemberBattleStatus* CoopQuest::StatusOf(int viewerId)
{
    for (int i = 0; i < statuses.Count(); i++)
        if (statuses[i].ViewerId == viewerId)
            return &statuses[i];
    return nullptr;
}

CoopUnitStatus* CoopQuest::StatusOf(int viewerId, int unitId)
{
    CoopMemberBattleStatus* member = StatusOf(viewerId);
    for (int i = 0; member && i < member->UnitStatus.Count(); i++)
        if (member->UnitStatus[i].UnitId == unitId)
            return &member->UnitStatus[i];
    return nullptr;
}

// The cast only lends the lookup to a const method; nothing is changed through it.
bool CoopQuest::HasHelped(int viewerId, int unitId) const
{
    const CoopUnitStatus* unit = const_cast<CoopQuest*>(this)->StatusOf(viewerId, unitId);
    return unit && unit->ExerciseSupportSkill;
}

// Helping is for those who wait, so the one who has the turn is passed over, as is a unit that
// nobody has.
void CoopQuest::Help(int viewerId, int unitId)
{
    if (CoopUnitStatus* unit = StatusOf(viewerId, unitId); unit && viewerId != PlayingViewerId())
        unit->ExerciseSupportSkill = true;
}

// Who isn't told of has fallen.
bool CoopQuest::TakeParty(const List<CoopUnitInfo>& party)
{
    // The whole report is checked before the first change, so one unknown unit leaves all as it
    // was.
    int viewerId = PlayingViewerId();
    for (const CoopUnitInfo& told : party)
        if (!StatusOf(viewerId, told.unit_id))
            return false;
    // All fall first, and those in the report rise again below. An empty report therefore means
    // that the whole party is lost.
    for (CoopUnitStatus& unit : StatusOf(viewerId)->UnitStatus)
        unit.CurrentHp = unit.Energy = 0;
    for (const CoopUnitInfo& told : party) {
        CoopUnitStatus* unit = StatusOf(viewerId, told.unit_id);
        // A unit may have been healed, so the limit is its full and not its current value. With
        // 1200 as full, 1500 becomes 1200 and -5 becomes 0.
        unit->CurrentHp = std::clamp(told.current_hp, 0, fullHp[viewerId][told.unit_id]);
        unit->Energy = std::clamp(told.energy, 0, MAX_ENERGY);
    }
    return true;
}

// Whom the report forgets is unharmed.
void CoopQuest::Wound(CoopWaveInfo& wave, const List<CoopUnitInfo>& told) const
{
    for (CoopWaveEnemyData& enemy : wave.EnemyList)
        for (const CoopUnitInfo& unit : told)
            if (unit.index == enemy.Index && unit.unit_id == enemy.UnitId) {
                // Unlike the party, an enemy can only lose: from 500, a report of 300 gives 300,
                // but 700 leaves 500. So the wounds last into the next try at this wave.
                enemy.CurrentHp = std::clamp(unit.current_hp, 0, enemy.CurrentHp);
                enemy.Energy = std::clamp(unit.energy, 0, MAX_ENERGY);
            }
}

// Of all waves together
void CoopQuest::Count(const CoopWaveFinishPostParam& report)
{
    for (const SupportSkillGaugeInfo& gauge : report.supportSkillGaugeList)
        if (CoopMemberBattleStatus* member = StatusOf(gauge.viewer_id))
            member->SupportSkillGauge = std::clamp(gauge.skill_gauge, 0, MAX_GAUGE);
    for (const Shared<UnitDamageInfo>& told : report.unitDamageList) {
        // Damage of a unit that isn't in this battle or below 0 is left out, but the rest of the
        // report still counts.
        if (!StatusOf(told->viewerId, told->unitId) || told->damage < 0)
            continue;
        Shared<UnitDamageInfo> known;
        for (const Shared<UnitDamageInfo>& damage : damages)
            if (damage->viewerId == told->viewerId && damage->unitId == told->unitId)
                known = damage;
        // Added in 64 bits and then capped, so 2,000,000,000 and 500,000,000 give 2,147,483,647
        // instead of overflowing. A new entry is a copy, so later sums don't reach into the
        // report.
        if (known)
            known->damage = static_cast<int>(std::min<int64_t>(int64_t(known->damage) + told->damage,
                                                               std::numeric_limits<int>::max()));
        else
            damages.Add(MakeShared<UnitDamageInfo>(*told));
    }
}

bool CoopQuest::PassTurn(const std::function<bool(int)>& isThere)
{
    int playing = 0;
    for (int i = 0; i < statuses.Count(); i++)
        if (statuses[i].IsMyTurn)
            playing = i;
    // The first round looks for somebody who is there and can fight, the second takes anybody who
    // can fight. Both start with the one who has the turn: if the second of three plays, the order
    // is second, third, first. So he keeps the turn after a won wave.
    for (bool isAnybody : {false, true})
        for (int i = 0; i < statuses.Count(); i++) {
            CoopMemberBattleStatus& next = statuses[(playing + i) % statuses.Count()];
            bool canFight = false;
            for (const CoopUnitStatus& unit : next.UnitStatus)
                canFight |= unit.CurrentHp > 0;
            if (!canFight || !(isAnybody || isThere(next.ViewerId)))
                continue;
            // Taken before it is given, for both may be the same member, who would otherwise end
            // up without it.
            statuses[playing].IsMyTurn = false;
            next.IsMyTurn = true;
            return true;
        }
    return false;
}

bool CoopQuest::Finish(const CoopWaveFinishPostParam& report, const std::function<bool(int)>& isThere)
{
    // A report that comes after the decision changes nothing and still gets true, with the result
    // as it stands.
    if (isDecided)
        return true;
    // 0 needs its own check, for CurrentWave is 0 when all is cleared, and the index below would
    // be -1. TakeParty stands last because it already changes the account.
    if (report.wave == 0 || report.wave != CurrentWave() || !TakeParty(report.unitList))
        return false;
    CoopWaveInfo& wave = waves[report.wave - 1];
    Wound(wave, report.enemyList);
    Count(report);
    wave.Cleared = true;
    for (const CoopWaveEnemyData& enemy : wave.EnemyList)
        wave.Cleared &= enemy.CurrentHp == 0;
    // Who doesn't clear the wave loses his whole party, even units he reported alive. This is what
    // makes PassTurn move on to somebody else.
    if (!wave.Cleared)
        for (CoopUnitStatus& unit : StatusOf(PlayingViewerId())->UnitStatus)
            unit.CurrentHp = 0;

    // The order matters: PassTurn moves the turn, so it mustn't run once the last wave is won, and
    // it must run before the statuses are copied into the result. If nobody is left who can fight,
    // the quest is lost.
    Decide decide = CurrentWave() == 0   ? Decide::QUEST_WIN
                    : !PassTurn(isThere) ? Decide::QUEST_LOSE
                    : wave.Cleared       ? Decide::WAVE_WIN
                                         : Decide::WAVE_LOSE;
    isDecided = true;
    result = {};
    result.MemberBattleStatus = statuses;
    result.WaveInfo = waves;
    result.BattleLogId = battleLogId;
    result.DecideType = static_cast<int>(decide);
    if (IsOver())
        result.DamageRanking = damages;
    return true;
}
