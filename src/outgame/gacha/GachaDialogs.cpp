/*
 * Builds the questions that come before a draw. Each opener fills a bulk confirm parameter from
 * top to bottom, with title, text, rows and alerts, gives it two buttons through SetButtons and
 * hands it to the DialogManager. What is shown comes from the GachaPullParameter, the payment
 * rules and the points and campaign in UserData. Nothing is paid here: outside the tutorial a draw
 * can begin only through the caller's OK callback. The exchange lineup is a dialog apart, with a
 * single button.
 */
#include "outgame/gacha/GachaDialogs.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterGachaData.h"
#include "outgame/gacha/GachaDraw.h"
#include "outgame/gacha/PartsDialogGachaCeilingExchangeLineup.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "rules/GachaPull.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "rules/TutorialState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"

using Confirm = ParamDialogBulkConfirm;
using Pull = GachaDefine::eGachaPullType;

// The title comes from the master data, looked up by the gacha's id. Without a row there the title
// is empty, and the dialog opens all the same.
static std::string NameOfGacha(const GachaPullParameter& pull)
{
    auto gacha = MasterDataManager::Instance()->masterGachaData->Get(pull.GachaParameter->Id);
    return gacha ? gacha->gacha_name : "";
}

// The left button cancels without a callback. The right one either agrees to the draw or leads to
// the shop, so just one of onOk and onBuy is used and the other is dropped.
static void SetButtons(Confirm& param, bool isAffordable, Action<> onOk, eTextId buy, Action<> onBuy)
{
    if (isAffordable)
        param.SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    else
        param.SetTwoButtonParam(eTextId::CANCEL, nullptr, buy, std::move(onBuy));
    param.left.enabledSe = CustomUIButton::eButtonSE::CANCEL;
    // The large sound goes with a draw that is agreed to, the plain one with the way to the shop.
    param.right.enabledSe = isAffordable ? CustomUIButton::eButtonSE::LARGE : CustomUIButton::eButtonSE::OK;
}

// Asks before a draw from a normal gacha. A cost of 0 makes it a free draw, which has no cost row
// and can't fail for want of gold, so the shop callback goes unused there.
void GachaUtility::OpenGoldGachaPullDialog(const GachaPullParameter& pull, Action<> buyOkCallBack,
                                           Action<> buyResourceDialogEndCallBack)
{
    auto param = MakeShared<Confirm>(eDialogSize::Small);
    param->SetTitle(NameOfGacha(pull));
    param->SetBlank(Confirm::MIDIUM);
    if (pull.PullCost == 0) {
        param->SetText(eTextId::GACHA_NORMAL_FREE_PLAY_DIALOG_HEADER_TEXT);
        param->SetBlank(Confirm::SMALL);
        param->SetText(eTextId::GACHA_NORMAL_FREE_PLAY_DIALOG_TEXT_MULTI);
        // The alert gets the size of this pull less the free draws already taken: with a PullCount
        // of 10 and FreeExecTimes of 3 it shows 7.
        param->SetAlertPlate(ConstText::Format(eTextId::GACHA_NORMAL_FREE_CHANCE_ALERT,
                                               pull.PullCount - pull.GachaParameter->FreeExecTimes));
        SetButtons(*param, true, std::move(buyOkCallBack), eTextId::NONE, nullptr);
    } else {
        // Asked once, so that the alert and the right button can't disagree about whether the gold
        // suffices.
        bool isAffordable = IsGachaResourceEnable(pull);
        param->SetText(ConstText::Format(eTextId::DIALOG_GACHA_NORMAL_NUMBER, pull.PullCount));
        param->SetBlank(Confirm::SMALL);
        param->SetCommonParam(PartsDialogCommonItems::GOLD, pull.PullCost, GetGachaHaveCurrency(pull));
        if (!isAffordable)
            param->SetAlertPlate(eTextId::ALERT_GOLD);
        // The shop callback is captured by copy, since the button may be pressed long after this
        // function has returned.
        SetButtons(*param, isAffordable, std::move(buyOkCallBack), eTextId::DIALOG_CHARGE_CONTENTS_TITLE_GOLD,
                   Bind(DialogManager::Instance(), [buyResourceDialogEndCallBack] {
                       Dialogs::OpenChargesGold(buyResourceDialogEndCallBack);
                   }));
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Shows the points before and after the draw, at one point for each unit drawn: 40 points and a
// pull of 10 give 40 and 50. This is only a forecast; the server's answer sets the real number.
static void AddPointRow(Confirm& param, int draws)
{
    int points = UserData::Instance()->CeilingPointInfo->CurrentPoint;
    param.SetTransition(eTextId::POSSESSION_GACHA_EXCHANGE_POINT, std::to_string(points),
                        std::to_string(points + draws));
}

// The last free draw of one kind may end those of another.
static void AddSharedCampaignAlert(Confirm& param, const GachaPullParameter& pull)
{
    using enum eCampaignGachaState;
    const PaymentGachaCampaignInfo& campaign = *UserData::Instance()->CampaignGachaInfo;
    // This compares positions in eCampaignGachaState, where the single, multi and combined states
    // of one pair of gachas stand next to each other. A state put between them, or another order,
    // would change what the two tests below find.
    auto isBetween = [&](eCampaignGachaState first, eCampaignGachaState last) {
        return campaign.CampaignState >= first && campaign.CampaignState <= last;
    };
    bool withPickup = isBetween(PICKUP_AND_PLATINUM_GACHA_SINGLE_PULL, PICKUP_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL);
    bool withAnniversary =
        isBetween(ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_PULL, ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL);
    GachaDefine::eGachaType type = GachaUtility::GetGachaType(pull.GachaParameter->Id);
    // Only the last free draw of this pull type can end the other gacha's, so a count of 2 or more
    // gives no alert. Neither does a campaign that isn't shared with platinum, nor a festival
    // gacha.
    if (campaign.RemainCount(pull.PullType) != 1 || (!withPickup && !withAnniversary) ||
        type == GachaDefine::eGachaType::FESTIVAL)
        return;
    eTextId other = withPickup ? eTextId::PICKUP_GACHA_TITLE : eTextId::ANNIVERSARY_GACHA_TITLE;
    bool isPlatinum = type == GachaDefine::eGachaType::PLATINUM;
    std::string names[] = {ConstText::Name(eTextId::PLANTINUM_GACHA_TITLE), ConstText::Name(other)};
    // A bool picks the name, so the gacha being drawn from comes first and the one that shares its
    // count second. For platinum isPlatinum is 1, which gives names[0], platinum, and then
    // names[1]; for the other gacha it is the reverse.
    param.SetAlertPlate(
        ConstText::Format(eTextId::CAMPAIGN_GACHA_PULL_ALERT_TEXT_TOP, names[!isPlatinum], names[isPlatinum]));
    param.SetAlertPlate(eTextId::CAMPAIGN_GACHA_PULL_ALERT_TEXT_BOTTOM);
}

// Asks before a free draw of a campaign. It has no cost row and no way to the shop, as the draw
// takes nothing but one from the campaign's count.
static void OpenCampaignDialog(const GachaPullParameter& pull, bool bringsPoints, Action<> onOk)
{
    int remaining = UserData::Instance()->CampaignGachaInfo->RemainCount(pull.PullType);
    auto param = MakeShared<Confirm>(eDialogSize::Middle);
    param->SetTitle(NameOfGacha(pull));
    param->SetBlank(Confirm::SMALL);
    param->SetText(ConstText::Format(eTextId::CAMPAIGN_GACHA_PULL_TITLE_TEXT, pull.PullCount));
    // A pull takes one from the count of its own type however many units it draws: with 3 multi
    // pulls left the row shows 3 and 2, not 3 and -7.
    param->SetTransition(eTextId::CAMPAIGN_GACHA_PULL_REMAIN_COUNT, std::to_string(remaining),
                         std::to_string(remaining - 1));
    if (bringsPoints)
        AddPointRow(*param, pull.PullCount);
    AddSharedCampaignAlert(*param, pull);
    SetButtons(*param, true, std::move(onOk), eTextId::NONE, nullptr);
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::COMMON_MIDDLE_ITEMLISTING, param);
}

// Asks before a draw from any gacha that isn't paid with gold. The tutorial and campaigns leave
// early; the rest is one dialog whose text and cost row depend on whether paid jewels, a ticket or
// jewels of both sorts are used.
void GachaUtility::OpenJewelGachaPullDialog(const GachaPullParameter& pull, Action<> buyOkCallBack,
                                            Action<> buyResourceDialogEndCallBack)
{
    // In the tutorial there is no question: a single pull starts at once, another pull type does
    // nothing, and neither callback is called.
    if (TutorialState::IsStartTutorial()) {
        if (pull.PullType == Pull::Single)
            PlayTutorialGachaAnimation();
        return;
    }
    // The kind of payment and the amount held come from one call, so the row below shows the stock
    // of the very thing that will be spent.
    const GachaPayment payment = PaymentFor(pull);
    bool isAffordable = IsGachaResourceEnable(pull);
    bool bringsPoints = UserData::Instance()->CeilingPointInfo->IsTargetGachaCeiling(pull.GachaParameter->Id);
    // A campaign draw costs nothing, so it has to branch off before the rows for costs are built.
    // The shop callback isn't needed there.
    if (payment.type == eGachaDrawType::CampaignSingle || payment.type == eGachaDrawType::Campaign10Shot)
        return OpenCampaignDialog(pull, bringsPoints, std::move(buyOkCallBack));

    // The row for points needs the larger dialog. The same size picks the opening call at the end,
    // and the two have to match.
    eDialogSize size = bringsPoints ? eDialogSize::Middle : eDialogSize::Small;
    auto param = MakeShared<Confirm>(size);
    param->SetTitle(NameOfGacha(pull));
    param->SetBlank(Confirm::SMALL);
    using Row = PartsDialogCommonItems::PlateType;
    // Keeps text, gap and cost row in the same order for each way of paying. It captures by
    // reference and is used only within this function.
    auto describe = [&](eTextId text, Row row, int64_t cost) {
        param->SetText(ConstText::Format(text, pull.PullCount));
        param->SetBlank(Confirm::SMALL);
        param->SetCommonParam(row, cost, payment.held);
    };
    // Paid jewels are tested first, as such a draw takes neither tickets nor free jewels. A ticket
    // row always costs 1, for a ten-draw ticket is a single item too.
    if (pull.IsPaidJewelOnly())
        describe(eTextId::DIALOG_GACHA_LIMITED_NUMBER, Row::USE_CHARGE_JEWEL, pull.PullCost);
    else if (payment.type == eGachaDrawType::Ticket)
        describe(eTextId::DIALOG_GACHA_USE_TICKET_NUMBER,
                 pull.IsUseMultiPullTicket ? Row::GACHA_TICKET_10 : Row::GACHA_TICKET, 1);
    else
        describe(eTextId::DIALOG_GACHA_PLATINUM_NUMBER, Row::USE_JEWEL, pull.PullCost);
    if (bringsPoints)
        AddPointRow(*param, pull.PullCount);
    if (!isAffordable)
        param->SetAlertPlate(pull.IsPaidJewelOnly() ? eTextId::ALERT_LIMITED_GACHA_TOP : eTextId::JEWEL_SHORTAGE);
    // With too few jewels the right button opens the shop instead of drawing, and the caller's
    // last callback is handed on to it.
    SetButtons(*param, isAffordable, std::move(buyOkCallBack), eTextId::BUY_JEWEL,
               Bind(DialogManager::Instance(),
                    [buyResourceDialogEndCallBack] { Dialogs::OpenChargesJewel(buyResourceDialogEndCallBack); }));
    if (size == eDialogSize::Middle)
        DialogManager::Instance()->OpenMiddleCommon(eDialogId::COMMON_MIDDLE_ITEMLISTING, param);
    else
        DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
}

// Opens the list of units to be had for points. The callback travels in the parameter, because the
// dialog itself decides when an exchange is finished.
void GachaUtility::OpenCeilingExchangeLineupDialog(Action<> exchangeFinishAction)
{
    auto param = MakeShared<ParamDialogGachaCeilingExchangeLineup>();
    param->ExchangeFinishAction = std::move(exchangeFinishAction);
    param->SetTitle(eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::GACHA_CEILING_EXCHANGE_LINEUP, param);
}
