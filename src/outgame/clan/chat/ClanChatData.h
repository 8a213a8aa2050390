// One row of a clan's chat: a message with what its kind needs.
#pragma once

#include "data/ClanChatRecords.h"

struct ClanChatBattleLogBase;
struct CooperationData;
struct EmblemData;
struct UnitDataForView;

struct ClanChatData {
    eClanChatMessageType Type = eClanChatMessageType::INVALID_VALUE;
    int MessageId = 0;

    // Who has sent it. He may have left since.
    int ViewerId = 0;
    Shared<UnitDataForView> Unit;   // his favourite; may be empty, like the emblem
    std::string Name;
    int TeamLv = 0;
    Shared<EmblemData> Emblem;

    int64_t Time = 0;   // when it was sent
    std::string Age;    // how that is told; empty: as everywhere
    int ItemSize = 0;   // the row's height

    std::string NormalComment;
    int StampId = 0;

    // Equipment that he asks for
    int ItemId = 0;
    int RequestNum = 0;
    int DonationNum = 0;
    int UserDonationNum = 0;   // of them by the player

    Shared<ClanChatBattleLogBase> clanChatBattleLog;
    Shared<CooperationData> Lobby;   // that he wants company in
};
