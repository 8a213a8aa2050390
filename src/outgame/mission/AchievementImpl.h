// Some missions also earn an achievement with the device's game service. This device has none, so they are only
// remembered.
#pragma once

#include "core/ManagerSingleton.h"

class AchievementImpl final : public ManagerSingleton<AchievementImpl> {
public:
    static bool isGivenKeContainsInList(int missionId);   // it earns one
    static void RegistoryAchivementToSavedata(int missionId);

private:
    void onInit() override {}
};
