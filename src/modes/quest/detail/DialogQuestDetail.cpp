/*
 * Holds the panel with a quest's details and moves it along a list of quests. The kind of battle
 * decides which panel is loaded, and the dialog passes its showing and hiding on to that panel.
 * Whoever opens it must go through InitSetting before Show, because the panel doesn't exist until
 * then and startShow uses it without asking. The callbacks given there are kept for the arrows and
 * for the closing.
 */
#include "modes/quest/detail/DialogQuestDetail.h"

#include "data/eBattleCategory.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogQuestDetail, leftButton, rightButton)

// What shows the quests of each kind of battle
constexpr struct {
    eBattleCategory category;
    eResourceId panel;
} PANELS[] = {
    {eBattleCategory::DUNGEON, eResourceId::PARTS_DUNGEON_DETAIL},
    {eBattleCategory::COOP, eResourceId::PARTS_COOP_QUEST_DETAIL},
    {eBattleCategory::CLAN_BATTLE, eResourceId::PARTS_CLAN_BATTLE_QUEST_DETAIL},
    {eBattleCategory::RIZUZUZ_BOSS_BATTLE, eResourceId::PARTS_RIZUZUZ_BOSS_QUEST_DETAIL},
    {eBattleCategory::RIZUZUZ_SPECIAL_BATTLE, eResourceId::PARTS_RIZUZUZ_BOSS_QUEST_DETAIL},
    {eBattleCategory::GLOBAL_RAID, eResourceId::PARTS_SEKAI_QUEST_DETAIL},
};

// Kinds without a row, such as QUEST, get the common panel PARTS_QUEST_DETAIL. The table is
// searched from the top, so the first row of a category counts.
static eResourceId PanelOf(eBattleCategory category)
{
    for (const auto& row : PANELS)
        if (row.category == category)
            return row.panel;
    return eResourceId::PARTS_QUEST_DETAIL;
}

void DialogQuestDetail::Init()
{
    // The bound number is the step through the list, back or forth by one.
    leftButton->onClick = {Bind(this, &DialogQuestDetail::onClickArrowButton, -1)};
    rightButton->onClick = {Bind(this, &DialogQuestDetail::onClickArrowButton, 1)};
}

void DialogQuestDetail::InitSetting(const List<int>& questList, int questId, eBattleCategory category,
                                    const QuestDetailCallbacks& given)
{
    questIndexList = questList;
    selectQuestId = questId;
    callbacks = given;
    // The panel has to be there before it gets its settings, and the list and the chosen quest
    // before the arrows are set.
    LoadPanel(PanelOf(category));
    questDetail->Settings(questId, callbacks);
    setArrowActive();
}

// The last one stays for the next quest of its kind.
void DialogQuestDetail::LoadPanel(eResourceId resource)
{
    // Relies on a Ref to a destroyed object testing as empty: that is what makes the next
    // condition load the new panel after a change of kind.
    if (questDetail && currentQuestDetailResourceId != resource)
        questDetail->sceneObject->Destroy();
    if (!questDetail)
        questDetail = resourceMgr->InstantiateAndGetComponent<PartsQuestDetailBase>(resource, MainObj());
    currentQuestDetailResourceId = resource;
    // One above the dialog, so that the panel isn't hidden behind it. It is set for a kept panel
    // too, as the dialog's depth may have changed since.
    questDetail->SetDepth(Depth() + 1);
}

void DialogQuestDetail::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    // The depth can be set before InitSetting has loaded a panel. LoadPanel then catches up on it.
    if (questDetail)
        questDetail->SetDepth(depth + 1);
}

// Quests outside of the list have none beside them.
void DialogQuestDetail::setArrowActive()
{
    // IndexOf gives -1 for a quest outside of the list. With three quests, place 0 shows just the
    // right arrow, place 1 both, and place 2 just the left one.
    int place = questIndexList.IndexOf(selectQuestId);
    leftButton->SetActive(place > 0);
    rightButton->SetActive(place >= 0 && place < questIndexList.Count() - 1);
}

void DialogQuestDetail::onClickArrowButton(int step)
{
    // There is no check of the range here. It holds because setArrowActive hides the arrow that
    // would lead out of the list, so it must run after each change of the quest.
    selectQuestId = questIndexList[questIndexList.IndexOf(selectQuestId) + step];
    callbacks.sideArrow(selectQuestId);
    questDetail->Settings(selectQuestId, callbacks);
    setArrowActive();
}

Ref<DialogQuestDetail> Dialogs::OpenQuestDetail(eBattleCategory category, const List<int>& questList, int questId,
                                                const QuestDetailCallbacks& callbacks)
{
    // A cast to a reference throws if the dialog opened under this id is of another class, instead
    // of going on with null.
    auto& dialog = dynamic_cast<DialogQuestDetail&>(*DialogManager::Instance()->Open(eDialogId::QUEST_DETAIL));
    dialog.InitSetting(questList, questId, category, callbacks);
    dialog.Show();
    return &dialog;
}

void Dialogs::OpenQuestDetail(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onClose,
                              Action<> onEdit, Action<> onSkip, Action<> onDisabled, Action<> onUpdateLimitLess)
{
    // Names each callback, since several have the same type and would be easy to swap by position.
    OpenQuestDetail(eBattleCategory::QUEST, questList, questId,
                    {.sideArrow = std::move(onSideArrow),
                     .close = std::move(onClose),
                     .edit = std::move(onEdit),
                     .skip = std::move(onSkip),
                     .disabled = std::move(onDisabled),
                     .updateLimitLess = std::move(onUpdateLimitLess)});
}
