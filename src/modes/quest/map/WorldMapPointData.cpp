/*
 * Defines Fields for the three types, naming each of their members.
 */
#include "modes/quest/map/WorldMapPointData.h"

FIELDS(ScrollOffsetData, rightOffset, leftOffset)
FIELDS(PointData, areaId, pos, iconType)
FIELDS(WorldMapPointData, DataList, HardDataList, ScrollOffsetDataList)
