/*
 * Lists the jewel store's products that are on sale and lets the player buy them. The controller
 * picks the products and gives each plate one of them, along with the success callback they share.
 * On the plate, the buy button leads to OnBuy, which asks for confirmation if it is a training
 * pack, then to execPurchase, which hands over to PaymentImpl, and after a success to OnBought.
 * OnBought ends in the success callback, for a training pack by way of a result dialog.
 */
#include "outgame/store/PartsJewelPlate.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/mission/MasterSeasonPack.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/mission/MissionData.h"
#include "outgame/store/eSeasonPackId.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsJewelPlate, itemNameLabel, itemTextLabel, itemPriceLabel, runButton, runLabel, purchaseNumberResetDateObj,
       labelPurchaseNumberResetDate, limitedCountObj, labelLimitedCount, labelLimitedRemainCount, validDaysObj,
       validReservedSprite, labelValidDays, buttonInfo, flashPanel, textureIcon)
FIELDS_ON(CustomUIScrollContentController, PartsJewelPlateController, emptyLabel)

static constexpr int MORE_TRAINING = 3;   // tries a day that a training pack brings

// A product that is no season pack looks up id 0, so that its own id can't match that of a pack.
// Callers have to check the result for null.
static auto PackOf(const PaymentProduct& product)
{
    return MasterDataManager::Instance()->masterSeasonPack->Get(product.IsSeasonPack() ? product.id : 0);
}

static JewelProducts::List AllProducts()
{
    JewelProducts::List products;
    for (const auto& [id, product] : Toolbox::PaymentImpl->Products)
        products.Add(product);
    return products;
}

void PartsJewelPlate::Wake()
{
    // The handlers are assigned as a whole, not added, so one tap runs one handler.
    runButton->onClick = {Bind(this, &PartsJewelPlate::OnBuy)};
    buttonInfo->onClick = {Bind(this, &PartsJewelPlate::OpenInformation)};
}

void PartsJewelPlate::SetData(const PaymentProduct& newProduct, PaymentImpl::SuccessCallback newSuccessCallback)
{
    product = newProduct;
    successCallback = std::move(newSuccessCallback);
    itemNameLabel->SetText(product.name);
    itemTextLabel->SetText(product.text);
    itemPriceLabel->SetText(product.price + Toolbox::PaymentImpl->ProductCurrencyCode);
    textureIcon->SetMainTexture(ResourceIcons::LoadIconJewelshopImmediately(product.iconId));
    // The plate may have shown a locked pack before, so the button is enabled again before
    // ShowSeason decides about it.
    runButton->SetEnabled(true);
    ShowLimit();
    ShowSeason();
    // Has to come after ShowSeason, which may disable the button; a locked pack then reads
    // FINISH_BUY.
    runLabel->SetText(runButton->IsEnabled() ? eTextId::BUY : eTextId::FINISH_BUY);
}

void PartsJewelPlate::ShowLimit()
{
    // A purchaseLimit below 1 means that there is no limit. With a limit of 5 and 2 bought, the
    // remaining count shows 3.
    bool isLimited = product.purchaseLimit >= 1;
    limitedCountObj->SetActive(isLimited);
    labelLimitedRemainCount->SetActive(isLimited);
    labelLimitedCount->SetText(eTextId::LIMITED_COUNT, product.purchaseLimit);
    labelLimitedRemainCount->SetText(eTextId::REMAIN_COUNT, product.purchaseLimit - product.numberOfProductPurchased);
    purchaseNumberResetDateObj->SetActive(product.endTimeVisible > 0);
    // endTime is parsed only in here, so it needs to hold a date only for products whose
    // endTimeVisible is above 0.
    if (product.endTimeVisible > 0) {
        DateTime end = DateTime::Parse(product.endTime);
        labelPurchaseNumberResetDate->SetText(eTextId::UNTIL_DATE, end.Year(),
                                              DateTimeUtils::ToShortMonthName(end.Month()), end.Day());
    }
}

void PartsJewelPlate::ShowSeason()
{
    flashPanel->SetActive(product.IsSeasonPack());
    buttonInfo->SetActive(product.IsSeasonPack());
    // Both are hidden first, because a product without a pack returns early and the plate may have
    // shown a pack before.
    validDaysObj->SetActive(false);
    validReservedSprite->SetActive(false);
    auto pack = PackOf(product);
    if (!pack)
        return;
    SeasonPackState state(product, pack->repurchase_day, UserData::Instance()->NowUnixTime());
    validDaysObj->SetActive(state.daysLeft > 0);
    labelValidDays->SetText(eTextId::SEASON_PACK_REMAIN_DAYS_NO_COLOR, state.daysLeft);
    validReservedSprite->SetActive(state.isReserved);
    if (!state.isLocked)
        return;
    // For a locked pack the date from which it can be bought again replaces the product text.
    // SetData writes that text before it calls ShowSeason; the other way round the date would be
    // lost.
    DateTime until(state.lockedUntil);
    runButton->SetEnabled(false);
    itemTextLabel->SetText(eTextId::SEASON_PACK_CAN_BUY_DAY, DateTimeUtils::ToShortMonthName(until.Month()),
                           until.Day());
}

void PartsJewelPlate::OpenInformation()
{
    // The button for this is shown for season packs only, so the id is taken as that of a pack.
    // Whatever is neither a training pack nor the daily jewel pack gets the global pack page.
    bool isJewelPack = eSeasonPackId(product.id) == eSeasonPackId::DAILY_JEWEL_PACK;
    eUrlId page = JewelProducts::IsTrainingPack(product) ? eUrlId::INFORMATION_TRAINING_PACK
                  : isJewelPack                          ? eUrlId::INFORMATION_SEASON_PACK
                                                         : eUrlId::INFORMATION_GLOBAL_PACK;
    Dialogs::OpenWebViewHalf(page, std::to_string(product.id));
}

// Serves both the question before the purchase and the result after it. Either text gets
// MORE_TRAINING as its first value and the term as its second, so a new text has to take them in
// that order.
static Shared<ParamDialogBulkConfirm> TrainingPackDialog(eTextId text, int term)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(ConstText::Format(eTextId::TRAINING_PACK_PURCHASE_TITLE, term));
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetText(ConstText::Format(text, MORE_TRAINING, term));
    return param;
}

static std::string Emphasized(int days)
{
    return ColorUtil::EnchantCode(eColorGradation::Increment,
                                  ConstText::Format(eTextId::DAYS_FOR_FORMAT_EMPHASIS, days));
}

// For how long he can train more, now and then
void PartsJewelPlate::OnBuy()
{
    if (!JewelProducts::IsTrainingPack(product))
        return execPurchase();
    auto pack = PackOf(product);
    // Without a pack in the master data the term counts as 0 days, so both sides of the transition
    // show the same number.
    int term = pack ? pack->term : 0;
    // These are the days before the purchase, so the term is added for the second number: 5 days
    // left and a term of 30 are shown as 5 and 35.
    int days = JewelProducts::DaysOfTraining(AllProducts(), UserData::Instance()->NowUnixTime());
    auto param = TrainingPackDialog(eTextId::TRAINING_PACK_PURCHASE_CONFIRM, term);
    param->SetTransition(eTextId::REMAIN_LIFETIME, ConstText::Format(eTextId::DAYS_FOR_FORMAT, days),
                         Emphasized(days + term));
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, &PartsJewelPlate::execPurchase));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

static void OpenResult(eTextId title, const std::string& message)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(title), message);
}

void PartsJewelPlate::execPurchase()
{
    // OnBought is bound to the plate because it needs product and successCallback. The other two
    // handlers use nothing of the plate and are bound to DialogManager instead.
    Toolbox::PaymentImpl->StartPurchase(
        product.storeProductId, Bind(this, &PartsJewelPlate::OnBought),
        Bind(DialogManager::Instance(), [](const std::string& name) {
            OpenResult(eTextId::DIALOG_PAYMENT_FAILED_TITLE, ConstText::Format(eTextId::DIALOG_PAYMENT_FAILED, name));
        }),
        Bind(DialogManager::Instance(), [] {
            OpenResult(eTextId::DIALOG_PAYMENT_CANCEL_TITLE, ConstText::Name(eTextId::DIALOG_PAYMENT_CANCEL));
        }));
}

// A pack takes effect at once, also before the server tells of it the next time.
void PartsJewelPlate::OnBought(const std::string& name, int amount, int total)
{
    auto pack = PackOf(product);
    if (pack && JewelProducts::IsTrainingPack(product)) {
        auto param = TrainingPackDialog(eTextId::TRAINING_PACK_PURCHASE_RESULT, pack->term);
        int days = JewelProducts::DaysOfTraining(AllProducts(), UserData::Instance()->NowUnixTime());
        param->SetCommonParam(PartsDialogCommonItems::REMAIN_TRAINING_PACK_BY_PURCHASE, Emphasized(days), "",
                              ParamDialogBulkConfirm::TablePos::CENTER);
        // The success callback waits for this button. The name is captured as a copy, since the
        // string behind the reference may be gone by the time the player presses it.
        param->SetOneButtonParam(eTextId::CLOSE, false,
                                 Bind(this, [this, name, amount, total] { successCallback(name, amount, total); }));
        return DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
    }
    // Training packs have returned above, so this is for the other season packs. The count goes up
    // before the notification, so that whoever reads it in response finds the new value.
    if (pack) {
        Shared<MissionData>& missions = UserData::Instance()->UsualMissionData;
        missions->EnableReceiveMissionCount++;
        ViewManager::Instance()->NotifyChangeMissionInfo();
    }
    successCallback(name, amount, total);
}

void PartsJewelPlateController::Init(PaymentImpl::SuccessCallback newSuccessCallback)
{
    successCallback = std::move(newSuccessCallback);
    UpdatePurchaseContents();
}

void PartsJewelPlateController::UpdatePurchaseContents()
{
    // Has to be renewed before Create: its count sets the number of lines, and
    // callbackContentSetData reads it by index. The success callback stays as Init has set it, so
    // a refresh needs no argument.
    products = JewelProducts::OnSale(AllProducts(), UserData::Instance()->NowUnixTime());
    emptyLabel->SetActive(products.IsEmpty());
    Create(eResourceId::SCROLL_ITEM_PARTS_CHARGE_JEWEL_PLATES, products.Count(), false);
    ForceItemUpdate();
}

void PartsJewelPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsJewelPlate>(contents, dataIndex, products.Count(), [this](PartsJewelPlate& plate, int index) {
        plate.SetData(products[index], successCallback);
    });
}
