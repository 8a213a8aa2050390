// Asks for a text: a name, a comment. Whoever opens it reads what was typed from the parameter:
//
//     auto param = MakeShared<ParamDialogInputText>(ParamDialogInputText::eRegistType::UserNameChange);
//     param->DefaultInputText = oldName;
//     param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::CHANGE_EXEC, ...);     param->ReturnSubmitText
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIInput;
class CustomUILabel;

class ParamDialogInputText final : public ParamDialogCommonAbstract {
public:
    enum class eRegistType { UserNameRegist, UserNameChange, Introduction, RoomMysetName, Comment, ShortComment, Require };

    explicit ParamDialogInputText(eRegistType type);

    std::string HeaderText, LimitText;
    std::string DefaultInputText;
    std::string ReturnSubmitText;   // what stands in the field
    int MaxInputNum = 0;            // characters
    bool PermissionNull = false;    // an empty text will do
    Ref<CustomUIInput> InputObj;

private:
    struct Kind;
    static const Kind& KindOf(eRegistType type);
    explicit ParamDialogInputText(const Kind& kind);
};

class PartsDialogInputText final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

protected:
    void InitOnAwake() override;

private:
    void UpdateRightButton();
    void onCheckInputText();

    Ref<CustomUILabel> headerLabel, limitTextLabel;
    Ref<CustomUIInput> uiInput;
    Shared<ParamDialogInputText> param;
};
