/*
 * Opens the quest map, chooses the area to show and keeps the widgets, the quest points and the
 * landscape in step with it. StartView prepares the UI and loads, Open shows the map once loading
 * has ended, OnOpened lets the points fall, and OnPointsFallen enables the icons. loadQuestItems
 * is also used when the world changes, so it builds a new PartsQuestMap each time. The landscape
 * is optional: partsWorldMap can be empty, and each use has to allow for that. selectedAreaId is
 * the state they share, and the last choice is kept in TempData for the next opening.
 */
#include "modes/quest/map/ViewQuestMap.h"

#include "data/QuestDefine.h"
#include "data/UnitDefine.h"
#include "data/WorldMapDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/quest/MasterWorldmap.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/PartsWorldMap.h"
#include "modes/quest/map/QuestMapBGMController.h"
#include "modes/quest/map/QuestMapWays.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/eUnitDetailStatus.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/header/HeaderController.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TouchManager.h"

FIELDS_ON(ViewBase, ViewQuestMap, partsUI, emptySky)

ViewQuestMap::ViewQuestMap() = default;
ViewQuestMap::~ViewQuestMap() = default;

void ViewQuestMap::StartView()
{
    bgmController = MakeShared<QuestMapBGMController>(this);
    bgmController->EnableSoundListener();
    partsUI->Init();
    partsUI->ChangeAreaMapUI();
    SetButtons();
    // Input is blocked until the map is ready. For the start tutorial OnPointsFallen lifts this
    // again.
    if (TutorialState::IsStartTutorial() || QuestMapUtility::IsStartWorldMap2Tutorial())
        tutorialMgr->SetTutorialBlockObject(true);
    // Newly released contents have to wait while the effect for a cleared area is due.
    if (QuestMapUtility::IsStartAreaClearFX())
        blockLayerMgr->SetBlockContentRelease(true);
    viewMgr->CurPartsBackGround()->BlackBG()->SetActive(false);   // the world lies behind the widgets
    headerInstance->SetCampaignIcons();
    if (QuestUtility::IsFirstDungeonRelease())
        TutorialUtility::SetDungeonContentReleaseParam();
    // The lists must be ready before loading, because OnWorldMapLoaded hands normalAreaList to the
    // landscape.
    updateAreaList();
    loadQuestItems(Bind(this, &ViewQuestMap::Open));
}

void ViewQuestMap::SetButtons()
{
    partsUI->SetOnClickNormalButton(Bind(this, &ViewQuestMap::onNormalButton));
    partsUI->SetOnClickHardButton(Bind(this, &ViewQuestMap::onHardButton));
    partsUI->SetOnClickDisabledHardButton(Bind(this, &ViewQuestMap::onClickDisabledHardButton));
    partsUI->SetOnClickMissionIconButton([] { ViewUtil::ChangeToMission(); });
    partsUI->SetOnClickChangeMapButton(Bind(this, &ViewQuestMap::onClickChangeMap));
    partsUI->SetOnClickChangeWorldMapButton(Bind(this, &ViewQuestMap::onClickChangeWorldMap));
    partsUI->SetOnClickLeftArrowButton(Bind(this, &ViewQuestMap::onLeftArrowButton));
    partsUI->SetOnClickRightArrowButton(Bind(this, &ViewQuestMap::onRightArrowButton));
}

void ViewQuestMap::loadQuestItems(Action<> finished)
{
    // Nothing here enables the icons again. That is left to whoever shows the map: OnPointsFallen
    // at the opening, the routines of the transitions later.
    setEnableIcon(false);
    partsQuestMap = SceneObject::Create("map", sceneObject)->AddComponent<PartsQuestMap>();
    partsQuestMap->SetNextArrowIcon(partsUI->NextArrowIcon());
    // The component is new each time, so its handlers have to be bound again.
    partsQuestMap->EnablePartsQuestPoint = Bind(this, &ViewQuestMap::onPartsQuestPoint);
    partsQuestMap->DisablePartsQuestPoint = Bind(this, &ViewQuestMap::onDisablePartsQuestPoint);
    partsQuestMap->EnablePartsContentMapPoint = Bind(this, &ViewQuestMap::onClickContentPointButton);
    partsQuestMap->DisablePartsContentMapPoint = Bind(this, &ViewQuestMap::onDisiableClickContentPointButton);
    partsQuestMap->EnablePartsDungeonPoint = Bind(this, &ViewQuestMap::onPartsDungeonQuestPoint);
    partsQuestMap->DisablePartsDungeonPoint = Bind(this, &ViewQuestMap::onDisablePartsDungeonQuestPoint);
    // The order matters: ChooseArea writes StartQuestId into the new map, and Initialize and
    // LoadWorldMap read the area it has selected.
    ChooseArea();
    partsQuestMap->LoadSDChara(UserData::Instance()->UserInfo->FavoriteUnitId, true, UnitDefine::USER_DATA_RARITY);
    partsQuestMap->SetActive(false);
    partsQuestMap->Initialize(selectedAreaId, false);
    LoadWorldMap();
    // LoadWorldMap has only queued its requests. When this callback runs, partsWorldMap tells
    // whether there is a landscape, and if not, the empty sky takes its place and the button to
    // the world map disappears.
    resourceMgr->StartLoad(Bind(this, [this, finished] {
        if (!partsWorldMap)
            partsQuestMap->FitScreen();
        emptySky->SetActive(!partsWorldMap);
        partsUI->ChangeMapButton()->SetActive(bool(partsWorldMap));
        // Only now can the landscape take its colours for day or night, as it wasn't there when
        // the area was chosen.
        updateParam();
        finished();
    }));
}

// Where the player is sent to, where he was, or where his newest quest lies.
void ViewQuestMap::ChooseArea()
{
    auto temp = TempData::Instance();
    // Any other type than HARD counts as NORMAL here.
    if (temp->SelectedAreaType != AreaType::HARD)
        temp->SelectedAreaType = AreaType::NORMAL;
    int reserved = saveDataMgr->GetContentReleaseReserveAreaId();
    // The request is used up by reading it, so the next opening doesn't come back to this quest by
    // mistake.
    int startQuestId = std::exchange(temp->ViewQuestMapStartId, -1);
    // A newly cleared area goes before any request, since the effect has to be shown where it was
    // earned.
    if (QuestMapUtility::IsStartAreaClearFX())
        startQuestId = temp->NewFirstClearQuestId;
    else if (startQuestId <= 0 && QuestMapUtility::IsStartWorldMap2Tutorial() &&
             QuestUtility::GetNewQuestId(temp->SelectedAreaType, reserved) == WorldMapDefine::WORLD_MAP_2_QUEST_NUM)
        startQuestId = QuestMapUtility::GetNewQuestIdFromAreaId(   // from there he is led over
            WorldMapDefine::WORLD_MAP_1_END_AREA_NUM, AreaType::NORMAL, eWorldMapQuestIdGetType::UNDER);
    // An id that belongs to no area gives -1, and the choice goes on with the rules below.
    if (int areaId = QuestUtility::GetAreaId(startQuestId); areaId != -1) {
        partsQuestMap->StartQuestId = startQuestId;
        return setSelectAreaId(areaId);
    }

    // An area reserved for newly released contents replaces the last one, but only if it is set,
    // lies below the special ids and is open.
    if (reserved != 0 && reserved < SystemIdDefine::AREA_ID_UNIQUE_EQUIP && QuestUtility::IsAreaOpen(reserved))
        temp->SelectedAreaId = reserved;
    int newest = QuestUtility::GetNewQuestId(temp->SelectedAreaType, temp->SelectedAreaId);
    // With no newest quest, the first area of the chosen difficulty is taken.
    int newestArea = newest != -1                               ? QuestUtility::GetAreaId(newest)
                     : temp->SelectedAreaType == AreaType::HARD ? SystemIdDefine::AREA_ID_ELITE_MIN
                                                                : SystemIdDefine::AREA_ID_DEFAULT_MIN;
    // The remembered area can be missing from the master data. The area of the newest quest then
    // replaces it.
    bool isKnown = bool(masterDataMgr->masterQuestAreaData->Get(temp->SelectedAreaId));
    // The start quest is set only if the player has chosen none himself or his area is unknown.
    // With area 11001 selected, SelectedQuestId at -1 and 11001003 the newest, the map starts at
    // 11001003.
    if (!isKnown || (newestArea == temp->SelectedAreaId && temp->SelectedQuestId == -1))
        partsQuestMap->StartQuestId = newest;
    setSelectAreaId(isKnown ? temp->SelectedAreaId : newestArea);
}

void ViewQuestMap::LoadWorldMap()
{
    auto world = QuestMapUtility::GetWorldMapData(selectedAreaId);
    // partsWorldMap isn't assigned then, which everything else takes as a map without landscape.
    if (!world)
        return;
    resourceMgr->AddLoadResourceId(eResourceId::PARTS_WORLDMAP, world->map_id, nullptr);
    resourceMgr->AddInstantiateSceneObject(eResourceId::PARTS_WORLDMAP, world->map_id, sceneObject,
                                           Bind(this, &ViewQuestMap::OnWorldMapLoaded, world->map_id));
}

void ViewQuestMap::OnWorldMapLoaded(int mapId, Ref<SceneObject> object)
{
    constexpr Vector3 ROOM_ABOVE{0, 8, 0};   // for a figure at one of the upper quests, and the arrow over it
    // The object goes before it is stored in partsWorldMap, so the map behaves as if this world
    // had no landscape.
    if (!resourceMgr->LoadResourceImmediately(eResourceId::WORLDMAP_POINTDATA, mapId))
        return object->Destroy();   // nobody knows where its areas lie
    partsWorldMap = object->GetComponent<PartsWorldMap>();
    partsWorldMap->Init(viewMgr->CurCamera(), mapId, normalAreaList, partsQuestMap,
                        Bind(this, &ViewQuestMap::onClickWorldMapPoint));
    // It reads the points of the landscape, so Init has to come first.
    updateWorldMap();
    partsWorldMap->SetCameraOffset(ROOM_ABOVE);
    partsWorldMap->SetCloudActive(false);
    if (TutorialState::IsActive())
        touchMgr->SetActive(false);   // until the map is open
}

void ViewQuestMap::Open()
{
    bgmController->PlayAreaBgm(selectedAreaId);
    // The points stay hidden behind the opening effect until OnOpened lets them fall.
    partsQuestMap->HideQuestPoints();
    partsUI->PlayAreaTitleAnime();
    if (partsWorldMap)
        partsWorldMap->CameraControlTarget()->SetPosX(selectedAreaId, true, true);
    loadingMgr->DisableLoadParts();
    partsUI->StartVignettingEffect(false, {}, Bind(this, &ViewQuestMap::OnOpened));
    partsQuestMap->SetActive(true);
    partsUI->NotifyChangeMissionInfo();
    callbackStartView();
}

void ViewQuestMap::OnOpened()
{
    touchMgr->SetActive(true);
    // The icons can't be tapped while the points are falling, because only OnPointsFallen enables
    // them.
    partsQuestMap->QuestPointsFall(Bind(this, &ViewQuestMap::OnPointsFallen));
    ResumeChara();
    auto temp = TempData::Instance();
    // The flag is cleared as it is read, so it counts for one return only. In the start tutorial,
    // nothing newly released is announced after it.
    if (std::exchange(temp->IsFromMainQuest, false)) {
        temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EQUIPMENTS);
        if (TutorialState::IsStartTutorial())
            return;
    }
    checkAndStartContentRelease();
}

void ViewQuestMap::OnPointsFallen()
{
    setEnableIcon(true);
    if (!TutorialState::IsStartTutorial())
        return;
    tutorialMgr->SetTutorialBlockObject(false);
    getTutorialUseButton();
}

void ViewQuestMap::FinishFadeIn()
{
    partsUI->PlayEventButtonAnimation();
    tutorialMgr->SetTutorialButtonInfo({TutorialDefine::SceneID::MISSION_ICON, partsUI->MissonIconButton()});
    // After a replay the quest is handled as if its point had just been tapped. This waits for the
    // end of the fade, and the flag works once.
    if (std::exchange(TempData::Instance()->IsQuestReplayEnd, false))
        onPartsQuestPoint(TempData::Instance()->SelectedQuestId);
}

void ViewQuestMap::FinishView()
{
    bgmController->DisableSoundListener();
    bgmController->StopFadeBgm(selectedAreaId, selectedAreaIdBefore);
    if (partsWorldMap)
        partsWorldMap->CameraStop();
    // ChooseArea returns to this area if the next opening brings no other wish.
    TempData::Instance()->SelectedAreaId = selectedAreaId;
    callbackFinishView();
}

void ViewQuestMap::NotifyChangeUserGameCurrency() { partsUI->NotifyChangeUserGameCurrency(); }
void ViewQuestMap::NotifyChangeMissionInfo() { partsUI->NotifyChangeMissionInfo(); }
void ViewQuestMap::NotifyChangeTeamLevel() { bgmController->SetNeedBgmRefresh(true); }

void ViewQuestMap::NotifyDialogOpen(int countVisibleDialog)
{
    if (countVisibleDialog > 0)
        setScrollEnable(false);
}

// All of it is blurred then.
void ViewQuestMap::NotifyDialogFinishShow()
{
    if (partsWorldMap)
        partsWorldMap->SetEnabledTiltShift(false);
}

void ViewQuestMap::NotifyDialogStartHide(int countVisibleDialog)
{
    // Only the last dialog to close gives the map back. If two are open and one closes, the count
    // is 1 and nothing changes.
    if (countVisibleDialog > 0)
        return;
    if (partsWorldMap)
        partsWorldMap->SetEnabledTiltShift(true);
    // During this tutorial the camera stays paused even after the dialog has gone.
    if (!TutorialState::IsLimitedShopReleaseTutorial())
        setScrollEnable(true);
}

void ViewQuestMap::setScrollEnable(bool enabled)
{
    if (partsWorldMap)
        enabled ? partsWorldMap->CameraPlay() : partsWorldMap->CameraPause();
}

// It stands still until it is seen.
void ViewQuestMap::ResumeChara()
{
    // There may be no figure yet, and then there is nothing to resume.
    if (auto figure = partsQuestMap->UnitSkeletonController())
        figure->Resume();
}

void ViewQuestMap::setSelectAreaId(int areaId, bool isUpdateUI)
{
    // On the first choice there is no area before, so a neighbour stands in for it. That gives
    // updateWorldMap two areas to take a direction from.
    selectedAreaIdBefore = selectedAreaId != -1 ? selectedAreaId : AreaBeside(areaId, -1);
    selectedAreaId = TempData::Instance()->SelectedAreaId = areaId;
    if (isUpdateUI)
        updateParam();
}

void ViewQuestMap::updateParam()
{
    // The difficulty follows from the area id, so it can't disagree with the area shown.
    // nowSelectedAreaList depends on it.
    selectedAreaType = QuestUtility::GetQuestDiffStateAreaId(selectedAreaId);
    TempData::Instance()->SelectedAreaType = selectedAreaType;
    bool isNormal = selectedAreaType == AreaType::NORMAL;
    partsUI->SetAreaName(selectedAreaId);
    partsUI->SetWorldMapButtonLabel(selectedAreaId);
    // While the effect for a cleared area is due, the figure is left as it is. Otherwise it is
    // hidden in an area where only the left arrow is shown.
    if (!QuestMapUtility::IsStartAreaClearFX())
        partsQuestMap->SetCharaActive(!isShowOnlyLeftArrowButton(selectedAreaId));
    // The tab for hard quests stays closed until their release has been shown, even if the player
    // already has them.
    bool isStillToBeShown = TutorialUtility::GetRegistReleaseContent() == eSystemId::HARD_QUEST;
    if (isNormal)
        partsUI->ChangeDifficultyTabNormal(!isStillToBeShown && QuestMapUtility::IsHardQuestRelease());
    else
        partsUI->ChangeDifficultyTabHard();
    if (partsWorldMap)
        partsWorldMap->ChangeHardModeColor(isNormal ? PartsWorldMap::eQuestMapTimeZone::DAYTIME
                                                    : PartsWorldMap::eQuestMapTimeZone::NIGHT);
}

void ViewQuestMap::updateAreaList()
{
    // Both lists start as the same copy and are then cut down. An area that is neither normal nor
    // hard ends up in neither.
    normalAreaList = hardAreaList = QuestUtility::CreateReleaseAreaIdList(true);
    normalAreaList.RemoveAll([](int areaId) { return !QuestDefine::IsNormalArea(areaId); });
    hardAreaList.RemoveAll([](int areaId) { return !QuestDefine::IsHardArea(areaId); });
}

const List<int>& ViewQuestMap::nowSelectedAreaList() const
{
    // This is a reference to the member, so a later updateAreaList changes what the caller sees.
    // Any type but HARD gets the normal list.
    return selectedAreaType == AreaType::HARD ? hardAreaList : normalAreaList;
}
