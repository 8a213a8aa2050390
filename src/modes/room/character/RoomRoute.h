// Finds where somebody can go. A search floods the floor from where he stands and collects the free cells; a route then
// leads to one of them. Both last until the next search.
#pragma once

#include "modes/room/character/RoomCharacterMove.h"
#include "modes/room/data/RoomMapDataController.h"

class RoomRoute {
public:
    struct animPosData {
        RoomPos floorPos;   // where he stands to use it
        RoomMapAnimeData::AnimeData animeData;
    };

    static constexpr int WALK_RANGE = 8, EVENT_RANGE = 16, ESCAPE_RANGE = 32;   // steps

    explicit RoomRoute(RoomMapDataController& map) : map(map) { InitRouteRangeCost(); }

    // Whoever escapes, or floats, passes over furniture.
    void SearchRange(RoomPos nowPos, int cost, bool isEscape);
    bool SearchRoute(RoomPos trgPos, bool isEscape);   // after a search; false: it is out of reach, or taken
    bool SearchTrgPos(RoomPos nowPos, RoomPos trgPos, bool isEscape);   // whether somebody could go there
    bool SearchAnimePos(RoomPos nowPos, eRoomPersonality personality, bool isNowPosAnimation, bool isEscape);

    // The same in steps: cells can be freed between them.
    void InitRouteRangeCost();
    void startSearchRange(RoomPos pos, int cost, bool isEscape);

    // What a search has found
    bool IsCanMovePos() const { return !canMovePosArray.IsEmpty(); }
    RoomPos GetRandomCanMovePos() const;   // there must be one
    RoomPos GetCanEscapePos() const;       // the nearest without furniture; invalid when there is none
    const animPosData& GetRandomAnimeData() const;
    int Cost(RoomPos pos) const { return routeCostRange[pos.x][pos.y]; }   // steps that were left there, or -1

    // The route, from its end to the cell beside the start
    RoomPos GetRoutePos(int index) const { return routePosArray[index]; }
    int GetMoveCountMax() const { return routePosArray.Count() - 1; }   // -1: he is there already
    eRoomCharaMove GetMoveType(RoomPos pos, int index) const;           // from a neighbouring cell

private:
    RoomMapDataController& map;
    int routeCostRange[RoomDefine::MAP_DATA_LENGTH][RoomDefine::MAP_DATA_LENGTH];
    List<RoomPos> canMovePosArray, routePosArray;
    List<animPosData> animePosList;
};
