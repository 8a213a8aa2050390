#include "outgame/store/RegisterStore.h"

#include "engine/scene/Class.h"
#include "outgame/store/ChargeDialogs.h"
#include "outgame/store/PaymentImpl.h"
#include "outgame/store/PlayMoneyStore.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterStore()
{
    PaymentImpl::AddLaunchSettings();
    ScreenQuestions::OpenChargesStamina = [] { Dialogs::OpenChargesStamina(); };
    ScreenQuestions::OpenChargesBattleLimit = &Dialogs::OpenChargesBattleLimit;
    REGISTER(IABManager);
    REGISTER(PaymentImpl);
    REGISTER(PlayMoneyStore);
}
