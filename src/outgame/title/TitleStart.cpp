/*
 * Leads the player from a tap on the title into the game. The tap starts one routine for a
 * newcomer or another for somebody registered, and both come to actionGameStart once the terms are
 * settled. From there follow the login, the questions about social services and linked accounts,
 * the load of the player's state and the choice of downloads. The routines wait for Answer objects
 * that callbacks fill, or look at a flag frame by frame. When acceptance, login or load is
 * refused, StartOver brings the title back and waits for the next tap.
 */
#include "outgame/title/TitleDialogs.h"
#include "outgame/title/ViewTitle.h"

#include "core/Toolbox.h"
#include "core/device/DeviceManager.h"
#include "core/device/QualityManager.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "network/Api.h"
#include "network/BootNetwork.h"
#include "network/Certification.h"
#include "network/NetworkManager.h"
#include "network/NetworkUI.h"
#include "network/StartTasks.h"
#include "outgame/account/AccountLink.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/AchievementImpl.h"
#include "outgame/title/AgreementRequests.h"
#include "outgame/title/DataUtility.h"
#include "outgame/title/FirstDownload.h"
#include "outgame/title/PartsTitleUI.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/LoadRequests.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/AssetManager.h"
#include "resource/ResourceCommon.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "resource/ShaderManager.h"
#include "sound/SoundManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"

#include <filesystem>

// The viewer id decides: it is 0 until a sign-up has gone through, so 0 means a newcomer. When the
// saved data fails its check, neither routine starts and the dialog is all that follows.
Routine ViewTitle::waitOnClickOrFinishFadein()
{
    co_await WaitForTap();
    if (!Toolbox::SavedataManager->ReadWriteCheck())
        SaveDataCheckWindow();
    else if (Certification::ViewerId())
        Go(agreementProcessRegisteredUser());
    else
        Go(agreementProcessNewUser());
}

// Clears the flag first, so that a tap from before the wait doesn't count.
Routine ViewTitle::WaitForTap()
{
    onMovieClick = false;
    while (!onMovieClick)
        co_await NextFrame();
}

// Nothing could be remembered, not even who the player is. On a full disk he must not be told to install the game anew.
void ViewTitle::SaveDataCheckWindow()
{
    constexpr uintmax_t NEEDED = 1 << 16;   // bytes
    std::error_code unknown;
    // When the size can't be found out, space() reports the largest possible number instead of
    // throwing. An unknown disk therefore counts as not full, and the general error is shown.
    bool isFull = std::filesystem::space(Application::DataFolder(), unknown).available < NEEDED;
    dialogMgr->OpenSubmit(
        ConstText::Name(isFull ? eTextId::SYSTEM_CAPACITY_OVER_TITLE : eTextId::CRITICAL_ERROR_TITLE),
        ConstText::Name(isFull ? eTextId::SYSTEM_CAPACITY_OVER_DETAIL : eTextId::CRITICAL_ERROR_SENTENCE),
        {.label = DialogSubmit::eButtonLabel::QUIT_APP, .onClose = &SoftwareReset::exec, .isBlue = true});
}

// Goes round until the newcomer accepts. After a refused check or declined terms it waits for a
// tap and asks the server anew, so the versions passed on at the end belong to the latest check.
Routine ViewTitle::agreementProcessNewUser()
{
    for (;;) {
        Answer<NetworkTask::ResultCode> isChecked;
        Answer<int> refusal;
        Toolbox::NetworkManager->CheckAgreement(isChecked, refusal);
        while (!isChecked.IsThere() && !IsRefused(refusal))
            co_await NextFrame();
        if (isChecked.IsThere()) {
            Answer<bool> isAccepted = AskForAgreement();
            co_await isAccepted;
            if (*isAccepted)
                break;
            // Gives up the versions that the check has stored, so that declined terms leave
            // AgreementVer at 0.
            CheckAgreementTask::CancelAgreement();
        }
        co_await WaitForTap();
    }
    Go(acceptAgreementTask(CheckAgreementTask::AgreementVer, CheckAgreementTask::PolicyVer));
}

// The server decides whether he has to accept anything.
Routine ViewTitle::agreementProcessRegisteredUser()
{
    // A false answer from Exec skips the block below and waits for a tap, after which the request
    // is queued again. Declining the terms takes the same way.
    for (;;) {
        Answer<CheckAgreementReceiveParam> terms;
        apiMgr->AddCheckAgreementPostParam({}, terms);
        Answer<bool> isAnswered = Exec();
        co_await isAnswered;
        if (*isAnswered) {
            auto agreement = (*terms).Agreement, policy = (*terms).Policy;
            // States and versions of both parts are read below, so an answer that lacks one can't
            // be used and ends the routine with a message.
            if (!agreement || !policy) {
                NetworkUI::OpenParseFailedPopUp();
                co_return;
            }
            // One state other than AGREED is enough to ask: a policy with NEED_AGREED_AGAIN opens
            // the dialog even if the agreement is AGREED, and he then accepts both together.
            if (agreement->State == eAgreementState::AGREED && policy->State == eAgreementState::AGREED) {
                actionGameStart();
                co_return;
            }
            Answer<bool> isAccepted = AskForAgreement();
            co_await isAccepted;
            if (*isAccepted) {
                Go(acceptAgreementTask(agreement->Ver, policy->Ver));
                co_return;
            }
        }
        co_await WaitForTap();
    }
}

// The first callback declines, the second accepts. The returned Answer shares its result with
// both, so the caller can await it after this method has ended.
Answer<bool> ViewTitle::AskForAgreement()
{
    Answer<bool> isAccepted;
    soundMgr->PlaySe(eSE::SYS_BUTTON);
    Dialogs::OpenAgreementConfirm(isAccepted.Gives(false), isAccepted.Gives(true));
    return isAccepted;
}

// The server has answered with this code, the player has closed its message, and nothing more will come.
bool ViewTitle::IsRefused(const Answer<int>& refusal) const
{
    // Without the last two conditions the title would go on while the message still stands or a
    // connection is still under way.
    return refusal.IsThere() && !dialogMgr->IsOpen() && !Toolbox::NetworkManager->IsConnecting();
}

// Who is new says it with his sign-up.
Routine ViewTitle::acceptAgreementTask(int agreementVer, int policyVer)
{
    // With viewer id 0 the two parameters go unused, because the sign-up takes its versions from
    // CheckAgreementTask.
    if (Certification::ViewerId()) {
        apiMgr->AddAcceptAgreementPostParam(
            {.agreementType = static_cast<int>(eAgreementType::USER_POLICY_AND_PRIVACY_POLICY),
             .agreementVer = agreementVer,
             .policyVer = policyVer});
        Answer<bool> isAnswered = Exec();
        co_await isAnswered;
        if (!*isAnswered) {
            StartOver();
            co_return;
        }
    }
    actionGameStart();
}

// Sends what is queued. False when the server refuses it, once the player has closed its message.
Answer<bool> ViewTitle::Exec()
{
    Answer<bool> isAnswered;
    // The lambda captures the Answer by value, as this method has returned long before the server
    // answers. The code of the refusal is dropped, and callers learn just true or false.
    apiMgr->Exec(isAnswered.Gives(true), Bind(this, [isAnswered](int) { isAnswered.Give(false); }));
    return isAnswered;
}

// Takes back what onClickAfterProcess and Load have put up: the block on input, the loading bar
// and the hidden label. If the block stayed, it would still lie over the title during the new
// wait.
void ViewTitle::StartOver()
{
    blockLayerMgr->SetBlockCommon(false);
    loadingMgr->SetActiveStatusOnLoadingBarTitle(false, false);
    partsTitleUI->LabelTween->duration = tweenDurationAtFirstKeep;
    partsTitleUI->LabelTween->SetActive(true);
    Go(waitOnClickOrFinishFadein());
}

// StartOver puts the tween's duration back when the start doesn't succeed.
void ViewTitle::actionGameStart()
{
    partsTitleUI->SetLabelTweenDurationAfterClick();
    soundMgr->PlaySe(eSE::SYS_TITLE_START);
    Go(onClickAfterProcess());
}

// Runs the steps one after the other under the input block. The two questions lift the block for
// their dialogs and set it again, so the step after them finds it in place.
Routine ViewTitle::onClickAfterProcess()
{
    partsTitleUI->LabelTween->SetActive(false);
    blockLayerMgr->SetBlockCommon(true);
    co_await quendoCertification();
    // quendoCertification returns after a refusal too, and this flag tells the two ends apart.
    if (!Toolbox::BootNetwork->IsDoneGameStartCheck) {
        StartOver();
        co_return;
    }
    // HasKey tells whether he has been asked, SnsAccountLogin what he has answered. The question
    // therefore has to come before the sign-in below, which uses a fresh answer at once.
    if (AchievementImpl::Instance()->HasService() && !saveDataMgr->HasKey(eSaveKey::SNS_ACCOUNT_LOGIN))
        co_await AskForSocialService();
    if (saveDataMgr->SnsAccountLogin())
        AchievementImpl::Instance()->SignIn();
    if (GameStartCheckTask::IsSocialAccountDataTransNotSetAndTutorialClear)
        co_await AccountTransfer();
    co_await Load();
}

DEFINE_API(LoadIndex)
DEFINE_API(LoadNextDayIndex)

// With a bar that counts the steps until the downloads are known, and then the downloads.
Routine ViewTitle::Load()
{
    auto& observer = Toolbox::AssetManager->ObserveManager;
    loadingMgr->SetActiveStatusOnLoadingBarTitle(true, true);
    observer.InitializeStatus(4, 0, 0.5f, 0, 0.5f);
    observer.codeStep.StepCodeCountAdd();
    // Holds back the download part of the bar until it is known what to fetch; the lock is lifted
    // shortly before the master data is queued.
    observer.download.SetLockStatus(true);

    std::string carrier = Toolbox::DeviceManager->GetCarrier();
    // Whichever request is queued, the same Exec sends it, and UserInfo has to be there
    // afterwards, as its tutorial flag steers the rest of this routine.
    if (isNextDayReset)
        apiMgr->AddLoadNextDayIndexPostParam({.carrier = carrier});
    else
        apiMgr->AddLoadIndexPostParam({.carrier = carrier});
    Answer<bool> isLoaded = Exec();
    co_await isLoaded;
    if (!*isLoaded) {
        StartOver();
        co_return;
    }
    int tutorialFlag = UserData::Instance()->UserInfo->TutorialFlag;
    TutorialManager::Instance()->StartTutorialEntry(TutorialDefine::TutorialStep(tutorialFlag));
    // Awaited before anything below, which works with the asset lists and the common shaders.
    co_await downloadMgr->InitializeAssets(AssetBundleEditorTag::strCommonShaderName);
    Toolbox::AssetManager->preinAssetBundleManager.InitializeAfterManifestLoad();
    ShaderManager::Instance()->LoadRegistShader();
    // On a fresh device the definitions aren't there yet, so this early load is passed over. The
    // inner check does the same for the resources that they name.
    if (ResourceManager::IsDownloaded(ResourceManager::GetAssetName(eResourceId::RESOURCE_DEFINE))) {
        ResourceDefineData::LoadInitialize();
        if (ResourceCommon::CheckInitializeResourcesAreDownloaded())
            ResourceCommon::CreateInstanceAndLoadInitialize();   // meanwhile, so that home comes sooner
    }
    // Flag 0 is left out, because that player still gets to choose his download.
    if (tutorialFlag != 0 && !QualityManager::GetVoiceDataAvailable())
        Toolbox::AssetManager->setIsRedownloadAll("v/", false);
    observer.codeStep.StepCodeCountAdd();
    // Gives the bar a frame to show the step.
    co_await NextFrame();

    // ViewAssetsDownload makes the same choice from the same flag, so a change here concerns that
    // view too.
    FirstDownload wanted = FirstDownload::Of(tutorialFlag);
    resourceMgr->SetRemoveAssetForceTemporary(wanted.isTemporary);
    wanted.Check();
    observer.codeStep.StepCodeCountAdd();
    co_await NextFrame();
    // The code below may leave the title at once, which has to wait until the fade-in is over.
    while (!fadeInFinished)
        co_await NextFrame();

    observer.download.SetLockStatus(false);
    downloadMgr->AddDownload(eResourceId::MASTER_DATA);
    if (downloadMgr->IsNeedAllDownload()) {
        loadingMgr->DisableTips();
        loadingMgr->DisableNowLoading();
        co_await coroutineStartDownload();
    } else {
        loadingMgr->SetActiveStatusOnLoadingBarTitle(false, false);
        // He is sent on only if the master data could be set up.
        if (DataUtility::InitializeMasterData())
            co_await ViewUtil::CoroutineGotoLoginBonusOrHome();
    }
}

// Waits for one of two ends, a finished game start check or a refusal whose message is closed. The
// viewer id is shown after either, since a sign-up may have succeeded before a later step was
// refused.
Routine ViewTitle::quendoCertification()
{
    Answer<int> refusal;
    co_await Toolbox::NetworkManager->Login(refusal);
    while (!Toolbox::BootNetwork->IsDoneGameStartCheck && !IsRefused(refusal))
        co_await NextFrame();
    ShowViewerId();
}

// Asked once on a device.
Routine ViewTitle::AskForSocialService()
{
    std::string service = ConstText::Name(eTextId::GOOGLE_PLAY);
    Answer<bool> isWanted;
    blockLayerMgr->SetBlockCommon(false);
    // As the back key doesn't close this dialog, he has to press one of the two buttons, and
    // either fills isWanted. Otherwise the wait below could go on forever under no dialog.
    dialogMgr->OpenConfirm(ConstText::Format(eTextId::SNS_INITIAL_CONFIRM_TITLE, service),
                           ConstText::Format(eTextId::SNS_INITIAL_CONFIRM_TEXT, service), isWanted.Gives(true),
                           {.onCancel = isWanted.Gives(false), .closesOnBackKey = false});
    co_await isWanted;
    saveDataMgr->SetSnsAccountLogin(*isWanted);
    saveDataMgr->Save();
    blockLayerMgr->SetBlockCommon(true);
}

// Recommends to link an account.
Routine ViewTitle::AccountTransfer()
{
    blockLayerMgr->SetBlockCommon(false);
    AccountLink::AskFromTitle();
    // The attempt is over when its temporary data is gone or no longer marked as coming from the
    // title. AskFromTitle has to run first, or the loop below would end at once.
    auto isGoingOn = [] {
        auto attempt = DataTransferTempData::Instance();   // a finished link forgets it
        return attempt && attempt->FromTitleAutoAsk;
    };
    while (isGoingOn())
        co_await NextFrame();
    blockLayerMgr->SetBlockCommon(true);
}
