// What is still to be shown of the chosen event. Who brings something about reserves it here, and the event's screens show
// it once, also after a restart: a mark for each kind, and lists of scenes and of presents.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/List.h"

#include <functional>

namespace Master {
struct EventTopAdv;
struct RizuzuzPresent;
}

namespace RizuzuzUtility {

using RizuzuzDefine::eSaveType;
bool CheckRizuzuzSave(eSaveType type);
void SetRizuzuzSave(eSaveType type);
void SetRizuzuzSave(eSaveType type, int eventId);   // of any event
void ResetRizuzuzSave(eSaveType type);

// Scenes that the event's first screen plays before it comes, by their kinds
NAMED_ENUM(EventTopAdvType, BOSS_KILL_TOTAL = 1001, BOSS_KILL_NUM, LOGIN, UNIT_UNLOCK)
void AddEventTopAdvReserve(EventTopAdvType type, int value1, int value2 = 0, int value3 = 0);
void AddEventTopAdvReserve(EventTopAdvType type, const std::function<bool(const Master::EventTopAdv&)>& isMeant);
Ref<const Master::EventTopAdv> GetNextEventTopAdv();   // null: none
void DeleteEventTopAdvReserve(int eventTopAdvId);
void DeleteAllEventTopAdvReserves();   // also of other events

// Presents that the event's map hands over, each with a story
void AddPresentReserve(int presentId);
Ref<const Master::RizuzuzPresent> GetNextPresent();
void DeletePresentReserve(int presentId);

}
