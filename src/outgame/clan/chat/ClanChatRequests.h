// What the members of a clan tell each other goes through the server, which is asked for news now and then.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/ClanChatRecords.h"
#include "data/CoopRecords.h"
#include "data/CurrencyRecords.h"
#include "modes/clan_battle/DamageHistory.h"
#include "player/Notification.h"

struct ClanChatPostParam {
    void Fields(FieldList& list);

    int clanId;
    int type;   // an eClanChatMessageType
    std::string message;
};
struct ClanChatReceiveParam : BaseReceiveParam {};

struct ClanChatInfoListPostParam {
    void Fields(FieldList& list);

    static constexpr int OLDER = 1, NEWER = 2;

    int clanId;
    int startMessageId;   // 0: the newest
    std::string searchDate;
    int direction;        // from the start, which comes, too
    int count;
    int waitInterval;
    List<int> updateMessageIds;   // of requests for equipment that the player sees: they come again
};
struct ClanChatInfoListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<ChatMessageInfo> ClanChatMessage;
    List<ChatMemberInfo> Users;   // who has sent them
    List<::EquipRequests> EquipRequests;
    List<UserEquipParameter> UserEquipData;   // what the player has of that equipment
    List<::CooperationData> CooperationData;
    int LatestCommentId = 0;
    List<int> ExpiredMessageIds;
    std::string NextSearchDate;
    int WaitInterval = 0;   // seconds until the next request
};

// The damage in a battle that somebody has shown
struct ClanDamageReportPostParam {
    void Fields(FieldList& list);

    int targetViewerId;
    int clanId;
    int battleType;   // an eClanChatBattleType
    int battleLogId;
};
struct ClanDamageReportReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<HistoryReport> DamageReport;
};
