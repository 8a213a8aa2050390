/*
 * Fills the lobby search screen in one of two ways. Normally it asks the server for the lobbies of
 * the chosen quest, narrowed by a typed code; after a shared link it asks for that one lobby and
 * keeps search and refresh disabled. Both ways leave the list in CoopTempData, from which
 * reloadLobbyList sets up the rows. A pressed row stores the lobby's number and scope in
 * CoopTempData and hands over to CoopJoinSequence, whose failure leads back to a new list.
 */
#include "modes/coop/search/ViewCoopLobbySearch.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/text/TextId.h"
#include "engine/base/Text.h"
#include "modes/coop/search/PartsLobbyPlate.h"
#include "modes/coop/session/CoopJoinSequence.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "network/URLScheme.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/home/ViewUtil.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"

FIELDS_ON(ViewBase, ViewCoopLobbySearch, searchButton, listUpdateButton, searchCodeInput, lobbyListController,
          noLobbyLabel)

void ViewCoopLobbySearch::StartView()
{
    // Must be read before SetButtons, which uses isSns, and before the flag is cleared at the end
    // of this method.
    isSns = BootSystem::GetSkipBoot();
    SetButtons();
    Action<> begin = Bind(this, [this] {
        reloadLobbyList();
        callbackStartView();
    });
    // The screen starts even if this request is refused, because callLobbyList runs its callback
    // in both cases.
    if (!isSns)
        return callLobbyList("", begin);
    // Two requests are queued and sent by the one Exec below. If that fails, there is no lobby to
    // show, so the player is taken to the co-op screen instead of starting this view.
    apiMgr->AddGetCoopUserInfoPostParam({}, &CoopUtility::UpdateCoopUserInfo);
    requestLobbyInfo();
    apiMgr->Exec(begin, Bind(viewMgr, [](int) { ViewUtil::ChangeToCoop(); }));
    // Uses up the link, so that the next visit to this screen is an ordinary search.
    Toolbox::BootSystem->SetSkipBoot(false);
}

void ViewCoopLobbySearch::SetButtons()
{
    searchCodeInput->SetCharacterLimit(CoopDefine::SEARCH_CODE_LIMIT);
    searchCodeInput->onSubmit.Add(Bind(this, &ViewCoopLobbySearch::onChangeSearchCode));
    // Reaching the full length counts as submitting, so the search button wakes without a
    // confirming key.
    searchCodeInput->onChange.Add(Bind(this, [this] {
        if (searchCodeInput->Value().size() == CoopDefine::SEARCH_CODE_LIMIT)
            onChangeSearchCode();
    }));
    searchButton->SetEnabled(false);
    listUpdateButton->SetEnabled(!isSns);
    searchButton->onClick = {Bind(this, &ViewCoopLobbySearch::pushSearchButton)};
    // The reason shown depends on the state: after a link, searching is off altogether; otherwise
    // an empty field and a short code have different notices. With a limit of 4, "ab" gives
    // KEYWORD_LIMIT_ALERT.
    searchButton->onDisabledClick = {Bind(this, [this] {
        viewMgr->OpenNoticeWindow(isSns                              ? eTextId::CANNOT_USE_NOW
                                  : searchCodeInput->Value().empty() ? eTextId::COOP_EMPTY_KEYWORD
                                                                     : eTextId::KEYWORD_LIMIT_ALERT);
    })};
    // Repeats the last search rather than reading the field, so a code that is typed but not yet
    // searched doesn't change what is refreshed.
    listUpdateButton->onClick = {Bind(
        this, [this] { callLobbyList(lastInputWord, Bind(this, &ViewCoopLobbySearch::reloadLobbyList)); })};
    listUpdateButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::CANNOT_USE_NOW); })};
}

void ViewCoopLobbySearch::callLobbyList(const std::string& searchCode, Action<> callback)
{
    apiMgr->AddLobbyListPostParam({.questId = CoopTempData::Instance()->QuestId, .lobbySearchCode = searchCode});
    apiMgr->Exec(callback, Bind(this, [callback](int) { callback(); }));   // refused: with what is known
}

void ViewCoopLobbySearch::requestLobbyInfo()
{
    // Only queues the request; StartView sends it. A link whose id is not a number asks for lobby
    // 0.
    apiMgr->AddGetLobbyInfoPostParam(
        {.lobbyId = ParseInt(URLScheme::TypicalID()).value_or(0), .joinType = static_cast<int>(eCoopJoinType::SNS)},
        [](const GetLobbyInfoReceiveParam& answer) {
            // The answer holds a single lobby, so it is put into the same list that an ordinary
            // search uses, and reloadLobbyList needs no case of its own for links.
            Shared<CoopLobbyListData>& list = CoopTempData::Instance()->CoopLobbyList;
            if (!list)
                list = MakeShared<CoopLobbyListData>();
            list->CoopLobbyList.Add(CoopListedLobbyInfo(*answer.LobbyInfo));
        });
}

void ViewCoopLobbySearch::reloadLobbyList()
{
    lobbyListController->Init(Bind(this, &ViewCoopLobbySearch::pushLobbyPlate),
                              isSns ? eCoopJoinType::SNS : eCoopJoinType::DEFAULT,
                              [](int viewerId) { ClanUtility::OpenOtherUserProfile(viewerId); });
    // The count comes from the controller's own list, so it is read after Init.
    noLobbyLabel->SetActive(lobbyListController->GetLobbyCount() == 0);
}

void ViewCoopLobbySearch::onChangeSearchCode()
{
    // Formatting comes first, so that the length check below sees the text that would be sent.
    DialogUtil::FormatInputText(*searchCodeInput);
    bool isCode = searchCodeInput->Value().size() == CoopDefine::SEARCH_CODE_LIMIT;
    // Without a full code the last search is forgotten, too: the refresh button then asks with an
    // empty code again.
    searchButton->SetEnabled(isCode && !isSns);
    if (!searchButton->IsEnabled())
        lastInputWord.clear();
}

void ViewCoopLobbySearch::pushSearchButton()
{
    lastInputWord = searchCodeInput->Value();
    callLobbyList(lastInputWord, Bind(this, &ViewCoopLobbySearch::reloadLobbyList));
}

// Who doesn't get in sees what is open now.
void ViewCoopLobbySearch::pushLobbyPlate(const LobbyInfo& lobby)
{
    // CoopJoinSequence takes no lobby as an argument; it reads the number and the scope from here,
    // so both must be set before it starts.
    CoopTempData::Instance()->LobbyId = lobby.LobbyId;
    CoopTempData::Instance()->LobbyScope = eCoopLobbyScope(lobby.SearchScope);
    // The node's address has to be known before the session manager is created for it.
    SocketIOManager::UpdateNodeSetInfo(*lobby.NodeServer);
    SocketIOManager::CreateSocketIOManager();
    auto enter = [] {
        ViewManager::Instance()->SetIgnoreStopBgm();
        CoopUtility::GoToJoinedLobby();
    };
    // After a failed join the list is fetched with what the field holds now, which can differ from
    // lastInputWord.
    auto lookAgain = [this](int) {
        callLobbyList(searchCodeInput->Value(), Bind(this, &ViewCoopLobbySearch::reloadLobbyList));
    };
    // The temporary object may die at once, since the running steps share its state.
    CoopJoinSequence(false, isSns, this, enter, Bind(this, lookAgain)).StartSequence();
}

void ViewCoopLobbySearch::OnBackKey()
{
    // A pressed row may already have created a session; it goes before the base class handles the
    // key.
    SocketIOManager::DestroySocketIOManager();
    ViewBase::OnBackKey();
}

void ViewCoopLobbySearch::FinishView()
{
    // Drops the list, so that a later visit doesn't add its linked lobby to these.
    CoopTempData::Instance()->CoopLobbyList = nullptr;
    callbackFinishView();
}
