#include "outgame/login_bonus/RegisterLoginBonus.h"

#include "outgame/login_bonus/LoginBonusUnitData.h"
#include "outgame/login_bonus/ViewLoginBonus.h"
#include "resource/BuiltInResources.h"

void RegisterLoginBonus()
{
    REGISTER(ViewLoginBonus);
    RegisterDataAsset<LoginBonusUnitAnimationGroupData>("LoginBonusUnitAnimationGroupData");
    RegisterDataAsset<LoginBonusUnitLayoutData>("LoginBonusUnitLayoutData");
}
