// The parties of the clear that has just been watched. It can be reported once.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsClearedParty;

class ParamDialogReplayPartyDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogReplayPartyDetail(bool isForceDispAll, bool hasSeveral);

    const bool IsForceDispAll;   // also those that didn't have to fight
    const bool HasSeveral;
};

class PartsDialogReplayPartyDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    List<Ref<PartsClearedParty>> parties;
    Ref<CustomUILabel> playerLvLabel;
    Ref<CustomUIButton> reportButton;
};
