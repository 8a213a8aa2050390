// A page of the game's web in a dialog, which is as large as the screen or half of that. A link on it may lead to
// another dialog of this kind; closing that one brings the page back.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class WebViewScreen;
enum class eUrlId : int;

class ParamDialogWebView : public ParamDialogCommonAbstract {
public:
    ParamDialogWebView(eUrlId urlId, const std::string& urlArg, bool isHalf = false);

    // What the page is called, and its one button, or two where it asks for agreement
    void SetUp(Action<> okCallback, Action<> cancelCallback, bool closesOnBackKey);

    const eUrlId UrlId;
    const std::string UrlArg;   // the page's address asks for it
};

class PartsDialogWebView final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void OnMessage(const std::string& message);

    Ref<WebViewScreen> webViewScreen;
    Shared<ParamDialogWebView> webParam;
    eUrlId linkUrlId{};   // follows when this page has gone
};
