// Leads new players through the game. There is no tutorial yet, so none ever runs.
#pragma once

#include "core/ManagerSingleton.h"
#include "outgame/tutorial/TutorialDefine.h"

class TutorialManager final : public ManagerSingleton<TutorialManager> {
public:
    static bool IsStartTutorial() { return false; }
    static bool IsMainStoryTutorial() { return false; }
    static bool IsArenaReleaseTutorial() { return false; }
    static bool IsGrandArenaReleaseTutorial() { return false; }
    static bool IsLogin2DayTutorial() { return false; }

    void ExecTutorialCommand(TutorialDefine::eCallPhaseType) {}

private:
    void onInit() override {}
};
