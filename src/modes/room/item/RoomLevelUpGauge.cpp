/*
 * Shows progress and time left until progress reaches 1, then swaps the gauge for the balloon;
 * while that is shown, calls change nothing.
 */
#include "modes/room/item/RoomLevelUpGauge.h"

#include "engine/ui/input/UIProgressBar.h"
#include "modes/room/data/RoomRules.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(RoomLevelUpGauge, gaugeRoot, uiProgress, uiRemainLabel)

void RoomLevelUpGauge::SetParam(float persent, int remainTime)
{
    // A new persent with the same remainTime is passed over too.
    if (IsBalloonShown() || shownTime == remainTime)
        return;
    shownTime = remainTime;
    uiProgress->SetValue(persent);
    uiRemainLabel->SetText(RoomUtil::ParseTime(remainTime));
    if (persent < 1)
        return;
    gaugeRoot->SetActive(false);
    ShowBalloon("levelup");
}
