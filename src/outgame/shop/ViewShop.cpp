/*
 * Runs the shop screen, with a tab for each shop. StartView asks the server for the goods, and
 * Begin sets up tutorial, buttons, tabs and timer once the answer is there. From then on a change
 * of shop goes through InitParam, which stores systemId and redraws purses, goods and footer from
 * it. The goods themselves stay in UserData and are looked up anew at each redraw, so after a
 * purchase of currency Refresh is enough. A countdown takes the limited shop away when its time is
 * over.
 */
#include "outgame/shop/ViewShop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/UnitUtility.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/shop/MemoryPieces.h"
#include "outgame/shop/PartsShopTab.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopGoods.h"
#include "outgame/shop/ShopList.h"
#include "outgame/shop/ShopRequests.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/unit/PartsSortButton.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ViewShop::Purse, button, icon, label, plus)
FIELDS_ON(ViewBase, ViewShop, shopTab, purse, inColourOfShop, shopList, emptyLabel, lockMask, lockLabel,
          limitedShopPanel, limitedShopToQuest, limitedShopClosed, limitedShopClosedLabel, toQuestButton, sortButton,
          orderButton, renewalLabel, resetButton, toOtherContentsButton, nowCloseButton, releaseAllButton, buyAllButton,
          resetLabel, toOtherContentsLabel, buyAllLabel, resetIcon, buyAllIcon)

using enum eSystemId;

// What each shop takes, when it tells that its goods change, and the way to where its coins are won
struct ViewShop::Counter {
    eSystemId shop;
    eCurrencyId currency;
    // NONE in toOtherContents hides the button that leads there. ShowReset is the only reader of
    // renewal, and it isn't called for the limited and the memory piece shop, so theirs can be
    // NONE.
    eTextId renewal, name, toOtherContents;
};

// Rows are found by their shop, so their order is free, but the texts within a row go by position:
// renewal, name, toOtherContents. A shop without a row would get a default currency and an empty
// name.
const ViewShop::Counter ViewShop::COUNTERS[] = {
    // clang-format off
    {NORMAL_SHOP,       eCurrencyId::GoldIdAll,       eTextId::NORMAL_SHOP_RESET_TIME_TEXT, eTextId::TAB_NORMAL_SHOP,       eTextId::NONE},
    {ARENA_SHOP,        eCurrencyId::ArenaCoin,       eTextId::SHOP_RESET_TIME_TEXT,        eTextId::ARENA,                 eTextId::BATTLE_ARENA},
    {GRAND_ARENA_SHOP,  eCurrencyId::GrandArenaCoin,  eTextId::SHOP_RESET_TIME_TEXT,        eTextId::GRAND_ARENA,           eTextId::GRAND_ARENA},
    {EXPEDITION_SHOP,   eCurrencyId::DungeonCoin,     eTextId::SHOP_RESET_TIME_TEXT,        eTextId::DUNGEON,               eTextId::DUNGEON},
    {CLAN_BATTLE_SHOP,  eCurrencyId::ClanCoin,        eTextId::SHOP_RESET_TIME_TEXT,        eTextId::CLAN,                  eTextId::CLAN_BATTLE},
    {LIMITED_SHOP,      eCurrencyId::GoldIdAll,       eTextId::NONE,                        eTextId::TAB_LIMITED_SHOP,      eTextId::NONE},
    {MEMORY_PIECE_SHOP, eCurrencyId::MemoryPieceCoin, eTextId::NONE,                        eTextId::UNIT_MATERIAL,         eTextId::NONE},
    {COUNTER_STOP_SHOP, eCurrencyId::CounterStopCoin, eTextId::SHOP_PART_RESET_TIME_TEXT,   eTextId::TAB_COUNTER_STOP_SHOP, eTextId::COUNTER_STOP_COIN_HOW_TO_GET_BUTTON_TEXT},
    // clang-format on
};

// isSold tells whether the player can buy this currency. If not, the purse only shows the amount:
// no plus, and no touch, so the handler bound to the button can't be reached.
void ViewShop::Purse::Show(eCurrencyId currency, bool isSold)
{
    button->SetCollider(isSold);
    plus->SetActive(isSold);
    icon->SetSpriteName(ShopUtility::CoinSprite(currency));
    label->SetTextCurrency(UserUtil::Num(currency));
}

// Filter and order start afresh at each visit. Nothing is drawn here, as the goods may be out of
// date until Begin runs on the answer.
void ViewShop::StartView()
{
    filterUnitPosType = eUnitBattlePos::ALL;
    sortState = UnitSort::eSortType::OBTAIN;
    sortOrderState = UnitSort::eSortOrderType::DESC;
    apiMgr->AddShopItemListPostParam({});
    apiMgr->Exec(Bind(this, &ViewShop::Begin));
}

void ViewShop::Begin()
{
    TempData::Instance()->BeforeRupee = static_cast<int>(UserData::Instance()->TotalGold());
    BeginTutorial();
    BindButtons();
    // Changing the tab starts the new list at its top, whereas Refresh keeps the position.
    shopTab->Initialize(Bind(this, [this](eSystemId shop) { InitParam(shop, false); }),
                        Bind(this, &ViewShop::onClickDisabledTab));
    StartLimitedShopTimer();
    // Comes after the buttons and tabs are set up, since it uses both the tabs and the list. Only
    // then does callbackStartView report the screen as ready.
    InitParam(TempData::Instance()->OpeningShopSystemId, false);
    callbackStartView();
}

void ViewShop::BeginTutorial()
{
    if (!TutorialState::IsActive() && !saveDataMgr->TutorialShopFirstTime())
        tutorialMgr->ShopFirstTimeTutorialEntry(TutorialManager::Step::START);
    // Set even if another tutorial kept this one from starting, so it won't come on a later visit
    // either.
    saveDataMgr->SetTutorialShopFirstTime(true);
    // Takes back the flag that UpdateLimitedShopList sets for the first limited shop: by coming
    // here the player has seen it.
    saveDataMgr->SetTutorialLimitedShopOpen(false);
    auto trader = UserData::Instance()->findShopInfo(LIMITED_SHOP);
    if (trader && UserData::Instance()->NowUnixTime() < trader->CloseTime) {
        ShopUtility::UpdateLimitedShopList({MakeShared<LimitedShop>(LimitedShop{trader->SystemId, trader->CloseTime})});
        // OpenLimitedShopIfOpen wants a close time later than the saved one, so an equal one keeps
        // it quiet.
        saveDataMgr->SetLimitedShopCloseTime(trader->CloseTime);   // which needs no announcement any more
    }
    saveDataMgr->Save();
}

// Each onClick is assigned a new list of one handler, which replaces whatever was there instead of
// adding to it.
void ViewShop::BindButtons()
{
    shopList->OnExchange = Bind(this, &ViewShop::onClickExchangeItem);
    shopList->OnCharge = Bind(this, &ViewShop::Refresh);
    shopList->OnChangeCheckboxesState = Bind(this, &ViewShop::onChangedCheckboxesState);
    resetButton->onClick = {Bind(this, &ViewShop::onClickReset)};
    toOtherContentsButton->onClick = {Bind(this, &ViewShop::onClickToOtherContents)};
    nowCloseButton->onClick = {Bind(this, &ViewShop::onClickNowCloseShop)};
    releaseAllButton->onClick = {Bind(this, [this] {
        shopList->ReleaseAllCheckbox();
        // Called by hand after the release, so that the buttons and sums that depend on the ticks
        // follow.
        onChangedCheckboxesState();
    })};
    buyAllButton->onClick = {Bind(this, &ViewShop::onClickAllBuyButton)};
    toQuestButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::QUEST_MAP); })};
    purse[0].button->onClick = {Bind(this, [this] { Dialogs::OpenChargesGold(Bind(this, &ViewShop::Refresh)); })};
    // Stays bound while this purse shows a shop's coins; Purse::Show switches its collider off
    // then.
    purse[1].button->onClick = {
        Bind(this, [this] { Dialogs::OpenChargesJewel(Bind(this, &ViewShop::Refresh)); })};
    sortButton->Button()->onClick = {Bind(this, [this] {
        // The dialog opens with the present choice. Its answer redraws the goods alone, from the
        // top, as the old position means nothing in a new order.
        Dialogs::OpenMemoryPieceSort(filterUnitPosType, sortState,
                                     Bind(this, [this](eUnitBattlePos position, UnitSort::eSortType type) {
                                         filterUnitPosType = position;
                                         sortState = type;
                                         ShowContents(false);
                                     }));
    })};
    orderButton->Button()->onClick = {Bind(this, [this] {
        sortOrderState = UnitSort::Opposite(sortOrderState);
        ShowContents(false);
    })};
}

// Does what had to wait until the screen can be seen. The memory piece tutorial prepared by
// ExplainChips starts here, and the navigator's voice follows at its end. With no tutorial the
// voice plays at once, and during another one it's left out.
void ViewShop::FinishFadeIn()
{
    footerInstance->UpdateFooterNoticeIcon(eViewCategory::HOME);
    if (TutorialState::IsShopMemoryPieceCoinTutorial()) {
        tutorialMgr->AddEndTutorialCallback(Bind(viewMgr, &ViewManager::PlayNaviVoice));
        tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    } else if (!TutorialState::IsActive()) {
        viewMgr->PlayNaviVoice();
    }
}

// Explains the memory piece shop on the first visit to its tab, unless another tutorial is
// running. In that case the flag stays unset and a later visit can still bring it.
void ViewShop::ExplainChips()
{
    if (systemId != MEMORY_PIECE_SHOP || saveDataMgr->TutorialShopMemoryPieceCoin() || TutorialState::IsActive())
        return;
    saveDataMgr->SetTutorialShopMemoryPieceCoin(true);
    saveDataMgr->Save();
    // On the way in, the command is left to FinishFadeIn. If the player changes tabs on a screen
    // already shown, no fade follows, so it has to be given below.
    bool isEntering = viewMgr->IsChanging();   // then it begins when the screen is there
    tutorialMgr->ShopMemoryPieceCoinTutorialEntry(TutorialManager::Step::START);
    tutorialMgr->IsIgnoreRemoveAdvVoiceCueSheet = isEntering;
    if (!isEntering)
        tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewShop::InitParam(eSystemId shop, bool retainScrollPos)
{
    // Must come first: the steps below read systemId rather than the parameter. The explanation
    // comes last, when the shop it speaks of is drawn.
    systemId = shop;
    shopTab->ChangeTabs(systemId);
    for (const Ref<UISprite>& part : inColourOfShop)
        part->SetColor(shopTab->ColorOf(systemId));
    ShowPurses();
    ShowContents(retainScrollPos);
    ShowFooter();
    ExplainChips();
}

void ViewShop::Refresh() { InitParam(systemId, true); }

void ViewShop::ShowPurses()
{
    eCurrencyId currency{};
    for (const Counter& counter : COUNTERS)
        if (counter.shop == systemId)
            currency = counter.currency;
    // Shops that take gold show gold and jewels, both for sale. The arena's shop, for example,
    // hides the first purse and shows its coins in the second, without a plus.
    bool isGold = currency == eCurrencyId::GoldIdAll;
    purse[0].button->SetActive(isGold);
    purse[0].Show(eCurrencyId::GoldIdAll, true);
    purse[1].Show(isGold ? eCurrencyId::AllJewel : currency, isGold);
}

// Shows one of three things: the lock, the panel for the limited shop's absence, or the goods. The
// lock goes before the absence, so a locked limited shop tells how to unlock it and not when it
// comes.
void ViewShop::ShowContents(bool retainScrollPos)
{
    Shared<ShopInfo> shop = UserData::Instance()->findShopInfo(systemId);
    bool isReleased = ShopUtility::IsShopReleased(systemId), isMemories = systemId == MEMORY_PIECE_SHOP;
    // No record counts as away, and so does the very second of the close time.
    // StartLimitedShopTimer draws the line at the same point.
    bool isAway = systemId == LIMITED_SHOP && !(shop && UserData::Instance()->NowUnixTime() < shop->CloseTime);
    lockMask->SetActive(!isReleased);
    lockLabel->SetText(isReleased ? "" : UserUtil::GetUnreleaseContentsText(systemId));
    sortButton->SetActive(isMemories);
    orderButton->SetActive(isMemories);
    limitedShopPanel->SetActive(isReleased && isAway);
    shopList->SetActive(isReleased && !isAway);
    if (isReleased && isAway)
        ShowWhereTraderIs(shop);
    List<Shared<ShopItem>> goods;
    if (isReleased && !isAway && shop)
        goods = isMemories ? Memories(*shop) : shop->ItemList;
    emptyLabel->SetActive(isReleased && !isAway && goods.IsEmpty());
    // Called for a locked or absent shop as well, with an empty list, so that the goods of the
    // previous tab don't remain.
    shopList->ShopListCreate(goods, systemId, retainScrollPos);
}

// Those of his own characters, as he has sorted them
List<Shared<ShopItem>> ViewShop::Memories(const ShopInfo& shop)
{
    sortButton->ChangeObject(sortState);
    orderButton->ChangeObject(sortOrderState);
    List<Shared<ShopItem>> goods = UnitSort::SortMemoryPiece(
        {filterUnitPosType, sortState, sortOrderState}, ShopUtility::ShopItemListFilterByMyUnitMaterial(shop.ItemList));
    // Done after filtering, so limits are worked out just for the goods that will be listed.
    for (const Shared<ShopItem>& item : goods)
        ShopUtility::UpdateBuyMaterialLimit(*item);
    return goods;
}

// While appearances remain for the day, the panel points to the quests. With none left, or no
// record at all, it names the hour and minute of the daily reset.
void ViewShop::ShowWhereTraderIs(const Shared<ShopInfo>& shop)
{
    bool mayCome = shop && shop->RemainingAppearCount > 0;
    limitedShopToQuest->SetActive(mayCome);
    limitedShopClosed->SetActive(!mayCome);
    DateTime reset(UserData::Instance()->DailyResetTime);
    limitedShopClosedLabel->SetText(eTextId::DIALOG_SHOP_CLOSE_LIMITED_SHOP, reset.Hour(), reset.Minute());
}

void ViewShop::ShowFooter()
{
    // All are switched off first, so a shop that returns early or has no use for a button doesn't
    // keep the previous one's.
    for (const Ref<CustomUIButton>& button :
         {resetButton, toOtherContentsButton, nowCloseButton, releaseAllButton, buyAllButton})
        button->SetActive(false);
    renewalLabel->SetText("");
    Shared<ShopInfo> shop = UserData::Instance()->findShopInfo(systemId);
    if (!shop || !ShopUtility::IsShopReleased(systemId))
        return;
    if (systemId == LIMITED_SHOP) {
        // Counts those used up: with 3 at most and 1 remaining it shows 2 of 3.
        renewalLabel->SetText(eTextId::TODAY_COUNT, shop->MaxAppearNum - shop->RemainingAppearCount,
                              shop->MaxAppearNum);
        nowCloseButton->SetActive(UserData::Instance()->NowUnixTime() < shop->CloseTime);
    } else if (systemId != MEMORY_PIECE_SHOP) {
        ShowReset(*shop);
    }
}

void ViewShop::ShowReset(const ShopInfo& shop)
{
    for (const Counter& counter : COUNTERS)
        if (counter.shop == systemId) {
            renewalLabel->SetText(counter.renewal,
                                  DateTimeUtils::ToStringFormatTime(DateTime(shop.NextRenewalTime), true));
            toOtherContentsButton->SetActive(counter.toOtherContents != eTextId::NONE);
            toOtherContentsLabel->SetText(counter.toOtherContents);
        }
    // A cost id of -1 means that this shop offers no reset. Icon and text are still set, but on a
    // hidden button.
    resetButton->SetActive(shop.ResetCostId != -1);
    resetIcon->SetSpriteName(ShopUtility::CoinSprite(eCurrencyId(shop.ResetCostId)));
    resetLabel->SetText(systemId == COUNTER_STOP_SHOP ? eTextId::SHOP_PART_RESET_USE_RESOURCE_TEXT
                                                      : eTextId::SHOP_RESET_USE_RESOURCE_TEXT,
                        ToStringCurrency(shop.ResetCost));
}

// Begins by setting the tab to the present state, then counts down only if the shop is open.
void ViewShop::StartLimitedShopTimer()
{
    auto user = UserData::Instance();
    Shared<ShopInfo> shop = user->findShopInfo(LIMITED_SHOP);
    bool isOpen = shop && user->NowUnixTime() < shop->CloseTime;
    shopTab->SetLimitedShopActive(isOpen);
    // An earlier countdown has to end before a new one starts, or both would go on writing to the
    // tab.
    StopRoutine(remainingIE);
    if (!isOpen)
        return;
    // The tab shows minutes and seconds, so hours are turned into minutes: 1 hour, 5 minutes and 9
    // seconds become 65 and 9.
    remainingIE = user->TimeData.StartTimeLeft(this, shop->CloseTime, Bind(this, [this](TimeUtil::TimeLeftParam left) {
                                                   if (left.isEnd)
                                                       OnTraderLeft();
                                                   else
                                                       shopTab->SetLimitedShopRemainTime(left.hour * 60 + left.minute,
                                                                                         left.second);
                                               }));
}

// Redraws only if the player is looking at this shop. ShowContents then finds the close time
// reached and puts the panel in place of the goods; other shops stay undisturbed.
void ViewShop::OnTraderLeft()
{
    shopTab->SetLimitedShopActive(false);
    if (systemId == LIMITED_SHOP)
        Refresh();
}

// Tells why a tab can't be opened, the special reasons first. A released limited shop is merely
// closed for now, and the clan battle's shop may be between two battles. What is left is a feature
// still locked, whose dialog leads to the main quest.
void ViewShop::onClickDisabledTab(eSystemId shop)
{
    if (shop == LIMITED_SHOP && ShopUtility::IsShopReleased(shop))
        return Dialogs::OpenLimitedShopClosed();
    std::string name;
    for (const Counter& counter : COUNTERS)
        if (counter.shop == shop)
            name = ConstText::Name(counter.name);
    std::string title = ConstText::Format(eTextId::SHOP_CLOSE_DIALOG_TITLE_01, name);
    if (shop == CLAN_BATTLE_SHOP && !ClanBattleUtil::IsClanBattleOpen(false))
        return dialogMgr->OpenSubmit(title, ConstText::Name(eTextId::CLAN_BATTLE_IN_PREPARATION_TEXT));
    auto release = MasterDataManager::Instance()->masterContentReleaseData->Get(static_cast<int>(shop));
    // Without an entry in the master data the dialog still opens, with an empty text.
    dialogMgr->OpenConfirm(title, release ? release->dialog : "",
                           Bind(dialogMgr, [] { ViewUtil::ChangeToMainQuest(); }),
                           {.okText = ConstText::Name(eTextId::MAIN_QUEST)});
}

// These coins have no single place to go to, so the button opens an explanation that can only be
// closed.
static void OpenCounterStopCoinHowToGet()
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::COUNTER_STOP_COIN_HOW_TO_GET_DIALOG_TITLE);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(eTextId::COUNTER_STOP_COIN_HOW_TO_GET_DIALOG_DETAIL);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// The last two branches belong to the clan battle's shop. The normal, limited and memory piece
// shops don't get here, because their button stays hidden. A player without a clan is asked about
// joining one instead of being sent to the battle.
void ViewShop::onClickToOtherContents()
{
    if (systemId == ARENA_SHOP)
        ViewUtil::ChangeToNormalArena();
    else if (systemId == GRAND_ARENA_SHOP)
        ViewUtil::ChangeToGrandArena();
    else if (systemId == EXPEDITION_SHOP)
        ViewUtil::ChangeToDungeon();
    else if (systemId == COUNTER_STOP_SHOP)
        OpenCounterStopCoinHowToGet();
    else if (UserData::Instance()->IsInClan())
        ViewUtil::ChangeToClanBattle();
    else
        Dialogs::OpenShopClanJoinConfirm();
}
