// Missions of story events, whom they bring, and what is given for each day of the chosen one.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Object.h"

namespace Master {
struct RizuzuzUnlockUnitCondition;
}

namespace RizuzuzUtility {

int CalcRizuzuzMissionProgress(int missionId);   // how much is still missing; below 0: it was done more than that
bool IsExistRizuzuzEmblemMission(int eventId);   // now

// Units that join who has done one of the event's missions
Ref<const Master::RizuzuzUnlockUnitCondition> GetEventUnlockUnitConditionData(int eventId, int unitId);   // may be null
inline bool IsEventUnlockUnit(int eventId, int unitId)
{
    return bool(GetEventUnlockUnitConditionData(eventId, unitId));
}

void ExecLoginBonus(Action<> onEnd);   // once for each answer of the server; then the missions' news

}
