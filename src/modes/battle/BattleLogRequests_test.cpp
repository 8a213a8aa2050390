/*
 * Checks that a queued battle log goes to its path, with each field under its snake-case key.
 */
#include "modes/battle/BattleLogRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, KeepTheLogsOfBattles)
{
    apiMgr->AddSendBattleLogCsvPostParam({.battleLogId = 7, .frameRate = 60, .battleLog = "1,2\n", .systemId = 101});
    Exchange<SendBattleLogCsvReceiveParam>(
        "log/battle_log2", R"({"battle_log_id": 7, "frame_rate": 60, "battle_log": "1,2\n", "system_id": 101})", "{}");
}
