// All that the server has said of rooms: the player's own floors, those of whom he visits, and what he has in store.
#pragma once

#include "core/Singleton.h"
#include "engine/base/Callback.h"
#include "modes/room/data/RoomCurrentData.h"

#include <optional>

class RoomMysetUIData;
struct RoomLikeHistoryData;

class RoomAllDataManager final : public Singleton<RoomAllDataManager> {
public:
    using Stored = List<Shared<RoomItemWarehouseData>>;

    void Init();              // later calls only choose the floor
    void InitCurrentData();   // shows the floor FloorID of the room that is shown

    // What `room/start` (mine) or `room/visit` has told
    void UpdateRoomItemDataByRoomTask(const RoomWholeLayout& layout, const List<RoomUserItem>& items, bool isMine);

    // The warehouse. Of each theme it keeps one, however many there are; themes only go when they are forced to.
    void AddWarehouseData(int serialId, int itemId, int level);
    void RemoveWarehouseDataBySerialId(int serialId, int itemId, int level, bool forceRemove);
    void RemoveWarehouseDataByItemId(int itemId, int level, bool forceRemove);
    void RemoveWarehouseBySell(int serialId);
    const Stored* FetchWarehouseDataList(int itemId, int level) const;   // or null
    void FetchEachWarehouseDataList(
        const std::function<void(int itemId, const Stored& list, int level)>& callback) const;
    bool CheckContainsItemStoreHouseData(int itemId) const { return itemWarehouseDataDic.ContainsKey(itemId); }
    int StoreHouseItemMax() const;
    int CountWarehouseAllItemTotal() const;

    // How many of an item the player has, and where
    int CountTargetItemWarehouseTotal(int itemId) const;
    int CountTargetItemAreaSetTotal(int itemId, bool considerThemeItemPossessNum) const;
    int CountTargetItemPossesionTotal(int itemId) const;
    List<int> SearchAlreadySetThemeItem(int itemId) const;   // the floors that have it; 0 stands for the background
    Shared<RoomItemSetData> SearchRoomItemSetDataBySerialId(int serialId, int* floorNumber = nullptr) const;
    Shared<RoomItemSetData> SearchNowLvUpItem(int* floorNumber = nullptr) const;
    void UpdateLevel(const RoomUserItem& item);   // it has risen, is on its way or was stopped
    void FetchEachFloorData(const std::function<void(RoomCurrentData&)>& callback) const;
    void FetchEachEffectItemData(const std::function<void(RoomItemSetData&)>& callback) const;
    bool CheckJukeboxItem() const;

    // What items make
    void AddProductItemData(int serialId, int deliveredNum, int stockSec, int64_t lastCalcTime);
    void AddProductItemData(const List<RoomUserItem>& items);
    int CalcProductItemNum() const;
    int64_t CalcProductPushTime(int rewardId) const;   // when no more of it fits; 0: nothing makes it

    void AddBGData(int serialId, int itemId, int level);   // the old background goes to the warehouse
    RoomFloorLayout GenerateRoomFloorLayout(int floorId) const;
    RoomFloorLayoutForMyset GenerateRoomFloorLayoutForMyset(int floorId) const;
    void KeepUnsentFloor(int floorId, bool hasNewBackground);   // beside what was kept of it before

    // Whose room is shown
    bool IsOtherRoom() const { return OtherRoomViewerId >= 0; }
    bool IsMyRoomConnect() const { return myRoomDataDic.Count() > 0; }   // the own one is known
    void ResetOtherUserInfo();
    void FetchClanMemberList(Action<const List<RoomUserInfo>&> callback);   // asked for once

    // The mascot comes to one floor of a house that has something for it.
    bool IsAppearVudire() const { return FloorID == CurrentAppearVudireFloorID(); }
    int CurrentAppearVudireFloorID() const { return IsOtherRoom() ? otherAppearVudireFloorID : myAppearVudireFloorID; }
    bool IsSetVudireItemNowHouse() const;
    void UpdateMyApperVudireFloorID();
    void InitMyAppearVudireFloorID() { myAppearVudireFloorID = -1; }
    bool IsVudireReleased() const { return FloorMax > 2; }

    bool IsViewCache() const { return isViewCache; }   // the screen is kept while another one is open
    void SetIsViewCache(bool value);

    Shared<RoomCurrentData> CurrentRoomData;                    // of the floor that is shown
    Shared<RoomItemWarehouseData> MyBgData, OtherBgData, BgData;   // BgData is one of the others
    int FloorID = 1, FloorMax = 0;
    int SetRoomItemMax = 0;
    Shared<RoomUserInfo> OtherUserInfo;
    int OtherRoomViewerId = -1;   // -1: the own room
    Shared<::RoomLikeHistoryData> RoomLikeHistoryData;
    Shared<RoomMysetUIData> MysetUIData;
    int UnreadLikedCount = 0;
    bool NeedUpdateLikeHistory = true;
    Dictionary<int, bool> UnsentFloors;   // whose changes the server has refused; true: the background was one
    bool IsConnect = false;       // the screen has asked the server

private:
    using FloorMap = Dictionary<int, Shared<RoomCurrentData>>;   // from 1

    const FloorMap& ShownFloors() const { return IsOtherRoom() ? otherRoomDataDic : myRoomDataDic; }
    Stored* FindRemovable(int itemId, int level, bool forceRemove);
    bool IsThemeInUse(int itemId) const;
    void StoreProduct(int serialId, int deliveredNum, int stockSec, int64_t lastCalcTime) const;

    FloorMap myRoomDataDic, otherRoomDataDic;
    std::optional<List<RoomUserInfo>> clanMemberList;
    Dictionary<int, Dictionary<int, Stored>> itemWarehouseDataDic;   // by item and level
    int myAppearVudireFloorID = -1, otherAppearVudireFloorID = -1;
    bool isInit = false, isViewCache = false;
};
