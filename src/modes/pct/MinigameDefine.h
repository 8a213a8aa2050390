// The small games of story events.
#pragma once

#include "engine/base/Dictionary.h"
#include "ui/screen/ViewDefine.h"

namespace MinigameDefine {

enum class eMinigameScheme : int { PCT = 1001 };
enum class eMinigameUnlockType : int { STORY_VIEWED = 1, QUEST_CLEARED };

inline const Dictionary<eMinigameScheme, eViewId> MinigameViewDic{{eMinigameScheme::PCT, eViewId::MINIGAME_PCT_TOP}};
eViewId ViewOfEvent(int eventId);   // NONE: it has none that this version knows

constexpr int PCT_BG_ID = 500600;   // the kitchen
constexpr const char* PCT_SE_SHEET_NAME = "se_10006500";

}
