/*
 * Shows and hides the parts of the race screen as the race goes through its phases. Init binds the
 * field and the buttons, creates a label for each runner and hides the rest; the Enter and Show
 * methods then switch parts on and off, from the logo over the choice of a runner to the awards.
 * Presses leave through callbacks such as onClickRun, so their effect is not decided here.
 * UpdateUi moves labels, progress and crown along with the runners, and StartFade prepares what
 * UpdateFade then counts.
 */
#include "modes/race/top/RaceUiController.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/LoginBonusRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/login_bonus/MasterCharaFortuneSchedule.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "engine/ui/UIWidget.h"
#include "modes/race/rules/RaceFieldLogic.h"
#include "modes/race/top/PartsRaceProgress.h"
#include "modes/race/top/PartsRaceRunnerUi.h"
#include "modes/race/top/PosAlphaAnimContainer.h"
#include "modes/race/top/RaceNames.h"
#include "modes/race/top/RaceResultAwards.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(RaceUiController, logoAnim, readyStartAnim, goalAnim, resultEffectAnim, miniLogo, charaSelectLabelBar,
       rankRewardBar, runBtn, periodLabel, runButton, skipButton, runnerUiRootTrans, progress, crown, awards,
       resultAwards, fadeTexture)

std::string RaceNames::NameOf(int unitId)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    return unit ? unit->UnitNameOnly() : "";
}

std::string RaceNames::FlagOf(int rail) { return "flag_" + std::to_string(rail + 1); }

void RaceUiController::Init(const RaceCourse& course, RaceFieldLogic& raceField, const AnniversaryLoginBonusInfo& info)
{
    field = &raceField;
    ShowPeriod(info.FortuneId);
    // Looks up onClickRun at the time of the press, so it may be set after Init.
    runButton->onClick = {Bind(this, [this] { onClickRun(); })};
    skipButton->onClick = {Bind(this, [this] { onClickSkip(); })};
    for (const Shared<RaceRunnerLogic>& runner : field->Runners()) {
        auto ui = ResourceManager::Instance()->InstantiateAndGetComponent<PartsRaceRunnerUi>(
            eResourceId::ANNIVERSARY_RACE_RUNNER_UI, runnerUiRootTrans);
        // The rail is copied into the callback, as the loop variable is gone by the time of a
        // press.
        ui->Init(*runner, Bind(this, [this, rail = runner->RailNum()] { onSelectedRail(rail); }));
        ui->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
        // Kept in the order of the runners; SelectChara and UpdateUi use the rail as the index, so
        // that order must be the rails'.
        runnerUis.Add(ui);
    }
    progress->Init(course, raceField);
    for (Ref<Component> hidden : List<Ref<Component>>{logoAnim, readyStartAnim, goalAnim, resultEffectAnim, miniLogo,
                                                      charaSelectLabelBar, rankRewardBar, runBtn, skipButton, progress,
                                                      resultAwards, fadeTexture})
        hidden->SetActive(false);
    crown->SetActive(false);
    awards->SetActive(false);
}

// Its last day is over at an hour of the day after.
void RaceUiController::ShowPeriod(int fortuneId)
{
    auto race = MasterDataManager::Instance()->masterCharaFortuneSchedule->Get(fortuneId);
    if (!race)
        return periodLabel->SetText("");
    // An end at 4:00 on the 11th is shown as the 10th.
    DateTime end(DateTime::Parse(race->end_time).unixTime - TimeUtil::DAY_SECOND);
    periodLabel->SetText(eTextId::EVENT_PERIOD_OPEN,
                         DateTimeUtils::ToStringFormatDateWithoutYears(DateTime::Parse(race->start_time), false),
                         DateTimeUtils::ToStringFormatDateWithoutYears(end, false));
}

void RaceUiController::EnterStartPerformance()
{
    logoAnim->SetActive(true);
    SoundManager::Instance()->PlaySe(eSE::RACE_LOGO);
}

void RaceUiController::EnterCharaSelect()
{
    for (Ref<PosAlphaAnimContainer> part : {rankRewardBar, miniLogo, runBtn})
        part->PlayAwake();
    // Visible but dead until SelectChara, since no runner is chosen yet.
    runButton->SetEnabled(false);
}

void RaceUiController::ShowCharaSelect()
{
    charaSelectLabelBar->PlayAwake();
    for (Ref<PartsRaceRunnerUi> ui : runnerUis)
        ui->PlayNamePlateAppearAnim();
}

void RaceUiController::SelectChara(int rail)
{
    // Goes through all labels, so that the one chosen before loses its mark.
    for (int i = 0; i < runnerUis.Count(); i++)
        runnerUis[i]->SelectChara(i == rail);
    runButton->SetEnabled(true);
}

void RaceUiController::EnterEndCharaSelect()
{
    // Disabled first, as the button may still be seen while it leaves.
    runButton->SetEnabled(false);
    runBtn->PlayEndOff();
    charaSelectLabelBar->PlayEndOff();
}

void RaceUiController::EnterGoRaceStartPos()
{
    for (Ref<PartsRaceRunnerUi> ui : runnerUis)
        ui->PlayNamePlateDisappearAnim();
    rankRewardBar->PlayEndOff();
    miniLogo->PlayEndOff();
}

void RaceUiController::EnterReady()
{
    for (Ref<PartsRaceRunnerUi> ui : runnerUis)
        ui->DisappearFlag();
    // Switched on because PartsRaceProgress::UpdateUi does nothing while its object is inactive.
    // The marks are made now, after the choice, since they show the chosen runner's rail.
    progress->SetActive(true);
    progress->ShowHurdles();
    readyStartAnim->SetActive(true);
    SoundManager::Instance()->PlaySe(eSE::RACE_START);
}

void RaceUiController::EnterRace()
{
    skipButton->SetActive(true);
    crown->SetActive(true);
}

void RaceUiController::PlayGoalAnim()
{
    goalAnim->SetActive(true);
    skipButton->SetActive(false);
    SoundManager::Instance()->PlaySe(eSE::RACE_GOAL);
}

void RaceUiController::EnterEndRace()
{
    progress->SetActive(false);
    crown->SetActive(false);
}

void RaceUiController::PlayResultFlashEffect() { resultEffectAnim->SetActive(true); }

void RaceUiController::EnterAwards(int unitId, int rank)
{
    // Switched off whatever phase came before, so that a jump straight to the awards leaves none
    // of them over the panel.
    for (Ref<Component> over : List<Ref<Component>>{logoAnim, goalAnim, skipButton, progress})
        over->SetActive(false);
    crown->SetActive(false);
    awards->SetActive(true);
    for (Ref<ParticleSystem> confetti : awards->GetComponentsInChildren<ParticleSystem>())
        confetti->Play(false);
    resultAwards->SetActive(true);
    resultAwards->Init(unitId, rank);
    SoundManager::Instance()->PlaySe(eSE::RACE_AWARD);
}

// The field has a camera of its own.
Vector2 RaceUiController::OnScreen(Vector2 place, const Camera& raceCamera) const
{
    // With the camera at 100 and a size of 2, a place at 300 gives 100.
    return (place - raceCamera.sceneObject->LocalPosition().XY()) * (1 / raceCamera.orthographicSize);
}

void RaceUiController::UpdateUi(const Camera& raceCamera)
{
    for (const Shared<RaceRunnerLogic>& runner : field->Runners())
        runnerUis[runner->RailNum()]->Follow(OnScreen(runner->Pos(), raceCamera));
    progress->UpdateUi();
    CrownLeader(raceCamera);
}

// It jumps over as soon as somebody is clearly ahead.
void RaceUiController::CrownLeader(const Camera& raceCamera)
{
    constexpr float CLEARLY = 12, JUMP = 0.4f;
    constexpr Vector2 HEAD{0, 172};
    const RaceRunnerLogic& top = field->LifeCycle().TopRunner();
    // Needs a lead of more than 12, or the crown would flicker between two runners side by side:
    // against a leader at 500, 510 changes nothing and 513 does.
    if (top.Pos().x > field->Runners()[leaderRail]->Pos().x + CLEARLY)
        leaderRail = top.RailNum();
    Vector2 target = OnScreen(field->Runners()[leaderRail]->Pos() + HEAD, raceCamera);
    // Goes 0.4 of the remaining way at each call: 100 away becomes 60, then 36.
    crown->SetLocalPosition(Lerp(crown->LocalPosition().XY(), target, JUMP));
}

void RaceUiController::StartFade(int frames)
{
    fadeCount = 0;
    // At least 1, as UpdateFade divides by it; a fade of 0 frames is over at the first update.
    fadeTime = std::max(frames, 1);
    fadeTexture->SetActive(true);
    skipButton->SetEnabled(false);
}

bool RaceUiController::UpdateFade(float from, float to)
{
    // Counts first, so a fade of 30 frames runs from 1/30 to 1 and ends at the 30th call.
    float part = static_cast<float>(++fadeCount) / static_cast<float>(fadeTime);
    fadeTexture->SetAlpha(Lerp(from, to, part));
    bool isOver = part >= 1;
    // A fade to 0 takes the texture away, while one to a visible alpha leaves it in place.
    if (isOver)
        fadeTexture->SetActive(to > 0);
    return isOver;
}
