/*
 * Draws the chat row that invites to a co-op lobby, and takes the player into that lobby. HeightOf
 * and Show both ask IsOpen, so a row's height and its content follow the same rule. While the row
 * is open a countdown runs, and at its end the list measures its items again. Joining is a chain
 * of callbacks: OnClickJoin fetches the lobby and asks for a yes, Join sets up CoopTempData, and
 * AskForWay fetches the node and the users before the join sequence starts.
 */
#include "modes/coop/search/ClanChatCoop.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/search/PartsDialogCoopJoinConfirm.h"
#include "modes/coop/session/CoopJoinSequence.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/chat/ClanChatController.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ClanChatCoop, ownerBg, otherBg, openPart, finishedPart, questName, difficultyLabel, questLevelLimit, remainingTime,
       difficultySprite, joinCoopBtn)

static int64_t EndOf(const CooperationData& lobby) { return lobby.CreateTime + lobby.AcceptQuestTime; }

// The lobby must be on standby and not past its end, and the end itself still counts as open.
// Created at 1000 with 300 to accept, it is open at 1300 and finished at 1301.
static bool IsOpen(const CooperationData& lobby)
{
    return lobby.IsStandby && UserData::Instance()->NowUnixTime() <= EndOf(lobby);
}

int ClanChatCoop::HeightOf(const ClanChatData& row)
{
    constexpr int OPEN = 176, FINISHED = 100;
    return IsOpen(*row.Lobby) ? OPEN : FINISHED;
}

void ClanChatCoop::Show(const ClanChatData& row)
{
    constexpr int OPEN = 134, FINISHED = 52;   // the bubble's height
    bool isOwn = IsOwn(row), isOpen = IsOpen(*row.Lobby);
    ownerBg->SetActive(isOwn);
    otherBg->SetActive(!isOwn);
    (isOwn ? ownerBg : otherBg)->SetHeight(isOpen ? OPEN : FINISHED);
    openPart->SetActive(isOpen);
    finishedPart->SetActive(!isOpen);
    // Show may be called again for another row. Without this the old countdown would go on writing
    // its time into the label, and a finished row would keep one running.
    StopRoutine(countdown);
    if (isOpen)
        ShowOpen(*row.Lobby);
}

void ClanChatCoop::ShowOpen(const CooperationData& lobby)
{
    auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(lobby.QuestId);
    questName->SetText(quest->quest_name);
    CoopUtility::SetDifficultyLabel(quest->difficulty_level, difficultySprite, difficultyLabel);
    questLevelLimit->SetText(CoopUtility::MakeLimitLevelLabelArray({lobby.LevelLimit})[0]);
    joinCoopBtn->SetEnabled(UserUtil::CheckReleaseContents(eSystemId::COOP_QUEST));
    joinCoopBtn->onClick = {Bind(this, &ClanChatCoop::OnClickJoin, lobby.LobbyId)};
    joinCoopBtn->onDisabledClick = {
        [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::CLAN_CHAT_NOT_OPEN_COOP); }};
    // It is over a second after its end: then the list is asked for its new height.
    auto tick = [this](TimeUtil::TimeLeftParam left) {
        remainingTime->SetText(ClanUtility::GetLimitString(left));
        if (left.isEnd)
            list->updateItemSize();
    };
    // The extra second is needed because IsOpen still holds at the end itself. For an end of 1300
    // the countdown runs to 1301; stopped at 1300, it would make the list measure the row as open
    // once more, with nothing left to correct it.
    countdown = UserData::Instance()->TimeData.StartTimeLeft(this, EndOf(lobby) + 1, Bind(this, tick));
}

void ClanChatCoop::OnClickJoin(int lobbyId)
{
    auto api = ApiManager::Instance();
    // The lobby is asked for anew, and the dialog shows this answer, not what the chat row holds.
    api->AddGetLobbyInfoPostParam(
        {.lobbyId = lobbyId, .joinType = static_cast<int>(eCoopJoinType::CHAT)},
        Bind(this, [this](const GetLobbyInfoReceiveParam& answer) {
            Dialogs::OpenCoopJoinConfirm(*answer.LobbyInfo, Bind(this, &ClanChatCoop::Join, *answer.LobbyInfo));
        }));
    api->Exec(nullptr, &ClanUtility::OnErrorClanApiRequest);
}

void ClanChatCoop::Join(const LobbyInfo& lobby)
{
    // The old co-op data goes first, so nothing of an earlier lobby is mixed into this one. The
    // LobbyId must be set before AskForWay, which reads it from here.
    CoopTempData::DeleteInstance();
    auto coop = CoopTempData::CreateInstance();
    coop->LobbyId = lobby.LobbyId;
    coop->QuestId = lobby.QuestId;
    coop->LobbyScope = eCoopLobbyScope(lobby.SearchScope);
    CoopUtility::WaitForApiTaskEnd(Bind(this, &ClanChatCoop::AskForWay));   // the chat may be asking something
}

void ClanChatCoop::AskForWay()
{
    auto api = ApiManager::Instance();
    // Both requests go out with the one Exec below, and its callback starts the join sequence. The
    // node's answer goes to SocketIOManager, the users' to CoopUtility.
    api->AddGetNodeInfoPostParam(
        {.lobbyId = CoopTempData::Instance()->LobbyId},
        [](const GetNodeInfoReceiveParam& answer) { SocketIOManager::UpdateNodeSetInfo(*answer.NodeServer); });
    api->AddGetCoopUserInfoPostParam({}, &CoopUtility::UpdateCoopUserInfo);
    api->Exec(Bind(this, [this] { CoopJoinSequence(false, false, this, &CoopUtility::GoToJoinedLobby).StartSequence(); }));
}
