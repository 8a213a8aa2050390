// What the start of the game and home ask about tutorials, answered for a player who has been through all of them.
#pragma once

#include "core/save/SaveDataManager.h"

class CustomUIButton;
enum class eSystemId : int;
enum class eViewId : int;

namespace TutorialUtility {

inline bool CheckAndStartForceExecTutorial(bool /*isCheckOnly*/) { return false; }   // whether one is due

// Features that have opened and are still to be announced
eSystemId GetRegistReleaseContent();      // the first one, or ERROR
eViewId GetReleaseContentStartViewId();   // the screen that presents it, or NONE
bool IsHomeViewNeedToBack();              // home has something to announce

// Whether a feature that has opened may be announced now. Most may at once.
bool IsContentReleasePossible(eSystemId systemId);

// On the second day, about the missions. False: it is over.
inline bool StartLogin2DayTutorial(Ref<CustomUIButton> /*missionButton*/)
{
    SaveDataManager::Instance()->SetReserveTutorialLogin2DayExec(false);
    return false;
}

}
