// What the game knows of its player: the state that the server's answers bring. The title starts a new one.
#pragma once

#include "core/Singleton.h"
#include "core/time/TimeData.h"
#include "data/player/UserRecords.h"

class UserData final : public Singleton<UserData> {
public:
    ::TimeData TimeData;
    Shared<::UserInfo> UserInfo;   // empty before the first load
};
