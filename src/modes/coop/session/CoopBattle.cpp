// What the server tells of the quest's battle, for everybody alike.
#include "data/UnitParameter.h"
#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopTempData.h"

// A cleared wave keeps its place and loses its enemies, so the positions of the others don't
// shift: of three waves with the first cleared, three remain, the first one empty.
static List<CoopWaveInfo> WithoutTheDefeated(List<CoopWaveInfo> waves)
{
    for (CoopWaveInfo& wave : waves)
        if (wave.Cleared)
            wave.EnemyList.Clear();
    return waves;
}

// Keeps the order of the records. Each parameter gets a UnitData of its own, made from the
// server's record.
static List<Shared<UnitParameter>> ParametersOf(const List<UnitData>& units)
{
    List<Shared<UnitParameter>> parameters;
    for (const UnitData& unit : units)
        parameters.Add(MakeShared<UnitParameter>(MakeShared<UnitData>(unit)));
    return parameters;
}

// They all begin unharmed.
static void TakeUnits(CoopBattle& battle, const List<CoopMemberUnit>& members, const List<UnitData>& enemies)
{
    for (const CoopMemberUnit& member : members) {
        battle.UserUnit.Set(member.ViewerId, ParametersOf(member.UnitList));
        // Keyed by the unit's id, by which ParseWaveFinishTask finds the entry again when it
        // writes health and energy.
        Dictionary<int, UserCoopUnitParam> units;
        for (const Shared<UnitParameter>& unit : battle.UserUnit[member.ViewerId])
            units.Set(unit->UniqueData->Id, UserCoopUnitParam(*unit));
        CoopTempData::Instance()->UpdateUserUnitInfo(member.ViewerId, units);
    }
    battle.VsUserUnit = ParametersOf(enemies);
}

// Works for both kinds of member records, as it needs nothing but their ViewerId. The order is
// that of the server's list: members 30, 10, 20 play in just that order.
static void UpdateBattleOrder(const auto& members, bool isStart)
{
    List<int> order;
    for (const auto& member : members)
        order.Add(member.ViewerId);
    CoopTempData::Instance()->UpdateBattleOrderByServerData(order, isStart, false);
}

// The first member of the list has the first turn. An empty list leaves PlayingViewerId as it was.
void CoopBattle::ParseCoopQuestStartTask(const CoopStartReceiveParam& quest)
{
    Seed = quest.Seed;
    WaveInfo = WithoutTheDefeated(quest.WaveInfo);
    TakeUnits(*this, quest.MemberUnitList, quest.EnemyList);
    if (!quest.MemberUnitList.IsEmpty())
        PlayingViewerId = quest.MemberUnitList[0].ViewerId;
    UpdateBattleOrder(quest.MemberUnitList, true);
}

void CoopBattle::ParseWaveFinishTask(const List<CoopWaveInfo>& waves, const List<CoopMemberBattleStatus>& members)
{
    WaveInfo = WithoutTheDefeated(waves);
    // Saved before the loop can overwrite it. If 10 has played and 20 is marked with IsMyTurn,
    // this becomes 10 and PlayingViewerId 20; if nobody is marked, both are 10.
    BeforePlayingViewerId = PlayingViewerId;
    for (const CoopMemberBattleStatus& member : members) {
        if (member.IsMyTurn)
            PlayingViewerId = member.ViewerId;
        // A member or a unit that isn't known here is skipped, but the member's turn above still
        // counts.
        auto* units = CoopTempData::Instance()->CoopUnitDic.TryGet(member.ViewerId);
        for (const CoopUnitStatus& status : member.UnitStatus)
            if (UserCoopUnitParam* unit = units ? units->TryGet(status.UnitId) : nullptr) {
                unit->CurrentHp = status.CurrentHp;
                unit->Energy = status.Energy;
                unit->IsExercisedSupportSkill = status.ExerciseSupportSkill;
            }
    }
    // Judged after the loop, for the player whose turn it is now. This replaces the old value, so
    // a turn lost in the last wave doesn't carry over.
    CoopTempData::Instance()->IsTurnLost = !CoopTempData::Instance()->GetPartyUserInfo(PlayingViewerId).IsOnline();
    UpdateBattleOrder(members, false);
}

// The units must be built first: TakeUnits sets them up afresh, and the wave's status then writes
// their current health and energy over that. The other way round, the battle would resume with
// everybody unharmed.
void CoopBattle::ParseQuestResumeTask(const CoopResumeReceiveParam& quest)
{
    Seed = quest.Seed;
    TakeUnits(*this, quest.MemberUnitList, quest.EnemyList);
    ParseWaveFinishTask(quest.WaveInfo, quest.MemberBattleStatus);
}
