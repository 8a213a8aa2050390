#include "modes/sekai/SekaiRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, ReportTheBattlesOfAWorldRaid)
{
    List<HistoryReport> report;
    apiMgr->AddSekaiHistoryReportPostParam(
        {.sekaiId = 1, .historyId = 2, .historyViewerId = 5},
        Bind(apiMgr, [&](const SekaiHistoryReportReceiveParam& answer) { report = answer.HistoryReport; }));
    Exchange<SekaiHistoryReportReceiveParam>(
        "sekai/history_report", R"({"sekai_id": 1, "history_id": 2, "history_viewer_id": 5})",
        R"({"history_report": [{"viewer_id": 5, "unit_id": 100101, "unit_rarity": 3, "damage": 900,
                                "skin_data": {"icon_skin_id": 4}}]})");
    EXPECT_EQ(900, report[0].Damage);
    EXPECT_EQ(4, report[0].SkinData->IconSkinId);
}
