// A scene that an event's first screen plays before it comes. At its end the navigator walks to where he stands on the screen,
// which slides in around him: nothing jumps.
#include "core/dispatch/Answer.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "engine/render/Texture.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/top/ViewRizuzuzTop.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "rules/TutorialState.h"
#include "story/player/StoryManager.h"
#include "story/scene/StoryScene.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewAnimationManager.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;
using eStartTiming = ViewAnimationManager::eStartTiming;

void ViewRizuzuzTop::ShowScreenParts(bool isShown)
{
    for (Ref<SceneObject> side : sides)
        side->SetActive(isShown);
    if (isShown)
        HeaderAndFooterSetting();   // the scene has its own
    else
        headerInstance->SetActive(false);
    // Comes after HeaderAndFooterSetting, so that isShown has the last word on the footer.
    footerInstance->SetActive(isShown);
}

Ref<const Master::EventTopAdv> ViewRizuzuzTop::FindReservedScene() const
{
    // In these cases the reserves are not touched, and a scene can still play at a later visit.
    if (SelectedEvent().GetSelectEventPeriod() != eEventPeriod::OPEN || isFirstTransition ||
        TutorialState::IsEventBoxGachaTutorial())
        return nullptr;
    // Reserves whose story is lost are deleted on the way, and the deletion is what lets the next
    // call find another one. The scene that is returned stays reserved until OnSceneEnds.
    auto scene = GetNextEventTopAdv();
    for (; scene && IsStoryLost(scene->story_id); scene = GetNextEventTopAdv())
        DeleteEventTopAdvReserve(scene->event_top_adv_id);
    return scene;
}

// Hides the screen, loads the story view beside it and starts the scene. The rest happens in three
// callbacks: OnSceneBegins, OnSceneShowsScreen when the story asks for it, and OnSceneEnds, which
// undoes what is hidden and blocked here.
Routine ViewRizuzuzTop::PlayReservedScene(Ref<const Master::EventTopAdv> scene)
{
    invalidBackKey = true;
    footerInstance->ForceFadeout(0);
    co_await NextFrame();
    ShowScreenParts(false);
    viewMgr->CurPartsBackGround()->SetActive(false);
    viewMgr->NaviCharacter()->Hide(true);
    viewAnimationMgr->Play(eStartTiming::ON_START_NAVI_CHARA_SLIDE_IN);

    Answer<Ref<SceneObject>> original;
    // The request is queued with the Answer before StartLoad, and the routine rests until the
    // original has arrived.
    resourceMgr->AddLoadViewId(eViewId::STORY_ADVENTURE, false, original);
    resourceMgr->StartLoad();
    co_await original;
    advView = SceneObject::Instantiate(**original, sceneObject->Parent())->GetComponent<StoryScene>();
    advView->SetStoryChearcterPositionToTempDataAtUpdate();
    advView->SetViewCallBack(Bind(this, &ViewRizuzuzTop::OnSceneBegins),
                             Bind(this, &ViewRizuzuzTop::OnSceneEnds, scene));
    advView->SetDecorationTexture(Picture(eResourceId::RIZUZUZ_ADV_DECORATION_VER142));
    advView->SetEnableCinemaScope(false);
    co_await NextFrame();

    auto temp = TempData::Instance();
    // StartView takes no arguments: the story is passed through TempData and has to be there
    // before the call.
    temp->StoryTemp.SetupStoryData(scene->story_id, eViewId::NONE, false);
    temp->SelectStoryID = scene->story_id;
    advView->StartView();
}

void ViewRizuzuzTop::OnSceneBegins()
{
    StoryManager::Instance()->SetSkipButtonEnabled(false);
    TempData::Instance()->StoryTemp.StoryCommandEventCharacterChangeCallback =
        Bind(this, &ViewRizuzuzTop::OnSceneShowsScreen);
    // The view counts as started only now, when the scene has begun, and not when its loading did.
    callbackStartView();
}

void ViewRizuzuzTop::OnSceneShowsScreen()
{
    // Taken off first, so that the screen slides in once even if the story gives the command
    // again.
    TempData::Instance()->StoryTemp.StoryCommandEventCharacterChangeCallback = nullptr;
    // The screen's buttons can be seen from here on while the scene still runs. OnSceneEnds frees
    // them.
    blockLayerMgr->SetBlockButton(true);
    footerInstance->RestoreFadein();
    ShowScreenParts(true);
    viewAnimationMgr->Play(eStartTiming::ON_ADV_AFTER_SLIDE_IN);
}

void ViewRizuzuzTop::OnSceneEnds(Ref<const Master::EventTopAdv> scene)
{
    blockLayerMgr->SetBlockButton(false);
    invalidBackKey = false;
    if (EventTopAdvType(scene->type) == EventTopAdvType::UNIT_UNLOCK)
        unlockUnitId = scene->value[0];
    // Deleted at the end and not at the start, so a scene that was broken off is still reserved.
    DeleteEventTopAdvReserve(scene->event_top_adv_id);
    std::exchange(advView, nullptr)->sceneObject->Destroy();
    // Needed although OnSceneShowsScreen does the same, since a story need not give that command.
    ShowScreenParts(true);
    viewMgr->CurPartsBackGround()->SetActive(true);
    viewMgr->NaviCharacter()->Hide(false);
    viewMgr->NaviCharacter()->SetGlobalPosition(TempData::Instance()->StoryCharacterLastGlobalPosition);
    playBgm();
    FinishFadeIn();
}
