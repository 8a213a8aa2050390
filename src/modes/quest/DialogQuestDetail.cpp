/*
 * Walks through a list of quests and has questDetail show the chosen one. The list and
 * selectQuestId are the whole state: InitSetting fills them, and Turn moves the id one place and
 * shows the quest anew. The arrows are bound once in Init.
 */
#include "modes/quest/DialogQuestDetail.h"

#include "modes/quest/PartsQuestDetail.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogQuestDetail, leftButton, rightButton, questDetail)

void DialogQuestDetail::Init()
{
    leftButton->onClick = {Bind(this, &DialogQuestDetail::Turn, -1)};
    rightButton->onClick = {Bind(this, &DialogQuestDetail::Turn, 1)};
}

void DialogQuestDetail::InitSetting(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onEdit,
                                    Action<> onSkip)
{
    questIndexList = questList;
    selectQuestId = questId;
    arrowCallback = std::move(onSideArrow);
    editCallback = std::move(onEdit);
    skipCallback = std::move(onSkip);
    ShowQuest();
}

void DialogQuestDetail::ShowQuest()
{
    int place = questIndexList.IndexOf(selectQuestId);
    // At the ends an arrow goes away: of three quests the first has no left one and the third no
    // right one. A single quest has neither.
    leftButton->SetActive(place > 0);
    rightButton->SetActive(place < questIndexList.Count() - 1);
    // The callbacks are copied, not moved, because every turn hands them on again.
    questDetail->Settings(selectQuestId, editCallback, skipCallback);
}

void DialogQuestDetail::Turn(int step)
{
    // The index isn't checked here; the hidden arrows keep it inside the list.
    selectQuestId = questIndexList[questIndexList.IndexOf(selectQuestId) + step];
    arrowCallback(selectQuestId);
    ShowQuest();
}

// Costs and tickets alone are refreshed; the quest itself stays as shown.
void DialogQuestDetail::NotifyChangeStamina() { questDetail->UpdateConsumeInfo(); }

void Dialogs::OpenQuestDetail(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onEdit,
                              Action<> onSkip)
{
    // The cast is to a reference, so it throws if the id belongs to another class. The quest is
    // set before Show.
    auto& dialog = dynamic_cast<DialogQuestDetail&>(*DialogManager::Instance()->Open(eDialogId::QUEST_DETAIL));
    dialog.InitSetting(questList, questId, std::move(onSideArrow), std::move(onEdit), std::move(onSkip));
    dialog.Show();
}
