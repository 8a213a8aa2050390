// What comes before the player has the map to himself: an area that he has finished is celebrated, what has opened is
// announced, and a tutorial may lead him on.
#include "data/QuestDefine.h"
#include "data/WorldMapDefine.h"
#include "data/eSystemId.h"
#include "engine/particle/ParticleSystem.h"
#include "modes/quest/map/PartsQuestDungeonPoint.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/PartsQuestPoint.h"
#include "modes/quest/map/QuestMapWays.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/header/FooterController.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/AnimatorFunction.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TouchManager.h"

using TutorialDefine::eCallPhaseType, TutorialDefine::SceneID;

void ViewQuestMap::checkAndStartContentRelease()
{
    // The tutorial's block goes first, as it would otherwise lie over whatever follows, on both
    // ways.
    tutorialMgr->SetTutorialBlockObject(false);
    if (!QuestMapUtility::IsStartAreaClearFX())
        return AnnounceReleases();
    execAreaClearFX(Bind(this, [this] {
        blockLayerMgr->SetBlockContentRelease(false);
        // The content release block is lifted before either way, so that the tutorial or the
        // announcements can be tapped.
        if (QuestMapUtility::IsStartWorldMap2Tutorial())   // which announces them at its end
            StartReleaseTutorial(eSystemId::INVALID_VALUE,
                                 Bind(this, &ViewQuestMap::worldMap2TutorialCallback, nullptr));
        else
            AnnounceReleases();
    }));
}

// The favourite celebrates in the middle. Nobody can touch anything until the garland has gone.
void ViewQuestMap::execAreaClearFX(Action<> onEnd)
{
    setScrollEnable(false);
    // This has to be worked out now: OnAreaClearShown sets NewFirstClearQuestId to 0, so the next
    // area is handed on to it as an argument. After the last area it is -1.
    int nextAreaId = AreaBeside(QuestUtility::GetAreaId(TempData::Instance()->NewFirstClearQuestId), 1);
    partsQuestMap->SetCharaActive(true);
    partsQuestMap->SetCharaWorldPos(QuestDefine::QUEST_MAP_AREA_CLEAR_UNIT_POS);
    partsQuestMap->PlayCharaJoyAnim();
    Ref<SceneObject> effect = resourceMgr->LoadImmediately(eResourceId::UI_ANIMATION_AREA_CLEAR, sceneObject);
    effect->InitTransform();
    for (const Ref<ParticleSystem>& confetti : effect->GetComponentsInChildren<ParticleSystem>())
        confetti->Play();
    // The effect goes along into the callback, which destroys it once the animation has been
    // shown.
    effect->GetComponent<AnimatorFunction>()->Init(
        Bind(this, &ViewQuestMap::OnAreaClearShown, effect, nextAreaId, onEnd));
}

// The map goes on to the next area, unless something waits for him in this one.
void ViewQuestMap::OnAreaClearShown(Ref<SceneObject> effect, int nextAreaId, Action<> onEnd)
{
    // The finished area is forgotten before the map can open again, so the same clear isn't
    // celebrated twice.
    TempData::Instance()->NewFirstClearQuestId = 0;
    effect->Destroy();
    // He stays if the next area is closed, if the second world's tutorial is due, or if a first
    // dungeon has opened. The figure then runs back to its place, and scrolling and onEnd wait
    // until it has arrived.
    if (!QuestUtility::IsAreaOpen(nextAreaId) || QuestMapUtility::IsStartWorldMap2Tutorial() ||
        QuestUtility::IsFirstDungeonRelease())
        return partsQuestMap->CharaRunningForAreaClear(Bind(this, [this, onEnd] {
            setScrollEnable(true);
            onEnd();
        }));
    blockLayerMgr->SetBlockContentRelease(false);
    // On this way onEnd isn't called, because the screen itself is opened anew at the next area.
    setSelectAreaId(nextAreaId, false);
    LoadingManager::Instance()->DisableTips();
    viewMgr->ChangeView(eViewId::QUEST_MAP);
}

void ViewQuestMap::AnnounceReleases()
{
    Dialogs::CheckAndOpenContentRelease(Bind(this, [this](eSystemId released) {
        // The tutorial for what was released goes first, and StartReservedTutorial afterwards
        // gives way if one has begun.
        StartReleaseTutorial(released, Bind(this, &ViewQuestMap::execTutorialWorldMap2, nullptr));
        if (released == eSystemId::LIMITED_SHOP)
            setScrollEnable(false);
        StartReservedTutorial();
    }));
}

void ViewQuestMap::StartReleaseTutorial(eSystemId released, Action<> onWorldMap2)
{
    // The way into the second world's tutorial comes from the caller: after an area clear it has
    // to go on to the announcements, while from AnnounceReleases they have already been made.
    QuestMapUtility::CheckAndStartContentReleaseTutorial(
        released, Bind(this, &ViewQuestMap::execDungeonTutorialEntry),
        Bind(this, &ViewQuestMap::execRoom1FTutorialEntry), Bind(this, &ViewQuestMap::execHardQuestTutorialEntry),
        onWorldMap2);
}

void ViewQuestMap::StartReservedTutorial()
{
    // A running tutorial, or a change of view under way, keeps these from starting. Of the three
    // below, the first that applies wins, so the shop comes up when neither tutorial is due.
    if (tutorialMgr->IsTutorialStartup() || viewMgr->NextViewId() != viewMgr->CurrentViewId())
        return;
    if (saveDataMgr->ReserveTutorialLogin2DayExec())
        TutorialUtility::StartLogin2DayTutorial(partsUI->MissonIconButton());
    else if (RizuzuzUtility::IsQuestOpenTutorialEnable())
        RizuzuzUtility::StartQuestOpenTutorial();
    else
        ShopUtility::OpenLimitedShopIfOpen(nullptr);
}

// The lock opens before the player's eyes, and then the tab waits to be tapped.
void ViewQuestMap::execHardQuestTutorialEntry()
{
    // The member keeps the controller alive after this method returns, while the animation is
    // still running.
    unlockAnimation = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlockAnimation->AddItem({partsUI->HardButton(), partsUI->HardButtonLockIsonSprite(), nullptr});
    unlockAnimation->StartAnimation(Bind(this, [this] {
        // The tab takes its unlocked look before the tutorial points at it, and the button has to
        // be known before the command runs.
        partsUI->ChangeDifficultyTabNormal(true);
        tutorialMgr->SetTutorialButtonInfo({SceneID::HARD_QUEST_BUTTON_HARD, partsUI->HardButton()});
        tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
    }));
}

// It leads down there. A map without the way there has nothing to show.
void ViewQuestMap::execDungeonTutorialEntry()
{
    // It captures nothing of this screen, because the tutorial may call it later. The reserved
    // dungeon is set to 0 and saved at once, so the tutorial isn't offered again after a restart.
    auto forget = [] {
        SaveDataManager::Instance()->SetReserveContentReleaseDungeonId(0);
        SaveDataManager::Instance()->Save();
    };
    Ref<PartsQuestDungeonPoint> point = partsQuestMap->FirstDungeonPoint();
    // Without a point the reservation is dropped right away; otherwise it would stay for a button
    // that isn't there.
    if (!point)
        return forget();
    setScrollEnable(false);
    tutorialMgr->DungeonTutorialEntry(TutorialDefine::DungeonTutorialStep::START_FIRST,
                                      TutorialDefine::eTutorial::FIRST_DUNGEON, forget);
    Action<> show = Bind(point, &PartsQuestDungeonPoint::ShowPoint);   // it changes its place in the scene
    // The same action is given twice, once wrapped to take the scene's id, because the two
    // callbacks differ in what they are handed.
    tutorialMgr->SetTutorialButtonInfo({SceneID::FIRST_DUNGEON_TOP_MOVE_BUTTON, point->QuestPointButton(),
                                        Bind(point, [show](SceneID) { show(); }), show});
    tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
}

void ViewQuestMap::execRoom1FTutorialEntry()
{
    // The request is withdrawn as the tutorial begins, so coming back to the map doesn't start it
    // a second time.
    saveDataMgr->SetTutorialRoomFloor1(false);
    tutorialMgr->RoomReleaseTutorialEntry(TutorialDefine::RoomTutorialStep::START_1F);
    // The callback is registered before the first command. When that dialog is done, the footer
    // shows the room's release, and the end of that animation gives the next command.
    tutorialMgr->SetDialogCallbackAction(SceneID::ROOM_RELEASE_ADV_1, Bind(footerInstance, [this] {
        footerInstance->StartReleaseContentAnimation(
            eViewCategory::ROOM, Bind(tutorialMgr, &TutorialManager::ExecTutorialCommand, eCallPhaseType::SPECIFIC));
    }));
    tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
}

void ViewQuestMap::worldMap2TutorialCallback(Action<> callback)
{
    // The announcements were held back for this tutorial and follow at its end. The released
    // system is ignored here, so no further release tutorial starts, but a reserved one may.
    execTutorialWorldMap2(Bind(this, [this, callback] {
        callback();
        Dialogs::CheckAndOpenContentRelease(Bind(this, [this](eSystemId) { StartReservedTutorial(); }));
    }));
}

// It leads up to the whole of the world, and from there to the other one.
void ViewQuestMap::execTutorialWorldMap2(Action<> onEnd)
{
    using Step = TutorialDefine::WorldMap2TutorialStep;
    // The saved step decides: at the start the tutorial begins, and at the end touch is given back
    // and onEnd runs. At a step in between nothing happens here and onEnd isn't called.
    switch (Step(saveDataMgr->TutorialStepWorldMap2())) {
    case Step::START_WORLD_MAP_BUTTON_01:
        setScrollEnable(false);
        // Both buttons are made known before the command, since the tutorial goes from the one to
        // the other.
        tutorialMgr->SetTutorialButtonInfo({{SceneID::WORLD_MAP_02_BUTTON_1, partsUI->ChangeMapButton()},
                                            {SceneID::WORLD_MAP_02_BUTTON_2, partsUI->ChangeWorldMapButton()}});
        tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
        break;
    case Step::END:
        touchMgr->SetActive(true);
        tutorialMgr->SetTutorialBlockObject(false);
        onEnd();
        break;
    default:
        break;
    }
}

void ViewQuestMap::getTutorialUseButton()
{
    using enum TutorialDefine::TutorialStep;
    // For the first quest the button is just made known; for the second the command is given here
    // as well.
    if (TutorialUtility::CheckCurrentStep(QUEST_1)) {
        PointAtQuest(0, SceneID::QUEST_1_QUEST_MAP);
    } else if (TutorialUtility::CheckCurrentStep(QUEST_2)) {
        PointAtQuest(1, SceneID::QUEST_2_QUEST_MAP);
        tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
    }
}

// The figure stands before the dark as well. A point that changes its place in the scene has to appear again.
void ViewQuestMap::PointAtQuest(int place, SceneID scene)
{
    // Places count from 0, so QUEST_1 takes the first point and QUEST_2 the second; the list has
    // to hold that many by now.
    Ref<PartsQuestPoint> point = partsQuestMap->CurQuestPointList()[place];
    Action<> show = Bind(point, &PartsQuestPoint::ShowPoint);
    tutorialMgr->SetTutorialButtonInfo(
        {scene, point->QuestPointButton(), Bind(point, [show](SceneID) { show(); }), show});
    // The figure's present depth is handed over with it, and without a figure the tutorial shows
    // the point alone.
    if (auto figure = partsQuestMap->UnitSkeletonController())
        tutorialMgr->SetDepthControllTarget(scene, figure, figure->Depth());
}
