#include "outgame/web/PartsDialogWebView.h"

#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/TextId.h"

FIELDS(PartsDialogWebView, webViewScreen)

static eTextId TitleOfWebPage(eUrlId page)
{
    switch (page) {
    case eUrlId::HELP_ROOM: return eTextId::ROOM;
    case eUrlId::PRIVACY_POLICY: return eTextId::PRIVACY_POLICY;
    case eUrlId::SETTLEMENT_LAWS: return eTextId::SETTLEMENT_LAWS;
    case eUrlId::TRANSACTION_LAWS: return eTextId::TRANSACTION_LAWS;
    case eUrlId::USER_POLICY:
    case eUrlId::TAVERNEL_TERM_OF_SERVICE: return eTextId::USER_POLICY;
    case eUrlId::USER_POLICY_FIRST_VIEW: return eTextId::USER_POLICY_AND_PRIVACY_POLICY;
    case eUrlId::USER_POLICY_UPDATE: return eTextId::USER_POLICY_AND_PRIVACY_POLICY_UPDATE;
    case eUrlId::CARTOON:
    case eUrlId::CARTOON_PAGE: return eTextId::COMICS_TITLE;
    case eUrlId::TAVERNEL_LOGIN_URL:
    case eUrlId::SIWA_AUTH_INDEX: return eTextId::ACCOUNT_LINK;
    case eUrlId::TAVERNEL_PRIVACY_POLICY: return eTextId::TVL_PRIVACY_POLICY;
    case eUrlId::INFORMATION_GLOBAL_PACK: return eTextId::DIALOG_INFORMATION_GODDESS_PACK_TITLE;
    case eUrlId::INFORMATION_SEASON_PACK: return eTextId::DIALOG_INFORMATION_SEASONPACK_TITLE;
    case eUrlId::INFORMATION_TRAINING_PACK: return eTextId::DIALOG_INFORMATION_TRAININGPACK_TITLE;
    case eUrlId::INFORMATION_UPDATE:   // a link or the way back may lead to the news, too
    case eUrlId::INFORMATION_EVENT:
    case eUrlId::INFORMATION_BUGS: return eTextId::NOTICE;
    default: return eTextId::HELP;
    }
}

static bool IsNeedAgree(eUrlId page)
{
    return page == eUrlId::USER_POLICY_FIRST_VIEW || page == eUrlId::USER_POLICY_UPDATE;
}

ParamDialogWebView::ParamDialogWebView(eUrlId urlId, const std::string& urlArg, bool isHalf)
    : ParamDialogCommonAbstract(isHalf ? eResourceId::PARTS_DIALOG_WEBVIEW_HALF : eResourceId::PARTS_DIALOG_WEBVIEW),
      UrlId(urlId), UrlArg(urlArg)
{
}

void ParamDialogWebView::SetUp(Action<> okCallback, Action<> cancelCallback, bool closesOnBackKey)
{
    SetTitle(TitleOfWebPage(UrlId));
    if (IsNeedAgree(UrlId))
        SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::AGREE, std::move(okCallback));
    else
        SetOneButtonParam(eTextId::CLOSE, false, std::move(okCallback));
    IsCloseBackKey = closesOnBackKey;
}

void DialogManager::OpenWebView(eUrlId urlId, Action<> okCallback, bool closesOnBackKey, const std::string& urlArg)
{
    OpenWebViewWithCancel(urlId, std::move(okCallback), nullptr, closesOnBackKey, urlArg);
}

void DialogManager::OpenWebViewWithCancel(eUrlId urlId, Action<> okCallback, Action<> cancelCallback,
                                          bool closesOnBackKey, const std::string& urlArg)
{
    if (webViewMgr->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogWebView>(urlId, urlArg);
    param->SetUp(std::move(okCallback), std::move(cancelCallback), closesOnBackKey);
    OpenFullSizeCommon(eDialogId::WEB_VIEW, param);
}

void DialogManager::OpenWebViewHalf(eUrlId urlId, const std::string& argument, Action<> okCallback, bool closesOnBackKey)
{
    if (webViewMgr->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogWebView>(urlId, argument, true);
    param->SetUp(std::move(okCallback), nullptr, closesOnBackKey);
    OpenBigCommon(eDialogId::WEB_VIEW_HALF, param);
}

void PartsDialogWebView::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    webParam = param.As<ParamDialogWebView>();
    linkUrlId = eUrlId::NONE;
    webViewScreen->Clear();
}

void PartsDialogWebView::SetDepth(int depth) { webViewScreen->SetDepth(depth + 1); }

void PartsDialogWebView::FinishShow()
{
    if (webParam)
        webViewMgr->OpenWebView(webParam->UrlId, webViewScreen, webParam->UrlArg,
                                Bind(this, &PartsDialogWebView::OnMessage));
}

void PartsDialogWebView::StartHide() { webViewMgr->CloseWebView(); }

void PartsDialogWebView::FinishHide()
{
    if (linkUrlId != eUrlId::NONE)
        dialogMgr->OpenWebView(linkUrlId);
    else if (webViewMgr->GetWebViewStackCount() > 0)
        webViewMgr->OpenPrevWebViewDialog();
}

void PartsDialogWebView::OnMessage(const std::string& message)
{
    constexpr std::string_view DIALOG = "dialog,";
    if (!message.starts_with(DIALOG))
        return;
    linkUrlId = WebViewManager::GetUrlIdFromURLString(message.substr(DIALOG.size()));
    webViewMgr->PushCurrentUrlId();
    dialogMgr->CloseOne();
}
