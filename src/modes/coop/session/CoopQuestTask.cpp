/*
 * Sends the quest's messages to the other players and keeps CoopTempData in step with those that
 * come in. The Emit methods pack their values under fixed names, while Apply sorts incoming
 * messages by their kind. When somebody comes back, his own client takes the quest's data from the
 * notice, and on COOP_RESUME_ACCEPT the admin's client sends the frame and the wave for him.
 */
#include "modes/coop/session/CoopQuestTask.h"

#include "modes/coop/session/CoopMessages.h"
#include "modes/coop/session/CoopUtility.h"
#include "player/UserData.h"

using enum eSocketResponseUri;

CoopQuestTask::CoopQuestTask()
    : SocketIOBaseTask("quest", {static_cast<int>(eSocketResultCode::QUEST_DOUBLE_SKILL_NOTICE),
                                 static_cast<int>(eSocketResultCode::QUEST_NOT_IN_BATTLE_SKILL_NOTICE),
                                 static_cast<int>(eSocketResultCode::QUEST_SAME_TIME_SKILL_NOTICE)})
{
}

void CoopQuestTask::EmitWaveReady(eCoopWaveReadyState readyState, int frame)
{
    Emit(COOP_WAVE_READY, {{"ready_state", static_cast<int>(readyState)}, {"frame", frame}});
}

void CoopQuestTask::EmitWaveCancelReady() { Emit(COOP_WAVE_CANCEL_READY); }
void CoopQuestTask::EmitWaveStart() { Emit(COOP_WAVE_START); }
void CoopQuestTask::EmitResumeNotice() { Emit(COOP_RESUME_NOTICE); }

void CoopQuestTask::EmitNoticeDead(int frameCount, CoopDefine::eQuestDeadSide side)
{
    Emit(COOP_WAVE_NOTICE_DEAD, {{"frame_count", frameCount}, {"side", static_cast<int>(side)}});
}

void CoopQuestTask::EmitNoticeSkill(int unitId, int unitOwnerId)
{
    Emit(COOP_WAVE_NOTICE_SKILL, {{"unit_id", unitId}, {"unit_owner_id", unitOwnerId}});
}

void CoopQuestTask::EmitSendSkillFrame(int unitId, int unitOwnerId, int frame)
{
    Emit(COOP_WAVE_SEND_SKILL_FRAME, {{"unit_id", unitId}, {"unit_owner_id", unitOwnerId}, {"frame", frame}});
}

// The frame to which the one who comes back must catch up: the next one of this player's battle.
void CoopQuestTask::EmitResumeAccept()
{
    CoopTempData& coop = Coop();
    // A frame already in ResumeFrame goes out unchanged. Only INVALID_RESUME_FRAME leads to the
    // battle's count: at frame 599 it sends 600, and without a battle 0.
    int frame = coop.ResumeFrame;
    if (frame == CoopDefine::INVALID_RESUME_FRAME)
        frame = FrameCount ? FrameCount() + 1 : 0;
    Emit(COOP_RESUME_ACCEPT, {{"resume_viewer_id", coop.ResumeUserInfo.ViewerId},
                              {"frame", frame},
                              {"accept_wave", coop.AcceptResumeWave},
                              {"accept_battle_user", coop.CoopBattle->PlayingViewerId}});
}

void CoopQuestTask::Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message)
{
    CoopTempData& coop = Coop();
    switch (uri) {
    case COOP_WAVE_READY:
        // A member who isn't online keeps his state, so this message alone doesn't mark him as
        // ready.
        if (coop.GetPartyUserInfo(viewerId).IsOnline())
            coop.SetUserOnlineState(viewerId, eCoopUserOnlineState::WAVE_READY);
        break;
    case COOP_WAVE_ALL_READY:
        // The old admin is kept: with 5 in office and 7 in the message, 7 takes over and 5 becomes
        // BeforeAdminViewerId. A second message with 7 leaves 7 in both.
        coop.BeforeAdminViewerId =
            std::exchange(coop.AdminViewerId, message.Read<CoopWaveAllReadyReceiveParam>().AdminViewerId);
        break;
    case COOP_WAVE_CANCEL_READY:
        coop.SetUserOnlineState(viewerId, eCoopUserOnlineState::ONLINE);
        break;
    case COOP_RESUME_NOTICE:
        OnResumeNotice(viewerId, message.Read<CoopResumeNoticeReceiveParam>());
        break;
    case COOP_RESUME_ACCEPT:
        OnResumeAccept(message.Read<CoopResumeAcceptReceiveParam>().ResumeViewerId);
        break;
    default:   // the battle's affair
        break;
    }
}

void CoopQuestTask::OnResumeNotice(int viewerId, const CoopResumeNoticeReceiveParam& notice)
{
    CoopTempData& coop = Coop();
    coop.CreateTime = notice.CreateTime;
    coop.AcceptTime = notice.QuestAcceptTime;
    // The times above are taken from anybody's notice; party, resume data and speed only from his
    // own.
    if (viewerId != UserData::Instance()->UserInfo->ViewerId)
        return coop.SetUserOnlineState(viewerId, eCoopUserOnlineState::RESUME);
    CoopUtility::UpdatePartyDataInLobby(viewerId, notice.Party, COOP_RESUME_NOTICE);
    coop.SetResumeData(notice);
    coop.IsSpeedUp = notice.SpeedFlag > 0;
}

// The admin answers for all.
void CoopQuestTask::OnResumeAccept(int resumeViewerId)
{
    if (UserData::Instance()->UserInfo->ViewerId != Coop().AdminViewerId)
        return;
    // Must come before the answer, which reads the viewer's number from ResumeUserInfo.
    Coop().SetResumeUserData(resumeViewerId);
    EmitResumeAccept();
}
