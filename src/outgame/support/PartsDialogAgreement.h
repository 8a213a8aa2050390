// The terms and whose works are used, each with its tab.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class TabObject;
class WebViewScreen;

class PartsDialogAgreement final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void selectTab(int tab);

    Ref<TabObject> tabObject;
    Ref<WebViewScreen> webViewScreen;
};
