/*
 * Looks up rows of the multi-route table by their type and by quest. Routes and roads are ranges
 * that run from quest_id to param[0]; the table is read anew at each call and nothing is kept
 * here.
 */
#include "modes/rizuzuz/map/RizuzuzRoutes.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzMultiRouteParameter.h"

using namespace RizuzuzRoutes;

static auto AllOf(Type type)
{
    return MasterDataManager::Instance()->masterRizuzuzMultiRouteParameter->GetListWithType(static_cast<int>(type));
}

Rows RizuzuzRoutes::RowsOf(Type type, const List<int>& quests)
{
    Rows rows;
    // A row with quest_id 0 is tied to no quest and so goes to whatever map asks.
    for (auto row : AllOf(type))
        if (row->quest_id == 0 || quests.Contains(row->quest_id))
            rows.Add(row);
    return rows;
}

static Ref<const Master::RizuzuzMultiRouteParameter> RouteOf(int questId)
{
    for (auto route : AllOf(Type::Route))
        if (route->quest_id <= questId && questId <= route->param[0])
            return route;
    return nullptr;
}

int RizuzuzRoutes::FirstQuestOf(int questId)
{
    auto route = RouteOf(questId);
    return route ? route->quest_id : -1;
}

int RizuzuzRoutes::LastQuestOf(int questId)
{
    auto route = RouteOf(questId);
    return route ? route->param[0] : -1;
}

bool RizuzuzRoutes::IsRoadFrom(int questId)
{
    for (auto road : AllOf(Type::Road))
        if (road->quest_id <= questId && questId < road->param[0])
            return true;
    return false;
}

Ref<const Master::RizuzuzMultiRouteParameter> RizuzuzRoutes::LargeIconOf(int questId)
{
    for (auto icon : AllOf(Type::LargeIcon))
        if (icon->quest_id == questId)
            return icon;
    return nullptr;
}
