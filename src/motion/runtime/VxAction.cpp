/*
 * Keeps callbacks in the order in which they were added and runs them in that order, each with its
 * own value.
 */
#include "motion/runtime/VxAction.h"

#include "core/util/Random.h"

static constexpr int FIRST_RANDOM_ID = 1000000, END_OF_RANDOM_IDS = 99999999;

void VxAction::AddAction(Action<const std::any&> action, std::any value, int id, bool isLock)
{
    if (!action)
        return;
    // A given id replaces even a locked entry, because removal is forced by default. The new
    // callback goes to the end of the row.
    if (id >= 0)
        RemoveActionFromID(id);
    else
        id = Random::Global().Int(FIRST_RANDOM_ID, END_OF_RANDOM_IDS);
    entries.Add({std::move(action), std::move(value), id, isLock});
}

void VxAction::RemoveActionFromIndex(int index, bool forceRemove)
{
    if (index >= 0 && index < Count() && (forceRemove || !entries[index].isLocked))
        entries.RemoveAt(index);
}

void VxAction::RemoveActionFromID(int id, bool forceRemove)
{
    for (int i = 0; i < Count(); i++)
        if (entries[i].id == id) {
            RemoveActionFromIndex(i, forceRemove);
            return;
        }
}

void VxAction::RemoveAllAction()
{
    entries.RemoveAll([](const Entry& entry) { return !entry.isLocked; });
}

void VxAction::Run()
{
    for (int i = 0; i < Count(); i++) {
        // The copy keeps the callback and its value alive while it runs, whatever it does to the
        // list.
        Entry entry = entries[i];   // it may take itself off
        entry.action(entry.value);
    }
}
