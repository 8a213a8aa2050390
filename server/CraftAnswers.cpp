// Equipment is made out of other equipment. Parts that are missing are made on the way.
#include "outgame/equipment/EquipmentRequests.h"
#include "server/Household.h"

static EquipCraftReceiveParam Craft(Visit& visit, const EquipCraftPostParam& request)
{
    Household home(visit);
    home.Craft(request.equipId, request.currentEquipNum);
    EquipCraftReceiveParam answer;
    home.Tell(answer);
    return answer;
}

void AddCraftAnswers(Api& api) { api.Add("equipment/craft", Craft); }
