/*
 * Opens the dialogs with which a player starts to link an account or to fetch data from another
 * device. The entrances of AccountLink first replace DataTransferTempData, the state of one
 * attempt, and then show a warning or question whose OK button leads on. When the title screen
 * asked, a flag in that state says so until the player cancels. The service chosen on the way is
 * kept there too, and Chosen finds its row in SERVICES.
 */
#include "outgame/account/AccountLink.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/PartsDialogDataLink.h"
#include "ui/dialog/DialogManager.h"

using ACCOUNT_TYPE = SocialServiceUtility::ACCOUNT_TYPE;

// Chosen uses the ServiceType as index, so the rows must stand in the order of its values. Swapped
// rows would give one service the account type and texts of another.
const AccountLink::Service AccountLink::SERVICES[4] = {
    {ServiceType::PLATFORM, SocialServiceUtility::PLATFORM, eTextId::GOOGLE_PLAY, eTextId::LINK_BY_ACCOUNT},
    {ServiceType::FACEBOOK, ACCOUNT_TYPE::FACEBOOK, eTextId::FACEBOOK, eTextId::LINK_BY_ACCOUNT},
    {ServiceType::TAVERNEL, ACCOUNT_TYPE::TAVERNEL, eTextId::TAVERNEL, eTextId::LINK_BY_ACCOUNT},
    {ServiceType::SIGN_IN_WITH_APPLE, ACCOUNT_TYPE::SIGN_IN_WITH_APPLE, eTextId::SIGN_IN_WITH_APPLE,
     eTextId::LINK_BY_ACCOUNT_2},
};

// The warning shared by OpenDataMigration and OpenDataTransfer, which differ in the explanation
// and in what OK opens. The OK button bears the same text as the title, and cancelling has no
// action.
static Shared<ParamDialogDataLinkWarnMiddle> TransferWarning(eTextId explanation, Action<> onOk)
{
    auto param = MakeShared<ParamDialogDataLinkWarnMiddle>();
    param->SetTitle(eTextId::DATA_LINK_38_TITLE);
    param->LargeContentText = ConstText::Name(explanation);
    param->SetBottomAlert(ConstText::Name(eTextId::DATA_LINK_38_WARN), TextAlignment::LEFT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DATA_LINK_38_TITLE, std::move(onOk));
    return param;
}

void AccountLink::OpenDataMigration()
{
    auto dialogs = DialogManager::Instance();
    // Before any dialog opens, so that nothing chosen in an earlier attempt is carried into this
    // one.
    DataTransferTempData::DeleteInstanceAndCreateInstance();
    dialogs->OpenMiddleCommon(
        eDialogId::DATALINK_WARN_MIDDLE,
        TransferWarning(eTextId::DATA_LINK_01_EXPLAIN, Bind(dialogs, &Dialogs::OpenDialogSelectDataTransfer)));
}

// Leads to the link password straight away, where OpenDataMigration first lets the player select a
// service.
void AccountLink::OpenDataTransfer()
{
    auto dialogs = DialogManager::Instance();
    DataTransferTempData::DeleteInstanceAndCreateInstance();
    dialogs->OpenMiddleCommon(
        eDialogId::DATALINK_WARN_MIDDLE,
        TransferWarning(eTextId::DATA_LINK_38_EXPLAIN, Bind(dialogs, &Dialogs::OpenDialogSelectTransferCodeProcess)));
}

void AccountLink::EndTitlesQuestion()
{
    // There may be no attempt at all; then there is no flag to take back, and none is created for
    // it.
    if (auto attempt = DataTransferTempData::Instance())
        attempt->FromTitleAutoAsk = false;
}

const AccountLink::Service& AccountLink::Chosen()
{
    // CreateInstance instead of Instance, so that there is a state to read from. Its
    // FromServiceType has to be one of the four services, as the value is the index.
    return SERVICES[static_cast<int>(DataTransferTempData::CreateInstance()->FromServiceType)];
}

// Both ways to linking an account meet here: the warning and the question from the title.
static void OpenAccountChoice()
{
    auto param = MakeShared<ParamDialogDataLinkAccountMiddle>();
    param->SetTitle(eTextId::DATA_LINK_46_TITLE);
    param->explainTitle = eTextId::DATA_LINK_46_TOP;
    param->subTitle = eTextId::DATA_LINK_46_SUBTITLE;
    // Cancelling takes back the title's flag whichever way led here; if it isn't set, nothing
    // changes.
    param->SetOneButtonParam(eTextId::CANCEL, false, &AccountLink::EndTitlesQuestion);
    // Clears away the dialogs that led here, so that the choice doesn't lie on top of them.
    DialogManager::Instance()->CloseAll();
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_ACCOUNT_MIDDLE, param);
}

// Cancelling needs no action here, unlike in AskFromTitle, because this way doesn't set the
// title's flag.
void AccountLink::OpenAccountLinkWarning()
{
    DataTransferTempData::DeleteInstanceAndCreateInstance();
    auto param = MakeShared<ParamDialogDataLinkWarnMiddle>();
    param->SetTitle(eTextId::DATA_LINK_45_TITLE);
    param->explainTitle = ConstText::Name(eTextId::DATA_LINK_45_TOP);
    param->subTitle = eTextId::DATA_LINK_38_SUBTITLE;
    param->contentmessage = ConstText::Name(eTextId::DATA_LINK_45_EXPLAIN);
    param->SetBottomAlert(ConstText::Name(eTextId::DATA_LINK_45_WARN_01), TextAlignment::CENTER);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::ACCOUNT_LINK, &OpenAccountChoice);
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::DATALINK_WARN_MIDDLE, param);
}

void AccountLink::AskFromTitle()
{
    // Set on the new instance; replacing the state after this would lose the flag. It stays set
    // when the player goes on to the account choice.
    DataTransferTempData::DeleteInstanceAndCreateInstance()->FromTitleAutoAsk = true;
    DialogManager::Instance()->OpenConfirm(ConstText::Name(eTextId::DATA_LINK_45_TITLE),
                                           ConstText::Name(eTextId::DATA_LINK_45_EXPLAIN), &OpenAccountChoice,
                                           {.okText = ConstText::Name(eTextId::ACCOUNT_LINK),
                                            .cancelText = ConstText::Name(eTextId::LATER),
                                            .onCancel = &AccountLink::EndTitlesQuestion});
}

// Follows the warning of OpenDataMigration. It goes to the front and, unlike OpenAccountChoice,
// closes no other dialogs itself.
void Dialogs::OpenDialogSelectDataTransfer()
{
    auto param = MakeShared<ParamDialogDataLinkSelectService>();
    param->SetTitle(eTextId::DATA_LINK_02_TITLE);
    param->explainTitle = ConstText::Name(eTextId::DATA_LINK_02_TOP);
    param->passwordBtnText = ConstText::Name(eTextId::DATA_LINK_39_INPUT_00);
    param->SetOneButtonParam(eTextId::CANCEL, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_SERVICE_SELECT, param, eDialogDepthLevel::FRONT);
}

// Shows the same texts as OpenDialogSelectDataTransfer, but in a small dialog with its own
// parameter type, whose fields ExplainTitle and PasswordBtnText begin with capitals. A change to
// the texts has to be made in both.
void Dialogs::OpenDialogSelectDataTransferPC()
{
    auto param = MakeShared<ParamDialogDataLinkSelectServicePC>();
    param->SetTitle(eTextId::DATA_LINK_02_TITLE);
    param->ExplainTitle = ConstText::Name(eTextId::DATA_LINK_02_TOP);
    param->PasswordBtnText = ConstText::Name(eTextId::DATA_LINK_39_INPUT_00);
    param->SetOneButtonParam(eTextId::CANCEL, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::DATALINK_SERVICE_SELECT_PC, param, eDialogDepthLevel::FRONT);
}
