// What has happened in the clan's battle, and the player's own fights in it.
#pragma once

#include "data/BaseReceiveParam.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/DamageHistory.h"
#include "modes/clan_battle/MyLog.h"

// The bosses that have fallen in a period, the newest first
struct ClanBattleBossHistoryPostParam {
    void Fields(FieldList& list);

    int clanId;
    int clanBattleId, period;
    int page;   // from 0
};
struct ClanBattleBossHistoryReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::BossHistory> BossHistory;
};

struct ClanBattleDamageReportPostParam : ClanBattleBossPostParam {};
struct ClanBattleDamageReportReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::DamageReport> DamageReport;
    int MaxHp = 0;
};

struct ClanBattleHistoryReportPostParam {
    void Fields(FieldList& list);

    int clanId;
    int historyId;
};
struct ClanBattleHistoryReportReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::HistoryReport> HistoryReport;
};

struct ClanBattleMyLogPostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct ClanBattleMyLogReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<Shared<MyLog>> ActualLogs, RehearsalLogs;
};

// Is there room for one more rehearsal?
struct ClanBattleConfirmRehearsalMyLogPostParam {
    void Fields(FieldList& list);

    int clanId;
};
struct ClanBattleConfirmRehearsalMyLogReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int IsFull = 0;   // 1: one of these has to go for it
    List<Shared<MyLog>> Mylogs;
};

struct ClanBattleSaveRehearsalMyLogPostParam {
    void Fields(FieldList& list);

    int clanId;
    int mylogId;   // that it replaces; -1: none
    int lapNum, orderNum;
    List<Shared<UnitDamageInfo>> userUnit;
    int totalDamage, bossDamage;
    int battleLogId;
    int isAuto;
};
struct ClanBattleSaveRehearsalMyLogReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    int MylogCount = 0;
};

struct ClanBattleDeleteRehearsalMyLogPostParam {
    void Fields(FieldList& list);

    int clanId;
    int mylogId;
};
struct ClanBattleDeleteRehearsalMyLogReceiveParam : ClanBattleSaveRehearsalMyLogReceiveParam {};
