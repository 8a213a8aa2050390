/*
 * Registers the store's dialogs as samples, each given as the call that opens it. Most calls need
 * no more than their arguments; the jewel store reads its products from PaymentImpl, so
 * OpenJewelProducts fills these before it opens the dialog. Callbacks are null or left out, so
 * nothing follows a button in the sample's name.
 */
#include "core/Toolbox.h"
#include "core/text/TextId.h"
#include "outgame/store/PartsDialogChargesJewel.h"
#include "outgame/store/PartsDialogGoldBuyConfirm.h"
#include "outgame/store/PartsGoldShopHelp.h"
#include "outgame/store/PaymentImpl.h"
#include "outgame/store/StoreDialogs.h"
#include "ui/dialog/DialogSamples.h"

static void OpenJewelProducts()
{
    PaymentProduct jewels, pack, bundle;
    jewels.storeProductId = jewels.name = "Jewels";
    jewels.price = "120";
    jewels.iconId = 1;
    jewels.endTime = "2099/12/31 23:59:59";
    // Copied once price, icon and end are set, so the pack and the bundle share these and only
    // differ in what follows.
    pack = bundle = jewels;
    pack.storeProductId = pack.name = "Pack";
    // 9 is DAILY_JEWEL_PACK in eSeasonPackId, so this isn't one of the training packs.
    pack.id = 9;
    pack.periodJewelPack = 1;
    bundle.storeProductId = bundle.name = "Bundle";
    bundle.purchaseLimit = 2;
    bundle.endTimeVisible = 1;
    auto& products = Toolbox::PaymentImpl->Products;
    // Products of an earlier sample or login would otherwise show beside these three.
    products.Clear();
    for (const PaymentProduct& product : {jewels, pack, bundle})
        products.Add(product.storeProductId, product);
    auto param = MakeShared<ParamDialogChargesJewel>(nullptr);
    param->SetTitle(eTextId::DIALOG_GACHA_UNABLE_RUN_TEXT);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::CHARGE_JEWEL, param);
}

SAMPLE_DIALOG(OpenJewelProducts());
SAMPLE_DIALOG(OpenChargesGold());
SAMPLE_DIALOG(OpenGoldBuyConfirmDialog(GoldPlan().next, AlchemyRewardData::JewelType::Free, 3, nullptr, nullptr));
SAMPLE_DIALOG(OpenGoldBuyConfirmDialog(GoldPlan().next, AlchemyRewardData::JewelType::Paid, 3, nullptr, nullptr));
SAMPLE_DIALOG(OpenGoldShopHelpDialog());
SAMPLE_DIALOG(OpenBuyGoldConfirm(nullptr));
// The same question for a small and for a huge sum, since the dialog also serves a player who
// hasn't got enough jewels.
SAMPLE_DIALOG(OpenJewelConsumeConfirm(eTextId::CONFIRM_BUY, eTextId::SHOP_EXCHANGE_MESSAGE, 100, nullptr));
SAMPLE_DIALOG(OpenJewelConsumeConfirm(eTextId::CONFIRM_BUY, eTextId::SHOP_EXCHANGE_MESSAGE, 999999, nullptr));
SAMPLE_DIALOG(OpenRoomWarehouseExtension(nullptr));
SAMPLE_DIALOG(OpenJewelOwnConfirm());
SAMPLE_DIALOG(OpenGoldOwnConfirm());
SAMPLE_DIALOG(OpenBulkShopJewelOwn());
SAMPLE_DIALOG(OpenMinorsPurchaseConfirmation(eMinorsDispType::PAYMENT, nullptr, nullptr));
SAMPLE_DIALOG(OpenMinorsPurchaseConfirmation(eMinorsDispType::PARENTS, nullptr, nullptr));
