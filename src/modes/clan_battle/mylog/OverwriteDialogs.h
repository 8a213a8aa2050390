// All places for rehearsals are taken: the player chooses which one goes for the new one, and sees both once more.
#pragma once

#include "modes/clan_battle/MyLog.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Each dialog is a pair: a param class that carries the logs, and a parts class whose
// InitializeParam fills the plates from it. In the first pair data also flows back, as the choice
// made in the parts is written into the shared param.
class PartsClanBattleMyLogInformationPlate;
class PartsClanBattleMyLogInformationScrollController;

class ParamDialogRehearsalClanBattleLogOverWrite final : public ParamDialogCommonAbstract {
public:
    ParamDialogRehearsalClanBattleLogOverWrite(const MyLog& log, const List<Shared<MyLog>>& saved);

    // A copy, so the caller may pass a temporary, as RehearsalLog does with OfLastBattle().
    const MyLog NowRehearsalBattleLog;
    const List<Shared<MyLog>> SavedRehearsalBattleLog;
    // Stays 0 until a plate is tapped; the right button is disabled as long.
    int OverWriteMyLogId = 0;   // that he has chosen
};

class PartsDialogRehearsalClanBattleLogOverWrite final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Choose(int mylogId);

    Ref<PartsClanBattleMyLogInformationPlate> nowRehearsalLogPlate;
    Ref<PartsClanBattleMyLogInformationScrollController> scrollController;

    // The same object that the button handler reads, not a copy: Choose must write here for the
    // choice to arrive.
    Shared<ParamDialogRehearsalClanBattleLogOverWrite> paramOverWriteConfirm;
};

class ParamDialogRehearsalClanBattleLogOverWriteCheck final : public ParamDialogCommonAbstract {
public:
    ParamDialogRehearsalClanBattleLogOverWriteCheck(const MyLog& log, const MyLog& replaced);

    // Both are copies, so this dialog doesn't depend on the list of the first one.
    const MyLog NewSaveRehearsalMyLog, DeleteSaveRehearsalMyLog;
};

class PartsDialogRehearsalClanBattleLogOverWriteCheck final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsClanBattleMyLogInformationPlate> newSaveRehearsalLogParts, deleteSaveRehearsalLogParts;
};

namespace Dialogs {

// The callback gets the id of the one that goes.
void OpenRehearsalLogOverwrite(const MyLog& log, const List<Shared<MyLog>>& saved, Action<int> onDecided);

}
