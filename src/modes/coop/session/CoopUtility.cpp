/*
 * Leads the player into and out of co-op lobbies and battles, and words lobby settings, chat times
 * and difficulty for the screens. What it shares with the rest is CoopTempData: the ways in fill
 * it before the view changes, and updates from the server are written to it. The ways out destroy
 * the session, then change the view. A lost session sets IsResumeFailed there, which keeps a
 * request refused later from moving the player once more.
 */
#include "modes/coop/session/CoopUtility.h"

#include "core/Toolbox.h"
#include "core/device/SNSShare.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/QuestDefine.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/battle/ViewBattle.h"
#include "modes/coop/battle/CoopBattleProcessor.h"
#include "modes/coop/result/CoopResult.h"
#include "modes/coop/session/CoopQuestRequests.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/SocketIOManager.h"
#include "network/ApiManager.h"
#include "network/BaseTask.h"
#include "network/NetworkManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

bool CoopUtility::IsCoopOpened()
{
    // The presence of an entry under this id is what counts; nothing inside it is looked at.
    return MasterDataManager::Instance()->masterContentReleaseData->HasKey(static_cast<int>(eSystemId::COOP_QUEST));
}

void CoopUtility::GoToJoinedLobby()
{
    auto coop = CoopTempData::Instance();
    coop->CreateCoopUnitData();
    TempData::Instance()->SelectedPartyType = static_cast<int>(ePartyType::COOP);
    if (auto session = SocketIOManager::Instance()) {
        // The session goes on into the lobby, so callbacks set for the join must not be called any
        // longer.
        session->RemoveErrorCallback();
        session->RemoveAllUriResponseCallback();
    }
    coop->InitQuestData(false);
    ViewManager::Instance()->ChangeView(eViewId::COOP_LOBBY);
}

// OpenCoopBattle runs right here and its result is handed over, while CoopResult::Show is passed
// as a function for later.
void CoopUtility::PrepareBattle() { ViewBattle::Prepare(OpenCoopBattle(), &CoopResult::Show); }

// The way back from the battle is that of somebody who has never left.
void CoopUtility::GoToBattleOnResume()
{
    // Without a session there is no battle to go back to, and nothing is changed.
    if (!SocketIOManager::Instance())
        return;
    auto coop = CoopTempData::Instance();
    coop->InitQuestData(true);
    const List<CoopWaveInfo>& waves = coop->CoopBattle->WaveInfo;
    // A wave listed as cleared has its death animation marked as played. The |= keeps marks that
    // are already set, and a wave past the end of the list is not looked up: with 3 entries, key 3
    // fails 3 < 3 and keeps its mark as it is.
    for (auto& [wave, status] : coop->CoopWaveStatusDic)
        status.IsPlayedDeadAnimation |= wave < waves.Count() && waves[wave].Cleared;
    coop->LobbyState = eCoopLobbyState::ON_PLAY;
    // Time may still be stopped or running at another speed from before.
    World::Current().timeScale = 1;
    PrepareBattle();
    ViewManager::Instance()->DisableFadeOut();
    using enum eViewId;
    // The stack is written as if the player had walked from home to the lobby, so that going back
    // passes through the same screens.
    ViewManager::Instance()->ForceChangeViewStack({HOME, QUEST_TOP, COOP_TOP, COOP_LOBBY});
    ViewManager::Instance()->ChangeForceView(eViewId::BATTLE);
}

void CoopUtility::UpdateTurn(Action<> onEnd)
{
    // As long as the turn isn't lost there is nothing to ask the server, and onEnd runs before
    // this method returns.
    if (!CoopTempData::Instance()->IsTurnLost)
        return onEnd();
    auto api = ApiManager::Instance();
    // Read before the request and put back after it, so that the battle goes on under the id it
    // had, whatever the answer brings.
    int battleLogId = TempData::Instance()->BattleStageData->BattleLogId;
    Action<> goOn = Bind(api, [onEnd, battleLogId] {
        TempData::Instance()->BattleStageData->BattleLogId = battleLogId;
        CoopTempData::Instance()->ClearResumeData();   // he has never been away
        onEnd();
    });
    // The resume request is added only when no other is under way. If it is refused,
    // LeaveAfterRefusal takes over and onEnd is never called.
    WaitForApiTaskEnd(Bind(api, [api, goOn] {
        api->AddCoopResumePostParam({.lobbyId = CoopTempData::Instance()->LobbyId});
        api->Exec(goOn, &LeaveAfterRefusal);
    }));
}

void CoopUtility::ExitCoop(bool isKeepQuestId)
{
    SocketIOManager::DestroySocketIOManager();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::COOP_TOP);
    CoopTempData::Instance()->ResetQuestData(isKeepQuestId);
}

void CoopUtility::ResetToTitle()
{
    SoftwareReset::setAction();
    SoftwareReset::exec();
}

// Starts over from the resume screen with a new CoopTempData into which only the lobby and quest
// ids are carried. The shared pointer to the old one keeps it readable after DeleteInstance.
static void ComeBack()
{
    SocketIOManager::DestroySocketIOManager();
    Shared<CoopTempData> last = CoopTempData::Instance();
    CoopTempData::DeleteInstance();
    CoopTempData::CreateInstance()->LobbyId = last->LobbyId;
    CoopTempData::Instance()->QuestId = last->QuestId;
    ViewManager::Instance()->ChangeView(eViewId::COOP_RESUME);
}

// Picks one of three endings for a lost session: out of co-op when a resume at the result was
// under way, to the title when there is no wave to return to, and otherwise a choice between
// coming back and the title.
void CoopUtility::OpenDisconnectPopUp()
{
    if (auto api = ApiManager::Instance())
        if (auto task = api->CurrentTask())
            task->SkipQuendoTimeOutPopup();   // one message is enough
    auto coop = CoopTempData::CreateInstance();
    coop->IsResumeFailed = true;
    // A block on dialogs that is still on would keep the player from answering the one opened
    // below.
    BlockLayerManager::Instance()->SetBlockDialog(false);

    auto dialogs = DialogManager::Instance();
    // Reading the mark also clears it, so that a later loss isn't taken for another one at the
    // result.
    if (std::exchange(coop->IsResumeOnResult, false))
        return dialogs->OpenFrontSubmit(DialogSubmit::eType::COOP_RESULT_RECONNECT_FAILED, [] { ExitCoop(false); });
    // Coming back is offered only between the first all-ready and the end of the last battle, and
    // not while a small text dialog is in use.
    if (!coop->IsReceivedWaveAllReady || coop->IsAllBattleFinished || dialogs->IsUse(eDialogId::COMMON_SMALL_TEXT))
        return dialogs->OpenFrontSubmit(DialogSubmit::eType::COOP_DISCONNECT, &ResetToTitle);
    // The battle stands still while the player decides. The back key doesn't close the dialog, so
    // one of the two buttons has to be chosen.
    PauseBattle();
    dialogs->OpenConfirm(ConstText::Name(eTextId::SERVER_ERROR_0002), ConstText::Name(eTextId::SERVER_ERROR_0588),
                         &ComeBack,
                         {.okText = ConstText::Name(eTextId::SYSTEM_TEXT_0012),
                          .cancelText = ConstText::Name(eTextId::SYSTEM_TEXT_0006),
                          .onCancel = &ResetToTitle,
                          .closesOnBackKey = false,
                          .isNetworkError = true});
}

// Who has lost the session has read of it already.
void CoopUtility::LeaveAfterRefusal(int)
{
    // OpenDisconnectPopUp has set this mark and opened its dialog, whose buttons decide where the
    // player goes. Changing the view here as well would cut across that.
    if (CoopTempData::CreateInstance()->IsResumeFailed)
        return;
    BlockLayerManager::Instance()->SetBlockCommon(false);
    World::Current().timeScale = 1;
    SocketIOManager::DestroySocketIOManager();
    ViewManager::Instance()->ChangeForceView(eViewId::COOP_TOP);
}

void CoopUtility::OpenCoopVersionViolation(Action<> onCancel)
{
    // The store is opened through the task of the last request, and has to come before the quit.
    auto goToStore = [] {
        Toolbox::NetworkManager->LastRequestTask()->GotoStore();
        Toolbox::ApplicationQuit();
    };
    DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::COOP_VERSION_VIOLATION, goToStore,
                                           std::move(onCancel));
}

void CoopUtility::UpdatePartyDataInLobby(int viewerId, const List<CoopAvatarUserInfo>& party, eSocketResponseUri uri)
{
    auto coop = CoopTempData::Instance();
    int own = UserData::Instance()->UserInfo->ViewerId;
    // Once set, the mark stays: later updates of the party can't clear it.
    coop->IsLeft |= uri == eSocketResponseUri::COOP_LOBBY_LEAVE && viewerId == own;

    List<PartyUserInfo> members;
    for (const CoopAvatarUserInfo& user : party) {
        // Entries beyond PARTY_MAX are dropped. This comes before the player's own entry is looked
        // for, so UserType is taken only from those that fit.
        if (members.Count() == CoopDefine::PARTY_MAX)
            break;
        if (user.ViewerId == own)
            coop->UserType = static_cast<eCoopUserType>(user.Type);
        PartyUserInfo member;
        // The number of members added so far is the position of this one: 0 for the first, 1 for
        // the second, in the order of the list received.
        member.Position = members.Count();
        member.ViewerId = user.ViewerId;
        member.UserName = user.UserName;
        member.TeamLv = user.TeamLevel;
        if (user.FavoriteUnit)
            member.FavoriteUnit = *user.FavoriteUnit;
        member.UserType = static_cast<eCoopUserType>(user.Type);
        // Whoever isn't ready gets SUBSTITUTED; no other state is told apart here.
        member.UserOnlineState = coop->IsReadied(user.ViewerId) ? eCoopUserOnlineState::WAVE_READY
                                                                : eCoopUserOnlineState::SUBSTITUTED;
        member.UserGameState = eCoopUserGameState::ALIVE;
        member.IsInitialized = true;
        members.Add(member);
    }
    // The list is built aside and replaces the old one as a whole, so nobody who is missing from
    // the new party lingers.
    coop->PartyUserList = members;
}

void CoopUtility::UpdateCoopUserInfo(const GetCoopUserInfoReceiveParam& response)
{
    auto coop = CoopTempData::Instance();
    // No ticket entry in the answer counts as a stock of 0.
    coop->TicketNum = response.TicketInfo ? response.TicketInfo->Stock : 0;
    coop->ChallengeNum = response.ChallengeCount;
}

void CoopUtility::UpdateHostLobbySetting(int levelLimit, const std::string& comment, const std::string& searchCode,
                                         eCoopLobbyScope scope)
{
    auto coop = CoopTempData::Instance();
    // The first setting leaves LobbySearchCode alone; only a change of an existing setting copies
    // the code there.
    if (coop->HostLobbySetting)
        coop->LobbySearchCode = searchCode;
    coop->HostLobbySetting = MakeShared<LobbySetting>(LobbySetting{comment, searchCode, levelLimit, scope});
}

void CoopUtility::SendUpdateLobbyInfo(Action<int> onFailed)
{
    auto coop = CoopTempData::Instance();
    // UpdateHostLobbySetting must have run before this, as the setting is taken for granted.
    // Success has no callback; only a failure is reported.
    const LobbySetting& setting = *coop->HostLobbySetting;
    ApiManager::Instance()->AddUpdateLobbyInfoPostParam({.lobbyId = coop->LobbyId,
                                                         .levelLimit = setting.limitLv,
                                                         .searchScope = static_cast<int>(setting.scope),
                                                         .lobbySearchCode = setting.searchCode,
                                                         .comment = setting.comment});
    ApiManager::Instance()->Exec(nullptr, std::move(onFailed));
}

List<int> CoopUtility::MakeLimitLevelArray()
{
    List<int> levels;
    // The rows of the experience table set how many steps there are. With 102 rows, (102 - 2) / 10
    // gives 10 entries: 0, 20, 30 and so on up to 100. Level 10 is never offered, since 0 takes
    // the first place. With 12 to 21 rows only the 0 is left, and with 11 the list is empty.
    int count = (MasterDataManager::Instance()->masterExperienceTeam->dictionary().Count() - 2) / 10;
    for (int i = 0; i < count; i++)
        levels.Add(i == 0 ? 0 : 10 + 10 * i);
    return levels;
}

// Words a limit the same way in the list of choices and in posts, with 0 as no limit.
static std::string WordLimit(int level)
{
    return level == 0 ? ConstText::Name(eTextId::UNLIMITED) : ConstText::Format(eTextId::COOP_LEVEL_LIMIT, level);
}

// One label for each level in the same order, so an index into one list fits the other.
List<std::string> CoopUtility::MakeLimitLevelLabelArray(const List<int>& levels)
{
    List<std::string> labels;
    for (int level : levels)
        labels.Add(WordLimit(level));
    return labels;
}

// The link isn't part of the sentence: both share calls pass it separately, and the Twitter one
// adds a hash tag.
static std::string getPostSentence(const std::string& questName, int level)
{
    return ConstText::Format(eTextId::SNS_SHARE_LOBBY_ID, questName, WordLimit(level));
}

void CoopUtility::RecruitByLine(const std::string& questName, int level, const std::string& url)
{
    SNSShare::LineShare(getPostSentence(questName, level), url, ConstText::Name(eTextId::SNS_SHARE_PLAY));
}

void CoopUtility::RecruitByTwitter(const std::string& questName, int level, const std::string& url)
{
    SNSShare::TwitterShare(getPostSentence(questName, level), url, ConstText::Name(eTextId::SNS_SHARE_PLAY),
                           ConstText::Name(eTextId::SNS_HASH_TAG));
}

static Routine CallAfterRequests(Action<> action)
{
    // Requests added during the wait prolong it, because the count is read anew in each frame.
    while (ApiManager::Instance()->TaskCount() > 0)
        co_await NextFrame();
    action();
}

void CoopUtility::WaitForApiTaskEnd(Action<> action)
{
    ApiManager::Instance()->StartRoutine(CallAfterRequests(std::move(action)));
}

std::string CoopUtility::GetChatSentTimeStr(int64_t time, int64_t now)
{
    constexpr int MINUTE = 60;
    int64_t age = (now == -1 ? UserData::Instance()->NowUnixTime() : now) - time;
    // An age of 59 is told in seconds, 60 as 1 minute and 200 as 3, the division dropping the
    // rest. There is no larger unit: 7200 gives 120 minutes.
    if (age < MINUTE)
        return std::to_string(age) + ConstText::Name(eTextId::SECONDS_AGO);
    return ConstText::Format(eTextId::MINUTES_AGO, age / MINUTE);
}

void CoopUtility::SetDifficultyLabel(int difficulty, Ref<UISprite> sprite, Ref<CustomUILabel> label)
{
    // The same number picks the look as an enum value and the font size as an index, so it has to
    // be in range for both.
    const QuestDefine::DifficultyLook& look = QuestDefine::LookOf(static_cast<QuestDefine::eDifficulty>(difficulty));
    sprite->SetSpriteName(look.sprite);
    label->SetText(look.text);
    label->SetEffectColor(ColorUtil::Color(look.color));
    label->SetFontSize(CoopDefine::DIFFICULTY_FONT_SIZES[difficulty]);
}

void CoopUtility::ShowResumeText(Ref<TweenAlpha>& text, Ref<SceneObject> parent)
{
    // The caller's variable keeps the text, so it is made on the first call only and used again
    // later.
    if (!text) {
        text = ResourceManager::Instance()->InstantiateAndGetComponent<TweenAlpha>(eResourceId::COOP_ON_RESUME_TEXT, parent);
        text->sceneObject->ChangeChildObjectLayer(parent->layer);   // the camera of a battle sees no other
    }
    // A tween that has already played stands at its end. Rewound and switched off, it holds the
    // text at its first alpha until something enables it.
    text->ResetToBeginning();
    text->SetEnabled(false);
}
