/*
 * Makes the component classes of the tower's screen, of its replay dialogs and of its extra
 * results known to the engine, and adds the tower's print command for scripts. It holds no state;
 * a new component of these screens gets its line in the list.
 */
#include "modes/tower/top/RegisterTowerTop.h"

#include "engine/scene/Class.h"
#include "modes/tower/extra/DialogTowerExResult.h"
#include "modes/tower/extra/PartsTowerExResultPlate.h"
#include "modes/tower/replay/PartsClearedParty.h"
#include "modes/tower/replay/PartsDialogReplayPartyDetail.h"
#include "modes/tower/replay/PartsDialogTowerClearParty.h"
#include "modes/tower/replay/PartsTowerClearPartyPlate.h"
#include "modes/tower/top/FloorArrivedAnimController.h"
#include "modes/tower/top/FloorMovingTweenContainer.h"
#include "modes/tower/top/PartsDialogFloorArrivedMember.h"
#include "modes/tower/top/PartsFloorDetailInfoGroup.h"
#include "modes/tower/top/PartsTowerFloorObject.h"
#include "modes/tower/top/PartsTowerObject.h"
#include "modes/tower/top/PartsTowerRecovery.h"
#include "modes/tower/top/TowerScript.h"
#include "modes/tower/top/TowerSlider.h"
#include "modes/tower/top/ViewTowerTop.h"

void RegisterTowerTop()
{
    // REGISTER takes the class itself, so its header must be included above. Not every class has a
    // header of its own name: the controller and the item of PartsDialogFloorArrivedMember have
    // none in the list.
    REGISTER(DialogTowerExResult);
    REGISTER(FloorArrivedAnimController);
    REGISTER(FloorMovingTweenContainer);
    REGISTER(PartsClearedParty);
    REGISTER(PartsDialogFloorArrivedMember);
    REGISTER(PartsDialogFloorArrivedMemberController);
    REGISTER(PartsDialogFloorArrivedMemberItem);
    REGISTER(PartsDialogReplayPartyDetail);
    REGISTER(PartsDialogTowerClearParty);
    REGISTER(PartsFloorDetailInfoGroup);
    REGISTER(PartsTowerClearPartyListController);
    REGISTER(PartsTowerClearPartyPlate);
    REGISTER(PartsTowerExResultPlate);
    REGISTER(PartsTowerFloorObject);
    REGISTER(PartsTowerObject);
    REGISTER(PartsTowerRecovery);
    REGISTER(TowerSlider);
    REGISTER(ViewTowerTop);

    // This is no component but a function, which ScriptRunner gets under the name "tower".
    AddTowerPrint();
}
