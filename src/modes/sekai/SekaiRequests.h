// Asks for the battles of a world raid.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "network/BaseReceiveParam.h"

struct SekaiHistoryReportPostParam {
    void Fields(FieldList& list);

    int sekaiId, historyId, historyViewerId;
};

struct SekaiHistoryReportReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::HistoryReport> HistoryReport;
};
