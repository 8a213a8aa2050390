// What the chat shows of a battle, whatever its kind: a title, how it ended, and each fight with both parties.
#pragma once

#include "outgame/clan/battlelog/ClanChatBattleLog.h"

#include <optional>

struct BattleLogCard {
    struct Fight {
        List<ClanChatUnitData> party = {}, enemies = {};
        List<int> enemyColors = {};     // of each, where a mode gives them some
        bool marksDead = false, isEnemyShadow = false;
        std::optional<bool> isWon = {}; // empty where it isn't about that
        std::optional<int> damage = {};
        std::optional<bool> isAuto = {};   // fought by itself alone
        bool wasFought = true;          // or all was decided before
    };

    std::string title, name;   // of the kind of battle, and where or against whom it was
    std::optional<bool> isWon;
    List<Fight> fights;
    int stars = -1;            // of a quest
    bool canCopy = false;      // its party can be saved

    // Empty when it names a quest or unit that nobody knows
    static std::optional<BattleLogCard> Of(const ClanChatBattleLogBase& log);
};
