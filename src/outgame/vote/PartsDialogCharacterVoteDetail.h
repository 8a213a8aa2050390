// Tells of a candidate, and takes the player's vote for her.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsCharacterDetail;
struct UnitData;

class ParamDialogCharacterVoteDetail final : public ParamDialogCommonAbstract {
public:
    ParamDialogCharacterVoteDetail();

    Shared<UnitData> CharacterData;
    Action<> PlayBeforeVoiceCallback;
};

class PartsDialogCharacterVoteDetail final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> detailParent;
    Ref<PartsCharacterDetail> partsCharacterDetail;
    std::string cueSheetName;   // of the last voice
};
