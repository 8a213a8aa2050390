// Brings a player back into a quest whose session he has lost: a new session, his place in it, the quest as it stands
// now, and what the others are just waiting for. Until he is back touches are blocked.
//
//     resume->OnSequenceEnd = [] { CoopUtility::GoToBattleOnResume(); };
//     resume->StartSequence();   // needs the lobby's number in CoopTempData
//
// A quest that is over, or can't be reached in time, ends in a dialog of its own.
#pragma once

#include "modes/coop/session/CoopSequence.h"

struct CoopCheckResumeReceiveParam;

class CoopQuestResumeSequence final : public CoopSequence {
public:
    CoopQuestResumeSequence();
    ~CoopQuestResumeSequence() override;

    void StartSequence();   // or goes on, once there is another admin
    Action<> OnSequenceEnd;

private:
    void CheckResume();
    void OpenSession(const CoopCheckResumeReceiveParam& answer);
    Routine GiveNotice();
    void Commit();   // asks how the quest stands
    void OnResumed();
    void GoOn();
    void Finish();
    void StopWaiting();
    void OnRefused(int resultCode);
    void OnTimeOut();

    void HearCommon();
    void OnConnect(int viewerId, const SocketMessage& message);
    void OnResumeNotice(int viewerId, const SocketMessage& message);
    void OnAllReady(int viewerId, const SocketMessage& message);
    void OnSkillInvoked(int viewerId, const SocketMessage& message);
    void OnLeave(int viewerId, const SocketMessage& message);
    void GoOnAfterPromotion();

    bool IsSyncNeeded() const;   // the others just wait for something
    eCoopWaveReadyState NextReadyState() const;

    // How far he is
    bool isPostCheckResume = false;
    bool mayEmitNotice = false;     // the server has noticed the session ...
    bool isNeedSkillSync = false;   // ... but the others agree on a union burst first
    bool isPostExecResume = false;
    bool isReceivedExecResume = false;
    bool isResumeEngaged = false;   // he is back

    bool isPromoting = false, isPromoted = false;   // the admin has left; since the quest was asked for
    eCoopLobbyFiniteState lobbyFiniteState = eCoopLobbyFiniteState::INVALID_VALUE;   // as it was told, and what followed
    const int resumeTimeOutTime;   // in seconds
    Routine timeOut;               // until his own notice comes back
    bool isBlocking = false;
};
