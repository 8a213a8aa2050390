/*
 * Sorts routines by pause type into four CoroutineData that share one blackout list, and steps
 * them as the two pauses allow.
 */
#include "battle/CoroutineManager.h"

CoroutineManager::CoroutineManager(Shared<CoroutineData::Units> blackOutUnitList)
{
    for (CoroutineData& data : routines)
        data.Init(blackOutUnitList);
}

void CoroutineManager::AppendCoroutine(Routine routine, ePauseType pauseType, Ref<Component> unit)
{
    if (unit)
        Of(pauseType).Add(unit, std::move(routine));
    else
        Of(pauseType).CoroutineList.Add(std::move(routine));
}

void CoroutineManager::RemoveCoroutine(Ref<Component> unit)
{
    for (CoroutineData& data : routines)
        data.Remove(unit);
}

void CoroutineManager::_Update()
{
    if (!SystemPause) {
        Of(ePauseType::SYSTEM).Update();
        // UpdateList passes over the blackout and the routines of units, so one appended here with
        // a unit wouldn't be stepped.
        Of(ePauseType::IGNORE_BLACK_OUT).UpdateList();
    }
    if (!VisualPause)
        Of(ePauseType::VISUAL).Update();
}

void CoroutineManager::NoDialogUpdate() { Of(ePauseType::NO_DIALOG).UpdateList(); }
