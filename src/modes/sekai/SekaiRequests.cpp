#include "modes/sekai/SekaiRequests.h"

#include "network/Api.h"

FIELDS(SekaiHistoryReportPostParam, sekaiId, historyId, historyViewerId)
FIELDS(SekaiHistoryReportReceiveParam, HistoryReport)

DEFINE_API(SekaiHistoryReport)
