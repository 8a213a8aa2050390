/*
 * Leads the player through one tutorial at a time, scene by scene. An entry resets the state and
 * names the scene to come in requestSceneID. The screens report their phases, and once place,
 * dialog and phase fit, that scene becomes currentSceneID and is carried out. When it is done,
 * progressionNextScene moves the request on, until the tutorial's end scene closes it. Callbacks
 * may end a tutorial or enter another at almost any point, so entryCount is compared after they
 * have run.
 */
#include "outgame/tutorial/TutorialManager.h"

#include "core/Toolbox.h"
#include "core/device/DeviceManager.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/GameStartTutorial.h"
#include "player/LoadRequests.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetBundleEditorTag.h"
#include "rules/CampaignData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(TutorialManager, main, curUIPanel, background, arrowObject, arrowSprite)

TutorialManager::TutorialManager() = default;
TutorialManager::~TutorialManager() = default;

void TutorialManager::onDestroy()
{
    currentTutorial = eTutorial::NONE;
    hasFocusButton = false;
}

TutorialDefine::TutorialTask& TutorialManager::TaskOf(SceneID scene)
{
    // A reference into the table itself: what is changed through it remains for later entries. It
    // needs a tutorial to be current.
    return dicTutorialTaskInfo[currentTutorial].SceneDic[scene];
}

void TutorialManager::commonEntryProcess(eTutorial tutorial, Action<> onEnd)
{
    entryCount++;
    StopRoutine(wait);
    resetFocusButton();
    // Entering the same tutorial again keeps the requested scene, so that it can go on from there.
    if (currentTutorial != tutorial)
        requestSceneID = SceneID::NONE;
    function = TutorialFunctionAbstract::Create(tutorial);
    currentTutorial = tutorial;
    currentSceneID = SceneID::NONE;
    endTutorialCallback = std::move(onEnd);
}

void TutorialManager::ExecTutorialCommand(eCallPhaseType phase)
{
    if (!IsTutorialStartup() || dialogMgr->IsUse(eDialogId::TUTORIAL_ADVENTURE))
        return;
    const TutorialDefine::TutorialTask& task = TaskOf(requestSceneID);
    // Any screen will do for some, but the footer must be there: the downloads come before it.
    bool isPlace = task.ViewID == eViewId::NONE ? static_cast<bool>(viewMgr->Footer())
                                                : task.ViewID == viewMgr->CurrentViewId();
    bool isDialogThere = task.DialogId == eDialogId::NONE || dialogMgr->IsUse(task.DialogId);
    // Scenes that start by themselves are left to progressionNextScene, or they could be started
    // twice.
    if (!task.StartsByItself() && task.CallPhaseType == phase && isPlace && isDialogThere)
        callStepExecCommand();
}

void TutorialManager::callStepExecCommand()
{
    currentSceneID = requestSceneID;
    resetFocusButton();
    Shared<TutorialFunctionAbstract> running = function;   // the scene may end the tutorial
    running->ExecTutorialAction(currentSceneID, TaskOf(currentSceneID));
}

void TutorialManager::progressionNextScene()
{
    if (!IsTutorialStartup())
        return;
    // The scenes of a tutorial must have consecutive numbers.
    auto next = [this] { requestSceneID = SceneID(static_cast<int>(requestSceneID) + 1); };
    next();
    for (SceneID skipped : listSkipSceneID)
        if (skipped == requestSceneID)
            next();
    SceneID end = dicTutorialTaskInfo[currentTutorial].EndScene;
    // Skipping may lead past the end scene, which is never carried out but only marks the end.
    requestSceneID = std::min(requestSceneID, end);
    resetFocusButton();

    bool isEnd = requestSceneID == end, isForced = static_cast<bool>(ForceTaskAction);
    int entry = entryCount;
    // Taken out before it runs, so that it runs once and may set a new one.
    std::exchange(ForceTaskAction, nullptr)();
    if (!IsTutorialStartup() || entry != entryCount)   // the action has ended it
        return;
    if (isEnd)
        tutorialFinish();
    else if (!isForced && TaskOf(requestSceneID).StartsByItself())
        callStepExecCommand();
}

// After the first tutorial the rest of the game is fetched, and the player's state, which it has only pretended.
void TutorialManager::tutorialFinish()
{
    if (currentTutorial != eTutorial::GAME_START) {
        endTutorial();
        return;
    }
    SetTutorialBlockObject(false);
    UserData::Instance()->InitTutorialUserData();
    if (currentSceneID == SceneID::MISSION_ADV_11) {
        downloadMgr->CheckAssetDiffList(AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_COMMON);
        if (downloadMgr->IsNeedDownload()) {
            // The rest is downloaded first: the tutorial ends here, and the player's state isn't
            // requested on this way.
            TempData::Instance()->IsTutorialTransition = true;
            endTutorial();
            DownloadUtil::OpenDialogDataDownload(Bind(this, [this] {
                loadingMgr->DisableNowLoading();
                viewMgr->ChangeView(eViewId::ASSETS_DOWNLOAD);
            }));
            return;
        }
    }
    apiMgr->AddLoadIndexPostParam({.carrier = Toolbox::DeviceManager->GetCarrier()});
    // The tutorial stays current until the answer has come; LoadAfterTutorial ends it.
    apiMgr->Exec(Bind(this, &TutorialManager::LoadAfterTutorial));
}

void TutorialManager::LoadAfterTutorial()
{
    auto user = UserData::Instance();
    user->ApplyMasterData();
    user->CreateStoryViewingStatus();
    user->CampaignData->UpdateCampaignData();
    endTutorial();
    ViewUtil::CheckNewCharacter();
}

// It is over before its last callback comes, which may announce something or lead into the next tutorial.
void TutorialManager::endTutorial()
{
    EquipEnhanceTutorialSlotId = EquipEnhanceTutorialUseMaterialCount = -1;
    StopRoutine(wait);
    resetFocusButton();
    for (const auto& scene : dicTutorialObjectInfo)
        for (const Registered& registered : scene.value)
            if (registered.info.Button)   // its scene may never have come
                registered.info.Button->SetCollider(true);
    dicTutorialObjectInfo.Clear();
    listSkipSceneID.Clear();
    ForceTaskAction = nullptr;

    function = nullptr;
    currentTutorial = eTutorial::NONE;
    requestSceneID = SceneID::NONE;
    // Taken out before it is called: if it enters the next tutorial, that one's callback is stored
    // here and must not be cleared afterwards.
    std::exchange(endTutorialCallback, nullptr)();
}

void TutorialManager::EndForciblyTutorial()
{
    if (!IsTutorialStartup())
        return;
    // Dropped first, so that endTutorial cleans up without announcing an end or storing one
    // through the callback.
    endTutorialCallback = nullptr;
    endTutorial();
}

void TutorialManager::SetTutorialApiTask(TutorialDefine::eApiTask task, bool isFirst)
{
    if (IsStartTutorial())
        GameStartTutorial::Apply(task, isFirst);
}
