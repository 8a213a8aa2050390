/*
 * Lists the script's fields as optional, so an entry may leave out what its kind doesn't need.
 */
#include "story/battle/StoryBattleData.h"

#include "data/BaseReceiveParam.h"

OPTIONAL_FIELDS(StoryBattleTimeLineData, dataType, Time, Id, SkillNum, ExitBattle)
OPTIONAL_FIELDS(StoryBattleVoiceTimeLineData, Time, UnitId, CueName, CueSheetName)
OPTIONAL_FIELDS(StoryBattleData, StartPosition, TimeLineData, IsUseVoiceTimeLine, VoiceTimeLineData)
