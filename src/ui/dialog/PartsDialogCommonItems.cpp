/*
 * Holds a fixed table with the labels and icons for each kind of row and hands out one entry by
 * its PlateType. The enum value itself is the index, so there is no search. That works only while
 * table and enum have the same order and length, which is checked at compile time.
 */
#include "ui/dialog/PartsDialogCommonItems.h"

#include "core/text/TextId.h"

// The type must be a real row: MAX is only the count and lies one past the end. The reference
// stays valid for good, because the table is static.
const PartsDialogCommonItems::RowSetting& PartsDialogCommonItems::SettingOf(PlateType type)
{
    using Text = eTextId;
    using Icon = ResourceDefine::eCommonAtlas;
    // Left out parts take their defaults: RANK has no second side and no icon, GOLD has two sides
    // with an icon each. Some rows differ in one side only: USE_JEWEL and USE_CHARGE_JEWEL share
    // the first and compare it with different possessions.
    static constexpr RowSetting ROWS[] = {
        {RARITY, {Text::REQUIRED_NUM, Icon::IMG_COMMON_STAR_ON}, {Text::POSSESSED_GOLD, Icon::IMG_COMMON_STAR_ON}},
        {RANK, {Text::MASTERY_RANK_LABEL}},
        {SKILL, {Text::SKILL_LABEL}},
        {LOVE, {Text::NEED_LOVE_RANK}, {Text::LOVE_RANK_LABEL}},
        {LEVEL, {Text::CURRENT_LEVEL_LABEL}, {Text::AFTER_REINFORCE_LEVEL_LABEL}},
        {PIECE, {Text::USE_UNIT_MATERIAL_LABEL}, {Text::UNIT_MATERIAL}},
        {GOLD, {Text::CONSUMPTION_GOLD, Icon::GOLD}, {Text::GOLD, Icon::GOLD}},
        {USE_JEWEL, {Text::CONSUMPTION_JEWEL, Icon::JEWEL}, {Text::JEWEL, Icon::JEWEL}},
        {STAMINA, {Text::DIALOG_QUEST_DETAIL_CONSUMPTION_STAMINA}, {Text::STAMINA}},
        {CHALLENGEABLE_NUM, {Text::DIALOG_CONSUMPTION_CHALLENGEABLE_NUM}, {Text::REMAINING_TRY_TIMES}},
        {QUEST_TICKET, {Text::CONSUMPTION_TICKET, Icon::SKIP_TICKET}, {Text::TICKET, Icon::SKIP_TICKET}},
        {USE_CHARGE_JEWEL, {Text::CONSUMPTION_JEWEL, Icon::JEWEL}, {Text::PAID_JEWEL}},
        {GACHA_TICKET, {Text::CONSUMPTION_TICKET}, {Text::TICKET, Icon::TICKET}},
        {GACHA_TICKET_10, {Text::CONSUMPTION_TICKET}, {Text::TICKET, Icon::TICKET_10}},
        {PIECE_HISEKI, {Text::REQUIRED_NUM, Icon::MEMORY_PIECE}, {Text::EXTRA_COIN, Icon::HISEKI}},
        {DONATION_TODAY, {Text::NOW_DONATION_TITLE}, {Text::TODAY_DONATION_TITLE}},
        {GET_ROOM_COIN, {Text::GET_ROOM_COIN}, {Text::ROOM_COIN, Icon::ROOM_COIN}},
        {BOSS_TICKET, {Text::RIZUZUZ_USE_BOSS_TICKET_IN_SKIP}, {Text::RIZUZUZ_BOSS_TICKET_IN_SKIP}},
        {ROOM_STORAGE, {Text::ROOM_STORAGE_NUM}},
        {ROOM_STORAGE_MAX, {Text::ROOM_STORAGE_MAX_NUM}},
        {EXTENSION, {Text::ROOM_STORAGE_EXTENSION_NUM}},
        {SKILL_LEVEL, {Text::SKILL_LEVEL_LABEL}},
        {TOTAL_JEWEL, {Text::ALL_JEWEL, Icon::JEWEL}},
        {CHARGE_JEWEL, {Text::PAID_JEWEL, Icon::JEWEL}},
        {FREE_JEWEL, {Text::FREE_JEWEL, Icon::JEWEL}},
        {TOTAL_GOLD, {Text::TOTAL_GOLD, Icon::GOLD}},
        {CHARGE_GOLD, {Text::PAID_GOLD, Icon::GOLD}},
        {FREE_GOLD, {Text::FREE_GOLD, Icon::GOLD}},
        {TEAM_LEVEL, {Text::TEAM_LEVEL}},
        {USER_NAME, {Text::USER_NAME}},
        {CHARGE_STAMINA, {Text::CHARGE_STAMINA_AMOUNT_LABEL}},
        {POSSESION_JEWEL, {Text::POSSESSION_JEWEL, Icon::JEWEL}},
        {BATTLE_LIMIT, {Text::REMAINING_TRY_TIMES}},
        {CLAN_LEADER, {Text::CLAN_LEADER}},
        {JOIN_CONDITION, {Text::JOINING_CONDITION}},
        {MEMBER_COUNT, {Text::MEMBER_NUM}},
        {UNIT_POWER, {Text::BATTLE_POWER}},
        {POSSESSION_NUM, {Text::TITLE_POSESSION}},
        {LIKE_NUM, {Text::ROOM_LIKE_PEOPLE}},
        {GACHA_EXCHANGE_POINT, {Text::POSSESSION_GACHA_EXCHANGE_POINT}},
        {REMAIN_TRAINING_PACK_BY_PURCHASE, {Text::REMAIN_LIFETIME}},
    };
    // Keeps the build from passing with a row out of place. If SKILL and LOVE were swapped,
    // ROWS[2] would hold LOVE, which is 3, and the check would fail. An enum value without a row
    // doesn't compile either, as the loop would then meet a wrong type or read past the end.
    static_assert([] {
        for (int i = 0; i < MAX; i++)
            if (ROWS[i].type != i)
                return false;
        // The loop stops at MAX, so a surplus row at the end is noticed only by the size.
        return std::size(ROWS) == MAX;
    }());
    return ROWS[type];
}
