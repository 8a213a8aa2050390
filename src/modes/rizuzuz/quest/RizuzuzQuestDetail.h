// The details of an event's quests. The dialog is that of all quests.
#pragma once

#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/quest/detail/QuestDetailInfo.h"

namespace Master {
struct RizuzuzQuest;
}

QuestDetailInfo DetailOf(const Master::RizuzuzQuest& quest);

namespace Dialogs {

// Whichever quest is looked at is the selected one: that is where QuestStart leads.
void OpenEventQuestDetail(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onClose,
                          Action<> onEdit, Action<> onSkip = nullptr, Action<> onDisabled = nullptr);

}
