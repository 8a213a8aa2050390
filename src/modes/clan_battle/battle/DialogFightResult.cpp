/*
 * Runs the result of a boss fight from the first sign to the final number. A subclass calls
 * SetEnd, sets countDamage and fills the labels before the dialog is shown; startShow then takes
 * one of two ways. After a victory Cheer shows the sign, waits and starts CountUp; otherwise the
 * defeat sign appears and CountUp starts at once. Subclasses change single steps through the
 * virtual methods.
 */
#include "modes/clan_battle/battle/DialogFightResult.h"

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/clan_battle/GaugeSound.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogFightResult, dialogAnimator, resultSign, bossInfo, nameLabel, hpLabel, damageLabel,
          damageParcentLabel, hpSlider, nextButton, reportButton)

void DialogFightResult::Init()
{
    // The player leaves by the next button alone, whose handler each subclass supplies.
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(this, &DialogFightResult::OnClickNextButton)};
}

void DialogFightResult::SetEnd(const BattleManager& ended)
{
    // Whatever isn't a WIN is shown as a defeat, running out of time included.
    isWon = ended.BattleResult == eBattleResult::WIN;
    victorySign = ended.Processor().getVexelResourceId();
    SetBackdrop(!isWon);
    SetIsBlur(false);   // the boss stands before the battlefield, which is blurred
    damageLabel->SetText("0");
}

void DialogFightResult::updateHpGauge(int64_t life, int64_t fullLife)
{
    // Divided in double and narrowed only afterwards, so that large life values keep their
    // precision. The caller has to pass a fullLife above 0.
    hpSlider->SetValue(static_cast<float>(static_cast<double>(life) / static_cast<double>(fullLife)));
    hpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(life), ToStringCurrency(fullLife));
}

void DialogFightResult::startShow()
{
    // Hidden in both cases; ShowDefeat brings it back, and after a victory it stays away.
    resultSign->SetActive(false);
    bossInfo->SetActive(!isWon);
    dialogAnimator->Play(isWon ? "BossResultWon" : "BossResult", 0, 0);
    if (isWon) {
        StartRoutine(Cheer());
        return;
    }
    ShowDefeat();
    viewMgr->OpenMissionNoticeWindow();
    StartRoutine(CountUp());
}

void DialogFightResult::ShowDefeat()
{
    resultSign->SetActive(true);
    soundMgr->PlaySe(eSE::BTL_CLAN_RESULT);
}

void DialogFightResult::ShowVictory() { victory = Dialogs::OpenBattleWin(VexelInfo::TypeOf(victorySign)); }

void DialogFightResult::HideVictory()
{
    if (victory)
        victory->PlayNextMotion();
}

void DialogFightResult::OnCheered()
{
    HideVictory();   // its place is needed
    viewMgr->OpenMissionNoticeWindow();
}

Routine DialogFightResult::Cheer()
{
    constexpr float WIN_WAIT_TIME = 2.5f;
    // Holds the animation that startShow has just begun at its first frame, so the dialog waits
    // behind the cheering until the speed is 1 again.
    dialogAnimator->speed = 0;
    ShowVictory();
    co_await Seconds(WIN_WAIT_TIME);
    dialogAnimator->speed = 1;
    OnCheered();
    StartRoutine(CountUp());
}

Routine DialogFightResult::CountUp()
{
    constexpr float UNTIL_THE_PLATE_IS_THERE = 1, DURATION = 0.3f;
    co_await Seconds(UNTIL_THE_PLATE_IS_THERE);
    // Created after the wait, so the sound starts with the numbers. It stops when this routine
    // ends or is dropped early.
    GaugeSound sound;
    for (float time = 0; time < DURATION; time += World::Current().DeltaTime()) {
        // Halfway, at 0.15 of 0.3 seconds, 900000 shows as 450000.
        damageLabel->SetTextCurrency(static_cast<int64_t>(time / DURATION * static_cast<float>(countDamage)));
        co_await NextFrame();
    }
    // The loop ends before the full share is shown, and float may round, so the exact number is
    // set last.
    damageLabel->SetTextCurrency(countDamage);
}
