/*
 * Runs the top screen of the co-op mode, from the request for the player's co-op data to the lobby
 * he opens. StartView renews CoopTempData, asks the server, and builds the quest list once the
 * request has succeeded. From there the way leads to the lobby search, or through the lobby
 * settings and a create request to a new session, which the player joins as host. The steps hand
 * each other the quest and the settings through CoopTempData.
 */
#include "modes/coop/top/ViewCoopTop.h"

#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "modes/coop/lobby/PartsDialogLobbyConfig.h"
#include "modes/coop/session/CoopJoinSequence.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/coop/session/SocketIOManager.h"
#include "modes/coop/top/PartsCoopQuestList.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewCoopTop, btnHowToPlay, btnHelp, scrollController, ticketNumLabel, challengeNumLabel)

void ViewCoopTop::StartView()
{
    eViewId before = viewMgr->BeforeViewId();
    // Has to be known before BeginAnew, which decides by it whether the last quest is kept.
    isReopenDialog = before == eViewId::COOP_LOBBY || before == eViewId::COOP_LOBBY_SEARCH;
    BeginAnew();
    btnHowToPlay->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::COOP, nullptr); }};
    btnHelp->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_COOP); }};
    apiMgr->AddGetCoopUserInfoPostParam({}, Bind(this, &ViewCoopTop::ShowWhatIsLeft));
    // The quest list waits for this request, since its plates and details read what the answer has
    // left in CoopTempData. If the request fails, the player is sent to the quest top instead.
    apiMgr->Exec(Bind(this, [this] {
                     createQuestList();
                     callbackStartView();
                 }),
                 Bind(viewMgr, [](int) { ViewManager::Instance()->ChangeForceView(eViewId::QUEST_TOP); }));
}

// Of the last visit only the quest is left, and only on the way back.
void ViewCoopTop::BeginAnew() const
{
    auto last = CoopTempData::Instance();
    // Read before the instance is deleted. There may be no last instance, and then the initial
    // value stands for no quest.
    int questId = last && isReopenDialog ? last->QuestId : CoopDefine::COOP_QUEST_ID_INIT_VAL;
    CoopTempData::DeleteInstance();
    CoopTempData::CreateInstance()->QuestId = questId;
}

void ViewCoopTop::ShowWhatIsLeft(const GetCoopUserInfoReceiveParam& user)
{
    CoopUtility::UpdateCoopUserInfo(user);
    const CooperationSetting& setting = *UserData::Instance()->InitSettingParameter->CoopSetting;
    ticketNumLabel->SetText(eTextId::TICKET_FRACTION_NUM, CoopTempData::Instance()->TicketNum, setting.TicketUpperLimit);
    challengeNumLabel->SetText(eTextId::PROGRESS_PARAM, CoopTempData::Instance()->ChallengeNum,
                               setting.ChallengeCountLimit);
}

void ViewCoopTop::createQuestList()
{
    scrollController->Initialize(Bind(this, &ViewCoopTop::onClickCreateLobby), [] {
        Toolbox::BootSystem->SetSkipBoot(false);   // he comes by no link
        ViewManager::Instance()->ChangeView(eViewId::COOP_LOBBY_SEARCH);
    });
    // Must follow Initialize, which provides the list for the arrows and the callbacks that
    // OpenDetail passes on.
    if (isReopenDialog && CoopTempData::Instance()->QuestId != CoopDefine::COOP_QUEST_ID_INIT_VAL)
        scrollController->OpenDetail(CoopTempData::Instance()->QuestId);
}

void ViewCoopTop::FinishFadeIn()
{
    // Runs once for a save: the flag for the tutorial is cleared whatever it was, so the tutorial
    // is shown at least once from here. The second flag keeps later visits from clearing it again.
    if (!saveDataMgr->TutorialCoopUnExec()) {
        saveDataMgr->SetTutorialCoop(false);
        saveDataMgr->SetTutorialCoopUnExec(true);
    }
    if (saveDataMgr->TutorialCoop())
        return playNaviVoice();
    Dialogs::OpenTutorial(eTutorialId::COOP, Bind(this, [this] {
                              // Noted as seen only when the tutorial calls back, and the voice
                              // waits for that too.
                              saveDataMgr->SetTutorialCoop(true);
                              playNaviVoice();
                          }));
}

void ViewCoopTop::playNaviVoice() const
{
    if (!isReopenDialog)
        viewMgr->PlayNaviVoice();
}

void ViewCoopTop::onClickCreateLobby()
{
    Dialogs::OpenDialogLobbyConfigOnCreate(Bind(this, &ViewCoopTop::createLobby));
}

void ViewCoopTop::createLobby()
{
    // The lobby configuration calls this, and HostLobbySetting has to be in CoopTempData by then.
    const LobbySetting& setting = *CoopTempData::Instance()->HostLobbySetting;
    apiMgr->AddCreateLobbyPostParam({.questId = CoopTempData::Instance()->QuestId,
                                     .levelLimit = setting.limitLv,
                                     .searchScope = static_cast<int>(setting.scope),
                                     .comment = setting.comment,
                                     .lobbySearchCode = setting.searchCode},
                                    Bind(this, &ViewCoopTop::OnLobbyCreated));
    // Only the version violation gets a dialog here; for other codes this handler does nothing.
    apiMgr->Exec(Bind(this, &ViewCoopTop::JoinAsHost), [](int resultCode) {
        if (resultCode == CoopDefine::RC_COOP_VERSION_VIOLATION_ERROR)
            CoopUtility::OpenCoopVersionViolation(nullptr);
    });
}

void ViewCoopTop::OnLobbyCreated(const CreateLobbyReceiveParam& lobby) const
{
    CoopTempData::Instance()->LobbyScope = CoopTempData::Instance()->HostLobbySetting->scope;
    // The address must be set before the session is created, because it applies to the next one.
    SocketIOManager::UpdateNodeSetInfo(*lobby.NodeServer);
    SocketIOManager::CreateSocketIOManager();
}

void ViewCoopTop::JoinAsHost()
{
    CoopJoinSequence(true, false, this, [] {
        ViewManager::Instance()->SetIgnoreStopBgm();
        CoopUtility::GoToJoinedLobby();
    }).StartSequence();
}
