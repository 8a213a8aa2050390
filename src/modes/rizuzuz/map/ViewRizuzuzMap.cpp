/*
 * Opens the map of a story event and carries it through to the moment the player can tap. The
 * opening is a chain of callbacks: story status, story report, server request, choice of side and
 * quest, building of the area, resource load, Show, the fall of the points, and then whatever is
 * due to be presented. The choices are made from the state in SelectedEvent(), which other screens
 * share and which FinishView writes the shown area back to. The remaining methods pass notices
 * from dialogs, header and missions on to the widgets and the landscape.
 */
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"

#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "engine/render/Camera.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzMissions.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/EventMapLandings.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/scene/EventMapScenes.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "rules/StoryUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "story/StoryReading.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

FIELDS_ON(ViewBase, ViewRizuzuzMap, partsUI, landings, emptySky)

using namespace RizuzuzUtility;

ViewRizuzuzMap::ViewRizuzuzMap() = default;
ViewRizuzuzMap::~ViewRizuzuzMap() = default;

void ViewRizuzuzMap::StartView()
{
    constexpr float SOUND_LISTENER_POS_Z = -3;
    // The event must be chosen first, since what follows here and in the callbacks works on
    // SelectedEvent().
    ChooseEvent();
    SelectedEvent().LoadTutorialReserve();
    viewMgr->CurPartsBackGround()->BlackBG()->SetActive(false);   // the landscape lies behind the widgets
    Vector3 camera = viewMgr->CurCamera()->sceneObject->Position();
    soundMgr->EnableSoundListener({camera.x, camera.y, SOUND_LISTENER_POS_Z});

    partsUI->Init();
    partsUI->SetOnClickNormalButton(Bind(this, &ViewRizuzuzMap::onNormalButton));
    partsUI->SetOnClickHardButton(Bind(this, &ViewRizuzuzMap::onHardButton));
    partsUI->SetOnClickDisabledHardButton(Bind(this, &ViewRizuzuzMap::onClickDisabledHardButton));
    partsUI->SetOnClickLeftArrowButton(Bind(this, &ViewRizuzuzMap::onArrowButton, -1));
    partsUI->SetOnClickRightArrowButton(Bind(this, &ViewRizuzuzMap::onArrowButton, 1));
    partsUI->SetOnClickMissionIconButton(Bind(this, [this] { viewMgr->ChangeView(eViewId::RIZUZUZ_MISSION); }));
    partsUI->SetOnClickGachaButton(Bind(this, [this] { viewMgr->ChangeView(eViewId::RIZUZUZ_GACHA); }));
    // The rest of the opening hangs on this callback; StartView itself returns before there is a
    // map.
    StoryUtility::UpdateStoryStatusDictionary(StoryUtility::StoryDetailType::EVENT,
                                              Bind(this, &ViewRizuzuzMap::ReportStory));
}

void ViewRizuzuzMap::ReportStory()
{
    // Both callbacks lead on to CallQuestTop, so the map opens whichever of them comes. The first
    // also ends the state of viewing a story.
    StoryUtility::RequestStoryViewing(Bind(this, [this] {
                                          TempData::Instance()->IsStoryViewing = false;
                                          CallQuestTop();
                                      }),
                                      Bind(this, &ViewRizuzuzMap::CallQuestTop));
}

// Tickets and the rounds of the special boss come with the answer for the event's first screen, which may be missing.
void ViewRizuzuzMap::CallQuestTop()
{
    int eventId = SelectedEvent().SelectedEventId;
    // Both requests are queued before the one Exec, so the answer for the first screen is fetched
    // along with that for the map. If it fails there is nothing to build from, and the player goes
    // home.
    if (!SelectedEvent().TopReceiveParam)
        apiMgr->AddRizuzuzTopPostParam({eventId});
    apiMgr->AddRizuzuzQuestTopPostParam({eventId});
    apiMgr->Exec(Bind(this, &ViewRizuzuzMap::loadQuestItems),
                 Bind(this, [this](int) { viewMgr->ChangeView(eViewId::HOME); }));
}

void ViewRizuzuzMap::loadQuestItems()
{
    partsQuestMap = SceneObject::Create("map", sceneObject)->AddComponent<PartsRizuzuzMap>();
    partsQuestMap->SetNextArrowIcon(partsUI->NextArrowIcon());
    // The scenes must exist before the handlers are set, because two of those are bound to the
    // object itself.
    scenes = MakeShared<EventMapScenes>(this);
    partsQuestMap->SetHandlers({.questPoint = Bind(this, &ViewRizuzuzMap::onPartsQuestPoint),
                                .disableQuestPoint = Bind(this, &ViewRizuzuzMap::onDisablePartsQuestPoint),
                                .questBossPoint = Bind(this, &ViewRizuzuzMap::onPartsBossQuestPoint),
                                .disableQuestBossPoint = Bind(this, &ViewRizuzuzMap::onDisablePartsBossQuestPoint),
                                .description = Bind(scenes.Get(), &EventMapScenes::PlayDescriptionSummary),
                                .checkAndExecMapEvent = Bind(scenes.Get(), &EventMapScenes::CheckAndExecReserve),
                                .pointsFall = Bind(this, &ViewRizuzuzMap::LandBosses)});
    landings->Init(partsQuestMap);
    // ChooseSide comes before ChooseQuest: it may set the side, the area and the start quest that
    // ChooseQuest then reads.
    ChooseSide();
    int questId = ChooseQuest();
    if (!SelectedEvent().MasterRizuzuzQuestAreaDic.ContainsKey(GetAreaId(questId)))   // nothing is open
        return viewMgr->ChangeView(eViewId::HOME);
    // Quest and area must be set before BuildArea and LoadWorldMap, which work for the area
    // selected here.
    StartAt(questId);
    ReserveFirstScene();
    scenes->TakeBeforeMapLoad();
    partsUI->UpdateTickets();
    BuildArea();
    LoadWorldMap();
    scenes->TakeAfterMapLoad();
    headerInstance->SetCampaignIcons();
    // Show waits for the load that the steps above have asked for, and the loading screen goes
    // just before it. The view reports its start last, when the map stands.
    resourceMgr->StartLoad(Bind(this, [this] {
        partsUI->NotifyChangeMissionInfo();
        LoadingManager::Instance()->DisableLoadParts();
        Show(true);
        callbackStartView();
    }));
}

// What is still to be presented decides where the map opens.
void ViewRizuzuzMap::ChooseSide() const
{
    RizuzuzTempData& event = SelectedEvent();
    if (event.SelectedAreaType == AreaType::NONE)
        event.SelectedAreaType = GetNewAreaType();
    // While the unlocking of the hard side is still to be presented, the map goes to the normal
    // side. Area -1 drops the area he was in before, so that it doesn't hold the choice of quest.
    if (IsReleaseHardQuest() && CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) && !event.IsHardTutorialPerform) {
        event.SelectedAreaType = AreaType::RIZUZUZ_NORMAL;
        event.SelectedAreaId = -1;
    } else if (CheckRizuzuzSave(eSaveType::HARD_MAP_ADD_EFFECT_RESERVE)) {
        // These two branches leave the side as it is and name a start quest, which ChooseQuest
        // takes before it looks at anything else.
        event.ViewRizuzuzMapStartId = GetNewQuestId(AreaType::RIZUZUZ_NORMAL);
    } else if (CheckRizuzuzSave(eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE)) {
        event.ViewRizuzuzMapStartId = GetLastQuestId(AreaType::RIZUZUZ_NORMAL);
    }
}

// Where the player is sent to, where he was, or where his newest quest lies.
int ViewRizuzuzMap::ChooseQuest() const
{
    RizuzuzTempData& event = SelectedEvent();
    // The start quest counts for one opening: it is taken out here, so the next opening chooses
    // afresh unless someone sets it again. If it isn't unlocked, the choice goes on below.
    int startId = std::exchange(event.ViewRizuzuzMapStartId, -1);
    if (IsUnlockQuest(startId))
        return startId;
    if (IsVeryHardBossDue()) {
        int bossId = GetCurrentEventBossId(Difficulity::VERY_HARD);
        // The map opens in the area of the very hard boss, at the newest quest there. Without an
        // open quest in that area his unlocking can't be shown, so the mark is removed and the
        // choice goes on as usual.
        int questBesideHim = GetNewQuestIdFromArea(GetRizuzuzBossInfo(bossId)->area_id);
        if (questBesideHim != -1)
            return questBesideHim;
        ResetRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE);   // nobody gets there to see him
    }
    int newest = GetNewQuestId(event.SelectedAreaType);
    if (newest == -1)   // the hard side may not have opened yet
        newest = GetNewQuestId(AreaType::RIZUZUZ_NORMAL);
    int newestThere = GetNewQuestIdFromArea(event.SelectedAreaId);
    // The newest quest wins if the area he left has no open quest, or if it lies in that very
    // area.
    if (newestThere == -1 || GetAreaId(newest) == event.SelectedAreaId)
        return newest;
    // He was in an older area, and stays there. If the newest quest lies in area 3 and he left
    // area 2, he gets the quest he had selected, provided it belongs to area 2, and otherwise the
    // newest one of area 2.
    return GetAreaId(event.SelectedQuestId) == event.SelectedAreaId ? event.SelectedQuestId : newestThere;
}

void ViewRizuzuzMap::StartAt(int questId)
{
    setCurrentQuest(questId);
    SetArea(GetAreaId(questId));
}

void ViewRizuzuzMap::ReserveFirstScene() const
{
    if (!CheckRizuzuzSave(eSaveType::MAP_QUEST_START_TUTORIAL_RESERVE))
        return;
    // The mark is removed before the search, so the scene is reserved once, and an event without
    // such a scene isn't searched again at the next opening.
    ResetRizuzuzSave(eSaveType::MAP_QUEST_START_TUTORIAL_RESERVE);
    for (auto event : masterDataMgr->masterRizuzuzMapEvent->GetListWithTargetEventId(SelectedEvent().SelectedEventId))
        if (event->event_type == static_cast<int>(RizuzuzDefine::eMapEventType::FirstMapOpen))
            return SelectedEvent().SetTutorial(RizuzuzDefine::eEventTutorialId::MapEvent, std::to_string(event->id));
}

// The points of a scene stand there already; otherwise they fall before the player's eyes.
void ViewRizuzuzMap::Show(bool isOpening)
{
    scenes->Boot();
    LoadFigure();
    ShowSide();
    if (isOpening || !soundMgr->IsPlayBgm(playBgm.AtomSourceListIndex))   // a landscape keeps its music
        PlayBgm();
    PlaceCamera();
    updateArrowButtonParam();
    partsUI->SetAreaName(selectedAreaId);
    partsUI->PlayAreaTitleAnime();
    // Hidden first, so that the points don't stand on the map before their fall begins.
    partsQuestMap->HideQuestPoints();
    // Without a callback, since OnOpened makes the same test and goes on by itself. The two
    // conditions must stay alike: otherwise the points would fall twice or not at all.
    if (scenes->IsTaken() && !scenes->IsOpeningArea())
        partsQuestMap->QuestPointsFall(nullptr, false, false);
    // A change of area has no vignette to wait for and goes on at once. At the opening OnOpened
    // comes as the callback of the effect, and IsVignettingEffectPlay tells others about it until
    // then.
    if (!isOpening)
        return OnOpened();
    isVignettingEffectPlay = true;
    partsUI->StartVignettingEffect(false, {}, Bind(this, &ViewRizuzuzMap::OnOpened));
}

void ViewRizuzuzMap::OnOpened()
{
    isVignettingEffectPlay = false;
    if (auto figure = partsQuestMap->UnitSkeletonController())
        figure->Resume();
    // The points were already set down in Show, so what follows their fall is called directly.
    if (scenes->IsTaken() && !scenes->IsOpeningArea())
        OnPointsFallen();
    else
        partsQuestMap->QuestPointsFall(Bind(this, &ViewRizuzuzMap::OnPointsFallen), true, false);
}

void ViewRizuzuzMap::OnPointsFallen()
{
    SelectedEvent().IsExecutedRizuzuzTopApi = false;
    // Taps count from here on. A call that finds the lock still set goes through the login bonus
    // first; with the lock already open, it goes straight to what is due. Either way the chain
    // ends in checkAndStartContentRelease.
    if (!std::exchange(isButtonLock, false))
        return checkAndStartContentRelease();
    ExecLoginBonus(Bind(this, &ViewRizuzuzMap::checkAndStartContentRelease));
}

// A replay has ended: its quest's details open again.
void ViewRizuzuzMap::FinishFadeIn()
{
    // The flag is taken out as it is read, so the details open once for each replay.
    if (std::exchange(TempData::Instance()->IsQuestReplayEnd, false))
        onPartsQuestPoint(SelectedEvent().SelectedQuestId);
}

void ViewRizuzuzMap::FinishView()
{
    soundMgr->DisableSoundListener();
    soundMgr->StopFadeBgm(playBgm.AtomSourceListIndex);
    touchMgr->ResetView();
    touchMgr->SetActive(true);   // whatever was shown when he left
    if (partsWorldMap)
        partsWorldMap->CameraStop();
    // ChooseQuest reads it at the next opening to bring him back to this area.
    SelectedEvent().SelectedAreaId = selectedAreaId;
    callbackFinishView();
}

void ViewRizuzuzMap::OnBackKey()
{
    // While taps are locked the back key is ignored as well, so he can't leave in the middle of
    // the opening.
    if (!isButtonLock)
        viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
}

void ViewRizuzuzMap::NotifyChangeUserGameCurrency() { partsUI->NotifyChangeUserGameCurrency(); }
void ViewRizuzuzMap::NotifyChangeMissionInfo() { partsUI->NotifyChangeMissionInfo(); }

void ViewRizuzuzMap::NotifyDialogOpen(int countVisibleDialog)
{
    if (countVisibleDialog > 0)
        SetScrollEnable(false);
}

// All of it is blurred then.
void ViewRizuzuzMap::NotifyDialogFinishShow()
{
    if (partsWorldMap)
        partsWorldMap->SetEnabledTiltShift(false);
}

void ViewRizuzuzMap::NotifyDialogStartHide(int countVisibleDialog)
{
    // Another dialog is still open, so scrolling and the tilt shift stay off until the last one
    // goes. They were switched off in two steps, at the opening of a dialog and at the end of its
    // appearance, and come back together here.
    if (countVisibleDialog > 0)
        return;
    if (partsWorldMap)
        partsWorldMap->SetEnabledTiltShift(true);
    SetScrollEnable(true);
}

Ref<ViewEffectCamera> ViewRizuzuzMap::EffectCamera() const { return partsUI->EffectCamera(); }
Ref<ViewEffectCamera> ViewRizuzuzMap::EffectWorldCamera() const { return partsUI->EffectWorldCamera(); }

void ViewRizuzuzMap::ShowUI()
{
    headerInstance->SetActive(true);
    headerInstance->SetCampaignIcons();
    footerInstance->RestoreFadein();
    partsUI->FadeIn();
    partsQuestMap->SetNextArrowVisible(true);
    partsQuestMap->SetQuestPointStageInfoActive(true);
}

// The counterpart of ShowUI: what is hidden here must be brought back there, or it stays away
// after a scene.
void ViewRizuzuzMap::HideUI()
{
    constexpr float FOOTER_FADE = 0.1f;
    headerInstance->SetActive(false);
    footerInstance->ForceFadeout(FOOTER_FADE);
    partsUI->SetVisible(false);
    partsQuestMap->SetNextArrowVisible(false);
    partsQuestMap->SetQuestPointStageInfoActive(false);
}
