// Which item covers which cell, where people may walk and stand, and where they can use something. The room has one
// (RoomMapDataManager); whoever tries a layout out makes another.
#pragma once

#include "modes/room/data/RoomConstants.h"

class RoomMapFloorData {
public:
    enum class FlagType { Walk, Wait, Max };

    void Init() { *this = {}; }

    bool IsSetItem() const { return itemIndex != -1; }
    bool IsWalk() const { return isWalk; }   // people may pass
    bool IsWait() const { return isWait; }   // and stop here
    void SetItemFlagOn(int index, bool isRug);   // people walk over rugs
    void SetItemFlagOff();
    void SetWaitOn() { isWait = true; }
    void SetWaitOff() { isWait = false; }
    int ItemIndex() const { return itemIndex; }

private:
    int itemIndex = -1;
    bool isWalk = true, isWait = true;
};

class RoomMapWallData {
public:
    bool IsSetItem() const { return itemIndex != -1; }
    void SetItemFlagOn(int index) { itemIndex = index; }
    void SetItemFlagOff() { itemIndex = -1; }
    int ItemIndex() const { return itemIndex; }

private:
    int itemIndex = -1;
};

// Where characters use items
class RoomMapAnimeData {
public:
    struct AnimeData {
        int itemIndex;
        int itemAnimePosNo;      // in the item's list of places
        bool itemAnimeReverse;   // the character plays it mirrored
    };

    void Init() { animeDataList.Clear(); }   // somebody may go on using it
    void Add(int itemIndex, int itemAnimePosNo, bool itemAnimeReverse);   // the first of each item stays
    void Remove(int itemIndex);
    void UseOn() { isUsed = true; }
    void UseOff() { isUsed = false; }
    bool IsAnime() const { return !isUsed && !animeDataList.IsEmpty(); }   // something is free
    const List<AnimeData>& AnimeDataList() const { return animeDataList; }

private:
    bool isUsed = false;
    List<AnimeData> animeDataList;
};

class RoomMapDataController {
public:
    using DirType = RoomDefine::DirType;

    void Reset();   // every item must enter its cells again

    // An item's cells. Those off the grid are left alone.
    void AddFloorFlag(RoomPos pos, int gridWidth, int gridHeight, DirType setDirType, int itemIndex, bool isRug);
    void RemoveFloorFlag(RoomPos pos, int gridWidth, int gridHeight, DirType setDirType);
    void AddWallFlag(RoomPos pos, int gridWidth, int gridHeight, int itemIndex);
    void RemoveWallFlag(RoomPos pos, int gridWidth, int gridHeight);

    // All cells of an item, also those outside the grid
    static List<RoomPos> FloorCells(RoomPos pos, int gridWidth, int gridHeight, DirType dirType);
    static List<RoomPos> WallCells(RoomPos pos, int gridWidth, int gridHeight);
    static bool IsInFloor(RoomPos pos);
    static bool IsInWall(RoomPos pos);

    void AddAnimeFlag(RoomPos pos, int itemIndex, int itemAnimePosNo, bool itemAnimeReverse);
    void RemoveAnimeFlag(RoomPos pos, int itemIndex);
    void AnimeUseOn(RoomPos pos);
    void AnimeUseOff(RoomPos pos);
    void WaitOn(RoomPos pos) { GetFloorData(pos).SetWaitOn(); }
    void WaitOff(RoomPos pos) { GetFloorData(pos).SetWaitOff(); }

    bool IsSetFloorItem(RoomPos pos) { return GetFloorData(pos).IsSetItem(); }
    bool IsSetWallItem(RoomPos pos) { return GetWallData(pos).IsSetItem(); }
    bool IsWalk(RoomPos pos) { return GetFloorData(pos).IsWalk(); }
    bool IsWait(RoomPos pos) { return GetFloorData(pos).IsWait(); }
    bool IsAnime(RoomPos pos) { return GetRoomMapAnimeData(pos).IsAnime(); }
    bool IsItemAnime(RoomPos pos, int itemIndex);

    // A cell outside the grid is an error.
    RoomMapFloorData& GetFloorData(RoomPos pos);
    RoomMapWallData& GetWallData(RoomPos pos);
    RoomMapAnimeData& GetRoomMapAnimeData(RoomPos pos);

    // Free places; invalid when there is none
    RoomPos SearchEmptyFloorPos(RoomPos pos, int itemGridWidth, int itemGridHeight, DirType dirType);
    RoomPos SearchEmptyWallPos(RoomPos pos, int itemGridWidth, int itemGridHeight);
    bool CheckEnableFloorMovePos(RoomPos start, int gridWidth, int gridHeight, DirType setDirType);
    bool CheckEnableWallMovePos(RoomPos start, int gridWidth, int gridHeight);   // nearly: see there
    bool IsFreeOnOneWall(RoomPos start, int gridWidth, int gridHeight);
    List<RoomPos> SearchNoSetItemPosList();   // where people may walk
    RoomPos SearchChatEventPos(int size);     // a free square at a chance place; it may find none

private:
    List<RoomMapFloorData> roomMapFloorData = List<RoomMapFloorData>(RoomDefine::MAP_FLOOR_MASS_MAX);
    List<RoomMapWallData> roomMapWallData = List<RoomMapWallData>(RoomDefine::MAP_WALL_MASS_MAX);
    List<RoomMapAnimeData> roomMapAnimeData = List<RoomMapAnimeData>(RoomDefine::MAP_FLOOR_MASS_MAX);
};
