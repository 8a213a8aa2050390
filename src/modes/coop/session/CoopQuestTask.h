// How the players' battles keep step: all wait until all are ready, and agree on the frame of each union burst.
#pragma once

#include "engine/base/Callback.h"
#include "modes/coop/session/SocketIOBaseTask.h"

class CoopQuestTask final : public SocketIOBaseTask {
public:
    static constexpr eSocketTaskType TYPE = eSocketTaskType::COOP_QUEST;
    CoopQuestTask();

    void EmitWaveReady(eCoopWaveReadyState readyState, int frame = 0);
    void EmitWaveCancelReady();
    void EmitWaveStart();
    void EmitNoticeDead(int frameCount, CoopDefine::eQuestDeadSide side);
    void EmitNoticeSkill(int unitId, int unitOwnerId);
    void EmitSendSkillFrame(int unitId, int unitOwnerId, int frame);
    void EmitResumeNotice();
    void EmitResumeAccept();

    static inline Func<int> FrameCount;   // of the battle that runs; empty without one

private:
    void Apply(eSocketResponseUri uri, int viewerId, const SocketMessage& message) override;
    void OnResumeNotice(int viewerId, const CoopResumeNoticeReceiveParam& notice);
    void OnResumeAccept(int resumeViewerId);
};
