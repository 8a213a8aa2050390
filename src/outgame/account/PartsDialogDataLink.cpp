/*
 * Fills the dialogs that lead to a linked account and connects their buttons. Each InitializeParam
 * takes the param object of its own dialog, leaves everything untouched if it gets another type,
 * and otherwise copies the texts to the labels. From the title's choice of services the way leads
 * through OpenWarning to the sign-in, from the other choice straight to it. The password buttons
 * lead to the input of id and link password instead. Which service was chosen is not passed along
 * but read from DataTransferTempData.
 */
#include "outgame/account/PartsDialogDataLink.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UISprite.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/DataTransferTempData.h"
#include "outgame/account/PartsLinkServices.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

// Supplies the Fields() overrides that the header declares. InitializeParam uses the listed Refs
// without a check, so they have to be set before it runs.
FIELDS(PartsDialogDataLinkWarnMiddle, explainTitle, subTitle, subTitleBaseSprite, contentMessage, largeContentLabel,
       upAlert, downAlert)
FIELDS(PartsDialogDataLinkSelectService, explainTitle, passwordBtm, passwordLabel, services)
FIELDS(PartsDialogDataLinkSelectServicePC, explainTitle, passwordBtm, passwordLabel)
FIELDS(PartsDialogDataLinkAccountMiddle, explainTitle, subTitle, services)

ParamDialogDataLinkWarnMiddle::ParamDialogDataLinkWarnMiddle()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_WARN_MIDDLE), subTitle(eTextId::NONE)
{
}

// A disabled alert gets its text as well, but stays hidden. That is the state of an alert that
// nobody has set.
static void Show(CustomUILabel& label, const ParamDialogDataLinkWarnMiddle::Alert& alert)
{
    label.SetActive(alert.isEnabled);
    label.SetAlignment(alert.alignment);
    label.SetText(ColorUtil::EnchantCode(eColorGradation::Alert, alert.sentence));
}

void PartsDialogDataLinkWarnMiddle::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDataLinkWarnMiddle>();
    if (!param)
        return;
    explainTitle->SetText(param->explainTitle);
    subTitle->SetText(param->subTitle);
    // The background belongs to the subtitle. Without a subtitle, which is how the param starts,
    // it would remain as an empty bar.
    subTitleBaseSprite->SetActive(param->subTitle != eTextId::NONE);
    contentMessage->SetText(param->contentmessage);
    // Both this and the content message are set each time. The caller fills the one he wants, and
    // the other stays empty.
    largeContentLabel->SetText(param->LargeContentText);
    Show(*upAlert, param->top);
    Show(*downAlert, param->bottom);
}

ParamDialogDataLinkSelectService::ParamDialogDataLinkSelectService()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_SERVICE_SELECT)
{
}

void PartsDialogDataLinkSelectService::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDataLinkSelectService>();
    if (!param)
        return;
    explainTitle->SetText(param->explainTitle);
    passwordLabel->SetText(param->passwordBtnText);
    // Assigns a list with one handler instead of adding to it, so a second call doesn't make the
    // button act twice. The false asks for the password of the other device and not for a new one.
    passwordBtm->onClick = {Bind(dialogMgr, [] { Dialogs::OpenDialogInputTransferCode(false); })};
    services->Initialize(Bind(this, &PartsDialogDataLinkSelectService::OpenWarning));
}

// Runs once a service has been chosen in the list, and explains what to know before the sign-in
// starts.
void PartsDialogDataLinkSelectService::OpenWarning()
{
    // Yields the attempt in progress with the service and its name, not a fresh one.
    auto attempt = DataTransferTempData::CreateInstance();
    const std::string& name = attempt->SeletedPlatformName;
    std::string rightAccount = ConstText::Format(eTextId::DATA_LINK_11_WARN_01, name);
    auto param = MakeShared<ParamDialogDataLinkWarnMiddle>();
    param->SetTitle(ConstText::Format(eTextId::DATA_LINK_11_TITLE, name));
    param->explainTitle = ConstText::Format(eTextId::DATA_LINK_11_TOP, name);
    param->subTitle = eTextId::DATA_LINK_38_SUBTITLE;
    param->contentmessage = ConstText::Format(eTextId::DATA_LINK_11_EXPLAIN, name, name);
    // The hint about the right account normally stands at the bottom. For PLATFORM it moves to the
    // top, and the bottom takes the one about Game Center. So FACEBOOK shows one alert and
    // PLATFORM two.
    if (attempt->FromServiceType == DataTransferTempData::TransitionFromService::PLATFORM) {
        param->SetTopAlert(rightAccount, TextAlignment::CENTER);
        rightAccount = ConstText::Format(eTextId::DATA_LINK_11_WARN_02, ConstText::Name(eTextId::GAME_CENTER));
    }
    param->SetBottomAlert(rightAccount, TextAlignment::CENTER);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::ACCOUNT_LINK,
                             Bind(dialogMgr, &Dialogs::OpenGetAccountLinkDataDialog));
    // Also closes the choice of services that led here.
    dialogMgr->CloseAll();
    dialogMgr->OpenMiddleCommon(eDialogId::DATALINK_WARN_MIDDLE, param);
}

ParamDialogDataLinkSelectServicePC::ParamDialogDataLinkSelectServicePC()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_SERVICE_SELECT_PC)
{
}

// Has no list of services to set up, so the password is the only way on from here.
void PartsDialogDataLinkSelectServicePC::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDataLinkSelectServicePC>();
    if (!param)
        return;
    explainTitle->SetText(param->ExplainTitle);
    passwordLabel->SetText(param->PasswordBtnText);
    passwordBtm->onClick = {Bind(dialogMgr, [] { Dialogs::OpenDialogInputTransferCode(false); })};
}

// Both ids start as NONE, so a text that the caller leaves out has a defined value.
ParamDialogDataLinkAccountMiddle::ParamDialogDataLinkAccountMiddle()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_DATALINK_ACCOUNT_MIDDLE), explainTitle(eTextId::NONE),
      subTitle(eTextId::NONE)
{
}

void PartsDialogDataLinkAccountMiddle::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDataLinkAccountMiddle>();
    if (!param)
        return;
    explainTitle->SetText(param->explainTitle);
    subTitle->SetText(param->subTitle);
    // No OpenWarning in between: whoever comes from the menu has had the explanation before this
    // choice.
    services->Initialize(Bind(dialogMgr, &Dialogs::OpenGetAccountLinkDataDialog));
}
