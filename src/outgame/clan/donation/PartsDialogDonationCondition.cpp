/*
 * Shows how the player's own request stands: its progress, the time left, a text about what he got
 * or why it ended, and the list of givers. OpenDonationCondition copies the server's answer into a
 * param, and InitializeParam fills the widgets from it. The title and the text follow the state
 * stored in TempData, so that must be set before the dialog opens. The remaining time is taken
 * from the clan's data and the clock instead.
 */
#include "outgame/clan/donation/PartsDialogDonationCondition.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/ClanRecords.h"
#include "engine/ui/input/UIProgressBar.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/donation/DonationDialogs.h"
#include "outgame/clan/donation/DonationRequests.h"
#include "outgame/item/ItemIcon.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(DonationConditionListContentObject, userNameLabel, donationNumLabel)
FIELDS(PartsDialogDonationCondition, topConfirmText, itemName, nowDonationNum, remainingTimeLabel, itemIcon,
       donationProgress, alertNoInfoLabel, alertParent, listController)

using ClanDefine::eEquipRequestState;

ParamDialogDonationCondition::ParamDialogDonationCondition()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DONATION_CONDITION)
{
}

struct RequestTitle {
    eTextId text;
    bool isBlueButton;
};
// Waiting and received states share their titles, since the stored state may date from before the
// fetch that led here. A request whose time is up is called the previous one, even if its result
// is new to him.
static RequestTitle getRequestDialogTitleText(eEquipRequestState state)
{
    switch (state) {
        using enum eEquipRequestState;
    case NOT_RECEIVE_END_TIME:
    case RECEIVED_END_TIME:
    case END_REQUEST:
        return {eTextId::PREV_REQUEST_RESULT, true};
    case NOT_RECEIVE_DONATE_MAX_NOT_END_TIME:
    case RECEIVED_DONATE_MAX_NOT_END_TIME:
        return {eTextId::REQUEST_RESULT, false};
    case NOT_RECEIVE_NOT_DONATE_MAX_NOT_END_TIME:
    case RECEIVED_NOT_DONATE_MAX_NOT_END_TIME:
        return {eTextId::REQUEST_CONDITION, true};
    default:
        return {eTextId::NONE, false};
    }
}

void Dialogs::OpenDonationCondition(const EquipGetRequestReceiveParam& answer, Action<> okCallback)
{
    // The answer must hold a request. The server may leave it out, so the caller has to check
    // before coming here.
    const EquipRequests& request = *answer.Request;
    auto [title, isBlue] =
        getRequestDialogTitleText(static_cast<eEquipRequestState>(TempData::Instance()->SelfEquipRequestState));
    auto param = MakeShared<ParamDialogDonationCondition>();
    param->SetTitle(title);
    param->SetOneButtonParam(eTextId::OK, isBlue, okCallback);
    param->ItemName = RewardUtility::GetRewardName(request.EquipId, eInventoryType::Equip);
    param->ItemId = request.EquipId;
    param->NowDonationNum = request.DonationNum;
    param->DonationNum = request.RequestNum;
    param->History = request.History;
    param->AddPresentCount = answer.AddPresentCount;
    param->ReceiveDonationSum = answer.ReceiveDonationSum;
    DialogManager::Instance()->OpenBigCommon(eDialogId::DONATION_CONDITION, param);
}

static std::string RemainingTime(const ParamDialogDonationCondition& param)
{
    auto user = UserData::Instance();
    // A full request has no time left to show, even if its interval still runs. Otherwise the text
    // counts to the end: asked three hours ago with an interval of eight, five are left.
    if (param.NowDonationNum == param.DonationNum || ClanUtility::CanRequestDonation())
        return ConstText::Name(eTextId::REQUEST_EQUIP_LABEL);
    return ConstText::Name(eTextId::AT_END_SPACE) +
           UserUtil::CalcDiffTimeForDayHourMinute(user->NowUnixTime(),
                                                  ClanUtility::EndOfRequest(user->UserClan->LatestRequestTime));
}

void PartsDialogDonationCondition::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDonationCondition>();
    itemName->SetText(param->ItemName);
    nowDonationNum->SetText(eTextId::PROGRESS_PARAM, param->NowDonationNum, param->DonationNum);
    topConfirmText->SetText(
        getConditionText(static_cast<eEquipRequestState>(TempData::Instance()->SelfEquipRequestState),
                         param->ReceiveDonationSum));
    // The divisor is at least 1, as a request for 0 pieces would divide by zero.
    donationProgress->SetValue(static_cast<float>(param->NowDonationNum) /
                               static_cast<float>(std::max(1, param->DonationNum)));
    itemIcon->SetId(param->ItemId, eInventoryType::Equip);
    itemIcon->SetMode(ItemIcon::Mode::NONE);
    remainingTimeLabel->SetText(RemainingTime(*param));
    alertNoInfoLabel->SetActive(param->History.IsEmpty());
    // Shown only when this answer has brought presents.
    alertParent->SetActive(param->AddPresentCount >= 1);
    listController->Initialize(param->History);
}

std::string PartsDialogDonationCondition::getConditionText(eEquipRequestState state, int receiveDonationSum)
{
    int interval = UserData::Instance()->InitSettingParameter->ClanSetting->EquipmentRequestInterval;
    // What he has just received comes first. With a sum of 0 that line is left out, and the text
    // starts with the state.
    std::string text =
        receiveDonationSum > 0 ? ConstText::Format(eTextId::GET_EQUIP_ANY_NUM, receiveDonationSum) : "";
    // Puts the line break before a line only if something stands above it, so the text neither
    // starts nor ends with an empty line.
    auto add = [&text](const std::string& line) { text += (text.empty() ? "" : "\n") + line; };
    auto timeIsUp = [interval] {
        // The interval is in seconds and the text wants hours: 28800 becomes 8.
        return ConstText::Format(eTextId::EQUIP_REQUEST_HAS_ENDED_LIMIT_TIME, interval / TimeUtil::HOUR_SECOND);
    };
    switch (state) {
        using enum eEquipRequestState;
    case NOT_RECEIVE_END_TIME:
    case RECEIVED_END_TIME:
        add(timeIsUp());
        break;
    case NOT_RECEIVE_DONATE_MAX_NOT_END_TIME:
    case RECEIVED_DONATE_MAX_NOT_END_TIME:
        add(ConstText::Name(eTextId::EQUIP_REQUEST_HAS_ENDED_LIMIT_NUM));
        break;
    case RECEIVED_NOT_DONATE_MAX_NOT_END_TIME:
        add(ConstText::Name(eTextId::NOW_EQUIP_REQUEST_CONDITION));
        break;
    case END_REQUEST:
        // This state doesn't keep the reason for the end, so the clock has to tell. A request
        // filled after one hour is said to be full until its eight hours are over, and from then
        // on to have run out of time.
        add(ClanUtility::CanRequestDonation() ? timeIsUp()
                                              : ConstText::Name(eTextId::EQUIP_REQUEST_HAS_ENDED_LIMIT_NUM));
        break;
    // The remaining states add no line, so without new pieces the text stays empty.
    default:
        break;
    }
    return text;
}

void DonationConditionListContentObject::Initialize(const EquipDonate& gift)
{
    userNameLabel->SetText(gift.Name);
    donationNumLabel->SetText(eTextId::MULTIPLICATION_NUM, gift.Num);
}

void DonationConditionListController::Initialize(const List<EquipDonate>& gifts)
{
    // Must be set before Create, because callbackContentSetData fills the plates from this list
    // and takes its length from it.
    itemParamList = gifts;
    Create(eResourceId::SCROLL_ITEM_DONATION_CONDITION, gifts.Count(), true);
}

void DonationConditionListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // The index comes from the scroll list; the count goes along so that it can be held against
    // the number of gifts before a plate reads its entry.
    FillContents<DonationConditionListContentObject>(
        contents, dataIndex, itemParamList.Count(),
        [this](auto& plate, int index) { plate.Initialize(itemParamList[index]); });
}
