/*
 * Gives the icon, text and colour of a difficulty from one table.
 */
#include "data/QuestDefine.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"

const QuestDefine::DifficultyLook& QuestDefine::LookOf(eDifficulty difficulty)
{
    // The difficulty's number is the index, so the rows must keep the enum's order. Being static,
    // the table outlives the returned reference.
    static const List<DifficultyLook> LOOKS{
        {"common_texticon_difficulty_normal", eTextId::DIFFICULTY_LARGE_NORMAL, eColor::DIFFICULTY_NORMAL},
        {"common_texticon_difficulty_hard", eTextId::DIFFICULTY_LARGE_HARD, eColor::DIFFICULTY_HARD},
        {"common_texticon_difficulty_veryhard", eTextId::DIFFICULTY_LARGE_VERY_HARD, eColor::DIFFICULTY_VERYHARD},
    };
    return LOOKS[static_cast<int>(difficulty)];
}
