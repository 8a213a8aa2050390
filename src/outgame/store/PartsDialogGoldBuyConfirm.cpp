/*
 * Asks the player to confirm buying gold with jewels. OpenGoldBuyConfirmDialog computes everything
 * once in a param, from the goldset, the jewel type and the count, and passes it to DialogManager;
 * InitializeParam then only writes those numbers into labels. Price and holdings are thus those of
 * the moment of opening. Whether Held covers Price decides which callback the second button gets
 * and which parts of the dialog are shown.
 */
#include "outgame/store/PartsDialogGoldBuyConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogGoldBuyConfirm, useJewelInfoLabel, buySetInfoLabel, jewelTypeNameLabel, nowJewelInfoLabel,
       afterJewelInfoLabel, getLowerManaLabel, jewelShortageObject)

using enum AlchemyRewardData::JewelType;

// Price is for all sets together: at 300 jewels a set, a count of 4 makes 1200. Held counts the
// chosen kind only, so free and paid jewels are not added up to cover a price.
ParamDialogGoldBuyConfirm::ParamDialogGoldBuyConfirm(const Master::GoldsetData& topGoldsetData,
                                                     AlchemyRewardData::JewelType useJewelType, int buyCount)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GOLD_BUY_CONFIRM), UseJewelType(useJewelType),
      BuyCount(buyCount), Price(topGoldsetData.UserJewelCount * buyCount),
      Held(useJewelType == Free ? UserData::Instance()->FreeJewel() : UserData::Instance()->PaidJewel()),
      GetLowerGold(GoldPlan::CalcLowerGetGold(topGoldsetData, buyCount))
{
}

void Dialogs::OpenGoldBuyConfirmDialog(const Master::GoldsetData& topGoldsetData,
                                       AlchemyRewardData::JewelType useJewelType, int buyCount,
                                       Action<> dialogOnOkCallback, Action<> buyJewelCallback)
{
    auto param = MakeShared<ParamDialogGoldBuyConfirm>(topGoldsetData, useJewelType, buyCount);
    param->SetTitle(eTextId::CONFIRM_BUY);
    // Having exactly the price is enough: 1200 held against 1200 is no shortage.
    if (param->IsShortageJewel())
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY_JEWEL, std::move(buyJewelCallback));
    else
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(dialogOnOkCallback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::GOLD_BUY_CONFIRM, param);
}

void PartsDialogGoldBuyConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogGoldBuyConfirm>();
    eTextId kind = param->UseJewelType == Free ? eTextId::FREE_JEWEL : eTextId::PAID_JEWEL;
    jewelTypeNameLabel->SetText(eTextId::POSSESSION_CURRENCY, ConstText::Name(kind));
    useJewelInfoLabel->SetText(eTextId::GOLD_SHOP_BUY_CONFIRM_1, param->Price);
    buySetInfoLabel->SetText(eTextId::GOLD_SHOP_BUY_CONFIRM_2, param->BuyCount);
    nowJewelInfoLabel->SetTextCurrency(param->Held);
    // In a shortage this goes below zero, as with 500 - 1200 = -700, which is why the label is
    // hidden further down.
    afterJewelInfoLabel->SetTextCurrency(param->Held - param->Price);
    getLowerManaLabel->SetTextCurrency(param->GetLowerGold);
    jewelShortageObject->SetActive(param->IsShortageJewel());
    afterJewelInfoLabel->SetActive(!param->IsShortageJewel());
}
