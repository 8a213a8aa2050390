// The messages of presents: the words come from gift_message, the numbers in them from the server.
#pragma once

#include "engine/base/Fields.h"

// What the number of a message stands for.
NAMED_ENUM(eMessageParameterType,
    NONE, LOGIN_BONUS_NAME, LOGIN_BONUS_DAY, GACHA_NAME, SYSTEM_ID_NAME, ARENA_RANKING_RANK, GRAND_ARENA_RANKING_RANK,
    CLAN_BATTLE_PERIOD_RANK, CLAN_BATTLE_TOTAL_RANK, MISSION_NAME, CLAN_BATTLE_ID, CLAN_BATTLE_PERIOD, EVENT_GACHA_NAME,
    EVENT_NAME, EVENT_QUEST_DIFFICULTY, EVENT_BOSS_NAME, LOGIN_BONUS_LOTTERY_NAME, ANNIVERSARY_LOGIN_BONUS)

namespace GiftMessage {

// Empty for a message that the table lacks, as is whatever it names that doesn't exist.
std::string MakeMassage(int messageTypeId, const List<int>& parameters);

}
