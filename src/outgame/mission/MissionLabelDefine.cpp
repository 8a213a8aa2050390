/*
 * Gives the text id of the label for a mission category. The table has one row for each value of
 * eMissionCategory and is handed out by reference, so callers share it and nobody copies it.
 */
#include "outgame/mission/MissionLabelDefine.h"

#include "core/text/TextId.h"

const Dictionary<MissionLabelDefine::eMissionCategory, eTextId>& MissionLabelDefine::MissionLabelDic()
{
    using enum eMissionCategory;
    // Built on the first call and kept until the program ends, so the returned reference stays
    // valid. The categories have gaps, VOTE being 107 and QUEST 200, so a number from a table need
    // not have a row. A new category needs its row here.
    static const Dictionary<eMissionCategory, eTextId> labels = {
        {PLAYERLV, eTextId::PLAYER_LEVEL},
        {CLEARRANK, eTextId::CLEAR_RANK},
        {RANK, eTextId::RANK},
        {TUTORIAL, eTextId::TUTORIAL},
        {LINK, eTextId::LINK},
        {LOGIN, eTextId::COMMON},
        {VOTE, eTextId::VOTE_MISSION_CATEGORY_NAME},
        {QUEST, eTextId::QUEST},
        {MAINQUEST, eTextId::MAIN_QUEST},
        {TRAINING_QUEST, eTextId::TRAINING_QUEST},
        {COOP, eTextId::COOP},
        {DUNGEON, eTextId::DUNGEON},
        {ARENA, eTextId::ARENA},
        {BALENA, eTextId::B_ARENA},
        {PALENA, eTextId::TAB_GRAND_ARENA_SHOP},
        {TOWER, eTextId::TOWER},
        {UNIQUE_EQUIP, eTextId::UNIQUE_EQUIP_QUEST},
        {CHARA, eTextId::UNIT},
        {REINFORCE, eTextId::REINFORCE_LABEL},
        {SKILL, eTextId::SKILL_LABEL},
        {EQUIPMENT, eTextId::EQUIP_LABEL},
        {ROOM, eTextId::ROOM},
        {GACHA, eTextId::GACHA},
        {SHOP, eTextId::SHOP},
        {JEWEL_BUY, eTextId::BUY_JEWEL},
        {GOLD_BUY, eTextId::DIALOG_CHARGE_CONTENTS_TITLE_GOLD},
        {CLAN, eTextId::CLAN},
        {EVENT, eTextId::EVENT},
        {STORY, eTextId::STORY},
    };
    return labels;
}
