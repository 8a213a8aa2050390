// What questions tell of prices and possessions, in the same words everywhere. A row has one side or two, such as what
// something takes and how much of that there is:
//
//     param->SetCommonParam(PartsDialogCommonItems::USE_JEWEL, price, jewels);     Takes jewels 50   Jewels 1,200
//
// A new one is a line in the table.
#pragma once

#include "ui/util/RewardIcons.h"

enum class eTextId : int;

namespace PartsDialogCommonItems {

// In the order of the table
enum PlateType {
    RARITY, RANK, SKILL, LOVE, LEVEL, PIECE, GOLD, USE_JEWEL, STAMINA, CHALLENGEABLE_NUM, QUEST_TICKET, USE_CHARGE_JEWEL,
    GACHA_TICKET, GACHA_TICKET_10, PIECE_HISEKI, DONATION_TODAY, GET_ROOM_COIN, BOSS_TICKET, ROOM_STORAGE,
    ROOM_STORAGE_MAX, EXTENSION, SKILL_LEVEL, TOTAL_JEWEL, CHARGE_JEWEL, FREE_JEWEL, TOTAL_GOLD, CHARGE_GOLD, FREE_GOLD,
    TEAM_LEVEL, USER_NAME, CHARGE_STAMINA, POSSESION_JEWEL, BATTLE_LIMIT, CLAN_LEADER, JOIN_CONDITION, MEMBER_COUNT,
    UNIT_POWER, POSSESSION_NUM, LIKE_NUM, GACHA_EXCHANGE_POINT, REMAIN_TRAINING_PACK_BY_PURCHASE, MAX
};

struct RowSetting {
    struct Side {
        eTextId label{};
        ResourceDefine::eCommonAtlas icon = ResourceDefine::eCommonAtlas::INVALID_VALUE;   // before the value
    };
    PlateType type;
    Side first, second = {};   // without a label it has only one side
};
const RowSetting& SettingOf(PlateType type);

}
