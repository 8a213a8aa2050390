/*
 * Tells the player that a currency is short and, where possible, offers a way to get more.
 * SourceOf maps a currency to the name of a place, a button text and an action. The opener uses
 * the button and the action to choose between two buttons and a single one to close; the dialog
 * asks SourceOf again for the place to name in its text. Because both use the same table, the hint
 * and the button agree.
 */
#include "outgame/shop/PartsDialogShopShortage.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eCurrencyId.h"
#include "engine/ui/UISprite.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogShopShortage, shortageDetail, toShop, necessaryCurrencyLabel, onesCurrencyLabel, necessaryCurrency,
       onesCurrency, necessaryCoinIcon, onesCoinIcon)

namespace {

// Where there is more of it: NONE, where nobody sells it and no screen has it
struct Source {
    eTextId place = eTextId::NONE, button = eTextId::NONE;
    // Null means that there is nowhere to go, and the opener then shows only a button to close.
    // onBought is used by the charge dialogs; the actions that change the screen ignore it.
    void (*go)(Action<> onBought) = nullptr;
};

}

// The kinds of jewel share one entry, and so do the kinds of gold. A new currency with a source
// needs a case here; without one it falls to the default, with no place and no action.
static Source SourceOf(eCurrencyId currency)
{
    using enum eCurrencyId;
    using enum eTextId;
    switch (currency) {
    case AllJewel:
    case PaidJewel:
    case FreeJewel:
        return {JEWEL_STORE_TITLE, BUY_CURRENCY, [](Action<> onBought) { Dialogs::OpenChargesJewel(onBought); }};
    case GoldIdAll:
    case GoldIdPay:
    case GoldIdFree:
        return {GOLD_SHOP, BUY_CURRENCY, [](Action<> onBought) { Dialogs::OpenChargesGold(onBought); }};
    case DungeonCoin:
        return {DUNGEON, TO_SHOP, [](Action<>) { ViewUtil::ChangeToDungeon(); }};
    case ArenaCoin:
        return {BATTLE_ARENA, TO_SHOP, [](Action<>) { ViewUtil::ChangeToNormalArena(); }};
    case GrandArenaCoin:
        return {GRAND_ARENA, TO_SHOP, [](Action<>) { ViewUtil::ChangeToGrandArena(); }};
    case ClanCoin:
        return {CLAN_BATTLE, TO_SHOP, [](Action<>) {
                    // Checked when the button is pressed, not when the dialog is opened. A player
                    // without a clan gets the dialog about joining one instead of the clan battle.
                    if (UserData::Instance()->IsInClan())
                        ViewUtil::ChangeToClanBattle();
                    else
                        Dialogs::OpenShopClanJoinConfirm();
                }};
    default:
        return {};
    }
}

ParamDialogShopShortage::ParamDialogShopShortage(eCurrencyId currencyId, int quantity)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SHOP_SHORTAGE), CurrencyId(currencyId), Quantity(quantity)
{
}

void Dialogs::OpenShopShortage(eCurrencyId currencyId, int quantity, Action<> callback)
{
    auto param = MakeShared<ParamDialogShopShortage>(currencyId, quantity);
    std::string name = ShopUtility::NameOf(currencyId);
    param->SetTitle(ConstText::Format(eTextId::CURRENCY_SHORTAGE, name));
    Source source = SourceOf(currencyId);
    if (source.go) {
        // The two button texts need different names: TO_SHOP takes the place and BUY_CURRENCY the
        // currency. ArenaCoin therefore names BATTLE_ARENA, while FreeJewel names the jewel
        // itself.
        std::string goal = source.button == eTextId::TO_SHOP ? ConstText::Name(source.place) : name;
        // source and callback are captured by value, because this function has returned by the
        // time the button is pressed.
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, ConstText::Format(source.button, goal),
                                 Bind(DialogManager::Instance(), [source, callback] { source.go(callback); }));
    } else {
        param->SetOneButtonParam(eTextId::CLOSE, false);
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::SHOP_SHORTAGE, param);
}

void PartsDialogShopShortage::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogShopShortage>();
    eCurrencyId currency = param->CurrencyId;
    // MemoryPieceCoin has its own two captions. It also has no entry in SourceOf, so the hint
    // about a place is hidden for it.
    bool isChip = currency == eCurrencyId::MemoryPieceCoin;
    std::string name = RewardUtility::GetCurrencyShortName(currency);
    eTextId place = SourceOf(currency).place;
    shortageDetail->SetText(eTextId::DIALOG_SHOP_CURREMCY_SHORTAGE_DETAIL, ShopUtility::NameOf(currency));
    toShop->SetActive(place != eTextId::NONE);
    toShop->SetText(eTextId::DIALOG_SHOP_MOVE_CURRENCY_SHOP, ConstText::Name(place));
    necessaryCurrencyLabel->SetText(isChip ? eTextId::REQUIRED_NUM : eTextId::NEED_CURRENCY, name);
    onesCurrencyLabel->SetText(isChip ? eTextId::TITLE_POSESSION : eTextId::POSSESSION_CURRENCY, name);
    // The whole amount needed, not the part that is missing: a need of 50 with 20 in hand shows 50
    // and 20.
    necessaryCurrency->SetTextCurrency(param->Quantity);
    onesCurrency->SetTextCurrency(UserUtil::Num(currency));
    for (const Ref<UISprite>& icon : {necessaryCoinIcon, onesCoinIcon})
        icon->SetSpriteName(ShopUtility::CoinSprite(currency));
}
