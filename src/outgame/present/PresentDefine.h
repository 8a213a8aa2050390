// Where received rewards of each kind are of use: the screens that the result of a present leads to.
#pragma once

#include "engine/base/Fields.h"

enum class eTextId : int;
enum class eViewId : int;

namespace PresentDefine {

constexpr int ONE_ADDITIONAL = 1;

NAMED_ENUM(eReceiptType,
    INVALID_TYPE = -1, ENHANCED_POTION, REFININIG_STONE, TREASURE_BOX, SKIP_TICKET, GACHA_TICKET, ROOM_ITEM,
    ROOM_GIFT_ITEM, MEMORY_PIECE, EQUIPMENT, EQUIPMENT_PIECE, EQUIPMENT_DESIGN, GOLD, JEWEL, TEAM_EXP, STAMINA,
    DUNGEON_COIN, ARENA_COIN, GRAND_ARENA_COIN, COOPERATION_COIN, ROOM_COIN, EXTRA_COIN)

struct PresentResultActionData {
    bool IsSlideAnimation;     // the button slides out
    bool IsDoubleChangeView;   // to two buttons
    eViewId firstViewId;
    eTextId firstTextId;
    eViewId secondViewId;
    eTextId secondTextId;
};
extern const Dictionary<eReceiptType, PresentResultActionData> PresentResultDic;   // others lead nowhere

}
