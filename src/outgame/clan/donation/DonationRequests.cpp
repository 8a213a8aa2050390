/*
 * Names the fields that go to and come from the server, and writes each answer into the player's
 * data. A request stores its time, a donation stores what is left and the rewards, and a fetch
 * adds the new pieces. ClanUtility reads these values afterwards to tell how a request stands and
 * how much can be given.
 */
#include "outgame/clan/donation/DonationRequests.h"

#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(EquipRequestPostParam, equipId, clanId)
FIELDS(EquipRequestReceiveParam, LatestRequestTime)
FIELDS(EquipDonatePostParam, clanId, messageId, donationNum, currentEquipNum)
FIELDS(EquipDonateReceiveParam, DonationNum, DonateEquip, Rewards, Optional(AddPresentCount))
FIELDS(EquipGetRequestPostParam, clanId, messageId)
FIELDS(EquipGetRequestReceiveParam, Request, Optional(EquipList), Optional(ReceiveDonationSum), Optional(AddPresentCount))

DEFINE_API(EquipRequest)
DEFINE_API(EquipDonate)
DEFINE_API(EquipGetRequest)

void EquipRequestReceiveParam::Apply() { UserData::Instance()->UserClan->LatestRequestTime = LatestRequestTime; }

void EquipDonateReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // The type in the answer is overwritten, so that the remaining stock is booked as equipment
    // whatever the server calls it.
    DonateEquip.Type = eInventoryType::Equip;
    user->UpdateUserInventoryByList({DonateEquip});
    user->UpdateUserInventoryByList(Rewards);
    user->PresentInfo->AddPresentCount(std::max(0, AddPresentCount));
    user->UserClan->DonationNum = DonationNum;
}

void EquipGetRequestReceiveParam::Apply()
{
    auto user = UserData::Instance();
    TempData::Instance()->SelfEquipRequests = Request;
    // Moves the state from the NOT_RECEIVE group to the received ones, or to END_REQUEST.
    TempData::Instance()->NotReceivedEquipDonation = false;
    user->UpdateCurrencyAndAddInventory(nullptr, {EquipList});
    user->PresentInfo->AddPresentCount(std::max(0, AddPresentCount));
    // An answer may hold no request; the saved mark then stays as it was.
    if (!Request)
        return;
    SaveDataManager::Instance()->SetIsEquipRequestFinishChecked(Request->IsFinishChecked != 0);
    SaveDataManager::Instance()->Save();
}
