/*
 * Carries a player from a list of stories into one story and back, with TempData as the memory
 * between screens. SelectStoryID is the story chosen; once the download is agreed to, StoryTemp is
 * set up from its row and IsStoryViewing marks that somebody is on the way. When the list opens
 * again, RequestStoryViewing looks at both and reports the story if it was still new. For a story
 * with a battle, StoryBattleFinishView first asks the server for it, and SetUpStoryParty makes the
 * party from the guests.
 */
#include "story/StoryReading.h"

#include "core/device/QualityManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "data/master/story/MasterStoryDetail.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"
#include "rules/TutorialState.h"
#include "rules/UnitSkin.h"
#include "story/ReadingRequests.h"
#include "story/menus/StoryMenuDialogs.h"
#include "story/player/StoryPlayer.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogAlerts.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"

#include <cstring>

static Ref<const Master::StoryDetail> RowOf(int storyId)
{
    return MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
}

void StoryUtility::OpenDownloadDialog(Action<> okAction, Action<> cancelAction)
{
    // Runs only once the player has agreed, and looks up SelectStoryID at that moment. The sizes
    // in the dialog belong to the story selected when it opened, so the selection must not change
    // in between.
    auto begin = [okAction](bool isVoiceDownload) {
        auto temp = TempData::Instance();
        if (auto story = RowOf(temp->SelectStoryID))
            temp->StoryTemp.SetupStoryData(story->story_id, temp->StoryTemp.ReturnViewId, story->story_quest_id != 0);
        else
            temp->StoryTemp.Reset();
        temp->StoryTemp.SetVoiceDownload(isVoiceDownload);
        // A mark that is already set stays. The tutorial's main story adds none, and without the
        // mark RequestStoryViewing sends nothing for it.
        temp->IsStoryViewing |= !TutorialState::IsMainStoryTutorial();
        okAction();
    };
    OpenDownloadDialogByStoryId(Bind(ViewManager::Instance(), begin), cancelAction, TempData::Instance()->SelectStoryID);
}

// Nobody may leave a tutorial halfway: cancelling leads to the title.
static Action<> Cancelling(const Action<>& cancelAction)
{
    // The mark goes before cancelAction runs, so a list that reacts to the cancelling doesn't take
    // the story for one that was read. The reset comes last, since the caller's own clean-up must
    // still happen.
    return Bind(ViewManager::Instance(), [cancelAction] {
        TempData::Instance()->IsStoryViewing = false;
        cancelAction();
        if (TutorialState::IsActive())
            SoftwareReset::exec();
    });
}

static void AskForVoices(const StoryPlayer::DownloadSize& size, const Action<bool>& okAction, const Action<>& cancel,
                         eTextId cancelText)
{
    // The buttons are, in order, cancel, without voices and with voices. The answer reaches
    // okAction as false or true, and both offers show their own size.
    auto param = MakeShared<ParamDialogCommonAlertOnly>();
    param->SetTitle(eTextId::SYSTEM_TEXT_0024);
    param->HeaderTextID = eTextId::DIALOG_VOICE_DOWNLOAD_HEADER_TEXT_NEW;
    param->AlertTextIdList = {eTextId::DIALOG_VOICE_DOWNLOAD_ALERT_TEXT_TOP,
                              eTextId::DIALOG_VOICE_DOWNLOAD_ALERT_TEXT_BOTTOM};
    auto option = [](eTextId text, int64_t bytes) {
        return ConstText::Name(text) + "\n" + DownloadUtil::MakeDownloadDataSizeStringFromBytes(bytes);
    };
    Ref<ViewManager> views = ViewManager::Instance();
    param->SetThreeButtonParam(cancelText, cancel, option(eTextId::STORY_VOICE_NOT_DOWNLOAD, size.withoutVoice),
                               Bind(views, [okAction] { okAction(false); }),
                               option(eTextId::STORY_VOICE_DOWNLOAD, size.withVoice),
                               Bind(views, [okAction] { okAction(true); }));
    param->center.isBlue = param->right.isBlue = true;
    // In a tutorial the back key doesn't close the dialog, which leaves the buttons, and so
    // Cancelling, as the way out.
    param->IsCloseBackKey = !TutorialState::IsActive();
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_ALERT_ONLY, param);
}

void StoryUtility::OpenDownloadDialogByStoryId(Action<bool> voiceDownloadOkAction, Action<> cancelAction, int storyId)
{
    StoryPlayer::DownloadSize size = StoryPlayer::GetDownloadAssetsSize(storyId);
    OpenDownloadDialogBySize(std::move(voiceDownloadOkAction), std::move(cancelAction), size.withVoice,
                             size.withoutVoice);
}

void StoryUtility::OpenDownloadDialogBySize(Action<bool> voiceDownloadOkAction, Action<> cancelAction,
                                            int64_t voiceOnSize, int64_t voiceOffSize)
{
    // With voices available the player is asked even if both sizes are 0, because the choice
    // itself matters. Without them, a size of 0 goes straight on with no dialog, and anything else
    // needs a plain confirmation. The voice flag is then false in both cases.
    Action<> cancel = Cancelling(cancelAction);
    eTextId cancelText = TutorialState::IsActive() ? eTextId::SYSTEM_TEXT_0006 : eTextId::CANCEL;
    if (QualityManager::GetVoiceDataAvailable())
        return AskForVoices({voiceOnSize, voiceOffSize}, voiceDownloadOkAction, cancel, cancelText);
    if (voiceOffSize == 0)
        return voiceDownloadOkAction(false);
    DialogManager::Instance()->OpenConfirm(
        ConstText::Name(eTextId::SYSTEM_TEXT_0024),
        ConstText::Name(eTextId::ADD_DATA_DOWNLOAD) + "\n" +
            DownloadUtil::MakeDownloadDataSizeStringFromBytes(voiceOffSize),
        Bind(ViewManager::Instance(), [voiceDownloadOkAction] { voiceDownloadOkAction(false); }),
        {.cancelText = ConstText::Name(cancelText), .onCancel = cancel, .closesOnBackKey = !TutorialState::IsActive()});
}

void StoryUtility::GoToStory()
{
    LoadingManager::Instance()->DisableTips();
    LoadingManager::Instance()->DisableNowLoading();
    ViewManager::Instance()->ChangeView(eViewId::STORY_ADVENTURE);
}

void StoryUtility::PlayContentOp(int storyId, eViewId returnViewId, Action<> callback)
{
    auto temp = TempData::Instance();
    // The return view has to be stored before OpenDownloadDialog, whose answer sets StoryTemp up
    // again and takes ReturnViewId from what is there. SelectStoryID must name this story as well,
    // for the dialog's size and its row are found by it.
    temp->StoryTemp.SetupStoryData(storyId, returnViewId, false);
    temp->StoryTemp.StoryDetailId = temp->SelectStoryID = storyId;
    OpenDownloadDialog(Bind(ViewManager::Instance(), [callback] {
        GoToStory();
        callback();
    }));
}

bool StoryUtility::CheckIsAlreadyViewing(int storyId) { return CheckIsAlreadyViewing(RowOf(storyId)); }

bool StoryUtility::CheckIsAlreadyViewing(Ref<const Master::StoryDetail> story)
{
    // A story without a row or without a status counts as not read. VIEWING is the state after
    // reading, not during it.
    const UserStory* status = story ? StatusOfStory(story->story_id) : nullptr;
    return status && status->State == static_cast<int>(eStoryStatus::VIEWING);
}

void StoryUtility::RequestStoryViewing(int storyId, Action<> callback, Action<int> onRefused)
{
    // Must be set before the request goes out: the answer is applied to the story that
    // ViewingStoryID names, and doesn't rely on the id posted.
    TempData::Instance()->ViewingStoryID = storyId;
    Ref<ApiManager> apis = ApiManager::Instance();
    apis->AddStoryViewingPostParam({.storyId = storyId});
    apis->Exec(callback, onRefused);
}

// Some stories are told together with another one that comes before them; that one counts first.
static void RequestInsertedStory(int storyId, const Action<>& callback)
{
    using namespace StoryDefine;
    Ref<ApiManager> apis = ApiManager::Instance();
    // Runs after the wait below. It lifts the block first and then reports the story proper, whose
    // answer calls back.
    Action<> requestStory = Bind(apis, [storyId, callback] {
        BlockLayerManager::Instance()->SetBlockCommon(false);
        StoryUtility::RequestStoryViewing(storyId, callback);
    });
    StoryUtility::RequestStoryViewing(INSERT_CHARACTER_SPECIAL_STORY_ID, Bind(apis, [apis, requestStory] {
        // Input stays blocked during the pause between the two requests, so that nobody can leave
        // the list or tap another story before the second one is sent.
        BlockLayerManager::Instance()->SetBlockCommon(true);
        apis->StartRoutine(Timer(CHARACTER_SPECIAL_STORY_API_EXEC_WAIT_TIME, requestStory));
    }));
}

void StoryUtility::RequestStoryViewing(Action<> successCallback, Action<> notViewingCallback)
{
    auto temp = TempData::Instance();
    // Read before anything below can reset StoryTemp.
    int storyId = temp->StoryTemp.StoryDetailId;
    // The way on when there is nothing to report or the server refused. It clears the mark too, so
    // the next list to open doesn't try the same story again.
    auto goOn = [notViewingCallback] {
        TempData::Instance()->StoryTemp.Reset();
        TempData::Instance()->IsStoryViewing = false;
        notViewingCallback();
    };
    // Without the mark the status isn't even looked up, as StoryDetailId may be left from
    // something else. With it, only UNVIEWED leads to a request: a story read for the second time
    // has the state VIEWING and takes goOn.
    const UserStory* status = temp->IsStoryViewing ? StatusOfStory(storyId) : nullptr;
    if (!status || status->State != static_cast<int>(eStoryStatus::UNVIEWED))
        return goOn();
    if (temp->StoryTemp.IsInsertSpecialStory)
        return RequestInsertedStory(storyId, successCallback);
    // StoryTemp is kept until the answer is there, and is reset before the caller's callback,
    // which may already set up the next story.
    auto onRead = [successCallback] {
        TempData::Instance()->StoryTemp.Reset();
        successCallback();
    };
    auto apis = ApiManager::Instance();
    RequestStoryViewing(storyId, Bind(apis, onRead), Bind(apis, [goOn](int) { goOn(); }));
}

void StoryUtility::OpenStoryRewardDialog(bool isCharaStory, Action<> onHide)
{
    auto temp = TempData::Instance();
    // Stays null for stories that aren't a character's; the dialog gets it either way.
    Ref<const Master::CharaStoryStatus> status;
    if (isCharaStory)
        status = MasterDataManager::Instance()->masterCharaStoryStatus->Get(temp->SelectStoryID);
    Dialogs::OpenStoryRewardResult(temp->StoryRewardData, status, onHide);
}

void StoryUtility::SetUpStoryParty()
{
    auto temp = TempData::Instance();
    // Guests of an earlier battle would otherwise remain in the party. GuestUnitParameter has to
    // be filled by then, which is why this follows the answer to the quest's start.
    temp->StoryQuestPartyParameter.Clear();
    for (const Shared<UnitData>& guest : temp->GuestUnitParameter)
        temp->StoryQuestPartyParameter.Set(UnitUtility::GetUnitResourceId(guest->Id), MakeShared<UnitParameter>(guest));
    temp->SelectedPartyType = static_cast<int>(ePartyType::STORY);
}

void StoryUtility::StoryBattleFinishView(Action<> callbackFinishView)
{
    auto temp = TempData::Instance();
    auto story = RowOf(temp->SelectStoryID);
    // A story_quest_id of 0 means that the story has no battle, so the list may close at once and
    // no request is made.
    if (!story || story->story_quest_id == 0)
        return callbackFinishView();
    temp->SelectedQuestId = story->story_quest_id;
    Ref<ApiManager> apis = ApiManager::Instance();
    apis->AddStoryQuestStartPostParam({.questId = story->story_quest_id});
    // The list closes only after the answer, when the guests are known and the party is made from
    // them.
    apis->Exec(Bind(apis, [callbackFinishView] {
        SetUpStoryParty();
        callbackFinishView();
    }));
}

bool StoryUtility::SetStoryUnitIcon(UnitIcon& icon, int unitId)
{
    auto user = UserData::Instance();
    // An owned unit appears with the player's own rarity and the skin he chose for icons; another
    // one is drawn from its id alone.
    if (user->IsMyUnit(unitId))
        icon.SetSimpleUnitIcon(unitId, 1, user->UnitParameterDictionary[unitId]->UniqueData->UnitRarity,
                               UnitUtility::GetSetSkinNo(unitId, UnitDefine::eSkinType::Icon));
    else
        icon.SetSimpleUnitIcon(unitId);
    icon.SetWhiteFrame();
    return user->IsMyUnit(unitId);
}

std::string StoryUtility::GetStoryNumberText(const std::string& title)
{
    // The search ignores case and keeps the rest of the title from the first match on. A title
    // without the word gives what follows its last space, so "Chapter 12" becomes "12".
    if (const char* episode = strcasestr(title.c_str(), "episode"))
        return episode;
    // If rfind finds no space it returns npos, and adding 1 wraps that around to 0, the start of
    // the title.
    return title.substr(title.rfind(' ') + 1);   // without a space: all of it
}
