#include "modes/clan_battle/battle/DialogFightResult.h"

#include "core/text/TextId.h"
#include "engine/animator/Animator.h"
#include "engine/scene/World.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/clan_battle/GaugeSound.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogFightResult, dialogAnimator, resultSign, bossInfo, nameLabel, hpLabel, damageLabel,
          damageParcentLabel, hpSlider, nextButton, reportButton)

void DialogFightResult::Init()
{
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(this, &DialogFightResult::OnClickNextButton)};
}

void DialogFightResult::SetWon(bool isVictory)
{
    isWon = isVictory;
    SetBackdrop(!isWon);
    damageLabel->SetText("0");
}

void DialogFightResult::updateHpGauge(int64_t life, int64_t fullLife)
{
    hpSlider->SetValue(static_cast<float>(static_cast<double>(life) / static_cast<double>(fullLife)));
    hpLabel->SetText(eTextId::PROGRESS_PARAM, ToStringCurrency(life), ToStringCurrency(fullLife));
}

void DialogFightResult::startShow()
{
    resultSign->SetActive(!isWon);
    bossInfo->SetActive(!isWon);
    dialogAnimator->Play(isWon ? "BossResultWon" : "BossResult", 0, 0);
    if (!isWon)
        soundMgr->PlaySe(eSE::BTL_CLAN_RESULT);
    viewMgr->OpenMissionNoticeWindow();
    StartRoutine(CountUp());
}

Routine DialogFightResult::CountUp()
{
    constexpr float UNTIL_THE_PLATE_IS_THERE = 1, DURATION = 0.3f;
    co_await Seconds(UNTIL_THE_PLATE_IS_THERE);
    GaugeSound sound;
    for (float time = 0; time < DURATION; time += World::Current().DeltaTime()) {
        damageLabel->SetText(std::to_string(static_cast<int64_t>(time / DURATION * static_cast<float>(countDamage))));
        co_await NextFrame();
    }
    damageLabel->SetText(std::to_string(countDamage));
}
