// What of the furniture is drawn before what. On one line, leaning pieces are drawn in steps, in the order in which
// they lean. Then long pieces go behind what stands before their far end.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "modes/room/data/RoomConstants.h"

class RoomSortOrderManager final : public Singleton<RoomSortOrderManager> {
public:
    enum class eSortDir { Center, Right, Left };

    // The cells that a piece covers, `to` not among them
    struct Standing {
        RoomPos from, to;
        int depth;
    };

    void Init();
    void Add(int idx, int sortOrder, int sortX);   // one item at each place of a line: the last
    void Remove(int idx, int sortOrder);           // the others keep their depths
    void Sort(int sortOrder);                      // tells all items their depths

    static eSortDir SortItemDir(int width, int height, RoomDefine::DirType dirType);
    static List<int> DepthsOf(int sortOrder, const List<eSortDir>& line);   // of a whole line, in its order

    static void PushBack(List<Standing>& pieces);   // whatever stands behind another is drawn before that

private:
    void Settle();

    Dictionary<int, Dictionary<int, int>> data;   // by line and place, RoomItemManager's slots
    Dictionary<int, int> lineDepths;              // by these slots, what the lines alone would say
};
