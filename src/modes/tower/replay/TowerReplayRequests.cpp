/*
 * Lists the fields each request and answer carries and defines the three calls; the report
 * inherits its fields from the replay.
 */
#include "modes/tower/replay/TowerReplayRequests.h"

#include "data/UnitData.h"
#include "network/Api.h"

FIELDS(TowerReplayListPostParam, questId, fps, teamLevel)
FIELDS(TowerReplayListReceiveParam, ReplayList)
FIELDS(TowerReplayPostParam, questId, fps, encKey)
FIELDS(TowerReplayReceiveParam, SeedList, PartyStatusList, PartyList, VersusUserUnit)

DEFINE_API(TowerReplayList)
DEFINE_API(TowerReplay)
DEFINE_API(TowerReplayReport)
