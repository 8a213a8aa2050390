// What the members of a clan do for each other.
#include "data/CurrencyRecords.h"
#include "outgame/clan/ClanRequests.h"
#include "server/ClanHelpSupport.h"
#include "server/Clans.h"
#include "server/Household.h"
#include "server/Presents.h"
#include "server/Rewards.h"

// What he can't carry waits among his presents.
static Shared<InventoryInfo> Pay(Visit& visit, int gold, int& presents)
{
    InventoryInfo bonus{.Id = 94002, .Type = eInventoryType::Gold, .Count = gold};
    if (gold == 0)
        return nullptr;
    bonus.Received = std::clamp(Rewards::RoomFor(visit.player, bonus) - Household(visit).Purse()->GoldIdPay, 0, gold);
    presents += Presents::Share(visit, bonus, bonus.Received);
    return MakeShared<InventoryInfo>(bonus);
}

static ClanSetDispatchStatusReceiveParam Lend(Visit& visit, const ClanSetDispatchStatusPostParam& request)
{
    Clans(visit).Require(eClanRole::MEMBER);
    LentUnits units(visit);
    ClanSetDispatchStatusReceiveParam answer;
    if (request.action == static_cast<int>(eClanSupportUnitStatus::SUPPORT_ACTIVE)) {
        units.Lend(request.unitId, request.position);
    } else {
        LentUnits::Earnings earned = units.TakeBack(request.unitId, request.position);
        answer.DispatchTimeBonus = Pay(visit, earned.byTime, answer.AddPresentCount);
        answer.DispatchCountBonus = Pay(visit, earned.byUse, answer.AddPresentCount);
        for (const Shared<InventoryInfo>& bonus : {answer.DispatchTimeBonus, answer.DispatchCountBonus})
            if (bonus)
                bonus->Stock = Household(visit).Purse()->GoldIdFree;
    }
    answer.DispatchUnits = units.All();
    return answer;
}

void AddClanHelpAnswers(Api& api)
{
    api.Add("clan/set_dispatch_status", Lend);
}
