#include "outgame/support/PartsDialogBulkSupportSmall.h"

#include "outgame/web/WebViewManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/TextId.h"

FIELDS(PartsDialogBulkSupportSmall, inquiryButton, rightsButton, policyButton)

ParamDialogBulkSupportSmall::ParamDialogBulkSupportSmall()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_SUPPORT_SMALL)
{
}

void DialogManager::OpenSupport()
{
    auto param = MakeShared<ParamDialogBulkSupportSmall>();
    param->SetTitle(eTextId::SUPPORT_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    OpenSmallCommon(eDialogId::BULK_SUPPORT_SMALL, param);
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
    dialogMgr->OpenInquiry(Bind(dialogMgr, &DialogManager::OpenSupport));
}

void PartsDialogBulkSupportSmall::onClickAgreement()
{
    dialogBase->Hide();
    dialogMgr->OpenAgreement(Bind(dialogMgr, &DialogManager::OpenSupport));
}

void PartsDialogBulkSupportSmall::onClickPrivacyPolicy()
{
    dialogBase->Hide();
    dialogMgr->OpenWebView(eUrlId::PRIVACY_POLICY, Bind(dialogMgr, &DialogManager::OpenSupport));
}
