/*
 * Reserves and shows the news that the running event's quests have opened, and supplies the pages
 * and popups that explain an event. CheckReserveTutorial writes the event's id to the save data
 * after a first clear, IsQuestOpenTutorialEnable compares it with the running event, and
 * StartQuestOpenTutorial uses it up. The how-to-play pages and the boxes go by the chosen event
 * instead, so the two can differ.
 */
#include "modes/rizuzuz/RizuzuzTutorials.h"

#include "core/text/TextUtil.h"
#include "data/EventStatus.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterEventIntroduction.h"
#include "data/master/rizuzuz/MasterRizuzuzDescription.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestCondition.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "outgame/popup/PopUpDialogs.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/unit/UnitReleaseDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/RizuzuzReserves.h"
#include "rules/TutorialState.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;
using RizuzuzDefine::DescriptionType;

int RizuzuzUtility::GetOpenEventQuestUnlockConditionQuestId()
{
    // The condition is filed under the first quest of the event. Without a running event or
    // without such a row the result is 0.
    auto event = GetOpenEventStatus();
    auto condition =
        event ? MasterDataManager::Instance()->masterRizuzuzQuestCondition->Get(GetEventFirstQuestId(event->EventId))
              : nullptr;
    return condition ? condition->condition_main_quest_id : 0;
}

// Passing 0 takes the reservation back. It is saved at once and so outlives the game.
static void ReserveQuestOpening(int eventId)
{
    SaveDataManager::Instance()->SetEventRizuzuzQuestUnlockTutorialReserve(eventId);
    SaveDataManager::Instance()->Save();
}

// Whoever has won at an event for the first time is led to its boxes.
static void ReserveBoxTutorial()
{
    auto save = SaveDataManager::Instance();
    // Nothing is reserved if this was already explained or if no box is left at the current step.
    if (save->EventRizuzuzBoxGachaTutorialEnd() || CalcBoxGachaRemainCount(SelectedEvent().NowGachaStepCount) < 1)
        return;
    save->SetEventRizuzuzBoxGachaTutorial(true);
    save->Save();
}

void RizuzuzUtility::CheckReserveTutorial(int firstClearQuestId)
{
    // 0 has to leave here: without a running event the condition quest is 0 as well, and the two
    // would match below with no event to read the id from.
    if (firstClearQuestId == 0)
        return;
    // No return after this one, since the same clear is still compared with the condition quest.
    if (firstClearQuestId == GetSelectEventFirstQuestId())
        ReserveBoxTutorial();
    if (firstClearQuestId != GetOpenEventQuestUnlockConditionQuestId())
        return;
    // Not empty here: a quest id other than 0 matched, and that takes a running event.
    int eventId = GetOpenEventStatus()->EventId;
    // Two reservations are made: a mark among those of the event, and the id that
    // IsQuestOpenTutorialEnable asks for.
    SetRizuzuzSave(eSaveType::TOP_QUEST_UNLOCK_RESERVE, eventId);
    ReserveQuestOpening(eventId);
}

bool RizuzuzUtility::IsQuestOpenTutorialEnable()
{
    auto event = GetOpenEventStatus();
    if (!event || event->EventId != SaveDataManager::Instance()->EventRizuzuzQuestUnlockTutorialReserve())
        return false;
    // GetOpenEventStatus goes by the stored period, which may lag behind the clock, so the clock
    // is asked again.
    bool isOpen = CalcEventPeriod(event->EventId) == eEventPeriod::OPEN;
    if (!isOpen)
        ReserveQuestOpening(0);   // the event has ended meanwhile
    return isOpen;
}

void RizuzuzUtility::StartQuestOpenTutorial()
{
    // Taken back before the dialog opens, so it comes once, even if the game is left while it is
    // shown.
    ReserveQuestOpening(0);
    if (auto event = GetOpenEventStatus())
        Dialogs::OpenEventQuestUnlock(
            Bind(ViewManager::Instance(), [eventId = event->EventId] { MoveEventTop(eventId, eViewId::NONE); }));
}

bool RizuzuzUtility::GetHowToPlayTextArray(const List<DescriptionType>& selected, List<int>& resIds,
                                           List<std::string>& textArray)
{
    // Both lists are emptied first and then grow together, so an id and its text share an index.
    resIds.Clear();
    textArray.Clear();
    int picture = 0;   // those that aren't selected have one, too
    for (Ref<const Master::RizuzuzDescription> row :
         MasterDataManager::Instance()->masterRizuzuzDescription->dictionary()) {
        auto type = DescriptionType(row->type);
        if (row->event_id != SelectedEvent().SelectedEventId ||
            (type != DescriptionType::HOWTOPLAY && type != DescriptionType::SPECIAL_BOSS))
            continue;
        // Counted before the selection. With pages of the kinds HOWTOPLAY, SPECIAL_BOSS,
        // HOWTOPLAY, asking for HOWTOPLAY gives the pictures 1 and 3. The order of the rows thus
        // fixes the numbers.
        picture++;
        if (selected.Contains(type)) {
            resIds.Add(picture);
            textArray.Add(TextUtil::ReplaceNewLine(row->description));
        }
    }
    return !textArray.IsEmpty();
}

void RizuzuzUtility::OpenTutorialDialog(Action<> onEnd)
{
    List<DescriptionType> pages{DescriptionType::HOWTOPLAY};
    // The page on the special boss is added only once he has appeared.
    if (IsBossAppear(GetCurrentEventBossId(eRizuzuzBossDifficulity::SPECIAL)))
        pages.Add(DescriptionType::SPECIAL_BOSS);
    Dialogs::OpenEventRizuzuzTutorial(pages, std::move(onEnd));
}

Ref<const Master::EventIntroduction> RizuzuzUtility::GetEventIntroduncionData(int eventId)
{
    // The first row with this event's id counts.
    for (auto introduction : MasterDataManager::Instance()->masterEventIntroduction->dictionary())
        if (introduction->eventId == eventId)
            return introduction;
    return nullptr;
}

void RizuzuzUtility::OpenRewardConditionPopup(const Component& icon, int rewardId, eInventoryType type)
{
    // An id of 0 stands for no reward, and during the start tutorial the popup stays away
    // altogether.
    if (rewardId == 0 || TutorialState::IsStartTutorial())
        return;
    switch (type) {
    // A unit has a dialog of its own, which doesn't need the icon.
    case eInventoryType::Unit:
        return Dialogs::TellOfUnit(rewardId);
    case eInventoryType::Item:
    case eInventoryType::Equip:
    case eInventoryType::Jewel:
    case eInventoryType::Gold:
        return Dialogs::OpenDialogPopUpItem(icon, rewardId, type);
    // Other kinds of reward show nothing, so a new kind needs a case here.
    default:
        return;
    }
}
