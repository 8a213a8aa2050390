/*
 * Runs two dialogs in a row: the first takes a choice among the saved logs, the second shows the
 * new log and the chosen one together, and its right button hands the id to the caller. The first
 * dialog's param carries the state between them: Choose writes the tapped id into it, and the
 * handler of the right button reads it from there.
 */
#include "modes/clan_battle/mylog/OverwriteDialogs.h"

#include "core/text/TextId.h"
#include "modes/clan_battle/mylog/MyLogList.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

FIELDS(PartsDialogRehearsalClanBattleLogOverWrite, nowRehearsalLogPlate, scrollController)
FIELDS(PartsDialogRehearsalClanBattleLogOverWriteCheck, newSaveRehearsalLogParts, deleteSaveRehearsalLogParts)

ParamDialogRehearsalClanBattleLogOverWrite::ParamDialogRehearsalClanBattleLogOverWrite(const MyLog& log,
                                                                                       const List<Shared<MyLog>>& saved)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_REHEARSAL_CLAN_BATTLE_MYLOG_OVERWRITE),
      NowRehearsalBattleLog(log), SavedRehearsalBattleLog(saved)
{
    SetTitle(eTextId::DIALOG_REHEARSAL_CLAN_BATTLE_MYLOG_OVERWRITE_SAVE_TITLE);
}

ParamDialogRehearsalClanBattleLogOverWriteCheck::ParamDialogRehearsalClanBattleLogOverWriteCheck(const MyLog& log,
                                                                                                 const MyLog& replaced)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_REHEARSAL_CLAN_BATTLE_MYLOG_OVERWRITE_CHECK),
      NewSaveRehearsalMyLog(log), DeleteSaveRehearsalMyLog(replaced)
{
    SetTitle(eTextId::DIALOG_REHEARSAL_CLAN_BATTLE_MYLOG_OVERWRITE_SAVE_TITLE);
}

// Looks the chosen id up among the saved logs, since the next dialog needs the whole log to show.
// If no log has that id, nothing opens and onDecided isn't called.
static void OpenCheck(const ParamDialogRehearsalClanBattleLogOverWrite& choice, Action<int> onDecided)
{
    for (const Shared<MyLog>& log : choice.SavedRehearsalBattleLog)
        if (int id = log->MylogId; id == choice.OverWriteMyLogId) {
            auto param =
                MakeShared<ParamDialogRehearsalClanBattleLogOverWriteCheck>(choice.NowRehearsalBattleLog, *log);
            param->SetTwoButtonParam(eTextId::CLOSE, nullptr, eTextId::OVERWRITE,
                                     Bind(DialogManager::Instance(), [onDecided, id] { onDecided(id); }));
            DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_BATTLE_REHEARSAL_MY_LOG_OVERWRITE_CHECK, param);
        }
}

void Dialogs::OpenRehearsalLogOverwrite(const MyLog& log, const List<Shared<MyLog>>& saved, Action<int> onDecided)
{
    auto param = MakeShared<ParamDialogRehearsalClanBattleLogOverWrite>(log, saved);
    // The param itself keeps this handler, so it captures the plain pointer; a captured Shared
    // would make the param hold itself. The id is read when the button is pressed, not now, when
    // it is still 0.
    param->SetTwoButtonParam(
        eTextId::CLOSE, nullptr, eTextId::OVERWRITE,
        Bind(param.Get(), [choice = param.Get(), onDecided] { OpenCheck(*choice, onDecided); }));
    // Nothing is chosen yet, so the button starts disabled and a tap on it gives the notice below.
    // Choose enables it.
    param->right.isEnabled = false;
    param->right.disabledCallback = Bind(ViewManager::Instance(), [] {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::REHEARSAL_MYLOG_OVERWRITE_CHECK_TARGET_NOT_SELECTED);
    });
    DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_BATTLE_REHEARSAL_MY_LOG_OVERWRITE, param);
}

void PartsDialogRehearsalClanBattleLogOverWrite::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // A param of another type gives null here. The plates then stay unfilled and the callback
    // unset, so Choose isn't reached without a param.
    paramOverWriteConfirm = param.As<ParamDialogRehearsalClanBattleLogOverWrite>();
    if (!paramOverWriteConfirm)
        return;
    nowRehearsalLogPlate->ShowLog(paramOverWriteConfirm->NowRehearsalBattleLog);
    scrollController->SetPlateCallback(Bind(this, &PartsDialogRehearsalClanBattleLogOverWrite::Choose));
    scrollController->CreateRehearsalMyLogData(paramOverWriteConfirm->SavedRehearsalBattleLog);
}

// One above the depth given, so a dialog at depth 10 gets its list at 11.
void PartsDialogRehearsalClanBattleLogOverWrite::SetDepth(int depth) { scrollController->SetSortOrder(depth + 1); }

void PartsDialogRehearsalClanBattleLogOverWrite::Choose(int mylogId)
{
    // The id is stored before the button is enabled, so OpenCheck finds a chosen log. A later tap
    // on another plate simply replaces it.
    paramOverWriteConfirm->OverWriteMyLogId = mylogId;
    scrollController->Choose(mylogId);
    paramOverWriteConfirm->SetRightButtonEnable(true);
}

void PartsDialogRehearsalClanBattleLogOverWriteCheck::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto logs = param.As<ParamDialogRehearsalClanBattleLogOverWriteCheck>();
    if (!logs)
        return;
    newSaveRehearsalLogParts->ShowLog(logs->NewSaveRehearsalMyLog);
    deleteSaveRehearsalLogParts->ShowLog(logs->DeleteSaveRehearsalMyLog);
}
