// The whole state of the player, asked for at the title; again when the day has changed since.
#pragma once

#include "data/player/UserRecords.h"
#include "network/BaseReceiveParam.h"

struct LoadIndexPostParam {
    void Fields(FieldList& list);

    std::string carrier;
};
struct LoadIndexReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    Shared<::UserInfo> UserInfo;
};

struct LoadNextDayIndexPostParam {
    void Fields(FieldList& list);

    std::string carrier;
};
struct LoadNextDayIndexReceiveParam : BaseReceiveParam {};
