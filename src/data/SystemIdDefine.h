// What hangs on the game's features: the kinds of areas, names and icons.
#pragma once

#include "data/eSystemId.h"

enum class eMissionStatusType : int;
enum class eTextId : int;

namespace SystemIdDefine {

// A thousandth of an area's id, but for the last two.
NAMED_ENUM(AreaType,
    NONE, NORMAL = 11, HARD = 12, UNIQUE_EQUIP = 18, RIZUZUZ_NORMAL = 100, RIZUZUZ_HARD = 200, RUPEE = 21001, EXP = 21002)

constexpr int AREA_ID_DEFAULT_MIN = 11001;
constexpr int AREA_ID_DEFAULT_MAX = 11999;
constexpr int AREA_ID_ELITE_MIN = 12001;
constexpr int AREA_ID_ELITE_MAX = 12999;
constexpr int AREA_ID_UNIQUE_EQUIP = 18001;
constexpr int AREA_ID_RUPEE = 21001;
constexpr int AREA_ID_EXP = 21002;

// The names of the features. Some have none, others share one.
const Dictionary<eSystemId, eTextId>& SystemIdTextDictionary();

NAMED_ENUM(eMultiLobbyType, ALL = 1, GUILD)

// How a unit's weapon sounds, and how it moves with it in battle
NAMED_ENUM(eWeaponSeType,
    DEFAULT, KNUCKLE, SHORTSWORD, AX, SWORD, LONGSWORD, SPEAR, WAND, ARROW, DAGGER, LONGSWORD_2, SCRATCH_1, SCRATCH_2,
    HAMMER, BITE, COMMON_SMALL, COMMON_LARGE, EXPLOSION, WAND_KIMONO = 21, SWORD_KIMONO, NO_WAND_WITCH)
NAMED_ENUM(eWeaponMotionType,
    DEFAULT, KNUCKLE, SHORTSWORD, AX, SWORD, LONGSWORD, SPEAR, WAND, ARROW, DAGGER, LONGSWORD_2, WAND_KIMONO = 21,
    SWORD_KIMONO, NO_WAND_WITCH)

// The unlock icon of a feature is that of another one.
extern const Dictionary<eSystemId, eSystemId> ContentReleaseIconDictionary;

// Where the material for another star comes from
extern const Dictionary<eSystemId, eTextId> SystemIdTextForRarityUpDictionary;

eSystemId ShopOfLineup(int lineupGroupSetId);          // INVALID_VALUE for none
int OrderOfMissionStatus(eMissionStatusType status);   // in lists, the first is 0

}
