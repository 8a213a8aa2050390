/*
 * Gives each hurdle on a rail its answer to a hit and the speed change that it lends. Runners book
 * the hit; the life cycle calls TakeDamage after the updates, and from then on isCollision tells
 * them whether the hurdle still counts. An enemy goes through a few states of its own and is in
 * the way only while it stands idle.
 */
#include "modes/race/rules/RaceHurdleLogic.h"

#include "modes/race/rules/RaceFieldLogic.h"
#include "skeleton/SkeletonDefine.h"

eRaceObjectKind RaceHurdleLogic::ObjectOf(eHurdleKind kind)
{
    using enum eRaceObjectKind;
    // Indexed by the kind's number, so the order has to follow eHurdleKind.
    constexpr eRaceObjectKind KINDS[] = {Enemy, Trap, JumpOverTrap, WarpGate, AccelBoard, SpeedTerritory};
    return KINDS[static_cast<int>(kind)];
}

RaceHurdleLogic::RaceHurdleLogic(int rail, Vector2 pos, const RaceHurdleSpecData& spec)
    : RaceObjectLogic(ObjectOf(spec.kind), rail, pos, spec.width), spec(spec)
{
}

Shared<RaceHurdleLogic> RaceHurdleLogic::Make(int rail, Vector2 pos, const RaceHurdleSpecData& spec)
{
    if (spec.kind == eHurdleKind::Enemy)
        return MakeShared<RaceEnemyLogic>(rail, pos, spec);
    return MakeShared<RaceHurdleLogic>(rail, pos, spec);
}

RaceBuff<float> RaceHurdleLogic::Buff() const
{
    bool isBoard = spec.kind == eHurdleKind::AccelBoard;
    // The runner fills in the empty action in buffSpeed. Board and mud have codes of their own, so
    // one doesn't lengthen the other.
    return {isBoard ? RaceDefine::BUFF_CODE_MAX_MOVE_SPD_UP : RaceDefine::BUFF_CODE_MAX_MOVE_SPD_DOWN, spec.time,
            spec.addMoveSpeed, nullptr};
}

void RaceHurdleLogic::Start()
{
    if (spec.kind == eHurdleKind::WarpGate)
        field->BookObj(MakeShared<RaceWarpGateExitLogic>(RailNum(), Vector2{WarpPointX(), pos.y}));
}

// A stone breaks; others stay, but nobody meets them any more.
void RaceHurdleLogic::TakeDamage()
{
    if (spec.kind == eHurdleKind::Trap) {
        isWillRemove = true;
        field->BookEffect(eEffectKind::StoneCrush, RailNum(), pos);
    } else {
        isCollision = false;
    }
}

// With maxHp 2 the first hit leaves 1 and gives Damage, the second leaves 0 and gives Dead.
void RaceEnemyLogic::TakeDamage() { bookChangeState(--hp < 1 ? eRaceEnemyState::Dead : eRaceEnemyState::Damage); }

// Who has been hit lets the others pass until it stands again.
void RaceEnemyLogic::enterState(eRaceEnemyState state)
{
    using enum eSkeletonCharacterAnimeId;
    constexpr int FADE_AWAY_STATE_TIME = 15;
    isCollision = state == eRaceEnemyState::Idle;
    stateCount = 0;
    switch (state) {
    case eRaceEnemyState::Idle: return View().ChangeAnime(IDLE, true);
    case eRaceEnemyState::Damage: return View().ChangeAnime(DAMEGE, false);
    case eRaceEnemyState::Dead: return View().ChangeAnime(DIE, false);
    case eRaceEnemyState::FadeAway: return View().FadeOut(FADE_AWAY_STATE_TIME);
    }
}

void RaceEnemyLogic::Update()
{
    constexpr int STATE_TIMES[] = {0, 10, 30, 15};
    auto state = static_cast<int>(CurrentState());
    // Idle isn't counted. Damage waits for ten updates and books Idle on the eleventh.
    if (CurrentState() == eRaceEnemyState::Idle || ++stateCount <= STATE_TIMES[state])
        return;
    switch (CurrentState()) {
    case eRaceEnemyState::Damage: return bookChangeState(eRaceEnemyState::Idle);
    case eRaceEnemyState::Dead: return bookChangeState(eRaceEnemyState::FadeAway);
    default: isWillRemove = true;
    }
}
