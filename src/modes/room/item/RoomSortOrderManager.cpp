/*
 * Works out the drawing depth of furniture in two stages; a lower depth lies further back. Sort
 * gives the pieces of one line their depths from the way they lean and keeps these in lineDepths.
 * Settle then takes the pieces of all lines, pushes back those that stand behind others, and tells
 * the items the result. Add and Remove only change the records, so a Sort has to follow before the
 * items learn of it.
 */
#include "modes/room/item/RoomSortOrderManager.h"

#include "modes/room/item/RoomItemManager.h"

static constexpr int STEP = 10;   // between two on one line

using eSortDir = RoomSortOrderManager::eSortDir;

void RoomSortOrderManager::Init()
{
    data.Clear();
    lineDepths.Clear();
}

void RoomSortOrderManager::Add(int idx, int sortOrder, int sortX)
{
    if (!data.ContainsKey(sortOrder))
        data.Add(sortOrder, {});
    data[sortOrder].Set(sortX, idx);
}

void RoomSortOrderManager::Remove(int idx, int sortOrder)
{
    // Done even when the line is unknown, since Settle looks up an item for every slot left in
    // here.
    lineDepths.Remove(idx);
    auto line = data.TryGet(sortOrder);
    if (!line)
        return;
    for (const auto& [sortX, item] : *line)
        if (item == idx) {
            // The loop must end here, as the line it walks through has just changed.
            line->Remove(sortX);
            return;
        }
}

void RoomSortOrderManager::Sort(int sortOrder)
{
    auto line = data.TryGet(sortOrder);
    if (!line)
        return;
    List<int> places;
    for (const auto& [sortX, item] : *line)
        places.Add(sortX);
    // Depths are dealt out by neighbours, so the places must be in rising order first.
    places.Sort([](int a, int b) { return a < b; });

    List<eSortDir> directions;
    for (int place : places) {
        auto item = RoomItemManager::Instance()->GetRoomItem((*line)[place]);
        directions.Add(SortItemDir(item->Width(), item->Height(), item->DirType()));
    }
    List<int> depths = DepthsOf(sortOrder, directions);
    for (int i = 0; i < places.Count(); i++)
        lineDepths.Set((*line)[places[i]], depths[i]);
    Settle();
}

static void Tell(RoomItemBase& item, int depth)
{
    if (item.NowDepth() != depth)
        item.SetSortDepth(depth);
}

void RoomSortOrderManager::Settle()
{
    List<Ref<RoomItemBase>> items;
    List<Standing> pieces;
    // Starts from the line depths each time and never writes back to them, so earlier pushes do
    // not add up.
    for (const auto& [slot, depth] : lineDepths) {
        auto item = RoomItemManager::Instance()->GetRoomItem(slot);
        if (item->SetupData()->isRug) {   // it hides nothing
            Tell(*item, depth);
            continue;
        }
        bool isTurned = item->DirType() == RoomDefine::DirType::Left;
        // A piece turned Left covers its width and height the other way round: 3 by 1 takes up 1
        // by 3 cells.
        RoomPos size{isTurned ? item->Height() : item->Width(), isTurned ? item->Width() : item->Height()};
        items.Add(item);
        pieces.Add({item->Pos(), item->Pos() + size, depth});
    }
    PushBack(pieces);
    for (int i = 0; i < items.Count(); i++)
        Tell(*items[i], pieces[i].depth);
}

// Only where one can hide the other on the screen
static bool IsBehind(const RoomSortOrderManager::Standing& a, const RoomSortOrderManager::Standing& b)
{
    // Across the screen a piece reaches from from.y - to.x up to to.y - from.x. Cells (0,0) and
    // (5,0) span -1 to 1 and -6 to -4, so neither can hide the other.
    bool isApart = a.to.y - a.from.x <= b.from.y - b.to.x || b.to.y - b.from.x <= a.from.y - a.to.x;
    return !isApart && (a.to.x <= b.from.x || a.to.y <= b.from.y);
}

// No ring of pieces can each be behind the next one, so this comes to an end.
void RoomSortOrderManager::PushBack(List<Standing>& pieces)
{
    // Three pieces at 100, each behind the next, become 90, 90, 100 in the first pass and 80, 90,
    // 100 in the second; the third finds nothing to do. Each piece must cover at least one cell
    // both ways, or it would count as behind itself.
    for (bool isSettled = false; !isSettled;) {
        isSettled = true;
        for (Standing& back : pieces)
            for (const Standing& front : pieces)
                if (back.depth >= front.depth && IsBehind(back, front)) {
                    back.depth = front.depth - STEP;
                    isSettled = false;
                }
    }
}

eSortDir RoomSortOrderManager::SortItemDir(int width, int height, RoomDefine::DirType dirType)
{
    if (width == height)
        return eSortDir::Center;
    // A 3 by 1 piece leans Left when its dirType is Right, and Right when it is turned Left; a 1
    // by 3 piece does the opposite.
    return (width > height) == (dirType == RoomDefine::DirType::Right) ? eSortDir::Left : eSortDir::Right;
}

static int StepOf(eSortDir leaning)
{
    return leaning == eSortDir::Right ? STEP : leaning == eSortDir::Left ? -STEP : 0;
}

// Square ones go with the last leaning one before them.
static void AddRun(int sortOrder, const List<eSortDir>& run, List<int>& depths)
{
    eSortDir leaning = run[0];
    auto step = [&leaning](eSortDir next) {
        leaning = next == eSortDir::Center ? leaning : next;
        return StepOf(leaning);
    };
    int depth = sortOrder;
    // Adds up the steps after the first piece, so that the loop below can take them off again.
    // With sortOrder 100, three pieces leaning Right start from 120 and get 110, 100, 90; leaning
    // Left they start from 80 and get 90, 100, 110.
    for (int i = 1; i < run.Count(); i++)
        depth += step(run[i]);
    // leaning still holds its value from the loop above, so a square piece at the head takes the
    // last lean of the run: Center, Right at 100 gives 100, 90.
    for (eSortDir next : run)
        depths.Add(depth -= step(next));
}

// In a run no two neighbours are both square, and none lean against each other.
List<int> RoomSortOrderManager::DepthsOf(int sortOrder, const List<eSortDir>& line)
{
    List<int> depths;
    List<eSortDir> run;
    for (eSortDir next : line) {
        bool isSquare = next == eSortDir::Center;
        bool goesOn =
            run.IsEmpty() || (isSquare != (run.Last() == eSortDir::Center)) || (!isSquare && next == run.Last());
        if (!goesOn) {
            // Each run starts afresh from sortOrder: Right, Right, Left at 100 gives 100, 90 and
            // then 110.
            AddRun(sortOrder, run, depths);
            run.Clear();
        }
        run.Add(next);
    }
    if (!run.IsEmpty())
        AddRun(sortOrder, run, depths);
    return depths;
}
