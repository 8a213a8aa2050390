/*
 * Opens a dialog whose right button stays disabled until both documents are ticked. Both tick
 * boxes go through Toggle, which changes the flag, its mark and the button together, so the three
 * agree after each click. The links only open the documents and leave the ticks alone.
 */
#include "outgame/title/PartsDialogTitleAgreementConfirm.h"

#include "core/text/TextId.h"
#include "outgame/title/TitleDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogTitleAgreementConfirm, linkTos, linkPrivacy, buttonTos, checkTos, buttonPrivacy, checkPrivacy)

ParamDialogTitleAgreementConfirm::ParamDialogTitleAgreementConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_TITLE_AGREEMENT_CONFIRM)
{
}

void Dialogs::OpenAgreementConfirm(Action<> cancelCallback, Action<> acceptCallback)
{
    auto param = MakeShared<ParamDialogTitleAgreementConfirm>();
    param->SetTitle(eTextId::TVL_USER_AKNOWLEGEMENT);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::TVL_PLAY, std::move(acceptCallback));
    // Matches the empty boxes that InitializeParam sets; later Toggle changes it.
    param->right.isEnabled = false;
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::TERMS_OF_SERVICE, param);
}

void PartsDialogTitleAgreementConfirm::InitOnAwake()
{
    linkTos->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::TAVERNEL_TERM_OF_SERVICE); })};
    linkPrivacy->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::TAVERNEL_PRIVACY_POLICY); })};
    buttonTos->onClick = {Bind(this, &PartsDialogTitleAgreementConfirm::onClickTos)};
    buttonPrivacy->onClick = {Bind(this, &PartsDialogTitleAgreementConfirm::onClickPrivacyPolicy)};
}

void PartsDialogTitleAgreementConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogTitleAgreementConfirm>();
    // Ticks from an earlier showing must not count, so flags and marks start over together.
    isTosChecked = isPrivacyPolicyChecked = false;
    checkTos->SetActive(false);
    checkPrivacy->SetActive(false);
}

void PartsDialogTitleAgreementConfirm::onClickTos() { Toggle(isTosChecked, *checkTos); }
void PartsDialogTitleAgreementConfirm::onClickPrivacyPolicy() { Toggle(isPrivacyPolicyChecked, *checkPrivacy); }

void PartsDialogTitleAgreementConfirm::Toggle(bool& isChecked, SceneObject& check)
{
    isChecked = !isChecked;
    check.SetActive(isChecked);
    soundMgr->PlayToggleSe(isChecked);
    // isChecked refers to one of these two members, so the condition already sees the new value.
    // With one box ticked it is false, the second tick makes it true, and clearing either makes it
    // false again.
    param->SetRightButtonEnable(isTosChecked && isPrivacyPolicyChecked);
}
