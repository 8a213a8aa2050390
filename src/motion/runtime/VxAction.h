// Callbacks that wait for the same moment, each with a value, a number to find it by, and a lock against being cleared.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

#include <any>

class VxAction {
public:
    // A callback takes the place of an earlier one with its id. Without an id it gets one at random.
    void AddAction(Action<const std::any&> action, std::any value = {}, int id = -1, bool isLock = false);

    // Unless forced, a locked one stays.
    void RemoveActionFromIndex(int index, bool forceRemove = true);
    void RemoveActionFromID(int id, bool forceRemove = true);
    void RemoveAllAction();   // the locked ones stay

    int Count() const { return entries.Count(); }
    int IDAt(int index) const { return entries[index].id; }

    void Run();   // also those that are added meanwhile

private:
    struct Entry {
        Action<const std::any&> action;
        std::any value;
        int id = 0;
        bool isLocked = false;
    };

    List<Entry> entries;
};
