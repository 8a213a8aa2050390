// The full recovery of the player's characters, and when the next one can be had.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/time/TimeUtil.h"

class CustomUIButton;
class CustomUILabel;
struct TowerTempData;

class PartsTowerRecovery final : public Component, private ManagerReferences {
public:
    void Setup(Shared<TowerTempData> tower, Func<bool> isBusy);   // taps count only while it isn't

    void Fields(FieldList& list) override;

private:
    void ShowState();
    void OnTimeLeft(const TimeUtil::TimeLeftParam& left);
    void Ask();
    void Recover();
    void OnRecovered();
    void TellWhyNot();

    Ref<CustomUIButton> allRecoveryButton;
    Ref<SceneObject> allRecoveryEnableNotification;
    Ref<CustomUILabel> availableTimeLabel;

    Shared<TowerTempData> towerTempData;
    Routine remainingTime;
};
