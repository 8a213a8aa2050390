/*
 * Drives a shared event frame by frame: TRY looks for participants, MOVE and CALL bring them
 * together, PREPARE waits until all stand ready, PLAY runs until the derived class says it is
 * over. Derived classes supply Choose, Play and IsPlaying, while the RoomGathering tells which
 * character states belong to each step. Progress is read from the participants' own states, so the
 * steps poll them. After must follow the last Update, since it lets go of whoever still belongs to
 * the gathering.
 */
#include "modes/room/event/RoomEventGathering.h"

#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/event/RoomEventManager.h"

List<Ref<RoomCharacter>> RoomEventUpdateGathering::FreeCharacters()
{
    List<Ref<RoomCharacter>> free;
    RoomCharacterManager::Instance()->ForEachAllAsc([&](RoomCharacter& chara) {
        if (!chara.IsNowEvent() && chara.IsEntryEvent())
            free.Add(&chara);
    });
    return free;
}

bool RoomEventUpdateGathering::CanReach(RoomCharacter& chara, RoomPos pos)
{
    return chara.Pos == pos || RoomEventManager::Instance()->Route->SearchTrgPos(chara.Pos, pos, chara.IsFrontDepth());
}

bool RoomEventUpdateGathering::IsAnybodyIn(RoomObjectBase::eState place) const
{
    // NextState counts too, so somebody whose change into the state is still pending is seen.
    for (const Participant& one : participants)
        if (one.Chara && (one.Chara->State() == place || one.Chara->NextState() == place))
            return true;
    return false;
}

// Nobody has turned to something else.
bool RoomEventUpdateGathering::AreAllWithUs() const
{
    for (const Participant& one : participants)
        if (!one.Chara || !kind.Contains(one.Chara->NextState()))
            return false;
    return true;
}

bool RoomEventUpdateGathering::AreAllIn(RoomObjectBase::eState place) const
{
    for (const Participant& one : participants)
        if (!one.Chara || one.Chara->State() != place)
            return false;
    return true;
}

bool RoomEventUpdateGathering::Update()
{
    // In TRY there are no participants to check yet, and PLAY is judged by IsPlaying. EXIT matches
    // no case below, so this same call returns false.
    if (state > eState::TRY && state < eState::PLAY && !(AreAllWithUs() && CanGoOn()))
        state = eState::EXIT;
    switch (state) {
    case eState::TRY: stateTry(); break;
    case eState::MOVE: stateMove(); break;
    case eState::CALL: stateCall(); break;
    case eState::PREPARE: statePrepare(); break;
    case eState::PLAY:
        if (!IsPlaying())
            state = eState::EXIT;
        break;
    default: break;
    }
    return state != eState::EXIT;
}

void RoomEventUpdateGathering::stateTry()
{
    // With 30 tries, Choose runs in up to 30 frames and the 31st call gives up; isExec is then
    // still false, so After reports that nothing happened.
    if (tryCount-- < 1) {
        state = eState::EXIT;
        return;
    }
    if (!Choose()) {
        // Whatever Choose may have added before it failed must not stay, or After and IsUseUnitId
        // would take it for participants.
        participants.Clear();
        return;
    }
    for (const Participant& one : participants) {
        kind.Take(one.Pos);
        one.Chara->ChangeGathering(kind.Move, one.Pos, one.Dir);
        one.Chara->SetAIEvent(kind.Invited);
    }
    isExec = true;
    state = eState::MOVE;
}

// The first who has arrived calls those who are still on their way.
void RoomEventUpdateGathering::stateMove()
{
    if (AreAllIn(kind.Wait))
        return BeginToPlay();
    if (!IsAnybodyIn(kind.Wait))
        return;
    for (const Participant& one : participants)
        if (one.Chara->State() == kind.Move)
            one.Chara->SetEventType(kind.Called);
        else if (one.Chara->State() == kind.Wait)
            one.Chara->ChangeState(kind.Call);
    state = eState::CALL;
}

void RoomEventUpdateGathering::stateCall()
{
    int there = 0;
    for (const Participant& one : participants) {
        // Counted before the change below, so each one counts once: with one calling and two just
        // waiting, there is 3 and BeginToPlay follows in this frame.
        there += one.Chara->State() == kind.Wait || one.Chara->State() == kind.Call;
        if (one.Chara->State() == kind.Wait)
            one.Chara->ChangeState(kind.Call);
    }
    if (there == participants.Count())
        BeginToPlay();
}

void RoomEventUpdateGathering::BeginToPlay()
{
    // Those who were calling pass through CallEnd first, the rest go straight to There;
    // statePrepare holds Play back until all have arrived in There.
    for (const Participant& one : participants)
        one.Chara->ChangeState(one.Chara->State() == kind.Call ? kind.CallEnd : kind.There);
    state = eState::PREPARE;
}

void RoomEventUpdateGathering::statePrepare()
{
    if (!AreAllIn(kind.There))
        return;
    Play();
    state = eState::PLAY;
}

// Who was just about to go keeps no place.
bool RoomEventUpdateGathering::After()
{
    for (const Participant& one : participants) {
        // Who has turned to something else is left alone.
        if (!one.Chara || !kind.Contains(one.Chara->NextState()))
            continue;
        if (kind.Contains(one.Chara->State())) {
            Release(*one.Chara);
            continue;
        }
        kind.Leave(one.Pos, *one.Chara);
        one.Chara->SetEventType(RoomObjectBase::eAIEvent::WaitAIEvent);
        one.Chara->ChangeState(one.Chara->State());   // he goes on with what he did
    }
    return isExec;
}

// Whoever is on his way walks on, to somewhere else.
void RoomEventUpdateGathering::Release(RoomCharacter& chara) const
{
    bool isOnHisWay = chara.State() == kind.Move || chara.State() == kind.Run;
    if (isOnHisWay)
        chara.ChangeWalk();
    // Unless Walk is really what comes next, he is made to wait like those who were already
    // standing.
    if (!isOnHisWay || chara.NextState() != RoomObjectBase::eState::Walk)
        return chara.ForceWaitAI(true);
    chara.SetEventType(RoomObjectBase::eAIEvent::WaitAIEvent);
    chara.ChangeStateNow(RoomObjectBase::eState::Walk);
}

bool RoomEventUpdateGathering::IsUseUnitId(int unitId) const
{
    // Who has turned to something else no longer counts, so ForceExitChara for him leaves this
    // event in the list.
    for (const Participant& one : participants)
        if (one.Chara && one.Chara->UnitId() == unitId)
            return kind.Contains(one.Chara->NextState());   // the first may have gone already
    return false;
}
