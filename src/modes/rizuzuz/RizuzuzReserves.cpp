/*
 * Keeps marks in the save data that tell, for each kind, whether something is noted for an event.
 * HasPlaceForOne decides by the event's id whether a kind has a single place holding one event's
 * id or a list of ids. Checking, setting and resetting must decide alike, or a mark would be
 * written where it isn't looked for.
 */
#include "modes/rizuzuz/RizuzuzReserves.h"

#include "player/SaveDataManager.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/TempData.h"

using namespace RizuzuzUtility;

bool RizuzuzUtility::CheckRizuzuzSave(eSaveType type)
{
    auto save = SaveDataManager::Instance();
    auto keys = RizuzuzDefine::SaveKeysOf(type);
    return RizuzuzDefine::HasPlaceForOne(SelectedEvent().SelectedEventId)
               ? save->GetRizuzuzSaveId(keys.ofOne) == SelectedEvent().SelectedEventId
               : save->GetRizuzuzSaveIdList(keys.ofList).Contains(SelectedEvent().SelectedEventId);
}

void RizuzuzUtility::SetRizuzuzSave(eSaveType type) { SetRizuzuzSave(type, SelectedEvent().SelectedEventId); }

void RizuzuzUtility::SetRizuzuzSave(eSaveType type, int eventId)
{
    auto save = SaveDataManager::Instance();
    auto keys = RizuzuzDefine::SaveKeysOf(type);
    // The single place is overwritten: after 10023 and then 10024 are set, the check for 10023
    // fails.
    if (RizuzuzDefine::HasPlaceForOne(eventId))
        return save->SetRizuzuzSaveId(keys.ofOne, eventId);
    List<int> events = save->GetRizuzuzSaveIdList(keys.ofList);
    // The list is saved only if the id is new to it.
    if (events.AddIfNoContains(eventId))
        save->SetRizuzuzSaveIdList(keys.ofList, events);
}

void RizuzuzUtility::ResetRizuzuzSave(eSaveType type)
{
    auto save = SaveDataManager::Instance();
    auto keys = RizuzuzDefine::SaveKeysOf(type);
    // 0 stands for no event. It is written whichever event's id the place held.
    if (RizuzuzDefine::HasPlaceForOne(SelectedEvent().SelectedEventId))
        return save->SetRizuzuzSaveId(keys.ofOne, 0);
    List<int> events = save->GetRizuzuzSaveIdList(keys.ofList);
    if (events.Remove(SelectedEvent().SelectedEventId))
        save->SetRizuzuzSaveIdList(keys.ofList, events);
}
