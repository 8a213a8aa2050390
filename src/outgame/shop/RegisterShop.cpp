#include "outgame/shop/RegisterShop.h"

#include "engine/scene/Class.h"
#include "outgame/shop/ChargeDialogs.h"
#include "outgame/shop/PaymentImpl.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterShop()
{
    ScreenQuestions::OpenChargesStamina = [] { Dialogs::OpenChargesStamina(); };
    ScreenQuestions::OpenChargesBattleLimit = &Dialogs::OpenChargesBattleLimit;
    REGISTER(PaymentImpl);
}
