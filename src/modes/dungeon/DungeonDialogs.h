// The questions on the way into a dungeon.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

// Declares the functions that open the dungeon dialogs and report the player's choice through
// callbacks, along with the parameter and display classes of the one confirmation that has two
// alerts below its description.
class CustomUILabel;
struct DungeonDetailData;

namespace Dialogs {

void OpenDungeonAreaConfirm(const std::string& areaName, Action<> callback);
void OpenQuestGotoDungeonConfirm(int nowDungeonAreaId, Action<> okCallback, Action<> cancelCallback);   // who is still there
void OpenDungeonBossStartConfirm(Action<> onParty, Action<> onBattle);
void OpenDungeonQuestDetail(const DungeonDetailData& data);

}

class ParamDialogQuestGotoDungeonConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogQuestGotoDungeonConfirm(std::string description, std::string alert1, std::string alert2);

    // Set once by the constructor and constant from then on, so the dialog shows what was put
    // together when it was requested.
    const std::string Description, AlertText1, AlertText2;
};

class PartsDialogQuestGotoDungeonConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> description, alertText1, alertText2;
};
