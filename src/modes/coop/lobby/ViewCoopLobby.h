// The lobby: a place to meet before a co-op quest. Its members stand there, talk, choose their parties, and say when they are
// ready; then the host sets out, and all go together. Whatever ends the lobby is told once, and leads back.
//
// Buttons only send messages. What they change is shown when the server has told it to everybody, this player too.
#pragma once

#include "core/time/TimeUtil.h"
#include "engine/app/Application.h"
#include "modes/coop/session/CoopTempData.h"
#include "ui/dialog/DialogSubmit.h"
#include "ui/screen/ViewBase.h"

class CoopAdminPromotionSequence;
class CoopQuestResumeSequence;
class CoopQuestStartSequence;
class CustomUIButton;
class CustomUILabel;
class PartsCoopChat;
class PartsCoopLobby;
class SocketMessage;
class TweenAlpha;
class UITexture;
class ViewEffectCamera;

class ViewCoopLobby final : public ViewBase, public ApplicationListener {
public:
    void StartView() override;
    void StartFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;
    void NotifyDialogFinishHide() override { TellNews(); }
    void OnApplicationPause(bool isPaused) override;
    void Fields(FieldList& list) override;

private:
    void OnDestroy() override;

    // What is seen
    void SetButtons();
    void ShowQuest();
    void OnArrived();
    void PlayersWalkIn();
    void updatePartyDisplay();
    void ResetUI();
    void ShowTicket();

    // What the player does
    void onClickStart();
    void OnPartyConfirmed();
    void SendReady(bool isReady);
    void onClickTeamEdit();
    void OnPartyEdited();
    void onClickBattleOrderList();
    void SendBattleOrder(const List<int>& viewerIds);
    void onClickUseTicket();
    void onClickLobbyConfiguration();
    void Invite(bool isByLine);
    void SendInvitation(bool isByLine);

    // What the others do
    void initLobbyCallback();
    void onReceiveMemberJoin(int viewerId, const SocketMessage& message);
    void onReceiveLeave(int viewerId, const SocketMessage& message);
    void onReceiveChangeReadyState(int viewerId, const SocketMessage& message);
    void onReceiveCancelReadyState(int viewerId, const SocketMessage& message);
    void onReceiveEditBattleOrder(int viewerId, const SocketMessage& message);
    void onReceiveSpeedSetting(int viewerId, const SocketMessage& message);
    void onReceiveChat(const LobbyChatDetail& said);
    void TakeBackStart(bool isToldWhy = false);
    void TellNews();

    // The end
    void onReceiveBreakup(int viewerId, const SocketMessage& message);
    void updateTimeLimit(TimeUtil::TimeLeftParam left);
    void SendLeaving();
    void EndByBreakUp();
    void EndLobby(DialogSubmit::eType notice);
    static void exitCoop();

    // The way into battle, before the first wave and between two
    void initInterval();
    void onReceiveAllReady(int viewerId, const SocketMessage& message);
    void GoToBattle();
    Routine startQuest();
    void finishQuestStart();
    void onReceiveLeaveInInterval(int viewerId, const SocketMessage& message);
    void Promote(Action<> onEnd);
    void PauseOnWay(bool isPaused);
    Routine ResumeQuest();
    void onCoopResumeCompleted();

    // A host comes back whose window was hidden.
    Routine Reconnect();
    void onReceiveReconnectAccepted(int viewerId, const SocketMessage& message);
    void onReceiveReconnectSuccess(int viewerId, const SocketMessage& message);
    void OnReconnectTimeOut();
    void EndReconnection();

    Ref<PartsCoopLobby> partsCoopLobby;
    Ref<SceneObject> nodePartsCoopChat, frontUI;
    Ref<UITexture> backgroundTexture;
    Ref<CustomUIButton> buttonStart, buttonCancel, buttonTeamEdit, buttonBattleOrder, buttonLobbyConfiguration, buttonLine,
        buttonTwitter, useTicketButton, speedSettingButton;
    Ref<CustomUILabel> labelStartButton, labelWaiting, labelSearchCode, labelTimeLimit, labelCoopTicketNum, speedUpLabel;
    Ref<SceneObject> useTicketCheckObject;
    Ref<ViewEffectCamera> effectCamera;

    Ref<PartsCoopChat> chatWindowLoaded;
    Shared<CoopTempData> coopTempData;
    int myViewerId = 0;
    bool isReadyState = false;     // he has said so, or pressed start as the host
    bool isToBattleView = false;
    bool isInPromotion = false;   // they choose who reports for all: the quest waits
    bool isReceivedBreakUp = false;   // the lobby is over for him, and he has been told
    bool isReceiveMemberChange = false, isReceiveBattleOrderChange = false;   // he is still to be told

    bool isReconnect = false;   // his place in the session waits for him
    Routine timeOutCoroutine;

    Shared<CoopQuestStartSequence> questStart;
    Shared<CoopAdminPromotionSequence> promotion;
    Shared<CoopQuestResumeSequence> questResume;   // of a window that was hidden between two waves
    bool isResume = false;
    Routine resumeRequest;
    Ref<TweenAlpha> onResumeText;
};
