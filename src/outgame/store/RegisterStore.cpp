#include "outgame/store/RegisterStore.h"

#include "engine/scene/Class.h"
#include "outgame/store/DialogGoldShop.h"
#include "outgame/store/GoldShopChest.h"
#include "outgame/store/PartsDialogChargesJewel.h"
#include "outgame/store/PartsDialogGoldBuyConfirm.h"
#include "outgame/store/PartsDialogJewelConsumeConfirm.h"
#include "outgame/store/PartsGoldShopHelp.h"
#include "outgame/store/PartsGoldShopPlate.h"
#include "outgame/store/PartsJewelPlate.h"
#include "outgame/store/PaymentImpl.h"
#include "outgame/store/PlayMoneyStore.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/store/ViewJewelStore.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterStore()
{
    PaymentImpl::AddLaunchSettings();
    ScreenQuestions::OpenChargesGold = [] { Dialogs::OpenChargesGold(); };
    ScreenQuestions::OpenChargesJewel = [] { Dialogs::OpenChargesJewel(); };
    ScreenQuestions::OpenChargesStamina = [] { Dialogs::OpenChargesStamina(); };
    ScreenQuestions::OpenChargesBattleLimit = &Dialogs::OpenChargesBattleLimit;
    REGISTER(DialogGoldShop);
    REGISTER(GoldShopChest);
    REGISTER(IABManager);
    REGISTER(PartsDialogBulkShopJewelOwn);
    REGISTER(PartsDialogChargesJewel);
    REGISTER(PartsDialogGoldBuyConfirm);
    REGISTER(PartsDialogJewelConsumeConfirm);
    REGISTER(PartsGoldShopHelp);
    REGISTER(PartsGoldShopPlate);
    REGISTER(PartsGoldShopPlateController);
    REGISTER(PartsJewelPlate);
    REGISTER(PartsJewelPlateController);
    REGISTER(PaymentImpl);
    REGISTER(PlayMoneyStore);
    REGISTER(ViewJewelStore);
}
