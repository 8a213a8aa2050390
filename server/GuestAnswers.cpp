// Other players' rooms, and what the player gives to who lives in his own.
#include "server/Guests.h"

static RoomVisitReceiveParam VisitRoom(Visit& visit, const RoomVisitPostParam& request)
{
    return Guests(visit).Enter(request.targetViewerId);
}

static RoomLikeReceiveParam LikeRoom(Visit& visit, const RoomLikePostParam& request)
{
    return Guests(visit).Like(request.targetViewerId);
}

static RoomLikeHistoryReceiveParam TellLikes(Visit& visit, const RoomLikeHistoryPostParam&)
{
    return Guests(visit).TakeLikes();
}

static RoomClanMemberReceiveParam TellClanMembers(Visit& visit, const RoomClanMemberPostParam&)
{
    RoomClanMemberReceiveParam answer;
    answer.ClanMembers = Guests(visit).ClanMembers();
    return answer;
}

void AddGuestAnswers(Api& api)
{
    api.Add("room/visit", VisitRoom);
    api.Add("room/like", LikeRoom);
    api.Add("room/like_history", TellLikes);
    api.Add("room/clan_members", TellClanMembers);
}
