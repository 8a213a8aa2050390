/*
 * Holds the lookup tables from a feature to its name, to the feature whose unlock icon it borrows
 * and to the name shown as a source of material, and two small conversions beside them. The tables
 * are constant and independent of each other, so the same feature can have a different text in
 * each. The conversions use no table: one takes a shop out of a lineup's id by arithmetic, the
 * other turns a mission's status into a sort key.
 */
#include "data/SystemIdDefine.h"

#include "core/text/TextId.h"
#include "data/MissionDefine.h"

#include <algorithm>

// The table is built at the first call and then shared, so it can be used even while other static
// objects are being initialised. The two dictionaries below are plain globals and don't give that
// guarantee.
const Dictionary<eSystemId, eTextId>& SystemIdDefine::SystemIdTextDictionary()
{
    // NONE marks a feature that is known but has no name, such as UNIT_EQUIP. That differs from
    // having no entry at all, as with INVALID_VALUE, so a caller has to reckon with both.
    static const Dictionary<eSystemId, eTextId> texts{
        {eSystemId::ERROR, eTextId::NONE},
        {eSystemId::NORMAL_QUEST, eTextId::MAIN_QUEST},
        {eSystemId::HARD_QUEST, eTextId::MAIN_QUEST},
        {eSystemId::SPECIAL_QUEST, eTextId::TRAINING_QUEST},
        {eSystemId::EXPEDITION_QUEST, eTextId::DUNGEON},
        {eSystemId::COOP_QUEST, eTextId::COOP},
        {eSystemId::STORY_QUEST, eTextId::QUEST},
        {eSystemId::CLAN_BATTLE, eTextId::CLAN_BATTLE},
        {eSystemId::TOWER, eTextId::TOWER},
        {eSystemId::UNIQUE_EQUIPMENT, eTextId::UNIQUE_EQUIP_QUEST},
        {eSystemId::NORMAL_SHOP, eTextId::SHOP},
        {eSystemId::ARENA_SHOP, eTextId::SHOP},
        {eSystemId::GRAND_ARENA_SHOP, eTextId::SHOP},
        {eSystemId::EXPEDITION_SHOP, eTextId::SHOP},
        {eSystemId::CLAN_BATTLE_SHOP, eTextId::SHOP},
        {eSystemId::LIMITED_SHOP, eTextId::SHOP},
        {eSystemId::MEMORY_PIECE_SHOP, eTextId::SHOP},
        {eSystemId::GOLD_SHOP, eTextId::PRESENT_GOLD_SHOP_TEXT},
        {eSystemId::NORMAL_GACHA, eTextId::NORMAL_GACHA_TITLE},
        {eSystemId::RARE_GACHA, eTextId::GACHA},
        {eSystemId::FESTIVAL_GACHA, eTextId::GACHA},
        {eSystemId::START_DASH_GACHA, eTextId::GACHA},
        {eSystemId::LEGEND_GACHA, eTextId::GACHA},
        {eSystemId::NORMAL_ARENA, eTextId::BATTLE_ARENA},
        {eSystemId::GRAND_ARENA, eTextId::GRAND_ARENA},
        {eSystemId::UNIT_EQUIP, eTextId::NONE},
        {eSystemId::UNIT_LVUP, eTextId::DIALOG_CONFIRM_LV_UP_TITLE},
        {eSystemId::UNIT_SKILL_LVUP, eTextId::SKILL_REINFORCE_TITLE},
        {eSystemId::UNIT_RARITY_UP, eTextId::NONE},
        {eSystemId::UNIT_STATUS, eTextId::UNIT_DETAIL_TITLE},
        {eSystemId::UNIT_EQUIP_ENHANCE, eTextId::EQUIP_ENHANCE},
        {eSystemId::EQUIPMENT_DONATION, eTextId::EQUIPMENT_DONATION},
        {eSystemId::UNIT_GET, eTextId::GET_UNIT_TITLE},
        {eSystemId::ROOM_1F, eTextId::ROOM},
        {eSystemId::ROOM_2F, eTextId::ROOM},
        {eSystemId::ROOM_3F, eTextId::ROOM},
        {eSystemId::CLAN, eTextId::CLAN},
        {eSystemId::STORY, eTextId::PRESENT_STORY},
        {eSystemId::DATA_LINK, eTextId::VIEW_MENU_TOP_DATA},
        {eSystemId::RIZUZUZ_TOP, eTextId::STORY_EVENT},
        {eSystemId::RIZUZUZ_NORMAL_QUEST, eTextId::RIZUZUZ_EVENT_QUEST},
        {eSystemId::RIZUZUZ_HARD_QUEST, eTextId::RIZUZUZ_EVENT_QUEST},
    };
    return texts;
}

// One lookup gives the final icon: ARENA_SHOP leads to NORMAL_ARENA, which leads to itself. Don't
// follow the result a second time, as CLAN and LIMITED_SHOP are results here but not keys.
const Dictionary<eSystemId, eSystemId> SystemIdDefine::ContentReleaseIconDictionary{
    {eSystemId::NORMAL_ARENA, eSystemId::NORMAL_ARENA},
    {eSystemId::ARENA_SHOP, eSystemId::NORMAL_ARENA},
    {eSystemId::GRAND_ARENA, eSystemId::GRAND_ARENA},
    {eSystemId::GRAND_ARENA_SHOP, eSystemId::GRAND_ARENA},
    {eSystemId::EXPEDITION_QUEST, eSystemId::EXPEDITION_QUEST},
    {eSystemId::EXPEDITION_SHOP, eSystemId::EXPEDITION_QUEST},
    {eSystemId::COOP_QUEST, eSystemId::COOP_QUEST},
    {eSystemId::CLAN_BATTLE_SHOP, eSystemId::CLAN},
    {eSystemId::UNIQUE_EQUIPMENT, eSystemId::UNIQUE_EQUIPMENT},
    {eSystemId::NORMAL_SHOP, eSystemId::LIMITED_SHOP},
    {eSystemId::GOLD_SHOP, eSystemId::LIMITED_SHOP},
    {eSystemId::MEMORY_PIECE_SHOP, eSystemId::LIMITED_SHOP},
};

// A shop goes by the place it belongs to, where the table of names would just say SHOP: ARENA_SHOP
// gives BATTLE_ARENA. The clan battle and its shop both go by the clan.
const Dictionary<eSystemId, eTextId> SystemIdDefine::SystemIdTextForRarityUpDictionary{
    {eSystemId::NORMAL_ARENA, eTextId::BATTLE_ARENA},
    {eSystemId::ARENA_SHOP, eTextId::BATTLE_ARENA},
    {eSystemId::GRAND_ARENA, eTextId::GRAND_ARENA},
    {eSystemId::GRAND_ARENA_SHOP, eTextId::GRAND_ARENA},
    {eSystemId::EXPEDITION_QUEST, eTextId::DUNGEON},
    {eSystemId::EXPEDITION_SHOP, eTextId::DUNGEON},
    {eSystemId::COOP_QUEST, eTextId::COOP},
    {eSystemId::CLAN_BATTLE_SHOP, eTextId::CLAN},
    {eSystemId::CLAN, eTextId::CLAN},
    {eSystemId::CLAN_BATTLE, eTextId::CLAN},
    {eSystemId::MEMORY_PIECE_SHOP, eTextId::EXTRA_COIN},
};

// 1201001 is the normal shop's, 1206001 the limited shop's.
eSystemId SystemIdDefine::ShopOfLineup(int lineupGroupSetId)
{
    // The thousands less 1000 are the shop's number as a feature: 1206001 / 1000 is 1206, which
    // leaves 206.
    int shop = lineupGroupSetId / 1000 - 1000;
    // The last three digits must be 001, so 1201002 is no shop, and neither is 0, which leaves
    // -1000. Both ends of the range count. The cast below checks nothing, so the numbers from
    // NORMAL_SHOP to LIMITED_SHOP have to belong to shops without a gap.
    bool isShop = lineupGroupSetId % 1000 == 1 && shop >= static_cast<int>(eSystemId::NORMAL_SHOP) &&
                  shop <= static_cast<int>(eSystemId::LIMITED_SHOP);
    return isShop ? eSystemId(shop) : eSystemId::INVALID_VALUE;
}

// The key is the place in ORDER, so rewards that can be received come first with 0 and missions
// whose time is over come last with 3. To sort differently, move the entries; the enum's own
// values play no part.
int SystemIdDefine::OrderOfMissionStatus(eMissionStatusType status)
{
    constexpr eMissionStatusType ORDER[] = {eMissionStatusType::EnableReceive, eMissionStatusType::NoClear,
                                            eMissionStatusType::AlreadyReceive, eMissionStatusType::ChallengePeriodEnd};
    // A status that isn't listed makes find return the end, which gives 4 and sorts it behind all
    // the others.
    return static_cast<int>(std::find(std::begin(ORDER), std::end(ORDER), status) - ORDER);
}
