// Keeps those events of a battle that the server wants to be told, and writes them down for it.
#pragma once

#include "battle/BattleLog.h"

struct BattleLogType;

class BattleLogRecorder : public Object {
public:
    void Record(BattleLog& log, const BattleLogType& wanted);   // from now on
    bool IsRecording() const { return !recordedTypes.IsEmpty(); }
    std::string ToCsv() const;   // a line for each event
    std::string earlier;         // of battles that belong to this one, and came before it

private:
    void Append(const BattleLogData& event);

    List<eBattleLogType> recordedTypes;
    std::vector<BattleLogData> events;
};
