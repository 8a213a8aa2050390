// Sends the log of a battle to the server, after its result.
#pragma once

#include "data/BaseReceiveParam.h"

struct SendBattleLogCsvPostParam {
    void Fields(FieldList& list);

    int battleLogId;
    int frameRate;
    std::string battleLog;   // as CSV text
    int systemId;            // the kind of battle
};
struct SendBattleLogCsvReceiveParam : BaseReceiveParam {};
