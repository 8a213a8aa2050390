/*
 * Makes the views, dialogs, list controllers and prize plates of the box known through REGISTER,
 * one line for each class. It keeps no state of its own. A class has to be declared by one of the
 * includes above before it can be named here.
 */
#include "modes/rizuzuz/box/RegisterBox.h"

#include "engine/scene/Class.h"
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaLineup.h"
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaRemainReward.h"
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaSetting.h"
#include "modes/rizuzuz/box/PartsRizuzuzGachaRemainRewardPlate.h"
#include "modes/rizuzuz/box/PartsRizuzuzGachaResultRewardPlate.h"
#include "modes/rizuzuz/box/ViewRizuzuzGacha.h"
#include "modes/rizuzuz/box/ViewRizuzuzGachaResult.h"

void RegisterBox()
{
    REGISTER(PartsDialogRizuzuzGachaLineup);
    REGISTER(PartsDialogRizuzuzGachaRemainReward);
    REGISTER(PartsDialogRizuzuzGachaSetting);
    REGISTER(PartsRizuzuzGachaRemainRewardListController);
    REGISTER(PartsRizuzuzGachaRemainRewardPlate);
    REGISTER(PartsRizuzuzGachaResultRewardListController);
    REGISTER(PartsRizuzuzGachaResultRewardPlate);
    REGISTER(ViewRizuzuzGacha);
    REGISTER(ViewRizuzuzGachaResult);
}
