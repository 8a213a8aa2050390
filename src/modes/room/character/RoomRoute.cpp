/*
 * Floods the floor with the steps that are left and reads ways and places from the result.
 * SearchRange fills routeCostRange and canMovePosArray; SearchRoute climbs the costs back to the
 * start, and GetMoveType turns the cells of that route into directions. SearchTrgPos and
 * SearchAnimePos run a search of their own and so replace the one before.
 */
#include "modes/room/character/RoomRoute.h"

#include "core/util/Random.h"
#include "modes/room/item/RoomItemManager.h"

#include <algorithm>

using namespace RoomDefine;

void RoomRoute::InitRouteRangeCost()
{
    animePosList.Clear();
    canMovePosArray.Clear();
    routePosArray.Clear();
    // Fills the rows as one block, so MAP_FLOOR_MASS_MAX has to be MAP_DATA_LENGTH squared.
    std::fill_n(&routeCostRange[0][0], MAP_FLOOR_MASS_MAX, -1);
}

void RoomRoute::SearchRange(RoomPos nowPos, int cost, bool isEscape)
{
    InitRouteRangeCost();
    startSearchRange(nowPos, cost, isEscape);
}

// One way as far as it leads, then the next: so cells count as found in this order. One that is reached again with more
// steps left is gone through once more.
void RoomRoute::startSearchRange(RoomPos pos, int cost, bool isEscape)
{
    int& known = routeCostRange[pos.x][pos.y];
    // This ends the recursion, too. On an empty floor, from {0, 0} with 8 steps, {1, 5} is first
    // reached with 0 left and later with 2, and is gone through again.
    if (known >= cost || (!isEscape && !map.IsWalk(pos)))
        return;
    // Asked before the cost is written: -1 means a first visit, so a cell gets into the list once.
    if (known == -1 && map.IsWait(pos))
        canMovePosArray.Add(pos);
    known = cost;
    if (cost < 1)
        return;
    constexpr int LAST = MAP_DATA_LENGTH - 1;
    if (pos.y > 0)
        startSearchRange({pos.x, pos.y - 1}, cost - 1, isEscape);
    if (pos.y < LAST)
        startSearchRange({pos.x, pos.y + 1}, cost - 1, isEscape);
    if (pos.x > 0)
        startSearchRange({pos.x - 1, pos.y}, cost - 1, isEscape);
    if (pos.x < LAST)
        startSearchRange({pos.x + 1, pos.y}, cost - 1, isEscape);
}

// From the target back to where the search began: each cell on the way was reached with one step more left.
bool RoomRoute::SearchRoute(RoomPos trgPos, bool isEscape)
{
    routePosArray.Clear();
    if (Cost(trgPos) < 0 || !map.IsWait(trgPos) || (!isEscape && !map.IsWalk(trgPos)))
        return false;
    RoomPos at = trgPos;
    // From {5, 5} with 8 steps to {7, 6}: the costs climb 5, 6, 7, 8, and beside the start there
    // is no 9, which ends the loop.
    for (int left = Cost(trgPos) + 1;; left++) {
        routePosArray.Add(at);
        bool isStart = true;
        for (RoomPos next : {at.CalcPlus(-1, 0), at.CalcPlus(1, 0), at.CalcPlus(0, -1), at.CalcPlus(0, 1)})
            if (RoomMapDataController::IsInFloor(next) && Cost(next) >= left) {
                at = next;
                isStart = false;
                break;
            }
        if (isStart)
            break;
    }
    routePosArray.RemoveAt(routePosArray.Count() - 1);   // he stands there
    return true;
}

bool RoomRoute::SearchTrgPos(RoomPos nowPos, RoomPos trgPos, bool isEscape)
{
    SearchRange(nowPos, EVENT_RANGE, isEscape);
    return map.IsWait(trgPos) && Cost(trgPos) >= 0;
}

// His own cell counts as free meanwhile.
bool RoomRoute::SearchAnimePos(RoomPos nowPos, eRoomPersonality personality, bool isNowPosAnimation, bool isEscape)
{
    auto items = RoomItemManager::Instance();
    // His cell is taken by himself and would be left out of canMovePosArray. It has to be marked
    // as taken again below, so nothing may return in between.
    map.WaitOn(nowPos);
    SearchRange(nowPos, WALK_RANGE, isEscape);
    for (RoomPos pos : canMovePosArray) {
        if ((pos == nowPos && !isNowPosAnimation) || !map.IsAnime(pos))
            continue;
        for (const RoomMapAnimeData::AnimeData& place : map.GetRoomMapAnimeData(pos).AnimeDataList()) {
            Ref<RoomItemBase> item = items->GetRoomItem(place.itemIndex);
            if (item && !item->IsAnimeFlag(place.itemAnimePosNo) && !item->IsNowLevelUp() &&
                item->SetupData()->animeData.IsEnableAnime(personality))
                animePosList.Add({pos, place});
        }
    }
    map.WaitOff(nowPos);
    return !animePosList.IsEmpty();
}

// The list must not be empty: ask IsCanMovePos, or the result of SearchAnimePos, first.
template <class T>
static const T& AnyOf(const List<T>& list) { return list[Random::Global().Int(0, list.Count())]; }

RoomPos RoomRoute::GetRandomCanMovePos() const { return AnyOf(canMovePosArray); }
const RoomRoute::animPosData& RoomRoute::GetRandomAnimeData() const { return AnyOf(animePosList); }

RoomPos RoomRoute::GetCanEscapePos() const
{
    RoomPos nearest = INVALID_POS;
    // An escaping search collects covered cells as well, hence IsWalk. Among equally near cells
    // the first one found stays.
    for (RoomPos pos : canMovePosArray)
        if (map.IsWalk(pos) && (nearest.IsInvalid() || Cost(pos) > Cost(nearest)))
            nearest = pos;
    return nearest;
}

// As seen on the screen, where a smaller x lies to the right. Up is also the answer for a cell
// that is no neighbour.
eRoomCharaMove RoomRoute::GetMoveType(RoomPos pos, int index) const
{
    RoomPos next = GetRoutePos(index);
    return next.x == pos.x - 1   ? eRoomCharaMove::Right
           : next.x == pos.x + 1 ? eRoomCharaMove::Left
           : next.y == pos.y + 1 ? eRoomCharaMove::Down
                                 : eRoomCharaMove::Up;
}
