/*
 * Shows a small menu whose three buttons each hide it and open something else. Every handler
 * passes Dialogs::OpenSupport along as the callback, so the way back builds a new menu with a new
 * parameter object instead of showing the hidden one again.
 */
#include "outgame/support/PartsDialogBulkSupportSmall.h"

#include "core/text/TextId.h"
#include "outgame/support/SupportDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogBulkSupportSmall, inquiryButton, rightsButton, policyButton)

ParamDialogBulkSupportSmall::ParamDialogBulkSupportSmall()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_SUPPORT_SMALL)
{
}

void Dialogs::OpenSupport()
{
    auto param = MakeShared<ParamDialogBulkSupportSmall>();
    param->SetTitle(eTextId::SUPPORT_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_SUPPORT_SMALL, param);
}

void PartsDialogBulkSupportSmall::InitOnAwake()
{
    inquiryButton->onClick = {Bind(this, &PartsDialogBulkSupportSmall::onClickInquiry)};
    rightsButton->onClick = {Bind(this, &PartsDialogBulkSupportSmall::onClickAgreement)};
    policyButton->onClick = {Bind(this, &PartsDialogBulkSupportSmall::onClickPrivacyPolicy)};
}

void PartsDialogBulkSupportSmall::onClickInquiry()
{
    dialogBase->Hide();
    // The callback is bound to dialogMgr and not to this dialog, which has been told to hide
    // before the callback can run. The two handlers below do the same.
    Dialogs::OpenInquiry(Bind(dialogMgr, &Dialogs::OpenSupport));
}

void PartsDialogBulkSupportSmall::onClickAgreement()
{
    dialogBase->Hide();
    Dialogs::OpenAgreement(Bind(dialogMgr, &Dialogs::OpenSupport));
}

void PartsDialogBulkSupportSmall::onClickPrivacyPolicy()
{
    dialogBase->Hide();
    Dialogs::OpenWebView(eUrlId::PRIVACY_POLICY, Bind(dialogMgr, &Dialogs::OpenSupport));
}
