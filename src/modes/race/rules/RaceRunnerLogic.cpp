/*
 * Drives a runner through his states, one step at a time. Move first carries out a booked warp and
 * then walks or runs according to the state; Update works from that position, counts the time of
 * the state and books the next one. On entering a state, enterState sets stateCount back and
 * starts what is seen and heard. In the race, updateRun reckons the speed and looks for a hurdle,
 * React chooses the answer, and attack, damage, jump and warp lead back to Run until the goal is
 * passed. Views and sounds never feed back into position or rank.
 */
#include "modes/race/rules/RaceRunnerLogic.h"

#include "modes/race/rules/RaceFieldLogic.h"
#include "modes/race/rules/RaceHurdleLogic.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundTables.h"

using State = eRaceRunnerState;
using Weapon = SystemIdDefine::eWeaponMotionType;

constexpr Vector2 EFFECT_OFFSET{0, 20};   // effects are seen so far above the ground

// The count of updates in Attack at which the blow lands; weapons without a case of their own take
// frames.sword.
static int AttackFrameOf(Weapon weapon, const RaceRunnerSpecData::RunnerAttackFrame& frames)
{
    switch (weapon) {
    case Weapon::KNUCKLE: return frames.knuckle;
    case Weapon::SHORTSWORD: return frames.shortSword;
    case Weapon::AX: return frames.axe;
    case Weapon::LONGSWORD: return frames.longSword;
    case Weapon::SPEAR: return frames.spear;
    case Weapon::WAND:
    case Weapon::WAND_KIMONO: return frames.wand;
    case Weapon::ARROW: return frames.arrow;
    case Weapon::DAGGER: return frames.dagger;
    case Weapon::LONGSWORD_2: return frames.longSword2;
    default: return frames.sword;
    }
}

static bool IsSlashing(Weapon weapon)
{
    return weapon == Weapon::SHORTSWORD || weapon == Weapon::SWORD || weapon == Weapon::LONGSWORD ||
           weapon == Weapon::LONGSWORD_2;
}

RaceRunnerLogic::RaceRunnerLogic(int rail, const RaceCourse& course)
    : EntityLogic(eRaceObjectKind::Runner, rail, course.track->railInfos[rail].Start(), course.runner->width),
      course(course), spec(*course.runner), character(course.characters[rail]), defaultMaxMoveSpeed(spec.maxMoveSpeed),
      startPos(pos), goalX(pos.x + course.track->railLength),
      attackFrame(AttackFrameOf(character.weapon, spec.attackFrame))
{
    // Set directly, not booked, so enterState doesn't run and neither field nor view is touched
    // during construction.
    currentState = State::Idle;
}

bool RaceRunnerLogic::IsExistBuff(const char* code) const
{
    for (const RaceBuff<float>& timer : maxMoveSpdBuffTimers)
        if (timer.code == code)
            return true;
    return false;
}

// Walks

void RaceRunnerLogic::setupTargetPos(Vector2 from, Vector2 to)
{
    fromPos = from;
    targetPos = to;
    float length = (to - from).Length();
    targetDir = length > 0 ? (to - from) * (1 / length) : Vector2{};
}

void RaceRunnerLogic::bookWarp(Vector2 to)
{
    willWarpPos = to;
    isWillWarp = true;
}

void RaceRunnerLogic::checkArrived(State next)
{
    // The entrance walk takes 7.5 a step and the circle is almost 12 across, so it can't be
    // stepped over: from 7 before the target he comes to 0.5 behind it, which is close enough. The
    // warp then puts him exactly on the spot.
    constexpr float CLOSE = 6;
    if ((targetPos - pos).Length() >= CLOSE)
        return;
    bookWarp(targetPos);
    bookChangeState(next);
}

void RaceRunnerLogic::StartPerformance(Vector2 from, Vector2 to)
{
    bookChangeState(State::StartPerformance);
    bookWarp(from);
    setupTargetPos(from, to);
}

void RaceRunnerLogic::GoRaceStartPos()
{
    setupTargetPos(pos, startPos);
    bookChangeState(State::GoRaceStartPos);
}

void RaceRunnerLogic::GoAwardsPlace(Vector2 target)
{
    bookChangeState(State::GoAwardsPlace);
    setupTargetPos(pos, target);
}

void RaceRunnerLogic::Move()
{
    constexpr float ENTRANCE_SPEED = 7.5f;
    // exchange uses up the booking, so a warp happens once; in Run he also goes on by moveSpeed in
    // the same step.
    if (std::exchange(isWillWarp, false))
        pos = willWarpPos;
    auto onTheWay = [this](float weight) { return fromPos * (1 - weight) + targetPos * weight; };
    switch (CurrentState()) {
    case State::StartPerformance:
        pos = pos + targetDir * ENTRANCE_SPEED;
        break;
    case State::GoRaceStartPos:
        pos = onTheWay(course.runnerRaceStartPosWeight);
        break;
    case State::GoAwardsPlace:
        pos = onTheWay(course.runnerAwardsPosWeight);
        break;
    case State::Run:
    // Hurdles aren't looked for during a jump, and moveSpeed stays as the last update in Run left
    // it.
    case State::Jump:
        pos.x += moveSpeed;
        break;
    default:
        break;
    }
}

// The player's choice

void RaceRunnerLogic::SelectedConfirm()
{
    bookChangeState(State::SelectedConfirm);
    View().PlayVoice(eVoiceType::BATTLE_START, false);
}

// The race

void RaceRunnerLogic::Run()
{
    bookWarp(startPos);
    bookChangeState(State::Run);
    View().PlayVoice(eVoiceType::WAVE_START, false);
}

void RaceRunnerLogic::Update()
{
    runningDistance = pos.x - startPos.x;
    // Done in every state, so boosts and mud run out even while he fights or stands still. It also
    // has to come before updateRun, which aims at maxMoveSpeed.
    maxMoveSpeed = RaceFunc::CalculateBuff(maxMoveSpdBuffTimers, defaultMaxMoveSpeed);
    switch (CurrentState()) {
    case State::StartPerformance: return checkArrived(State::ArrivedSelectedPos);
    case State::GoRaceStartPos: return checkArrived(State::Ready);
    case State::GoAwardsPlace: return checkArrived(State::ReadyAwards);
    case State::Run: return updateRun();
    case State::Attack: return updateAttack();
    case State::WarpGateEnter: return updateWarp();
    case State::Damage:
        if (CountTo(spec.damageStateTime))
            bookChangeState(State::Run);
        return;
    case State::Jump:
        if (CountTo(spec.jumpStateTime))
            bookChangeState(State::Run);
        return;
    case State::WarpGateExit:
        if (CountTo(spec.warpGateExitStateTime))
            bookChangeState(State::Run);
        return;
    default:
        return;
    }
}

void RaceRunnerLogic::updateRun()
{
    constexpr float RADIANS_PER_DEGREE = 0.017453292f;
    // The goal comes before the hurdles, so none is met behind the line. Runners who pass in the
    // same step get their ranks in the order in which they are updated.
    if (pos.x > goalX) {
        bookChangeState(State::Goal);
        if (raceRank == 0)
            raceRank = field->ReportRaceResult();
        return;
    }
    if (arriveMaxSpeedCount < spec.arriveMaxSpeedTime)
        arriveMaxSpeedCount++;
    float part = spec.arriveMaxSpeedTime > 0
                     ? static_cast<float>(arriveMaxSpeedCount) / static_cast<float>(spec.arriveMaxSpeedTime)
                     : 1;
    // A quarter of a sine: quick at first, then gently up to the limit. Half the time gives the
    // sine of 45 degrees, about 0.707, so from 0 towards 5 he does 3.54; from 5 towards 2 the same
    // formula slows him to 2.88.
    float reached = std::sin(part * 90 * RADIANS_PER_DEGREE);
    moveSpeed = std::max(firstSpeed + reached * (maxMoveSpeed - firstSpeed), spec.limitMinMoveSpeed);

    const List<Shared<RaceHurdleLogic>>& hurdles = field->HurdlesOf(RailNum());
    // The first in the list that he meets ends the search, so one update answers one hurdle at
    // most.
    for (int i = 0; i < hurdles.Count(); i++)
        if (hurdles[i]->IsCollision() && Meets(*hurdles[i]))
            return React(hurdles[i]);
}

// Apart from mud, these tests have no far edge: a hurdle that he has passed would still be met. It
// is isCollision, cleared by the hit, or the hurdle's removal that ends it.
bool RaceRunnerLogic::Meets(const RaceHurdleLogic& hurdle) const
{
    constexpr float GATE_REACH = 20;
    float x = hurdle.Pos().x;
    switch (hurdle.HurdleKind()) {
    case eHurdleKind::Enemy: return pos.x + spec.attackLength > x;
    case eHurdleKind::JumpOverTrap: return pos.x + halfWidth > x - hurdle.HalfWidth();
    case eHurdleKind::WarpGate: return pos.x + GATE_REACH > x;
    case eHurdleKind::SpeedTerritory:
        return x - hurdle.HalfWidth() < pos.x + halfWidth && pos.x - halfWidth < x + hurdle.HalfWidth();
    default: return pos.x + halfWidth > x;
    }
}

void RaceRunnerLogic::React(const Shared<RaceHurdleLogic>& hurdle)
{
    eHurdleKind kind = hurdle->HurdleKind();
    // An enemy is hurt only when the blow lands in updateAttack. Mud stays as it is and lends its
    // buff anew with each update in which he meets it.
    if (kind != eHurdleKind::Enemy && kind != eHurdleKind::SpeedTerritory)
        field->BookDamage(hurdle);
    switch (kind) {
    case eHurdleKind::Enemy:
        attackTarget = hurdle;
        return bookChangeState(State::Attack);
    case eHurdleKind::Trap:
        return bookChangeState(State::Damage);
    case eHurdleKind::JumpOverTrap:
        return bookChangeState(State::Jump);
    case eHurdleKind::WarpGate:
        bookWarpPos = {hurdle->WarpPointX(), startPos.y};
        return bookChangeState(State::WarpGateEnter);
    case eHurdleKind::AccelBoard:
    case eHurdleKind::SpeedTerritory:
        return buffSpeed(hurdle->Buff());
    }
}

void RaceRunnerLogic::updateAttack()
{
    stateCount++;
    // The target is given up with the blow, so it lands once. With an attackFrame no later than
    // attackStateTime it comes before he runs on.
    if (stateCount == attackFrame && attackTarget) {
        Vector2 place = attackTarget->Pos() + EFFECT_OFFSET;
        View().PlayWeaponSe();
        field->BookEffect(eEffectKind::Hit, RailNum(), place);
        if (IsSlashing(character.weapon))
            field->BookEffect(eEffectKind::Slash, RailNum(), place);
        field->BookDamage(std::exchange(attackTarget, nullptr));
    } else if (stateCount > spec.attackStateTime) {
        bookChangeState(State::Run);
    }
}

void RaceRunnerLogic::updateWarp()
{
    if (!CountTo(spec.warpGateEnterStateTime))
        return;
    bookWarp(bookWarpPos);
    bookChangeState(State::WarpGateExit);
    View().PlaySe(eSE::RACE_WARP);
}

// He speeds up or slows down from where he is.
void RaceRunnerLogic::resetMoveSpeed()
{
    arriveMaxSpeedCount = 0;
    firstSpeed = moveSpeed;
}

void RaceRunnerLogic::buffSpeed(RaceBuff<float> buff)
{
    // Called when the buff runs out, so that he eases back to his own speed instead of jumping to
    // it. The timers are his own, so he outlives them.
    buff.action = [this] { resetMoveSpeed(); };
    RaceFunc::AddBuffTimer(maxMoveSpdBuffTimers, std::move(buff));
    resetMoveSpeed();
}

void RaceRunnerLogic::SetupMaxMoveSpeed(float value)
{
    resetMoveSpeed();
    // The floor of 1 is for the base alone; mud may still pull maxMoveSpeed below it, and
    // limitMinMoveSpeed then holds the speed up in updateRun.
    defaultMaxMoveSpeed = std::max(value, 1.0f);
}

void RaceRunnerLogic::enterState(State state)
{
    using enum eSkeletonCharacterAnimeId;
    stateCount = 0;
    switch (state) {
    case State::StartPerformance:
        return View().ChangeAnime(NO_WEAPON_RUN, true);
    case State::ArrivedSelectedPos:
        return View().ChangeAnime(NO_WEAPON_IDLE, true);
    case State::SelectedConfirm:
        View().ChangeAnime(NO_WEAPON_JOY_SHORT, false);
        return View().PlaySe(eSE::RACE_CHARA_SELECT);
    case State::GoRaceStartPos:
        View().ChangeAnime(NO_WEAPON_RUN, true);
        return View().StopCursorAnim();
    case State::Idle:
        return View().ChangeAnime(IDLE, true);
    case State::Ready:
        return View().ChangeAnime(STAND_BY, false);
    case State::Run:
        arriveMaxSpeedCount = 0;
        // Each return to Run, after a jump too, speeds up from 0 again, though never below
        // limitMinMoveSpeed.
        firstSpeed = 0;
        return View().ChangeAnime(RUN, true);
    case State::Attack:
        View().ChangeAnime(ATTACK, false);
        return View().PlayVoice(eVoiceType::ATTACK, true);
    case State::Damage:
        field->BookEffect(eEffectKind::Hit, RailNum(), pos + EFFECT_OFFSET);
        View().ChangeAnime(DAMEGE, false);
        return View().PlayVoice(eVoiceType::DAMAGE, true);
    case State::Jump:
        View().ChangeAnime(RUN_JUMP, false);
        View().PlayNoteEffect();
        View().PlaySe(eSE::RACE_JUMP);
        return View().PlayVoice(eVoiceType::ATTACK, true);
    case State::Goal:
        View().ChangeAnime(JOY_SHORT, false);
        View().OnRankSprite();
        return View().PlaySe(eSE::RACE_GOAL_POSE);
    case State::GoAwardsPlace:
        View().ChangeAnime(RUN, true);
        return View().FlipSkeleton(targetDir.x < 0);
    case State::ReadyAwards:
        return View().ChangeAnime(IDLE_STAND_BY, true);
    case State::Awards:
        View().OffSkeleton();
        return View().PlayVoice(eVoiceType::WIN, true);
    case State::WarpGateEnter:
        View().ChangeAnime(IDLE, true);
        View().FadeOut(spec.warpGateEnterStateTime);
        field->BookEffect(eEffectKind::Warp, RailNum(), pos);
        return View().PlayVoice(eVoiceType::ATTACK, true);
    case State::WarpGateExit:
        View().ChangeAnime(IDLE, true);
        View().FadeIn(spec.warpGateExitStateTime);
        field->BookEffect(eEffectKind::Warp, RailNum(), pos);
        return View().PlayNoteEffect();
    }
}

void RaceRunnerLogic::exitState(State state)
{
    if (state == State::Goal)
        View().OffUiPanel();
    if (state == State::Run)
        View().EndRun();
}
