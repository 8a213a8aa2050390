// Who likes whose room, and what that brings.
#pragma once

#include "engine/base/List.h"

struct RoomUserInfo;

namespace Dialogs {

void OpenRoomLikeHistory();   // new likes are told first
void OpenRoomClanMember(const List<RoomUserInfo>& clanMember);
void OpenRoomDoLikeResult(int afterAddRoomCoin, int increaseRoomCoin);

}
