// What the map of a story event celebrates and announces, one thing after the other. Who has brought it about has only
// left a mark, which goes once it was seen.
#include "data/RizuzuzRecords.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "modes/rizuzuz/map/EventMapLandings.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestBossPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/scene/EventMapScenes.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

using namespace RizuzuzUtility;
using TutorialDefine::eTutorial;
static constexpr auto START = TutorialDefine::CommonTutorialStep::START;
static constexpr auto SPECIFIC = TutorialDefine::eCallPhaseType::SPECIFIC;

void ViewRizuzuzMap::checkAndStartContentRelease()
{
    using Step = bool (ViewRizuzuzMap::*)();
    // The order is that of the show. A step that returns true has taken over and ends this pass;
    // many call this method again when they are done, and the list is then tried from the top. So
    // a step's mark has to be cleared by then, or it would come up again and again.
    static constexpr Step STEPS[] = {
        &ViewRizuzuzMap::UnlockRoute,        &ViewRizuzuzMap::ShowNormalEffect,   &ViewRizuzuzMap::ShowHardEffect,
        &ViewRizuzuzMap::HandOverPresent,    &ViewRizuzuzMap::ExplainHardSide,    &ViewRizuzuzMap::UnlockHardSide,
        &ViewRizuzuzMap::PresentHardBoss,    &ViewRizuzuzMap::UnlockVeryHardBoss, &ViewRizuzuzMap::StartSceneOfQuest,
        &ViewRizuzuzMap::AnnounceStory,      &ViewRizuzuzMap::StartReservedScene, &ViewRizuzuzMap::CelebrateQuiz,
        &ViewRizuzuzMap::StartScene,         &ViewRizuzuzMap::PresentNormalBoss,  &ViewRizuzuzMap::LeadToBox,
        &ViewRizuzuzMap::GoToNewUnit};
    if (tutorialMgr->IsTutorialStartup()) {
        // No step may begin while a tutorial is starting up, so the same check comes again by
        // timer until that is over.
        StartRoutine(Timer(Bind(this, &ViewRizuzuzMap::checkAndStartContentRelease)));
        return;
    }
    for (Step step : STEPS)
        if ((this->*step)())
            return;
    AnnounceReleases();
}

bool ViewRizuzuzMap::UnlockRoute()
{
    if (!CheckRizuzuzSave(eSaveType::ROUTE_UNLOCK_RESERVE))
        return false;
    // The coroutine itself clears the mark, since the new roads can be seen only after that. Its
    // end leads back to the steps.
    partsQuestMap->StartRoutine(partsQuestMap->RouteUnlockCoroutine(
        partsWorldMap, Bind(this, &ViewRizuzuzMap::checkAndStartContentRelease)));
    return true;
}

bool ViewRizuzuzMap::ShowNormalEffect()
{
    if (!CheckRizuzuzSave(eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE))
        return false;
    // Cleared before the effect begins, since the coroutine can end in
    // checkAndStartContentRelease, which would find the mark again.
    ResetRizuzuzSave(eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE);
    StartRoutine(mapAdditionalEffectCoroutine(false));
    return true;
}

bool ViewRizuzuzMap::ShowHardEffect()
{
    if (!CheckRizuzuzSave(eSaveType::HARD_MAP_ADD_EFFECT_RESERVE))
        return false;
    // From another side the player is first taken to a hard quest, with the mark still set, so
    // that the effect is played there. If the hard side isn't open yet, it is played here.
    if (questDiffcultState != AreaType::RIZUZUZ_HARD && IsReleaseHardQuest()) {
        GoTo(GetNewQuestId(AreaType::RIZUZUZ_HARD));   // and from there on here
        return true;
    }
    ResetRizuzuzSave(eSaveType::HARD_MAP_ADD_EFFECT_RESERVE);
    StartRoutine(mapAdditionalEffectCoroutine(true));
    return true;
}

// All is done on this side, and the landscape has something to say to that. It keeps it.
Routine ViewRizuzuzMap::mapAdditionalEffectCoroutine(bool isHard)
{
    constexpr int ADDICTIONAL_EFFECT_SORTING_ORDER_OFFSET = 15000;
    constexpr float MAP_FALLOUT_WAIT_TIME = 1;
    TouchBlock untilSeen(BlockLayerManager::eColliderType::BUTTON);
    co_await Seconds(MAP_FALLOUT_WAIT_TIME);
    Ref<SceneObject> feast = resourceMgr->LoadImmediately(
        isHard ? eResourceId::RIZUZUZ_HARD_MAP_ADDICTIONAL_EFFECT : eResourceId::RIZUZUZ_NORMAL_MAP_ADDICTIONAL_EFFECT,
        sceneObject, GetLastAreaResourceIndex(isHard ? AreaType::RIZUZUZ_HARD : AreaType::RIZUZUZ_NORMAL));
    // The effect lasts as long as its animation. If none could be loaded, the coroutine goes
    // straight on.
    if (feast) {
        for (Ref<ParticleSystem> particles : feast->GetComponentsInChildren<ParticleSystem>()) {
            // The offset is added to each system's own order, so that they keep their order among
            // themselves: 3 and 5 become 15003 and 15005.
            particles->SetSortingOrder(particles->SortingOrder() + ADDICTIONAL_EFFECT_SORTING_ORDER_OFFSET);
            particles->Play(false);
        }
        co_await Animator::EndOf(feast->GetComponentInChildren<Animator>());
        feast->Destroy();
    }
    if (partsWorldMap)
        SetActiveWithCheck(
            isHard ? partsWorldMap->HardModeAdditionalEffect() : partsWorldMap->NormalModeAdditionalEffect(), true);
    // Lifted by hand before going on, as the next step may put up a block of its own.
    untilSeen.Lift();
    // After the hard effect, a waiting scene of type BOSS_KILL_NUM takes the player to the event's
    // first screen instead of on to the next step.
    auto scene = GetNextEventTopAdv();
    if (isHard && scene && EventTopAdvType(scene->type) == EventTopAdvType::BOSS_KILL_NUM)
        viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    else
        checkAndStartContentRelease();
}

bool ViewRizuzuzMap::HandOverPresent()
{
    auto present = GetNextPresent();
    if (present)
        StartRoutine(PresentCoroutine(present, Bind(this, &ViewRizuzuzMap::checkAndStartContentRelease)));
    return bool(present);
}

// The hard side opens in three steps: somebody explains it, its lock breaks, and its boss comes down.
bool ViewRizuzuzMap::ExplainHardSide()
{
    // MAP_HARD_UNLOCK_RESERVE stays set through all three steps, and two flags tell how far they
    // have come. With neither set, this one explains. With IsHardUnlockPerform, UnlockHardSide
    // breaks the lock. With IsHardTutorialPerform, PresentHardBoss lets the boss come, and Present
    // then clears both the mark and the flag.
    const RizuzuzTempData& event = SelectedEvent();
    if (!IsReleaseHardQuest() || !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) || event.IsHardUnlockPerform ||
        event.IsHardTutorialPerform)
        return false;
    tutorialMgr->EventHardUnlockTutorialEntry(START, eTutorial::EVENT_HARD_UNLOCK_TUTORIAL_MAP, Bind(this, [this] {
                                                  SelectedEvent().IsHardUnlockPerform = true;
                                                  checkAndStartContentRelease();
                                              }));
    tutorialMgr->ExecTutorialCommand(SPECIFIC);
    return true;
}

bool ViewRizuzuzMap::UnlockHardSide()
{
    constexpr float HARD_UNLOCK_PERFORM_TIME = 0.5f;
    // The exchange takes the flag back as it reads it, so that the step runs once. Without the
    // mark it isn't reached, and the flag stays.
    if (!CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) ||
        !std::exchange(SelectedEvent().IsHardUnlockPerform, false))
        return false;
    isButtonLock = true;
    SetScrollEnable(false);
    // Shared, because this method returns while the animation still runs; goThere holds the block
    // until then.
    auto untilOpen = MakeShared<TouchBlock>(BlockLayerManager::eColliderType::BUTTON);
    Action<> goThere = Bind(this, [this, untilOpen] {
        untilOpen->Lift();
        SelectedEvent().IsHardTutorialPerform = true;
        SetScrollEnable(true);
        isButtonLock = false;
        // On the hard side the next step can follow at once. Otherwise the hard button's handler
        // is called as if it had been tapped, with the flag already set for PresentHardBoss.
        if (questDiffcultState == AreaType::RIZUZUZ_HARD)
            return checkAndStartContentRelease();
        onHardButton();
    });
    // A member, since the controller has to outlive this call while its animation plays.
    unlocking = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlocking->ChangeLayer(LayerDefine::LAYER_DIALOG);
    unlocking->AddItem({partsUI->HardButton(), partsUI->HardButtonLockIsonSprite(), nullptr});
    unlocking->StartAnimation(Bind(this, [this, goThere] {
        partsUI->ChangeDifficultyTabNormal(true);
        StartRoutine(Timer(HARD_UNLOCK_PERFORM_TIME, goThere));
    }));
    return true;
}

bool ViewRizuzuzMap::PresentHardBoss()
{
    constexpr float HARD_TUTORIAL_PERFORM_TIME = 1.5f;
    if (!CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) || !SelectedEvent().IsHardTutorialPerform)
        return false;
    auto untilExplained = MakeShared<TouchBlock>(BlockLayerManager::eColliderType::BUTTON);
    // Buttons are blocked for 1.5 s and freed before the tutorial begins; only its end starts
    // Present.
    StartRoutine(Timer(HARD_TUTORIAL_PERFORM_TIME, Bind(this, [this, untilExplained] {
                           untilExplained->Lift();
                           tutorialMgr->EventHardBossUnlockTutorialEntry(
                               START, eTutorial::EVENT_HARD_BOSS_UNLOCK_TUTORIAL, Bind(this, [this] {
                                   StartRoutine(Present(Difficulity::HARD, eSaveType::MAP_HARD_UNLOCK_RESERVE));
                               }));
                           tutorialMgr->ExecTutorialCommand(SPECIFIC);
                       })));
    return true;
}

// He may land where the player can't see him from his quest.
Routine ViewRizuzuzMap::Present(Difficulity difficulty, eSaveType mark)
{
    TouchBlock untilSeen;
    int boss = partsQuestMap->GetBossPointIndex(difficulty);
    auto camera = partsWorldMap ? partsWorldMap->CameraControlTarget() : nullptr;
    // Without a place on this map nobody lands, but the mark below is still cleared, so that the
    // steps don't come back here for ever.
    if (boss != -1) {
        if (camera)
            co_await camera->MoveToPlace(partsQuestMap->GetBossPointPosition(boss));
        if (!partsQuestMap->GetBossPoint(difficulty)->sceneObject->IsActive())
            partsQuestMap->BossPointFallAnimation(boss);
        landings->LandBoss(boss, 0, true);
        // End removes the entry also when a landing is stopped, so StopAll can't leave this loop
        // waiting.
        while (landings->IsLanding(boss))
            co_await NextFrame();
    }
    // Cleared only after the landing: if the coroutine is cut off before, the mark remains and he
    // can be presented another time.
    ResetRizuzuzSave(mark);
    // This closes the three steps of the hard side. With its mark gone, IsVeryHardBossDue can
    // become true, and the point of that boss falls already.
    if (mark == eSaveType::MAP_HARD_UNLOCK_RESERVE) {
        SelectedEvent().IsHardTutorialPerform = false;
        partsQuestMap->BossPointFallAnimation(partsQuestMap->GetBossPointIndex(Difficulity::VERY_HARD));
    }
    if (auto figure = partsQuestMap->UnitSkeletonController(); camera && figure)
        co_await camera->MoveToPlace(figure->sceneObject->LocalPosition());
    untilSeen.Lift();
    checkAndStartContentRelease();
}

bool ViewRizuzuzMap::IsVeryHardBossDue()
{
    // The mark of the hard side has to be gone, so that its boss is presented before this one even
    // when both are open.
    int bossId = GetCurrentEventBossId(Difficulity::VERY_HARD);
    return IsBossExist(bossId) && IsUnlockBoss(bossId, true) &&
           CheckRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE) &&
           !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE);
}

// Where he has no place in his own area, there is nothing to be shown: the event's first screen would wait for it for
// ever.
bool ViewRizuzuzMap::UnlockVeryHardBoss()
{
    if (!IsVeryHardBossDue())
        return false;
    // Three cases: if he has a place, his lock is broken; if he has none in his own area, the mark
    // is dropped; if he has none because another area is selected, the mark waits for his.
    bool isPlaced = partsQuestMap->GetBossPointIndex(Difficulity::VERY_HARD) != -1;
    if (!isPlaced && GetRizuzuzBossInfo(GetCurrentEventBossId(Difficulity::VERY_HARD))->area_id == selectedAreaId)
        ResetRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE);
    if (isPlaced)
        StartRoutine(BreakBossLock());
    return isPlaced;
}

Routine ViewRizuzuzMap::BreakBossLock()
{
    constexpr float VERY_HARD_TUTORIAL_PERFORM_TIME = 1.5f;
    auto untilOpen = MakeShared<TouchBlock>(BlockLayerManager::eColliderType::BUTTON);
    int boss = partsQuestMap->GetBossPointIndex(Difficulity::VERY_HARD);
    Ref<PartsRizuzuzQuestBossPoint> point = partsQuestMap->GetBossPoint(Difficulity::VERY_HARD);
    if (partsWorldMap)
        co_await partsWorldMap->CameraControlTarget()->MoveToPlace(partsQuestMap->GetBossPointPosition(boss));
    if (!point->sceneObject->IsActive())
        partsQuestMap->BossPointFallAnimation(boss);
    co_await Seconds(VERY_HARD_TUTORIAL_PERFORM_TIME);
    unlocking = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlocking->ChangeLayer(LayerDefine::LAYER_DIALOG);
    unlocking->AddItem({point->QuestPointButton(), point->LockIcon(), nullptr});
    // Present, which blocks touches itself, is started first, and only then is this block lifted.
    // The callback holds it, as the coroutine ends right after starting the animation.
    unlocking->StartAnimation(Bind(this, [this, point, untilOpen] {
        point->SetIconStatus(PartsRizuzuzQuestBossPoint::QuestDungeonIconStatus::MAIN_QUEST_UNLOCK);
        StartRoutine(Present(Difficulity::VERY_HARD, eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE));
        untilOpen->Lift();
    }));
}

// Separate steps, because in STEPS the unlocked story comes between the first two and the quiz
// between the last two.
bool ViewRizuzuzMap::StartSceneOfQuest() { return scenes->StartOfQuest(); }
bool ViewRizuzuzMap::StartReservedScene() { return scenes->StartReserved(); }
bool ViewRizuzuzMap::StartScene() { return scenes->Start(); }

bool ViewRizuzuzMap::AnnounceStory()
{
    return CheckAndOpenDialogUnlockStory(Bind(this, &ViewRizuzuzMap::checkAndStartContentRelease));
}

// The program was left between the right answer and its reward.
bool ViewRizuzuzMap::CelebrateQuiz()
{
    int quizId = saveDataMgr->EventRizuzuzQuizClear();
    // An id below 1 means that no quiz is waiting. One without a point on this map is passed over,
    // and its saved id stays.
    if (quizId < 1 || !partsQuestMap->GetQuizPoint(quizId))
        return false;
    partsQuestMap->CelebrateQuiz(quizId, Bind(this, &ViewRizuzuzMap::checkAndStartContentRelease));
    return true;
}

// When he has come by himself, somebody explains that first.
bool ViewRizuzuzMap::PresentNormalBoss()
{
    int bossId = GetCurrentEventBossId(Difficulity::NORMAL);
    if (!CheckRizuzuzSave(eSaveType::MAP_BOSS_UNLOCK_RESERVE) || !IsUnlockBoss(bossId, true) ||
        partsQuestMap->GetBossPointIndex(Difficulity::NORMAL) == -1)
        return false;
    Action<> present =
        Bind(this, [this] { StartRoutine(Present(Difficulity::NORMAL, eSaveType::MAP_BOSS_UNLOCK_RESERVE)); });
    // Both ways end in the same Present; a value of 1 only puts the tutorial in front of it.
    if (GetEventBossStatusInfo(bossId)->IsForceUnlocked != 1) {
        present();
        return true;
    }
    tutorialMgr->EventBossTimelyReleaseTutorialEntry(START, eTutorial::EVENT_BOSS_TIMELY_APEAR_MAP, present);
    tutorialMgr->ExecTutorialCommand(SPECIFIC);
    return true;
}

bool ViewRizuzuzMap::LeadToBox()
{
    if (!saveDataMgr->EventRizuzuzBoxGachaTutorial())
        return false;
    // A tutorial that can't be held is dropped, not put off, and the pass goes on with the next
    // step.
    if (!IsGachaTutorialPossible()) {
        ResetGachaTutotial();
        return false;
    }
    tutorialMgr->EventBoxGachaTutorialEntry(START);
    tutorialMgr->ExecTutorialCommand(SPECIFIC);
    return true;
}

// The event's first screen tells who has joined.
bool ViewRizuzuzMap::GoToNewUnit()
{
    auto scene = GetNextEventTopAdv();
    if (!scene || EventTopAdvType(scene->type) != EventTopAdvType::UNIT_UNLOCK)
        return false;
    viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    return true;
}

void ViewRizuzuzMap::AnnounceReleases()
{
    // Each callback opens the next announcement, so the order is shop, clan points, story
    // releases. The last gets no callback, and the round of steps ends here.
    ShopUtility::OpenLimitedShopIfOpen(Bind(this, [this] {
        ClanBattleUtil::OpenClanPointDialog(Bind(this, [] { Dialogs::CheckAndOpenContentReleaseStoryEvent(nullptr); }));
    }));
}

// After each fall of the points, one after the other
void ViewRizuzuzMap::LandBosses()
{
    constexpr float BETWEEN_TWO = 0.25f;
    if (!isMapPointVisible)
        return;
    const auto& bosses = partsQuestMap->BossDataList();
    // The landing count covers only those that do land: if the second of three is locked, the
    // first waits 0 s and the third 0.25 s. One already on his way is left out, as LandBoss would
    // start him over.
    for (int i = 0, landing = 0; i < bosses.Count(); i++)
        if (IsBossAppear(*bosses[i]) && !lockBossDifficultyList.Contains(Difficulity(bosses[i]->difficulty)) &&
            !landings->IsLanding(i))
            landings->LandBoss(i, BETWEEN_TWO * float(landing++));
}

void ViewRizuzuzMap::FallBoss(Difficulity difficulty, Action<> onLanded)
{
    // Off the list first, so that a later LandBosses can take him along too. Without a point his
    // index is -1, and LandBoss calls back at once.
    lockBossDifficultyList.Remove(difficulty);
    landings->LandBoss(partsQuestMap->GetBossPointIndex(difficulty), 0, false, std::move(onLanded));
}
