/*
 * Builds the table from a kind of reward to the buttons shown with its result, once at program
 * start. Kinds without an entry, such as ARENA_COIN or EXTRA_COIN, have no screen to go to, so a
 * lookup must allow for a miss.
 */
#include "outgame/present/PresentDefine.h"

#include "core/text/TextId.h"
#include "ui/screen/ViewDefine.h"

using PresentDefine::eReceiptType;

const Dictionary<eReceiptType, PresentDefine::PresentResultActionData> PresentDefine::PresentResultDic = [] {
    // Groups the kinds that share one screen; it serves only to fill the table.
    struct Target {
        eViewId view;
        eTextId text;
        List<eReceiptType> types;
    };
    Dictionary<eReceiptType, PresentResultActionData> table;
    // Each kind gets an entry of its own with one button: EQUIPMENT becomes {true, false,
    // UNIT_TOP, UNIT, NONE, NONE}. A kind may stand in one group only.
    for (const Target& target :
         {Target{eViewId::UNIT_TOP, eTextId::UNIT,
                 {eReceiptType::ENHANCED_POTION, eReceiptType::REFININIG_STONE, eReceiptType::MEMORY_PIECE,
                  eReceiptType::EQUIPMENT, eReceiptType::EQUIPMENT_PIECE, eReceiptType::EQUIPMENT_DESIGN}},
          Target{eViewId::MENU_ITEM_LIST, eTextId::ITEM,
                 {eReceiptType::TREASURE_BOX, eReceiptType::TEAM_EXP, eReceiptType::STAMINA}},
          Target{eViewId::QUEST_TOP, eTextId::QUEST, {eReceiptType::SKIP_TICKET}},
          Target{eViewId::GACHA_TOP, eTextId::GACHA, {eReceiptType::GACHA_TICKET}},
          Target{eViewId::ROOM_TOP, eTextId::ROOM,
                 {eReceiptType::ROOM_ITEM, eReceiptType::ROOM_GIFT_ITEM, eReceiptType::ROOM_COIN}}})
        for (eReceiptType type : target.types)
            table.Add(type, {true, false, target.view, target.text, eViewId::NONE, eTextId::NONE});
    // The shop opens over the screen.
    for (eReceiptType type : {eReceiptType::GOLD, eReceiptType::JEWEL})
        table.Add(type, {true, true, eViewId::NONE, eTextId::SHOP, eViewId::GACHA_TOP, eTextId::GACHA});
    return table;
}();
