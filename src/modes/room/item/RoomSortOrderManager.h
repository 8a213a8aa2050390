// Long furniture hides what stands beside it on the same line. So each run of it along a line is drawn in steps, in the
// order in which the pieces lean.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "modes/room/data/RoomConstants.h"

class RoomSortOrderManager final : public Singleton<RoomSortOrderManager> {
public:
    enum class eSortDir { Center, Right, Left };

    void Init() { data.Clear(); }
    void Add(int idx, int sortOrder, int sortX);   // one item at each place of a line: the last
    void Remove(int idx, int sortOrder);
    void Sort(int sortOrder);                      // tells its items their depths

    static eSortDir SortItemDir(int width, int height, RoomDefine::DirType dirType);
    static List<int> DepthsOf(int sortOrder, const List<eSortDir>& line);   // of a whole line, in its order

private:
    Dictionary<int, Dictionary<int, int>> data;   // by line and place, RoomItemManager's slots
};
