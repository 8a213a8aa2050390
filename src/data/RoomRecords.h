// What the server tells of rooms, the player's and others'.
#pragma once

#include "engine/base/Fields.h"

struct DeckListDataForView;
struct EmblemData;
struct UnitDataForView;

// An item at its place on a floor or a wall
struct RoomItemPosition {
    void Fields(FieldList& list);

    int serialId = 0;
    int direction = 0;   // 0: right, 1: left
    int x = 0, y = 0;
};

// By serial ids of the player's items; in a saved layout by item ids
struct RoomTheme {
    void Fields(FieldList& list);

    int floorTheme = 0, wallTheme = 0, backgroundTheme = 0;
};

struct RoomFloorLayout {
    void Fields(FieldList& list);

    List<RoomItemPosition> floor, wall;
    Shared<RoomTheme> theme;
};

struct RoomWholeLayout {
    void Fields(FieldList& list);

    int backgroundTheme = 0;
    List<RoomFloorLayout> floorLayout;   // from the ground floor up
};

// An item that the player has
struct RoomUserItem {
    void Fields(FieldList& list);

    int SerialId = 0;
    int RoomItemId = 0;
    int RoomItemLevel = 0;
    int64_t LevelUpEndTime = 0;   // 0: it isn't being improved
    int64_t ItemBaseTime = 0;     // since when it makes something; 0: it doesn't
    int ItemCount = 0;            // what the server has counted of that
};

// A player with a room
struct RoomUserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string Name, Comment;
    int TeamLevel = 0;
    bool TodayLikeFlag = false;   // the player here has liked it today
    int64_t LikeTime = 0;
    bool FlagRead = true;         // this like has been seen
    int TotalLiked = 0;
    int LikeReward = 0;
    Shared<UnitDataForView> FavoriteUnit;
    List<Shared<DeckListDataForView>> DeckListForClient;   // those in his room, set by who visits it
    Shared<EmblemData> Emblem;
};

// A layout that the player has saved names kinds of items instead of single ones.
struct RoomItemPositionForMyset {
    void Fields(FieldList& list);

    int roomItemId = 0;
    int direction = 0;
    int x = 0, y = 0;
};
struct RoomFloorLayoutForMyset {
    void Fields(FieldList& list);

    List<RoomItemPositionForMyset> floor, wall;
    Shared<RoomTheme> theme;
};
struct RoomWholeLayoutForMyset {
    void Fields(FieldList& list);

    int backgroundTheme = 0;
    Shared<RoomFloorLayoutForMyset> floorLayout;
};
struct RoomMysetElement {
    void Fields(FieldList& list);

    int mysetIndex = 0;
    std::string mysetName;
    std::string mysetUpdateTime;   // as it was sent
    Shared<RoomWholeLayoutForMyset> mysetLayout;
};

struct RoomSetting {
    void Fields(FieldList& list);

    int ExtensionRoomStorageCost = 0, ExtensionRoomStorageNum = 0;
    int MaxRoomStorageNum = 0;
    int ShorteningTime = 0;   // the seconds that UseJewel jewels save
    int UseJewel = 0;
};
