// Who visits whose room, and who likes whose. A like brings room coins to both, for the first ones of a day:
//
//     Guests guests(visit);
//     RoomVisitReceiveParam answer = guests.Enter(request.targetViewerId);
//
// Neighbours come by while nobody looks. That is made up for at the next request.
#pragma once

#include "modes/room/data/RoomRequests.h"
#include "server/Api.h"

class Guests {
public:
    static void MakeTables(DBProxy& database);
    static int CountNewLikes(Visit& visit);   // of who asks
    explicit Guests(Visit& visit);

    RoomVisitReceiveParam Enter(int viewerId);   // 0: anybody's room; the next time another one
    RoomLikeReceiveParam Like(int viewerId);
    RoomLikeHistoryReceiveParam TakeLikes();     // all of them, with the coins of those that are new
    List<RoomUserInfo> ClanMembers();

private:
    int NumberOf(const std::string& question) const;
    std::string Today() const;                   // the condition for likes of this day
    void CatchUp();
    void AddLike(int from, int to, int64_t time);
    bool HasLikedToday(int from, int to) const;
    int ChooseHost();
    Player HostOf(int viewerId) const;
    RoomUserInfo Describe(const Player& player) const;
    List<RoomUserInfo> Likes(const std::string& who, const std::string& whom) const;   // columns; the latest first
    InventoryInfo GiveCoins(int count);

    Visit& visit;
    const int self;
};
