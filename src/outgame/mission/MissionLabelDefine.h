// What a mission is about: the sign and the word on its plate.
#pragma once

#include "engine/base/Fields.h"

enum class eTextId : int;

namespace MissionLabelDefine {

// Mission tables name them in category_icon.
NAMED_ENUM(eMissionCategory,
    PLAYERLV = 101, CLEARRANK, RANK, TUTORIAL, LINK, LOGIN, VOTE,
    QUEST = 200, MAINQUEST, TRAINING_QUEST, COOP, DUNGEON, ARENA, BALENA, PALENA, TOWER, UNIQUE_EQUIP,
    CHARA = 301, REINFORCE, SKILL, EQUIPMENT, ROOM,
    GACHA = 401, SHOP, JEWEL_BUY, GOLD_BUY,
    CLAN = 501,
    EVENT = 601, STORY)

const Dictionary<eMissionCategory, eTextId>& MissionLabelDic();

}
