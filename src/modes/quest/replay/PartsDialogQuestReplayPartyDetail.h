// The party of the replay that was watched last, with those who fell in it. It can be reported once.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsPositionPlate;
class UnitIcon;

class ParamDialogQuestReplayPartyDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogQuestReplayPartyDetail();
};

class PartsDialogQuestReplayPartyDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void ShowParty();
    void onClickReport();
    void Report();

    List<Ref<SceneObject>> iconPosList, starList;
    List<Ref<PartsPositionPlate>> positionPlateList;
    Ref<CustomUILabel> playerLvLabel, totalPowerLabel;
    Ref<CustomUIButton> reportButton;

    List<Ref<UnitIcon>> icons;
    std::string reportedKey;
};
