/*
 * Sells gold for jewels and plays back what each purchase brought. updateViewData makes a new
 * GoldPlan, from which labels, prices and button states follow. A confirmed purchase locks the
 * dialog in execShopAlchemyConnect, onAlchemyConnectEnd keeps the answer in added, and Present
 * starts the list, which calls ShowNextPurchase as it goes and EndPurchase when done. EndPurchase
 * is also the way out after a failure, so the lock is lifted on either path.
 */
#include "outgame/store/DialogGoldShop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "network/ApiManager.h"
#include "outgame/store/GoldRequests.h"
#include "outgame/store/GoldShopChest.h"
#include "outgame/store/PartsDialogGoldBuyConfirm.h"
#include "outgame/store/PartsGoldShopHelp.h"
#include "outgame/store/PartsGoldShopPlate.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchManager.h"

FIELDS(DialogGoldShop::BuyButtonParam, Button, TopLabel, BottomLabel)
FIELDS_ON(DialogBase, DialogGoldShop, partsItemController, cancelButton, detailButton, howToPlayButton,
          buyOneButtonParam, buySetButtonParam, freeJewelLabel, paidJewelLabel, freeGoldLabel, paidGoldLabel,
          nowBuyCountLabel, resetTimeLabel, listItemNonSprite, listCover, chest)

using enum AlchemyRewardData::JewelType;

void Dialogs::OpenChargesGold(Action<> onBought)
{
    auto dialog = dynamic_cast<DialogGoldShop*>(DialogManager::Instance()->Open(eDialogId::GOLD_SHOP).Get());
    // The callback and the labels are set before Show, so the dialog appears with its contents in
    // place.
    dialog->InitData(std::move(onBought));
    dialog->Show();
}

void DialogGoldShop::BuyButtonParam::Show(const GoldPlan& plan, int count)
{
    eTextId kind = plan.jewelType == Free ? eTextId::NO_COMPENSATION : eTextId::COMPENSATION;
    // One price times the count, which is right because a set holds only purchases of the same
    // cost: 3 at 20 jewels make 60.
    TopLabel->SetText(eTextId::BUY_GOLD_LABEL_TOP, ConstText::Name(kind), plan.next.UserJewelCount * count);
    BottomLabel->SetText(eTextId::BUY_GOLD_LABEL_BOTTOM, count);
}

void DialogGoldShop::Init()
{
    cancelButton->onClick = {Bind(this, [this] { Hide(); })};
    detailButton->onClick = {&Dialogs::OpenGoldShopHelpDialog};
    howToPlayButton->onClick = {
        Bind(this, [] { TutorialUtility::ViewingTutorialDialog(eTutorialId::GOLDSHOP, nullptr); })};
    buyOneButtonParam.Button->onClick = {Bind(this, [this] { onClickBuy(1); })};
    buyOneButtonParam.Button->onDisabledClick = {Bind(this, &DialogGoldShop::onClickDisabledBuyOne)};
    // The set's size is read at the click and not when the button is bound, since updateViewData
    // may have changed the plan by then.
    buySetButtonParam.Button->onClick = {Bind(this, [this] { onClickBuy(plan.setCount); })};
    buySetButtonParam.Button->onDisabledClick = {Bind(this, &DialogGoldShop::onClickDisabledBuySet)};
}

// "Anew each day at 1:00 p.m. (UTC)"
static std::string ResetTime()
{
    DateTime reset(UserData::Instance()->DailyResetTime);
    // Turns 24 hours into 12: 0 becomes 12 a.m., 12 stays 12 p.m., and 13 becomes 1 p.m.
    int hour = reset.Hour() % 12 == 0 ? 12 : reset.Hour() % 12;
    return ConstText::Format(eTextId::GOLD_SHOP_RESET_TIME, hour, reset.Minute()) +
           (reset.Hour() < 12 ? " a.m. (UTC)" : " p.m. (UTC)");
}

void DialogGoldShop::InitData(Action<> newOnBought)
{
    onBought = std::move(newOnBought);
    // Cleared at each opening, so that purchases of an earlier one don't set off the new callback.
    isBuy = false;
    SetBusy(false);
    partsItemController->Init(GoldShopHistory::Today());
    resetTimeLabel->SetText(ResetTime());
    updateViewData();
    chest->Load(Depth() + 1);
}

void DialogGoldShop::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    // The list has a sorting order of its own, kept one above the dialog, so it has to follow
    // whenever the depth changes.
    partsItemController->SetSortOrder(depth + 1);
}

void DialogGoldShop::OnBackKey()
{
    // From the request to the last chest the back key does nothing, just as the cancel button is
    // locked.
    if (!isAnimationPlay)
        DialogBase::OnBackKey();
}

void DialogGoldShop::updateViewData()
{
    // Comes first, because the buttons below show and check what the new plan says.
    plan = GoldPlan();
    ShowPurses(0, 0, 0);
    listItemNonSprite->SetActive(partsItemController->IsEmpty());
    bool isOver = GoldPlan::IsBuyCountLimit();
    buyOneButtonParam.Show(plan, 1);
    // A lack of jewels doesn't disable this button: the confirmation is given a way to buy more.
    // The set button below is disabled in that case.
    buyOneButtonParam.Button->SetEnabled(!isOver && !plan.isReachMaxGoldBuyOne);
    buySetButtonParam.Show(plan, plan.setCount);
    // A set of one would only repeat the single button, so it is hidden.
    buySetButtonParam.Button->SetActive(!isOver && plan.setCount > 1);
    buySetButtonParam.Button->SetEnabled(!plan.isReachMaxGoldBuySet &&
                                         plan.jewels >= plan.next.UserJewelCount * plan.setCount);
}

// While purchases are shown one by one, what the later ones bring isn't there yet.
void DialogGoldShop::ShowPurses(int64_t paidGoldToCome, int64_t freeGoldToCome, int purchasesToCome)
{
    auto user = UserData::Instance();
    freeJewelLabel->SetTextCurrency(user->FreeJewel());
    paidJewelLabel->SetTextCurrency(user->PaidJewel());
    // The user data already holds the gold of all the purchases. With 900 free gold, 300 of it
    // still to be shown, the label says 600. The jewels are shown as already paid.
    freeGoldLabel->SetTextCurrency(user->FreeGold() - freeGoldToCome);
    paidGoldLabel->SetTextCurrency(user->PaidGold() - paidGoldToCome);
    nowBuyCountLabel->SetText(eTextId::NOW_BUY_COUNT, user->DailyGoldShopBuyCount - purchasesToCome,
                              user->GoldShopBuyCountMax);
}

void DialogGoldShop::onClickBuy(int count)
{
    // Buying jewels changes what the plan allows, so the view is worked out again afterwards.
    Dialogs::OpenGoldBuyConfirmDialog(
        plan.next, plan.jewelType, count, Bind(this, &DialogGoldShop::execShopAlchemyConnect, count),
        Bind(this, [this] { Dialogs::OpenChargesJewel(Bind(this, &DialogGoldShop::updateViewData)); }));
}

void DialogGoldShop::onClickDisabledBuyOne()
{
    if (GoldPlan::IsBuyCountLimit()) {
        auto user = UserData::Instance();
        int64_t left = std::max<int64_t>(0, user->DailyResetTime - user->NowUnixTime());
        // Rounded up to full hours: with 3601 seconds left it says 2. A reset time already past
        // counts as 0.
        int64_t hours = (left + TimeUtil::HOUR_SECOND - 1) / TimeUtil::HOUR_SECOND;
        viewMgr->OpenNoticeWindow(eTextId::DIALOG_CHARGE_CONTENTS_MAX_BUY_GOLD, hours);
    } else if (plan.isReachMaxGoldBuyOne) {
        viewMgr->OpenNoticeWindow(eTextId::DIALOG_CHARGE_CONTENTS_MAX_GOLD);
    }
}

void DialogGoldShop::onClickDisabledBuySet()
{
    // The button is disabled for two reasons only, so if it isn't the gold limit, the jewels don't
    // suffice.
    if (plan.isReachMaxGoldBuySet)
        return viewMgr->OpenNoticeWindow(eTextId::DIALOG_CHARGE_CONTENTS_MAX_GOLD);
    viewMgr->OpenNoticeWindow(eTextId::BUY_NOT_ENOUGH_FORMAT,
                              ConstText::Name(plan.jewelType == Free ? eTextId::FREE_JEWEL : eTextId::PAID_JEWEL));
}

// Flag, cover and colliders change together, so no second purchase can start during the first. The
// enabled state of the buttons is left alone, as that belongs to updateViewData.
void DialogGoldShop::SetBusy(bool isOn)
{
    isAnimationPlay = isOn;
    listCover->SetActive(isOn);
    for (const Ref<CustomUIButton>& button :
         {cancelButton, detailButton, howToPlayButton, buyOneButtonParam.Button, buySetButtonParam.Button})
        button->SetCollider(!isOn);
}

// Should the answer get lost, home asks for it because of the flag.
void DialogGoldShop::execShopAlchemyConnect(int count)
{
    SetBusy(true);
    // Has to be saved before the request goes out, or it would be missing if the game ended while
    // waiting.
    saveDataMgr->SetGoldShopGetBuyHistoryListFlag(1);
    saveDataMgr->Save();
    // Emptied so that Present can't show the purchases of the time before if this answer brings
    // none.
    added.Clear();
    apiMgr->AddShopAlchemyPostParam(
        {.multipleCount = count, .payOrFree = static_cast<int>(plan.jewelType), .currentCurrencyNum = plan.jewels},
        Bind(this, &DialogGoldShop::onAlchemyConnectEnd));
    apiMgr->Exec(Bind(this, &DialogGoldShop::Present), Bind(this, [this](int) { EndPurchase(); }));
}

void DialogGoldShop::onAlchemyConnectEnd(const ShopAlchemyReceiveParam& answer)
{
    added = GoldShopHistory::Add(
        {answer.AlchemyRewardTime, answer.PaidJewel, answer.FreeJewel, answer.Gold, answer.AlchemyRewardList});
    saveDataMgr->Save();
    for (const AlchemyReward& reward : answer.AlchemyRewardList)
        UserData::Instance()->UpdateUserInventoryByList(reward.RewardInfoList);
}

void DialogGoldShop::Present()
{
    // Set even if the answer names no purchases, since the request went through and the opener has
    // to be told.
    isBuy = true;
    buyAnimationCount = 0;
    listItemNonSprite->SetActive(false);
    if (added.IsEmpty())   // the server doesn't tell what it was
        EndPurchase();
    else
        partsItemController->AddItems(added, Bind(this, &DialogGoldShop::ShowNextPurchase),
                                      Bind(this, &DialogGoldShop::EndPurchase));
    if (viewMgr->IsMissionNoticePermission())
        viewMgr->OpenMissionNoticeWindow();
}

void DialogGoldShop::ShowNextPurchase()
{
    // Counting up here makes buyAnimationCount both the number shown and the index of the first
    // one still to come. For the first of three it becomes 1, and the loop adds up entries 1 and
    // 2.
    const AlchemyRewardData& purchase = added[buyAnimationCount++];
    int64_t paid = 0, free = 0;
    for (int i = buyAnimationCount; i < added.Count(); i++) {
        (added[i].UseJewelType == Paid ? paid : free) += added[i].LowerGold;
        // The bonus is free gold whichever jewels were used, so it is added apart from the main
        // amount.
        free += added[i].BonusFreeGold;
    }
    ShowPurses(paid, free, added.Count() - buyAnimationCount);
    // The second argument is true for the last purchase only.
    chest->Open(purchase.InventoryDatas, buyAnimationCount == added.Count());
}

void DialogGoldShop::EndPurchase()
{
    // A long press may have raised the speed, which would otherwise carry over to the next
    // purchase.
    SkipQuickly(1);
    SetBusy(false);
    updateViewData();
}

void DialogGoldShop::SkipQuickly(float speed)
{
    chest->SetSpeed(speed);
    partsItemController->SetAnimationSpeed(speed);
}

void DialogGoldShop::Update()
{
    constexpr float SKIP_ANIMATION_SPEED = 2;
    // Once raised, the speed stays up until EndPurchase, even if the finger is lifted.
    if (isAnimationPlay && TouchManager::Instance()->IsLongPress())
        SkipQuickly(SKIP_ANIMATION_SPEED);
}

void DialogGoldShop::finishShow()
{
    chest->Show();
    Action<> watch = Bind(this, [this] {
        auto user = UserData::Instance();
        // Stopping the old routine first keeps a second call from leaving two countdowns running.
        StopRoutine(nextDayIE);
        nextDayIE = user->TimeData.StartTimeLeft(this, user->DailyResetTime,
                                                 Bind(this, [this](const TimeUtil::TimeLeftParam& left) {
                                                     if (left.isEnd)
                                                         viewMgr->ShowDialogDateChanged();
                                                 }));
    });
    TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::GOLDSHOP, watch, true, watch);
}

void DialogGoldShop::startHide()
{
    // The countdown ends with the dialog, so it can't report a new day after it has closed.
    StopRoutine(nextDayIE);
    chest->Unload();
    if (isBuy)
        onBought();
}

// Let go only now, because startHide still calls it.
void DialogGoldShop::finishHide() { onBought = nullptr; }
