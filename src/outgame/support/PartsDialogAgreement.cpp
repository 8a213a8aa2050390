#include "outgame/support/PartsDialogAgreement.h"

#include "outgame/support/PartsDocument.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/TextId.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogAgreement, tabObject, document)

ParamDialogAgreement::ParamDialogAgreement() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SUPPORT_AGREEMENT) {}

void DialogManager::OpenAgreement(Action<> callbackClose)
{
    auto param = MakeShared<ParamDialogAgreement>();
    param->SetTitle(eTextId::DIALOG_USER_POLICY_AND_RIGHTS_EXPRESSION);
    param->SetOneButtonParam(eTextId::OK, false, std::move(callbackClose));
    OpenFullSizeCommon(eDialogId::SUPPORT_AGREEMENT, param);
}

void DialogManager::OpenDocument(const std::string& name, eTextId title, Action<> callbackClose)
{
    auto param = MakeShared<ParamDialogAgreement>();
    param->document = name;
    param->SetTitle(title);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(callbackClose));
    OpenFullSizeCommon(eDialogId::WEB_VIEW, param);
}

void PartsDialogAgreement::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto shown = param.As<ParamDialogAgreement>();
    tabObject->SetActive(shown->document.empty());
    tabObject->SetTabButtonCallback(Bind(this, &PartsDialogAgreement::ShowTab));
    tabObject->SetSelectedTab(0);
    if (shown->document.empty())
        ShowTab(0);
    else
        document->Show(shown->document);
}

void PartsDialogAgreement::SetDepth(int depth) { document->SetDepth(depth + 1); }

void PartsDialogAgreement::ShowTab(int tab) { document->Show(tab == 0 ? "user_policy" : "licences"); }
