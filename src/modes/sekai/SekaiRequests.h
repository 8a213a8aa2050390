// Asks for the battles of a world raid.
#pragma once

#include "data/BaseReceiveParam.h"
#include "modes/clan_battle/DamageHistory.h"

struct SekaiHistoryReportPostParam {
    void Fields(FieldList& list);

    int sekaiId, historyId, historyViewerId;
};

struct SekaiHistoryReportReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::HistoryReport> HistoryReport;
};
