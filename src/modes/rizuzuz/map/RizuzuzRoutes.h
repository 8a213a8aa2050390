// Some areas of story events are divided into routes, which open one after the other. What their maps draw for that,
// besides the quests, stands in one table.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/List.h"

namespace Master {
struct RizuzuzMultiRouteParameter;
}

namespace RizuzuzRoutes {

using Type = RizuzuzDefine::eMultiRouteParamType;
using Rows = List<Ref<const Master::RizuzuzMultiRouteParameter>>;

Rows RowsOf(Type type, const List<int>& quests);   // that concern a map with these quests

// The route of a quest, from its first to its last one; -1 where it belongs to none
int FirstQuestOf(int questId);
int LastQuestOf(int questId);

bool IsRoadFrom(int questId);   // one is drawn from there
Ref<const Master::RizuzuzMultiRouteParameter> LargeIconOf(int questId);   // null: it is as small as the others

}
