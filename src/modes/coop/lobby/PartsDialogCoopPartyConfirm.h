// The player's last look at his party before he tells the others that he is ready.
#pragma once

#include "data/CoopPartyRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class UnitIcon;

namespace Dialogs {

void OpenCoopPartyConfirm(Action<> okCallback, Action<> cancelCallback);

}

class ParamDialogCoopPartyConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogCoopPartyConfirm();

    List<UserCoopUnitParam> PartyUnits;
    bool IsMemberShort = false;   // the host may want to wait
};

class PartsDialogCoopPartyConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    List<Ref<SceneObject>> unitIconParents;
    Ref<SceneObject> memberShortAlert;

    List<Ref<UnitIcon>> unitIconList;
};
