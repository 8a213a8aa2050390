/*
 * Runs the states in which a character acts alone: idling, walking, being carried and put down,
 * appearing and disappearing. Init starts a motion, Update waits for time or animation to run out
 * and then asks the character for another state, and After settles what must hold once the state
 * is left. The walking states share one cycle: BeginStep fixes a start and a vector,
 * updateCommonBefore moves along it and changes the cell at its end, updateCommonAfter counts the
 * route down. WaitOn is called for the cell he gives up and WaitOff for the one he ends on, so
 * both depend on charaIns.Pos being current.
 */
#include "modes/room/character/RoomStateChara.h"

#include "core/util/Random.h"
#include "engine/scene/World.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"

#include <algorithm>

using Anime = eSkeletonCharacterAnimeId;

static constexpr int CARRIED_DEPTH = 7001;   // before all that stands, and before carried furniture

RoomStateCharaBase::RoomStateCharaBase(RoomCharacter& charaIns)
    : charaIns(charaIns), mapDataMgr(*RoomMapDataManager::Instance())
{
}

void RoomStateCharaWait::Init()
{
    waitTime = Random::Global().Float(WAIT_TIME_MIN, WAIT_TIME_MAX);
    charaIns.PlayIdol();
}

void RoomStateCharaWait::Update()
{
    // The time only runs in frames in which RunAIEvent returns false, because the subtraction
    // stands behind the &&.
    if (!charaIns.RunAIEvent() && (waitTime -= World::Current().DeltaTime()) <= 0)
        charaIns.ChangeWaitAI();
}

void RoomStateCharaWalk::searchRoute(RoomPos trgPos, bool isRunning, bool isEscape)
{
    targetPos = trgPos;
    isRun = isRunning;
    waitTimeMax = isRun ? RoomDefine::ANIMETIME_CHARA_MOVE_RUN : RoomDefine::ANIMETIME_CHARA_MOVE;
    charaIns.Route().SearchRoute(trgPos, isEscape);
    // The route is counted downwards and index 0 is its last cell. A start of 2 visits cells 2, 1
    // and 0; a negative start means there is no step to take.
    moveCount = charaIns.Route().GetMoveCountMax();
    BeginStep();
}

// He begins where he is: he may have turned round between two cells. Without a route he goes back to his own.
void RoomStateCharaWalk::BeginStep()
{
    waitTime = 0;
    animationStartPos = charaIns.sceneObject->LocalPosition().XY();
    // The vector first leads back to the point of his own cell, and the step is added to that. If
    // he starts 10 units to the right of it, the sum holds -10 in x, so he still ends exactly on
    // the next cell.
    moveVec = RoomUtil::FloorPosToVec2(charaIns.Pos) - animationStartPos;
    // Without a route the motion is picked from the signs of the way back: (-5, 3) gives Up, (-5,
    // -3) Left, (5, 3) Right and (5, -3) Down. The result of Play isn't added there, since moveVec
    // is already the whole way.
    if (moveCount >= 0)
        moveVec = moveVec + (isRun ? charaIns.Move().PlayRun(getMoveType()) : charaIns.Move().Play(getMoveType()));
    else if (!IsOnCell())
        charaIns.Move().Play(moveVec.x < 0 ? moveVec.y > 0 ? eRoomCharaMove::Up : eRoomCharaMove::Left
                             : moveVec.y > 0 ? eRoomCharaMove::Right
                                             : eRoomCharaMove::Down);
}

bool RoomStateCharaWalk::IsOnCell() const
{
    // One unit of tolerance, because a position reached by interpolation need not match the cell's
    // point exactly.
    return (charaIns.sceneObject->LocalPosition().XY() - RoomUtil::FloorPosToVec2(charaIns.Pos)).Length() < 1;
}

void RoomStateCharaWalk::updateMovePos()
{
    // The clamp makes the last fraction exactly 1, so a long frame can't carry him past the cell.
    // In a step of 0.5 seconds, 0.48 plus a frame of 0.03 counts as 0.5.
    waitTime = std::min(waitTime + World::Current().DeltaTime(), waitTimeMax);
    charaIns.sceneObject->SetLocalPosition(animationStartPos + moveVec * (waitTime / waitTimeMax));
    charaIns.UpdateDepth();
}

bool RoomStateCharaWalk::updateCommonBefore()
{
    // Catches a target that is the cell he already stands on, where no step is needed.
    if (charaIns.Pos == targetPos && IsOnCell()) {
        finishMove();
        return false;
    }
    updateMovePos();
    if (waitTime < waitTimeMax)
        return false;
    // This step only led back to his own cell, so there is no route cell to enter. If his cell is
    // the target, the check at the top finishes the walk at the next Update; otherwise he gives
    // up.
    if (moveCount < 0) {
        if (charaIns.Pos != targetPos)
            charaIns.ChangeWaitAI();
        return false;
    }
    // The order matters: the old cell must be handled before Pos is overwritten, and the new one
    // after it.
    mapDataMgr.WaitOn(charaIns.Pos);
    charaIns.Pos = charaIns.Route().GetRoutePos(moveCount);
    mapDataMgr.WaitOff(charaIns.Pos);
    return true;
}

void RoomStateCharaWalk::updateCommonAfter()
{
    if (--moveCount < 0)
        finishMove();
    else
        BeginStep();
}

void RoomStateCharaWalk::Init()
{
    mapDataMgr.WaitOn(charaIns.Pos);
    searchRoute(charaIns.Route().GetRandomCanMovePos(), false, charaIns.IsFrontDepth());
}

void RoomStateCharaWalk::Update()
{
    // Events are asked for only when a cell has just been reached, so one that is accepted finds
    // him on a cell and not between two.
    if (updateCommonBefore() && !charaIns.RunAIEvent())
        updateCommonAfter();
}

void RoomStateCharaWalk::After()
{
    mapDataMgr.WaitOff(charaIns.Pos);
    // The cast also matches classes derived from the walk, such as the escape. Their BeginStep
    // starts from his present position, so snapping him to the cell here would make him jump.
    if (dynamic_cast<RoomStateCharaWalk*>(charaIns.GetState(charaIns.NextState())))
        return;   // he walks on from where he is
    charaIns.sceneObject->SetLocalScale(RoomDefine::SCAL_FORWARD_X);
    charaIns.SetPosFloor(charaIns.Pos);
}

// Whatever he did with others ends when his cell isn't free.
void RoomStateCharaEscapeWalk::Init()
{
    charaIns.CheckEnableContinueEvent();
    mapDataMgr.WaitOn(charaIns.Pos);
    RoomRoute& route = charaIns.Route();
    route.SearchRange(charaIns.Pos, RoomRoute::ESCAPE_RANGE, true);
    RoomPos free = route.GetCanEscapePos();
    if (free.IsInvalid())
        charaIns.ChangeWaitAINow();   // he tries again
    else
        searchRoute(free, false, true);
}

void RoomStateCharaEscapeWalk::Update()
{
    // Unlike the plain walk this one asks for no events on the way, so none can stop him before he
    // is out of the way.
    if (updateCommonBefore())
        updateCommonAfter();
}

void RoomStateCharaEscapeWalk::After()
{
    // The base may return early when another walk follows, but the event is reset and the idle
    // motion played in that case too.
    RoomStateCharaWalk::After();
    charaIns.SetEventType(RoomObjectBase::eAIEvent::WaitAIEvent);
    charaIns.PlayIdol();
}

// Depth, collider and cell stay like this through the struggling state as well. The collider and
// the cell are only set again in RoomStateCharaMoveEnd::After.
void RoomStateCharaMove::Init()
{
    charaIns.SetEventType(RoomObjectBase::eAIEvent::WaitAIEvent);
    mapDataMgr.WaitOn(charaIns.Pos);
    charaIns.SetDepthDirect(CARRIED_DEPTH);
    charaIns.SetCollider(false);
    charaIns.PlayAnimeNoOverlap(Anime::ROOM_GRAB, charaIns.Personality(), eRoomAnimeTiming::MID, true);
}

void RoomStateCharaPanicMove::Init()
{
    charaIns.PlayAnimeNoOverlap(Anime::ROOM_GRAB_PANIC, charaIns.Personality(), eRoomAnimeTiming::MID, true);
}

void RoomStateCharaMoveEnd::Init()
{
    charaIns.PlayAnime(Anime::ROOM_GRAB, charaIns.Personality(), eRoomAnimeTiming::OUT, false);
}

void RoomStateCharaPanicMoveEnd::Init()
{
    charaIns.PlayAnimeNoOverlap(Anime::ROOM_GRAB_PANIC, charaIns.Personality(), eRoomAnimeTiming::OUT, false);
}

// Where he was put down he may find something to use.
void RoomStateCharaMoveEnd::Update()
{
    if (charaIns.IsAnime())
        return;
    charaIns.CheckEnableContinueEvent();
    // Waiting is requested first as the fallback, so there is a valid next state even if
    // ChangeItem finds nothing.
    charaIns.ChangeWaitAI();
    charaIns.ChangeItem(true);
    charaIns.ChangeStateNow(charaIns.NextState());   // before somebody else takes that place
}

void RoomStateCharaMoveEnd::After()
{
    charaIns.SetCollider(true);
    mapDataMgr.WaitOff(charaIns.Pos);
}

void RoomStateCharaAppear::Init() { charaIns.PlayAnime(Anime::ROOM_APPEAR, charaIns.AnimePersonality(), false); }

void RoomStateCharaAppear::Update()
{
    if (!charaIns.IsAnime())
        charaIns.ChangeWaitAI();
}

void RoomStateCharaDisappear::Init()
{
    charaIns.PlayAnime(Anime::ROOM_DISAPPEAR, charaIns.AnimePersonality(), false);
    charaIns.CleanupTrailEffect();
}

void RoomStateCharaDisappear::Update()
{
    if (!charaIns.IsAnime())
        charaIns.ChangeWaitAI();
}

// Leaving the state is what deletes him: the change to waiting in Update is merely the way to get
// here. Nothing may use charaIns after this call.
void RoomStateCharaDisappear::After() { RoomCharacterManager::Instance()->DeleteCharacterObject(charaIns); }
