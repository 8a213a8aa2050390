// The pictures of rewards and currencies of any kind. Where the kind is known, ResourceIcons.h has them.
#pragma once

#include "engine/base/Fields.h"

class Texture;
enum class eInventoryType : int;

namespace ResourceDefine {

// Sprites of the atlas "common"
NAMED_ENUM(eCommonAtlas, INVALID_VALUE = -1, DUNGEON_COIN, ARENA_COIN, GRAND_ARENA_COIN, MEMORY_PIECE,
           MEMORY_PIECE_COIN, HISEKI, GOLD, JEWEL, ROOM_COIN, COOP_COIN, IMG_COMMON_UNIT_BG, IMG_COMMON_UNIT_BG_DISABLE,
           IMG_JOB_SPRITE_NAME_01, IMG_JOB_SPRITE_NAME_02, IMG_JOB_SPRITE_NAME_03, IMG_COMMON_STAR_OFF,
           IMG_COMMON_STAR_ON, IMG_COMMON_POSITION_FRONT, IMG_COMMON_POSITION_MIDDLE, IMG_COMMON_POSITION_BACK,
           IMG_COMMON_BATTLESTYLE_FRONT, IMG_COMMON_BATTLESTYLE_MIDDLE, IMG_COMMON_BATTLESTYLE_BACK,
           IMG_COMMON_STAR_LARGE_OFF, IMG_COMMON_STAR_LARGE_ON, TICKET, TICKET_10, SKIP_TICKET, COUNTUP, COUNTDOWN,
           COUNTER_STOP_COIN)
std::string Name(eCommonAtlas sprite);                  // empty for those without a sprite
eCommonAtlas CommonAtlasByCurrencyId(int currencyId);   // INVALID_VALUE for no currency

// Of any kind of reward; null where there is none. The rarity is a unit's, and an invalid piece of equipment is grey.
Ref<Texture> GetRewardIconTexture(int rewardId, eInventoryType rewardType, int rarity = 1, bool isInvalid = false);
Ref<Texture> LoadRewardItemIconTexture(int rewardId);
int CalcRewardIconId(int itemId);                           // some items share a picture
int ShownCurrencyId(int rewardId);                          // free ones look like those that were paid for
eInventoryType GetResourceTypeFromRewardId(int rewardId);   // Equip or Item
int GetResourceTypeFromItemType(int rewardId);              // an eItemType; -1 for no item

}
