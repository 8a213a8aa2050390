/*
 * Fills and animates the label over one runner. Init sets the texts and hides the button and the
 * plate until PlayNamePlateAppearAnim. SelectChara swaps between the two looks of the name, which
 * carry the same text so that a swap needs nothing else.
 */
#include "modes/race/top/PartsRaceRunnerUi.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/race/rules/RaceRunnerLogic.h"
#include "modes/race/top/PosAlphaAnimContainer.h"
#include "modes/race/top/RaceNames.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRaceRunnerUi, selectedBtn, namePlate, selectedNamePlateObj, nonSelectedNamePlateObj, selectedCharaNameLabel,
       nonSelectedCharaNameLabel, railNumFlag, railNumLabel, disappearFlagAnim)

void PartsRaceRunnerUi::Init(const RaceRunnerLogic& runner, Action<> onSelected)
{
    std::string name = RaceNames::NameOf(runner.UnitId());
    selectedCharaNameLabel->SetText(name);
    nonSelectedCharaNameLabel->SetText(name);
    railNumFlag->SetSpriteName(RaceNames::FlagOf(runner.RailNum()));
    // Rails count from 0, but the label from 1: rail 0 shows 1.
    railNumLabel->SetTextNum(runner.RailNum() + 1);
    selectedBtn->onPressDown = {std::move(onSelected)};
    selectedBtn->SetActive(false);
    namePlate->SetActive(false);
    SelectChara(false);
}

void PartsRaceRunnerUi::SelectChara(bool isSelected)
{
    selectedNamePlateObj->SetActive(isSelected);
    nonSelectedNamePlateObj->SetActive(!isSelected);
}

void PartsRaceRunnerUi::PlayNamePlateAppearAnim()
{
    selectedBtn->SetActive(true);
    namePlate->PlayAwake();
}

void PartsRaceRunnerUi::PlayNamePlateDisappearAnim()
{
    // The button goes at once, so that it cannot be pressed while the plate is still leaving.
    selectedBtn->SetActive(false);
    namePlate->PlayEndOff();
}

void PartsRaceRunnerUi::DisappearFlag()
{
    // Back to the beginning, so that it plays in full even if it ran before.
    disappearFlagAnim->SetFactor(0);
    disappearFlagAnim->PlayForward();
}
