// Asks whether the vote shall go to this character, and thanks for it.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UIToggle;
class UnitIcon;

// Shared by the dialog, which writes IsChecked, and the OK button, which reads it.
class ParamDialogCharacterVoteConfirm final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogCharacterVoteConfirm(int unitId);

    const int SelectUnitId;
    bool IsChecked = false;   // the player's last word on telling others
};

class ParamDialogCharacterVoteFinish final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogCharacterVoteFinish(int unitId);

    // Fixed at construction; the dialog reads it once and keeps no param of its own.
    const int SelectUnitId;
};

// Both show who it is.
class PartsDialogVotedCharacter : public PartsDialogAbstract {
public:
    void Fields(FieldList& list) override;

protected:
    void ShowCharacter(int unitId);

private:
    Ref<CustomUILabel> unitName;
    Ref<SceneObject> unitIconNode;
    // Empty until the first ShowCharacter, which creates it under unitIconNode.
    Ref<UnitIcon> unitIcon;
};

class PartsDialogCharacterVoteConfirm final : public PartsDialogVotedCharacter {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    // Carries the toggle's value into the param and plays its sound, but only if the value differs
    // from what the param holds.
    void onChangeToggleValue();

    Ref<UIToggle> toggle;
    // Null until InitializeParam has received one of this type; until then changes of the toggle
    // are ignored.
    Shared<ParamDialogCharacterVoteConfirm> param;
};

class PartsDialogCharacterVoteFinish final : public PartsDialogVotedCharacter {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
};
