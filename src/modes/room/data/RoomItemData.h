// The player's furniture as the room sees it: in the warehouse, at its place, and what it has made.
#pragma once

#include "modes/room/data/RoomConstants.h"

namespace Master {
struct RoomEffect;
struct RoomItem;
struct RoomItemDetail;
struct RoomSetup;
}

struct RoomItemBaseData {
    explicit RoomItemBaseData(int initSerialID) : SerialID(initSerialID) {}
    virtual ~RoomItemBaseData() = default;

    int SerialID;
};

struct RoomItemWarehouseData : RoomItemBaseData {
    RoomItemWarehouseData(int serialID, int itemID, int level);
    void Set(int serialID, int itemID, int level);

    // The rows follow from the id and the level; whoever changes those calls this.
    virtual void UpdateMasterData();

    int ItemID, Level;
    Ref<const Master::RoomItem> MasterItem;   // what stands in for the item now, if something does
    Ref<const Master::RoomEffect> MasterEffect1;
    Ref<const Master::RoomSetup> MasterSetup;
    Ref<const Master::RoomItemDetail> MasterDetail;
};

// One that stands on a floor or hangs on a wall
struct RoomItemSetData : RoomItemWarehouseData {
    RoomItemSetData(int serialID, int itemID, int level, RoomPos pos, RoomDefine::DirType dirType,
                    int64_t levelUpEndTime);
    void Set(int serialID, int itemID, int level, RoomPos pos, RoomDefine::DirType dirType, int64_t levelUpEndTime);
    using RoomItemWarehouseData::Set;
    void UpdateMasterData() override;

    int64_t LevelUpStartTime() const;         // 0: none runs
    int64_t CalcLevelUpRemainTime() const;    // the seconds that have passed, up to all that it takes
    bool IsLevelUpProgressComplete() const;

    RoomPos Pos;
    RoomDefine::DirType DirType;
    int64_t LevelUpEndTime;
    eRoomItemFunc FuncType = eRoomItemFunc::Normal;
};

// What an item has made
struct RoomItemProductData : RoomItemBaseData {
    RoomItemProductData(int serialID, int deliveredNum, int stockSec, int64_t lastCalcTime);
    void Set(int serialID, int deliveredNum, int stockSec, int64_t lastCalcTime);

    // By the item's row of rewards
    int CalcProductItemNum(int intervalSecond, int maxCount, int incStep) const;
    int CalcProductItemNumByClientCreate(int intervalSecond, int incStep) const;   // since the server's count, no limit
    int CalcElapsedTime() const;

    int DeliveredNumByServer, StockSec;
    int64_t LastCalcTime;   // since when it makes more; 0: it doesn't
};
