// Leads new players through the game. There is no tutorial yet: the player counts as one who has been through all of
// them, so none ever runs, and one that is asked for is over at once.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/tutorial/TutorialDefine.h"

class CustomUIButton;

// A button of a screen that is to be pressed in some step
struct TutorialButtonInfo {
    TutorialDefine::SceneID SceneId;
    Ref<CustomUIButton> Button;
    Action<> ResetFocusAction = nullptr;   // when it has been
};

class TutorialManager final : public ManagerSingleton<TutorialManager> {
public:
    static bool IsStartTutorial() { return false; }   // the first one, which begins with the game
    static bool IsMainStoryTutorial() { return false; }
    static bool IsLogin2DayTutorial() { return false; }
    static bool IsDungeonCoinGetTutorial() { return false; }
    static bool IsClanReleaseTutorial() { return false; }
    static bool IsArenaReleaseTutorial() { return false; }
    static bool IsGrandArenaReleaseTutorial() { return false; }
    static bool IsLimitedShopReleaseTutorial() { return false; }

    void BirthDayTutorialEntry(const Action<>& onEnd) { onEnd(); }

    void ExecTutorialCommand(TutorialDefine::eCallPhaseType) {}   // something happens that it may wait for
    void SetTutorialButtonInfo(const TutorialButtonInfo&) {}
    void SetTutorialBlockObject(bool) {}   // nobody may touch anything between two steps

private:
    void onInit() override {}
};
