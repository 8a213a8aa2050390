/*
 * Leads the player through asking for equipment, looking at what came of it, and giving to others.
 * Each step opens a dialog or sends a call and goes on in its callback, so these functions return
 * before anything is decided. The caller's callback tells it when to refresh; a call that fails
 * goes to ClanUtility::OnErrorClanApiRequest instead, apart from the one code that Send treats as
 * success.
 */
#include "outgame/clan/donation/ClanDonation.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/chat/ClanChatData.h"
#include "outgame/clan/donation/DonationDialogs.h"
#include "outgame/clan/donation/DonationRequests.h"
#include "outgame/clan/donation/DonationRules.h"
#include "outgame/item/ItemDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonRewardGetSingle.h"

static constexpr int TOO_EARLY = 1405;   // the server knows of a request that still runs

// The dialog only yields an item; the confirmation and the sending follow in AskFor.
void ClanDonation::AskForAny(Action<> onChanged)
{
    Dialogs::OpenItemRequest(eDialogId::ITEM_REQUEST, Bind(DialogManager::Instance(), [onChanged](int equipmentId) {
                                 AskFor(equipmentId, onChanged);
                             }));
}

// The answer may have got lost: then he has asked already, and only hears of it now.
static void Send(int equipmentId, Action<> onChanged)
{
    auto api = ApiManager::Instance();
    api->AddEquipRequestPostParam({.equipId = equipmentId, .clanId = UserData::Instance()->UserClan->ClanId});
    api->Exec(Bind(api, [equipmentId, onChanged] {
                  // The data of the request are set up before the dialog opens, so they are there
                  // when onChanged runs.
                  ClanUtility::SetupEquipRequestData(equipmentId);
                  DialogManager::Instance()->OpenSubmit(DialogSubmit::eType::COMPLETE_REQUEST, onChanged);
              }),
              Bind(api, [onChanged](int resultCode) {
                  // This code means that a request is running, so it is no error to show. The
                  // present time is noted as that of the request, and onChanged runs at once,
                  // without the dialog that reports success.
                  if (resultCode != TOO_EARLY)
                      return ClanUtility::OnErrorClanApiRequest(resultCode);
                  UserData::Instance()->UserClan->LatestRequestTime = UserData::Instance()->NowUnixTime();
                  onChanged();
              }));
}

void ClanDonation::AskFor(int equipmentId, Action<> onChanged)
{
    // Without limits the dialog is given 0 as the number to request.
    auto limits = UserData::Instance()->EquipmentDonation();
    Dialogs::OpenDonationRequestConfirm(
        equipmentId, limits ? limits->RequestNumOnce : 0,
        Bind(DialogManager::Instance(), [equipmentId, onChanged] { Send(equipmentId, onChanged); }));
}

static void ShowRequest(const EquipGetRequestReceiveParam& answer, Action<> askAnew, Action<> onClosed)
{
    // An answer without a request, or with item 0, has nothing to show, so the player is led to
    // ask again.
    if (!answer.Request || answer.Request->EquipId == 0)
        return askAnew();
    TempData::Instance()->SelfEquipRequestState = static_cast<int>(ClanUtility::GetSelfEquipResuestStatus());
    Dialogs::OpenDonationCondition(answer, onClosed);
}

void ClanDonation::ShowResult(int messageId, Action<> askAnew, Action<> onClosed)
{
    auto api = ApiManager::Instance();
    // Shared by two callbacks that run after this function has returned: the first stores what was
    // received, the second shows it once the call has succeeded.
    auto answer = MakeShared<EquipGetRequestReceiveParam>();
    api->AddEquipGetRequestPostParam(
        {.clanId = UserData::Instance()->UserClan->ClanId, .messageId = messageId},
        Bind(api, [answer](const EquipGetRequestReceiveParam& received) { *answer = received; }));
    api->Exec(Bind(api, [answer, askAnew, onClosed] { ShowRequest(*answer, askAnew, onClosed); }),
              &ClanUtility::OnErrorClanApiRequest);
}

// The result of an earlier request comes first. ShowResult gets the asking as its way on, in case
// the server has no request to show; without a result to fetch, the asking starts directly.
void ClanDonation::AskForOrFetch(int equipmentId, Action<> onChanged)
{
    Action<> ask = Bind(DialogManager::Instance(), [equipmentId, onChanged] { AskFor(equipmentId, onChanged); });
    const Shared<EquipRequests>& own = TempData::Instance()->SelfEquipRequests;
    if (ClanUtility::ExistRequestResult())
        ShowResult(own ? own->MessageId : 0, ask, onChanged);
    else
        ask();
}

// They thank him with something; it is his already.
static void ShowThanks(const ClanChatData& row, const std::string& itemName, int count,
                       const EquipDonateReceiveParam& answer)
{
    // The text names the receiver, the item and the number. Without rewards it is all that is
    // shown; otherwise a reward dialog opens, which shows the first reward.
    std::string thanks = ConstText::Format(eTextId::DIALOG_COMPLETE_DONATION_DETAIL, row.Name, itemName, count);
    if (answer.Rewards.IsEmpty())
        return DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::DIALOG_COMPLETE_DONATION_TITLE), thanks);
    auto param = MakeShared<ParamDialogCommonRewardGetSingle>();
    param->SetTitle(eTextId::DIALOG_COMPLETE_DONATION_TITLE);
    param->HeaderTextID = eTextId::DIALOG_ALL_RECEIPT_RESULT_HEADER;
    param->RewardInfo = answer.Rewards[0];
    param->SetOneButtonParam(eTextId::OK, false);
    // Some of it went to the presents, so the dialog adds a note about the full inventory.
    if (answer.AddPresentCount > 0)
        param->SetAlert(eTextId::ALERT_ITEM_MAX_OVER);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_REWARD_ITEM_GET_SINGLE, param);
}

void ClanDonation::Give(const ClanChatData& row, Action<int> onGiven)
{
    // Runs once the dialog is confirmed, with the number chosen and the number held, which is sent
    // along. The row is captured as a copy, because the caller's may have changed by the time the
    // answer comes.
    auto give = [row, onGiven](const std::string& itemName, int count, int held) {
        auto api = ApiManager::Instance();
        auto answer = MakeShared<EquipDonateReceiveParam>();
        api->AddEquipDonatePostParam({.clanId = UserData::Instance()->UserClan->ClanId,
                                      .messageId = row.MessageId,
                                      .donationNum = count,
                                      .currentEquipNum = held},
                                     Bind(api, [answer](const EquipDonateReceiveParam& given) { *answer = given; }));
        // onGiven runs only after success and gets the number of this gift, not the new total:
        // giving 2 to a request at 3 passes 2. After a failure the chat stays as it was.
        api->Exec(Bind(api, [row, onGiven, itemName, count, answer] {
                      ShowThanks(row, itemName, count, *answer);
                      onGiven(count);
                  }),
                  &ClanUtility::OnErrorClanApiRequest);
    };
    Dialogs::OpenDonationConfirm(row, Bind(DialogManager::Instance(), give));
}
