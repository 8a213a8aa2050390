/*
 * Fills the two dialogs about overwriting a kept rehearsal with invented fights, so that they can
 * be opened as samples.
 */
#include "core/text/TextId.h"
#include "modes/clan_battle/mylog/OverwriteDialogs.h"
#include "ui/dialog/DialogSamples.h"

static MyLog SampleLog(int id)
{
    constexpr int BOSS = 3001020;
    MyLog log;
    log.MylogId = id;
    log.PhaseNum = log.LapNum = log.OrderNum = 1;
    log.BattleTime = 1522720000 + id * 3600;
    log.IsAuto = id % 2;
    // TotalDamage stays 0, so the damage of a log is the sum of its units: 3 times 12345 gives
    // 37035 for id 1.
    for (int unit : {100101, 100201, 100301})
        log.Units.Add({unit, 3, 20, 4, 12345 * id, {}, {}, 0});
    log.Enemy = MakeShared<MyLogEnemyData>(BOSS, 40000 * id);
    return log;
}
static List<Shared<MyLog>> SampleLogs()
{
    List<Shared<MyLog>> logs;
    for (int id = 1; id <= 30; id++)
        logs.Add(MakeShared<MyLog>(SampleLog(id)));
    return logs;
}
// Id 31 lies outside the 30 kept ones, so the new fight can't be mistaken for one of them.
SAMPLE_DIALOG(OpenRehearsalLogOverwrite(SampleLog(31), SampleLogs(), nullptr));
SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(
    eDialogId::CLAN_BATTLE_REHEARSAL_MY_LOG_OVERWRITE_CHECK,
    MakeShared<ParamDialogRehearsalClanBattleLogOverWriteCheck>(SampleLog(31), SampleLog(2))));
