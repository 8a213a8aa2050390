// One unit in depth: how strong she is, what she can do, and who she is. She is the player's own, or lent by somebody.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsPositionPlate;
class PartsRankDetailPlateController;
class PartsRankPlate;
class PartsStarControl;
class PartsUnitPortrait;
class PartsUnitProfileSkillController;
class PartsUnitProfileStatusInfo;
class PartsUnitprofileInformation;
class TabObject;
struct UnitData;

class ParamDialogUnitProfile final : public ParamDialogCommonAbstract {
public:
    ParamDialogUnitProfile();

    Shared<::UnitData> UnitData;
    bool IsSupportUnitProfile = false;   // she is lent
    bool IsViewUnitDetail = false;       // her skills stand on the screen behind; the ranks before her take their place
};

class PartsDialogUnitProfile final : public PartsDialogAbstract {
public:
    NAMED_ENUM_IN_CLASS(eTabIndex, STATUS, SKILL, PROFILE)

    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void ShowUnit(const UnitData& unit);
    void onClickTabButton(int tab);

    Ref<PartsUnitPortrait> unitPortrait;
    Ref<CustomUILabel> unitNameLabel, levelLavel;
    Ref<PartsStarControl> starIconCtrl;
    Ref<PartsPositionPlate> positionPlate;
    Ref<PartsRankPlate> rankPlate;
    Ref<TabObject> tabButtons;
    Ref<PartsUnitProfileStatusInfo> partsStatus;
    Ref<PartsUnitProfileSkillController> partsSkillScroll;
    Ref<PartsUnitprofileInformation> partsInformation;
    Ref<SceneObject> rankDetail;
    Ref<PartsRankDetailPlateController> rankDetailController;

    Shared<ParamDialogUnitProfile> unitProfileParam;
    int unitId = 0;     // kept between openings, as
    int tabIndex = 0;   // the page is for the same unit
};

// A character whom the player needn't have, such as another player's favourite
class ParamDialogNoHaveUnitProfile final : public ParamDialogCommonAbstract {
public:
    ParamDialogNoHaveUnitProfile(int unitId, int rarity, bool isDispVoiceButton);

    const int UnitId, Rarity;
    const bool IsDispVoiceButton;
};

class PartsDialogNoHaveUnitProfile final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsUnitPortrait> unitPortrait;
    Ref<CustomUILabel> unitNameLabel;
    Ref<PartsUnitprofileInformation> partsInformation;
};
