// The news: what has changed, which events there are, and which faults are known.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class TabObject;
class WebViewScreen;

class PartsDialogWebInformation final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartShow() override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void OnTab(int tab);

    Ref<TabObject> InfomationTab;
    Ref<WebViewScreen> webViewScreen;
};
