/*
 * Runs the present box: a list that loads page by page, can be filtered and ordered, and whose
 * presents are received singly or all at once. The presents themselves are in UserData, where
 * requests are expected to put them, and the dialog and its plate controller both read them from
 * there. The dialog keeps the applied filter, the order and two paging numbers that have to move
 * together. A changed filter or order starts again from the first page, while a single receipt
 * only shifts the numbers by one. On closing, the filter and order go back to whoever opened the
 * box.
 */
#include "outgame/present/PartsDialogPresentBoxTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "network/ApiManager.h"
#include "outgame/present/PartsPresentPlate.h"
#include "outgame/present/PresentDialogs.h"
#include "outgame/present/PresentRequests.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(CustomUIScrollContentController, PartsPresentPlateController, dialogPresentTop)
FIELDS(PartsDialogPresentBoxTop, presentController, noPresentObjcet, filterTypeLabel, orderTypeLabel, historyButton,
       receiveButton, cancelButton, filterButton, orderButton)

static constexpr int RELOAD_OFFSET = 30;   // presents in a page

// Types without a case of their own are shown as ALL.
static eTextId NameOf(ePresentFilterType type)
{
    switch (type) {
    case ePresentFilterType::JEWEL:
        return eTextId::JEWEL;
    case ePresentFilterType::MATELIAL:
        return eTextId::UNIT_MATERIAL;
    case ePresentFilterType::EXP_ITEM:
        return eTextId::ENHANCED_POTION;
    case ePresentFilterType::EQUIP:
        return eTextId::AROUSAL_EQUIP;
    case ePresentFilterType::ITEM:
        return eTextId::ITEM;
    case ePresentFilterType::COIN:
        return eTextId::COIN_LABEL;
    case ePresentFilterType::EXTRA_COIN:
        return eTextId::EXTRA_COIN;
    case ePresentFilterType::GOLD:
        return eTextId::GOLD;
    case ePresentFilterType::ETC:
        return eTextId::OTHER;
    default:
        return eTextId::ALL;
    }
}

ParamDialogPresentBoxTop::ParamDialogPresentBoxTop()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PRESENT_BOX_TOP)
{
}

// The caller passes its present filter and order in, and gets the final ones through
// dialogCloseCallback when the box closes. The presents should be loaded by then, because opening
// sends no request.
void Dialogs::OpenDialogPresentBoxTop(Shared<ParamDialogPresentFilter> presentFilter, bool isDesc,
                                      Action<Shared<ParamDialogPresentFilter>, bool> dialogCloseCallback)
{
    auto param = MakeShared<ParamDialogPresentBoxTop>();
    param->presentFiliter = presentFilter;
    param->isDesc = isDesc;
    param->dialogCloseCallback = std::move(dialogCloseCallback);
    param->SetTitle(eTextId::DIALOG_PRESENT_BOX_TITLE);
    param->ManualBackKeyCallback = Bind(DialogManager::Instance(), [] { DialogManager::Instance()->CloseOne(); });
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::PRESENT_BOX_TOP, param);
}

void PartsDialogPresentBoxTop::InitOnAwake()
{
    // The box has a filter object of its own, so choices made here don't change the caller's
    // before the closing callback.
    paramDialogPresentFilter = MakeShared<ParamDialogPresentFilter>();
    historyButton->onClick = {Bind(this, &PartsDialogPresentBoxTop::onClickPresentHistory)};
    receiveButton->onClick = {Bind(this, &PartsDialogPresentBoxTop::onClickReceivePresentAll)};
    cancelButton->onClick = {Bind(this, [this] { dialogBase->Hide(); })};
    filterButton->onClick = {Bind(this, &PartsDialogPresentBoxTop::onClickFilter)};
    orderButton->onClick = {Bind(this, &PartsDialogPresentBoxTop::onClickOrder)};
}

// Takes over the caller's state and shows the presents that are already in UserData.
void PartsDialogPresentBoxTop::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto box = param.As<ParamDialogPresentBoxTop>();
    ParamDialogPresentFilter& filter = *paramDialogPresentFilter;
    // The Init values are the filter in force, the Filter values the choice being made. They start
    // out equal, so confirming the filter dialog without a change is recognised as such.
    filter.FilterRewardType = filter.InitRewardType = box->presentFiliter->FilterRewardType;
    filter.FilterRewardLimitType = filter.InitRewardLimitType = box->presentFiliter->FilterRewardLimitType;
    isDescending = box->isDesc;
    dialogCloseCallback = box->dialogCloseCallback;
    requestOffset = 0;
    initialize();
}

void PartsDialogPresentBoxTop::SetDepth(int depth) { presentController->SetSortOrder(depth + 1); }
// Hands back the filter object itself together with the order, whichever way the dialog is closed.
void PartsDialogPresentBoxTop::StartHide() { dialogCloseCallback(paramDialogPresentFilter, isDescending); }

// After a fresh first page, the next one is due at its end. The number must be set before
// UpdateButtons, because filling the plates compares against it.
void PartsDialogPresentBoxTop::initialize()
{
    nextReloadIndex = RELOAD_OFFSET;
    UpdateButtons();
}

void PartsDialogPresentBoxTop::UpdateButtons()
{
    // Uses the Init value, which is the filter that the shown list was requested with.
    filterTypeLabel->SetText(NameOf(paramDialogPresentFilter->InitRewardType));
    orderTypeLabel->SetText(isDescending ? eTextId::DESCENDING_ORDER : eTextId::ASCENDING_ORDER);
    presentController->Init(Bind(this, &PartsDialogPresentBoxTop::onReceiveSinglePresent));
    bool isEmpty = UserData::Instance()->PresentInfo->PresentList.IsEmpty();
    noPresentObjcet->SetActive(isEmpty);
    // With no presents there is nothing to receive, so the button for all is off while the empty
    // notice is shown.
    receiveButton->SetEnabled(!isEmpty);
}

// Asks for one page, starting at requestOffset. Callers set the offset first and decide in
// onFinished how the answer is shown.
void PartsDialogPresentBoxTop::requestPresentInfo(Action<> onFinished)
{
    apiMgr->AddPresentIndexPostParam({
        .timeFilter = static_cast<int>(paramDialogPresentFilter->FilterRewardLimitType),
        .typeFilter = static_cast<int>(paramDialogPresentFilter->FilterRewardType),
        .descFlag = isDescending,
        .offset = requestOffset,
    });
    apiMgr->Exec(std::move(onFinished));
}

// Starts over after a change that makes the loaded pages useless. The offset and the stored list
// are reset before the request, so that the answer isn't mixed with presents of the old filter or
// order; initialize waits for the answer.
void PartsDialogPresentBoxTop::requestPresentInfoWithInitialize()
{
    requestOffset = 0;
    UserData::Instance()->PresentInfo->Reset();
    requestPresentInfo(Bind(this, &PartsDialogPresentBoxTop::initialize));
}

// Both numbers move on at once, so that the same plates don't ask again.
void PartsDialogPresentBoxTop::RequestPresentInfoNextPage()
{
    // From the first page the offset goes from 0 to 30 and the trigger from 30 to 60.
    requestOffset += RELOAD_OFFSET;
    nextReloadIndex += RELOAD_OFFSET;
    // Reload is enough here: the labels and the handler for single presents stay as they are.
    requestPresentInfo(Bind(presentController, &PartsPresentPlateController::Reload));
}

void PartsDialogPresentBoxTop::onReceiveSinglePresent(int index)
{
    PresentInfo& box = *UserData::Instance()->PresentInfo;
    // A copy, because the answer arrives later and needs the reward's name and count even if the
    // list has changed by then.
    PresentParameter present = box.PresentList[index];
    // Notes which present is being received before the request goes out.
    box.PresentIndex = index;
    apiMgr->AddPresentReceiveSinglePostParam({.presentId = present.PresentId},
                                             Bind(this, &PartsDialogPresentBoxTop::OnSingleAnswer, present));
    apiMgr->Exec();
}

// Handles one outcome in this order: expired, no room, received. Only the last one shortens the
// list locally; an expired present makes the whole list load again, and one without room stays
// where it is.
void PartsDialogPresentBoxTop::OnSingleAnswer(const PresentParameter& present,
                                              const PresentReceiveSingleReceiveParam& answer)
{
    PresentResult result(answer, present);
    // The stored history no longer matches once a present was received, so it has to be fetched
    // again when next opened.
    UserData::Instance()->PresentHistory->Reset();
    if (result.IsExpiration)
        dialogMgr->OpenSubmit(DialogSubmit::eType::PRESENT_SINGLE_EXPIRATION,
                              Bind(this, &PartsDialogPresentBoxTop::requestPresentInfoWithInitialize));
    else if (result.IsOverLimit) {
        std::string reward =
            ConstText::Format(eTextId::REWARD_TEXT, RewardUtility::GetRewardName(present.RewardId, present.RewardType),
                              present.RewardCount);
        dialogMgr->OpenSubmit(ConstText::Name(eTextId::DIALOG_SUBMIT_PRESENT_FAILD_TITTLE),
                              ConstText::Format(eTextId::PRESENT_MESSAGE_SINGLE_OVERLIMIT, reward));
    } else if (result.ReceiveSingleData)
        Dialogs::OpenPresentRewardAccept({*result.ReceiveSingleData}, false, false,
                                         Bind(this, &PartsDialogPresentBoxTop::reloadPresentList));
}

// The server's list has become shorter before the next page, too.
void PartsDialogPresentBoxTop::reloadPresentList()
{
    requestOffset--;
    nextReloadIndex--;
    UpdateButtons();
}

// Sends nothing until the confirmation is accepted. The request carries the same filter and order
// as the list but no offset, since it isn't about a single page.
void PartsDialogPresentBoxTop::onClickReceivePresentAll()
{
    auto user = UserData::Instance();
    user->PresentHistory->Reset();
    Dialogs::OpenPresentAllReceiptCheck(
        user->PresentInfo->PresentList, Bind(this, [this] {
            apiMgr->AddPresentReceiveAllPostParam(
                {
                    .timeFilter = static_cast<int>(paramDialogPresentFilter->FilterRewardLimitType),
                    .typeFilter = static_cast<int>(paramDialogPresentFilter->FilterRewardType),
                    .descFlag = isDescending,
                },
                Bind(this, &PartsDialogPresentBoxTop::onReceivePresentAll));
            apiMgr->Exec();
        }));
}

// Received rewards come first, and the dialog for them is told about those that expired or didn't
// fit. The other two branches are for answers that brought nothing.
void PartsDialogPresentBoxTop::onReceivePresentAll(const PresentReceiveAllReceiveParam& answer)
{
    PresentResult result(answer);
    // Shared by the branches after which the server's list differs from the one shown.
    auto reload = Bind(this, &PartsDialogPresentBoxTop::requestPresentInfoWithInitialize);
    if (!result.ReceiveAllData.IsEmpty())
        Dialogs::OpenPresentRewardAccept(RewardUtility::CreateRewardinfoListForDisplay(result.ReceiveAllData),
                                         result.IsOverLimit, result.IsExpiration, reload);
    else if (result.IsExpiration)
        dialogMgr->OpenSubmit(DialogSubmit::eType::PRESENT_RECEIVE_ALL_EXPIRATION, reload);
    else if (result.IsOverLimit)
        dialogMgr->OpenSubmit(DialogSubmit::eType::PRESENT_RECEIVE_ALL_OVERLIMIT,
                              Bind(this, &PartsDialogPresentBoxTop::initialize));
}

// The filter dialog works on this same object and writes the choice into its Filter values. One of
// the two callbacks then has to either accept or undo it.
void PartsDialogPresentBoxTop::onClickFilter()
{
    Dialogs::OpenPresentFilter(paramDialogPresentFilter, Bind(this, &PartsDialogPresentBoxTop::callbackFilterDialog),
                               Bind(this, &PartsDialogPresentBoxTop::callbackFilterCancel));
}

void PartsDialogPresentBoxTop::callbackFilterDialog()
{
    ParamDialogPresentFilter& filter = *paramDialogPresentFilter;
    // An unchanged choice keeps the loaded pages and the place in the list, and saves a request.
    if (filter.InitRewardLimitType == filter.FilterRewardLimitType && filter.InitRewardType == filter.FilterRewardType)
        return;
    filter.InitRewardLimitType = filter.FilterRewardLimitType;
    filter.InitRewardType = filter.FilterRewardType;
    requestPresentInfoWithInitialize();
}

// Puts the values in force back. Requests read the Filter values, so the next page would otherwise
// come with a filter that was never confirmed.
void PartsDialogPresentBoxTop::callbackFilterCancel()
{
    paramDialogPresentFilter->FilterRewardLimitType = paramDialogPresentFilter->InitRewardLimitType;
    paramDialogPresentFilter->FilterRewardType = paramDialogPresentFilter->InitRewardType;
}

// The pages loaded so far belong to the other direction and can't be continued, so the list starts
// over.
void PartsDialogPresentBoxTop::onClickOrder()
{
    isDescending = !isDescending;
    requestPresentInfoWithInitialize();
}

// Fetches the history only if none is stored. Receiving presents resets it, which leads to a new
// request here.
void PartsDialogPresentBoxTop::onClickPresentHistory()
{
    if (UserData::Instance()->PresentHistory->IsPresentListStored)
        return openPresentHistory();
    apiMgr->AddPresentHistoryPostParam({.page = 0});
    apiMgr->Exec(Bind(this, [this] {
        // Done before the dialog opens, and only for a newly fetched history.
        UserData::Instance()->PresentHistory->LastCountUpdate();
        openPresentHistory();
    }));
}

void PartsDialogPresentBoxTop::openPresentHistory()
{
    auto param = MakeShared<ParamDialogCommonAbstract>(eResourceId::PARTS_DIALOG_PRESENT_HISTORY);
    param->SetTitle(eTextId::RECEIPT_HISTORY_BUTTON_LABEL);
    param->SetOneButtonParam(eTextId::OK, false);
    dialogMgr->OpenFullSizeCommon(eDialogId::PRESENT_HISTORY, param);
}

// Sets the handler before the plates are created, and shows the list from UserData as it is now.
void PartsPresentPlateController::Init(Action<int> newOnSingleRequest)
{
    onSingleRequest = std::move(newOnSingleRequest);
    Create(eResourceId::SCROLL_ITEM_PARTS_PRESENT_PLATE, UserData::Instance()->PresentInfo->PresentList.Count(), true);
    ForceItemUpdate();
}

// For a page added to the list: Create gets the new count with false as its last argument, where
// Init passes true, and the handler is kept.
void PartsPresentPlateController::Reload()
{
    Create(eResourceId::SCROLL_ITEM_PARTS_PRESENT_PLATE, UserData::Instance()->PresentInfo->PresentList.Count(), false);
    ForceItemUpdate();
}

// Fills the plates and also drives the paging, since being asked for the last loaded present is
// the sign that more are needed.
void PartsPresentPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    const List<PresentParameter>& presents = UserData::Instance()->PresentInfo->PresentList;
    FillContents<PartsPresentPlate>(contents, dataIndex, presents.Count(), [&](PartsPresentPlate& plate, int index) {
        // The handler keeps the index, not the present, so it is valid only for the list as it was
        // filled. After a present is removed the plates must be filled again.
        plate.ShowWaiting(presents[index], Bind(this, [this, index] { onSingleRequest(index); }));
    });
    // With a trigger of 30, index 29 asks for the next page, so the request goes out as the last
    // present of the page comes up. A list of 12 never gets there. The first condition keeps
    // places beyond the end from asking.
    if (dataIndex < presents.Count() && dataIndex >= dialogPresentTop->NextReloadIndex() - 1)
        dialogPresentTop->RequestPresentInfoNextPage();
}
