/*
 * Builds the lobby screen, shows the state held in CoopTempData and turns button presses into
 * session messages. StartView registers the callbacks and starts chat and timer, StartFadeIn plays
 * the entry, and OnArrived reveals the controls. From then on updatePartyDisplay redraws the party
 * and ResetUI the buttons and labels. frontUI doubles as a flag: while it is hidden somebody is
 * still walking in, and redrawing waits. The session can vanish at any time, so it is fetched anew
 * and tested before each message.
 */
#include "modes/coop/lobby/ViewCoopLobby.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/FrameRateUtil.h"
#include "data/UserRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/coop/chat/PartsCoopChat.h"
#include "modes/coop/lobby/LobbyWaiting.h"
#include "modes/coop/lobby/PartsCoopLobby.h"
#include "modes/coop/lobby/PartsDialogCoopPartyConfirm.h"
#include "modes/coop/lobby/PartsDialogCoopPartyList.h"
#include "modes/coop/lobby/PartsDialogLobbyConfig.h"
#include "modes/coop/session/CoopTimer.h"
#include "modes/coop/session/SocketIOManager.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/PartyEditDefine.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewCoopLobby, partsCoopLobby, nodePartsCoopChat, frontUI, backgroundTexture, buttonStart, buttonCancel,
          buttonTeamEdit, buttonBattleOrder, buttonLobbyConfiguration, buttonLine, buttonTwitter, useTicketButton,
          speedSettingButton, labelStartButton, labelWaiting, labelSearchCode, labelTimeLimit, labelCoopTicketNum,
          speedUpLabel, useTicketCheckObject, effectCamera)

void ViewCoopLobby::StartView()
{
    coopTempData = CoopTempData::CreateInstance();
    myViewerId = UserData::Instance()->UserInfo->ViewerId;
    frontUI->SetActive(false);
    if (!SocketIOManager::Instance())   // lost on the way here: its dialog leads back
        return callbackStartView();
    // Between two waves the same view serves as a passage to the next one, so none of the lobby's
    // buttons, chat or timer below is set up.
    if (coopTempData->LobbyState == eCoopLobbyState::INTERVAL)
        return initInterval();
    footerInstance->ForceDisableWithStateSave();
    SetButtons();
    ShowQuest();
    partsCoopLobby->InitUnit();
    initLobbyCallback();
    chatWindowLoaded = resourceMgr->InstantiateAndGetComponent<PartsCoopChat>(eResourceId::COOP_CHAT, nodePartsCoopChat);
    // Both callbacks are set before Init, so they are in place for whatever the chat brings once
    // it runs.
    chatWindowLoaded->OnReceiveChat = Bind(this, &ViewCoopLobby::onReceiveChat);
    chatWindowLoaded->OnReceiveChatError = Bind(this, [this](int resultCode) {
        // The chat may be the first to learn that the lobby is gone, on reading or on sending;
        // both codes end it as a break-up does. Other errors are ignored here.
        if (resultCode == CoopDefine::RC_COOP_GET_CHAT_LOBBY_BROKEN_ERROR ||
            resultCode == CoopDefine::RC_COOP_SEND_CHAT_LOBBY_BROKEN_ERROR)
            EndByBreakUp();
    });
    chatWindowLoaded->Init(coopTempData->LobbyId);
    CoopTimer::StartLobbyTimer(Bind(this, &ViewCoopLobby::updateTimeLimit));
    coopTempData->LobbyState = eCoopLobbyState::IN_LOBBY;
    callbackStartView();
}

void ViewCoopLobby::SetButtons()
{
    bool isHost = coopTempData->IsHost();
    buttonStart->onClick = {Bind(this, &ViewCoopLobby::onClickStart)};
    buttonCancel->onClick = {Bind(this, &ViewCoopLobby::SendReady, false)};
    buttonTeamEdit->onClick = {Bind(this, &ViewCoopLobby::onClickTeamEdit)};
    buttonTeamEdit->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::LIMIT_BY_READY); })};
    buttonBattleOrder->onClick = {Bind(this, &ViewCoopLobby::onClickBattleOrderList)};
    useTicketButton->onClick = {Bind(this, &ViewCoopLobby::onClickUseTicket)};
    useTicketButton->onDisabledClick = {Bind(this, [this] {
        // The button is disabled either for want of tickets or because he is ready. With tickets
        // left only readiness can be the reason; with none, the shortage is named even if he is
        // ready as well.
        viewMgr->OpenNoticeWindow(coopTempData->TicketNum > 0 ? eTextId::LIMIT_BY_READY : eTextId::COOP_TICKET_SHORTAGE);
    })};
    speedSettingButton->onClick = {Bind(this, [this] {
        // Sends the opposite of the current value without storing it. IsSpeedUp stays as it is
        // here, so a second press before it changes asks for the same value again.
        if (Ref<SocketIOManager> session = SocketIOManager::Instance())
            session->CreateTask<CoopLobbyTask>()->EmitSpeedSetting(!coopTempData->IsSpeedUp);
    })};
    speedSettingButton->SetEnabled(isHost);
    buttonLobbyConfiguration->SetActive(isHost);
    buttonLobbyConfiguration->onClick = {Bind(this, &ViewCoopLobby::onClickLobbyConfiguration)};
    buttonLine->onClick = {Bind(this, &ViewCoopLobby::Invite, true)};
    buttonTwitter->onClick = {Bind(this, &ViewCoopLobby::Invite, false)};
    labelStartButton->SetText(isHost ? eTextId::START : eTextId::READY_STATE);
}

void ViewCoopLobby::ShowQuest()
{
    auto quest = masterDataMgr->masterCooperationQuestData->Get(coopTempData->QuestId);
    // A quest without master data leaves the name in the title empty and the background as it was.
    headerInstance->SetTitleText(ConstText::Format(eTextId::COOP_LOBBY_TITLE, quest ? quest->quest_name : ""));
    if (quest)
        backgroundTexture->SetMainTexture(
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, quest->lobby_background));
    // The checkbox is saved between visits, so a tick from an earlier one has to go when no ticket
    // is left.
    if (coopTempData->TicketNum <= 0)
        saveDataMgr->SetCoopUseTicketCheckbox(false);
}

void ViewCoopLobby::StartFadeIn()
{
    if (isToBattleView)
        return partsCoopLobby->PlayAnimationWaveInterval(Bind(this, &ViewCoopLobby::GoToBattle));
    // Without a chat window StartView turned back before building the lobby, so there is no entry
    // to play.
    if (!chatWindowLoaded)
        return;
    FrameRateUtil::ChangeToMaxRate();
    partsCoopLobby->PlayAnimationEntry(Bind(this, &ViewCoopLobby::OnArrived));
}

void ViewCoopLobby::OnArrived()
{
    // Comes before the early return, so that the raised frame rate of the entry ends even if the
    // lobby broke up during it.
    FrameRateUtil::ChangeToDefaultRate();
    if (isReceivedBreakUp || isToBattleView)
        return;
    frontUI->SetActive(true);
    // Must follow the line above, since updatePartyDisplay does nothing while frontUI is hidden.
    // It catches up on changes that came in during the animation.
    updatePartyDisplay();
    TellNews();
}

void ViewCoopLobby::PlayersWalkIn()
{
    if (isReceivedBreakUp || isToBattleView)
        return;
    // Hides the controls and so holds back redraws until OnArrived; a redraw in between would put
    // the walking figures at their default positions.
    frontUI->SetActive(false);
    coopTempData->InitBattleOrder(false);
    partsCoopLobby->InitUnit();
    partsCoopLobby->PlayAnimationPlayerOnly(Bind(this, &ViewCoopLobby::OnArrived));
}

// Whoever walks in is looked at again once he has arrived.
void ViewCoopLobby::updatePartyDisplay()
{
    if (!frontUI->IsActiveSelf())
        return;
    coopTempData->InitBattleOrder(false);
    partsCoopLobby->InitUnit();
    partsCoopLobby->SetDefaultPosition();
    ResetUI();
}

// Too small a party counts as somebody missing, even if those present are ready.
static bool IsAnybodyElseMissing(const CoopTempData& coop, int viewerId)
{
    return coop.PartyUserList.Count() < CoopDefine::PARTY_MIN || !coop.IsAllPlayerReadied(viewerId);
}

void ViewCoopLobby::ResetUI()
{
    buttonTeamEdit->SetEnabled(!isReadyState);
    buttonStart->SetActive(!isReadyState);
    // A guest may always say that he is ready. The host's button is the start, so it stays
    // disabled until the party has PARTY_MIN members and the others are ready.
    buttonStart->SetEnabled(!coopTempData->IsHost() || !IsAnybodyElseMissing(*coopTempData, myViewerId));
    buttonCancel->SetActive(isReadyState);
    labelWaiting->SetText(TellWhatToWaitFor(coopTempData->PartyUserList, myViewerId));
    labelSearchCode->SetText(coopTempData->LobbySearchCode.empty() ? ConstText::Name(eTextId::HYPHEN)
                                                                   : coopTempData->LobbySearchCode);
    speedUpLabel->SetText(coopTempData->IsSpeedUp ? eTextId::ON : eTextId::OFF);
    ShowTicket();
}

void ViewCoopLobby::ShowTicket()
{
    labelCoopTicketNum->SetText(eTextId::TICKET_FRACTION_NUM, coopTempData->TicketNum,
                                UserData::Instance()->InitSettingParameter->CoopSetting->TicketUpperLimit);
    useTicketButton->SetEnabled(coopTempData->TicketNum > 0 && !isReadyState);
    useTicketCheckObject->SetActive(saveDataMgr->CoopUseTicketCheckbox());
}

// The host's being ready is the start.
void ViewCoopLobby::onClickStart()
{
    Dialogs::OpenCoopPartyConfirm(Bind(this, &ViewCoopLobby::OnPartyConfirmed), nullptr);
}

// Somebody may have left or changed his mind while the host was looking at his party.
void ViewCoopLobby::OnPartyConfirmed()
{
    // News of a member change is still waiting to be told. TellNews runs when a dialog has
    // finished hiding, so the start is dropped rather than sent for a party he hasn't seen.
    if (isReceiveMemberChange)
        return;   // he reads of it now
    // Asked again although ResetUI had enabled the button, because the confirmation stays open for
    // as long as he likes.
    if (coopTempData->IsHost() && IsAnybodyElseMissing(*coopTempData, myViewerId))
        return dialogMgr->OpenFrontSubmit(DialogSubmit::eType::COOP_INPREPARED);
    SendReady(true);
}

void ViewCoopLobby::SendReady(bool isReady)
{
    Ref<SocketIOManager> session = SocketIOManager::Instance();
    if (!session)
        return;
    // Set at once, without waiting for the server, so that ResetUI swaps the start and cancel
    // buttons immediately and locks team and ticket. Without a session the method has already
    // returned and the state is unchanged.
    isReadyState = isReady;
    auto questTask = session->CreateTask<CoopQuestTask>();
    if (isReady)
        questTask->EmitWaveReady(eCoopWaveReadyState::QUEST_START_READY);
    else
        questTask->EmitWaveCancelReady();
    ResetUI();
}

// The chat asks nothing meanwhile: requests begun during another one never hear of their end, and the editor waits for his.
void ViewCoopLobby::onClickTeamEdit()
{
    chatWindowLoaded->StopPolling();
    // Both ways out of the editor must resume the chat: OnPartyEdited does it after a change, the
    // second callback otherwise. If one didn't, the chat would stay silent.
    Dialogs::OpenPartyEditQuest(ePartyEditQuest::COOP, Bind(this, &ViewCoopLobby::OnPartyEdited),
                                Bind(chatWindowLoaded, &PartsCoopChat::ResumePolling));
}

void ViewCoopLobby::OnPartyEdited()
{
    chatWindowLoaded->ResumePolling();
    // The player's own unit data is renewed even without a session; only telling the others
    // depends on one.
    coopTempData->CreateCoopUnitData();
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->CreateTask<CoopLobbyTask>()->EmitQuestEditParty(false);
}

void ViewCoopLobby::onClickBattleOrderList()
{
    // Closing the list without a new order needs no reaction here, hence no close callback.
    Dialogs::OpenCoopPartyList(nullptr, Bind(this, &ViewCoopLobby::SendBattleOrder));
}

// Who has left meanwhile has no place in it.
void ViewCoopLobby::SendBattleOrder(const List<int>& viewerIds)
{
    // Keeps the chosen sequence and only drops the absent: from 7, 3, 9 with 3 gone, 7, 9 is sent.
    List<int> present;
    for (int viewerId : viewerIds)
        if (coopTempData->GetPartyUserInfo(viewerId).IsInitialized)
            present.Add(viewerId);
    if (Ref<SocketIOManager> session = SocketIOManager::Instance())
        session->CreateTask<CoopLobbyTask>()->EmitEditBattleOrder(present);
}

void ViewCoopLobby::onClickUseTicket()
{
    // The ticket choice is the player's own: it is saved on his side and shown at once, and no
    // message goes out.
    saveDataMgr->SetCoopUseTicketCheckbox(!saveDataMgr->CoopUseTicketCheckbox());
    ShowTicket();
}

void ViewCoopLobby::onClickLobbyConfiguration()
{
    // ResetUI redraws the search code when the dialog closes, and again if the server refuses the
    // setting and the old one returns.
    Dialogs::OpenDialogLobbyConfigOnLobby(Bind(this, &ViewCoopLobby::ResetUI));
}
