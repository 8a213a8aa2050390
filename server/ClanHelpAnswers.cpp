// What the members of a clan do for each other.
#include "data/CurrencyRecords.h"
#include "outgame/clan/ClanRequests.h"
#include "outgame/clan/donation/DonationRequests.h"
#include "server/ClanHelpBattles.h"
#include "server/ClanHelpEquipment.h"
#include "server/ClanHelpSupport.h"
#include "server/Clans.h"
#include "server/Household.h"
#include "server/Presents.h"
#include "server/Rewards.h"

// What he can't carry waits among his presents.
static InventoryInfo Hand(Visit& visit, InventoryInfo reward, int& presents)
{
    // Only what fits becomes Received: of 10 pieces with room for 4, it is 4. The room has to be
    // measured before Share hands anything out.
    reward.Received = std::min(Rewards::RoomFor(visit.player, reward), reward.Count);
    presents += Presents::Share(visit, reward, reward.Received);
    // Read after Share, so the answer shows the stock as it stands once the reward is handed out.
    reward.Stock = Rewards::StockOf(visit.player, reward);
    return reward;
}

static Shared<InventoryInfo> Pay(Visit& visit, int gold, int& presents)
{
    // Without gold there is no bonus at all, and Lend has to expect null in its loop.
    if (gold == 0)
        return nullptr;
    return MakeShared<InventoryInfo>(Hand(visit, {.Id = 94002, .Type = eInventoryType::Gold, .Count = gold}, presents));
}

static ClanSetDispatchStatusReceiveParam Lend(Visit& visit, const ClanSetDispatchStatusPostParam& request)
{
    // Membership is checked first; the clan's id isn't needed, because LentUnits works from the
    // visiting player's own books.
    Clans(visit).Require(eClanRole::MEMBER);
    LentUnits units(visit);
    ClanSetDispatchStatusReceiveParam answer;
    // Whatever isn't SUPPORT_ACTIVE counts as taking back.
    if (request.action == static_cast<int>(eClanSupportUnitStatus::SUPPORT_ACTIVE)) {
        units.Lend(request.unitId, request.position);
    } else {
        // TakeBack throws when the character can't return, so nothing is paid before it has really
        // been removed.
        LentUnits::Earnings earned = units.TakeBack(request.unitId, request.position);
        answer.DispatchTimeBonus = Pay(visit, earned.byTime, answer.AddPresentCount);
        answer.DispatchCountBonus = Pay(visit, earned.byUse, answer.AddPresentCount);
        // The first bonus took its stock before the second was paid. With 1000 gold, 300 by time
        // and 200 by use, it would say 1300 next to 1500; both are set to the final figure.
        for (const Shared<InventoryInfo>& bonus : {answer.DispatchTimeBonus, answer.DispatchCountBonus})
            if (bonus)
                bonus->Stock = Household(visit).Purse()->GoldIdFree;   // after both
    }
    answer.DispatchUnits = units.All();
    return answer;
}

static EquipRequestReceiveParam Ask(Visit& visit, const EquipRequestPostParam& request)
{
    EquipmentRequests(visit, Clans(visit).Require(eClanRole::MEMBER)).Ask(request.equipId);
    return {{}, visit.time};
}

// They thank him with thread. Who gives once more, because he never heard the answer, has fewer pieces than he thinks,
// and keeps them.
static EquipDonateReceiveParam Give(Visit& visit, const EquipDonatePostParam& request)
{
    constexpr int SILVER_THREAD = 22002;
    EquipmentRequests requests(visit, Clans(visit).Require(eClanRole::MEMBER));
    EquipDonateReceiveParam answer;
    answer.DonateEquip = {.Id = requests.Describe(request.messageId).EquipId, .Type = eInventoryType::Equip};
    // Had he 10 and gave 2, he now has 8; the same request sent again still says 10 and stops
    // here.
    if (Rewards::StockOf(visit.player, answer.DonateEquip) != request.currentEquipNum)
        throw Refusal("Your stock has changed in the meantime.");
    // Every refusal in Give throws, so the thanks below follow only a gift that is on record.
    requests.Give(request.messageId, request.donationNum);
    answer.DonateEquip.Stock = Rewards::StockOf(visit.player, answer.DonateEquip);
    answer.DonationNum = requests.GivenToday();
    // One thread for each piece given: 2 pieces bring 2.
    answer.Rewards.Add(Hand(visit, {.Id = SILVER_THREAD, .Type = eInventoryType::Item, .Count = request.donationNum},
                            answer.AddPresentCount));
    return answer;
}

static EquipGetRequestReceiveParam Take(Visit& visit, const EquipGetRequestPostParam& request)
{
    EquipmentRequests requests(visit, Clans(visit).Require(eClanRole::MEMBER));
    // A message id of 0 stands for his own latest request.
    int messageId = request.messageId ? request.messageId : requests.LatestOwn();
    EquipGetRequestReceiveParam answer;
    // Take comes before Describe, because it may mark the request as seen, and the description
    // must already say so.
    answer.ReceiveDonationSum = requests.Take(messageId);
    answer.Request = MakeShared<EquipRequests>(requests.Describe(messageId));
    if (answer.ReceiveDonationSum > 0) {
        InventoryInfo pieces = Hand(
            visit, {.Id = answer.Request->EquipId, .Type = eInventoryType::Equip, .Count = answer.ReceiveDonationSum},
            answer.AddPresentCount);
        // Of 5 pieces with room for 3, Count drops to 3; the other 2 are counted in
        // AddPresentCount.
        pieces.Count = pieces.Received;   // the game adds them to what there is
        answer.EquipList.Add(pieces);
    }
    return answer;
}

void AddClanHelpAnswers(Api& api)
{
    api.Add("clan/chat_damage_report", ShownBattles::Report);
    api.Add("equipment/request", Ask);
    api.Add("equipment/donate", Give);
    api.Add("equipment/get_request", Take);
    api.Add("clan/set_dispatch_status", Lend);
}
