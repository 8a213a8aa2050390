// What the members of a lobby tell each other from the start of their quest on.
#include "server/Lobby.h"

#include <algorithm>

using enum eSocketResponseUri;
using Ready = eCoopWaveReadyState;
using State = eCoopLobbyFiniteState;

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

static State After(Ready ready, State state)
{
    switch (ready) {
    case Ready::QUEST_START_READY: return State::QUEST_START_WAIT;
    case Ready::QUEST_START: return State::WAVE_START_WAIT;
    case Ready::WAVE_DECIDE: return State::WAVE_FINISH_WAIT;
    case Ready::FINISH_WAIT: return state == State::QUEST_FINISH_WAIT ? State::AFTER_QUEST : State::WAVE_START_WAIT;
    default: return state;   // for a wave the admin gives the sign
    }
}

void Lobby::OnReady(LobbyMember& sender, Packed message)
{
    auto ready = static_cast<Ready>(NumberIn(message, "ready_state"));
    int frame = NumberIn(message, "frame");
    if (!CanBeReady(ready, state))
        return Refuse(sender, COOP_WAVE_READY, REFUSED, "Nobody waits for this now.");
    if (ready == Ready::WAVE_DECIDE)
        state = State::WAVE_DECIDE_WAIT;
    if (ready == Ready::ADMIN_PROMOTION_READY)   // what was under way begins anew with another admin
        for (LobbyMember* member : Present())
            if (member->readyFor != ready)
                member->readyFor = Ready::INVALID_VALUE;
    sender.readyFor = ready;
    sender.frame = frame;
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

    if (ready == Ready::ADMIN_PROMOTION_READY)
        adminId = (*std::ranges::max_element(members, {}, &LobbyMember::frame))->user.ViewerId;
    for (LobbyMember* member : members)
        member->readyFor = Ready::INVALID_VALUE;
    state = After(ready, state);
    TellAll(COOP_WAVE_ALL_READY, adminId, CoopWaveAllReadyReceiveParam{id, static_cast<int>(ready), adminId});
}

void Lobby::OnWaveStart(LobbyMember& sender, Packed)
{
    if (state != State::WAVE_START_WAIT)
        return Refuse(sender, COOP_WAVE_START, REFUSED, "No wave is to begin now.");
    state = State::ON_WAVE;
    skill = {};
    skillHistory.Clear();
    TellAll(COOP_WAVE_START, sender.user.ViewerId);
}

void Lobby::OnSideDead(LobbyMember& sender, Packed message)
{
    CoopQuestWaveNoticeDeadReceiveParam notice;
    message.Read(notice);
    TellAll(COOP_WAVE_NOTICE_DEAD, sender.user.ViewerId, notice);
}

void Lobby::OnQuestFinish(LobbyMember& sender, Packed) { TellAll(COOP_QUEST_FINISH, sender.user.ViewerId); }

void Lobby::OnSkill(LobbyMember& sender, Packed message)
{
    CoopWaveNoticeSkillReceiveParam wish;
    message.Read(wish);
    auto refuse = [&](eSocketResultCode code, const char* reason) {
        Refuse(sender, COOP_WAVE_NOTICE_SKILL, static_cast<int>(code), reason);
    };
    if (state != State::ON_WAVE)
        return refuse(eSocketResultCode::QUEST_NOT_IN_BATTLE_SKILL_NOTICE, "There is no battle now.");
    if (skill.UnitId)
        return refuse(eSocketResultCode::QUEST_SAME_TIME_SKILL_NOTICE, "Somebody else was quicker.");
    const List<CoopAvatarUnitInfo>& party = sender.party.Party;
    bool isOwn = wish.UnitOwnerId == sender.user.ViewerId;
    for (int i = 0; isOwn && i < party.Count(); i++)
        if (party[i].UnitId == wish.UnitId) {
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
    for (const LobbyMember* member : Present()) {
        const int* frame = skillFrames.TryGet(member->user.ViewerId);
        if (!frame)
            return;
        skill.Frame = std::max(skill.Frame, *frame);
    }
    CoopSkillRecordInfo agreed = std::exchange(skill, {});
    skillHistory.Add(agreed);
    TellAll(COOP_WAVE_INVOKE_SKILL, agreed.UnitOwnerId, agreed);
}

// The admin tells where the battle stands, unless nobody is there any more.
void Lobby::OnResume(LobbyMember& sender, Packed)
{
    if (!sender.mayJoin || state == State::STANDBY || state >= State::QUEST_FINISH_WAIT)
        return Refuse(sender, COOP_RESUME_NOTICE, REFUSED, "There is no quest to come back to.");
    resumingId = sender.user.ViewerId;
    const LobbyMember* admin = Find(adminId);
    if (admin && admin->isIn && admin->say && adminId != resumingId)
        return Tell(*admin, COOP_RESUME_ACCEPT, resumingId, CoopResumeAcceptReceiveParam{resumingId, adminId});
    adminId = resumingId;
    LetBack(0);
}

void Lobby::OnResumeAccepted(LobbyMember&, Packed message)
{
    if (NumberIn(message, "resume_viewer_id") == resumingId)
        LetBack(NumberIn(message, "frame"));
}

void Lobby::LetBack(int frame)
{
    LobbyMember* member = Get(std::exchange(resumingId, 0));
    if (!member || !member->say)
        return;
    member->isIn = true;
    TellAll(COOP_RESUME_NOTICE, member->user.ViewerId,
            CoopResumeNoticeReceiveParam{createTime, OPEN_SECONDS, frame, adminId, Users(), skillHistory, isFast});
}
