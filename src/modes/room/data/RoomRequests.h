// The room's requests: its layout, furniture bought, sold, raised and collected from, gifts, likes, and saved layouts.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/InventoryInfo.h"
#include "data/RoomRecords.h"

struct LevelInfo;
struct MaxExecNumList;
struct UserGold;
struct UserJewel;
struct UserStaminaInfo;

struct RoomStartPostParam {};
struct RoomStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<RoomWholeLayout> RoomLayout;
    int MaxStorageNum = 0;
    int UnreadCount = 0;   // likes that the player hasn't seen
    List<RoomUserItem> UserRoomItemList;
};

struct RoomUpdatePostParam {
    void Fields(FieldList& list);

    int floorNumber;
    Shared<RoomFloorLayout> layout;
    int backgroundTheme;   // a serial id, or -1: unchanged
};
struct RoomUpdateReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<RoomUserItem> UserRoomItemList;   // what makes something from now on
};

// Other players' rooms. A target of 0 is anybody's.
struct RoomVisitPostParam {
    void Fields(FieldList& list);

    int targetViewerId;
};
struct RoomVisitReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<RoomWholeLayout> RoomLayout;
    List<RoomUserItem> UserRoomItemList;
    Shared<::RoomUserInfo> RoomUserInfo;
    List<Shared<DeckListDataForView>> DeckList;   // who lives on each floor
    int UnreadCount = 0;
};

struct RoomLikePostParam {
    void Fields(FieldList& list);

    int targetViewerId;
};
struct RoomLikeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int TotalLike = 0, DailyLike = 0;
    List<::RoomUserInfo> LikeHistory;   // this like first
    List<InventoryInfo> RewardList;
    Shared<::RoomUserInfo> RoomUserInfo;
};

struct RoomLikeHistoryPostParam {};
struct RoomLikeHistoryReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int TotalLike = 0, TotalBeLiked = 0;
    int TodayLikeCount = 0, TodayBeLikedCount = 0;
    List<RoomUserInfo> LikeHistory, BeLikedHistory;
    int UnreadCount = 0;   // so many of the last list, from its beginning, are new to the player
    List<InventoryInfo> RewardList;
};

struct RoomLikeHistoryData {
    void InitializeByAPI(const RoomLikeHistoryReceiveParam& response);
    void SetUnreadNum(int count) { UnreadCount = count; }
    void IncDailyDoLikeCount() { DailyDoLikeCount++; }

    int DailyDoLikeCount = 0, DailyBeLikedCount = 0;
    int TotalDoLike = 0, TotalBeLiked = 0;
    int UnreadCount = 0;
    List<RoomUserInfo> DoLikeHistory, BeLikedHistoryList, ClanList;
    List<InventoryInfo> RewardList;
};

struct RoomClanMemberPostParam {};
struct RoomClanMemberReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<RoomUserInfo> ClanMembers;
};

// The warehouse and the shop
struct RoomExtendStoragePostParam {
    void Fields(FieldList& list);

    int storageNum;   // what it holds now
};
struct RoomExtendStorageReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int MaxStorageNum = 0;
    Shared<::UserJewel> UserJewel;
};

struct RoomItemBuyPostParam {
    void Fields(FieldList& list);

    int itemId, itemCount;
    int purchaseType;      // 1: it is put up at once, with the serial id -2 in the layout; 2: into the warehouse
    int floorNumber, backgroundTheme;
    Shared<RoomFloorLayout> layout;
    int hasUpdate;         // 1: the layout has changed
    int roomCoin;          // that the player was shown
};
struct RoomItemBuyReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<RoomUserItem> UserRoomItemList;   // what was bought comes first
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData;
};

struct RoomItemSellPostParam {
    void Fields(FieldList& list);

    List<int> serialIdList;
    int floorNumber, backgroundTheme;   // 0 and -1 when the layout hasn't changed
    Shared<RoomFloorLayout> layout;
};
struct RoomItemSellReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<RoomUserItem> UserRoomItemList;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData;
    int AddPresentCount = 0;
};

struct RoomGiveGiftPostParam {
    void Fields(FieldList& list);

    int unitId, itemId, itemNum;
    int currentItemNum;   // how many he has before
};
struct RoomGiveGiftReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::LevelInfo> LevelInfo;
    List<InventoryInfo> UserGiftItemList;
};

// Raising an item takes a while, and one can be raised at a time.
struct RoomLevelUpStartPostParam {
    void Fields(FieldList& list);

    int floorNumber, serialId;
};
struct RoomLevelUpStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RoomUserItem> UserRoomItem;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData;
};

struct RoomSerialIdPostParam {
    void Fields(FieldList& list);

    int serialId;
};
struct RoomLevelUpStopPostParam : RoomSerialIdPostParam {};
struct RoomLevelUpStopReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RoomUserItem> UserRoomItem;
    Shared<::UserGold> UserGold;
    List<InventoryInfo> ItemData;
    int AddPresentCount = 0;
};

struct RoomLevelUpEndPostParam : RoomSerialIdPostParam {};
struct RoomLevelUpEndReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RoomUserItem> UserRoomItem;
    Shared<::MaxExecNumList> MaxExecNumList;
};

struct RoomLevelUpShorteningPostParam : RoomSerialIdPostParam {};
struct RoomLevelUpShorteningReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RoomUserItem> UserRoomItem;
    Shared<::UserJewel> UserJewel;
    Shared<::MaxExecNumList> MaxExecNumList;
};

// What the furniture has made
struct RoomReceiveItemPostParam : RoomSerialIdPostParam {};
struct RoomReceiveItemReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::RoomUserItem> UserRoomItem;
    List<InventoryInfo> RewardList;
    Shared<UserStaminaInfo> StaminaInfo;
    int AddPresentCount = 0;   // what he can't hold
};

struct RoomReceiveItemAllPostParam {};
struct RoomReceiveItemAllReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<RoomUserItem> UserRoomItemList;
    List<InventoryInfo> RewardList;
    Shared<UserStaminaInfo> StaminaInfo;
    int AddPresentCount = 0;
};

// Saved layouts, by their places in the list
struct RoomMysetListPostParam {};
struct RoomMysetListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<RoomMysetElement> MysetList;
};

struct RoomMysetSavePostParam {
    void Fields(FieldList& list);

    int mysetIndex;
    int backgroundTheme;   // an item's id, as all in it
    Shared<RoomFloorLayoutForMyset> floorLayout;
};
struct RoomMysetSaveReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    std::string MysetUpdateTime;   // as it was sent
};

struct RoomMysetDeletePostParam {
    void Fields(FieldList& list);

    int mysetIndex;
};
struct RoomMysetDeleteReceiveParam : BaseReceiveParam {};

struct RoomMysetRenamePostParam {
    void Fields(FieldList& list);

    int mysetIndex;
    std::string newName;
};
struct RoomMysetRenameReceiveParam : BaseReceiveParam {};
