/*
 * Hooks the store into the rest of the game. RegisterStore adds the script step "receipt", the
 * launch settings of PaymentImpl, the store dialogs that ScreenQuestions opens through its
 * function fields, and the store's classes. The step sends a payment request through the network
 * manager, either the last request once more or one with a made-up receipt.
 */
#include "outgame/store/RegisterStore.h"

#include "core/Toolbox.h"
#include "engine/app/ScriptRunner.h"
#include "engine/scene/Class.h"
#include "network/NetworkManager.h"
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

// For scripts, what somebody sends who wants jewels for nothing: "receipt again" after a purchase, or "receipt forged"
static void SendReceipt(const std::string& kind)
{
    Ref<NetworkManager> network = Toolbox::NetworkManager;
    GooglePurchase purchase;
    purchase.orderId = purchase.signature = kind;
    // purchaseState 0 is Purchased in GooglePurchaseState, so the text claims a finished payment,
    // while the signature is just the word given to the step.
    purchase.originalJson = R"({"orderId": "forged", "productId": "jewels_8400", "purchaseState": 0})";
    auto forged = MakeShared<PaymentFinishTask>(purchase, PaymentSkuInfo());
    // "again" sends the last request task once more; with any other word the made-up one goes out.
    network->StartRoutine(network->Connect(kind == "again" ? network->LastRequestTask() : forged));
}

void RegisterStore()
{
    ScriptRunner::AddStep("receipt", SendReceipt);
    PaymentImpl::AddLaunchSettings();
    // The lambdas fill in the default callback, which a plain function pointer can't carry.
    // OpenChargesBattleLimit has no default arguments and is assigned directly.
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
