// What the player buys with jewels beside things: stamina.
#pragma once

#include "data/BaseReceiveParam.h"
#include "engine/base/Fields.h"

struct RecoverStamina;
struct UserJewel;
struct UserStaminaInfo;

struct ShopRecoverStaminaPostParam {
    void Fields(FieldList& list);

    int currentCurrencyNum;   // the jewels that the player was shown
};
struct ShopRecoverStaminaReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RecoverStamina> RecoverStamina;   // the next one
    Shared<::UserJewel> UserJewel;
    Shared<UserStaminaInfo> UserInfo;
};
