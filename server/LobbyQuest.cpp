// What the members of a lobby tell each other from the start of their quest on.
#include "server/CoopQuest.h"
#include "server/Lobby.h"

#include <algorithm>

using enum eSocketResponseUri;
using Ready = eCoopWaveReadyState;
using State = eCoopLobbyFiniteState;

// Moves the quest on from state to state as the members present report the same readiness. A
// report passes CanBeReady(), stays in the sender's readyFor and is told on; once they agree,
// After() gives the next state, while a wave begins at the admin's sign. If the admin is lost,
// isPromoting holds other reports back until a new one is chosen. During a wave, one burst at a
// time waits in skill for everybody's frame. Who comes back queues in returning until the admin,
// if there is one, says where the battle stands.
static bool CanBeReady(Ready ready, State state)
{
    switch (ready) {
    case Ready::QUEST_START_READY: return state == State::STANDBY;
    case Ready::QUEST_START: return state == State::QUEST_START_WAIT;
    case Ready::START_WAIT: return state == State::WAVE_START_WAIT;
    case Ready::WAVE_DECIDE: return state == State::ON_WAVE || state == State::WAVE_DECIDE_WAIT;
    case Ready::FINISH_WAIT: return state == State::WAVE_FINISH_WAIT || state == State::QUEST_FINISH_WAIT;
    case Ready::ADMIN_PROMOTION_READY: return state != State::STANDBY;
    default: return false;
    }
}

// START_WAIT and ADMIN_PROMOTION_READY leave the state alone: isStarting remembers the first, and
// after a promotion things go on where they stood. FINISH_WAIT has two ways out: after a wave back
// to WAVE_START_WAIT, after the quest to AFTER_QUEST.
static State After(Ready ready, State state, bool isQuestOver)
{
    switch (ready) {
    case Ready::QUEST_START_READY: return State::QUEST_START_WAIT;
    case Ready::QUEST_START: return State::WAVE_START_WAIT;
    case Ready::WAVE_DECIDE: return isQuestOver ? State::QUEST_FINISH_WAIT : State::WAVE_FINISH_WAIT;
    case Ready::FINISH_WAIT: return state == State::QUEST_FINISH_WAIT ? State::AFTER_QUEST : State::WAVE_START_WAIT;
    default: return state;   // for a wave the admin gives the sign
    }
}

Ready Lobby::Awaited() const
{
    if (isPromoting)
        return Ready::ADMIN_PROMOTION_READY;
    switch (state) {
    case State::QUEST_START_WAIT: return Ready::QUEST_START;
    case State::WAVE_START_WAIT: return isStarting ? Ready::INVALID_VALUE : Ready::START_WAIT;
    case State::WAVE_DECIDE_WAIT: return Ready::WAVE_DECIDE;
    case State::WAVE_FINISH_WAIT:
    case State::QUEST_FINISH_WAIT: return Ready::FINISH_WAIT;
    default: return Ready::INVALID_VALUE;
    }
}

// Whoever hasn't heard yet that the admin has left will begin anew.
void Lobby::OnReady(LobbyMember& sender, Packed message)
{
    auto ready = static_cast<Ready>(NumberIn(message, "ready_state"));
    int frame = NumberIn(message, "frame");
    bool isPromotion = ready == Ready::ADMIN_PROMOTION_READY;
    // Dropped without a refusal, as he may have sent it before the news reached him. ChooseAdmin()
    // has cleared the older reports, so just the promotion can become unanimous meanwhile.
    if (isPromoting && !isPromotion)
        return;
    if (!CanBeReady(ready, state))
        return Refuse(sender, COOP_WAVE_READY, REFUSED, "Nobody waits for this now.");
    // The first report of the end closes the wave to new bursts, since OnSkill() wants ON_WAVE;
    // IsInWave() stays true.
    if (ready == Ready::WAVE_DECIDE)
        state = State::WAVE_DECIDE_WAIT;
    sender.frame = frame;
    // Too late to vote, so he alone is told the result. A readyFor set now would be at odds with
    // the others, whose reports have been cleared.
    if (isPromotion && !isPromoting)   // they have one already
        return Tell(sender, COOP_WAVE_ALL_READY, adminId,
                    CoopWaveAllReadyReceiveParam{id, static_cast<int>(ready), adminId});
    sender.readyFor = ready;
    TellAll(COOP_WAVE_READY, sender.user.ViewerId);
    GoOnIfAllAreReady();
}

void Lobby::OnCancelReady(LobbyMember& sender, Packed)
{
    sender.readyFor = Ready::INVALID_VALUE;
    TellAll(COOP_WAVE_CANCEL_READY, sender.user.ViewerId);
}

// Before the quest everybody has to be there, also a host who is away for a moment.
void Lobby::GoOnIfAllAreReady()
{
    std::vector<LobbyMember*> members = Present();
    if (members.empty())
        return;
    Ready ready = members[0]->readyFor;
    bool isAll = std::ranges::all_of(members, [&](const LobbyMember* member) { return member->readyFor == ready; });
    bool isStart = ready == Ready::QUEST_START_READY;
    if (ready == Ready::INVALID_VALUE || !isAll ||
        (isStart && (members.size() < CoopDefine::PARTY_MIN || members.size() < Members().size())))
        return;

    // Pairs compare their first parts first: (true, 3) of one who has been there since the wave
    // began beats (false, 900) of one who came back into it. Of equals, the first in Present() is
    // taken.
    if (std::exchange(isPromoting, false)) {   // nobody can run back to where another one is
        auto place = [](const LobbyMember* member) { return std::pair(!member->isCatchingUp, member->frame); };
        adminId = (*std::ranges::max_element(members, {}, place))->user.ViewerId;
    }
    for (LobbyMember* member : members)
        member->readyFor = Ready::INVALID_VALUE;
    isStarting = ready == Ready::START_WAIT;
    state = After(ready, state, quest && quest->IsOver());
    KeepTurnAmongPresent();
    TellAll(COOP_WAVE_ALL_READY, adminId, CoopWaveAllReadyReceiveParam{id, static_cast<int>(ready), adminId});
    AskForWayBack();
}

// Whose turn it is has left before his battle: all get ready for the next one's.
void Lobby::KeepTurnAmongPresent()
{
    if (!quest || state != State::WAVE_START_WAIT || isStarting || IsThere(quest->PlayingViewerId()))
        return;
    quest->PassTurn(std::bind_front(&Lobby::IsThere, this));
    // Otherwise reports made for the old battle would count for the next one.
    for (LobbyMember* member : Present())
        member->readyFor = Ready::INVALID_VALUE;
}

// What was under way begins anew, a decision with its announcement.
void Lobby::ChooseAdmin()
{
    std::vector<LobbyMember*> members = Present();
    for (LobbyMember* member : members)
        member->readyFor = Ready::INVALID_VALUE;
    // With nobody left the flag stays down, or AskForWayBack() would keep out the first one to
    // come back.
    isPromoting = !members.empty();
    // The lost admin can give neither the sign nor his answer. The queue itself is kept, so the
    // next admin is asked about the same people.
    isStarting = isAdminAsked = false;
    if (state == State::WAVE_FINISH_WAIT || state == State::QUEST_FINISH_WAIT)
        state = State::WAVE_DECIDE_WAIT;
}

void Lobby::OnWaveStart(LobbyMember& sender, Packed)
{
    if (state != State::WAVE_START_WAIT)
        return Refuse(sender, COOP_WAVE_START, REFUSED, "No wave is to begin now.");
    state = State::ON_WAVE;
    isStarting = false;
    ForgetSkill();
    skillHistory.Clear();
    if (quest)
        quest->BeginWave();
    for (LobbyMember* member : Present())
        member->isCatchingUp = false;
    TellAll(COOP_WAVE_START, sender.user.ViewerId);
    AskForWayBack();
}

void Lobby::OnSideDead(LobbyMember& sender, Packed message)
{
    CoopQuestWaveNoticeDeadReceiveParam notice;
    message.Read(notice);
    if (IsInWave())
        TellAll(COOP_WAVE_NOTICE_DEAD, sender.user.ViewerId, notice);
}

bool Lobby::IsInWave() const { return state == State::ON_WAVE || state == State::WAVE_DECIDE_WAIT; }

List<int> Lobby::BattleOrder() const
{
    // The host's choice goes first, and whoever it lacks is added behind: order {2, 1} with
    // members 1, 2 and 3 gives 2, 1, 3. Without a choice, Members() gives the order.
    List<int> all = order;
    for (const LobbyMember* member : Members())
        all.AddIfNoContains(member->user.ViewerId);
    return all;
}

// Who is on his way back has nothing left to come back to.
void Lobby::TellDecision()
{
    state = State::WAVE_DECIDE_WAIT;
    ForgetSkill();
    if (!quest->IsOver())
        return;
    for (int viewerId : std::exchange(returning, {}))
        Refuse(*Get(viewerId), COOP_RESUME_NOTICE, REFUSED, "The others have finished the quest.",
               eSocketClientBehaviorType::RETURN_MAP);
}

void Lobby::OnQuestFinish(LobbyMember& sender, Packed)
{
    if (!quest || !quest->IsOver())
        return Refuse(sender, COOP_QUEST_FINISH, REFUSED, "This quest isn't over.");
    TellAll(COOP_QUEST_FINISH, sender.user.ViewerId);
}

void Lobby::OnSkill(LobbyMember& sender, Packed message)
{
    CoopWaveNoticeSkillReceiveParam wish;
    message.Read(wish);
    auto refuse = [&](eSocketResultCode code, const char* reason) {
        Refuse(sender, COOP_WAVE_NOTICE_SKILL, static_cast<int>(code), reason);
    };
    if (state != State::ON_WAVE)
        return refuse(eSocketResultCode::QUEST_NOT_IN_BATTLE_SKILL_NOTICE, "There is no battle now.");
    if (skill.UnitId || isPromoting)
        return refuse(eSocketResultCode::QUEST_SAME_TIME_SKILL_NOTICE, "Somebody else was quicker.");
    if (quest && quest->HasHelped(wish.UnitOwnerId, wish.UnitId) && quest->PlayingViewerId() != wish.UnitOwnerId)
        return refuse(eSocketResultCode::QUEST_DOUBLE_SKILL_NOTICE, "Each character comes once.");
    const List<CoopAvatarUnitInfo>& party = sender.party.Party;
    bool isOwn = wish.UnitOwnerId == sender.user.ViewerId;
    for (int i = 0; isOwn && i < party.Count(); i++)
        if (party[i].UnitId == wish.UnitId) {
            // The frame starts at zero for AgreeOnSkill() to raise. Answers to the last burst must
            // go, or they would count for this one.
            skill = {wish.UnitId, wish.UnitOwnerId, 0};
            skillFrames.Clear();
            return TellAll(COOP_WAVE_NOTICE_SKILL, sender.user.ViewerId, wish);
        }
    Refuse(sender, COOP_WAVE_NOTICE_SKILL, REFUSED, "This character is in another party.");
}

void Lobby::OnSkillFrame(LobbyMember& sender, Packed message)
{
    CoopSkillRecordInfo answer;
    message.Read(answer);
    if (answer.UnitId != skill.UnitId || answer.UnitOwnerId != skill.UnitOwnerId)
        return;   // its time is over
    skillFrames.Set(sender.user.ViewerId, answer.Frame);
    AgreeOnSkill();
}

// All can still reach the highest frame.
void Lobby::AgreeOnSkill()
{
    if (!skill.UnitId)
        return;
    // Nothing is fixed until everybody present has answered; then frames 50 and 40 give 50. Who
    // has left is no longer in Present() and isn't waited for, though a frame of his already taken
    // into the maximum stays in it.
    for (const LobbyMember* member : Present()) {
        const int* frame = skillFrames.TryGet(member->user.ViewerId);
        if (!frame)
            return;
        skill.Frame = std::max(skill.Frame, *frame);
    }
    CoopSkillRecordInfo agreed = skill;
    skillHistory.Add(agreed);
    if (quest)
        quest->Help(agreed.UnitOwnerId, agreed.UnitId);
    TellAll(COOP_WAVE_INVOKE_SKILL, agreed.UnitOwnerId, agreed);
    // TellAll() has served those who are in; this sends the same record to the others and makes
    // room for the next burst.
    ForgetSkill();
}

// Who is on his way back has waited for it.
void Lobby::ForgetSkill()
{
    if (!skill.UnitId)
        return;
    // Not every burst gets this far by agreement: a decision or a new wave ends an open one too,
    // and then the record carries the frame reached so far.
    CoopSkillRecordInfo over = std::exchange(skill, {});
    for (int i = 0; i < people.Count(); i++)
        if (!people[i].isIn)
            Tell(people[i], COOP_WAVE_INVOKE_SKILL, over.UnitOwnerId, over);
}

bool Lobby::MayReturn(int viewerId) const
{
    // The range leans on the enum's order: states in which one may come back must lie from
    // WAVE_START_WAIT up to, but not including, QUEST_FINISH_WAIT.
    const LobbyMember* member = Find(viewerId);
    return member && member->mayJoin && !isOver && quest && !quest->IsOver() && state >= State::WAVE_START_WAIT &&
           state < State::QUEST_FINISH_WAIT;
}

void Lobby::ExpectBack(int viewerId)
{
    LobbyMember* member = Get(viewerId);
    // Comes before Remove(), so that the old session no longer counts as present there.
    member->say = nullptr;
    if (member->isIn)
        Remove(viewerId);
}

// As long as nobody knows how the wave has ended, he still fights it.
State Lobby::StateForReturn() const
{
    return state == State::WAVE_DECIDE_WAIT && !quest->IsDecided() ? State::ON_WAVE : state;
}

void Lobby::OnResume(LobbyMember& sender, Packed)
{
    if (!MayReturn(sender.user.ViewerId))
        return Refuse(sender, COOP_RESUME_NOTICE, REFUSED, "There is no quest to come back to.",
                      eSocketClientBehaviorType::RETURN_MAP);
    returning.AddIfNoContains(sender.user.ViewerId);
    AskForWayBack();
}

// The admin tells where the battle stands, unless nobody is there any more.
void Lobby::AskForWayBack()
{
    returning.RemoveAll([this](int viewerId) { return !Get(viewerId)->say; });
    if (returning.IsEmpty() || isPromoting || isStarting || isAdminAsked)
        return;
    const LobbyMember* admin = Find(adminId);
    isAdminAsked = admin->isIn && admin->say;
    if (isAdminAsked)
        return Tell(*admin, COOP_RESUME_ACCEPT, returning[0], CoopResumeAcceptReceiveParam{returning[0], adminId});
    // With no admin to ask, the first in the queue becomes one himself and begins at frame 0.
    adminId = returning[0];
    LetBack(0);
}

void Lobby::OnResumeAccepted(LobbyMember&, Packed message)
{
    int viewerId = NumberIn(message, "resume_viewer_id"), frame = NumberIn(message, "frame");
    // The exchange runs first, so the question is settled whatever the answer says. An answer
    // about somebody who is no longer first lets nobody in, and AskForWayBack() asks anew.
    bool isFirst = std::exchange(isAdminAsked, false) && !returning.IsEmpty() && returning[0] == viewerId;
    if (isFirst && !isStarting && Get(viewerId)->say)
        LetBack(frame);
    AskForWayBack();
}

void Lobby::LetBack(int frame)
{
    LobbyMember* member = Get(returning[0]);
    returning.RemoveAt(0);
    // Must come before TellAll() and Users(), so that he hears the notice himself and stands in
    // its list. Until the next wave starts, isCatchingUp ranks him behind the others in a
    // promotion.
    member->isIn = member->isCatchingUp = true;
    member->readyFor = Ready::INVALID_VALUE;
    TellAll(COOP_RESUME_NOTICE, member->user.ViewerId,
            CoopResumeNoticeReceiveParam{createTime, OPEN_SECONDS, frame, adminId, Users(), skillHistory, isFast});
}
