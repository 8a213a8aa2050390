// The player's room: what stands on each floor is kept here, and only what he has can stand there.
#include "data/CurrencyRecords.h"
#include "data/QuestRecords.h"
#include "modes/room/data/RoomConstants.h"
#include "server/Guests.h"
#include "server/House.h"
#include "server/Rewards.h"

static RoomStartReceiveParam EnterRoom(Visit& visit, const RoomStartPostParam&)
{
    House house(visit);
    // Even looking at the room can set furniture to work, so the house is saved here too, and
    // shown as it is after that.
    house.BeginWork();
    house.Save();
    RoomStartReceiveParam answer = house.Show();
    answer.UnreadCount = Guests::CountNewLikes(visit);
    return answer;
}

// -1 is an unchanged background, and 0 one that nobody has.
static void ChangeBackground(House& house, int serialId)
{
    if (serialId > 0)
        house.ChangeBackground(serialId);
}

static RoomUpdateReceiveParam UpdateRoom(Visit& visit, const RoomUpdatePostParam& request)
{
    // Asked before the layout is dereferenced below, and before a House is made.
    if (!request.layout)
        throw Refusal("There is no layout.");
    House house(visit);
    RoomUpdateReceiveParam answer;
    // The layout is set before BeginWork, so that BeginWork sees the furniture where it stands
    // now. Save comes last: a refusal on the way leaves the house as it was saved before.
    house.Arrange(request.floorNumber, *request.layout);
    answer.UserRoomItemList = house.BeginWork();
    ChangeBackground(house, request.backgroundTheme);
    house.Save();
    return answer;
}

static void Fill(int& place, int serialId)
{
    // The game can't know the number of a piece that it is just buying, so it sends a reserved one
    // in its place. Other numbers stay as they are.
    if (place == RoomDefine::RESERVED_SETBUY_SERIAL_ID)
        place = serialId;
}

static void ArrangeWith(House& house, const RoomItemBuyPostParam& request, int newSerialId)
{
    if (!request.layout)
        throw Refusal("There is no layout.");
    // A copy, since the request can't be changed. The theme is behind a shared pointer that the
    // copy has in common with the request, so it is copied by itself before it is filled in.
    RoomFloorLayout layout = *request.layout;
    for (List<RoomItemPosition>* places : {&layout.floor, &layout.wall})
        for (RoomItemPosition& place : *places)
            Fill(place.serialId, newSerialId);
    if (layout.theme) {
        layout.theme = MakeShared<RoomTheme>(*layout.theme);
        Fill(layout.theme->floorTheme, newSerialId);
        Fill(layout.theme->wallTheme, newSerialId);
    }
    house.Arrange(request.floorNumber, layout);
    int background = request.backgroundTheme;
    Fill(background, newSerialId);
    ChangeBackground(house, background);
}

static RoomItemBuyReceiveParam BuyFurniture(Visit& visit, const RoomItemBuyPostParam& request)
{
    constexpr int PUT_UP = 1;
    House house(visit);
    // Counted before the purchase, for the check of the store further down.
    int storedBefore = house.CountStored();
    RoomItemBuyReceiveParam answer;
    answer.UserRoomItemList = house.Buy(request.itemId, request.itemCount, request.roomCoin);
    RoomUserItem& first = answer.UserRoomItemList[0];
    bool isPutUp = request.purchaseType == PUT_UP;
    // For a purchase that goes into the store the reserved number is replaced by itself. A layout
    // that holds it then reaches Arrange unfilled and is refused, as nobody has such a piece.
    if (isPutUp || request.hasUpdate)
        ArrangeWith(house, request, isPutUp ? first.SerialId : RoomDefine::RESERVED_SETBUY_SERIAL_ID);
    // What stands in the room needs no place in the store. One that was to be put up but isn't in
    // the layout sent with it does need one. The check may come this late because nothing has been
    // saved.
    if (!isPutUp || !house.IsInUse(first.SerialId))
        house.RequireSpaceInStore(storedBefore);
    // BeginWork may have changed the new piece after Buy told of it. first refers into the answer,
    // so writing to it corrects what the player is told.
    for (const RoomUserItem& item : house.BeginWork())
        if (item.SerialId == first.SerialId)
            first = item;
    answer.ItemData = house.Purse();
    house.Save();
    return answer;
}

static RoomItemSellReceiveParam SellFurniture(Visit& visit, const RoomItemSellPostParam& request)
{
    House house(visit);
    // The layout may be missing here. When there is one, it is set before the sale, so that a
    // piece which the same request takes off the floor no longer counts as standing there; Sell
    // refuses those that do.
    if (request.layout)
        house.Arrange(request.floorNumber, *request.layout);
    ChangeBackground(house, request.backgroundTheme);
    RoomItemSellReceiveParam answer;
    answer.AddPresentCount = house.Sell(request.serialIdList);
    answer.UserRoomItemList = house.BeginWork();
    answer.ItemData = house.Purse();
    house.Save();
    return answer;
}

// Called after Save by both of its callers, because the stamina is read from the player's profile
// and not from the harvest.
template <class Answer>
static void Tell(Visit& visit, const House::Harvest& harvest, Answer& answer)
{
    answer.RewardList = harvest.rewards;
    answer.AddPresentCount = harvest.presents;
    answer.StaminaInfo = Rewards::StaminaOf(visit.player.Read<Profile>().userInfo);
}

static RoomReceiveItemReceiveParam CollectOne(Visit& visit, const RoomReceiveItemPostParam& request)
{
    House house(visit);
    House::Harvest harvest;
    RoomReceiveItemReceiveParam answer;
    // One number goes in, so the one piece is the first of the list. A piece that has nothing
    // ready is refused inside Collect.
    answer.UserRoomItem = MakeShared<RoomUserItem>(house.Collect({request.serialId}, harvest)[0]);
    house.Save();
    Tell(visit, harvest, answer);
    return answer;
}

static RoomReceiveItemAllReceiveParam CollectAll(Visit& visit, const RoomReceiveItemAllPostParam&)
{
    House house(visit);
    House::Harvest harvest;
    RoomReceiveItemAllReceiveParam answer;
    answer.UserRoomItemList = house.Collect(house.Makers(), harvest);
    house.Save();
    Tell(visit, harvest, answer);
    return answer;
}

static RoomLevelUpStartReceiveParam StartLevelUp(Visit& visit, const RoomLevelUpStartPostParam& request)
{
    House house(visit);
    RoomLevelUpStartReceiveParam answer;
    // The price is paid now and not when the level is reached, which is why this answer tells of
    // the purse and that of EndLevelUp doesn't.
    answer.UserRoomItem = MakeShared<RoomUserItem>(house.StartLevelUp(request.serialId));
    answer.ItemData = house.Purse();
    house.Save();
    return answer;
}

static RoomLevelUpStopReceiveParam StopLevelUp(Visit& visit, const RoomLevelUpStopPostParam& request)
{
    House house(visit);
    RoomLevelUpStopReceiveParam answer;
    // Part of the price comes back: of 100 coins paid, 50. Once the time has run out this is
    // refused, and EndLevelUp is the way on.
    answer.UserRoomItem = MakeShared<RoomUserItem>(house.StopLevelUp(request.serialId, answer.AddPresentCount));
    answer.ItemData = house.Purse();
    house.Save();
    return answer;
}

static RoomLevelUpEndReceiveParam EndLevelUp(Visit& visit, const RoomLevelUpEndPostParam& request)
{
    House house(visit);
    RoomLevelUpEndReceiveParam answer;
    answer.UserRoomItem = MakeShared<RoomUserItem>(house.EndLevelUp(request.serialId));
    house.Save();
    return answer;
}

void AddRoomAnswers(Api& api)
{
    api.Add("room/start", EnterRoom);
    api.Add("room/update", UpdateRoom);
    api.Add("room/buy", BuyFurniture);
    api.Add("room/sell", SellFurniture);
    api.Add("room/receive", CollectOne);
    api.Add("room/receive_all", CollectAll);
    api.Add("room/level_up_start", StartLevelUp);
    api.Add("room/level_up_stop", StopLevelUp);
    api.Add("room/level_up_end", EndLevelUp);
}
