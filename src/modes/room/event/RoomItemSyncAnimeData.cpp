/*
 * Names the fields of the asset and of its nested types, and counts a role in a pattern.
 */
#include "modes/room/event/RoomItemSyncAnimeData.h"

FIELDS(RoomItemSyncAnimeData, syncAnimeId, cueSheetName, Optional(cueSheetNameHash), Optional(fadeOutBgmTiming),
       playBgmTiming, Optional(bgmCueSheetName), Optional(bgmCueName), Optional(effectIdList), animeParamList,
       patternList)
FIELDS(RoomItemSyncAnimeData::PatternParam, pattern)
FIELDS(RoomItemSyncAnimeData::RoomSyncAnimeParam, personalAnimeArray, Optional(randomAnimeCount),
       Optional(randomWeightTotal), animeParamList)

int RoomItemSyncAnimeData::PatternParam::Count(int role) const
{
    int count = 0;
    // Each match adds 1: in the pattern 0, 1, 1 role 1 counts 2.
    for (int other : pattern)
        count += other == role;
    return count;
}
