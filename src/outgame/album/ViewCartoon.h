// Reads the comics of the game's web. Their pages tell which one is open, so that the back key first leads to their list.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class WebViewScreen;

class ViewCartoon final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void OnBackKey() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void analyzePageMessage(const std::string& message);
    void onClickReload();

    Ref<WebViewScreen> webViewScreen;
    Ref<CustomUIButton> reloadButton;
    bool isPageTop = true;
    std::string pagerMessage;   // the page of the list from which he came; "": the first
};
