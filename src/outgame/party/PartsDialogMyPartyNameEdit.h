// Gives a saved party another name and label, or one of their tabs another name.
#pragma once

#include "outgame/party/MyPartyUtility.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUIInput;
class CustomUILabel;

class ParamDialogMyPartyNameEdit final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogMyPartyNameEdit(MyPartyDefine::eMyPartyNameEditType type);

    const MyPartyDefine::eMyPartyNameEditType EditType;
    UserMyParty UserMyPartyParam;         // copies: the stored ones change once the server has the new names
    UserMyPartyTab UserMyPartyTabParam;
    std::string& Name();
};

class PartsDialogMyPartyNameEdit final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

protected:
    void InitOnAwake() override;

private:
    void OnInput();
    void OpenChoices();
    void OnChosen(int index);
    std::string NameOfChoice() const;

    Ref<CustomUILabel> mainLabel, categoryTitleLabel, categoryLabel, editCategoryTitleLabel, characterLimitLabel;
    Ref<CustomUIInput> editNameInput;
    Ref<CustomUIButton> categoryButton;
    Shared<ParamDialogMyPartyNameEdit> param;
};
