#include "outgame/shop/ShopRequests.h"

#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "network/Api.h"
#include "player/UserData.h"

FIELDS(ShopRecoverStaminaPostParam, currentCurrencyNum)
FIELDS(ShopRecoverStaminaReceiveParam, RecoverStamina, UserJewel, UserInfo)

DEFINE_API(ShopRecoverStamina)

void ShopRecoverStaminaReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->Shop->RecoverStamina = RecoverStamina;
    user->UpdateUserJewel(UserJewel);
    user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
}
