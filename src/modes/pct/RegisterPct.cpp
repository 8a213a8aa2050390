/*
 * Makes the components and views of the game of timing known to the engine by class, and adds the
 * mode's print for scripts in the same call.
 */
#include "modes/pct/RegisterPct.h"

#include "engine/scene/Class.h"
#include "modes/pct/DialogMinigamePctResult.h"
#include "modes/pct/PartsDialogMinigamePctItemSelect.h"
#include "modes/pct/PartsDialogMinigamePctPause.h"
#include "modes/pct/PartsDialogMinigamePctRewardList.h"
#include "modes/pct/PartsMinigamePct.h"
#include "modes/pct/PartsMinigamePctFeverGauge.h"
#include "modes/pct/PartsMinigamePctResultMain.h"
#include "modes/pct/PartsMinigamePctTrack.h"
#include "modes/pct/PctScript.h"
#include "modes/pct/ViewMinigamePct.h"
#include "modes/pct/ViewMinigamePctTop.h"

// A new component of this mode needs its line here too. Bar, ring, reward plate and reward list
// controller have no header of their own above; they come with the others.
void RegisterPct()
{
    REGISTER(DialogMinigamePctResult);
    REGISTER(PartsDialogMinigamePctItemSelect);
    REGISTER(PartsDialogMinigamePctPause);
    REGISTER(PartsDialogMinigamePctRewardList);
    REGISTER(PartsMinigamePct);
    REGISTER(PartsMinigamePctBar);
    REGISTER(PartsMinigamePctFeverGauge);
    REGISTER(PartsMinigamePctResultMain);
    REGISTER(PartsMinigamePctRewardListController);
    REGISTER(PartsMinigamePctRewardPlate);
    REGISTER(PartsMinigamePctRing);
    REGISTER(ViewMinigamePct);
    REGISTER(ViewMinigamePctTop);
    // Not a class but a function, which goes to ScriptRunner under the word "cake".
    AddCakePrint();
}
