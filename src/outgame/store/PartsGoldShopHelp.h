// What may come along with gold, and how often: two pages behind tabs.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class TabObject;
class WebViewScreen;

class PartsGoldShopHelp final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void StartShow() override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<TabObject> tabObject;
    Ref<WebViewScreen> webViewScreen;
};

namespace Dialogs {

void OpenGoldShopHelpDialog();

}
