#include "outgame/login_bonus/RegisterLoginBonus.h"

#include "outgame/login_bonus/LoginBonusUnitData.h"
#include "resource/BuiltInResources.h"

void RegisterLoginBonus()
{
    RegisterDataAsset<LoginBonusUnitAnimationGroupData>("LoginBonusUnitAnimationGroupData");
    RegisterDataAsset<LoginBonusUnitLayoutData>("LoginBonusUnitLayoutData");
}
