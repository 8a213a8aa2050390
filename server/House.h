// A player's house by the server's books: what he has, where it stands, and what of it makes something. What the game has
// arranged, bought or sold is done with what he really has, or refused whole.
//
//     House house(visit);
//     house.Arrange(request.floorNumber, *request.layout);
//     house.Save();
#pragma once

#include "data/RoomDefine.h"
#include "modes/room/data/RoomRequests.h"
#include "server/Api.h"
#include "server/MasterBook.h"

class House {
public:
    explicit House(Visit& visit);
    void Save() { visit.player.Write(books); }

    RoomStartReceiveParam Show() const;
    void Arrange(int floorNumber, const RoomFloorLayout& layout);
    List<RoomUserItem> BeginWork();   // of what makes something and was put down; what was taken away ends
    void ChangeBackground(int serialId);

    // With room coins. What is bought is in store; whoever puts it up at once names it in the layout that he arranges then.
    List<RoomUserItem> Buy(int itemId, int count, int shownCoins);
    List<RoomUserItem> Receive(int itemId, int count);   // also what is sold nowhere
    int Sell(const List<int>& serialIds);   // answers how many presents hold the coins that he can't carry
    List<InventoryInfo> Purse() const;

    bool IsInUse(int serialId) const;
    void RequireThatHeHas(const RoomFloorLayoutForMyset& layout, int background);   // (HouseLayouts.cpp)

    // What his furniture makes, and its levels (HouseWork.cpp)
    struct Harvest {
        List<InventoryInfo> rewards;   // that he could carry
        int presents = 0;              // the others
    };
    List<RoomUserItem> Collect(const List<int>& serialIds, Harvest& harvest);   // answers what had made something
    List<int> Makers() const;                                                   // all that makes something
    RoomUserItem StartLevelUp(int serialId);
    RoomUserItem StopLevelUp(int serialId, int& presents);   // half of the coins come back
    RoomUserItem EndLevelUp(int serialId, bool isPaid = false);   // else its time must have come
    int64_t TimeToLevel(int serialId);   // in seconds; refused when it isn't being raised

    int CountStored() const;
    void RequireSpaceInStore(int before) const;   // refused when there is more than before, and too much

private:
    struct Books {
        void Fields(FieldList& list);

        List<RoomUserItem> userRoomItemList;
        RoomWholeLayout roomLayout;
        int maxStorageNum = 0;
        int lastFurniture = 0;   // no piece has the serial id of an earlier one
        int furniturePutUp = 0;  // by himself; some missions ask for it
    };
    struct Furniture {
        RoomDefine::eItemType type;
        bool canBeRemoved;
        int width, height;
        bool makesSomething;
    };

    RoomFloorLayout NewFloor() const;
    RoomUserItem& ItemOf(int serialId);
    Furniture KindOf(const RoomUserItem& item);
    void RequireTheme(int serialId, RoomDefine::eItemType type);
    void RequireThatAllFits(const RoomFloorLayout& layout);
    int CountMade(const RoomUserItem& item, int64_t* since = nullptr);   // and since when it makes the next
    static List<int> SerialIds(const RoomFloorLayout& layout);

    Visit& visit;
    MasterBook book;
    Books books;
};
