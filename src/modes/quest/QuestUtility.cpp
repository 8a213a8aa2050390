#include "modes/quest/QuestUtility.h"

#include "modes/quest/QuestDefine.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

std::string QuestUtility::CreateMainQuestName(int questId)
{
    eTextId difficulty =
        QuestDefine::IsNormalQuest(questId) ? eTextId::QUEST_DIFFICULTY_NORMAL : eTextId::QUEST_DIFFICULTY_HARD;
    return ConstText::Format(eTextId::MAIN_QUEST_NAME_FORMAT, QuestDefine::QuestIdToAreaNumber(questId),
                             QuestDefine::QuestIdToQuestNumber(questId), ConstText::Name(difficulty));
}
