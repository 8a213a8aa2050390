// What happens to the player, for those who show it or go by it. His state tells, and doesn't know who hears:
//
//     PlayerEvents::OnChange(eChange::TEAM_LEVEL);
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

class UserData;
struct MissionNotice;

namespace PlayerEvents {

enum class eChange {
    CURRENCY,   // gold and coins
    JEWEL, STAMINA, TEAM_LEVEL, FAVORITE, PRESENT_COUNT, PRESENT_ADDED, STORY, FREE_GACHA,
};
inline Action<eChange> OnChange;   // the view manager hears it, in ui/screen/ViewNotices.cpp

// Missions hear these, in outgame/mission/RegisterMission.cpp.
inline Action<UserData&> OnBegin;   // another player, or the same one anew
inline Action<const List<MissionNotice>&> OnMissionNotice;   // it came with an answer

}
