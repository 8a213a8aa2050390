// Documents to read: the terms, and whose works the program uses.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsDocument;
class TabObject;

class ParamDialogAgreement final : public ParamDialogCommonAbstract {
public:
    ParamDialogAgreement();

    std::string document;   // only this one; empty: the terms and the licences, each with its tab
};

class PartsDialogAgreement final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void ShowTab(int tab);

    Ref<TabObject> tabObject;
    Ref<PartsDocument> document;
};
