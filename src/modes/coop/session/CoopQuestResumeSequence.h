// Brings a player back into a quest whose session he has lost: a new session, his place in it, the quest as it stands
// now, and what the others are just waiting for. Until he is back touches are blocked.
//
//     resume->OnSequenceEnd = [] { CoopUtility::GoToBattleOnResume(); };
//     resume->StartSequence();   // needs the lobby's number in CoopTempData
//
// A quest that is over, or can't be reached in time, ends in a dialog of its own.
#pragma once

#include "modes/coop/session/CoopSequence.h"

class CoopQuestResumeSequence final : public CoopSequence {
public:
    CoopQuestResumeSequence();
    ~CoopQuestResumeSequence() override;

    void StartSequence();   // or goes on, once there is another admin
    Action<> OnSequenceEnd;

private:
    void CheckResume();
    void OpenSession();
    Routine GiveNotice();
    void Commit();
    void OnResumed();
    void Finish();
    void OnError();
    void OnTimeOut();

    void HearCommon();
    void OnConnect(int viewerId, const SocketMessage& message);
    void OnResumeNotice(int viewerId, const SocketMessage& message);
    void OnAllReady(int viewerId, const SocketMessage& message);
    void OnSkillNotice(int viewerId, const SocketMessage& message);
    void OnSkillInvoked(int viewerId, const SocketMessage& message);
    void OnLeave(int viewerId, const SocketMessage& message);
    void GoOnAfterPromotion();
    Routine WaitForResumed();
    void resetExecResumeSync();

    bool IsSyncNeeded() const;
    eCoopWaveReadyState NextReadyState() const;

    bool isPostCheckResume = false, isPostExecResume = false;   // asked for once each
    bool isReceivedExecResume = false;
    bool isExecutingSync = false;   // the player is one of those whom all wait for
    bool isResumeEngaged = false;   // he is back
    bool mayEmitNotice = false;     // the server has noticed the session
    bool isNeedSkillSync = false;   // the others agree on a union burst: it comes first
    eCoopLobbyFiniteState lobbyFiniteState = eCoopLobbyFiniteState::INVALID_VALUE;
    const int resumeTimeOutTime;    // in seconds
    Routine timeOut;
};
