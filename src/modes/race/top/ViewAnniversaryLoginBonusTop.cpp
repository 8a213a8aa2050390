/*
 * Drives the race screen as a chain of states counted in frames. PrepareRace builds the course,
 * its logic and its views while the screen is still faded, and FinishFadeIn either sets them going
 * or, if the preparation failed, only claims the prize. After that Update steps the logic, the
 * views, the state, the interface and the skip, in that order. The course is shared: the field
 * view keeps a pointer to it, and this class writes the chosen rail and the weights of the
 * runners' positions into it. The places are worked out before the start, so that the line-up can
 * bring the chosen runner to the drawn one.
 */
#include "modes/race/top/ViewAnniversaryLoginBonusTop.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/ui/SendPictures.h"
#include "engine/ui/UITexture.h"
#include "modes/race/rules/RaceOutcome.h"
#include "modes/race/top/PartsRaceTrack.h"
#include "modes/race/top/RaceUiController.h"
#include "modes/race/view/RaceFieldView.h"
#include "network/ApiManager.h"
#include "outgame/login_bonus/LoginBonusRequests.h"
#include "outgame/vote/VoteUtility.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

FIELDS_ON(ViewBase, ViewAnniversaryLoginBonusTop, raceCamera, raceFieldView, partsRaceTrack, raceUiController)

FIELDS(RaceViewTopData::Music, cueSheet, cueName)
FIELDS(RaceViewTopData, raceCameraCharaSelectOffsetPos, startPerformanceStateTime, endCharaSelectStateTime,
       goRaceStartPosStateTime, readyStateTime, endRaceStateTime, goAwardsPlaceStateTime, awardsStateTime,
       maxAwardsFlashTime, skipFadeTime, goRaceStartPosCameraZoomOutTime, cameraZoomInSize, cameraZoomOutSize,
       goRaceStartPosCameraOffset, raceCameraMaxXPos, topBgm, raceBgm, awardsBgm, awardsBgmPlayTime, topBgmFadeTime,
       appearCharaSelectUiTime)

// Its own camera draws the field behind the user interface.
void ViewAnniversaryLoginBonusTop::StartView()
{
    // The touch colliders, the culling mask and the clearing belong to the shared view manager, so
    // OnDestroy has to put them back for the next screen.
    viewMgr->SetIsEnableTouchCollider(false);
    viewMgr->CurPartsBackGround()->BlackBG()->SetActive(false);
    // If this camera cleared, it would wipe out the field that the race camera has drawn beneath
    // the interface.
    viewMgr->CurCamera()->isClearing = false;
    viewMgr->ChangeCameraCullingMask(1 << LayerDefine::LAYER_UI);
    sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_UI);
    // This has to follow the line above, which would otherwise move a field lying below this
    // object onto the interface layer.
    raceFieldView->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_DEFAULT);
    callbackStartView();
    PrepareRace();
}

// It stops at the first thing missing and may leave the course half filled. PrepareRace then never
// sets isReady, so nothing runs on such a course. The info and the seeded random must be in place
// before the call.
bool ViewAnniversaryLoginBonusTop::LoadCourse()
{
    using enum eResourceId;
    auto load = [this]<class T>(Ref<T>& data, eResourceId id) {
        data = resourceMgr->LoadResourceImmediately<T>(id);
        return bool(data);
    };
    Ref<RaceTrackSpecData> track;
    Ref<RaceRunnerSpecData> runner;
    // The chain ends at the first resource that fails to load, and the later ones are not asked
    // for.
    if (!load(viewTopData, ANNIVERSARY_RACE_VIEW_TOP_DATA) || !load(track, ANNIVERSARY_RACE_TRACK_SPEC_DATA) ||
        !load(runner, ANNIVERSARY_RACE_RUNNER_SPEC_DATA) || !load(scenarioData, ANNIVERSARY_RACE_SCENARIO_DATA))
        return false;
    int rails = track->GetRailLength(), scenarios = scenarioData->contents.Count();
    // Each rail needs a unit, while units beyond the rails are left out: with four rails and five
    // units the fifth does not run.
    if (rails == 0 || scenarios == 0 || info.UnitList.Count() < rails)
        return false;
    course.track = track.Get();
    course.runner = runner.Get();
    course.hurdles = &scenarioData->hurdles;
    // This is the first draw after the seeding, so the same seed and the same data choose the same
    // scenario. Another draw before it would change the race.
    course.scenario = &scenarioData->contents[random.Int(0, scenarios)];
    for (int rail = 0; rail < rails; rail++) {
        auto unit = MasterDataManager::Instance()->masterUnitData->Get(info.UnitList[rail]);
        if (!unit)
            return false;
        course.characters.Add({info.UnitList[rail], static_cast<SystemIdDefine::eWeaponMotionType>(unit->MotionType)});
    }
    // More hurdle lists than rails do no harm, but a rail without a list would be read past the
    // end.
    return course.scenario->railHurdleInfoList.Count() >= rails;
}

void ViewAnniversaryLoginBonusTop::PrepareRace()
{
    // A copy is kept, because the info is needed until the request and the awards, long after the
    // view has started.
    if (const auto& waiting = TempData::Instance()->LoginBonusTemp.AnniversaryLoginBonusInfo)
        info = *waiting;
    // The seed must come before LoadCourse, which draws the scenario with it.
    random = Random(info.Seed);
    if (!LoadCourse())
        return;
    preCalcRanks = RaceOutcome::PreCalcRanks(course);
    // The drawn place must be among the places that this scenario gives, or no line-up could bring
    // the chosen runner there. A 0 marks a runner who does not finish, and the Race state is left
    // only when the race ends. With a drawn place of 2, {3, 1, 2, 4} passes, while {0, 1, 2, 3} is
    // refused.
    if (!preCalcRanks.Contains(info.Rank) || preCalcRanks.Contains(0)) {
        Log::Error("The race '" + course.scenario->name + "' leads nobody to place " + std::to_string(info.Rank) +
                   ", or never ends");
        return;
    }
    const RaceTrackSpecData& track = *course.track;
    // The field view comes first, because building the logic already brings the runners' views
    // onto the field.
    raceFieldView->Init(course, info.Seed);
    raceFieldLogic = std::make_unique<RaceFieldLogic>(course, raceFieldView.Get());
    for (const Shared<RaceRunnerLogic>& runner : raceFieldLogic->Runners())
        runner->StartPerformance(track.EntrancePos(runner->RailNum()), track.SelectedPos(runner->RailNum()));
    partsRaceTrack->Init(track);
    raceUiController->Init(course, *raceFieldLogic, info);
    raceUiController->onSelectedRail = Bind(this, &ViewAnniversaryLoginBonusTop::onSelectedRail);
    raceUiController->onClickRun = Bind(this, &ViewAnniversaryLoginBonusTop::onClickRun);
    raceUiController->onClickSkip = Bind(this, &ViewAnniversaryLoginBonusTop::onClickSkip);

    // The camera looks at the middle between the first and the last rail, moved by the offset:
    // with places at heights 0 and 300 and an offset of 88 it stands at 238.
    MoveCamera((track.SelectedPos(0) + track.SelectedPos(track.GetRailLength() - 1)) * 0.5f +
               viewTopData->raceCameraCharaSelectOffsetPos);
    raceCamera->orthographicSize = viewTopData->cameraZoomInSize;
    // Both ways to the awards end here: the slow move of GoAwardsPlace and the jump of a skip.
    awardsStateCameraPos = track.AwardsPlacePos() + track.awardsPlacePosByGoal;
    SendPictures(*sceneObject);
    // Set last, so that each early return above leaves it false and FinishFadeIn takes the way
    // without a race.
    isReady = true;
}

void ViewAnniversaryLoginBonusTop::FinishFadeIn()
{
    // On this way isUpdateOk stays false, which keeps Update from touching a raceFieldLogic that
    // may be null.
    if (!isReady)
        return TakePrizeOnly();
    PlayMusic(viewTopData->topBgm);
    ChangeState(eState::StartPerformance);
    isUpdateOk = true;
}

// Nobody can run, but the prize is the player's all the same.
void ViewAnniversaryLoginBonusTop::TakePrizeOnly()
{
    // Without a unit there is nothing to send, so the screen is left at once.
    if (info.UnitList.IsEmpty())
        return checkNextChangeView();
    // Nobody could be chosen, so the first unit of the list stands in for the choice.
    apiMgr->AddAnniversaryLoginBonusCharaSelectDataPostParam({.fortuneId = info.FortuneId, .unitId = info.UnitList[0]});
    // Success and failure both lead on, since this screen has nothing else to offer.
    apiMgr->Exec(Bind(this, &ViewAnniversaryLoginBonusTop::checkNextChangeView),
                 Bind(this, [this](int) { checkNextChangeView(); }));
}

void ViewAnniversaryLoginBonusTop::FinishView()
{
    isUpdateOk = false;
    callbackFinishView();
}

void ViewAnniversaryLoginBonusTop::OnDestroy()
{
    // The managers may be gone before this view when everything is torn down, hence the checks.
    if (soundMgr)
        soundMgr->StopAllSe();
    if (!viewMgr)
        return;
    viewMgr->SetIsEnableTouchCollider(true);
    viewMgr->ChangeDefaultCameraCullingMask();
    if (viewMgr->CurCamera())
        viewMgr->CurCamera()->isClearing = true;
}

// One step a frame
void ViewAnniversaryLoginBonusTop::Update()
{
    if (!isUpdateOk)
        return;
    // The logic steps before the views are rendered, so the picture shows this frame's positions.
    // The state may then move the camera, and the interface comes after it because it is placed
    // through that camera.
    raceFieldLogic->Update();
    raceFieldView->Render(1);
    UpdateState();
    raceUiController->UpdateUi(*raceCamera);
    const RaceRunnerLogic& chosen = *raceFieldLogic->Runners()[course.selectedRailNum];
    // The exchange runs only once the goal is reached and answers false just the first time, so
    // the animation starts once although the runner stays in that state.
    if (chosen.CurrentState() == eRaceRunnerState::Goal && !std::exchange(isSelectedCharaGoal, true))
        raceUiController->PlayGoalAnim();
    updateSkip();
    updateResultMusic();
}

// Changes of state go through here, because the timers count from stateCount and the camera moves
// start from the place remembered here. Setting currentState alone would leave both at the values
// of the state before.
void ViewAnniversaryLoginBonusTop::ChangeState(eState next)
{
    currentState = next;
    stateCount = 0;
    prevStateCameraPos = CameraPlace();
    switch (next) {
    case eState::StartPerformance: return raceUiController->EnterStartPerformance();
    case eState::CharaSelect: return raceUiController->EnterCharaSelect();
    case eState::EndCharaSelect: return raceUiController->EnterEndCharaSelect();
    case eState::GoRaceStartPos:
        raceUiController->EnterGoRaceStartPos();
        for (const Shared<RaceRunnerLogic>& runner : raceFieldLogic->Runners())
            runner->GoRaceStartPos();
        soundMgr->PlaySe(eSE::RACE_FANFARE);
        return;
    case eState::Ready: return raceUiController->EnterReady();
    case eState::Race:
        raceUiController->EnterRace();
        raceFieldLogic->RunRunner();
        PlayMusic(viewTopData->raceBgm);
        soundMgr->PlaySe(eSE::RACE_CROWD);
        return;
    case eState::EndRace: return raceUiController->EnterEndRace();
    case eState::GoAwardsPlace:
        // The runner is sent off here, while updateGoAwardsPlaceCamera raises the weight that goes
        // with his way.
        raceFieldLogic->LifeCycle().GoAwardsPlaceRunner(course.track->AwardsPlacePos());
        return playResultMusic();
    case eState::Awards:
        raceFieldLogic->Runners()[course.selectedRailNum]->Awards();
        raceUiController->EnterAwards(info.UnitList[course.selectedRailNum], info.Rank);
        // After a skip this is the first call and starts the jingle; on the usual way
        // GoAwardsPlace has started it and the call does nothing.
        return playResultMusic();
    }
}

void ViewAnniversaryLoginBonusTop::UpdateState()
{
    const RaceViewTopData& data = *viewTopData;
    // The count is raised before it is compared, so a state stays one update longer than its time:
    // with 55 it is left on the 56th update.
    auto leaveAfter = [this](int frames, eState next) {
        if (++stateCount > frames)
            ChangeState(next);
    };
    switch (currentState) {
    case eState::StartPerformance: return leaveAfter(data.startPerformanceStateTime, eState::CharaSelect);
    case eState::CharaSelect:
        // Equality lets this happen once: with a time of 1 the interface appears on the second
        // update. No time leads out of this state; it waits for clickRaceStart or a skip.
        if (++stateCount == data.appearCharaSelectUiTime + 1)
            raceUiController->ShowCharaSelect();
        return;
    case eState::EndCharaSelect: return leaveAfter(data.endCharaSelectStateTime, eState::GoRaceStartPos);
    case eState::GoRaceStartPos:
        // The camera moves before leaveAfter, which raises the count and may change the state, and
        // with it the place from which the move began.
        updateGoRaceStartPosCamera();
        return leaveAfter(data.goRaceStartPosStateTime, eState::Ready);
    case eState::Ready: return leaveAfter(data.readyStateTime, eState::Race);
    case eState::Race:
        updateRaceCamera();
        if (raceFieldLogic->IsEndRace())
            ChangeState(eState::EndRace);
        return;
    case eState::EndRace: return leaveAfter(data.endRaceStateTime, eState::GoAwardsPlace);
    case eState::GoAwardsPlace:
        updateGoAwardsPlaceCamera();
        return leaveAfter(data.goAwardsPlaceStateTime, eState::Awards);
    case eState::Awards:
        // With a time of 30 the first tap that counts is on the 32nd update. Updating is switched
        // off so that a further tap does not change the view twice.
        if (++stateCount > data.awardsStateTime + 1 && touchMgr->IsDown()) {
            isUpdateOk = false;
            checkNextChangeView();
        }
        return;
    }
}

// The player's choice

void ViewAnniversaryLoginBonusTop::onSelectedRail(int rail)
{
    // hasSelected is needed because the course holds a rail number even before a choice; without
    // it the first tap on that very rail would be taken for a repeat.
    if (currentState != eState::CharaSelect || (hasSelected && rail == course.selectedRailNum))
        return;
    hasSelected = true;
    // SelectedRunner is given no rail, so the new one has to be in the course before it is called.
    course.selectedRailNum = rail;
    raceFieldLogic->LifeCycle().SelectedRunner();
    raceUiController->SelectChara(rail);
}

void ViewAnniversaryLoginBonusTop::onClickRun()
{
    if (currentState != eState::CharaSelect)
        return;
    // The choice goes to the server first, and the race starts only from the callback of its
    // success.
    apiMgr->AddAnniversaryLoginBonusCharaSelectDataPostParam(
        {.fortuneId = info.FortuneId, .unitId = info.UnitList[course.selectedRailNum]});
    apiMgr->Exec(Bind(this, &ViewAnniversaryLoginBonusTop::clickRaceStart),
                 Bind(this, [this](int) { checkNextChangeView(); }));   // refused each time, he would never get home
}

void ViewAnniversaryLoginBonusTop::clickRaceStart()
{
    // The line-up can be made only now, when it is known which rail has to reach the drawn place.
    // It must be set before RunRunner starts the race.
    raceFieldLogic->SetupTrack(RaceOutcome::LineUp(preCalcRanks, course.selectedRailNum, info.Rank, random));
    raceFieldLogic->Runners()[course.selectedRailNum]->SelectedConfirm();
    soundMgr->StopBgm(viewTopData->topBgmFadeTime);
    ChangeState(eState::EndCharaSelect);
}

void ViewAnniversaryLoginBonusTop::onClickSkip()
{
    // A tap while a skip is still fading is ignored, or the fade would start again from its
    // beginning.
    if (skipState != eSkipState::Normal)
        return;
    skipState = eSkipState::FadeOut;
    raceUiController->StartFade(viewTopData->skipFadeTime);
}

// Under the fade the race goes on; what comes after it is there at once.
void ViewAnniversaryLoginBonusTop::updateSkip()
{
    // The fade advances only in its own state, since the state is tested first. The change to the
    // awards waits until the fade has covered everything, so the jump is not seen.
    if (skipState == eSkipState::FadeOut && raceUiController->UpdateFadeOut()) {
        skipState = eSkipState::FadeIn;
        raceUiController->StartFade(viewTopData->skipFadeTime);
        raceUiController->PlayResultFlashEffect();
        // A skip passes over GoAwardsPlace, so the zoom and the place that its camera move would
        // have ended on are set directly.
        raceCamera->orthographicSize = viewTopData->cameraZoomInSize;
        MoveCamera(awardsStateCameraPos);
        raceFieldLogic->LifeCycle().RemoveAllEntity();
        ChangeState(eState::Awards);
    } else if (skipState == eSkipState::FadeIn && raceUiController->UpdateFadeIn()) {
        skipState = eSkipState::Normal;
    }
}

// The camera

Vector2 ViewAnniversaryLoginBonusTop::CameraPlace() const { return raceCamera->sceneObject->LocalPosition().XY(); }

void ViewAnniversaryLoginBonusTop::MoveCamera(Vector2 place)
{
    // The depth of the camera is kept, as only its place in the plane may change.
    raceCamera->sceneObject->SetLocalPosition({place, raceCamera->sceneObject->LocalPosition().z});
}

// Two kinds of movement work together: sideways the camera chases the centre of the runners, while
// height and zoom run evenly over the zoom time.
void ViewAnniversaryLoginBonusTop::updateGoRaceStartPosCamera()
{
    constexpr float FOLLOWING = 0.1f;
    const RaceViewTopData& data = *viewTopData;
    float frames = static_cast<float>(stateCount + 1);
    float part = frames / static_cast<float>(data.goRaceStartPosCameraZoomOutTime);
    // The weight is full two frames before the state's time is up: with 36 it reaches 1 on the
    // 34th frame and is held there. The time must be greater than 2.
    course.runnerRaceStartPosWeight = Clamp01(frames / static_cast<float>(data.goRaceStartPosStateTime - 2));
    raceCamera->orthographicSize = Lerp(data.cameraZoomInSize, data.cameraZoomOutSize, part);
    Vector2 place = CameraPlace();
    float target = raceFieldLogic->LifeCycle().GetRunnerCenterPos().x + data.goRaceStartPosCameraOffset.x;
    // Each frame closes a tenth of the gap, so a distance of 100 becomes 90, then 81.
    MoveCamera({place.x + (target - place.x) * FOLLOWING,
                Lerp(prevStateCameraPos.y, prevStateCameraPos.y + data.goRaceStartPosCameraOffset.y, part)});
}

// It waits until the player's runner has come to its middle.
void ViewAnniversaryLoginBonusTop::updateRaceCamera()
{
    constexpr float FOLLOWING = 0.3f;
    float runnerX = raceFieldLogic->Runners()[course.selectedRailNum]->Pos().x;
    Vector2 place = CameraPlace();
    // prevStateCameraPos.x is where the camera stood when the race began. From then on it closes
    // 0.3 of the gap a frame, but stops at the limit: from 2260 towards a runner at 2400 it would
    // reach 2302 and is held at 2270.
    if (runnerX >= prevStateCameraPos.x)
        MoveCamera({std::min(place.x + (runnerX - place.x) * FOLLOWING, viewTopData->raceCameraMaxXPos), place.y});
}

void ViewAnniversaryLoginBonusTop::updateGoAwardsPlaceCamera()
{
    const RaceViewTopData& data = *viewTopData;
    // With a time of 20 this goes from 0.05 to 1 on the 20th update. The state lasts one update
    // more, which gives 1.05, so the weight is clamped.
    float part = static_cast<float>(stateCount + 1) / static_cast<float>(data.goAwardsPlaceStateTime);
    course.runnerAwardsPosWeight = Clamp01(part);
    raceCamera->orthographicSize = Lerp(data.cameraZoomOutSize, data.cameraZoomInSize, part);
    MoveCamera(Lerp(prevStateCameraPos, awardsStateCameraPos, part));
    // The flash comes once, ahead of the arrival: with 20 and 8 it is on the 12th update.
    if (stateCount + 1 == data.goAwardsPlaceStateTime - data.maxAwardsFlashTime)
        raceUiController->PlayResultFlashEffect();
}

// Music

void ViewAnniversaryLoginBonusTop::PlayMusic(const RaceViewTopData::Music& music)
{
    soundMgr->PlayBGM(music.cueSheet, music.cueName);
}

void ViewAnniversaryLoginBonusTop::playResultMusic()
{
    // A count of -1 means that the jingle has not begun. Once it has, further calls must not start
    // it again.
    if (resultMusicCount >= 0)
        return;
    resultMusicCount = 0;
    soundMgr->PlayJingle(eJINGLE::JINGLE_WIN_01);
}

void ViewAnniversaryLoginBonusTop::updateResultMusic()
{
    // The count is compared before it is raised and goes on rising, so the music starts once. The
    // frame of the jingle itself counts as 0, so with 30 it comes 30 frames later.
    if (resultMusicCount >= 0 && resultMusicCount++ == viewTopData->awardsBgmPlayTime)
        PlayMusic(viewTopData->awardsBgm);
}

void ViewAnniversaryLoginBonusTop::checkNextChangeView()
{
    // The ways out of this screen meet here, and a vote login still to be seen goes before home.
    if (VoteUtility::IsVoteLoginNeedViewing())
        VoteUtility::ChangeViewVoteLogin();
    else
        viewMgr->ChangeView(eViewId::HOME);
}
