/*
 * Shows the dialogs around the visits of the trader: that he isn't there, that he has come, and
 * the question before he is sent away. The first reads its counts from the user data when it is
 * filled. The other two are listing dialogs that share OpenWithCountdown, which adds a line for
 * the remaining time and starts a routine. At each tick the routine has ShowStay write into that
 * line, and at the end it closes the dialog.
 */
#include "outgame/shop/PartsDialogLimitedShopClosed.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/eSystemId.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/shop/ShopDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogLimitedShopClosed, labelCount, infolabel)

namespace {

// Carries only the layout; InitializeParam fetches the numbers itself.
struct ParamDialogLimitedShopClosed final : ParamDialogCommonAbstract {
    ParamDialogLimitedShopClosed() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_LIMITED_SHOP_CLOSED) {}
};

}

void Dialogs::OpenLimitedShopClosed()
{
    auto param = MakeShared<ParamDialogLimitedShopClosed>();
    param->SetTitle(ConstText::Format(eTextId::SHOP_CLOSE_DIALOG_TITLE_02, ConstText::Name(eTextId::TAB_LIMITED_SHOP)));
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::MAIN_QUEST,
                             Bind(DialogManager::Instance(), [] { ViewUtil::ChangeToMainQuest(); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::LIMITED_SHOP_CLOSED, param);
}

void PartsDialogLimitedShopClosed::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    auto shop = UserData::Instance()->findShopInfo(eSystemId::LIMITED_SHOP);
    // Without shop info both are 0, which shows 0 of 0 and the text about the reset. With 5 visits
    // at most and 2 remaining, the label shows 3 of 5.
    int most = shop ? shop->MaxAppearNum : 0, left = shop ? shop->RemainingAppearCount : 0;
    labelCount->SetText(eTextId::LIMITED_SHOP_OPEN_COUNT, most - left, most);
    infolabel->SetText(left != 0 ? eTextId::SHOP_TERMS_OPEN_LIMITED_SHOP : eTextId::EXPLAIN_LIMITED_SHOP_RESET);
}

// How long the trader stays, in the first line of an open dialog. False once the time is over.
static bool ShowStay(const TimeUtil::TimeLeftParam& left)
{
    // Looked up again at each tick, because the dialog may not be there yet or not any more.
    Ref<SceneObject> dialog = DialogManager::Instance()->ObjectOf(eDialogId::COMMON_SMALL_ITEMLISTING);
    auto line = dialog ? dialog->GetComponentInChildren<PartsDialogListingObject>() : nullptr;
    // Hours go into the minutes, so 1 hour and 5 minutes show as 65 minutes. Below one minute only
    // the seconds are shown.
    int minutes = left.hour * 60 + left.minute;
    if (line)
        line->RightText()->SetText(
            ColorUtil::EnchantCode(eColorGradation::EmphasisOrange,
                                   minutes < 1 ? ConstText::Format(eTextId::SECOND, left.second)
                                               : ConstText::Format(eTextId::MINUTE_SECOND, minutes, left.second)));
    // Without the line the time counts as still running, so that the caller doesn't close some
    // other dialog in its place.
    return !line || !left.isEnd;
}

// Counts down while the dialog is open, and closes it at the end.
static void OpenWithCountdown(const Shared<ParamDialogListing>& param, int64_t closeTime, Action<> onEnd)
{
    auto views = ViewManager::Instance();
    auto dialogs = DialogManager::Instance();
    // The blank is a placeholder that ShowStay overwrites. The line has to be the first of the
    // listing, so callers add none before it.
    param->AddItem(eTextId::AT_END, " ", eDialogTextColor::Increment);
    dialogs->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
    // The routine is held in a shared pointer because the hide callback, which outlives this
    // function, needs it to stop the countdown.
    auto countdown = std::make_shared<Routine>(UserData::Instance()->TimeData.StartTimeLeft(
        views, closeTime, Bind(dialogs, [onEnd, dialogs](TimeUtil::TimeLeftParam left) {
            if (ShowStay(left))
                return;
            onEnd();
            dialogs->CloseOne();
        })));
    // Without this the countdown would go on after the player has closed the dialog himself. The
    // param is shared with the dialog, so the callback can still be set after opening.
    param->StartHideCallback = Bind(views, [views, countdown] { views->StopRoutine(*countdown); });
}

void Dialogs::OpenShopArrival(Action<> callbackClose)
{
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(eTextId::LIMITED_SHOP_APPEAR);
    param->MainText = ConstText::Name(eTextId::LIMITED_SHOP_APPEARED);
    param->FooterText = ConstText::Name(eTextId::CONFIRM_TO_SHOP);
    param->SetTwoButtonParam(eTextId::CANCEL, callbackClose, eTextId::TO_LIMITED_SHOP,
                             Bind(DialogManager::Instance(), [] { ViewUtil::ChangeToShop(eSystemId::LIMITED_SHOP); }));
    param->OpenSe = eDialogOpenSe::SHOP_OPEN;
    // The countdown needs the shop's CloseTime, so the dialog opens only with shop info.
    // Cancelling and running out of time both lead to callbackClose; going to the shop doesn't.
    if (auto shop = ShopUtility::GetLimitedShopInfo(eSystemId::LIMITED_SHOP))
        OpenWithCountdown(param, shop->CloseTime, callbackClose);
}

// okCallback belongs to the OK button alone. When the time runs out first, the dialog closes
// without calling it.
void Dialogs::OpenLimitedShopNowClose(int64_t closeTime, Action<> okCallback)
{
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(eTextId::LIMITED_SHOP_RESET_CONFIRM);
    param->MainText = ConstText::Name(eTextId::NOW_CLOSE_LIMITED_SHOP_CONFIRM);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(okCallback));
    OpenWithCountdown(param, closeTime, nullptr);
}
