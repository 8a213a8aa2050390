// A dialog that only says something. All questions and notices are such dialogs.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

enum class eDialogSize : int { Small, Middle, Big };

class ParamDialogCommonText final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogCommonText(eDialogSize size);

    // Fixed from construction on. Anything but Small makes the label 700 wide once the dialog gets
    // the parameter.
    const eDialogSize DialogSize;
    std::string MainText;
};

class PartsDialogCommonText final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> mainText;
    // Null until InitializeParam has got a fitting parameter; StartShow needs it to place the
    // label.
    Shared<ParamDialogCommonText> textParam;
};
