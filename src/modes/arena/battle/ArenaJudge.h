// Who wins between two parties: their battle is fought without a screen, and ends as it does on every player's device.
#pragma once

#include "data/UnitRecords.h"

struct UnitDamageInfo;

struct ArenaCase {
    void Fields(FieldList& list);

    int Seed = 0;
    int Attacker = 0, Defender = 0;   // their viewer ids
    List<Shared<UnitData>> Party, Opponents;
};

struct ArenaVerdict {
    void Fields(FieldList& list);

    bool IsWon = false;                     // by who attacked
    int RemainTime = 0;                     // in milliseconds
    List<Shared<UnitDamageInfo>> Damages;   // the attacker's first, as in the next
    List<UnitHpInfo> Units;
};

ArenaVerdict JudgeArenaBattle(const ArenaCase& battle);
