/*
 * Registers the login bonus view, the parts it shows, and two kinds of data asset that go by a
 * string.
 */
#include "outgame/login_bonus/RegisterLoginBonus.h"

#include "outgame/login_bonus/LoginBonusUnitData.h"
#include "outgame/login_bonus/PartsCountDownLoginBonus.h"
#include "outgame/login_bonus/PartsCountDownLoginBonusLogo.h"
#include "outgame/login_bonus/PartsNewYearLoginBonus.h"
#include "outgame/login_bonus/PartsNewYearLoginBonusLogo.h"
#include "outgame/login_bonus/PartsSpecialLoginBonusBase.h"
#include "outgame/login_bonus/PartsSpecialLoginBonusItem.h"
#include "outgame/login_bonus/PartsSpecialLoginBonusLogo.h"
#include "outgame/login_bonus/ViewLoginBonus.h"
#include "resource/BuiltInResources.h"

void RegisterLoginBonus()
{
    REGISTER(ViewLoginBonus);
    REGISTER(PartsCountDownLoginBonus);
    REGISTER(PartsCountDownLoginBonusLogo);
    REGISTER(PartsNewYearLoginBonus);
    REGISTER(PartsNewYearLoginBonusLogo);
    REGISTER(PartsSpecialLoginBonusBase);
    REGISTER(PartsSpecialLoginBonusItem);
    // No include bears this name; one of the headers above brings the type in.
    REGISTER(PartsSpecialLoginBonusItemTable);
    REGISTER(PartsSpecialLoginBonusLogo);
    // For these two the string differs from the C++ type's name, so it has to stay as it is when a
    // type is renamed.
    RegisterDataAsset<LoginBonusUnitAnimationGroupData>("LoginBonusLogoUnitAnimeParam");
    RegisterDataAsset<LoginBonusUnitLayoutData>("LoginBonusLogoUnitLayoutParam");
}
