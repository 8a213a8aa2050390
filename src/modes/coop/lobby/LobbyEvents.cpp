// What a lobby's screen does when the others do something. CoopTempData knows of it already.

#include "data/CoopRecords.h"
#include "modes/coop/chat/PartsCoopChat.h"
#include "modes/coop/lobby/CoopFigures.h"
#include "modes/coop/lobby/PartsCoopLobby.h"
#include "modes/coop/lobby/ViewCoopLobby.h"
#include "modes/coop/session/SocketIOManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"

// Gives the session one handler for each kind of message this screen answers. The handlers belong
// to one session object, so Reconnect calls this again for the session it creates.
void ViewCoopLobby::initLobbyCallback()
{
    using enum eSocketResponseUri;
    SocketIOManager& session = *SocketIOManager::Instance();
    auto hear = [&](eSocketResponseUri uri, auto method) { session.SetUriResponseCallback(uri, Bind(this, method)); };
    hear(COOP_LOBBY_JOIN, &ViewCoopLobby::onReceiveMemberJoin);
    hear(COOP_LOBBY_LEAVE, &ViewCoopLobby::onReceiveLeave);
    hear(COOP_LOBBY_BREAKUP, &ViewCoopLobby::onReceiveBreakup);
    hear(COOP_WAVE_READY, &ViewCoopLobby::onReceiveChangeReadyState);
    hear(COOP_WAVE_CANCEL_READY, &ViewCoopLobby::onReceiveCancelReadyState);
    hear(COOP_WAVE_ALL_READY, &ViewCoopLobby::onReceiveAllReady);
    hear(COOP_QUEST_EDIT_BATTLE_ORDER, &ViewCoopLobby::onReceiveEditBattleOrder);
    hear(COOP_SPEED_SETTING, &ViewCoopLobby::onReceiveSpeedSetting);
    if (!coopTempData->IsHost())
        return;
    // A guest returns before this, since only a host's hidden window reconnects to the lobby. The
    // first message leads to the reconnect request, the second ends the reconnection.
    hear(COOP_LOBBY_CONNECT_NOTIFY, &ViewCoopLobby::onReceiveReconnectAccepted);
    hear(COOP_LOBBY_GET_RECONNECT_INFO, &ViewCoopLobby::onReceiveReconnectSuccess);
}

// The newcomer makes an earlier start by the host void, so his ready state is taken back without a
// notice.
void ViewCoopLobby::onReceiveMemberJoin(int, const SocketMessage&)
{
    updatePartyDisplay();
    soundMgr->PlaySe(eSE::SYS_JOIN);
    TakeBackStart();
}

// When the host leaves, the end of the lobby follows.
void ViewCoopLobby::onReceiveLeave(int viewerId, const SocketMessage&)
{
    // On the way to battle a departure is handled by onReceiveLeaveInInterval instead.
    if (isReceivedBreakUp || isToBattleView)
        return;
    if (coopTempData->IsLeft)
        return EndLobby(DialogSubmit::eType::LEAVE_COOP);
    // The battle order and the main player are put right before updatePartyDisplay shows the party
    // again.
    coopTempData->RemoveBattleOrder(viewerId);
    coopTempData->ResetMainPlayer();
    soundMgr->PlaySe(eSE::SYS_LEAVE);
    TakeBackStart();
    updatePartyDisplay();
    // Set before TellNews, which may have to put the news off; the flag then waits for a later
    // call.
    isReceiveMemberChange = true;
    TellNews();
}

// A start that the others weren't ready for is taken back.
void ViewCoopLobby::onReceiveChangeReadyState(int viewerId, const SocketMessage&)
{
    // Only the host's own ready message can be too early. One from a guest, or one that arrives on
    // a guest's screen, goes on to the sound.
    bool isTooEarly = viewerId == myViewerId && coopTempData->IsHost() && isReadyState &&
                      !coopTempData->IsAllPlayerReadied(myViewerId);
    updatePartyDisplay();
    if (isTooEarly)
        return TakeBackStart(true);
    soundMgr->PlaySe(eSE::SYS_BATTLE_READY);
}

// The host's own cancel only refreshes the display, as TakeBackStart itself sends one. Another
// member's cancel takes the host's start back and tells him why.
void ViewCoopLobby::onReceiveCancelReadyState(int viewerId, const SocketMessage&)
{
    if (isToBattleView)
        return;
    updatePartyDisplay();
    if (viewerId != myViewerId)
        TakeBackStart(true);
}

void ViewCoopLobby::TakeBackStart(bool isToldWhy)
{
    // Once isToBattleView is set the start can't be taken back any more.
    if (!coopTempData->IsHost() || !isReadyState || isToBattleView)
        return;
    SendReady(false);
    if (isToldWhy)
        dialogMgr->OpenFrontSubmit(DialogSubmit::eType::COOP_INPREPARED);
}

// The host sees his own choice at once, the others read of it first.
void ViewCoopLobby::onReceiveEditBattleOrder(int, const SocketMessage&)
{
    if (coopTempData->IsHost())
        return PlayersWalkIn();
    isReceiveBattleOrderChange = true;
    TellNews();
}

void ViewCoopLobby::onReceiveSpeedSetting(int, const SocketMessage&) { ResetUI(); }

void ViewCoopLobby::onReceiveChat(const LobbyChatDetail& said)
{
    Ref<CoopUnit> sender = partsCoopLobby->SearchCoopUnit(said.ViewerId);
    // Without a figure on the stage there is nobody to show the stamp on, so the message passes
    // without a sound.
    if (!sender)
        return;
    sender->ShowStamp(said);
    soundMgr->PlaySe(eSE::SYS_CHAT_01);
}

// One thing at a time, and not while he is busy with a dialog or on his way.
void ViewCoopLobby::TellNews()
{
    // Returning here leaves both flags as they are, so the news isn't lost.
    if (isReceivedBreakUp || isToBattleView || dialogMgr->IsOpen() || !frontUI->IsActiveSelf())
        return;
    // Both flags are cleared together and the order goes first: if a member left and the order
    // changed, one dialog tells of the order, and the members walk in once after it.
    bool isOrder = std::exchange(isReceiveBattleOrderChange, false);
    bool isMember = std::exchange(isReceiveMemberChange, false);
    if (isOrder || isMember)
        dialogMgr->OpenFrontSubmit(isOrder ? DialogSubmit::eType::COOP_BATTLEORDER_CHANGE
                                           : DialogSubmit::eType::COOP_BATTLEMEMBER_LEAVE,
                                   Bind(this, &ViewCoopLobby::PlayersWalkIn));
}
