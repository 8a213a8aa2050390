/*
 * Opens pages of the web in dialogs and leads from one to the next. The Dialogs functions check
 * the network, put page and buttons into a parameter object and pass it to the dialog manager. The
 * dialog loads the page only after it is shown and closes it as it starts to hide. A link to
 * another dialog is remembered, this dialog closes, and FinishHide then opens the next page or
 * goes back to an earlier one.
 */
#include "outgame/web/PartsDialogWebView.h"

#include "core/text/TextId.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "outgame/web/WebViewScreen.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogWebView, webViewScreen)

static eTextId TitleOfWebPage(eUrlId page)
{
    // A page that isn't listed is titled as help, so a new help page needs no entry here.
    static const Dictionary<eUrlId, eTextId> TITLES = {
        {eUrlId::HELP_ROOM, eTextId::ROOM},
        {eUrlId::PRIVACY_POLICY, eTextId::PRIVACY_POLICY},
        {eUrlId::SETTLEMENT_LAWS, eTextId::SETTLEMENT_LAWS},
        {eUrlId::TRANSACTION_LAWS, eTextId::TRANSACTION_LAWS},
        {eUrlId::USER_POLICY, eTextId::USER_POLICY},
        {eUrlId::USER_POLICY_FIRST_VIEW, eTextId::USER_POLICY_AND_PRIVACY_POLICY},
        {eUrlId::USER_POLICY_UPDATE, eTextId::USER_POLICY_AND_PRIVACY_POLICY_UPDATE},
        {eUrlId::CARTOON, eTextId::COMICS_TITLE},
        {eUrlId::CARTOON_PAGE, eTextId::COMICS_TITLE},
        {eUrlId::TAVERNEL_LOGIN_URL, eTextId::ACCOUNT_LINK},
        {eUrlId::SIWA_AUTH_INDEX, eTextId::ACCOUNT_LINK},
        {eUrlId::TAVERNEL_TERM_OF_SERVICE, eTextId::USER_POLICY},
        {eUrlId::TAVERNEL_PRIVACY_POLICY, eTextId::TVL_PRIVACY_POLICY},
        {eUrlId::INFORMATION_GLOBAL_PACK, eTextId::DIALOG_INFORMATION_GODDESS_PACK_TITLE},
        {eUrlId::INFORMATION_SEASON_PACK, eTextId::DIALOG_INFORMATION_SEASONPACK_TITLE},
        {eUrlId::INFORMATION_TRAINING_PACK, eTextId::DIALOG_INFORMATION_TRAININGPACK_TITLE},
        {eUrlId::INFORMATION_UPDATE, eTextId::NOTICE},   // a link or the way back may lead to the news, too
        {eUrlId::INFORMATION_EVENT, eTextId::NOTICE},
        {eUrlId::INFORMATION_BUGS, eTextId::NOTICE},
    };
    return TITLES.Get(page, eTextId::HELP);
}

static bool IsNeedAgree(eUrlId page)
{
    // The two pages that must be accepted get a cancel and an agree button. USER_POLICY, which is
    // only for reading, isn't one of them.
    return page == eUrlId::USER_POLICY_FIRST_VIEW || page == eUrlId::USER_POLICY_UPDATE;
}

ParamDialogWebView::ParamDialogWebView(eUrlId urlId, const std::string& urlArg, bool isHalf)
    : ParamDialogCommonAbstract(isHalf ? eResourceId::PARTS_DIALOG_WEBVIEW_HALF : eResourceId::PARTS_DIALOG_WEBVIEW),
      UrlId(urlId), UrlArg(urlArg)
{
}

// Uses cancelCallback only for pages that need agreement. All others have the close button alone,
// which runs okCallback.
void ParamDialogWebView::SetUp(Action<> okCallback, Action<> cancelCallback, bool closesOnBackKey)
{
    SetTitle(TitleOfWebPage(UrlId));
    if (IsNeedAgree(UrlId))
        SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::AGREE, std::move(okCallback));
    else
        SetOneButtonParam(eTextId::CLOSE, false, std::move(okCallback));
    IsCloseBackKey = closesOnBackKey;
}

void Dialogs::OpenWebView(eUrlId urlId, Action<> okCallback, bool closesOnBackKey, const std::string& urlArg)
{
    OpenWebViewWithCancel(urlId, std::move(okCallback), nullptr, closesOnBackKey, urlArg);
}

void Dialogs::OpenWebViewWithCancel(eUrlId urlId, Action<> okCallback, Action<> cancelCallback, bool closesOnBackKey,
                                    const std::string& urlArg)
{
    // The notice is open by then, and both callbacks are dropped without being called.
    if (WebViewManager::Instance()->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogWebView>(urlId, urlArg);
    param->SetUp(std::move(okCallback), std::move(cancelCallback), closesOnBackKey);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::WEB_VIEW, param);
}

void Dialogs::OpenWebViewHalf(eUrlId urlId, const std::string& argument, Action<> okCallback, bool closesOnBackKey)
{
    if (WebViewManager::Instance()->IsDisconnectNetwork())
        return;
    auto param = MakeShared<ParamDialogWebView>(urlId, argument, true);
    param->SetUp(std::move(okCallback), nullptr, closesOnBackKey);
    DialogManager::Instance()->OpenBigCommon(eDialogId::WEB_VIEW_HALF, param);
}

void PartsDialogWebView::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    webParam = param.As<ParamDialogWebView>();
    // Without this, a link followed earlier would open again when this dialog hides.
    linkUrlId = eUrlId::NONE;
    webViewScreen->Clear();
}

// One step above the dialog's own depth.
void PartsDialogWebView::SetDepth(int depth) { webViewScreen->SetDepth(depth + 1); }

void PartsDialogWebView::FinishShow()
{
    // The manager gets OnMessage along with the page, so commands from the page reach this dialog
    // until CloseWebView drops the callback.
    if (webParam)
        webViewMgr->OpenWebView(webParam->UrlId, webViewScreen, webParam->UrlArg,
                                Bind(this, &PartsDialogWebView::OnMessage));
}

void PartsDialogWebView::StartHide() { webViewMgr->CloseWebView(); }

void PartsDialogWebView::FinishHide()
{
    // The link has to be asked first. OnMessage has also put the current page on the stack, so the
    // second branch would bring that page back instead of following the link. Once the linked
    // dialog closes, its own linkUrlId is NONE and the stack leads back.
    if (linkUrlId != eUrlId::NONE)
        Dialogs::OpenWebView(linkUrlId);
    else if (webViewMgr->GetWebViewStackCount() > 0)
        webViewMgr->OpenPrevWebViewDialog();
}

void PartsDialogWebView::OnMessage(const std::string& message)
{
    constexpr std::string_view DIALOG = "dialog,";
    // The page sends "dialog," followed by an address, such as "dialog,agreement", which gives
    // USER_POLICY. Other commands also arrive here and are ignored.
    if (!message.starts_with(DIALOG))
        return;
    linkUrlId = WebViewManager::GetUrlIdFromURLString(message.substr(DIALOG.size()));
    // Has to come before CloseOne, because hiding the dialog calls CloseWebView, which sets the
    // current page to NONE.
    webViewMgr->PushCurrentUrlId();
    dialogMgr->CloseOne();
}
