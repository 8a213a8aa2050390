/*
 * Gives the log request its fields and defines its API call.
 */
#include "modes/battle/BattleLogRequests.h"

#include "network/Api.h"

FIELDS(SendBattleLogCsvPostParam, battleLogId, frameRate, battleLog, systemId)

DEFINE_API(SendBattleLogCsv)
