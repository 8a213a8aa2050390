// Tells of a character wherever one is offered: as a reward, in a shop, in an event.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsCharacterDetail;
struct UnitData;

class ParamDialogCharacterDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogCharacterDetail();

    Shared<UnitData> CharacterData;
    bool TrialStoryViewEnable = false;
};

class PartsDialogCharacterDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> characterDetailParent;
    Ref<PartsCharacterDetail> partsCharacterDetail;
    std::string cueSheetName;   // of the last voice
};
