// Takes over the game data of another device, by its player's id and link password.
#include "core/Toolbox.h"
#include "core/save/SavedataManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/Cryptographer.h"
#include "network/Certification.h"
#include "network/NetworkManager.h"
#include "network/StartTasks.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/DataTransferTempData.h"
#include "outgame/account/PartsDialogDataLinkUserInfo.h"
#include "outgame/account/PartsDialogTransitionCode.h"
#include "outgame/account/TransitionCodeTasks.h"
#include "player/SaveDataManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"

void Dialogs::OpenDialogSelectTransferCodeProcess()
{
    // Picks both labels together, so the dialog speaks either of a first password or of one that
    // exists already. Publishing a password sets the flag.
    bool isSet = GameStartCheckTask::IsSetTransitionPassword;
    auto param = MakeShared<ParamDialogDataLinkselectPasswordMiddle>();
    param->SetTitle(eTextId::DATA_LINK_39_TITLE);
    param->explainTitle = eTextId::DATA_LINK_39_TOP;
    param->AlertDownStr = ConstText::Name(eTextId::DATA_LINK_38_WARN);
    param->Linkstr = ConstText::Name(isSet ? eTextId::DATA_LINK_39_INPUT_01 : eTextId::DATA_LINK_39_INPUT_00);
    param->SettingStr = ConstText::Name(isSet ? eTextId::DATA_LINK_39_SETTING_01 : eTextId::DATA_LINK_39_SETTING_00);
    param->SetOneButtonParam(eTextId::CANCEL, false);
    DialogManager::Instance()->CloseAll();
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::DATALINK_SELECT_PASSWORD_MIDDLE, param,
                                                eDialogDepthLevel::FRONT);
}

// Asks the server for the player with this id and password. The result stays in the statics of
// GetGameDataByTransitionCode, where the confirmation and the takeover read it.
static void LookUp(const PartsDialogDataLinkInputMiddle& input)
{
    if (input.ViewerId() == 0) {   // no number, so nobody's
        // Clears what an earlier look-up left. Otherwise the confirmation would offer that
        // player's data instead of reporting that nothing was found.
        GetGameDataByTransitionCode::LinkedData = {};
        return Dialogs::showAccountTransferConfirmByTransferCode();
    }
    Ref<DialogManager> manager = DialogManager::Instance();
    // Both kinds of failure end here. The input dialog doesn't close by its own button, so it has
    // to be closed for them.
    Action<> giveUp = Bind(manager, &DialogManager::CloseAll);
    // The password leaves the dialog only as its MD5 digest, the form in which the requests carry
    // it.
    auto task = MakeShared<GetGameDataByTransitionCode>(input.ViewerId(), Cryptographer::MakeMd5(input.Password()));
    Toolbox::NetworkManager->StartRoutine(Toolbox::NetworkManager->Connect(
        task, Bind(manager, [](NetworkTask::ResultCode) { Dialogs::showAccountTransferConfirmByTransferCode(); }),
        Bind(manager, [giveUp](NetworkTask::ResultCode) { giveUp(); }), Bind(manager, [giveUp](int) { giveUp(); })));
}

// Serves both sides of a transfer: with true the player sets a password on the old device, with
// false he enters id and password on the new one.
void Dialogs::OpenDialogInputTransferCode(bool isSettingPassword)
{
    DialogManager::Instance()->CloseAll();
    if (isSettingPassword) {
        auto param = MakeShared<ParamDialogDataLinkInput>();
        param->SetTitle(eTextId::DATA_LINK_42_TITLE);
        // The button belongs to param, so a captured Shared would make param keep itself alive.
        // The pointer from Get() avoids that. The input part is looked up only at the press, when
        // the dialog has been built.
        param->SetTwoButtonParam(
            eTextId::CANCEL, nullptr, eTextId::SETTING,
            Bind(DialogManager::Instance(), [content = param.Get()] { content->Interfaceinput->onClickOk(); }));
        param->right.isAutoClose = false;
        DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_INPUT, param);
        return;
    }
    auto param = MakeShared<ParamDialogDataLinkInputMiddle>();
    param->SetTitle(eTextId::CODE_INPUT);
    param->SetTwoButtonParam(
        eTextId::CANCEL, nullptr, eTextId::OK,
        Bind(DialogManager::Instance(), [content = param.Get()] { LookUp(*content->interfaceinput); }));
    // The dialog stays after the press on OK, as LookUp reads its fields and the later steps
    // decide when it closes.
    param->right.isAutoClose = false;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::DATALINK_INPUT_MIDDLE, param);
}

// Used twice in a row: first to compare the two players, then to confirm that one replaces the
// other. It reads the results of the look-up by password, not those of the look-up by account.
static void ShowBothUsers(bool isOverwriting, eTextId title, eTextId explanation, Action<> onOk)
{
    auto param = MakeShared<ParamDialogDataLinkUserInfo>();
    param->SetTitle(title);
    param->explainTitle = ConstText::Name(explanation);
    param->SetBothUsers(GetGameDataByTransitionCode::NowUser, GetGameDataByTransitionCode::LinkedData, isOverwriting);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DATA_LINK, std::move(onOk));
    DialogManager::Instance()->OpenBigCommon(eDialogId::DATALINK_USER_INFO, param, eDialogDepthLevel::FRONT);
}

// Has three outcomes. Id 0 means nobody was found and gives the failure message. The own id, say
// 77 entered on the device of player 77, gives a note that there is nothing to move. Any other id
// leads on to the comparison of both players.
void Dialogs::showAccountTransferConfirmByTransferCode()
{
    const TransferUser& found = GetGameDataByTransitionCode::LinkedData;
    if (found.ViewerId == 0)
        return OpenAccountLinkFailed(eTextId::DATA_TRANSFER_RESULT);
    if (found.ViewerId == Certification::ViewerId()) {
        DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::DATA_TRANSFERRED),
                                              ConstText::Name(eTextId::ACCOUNT_LINK_ALREADY), {.isBlue = true});
        return;
    }
    // Only now, with data to take over, is the input dialog closed. Before the two messages above
    // no CloseAll is called.
    DialogManager::Instance()->CloseAll();
    ShowBothUsers(false, eTextId::DATA_LINK_06_TITLE, eTextId::DATA_LINK_06_TOP, [] {
        OpenDataTransferByTransitionCode(GetGameDataByTransitionCode::NowUser.HasDataToLose());
    });
}

// Asks a second time only if this device has data to lose. With false the request goes out at
// once.
void Dialogs::OpenDataTransferByTransitionCode(bool isDispDialog)
{
    DialogManager::Instance()->CloseAll();
    if (!isDispDialog) {
        processDataTransferByTransitionCode();
        return;
    }
    ShowBothUsers(true, eTextId::DATA_LINK_09_TITLE, eTextId::DATA_LINK_09_TOP,
                  &Dialogs::processDataTransferByTransitionCode);
}

void Dialogs::processDataTransferByTransitionCode()
{
    // The input dialog is closed by now, so id and password come from the look-up. That also makes
    // sure that the player who was shown is the one who is taken over.
    auto task = MakeShared<UpdateTransitionCodeTask>(GetGameDataByTransitionCode::LinkedData.ViewerId,
                                                     GetGameDataByTransitionCode::LinkedPassword);
    Toolbox::NetworkManager->StartRoutine(Toolbox::NetworkManager->Connect(
        task, Bind(DialogManager::Instance(), [](NetworkTask::ResultCode) { showAccountLinkedResult(); })));
}

// What this device remembers is of the former player. The game starts over with the new one.
void Dialogs::showAccountLinkedResult()
{
    // Reached after a takeover by account as well as by password, when the server has agreed
    // already. Deleting and saving come before the message, so the former player's data doesn't
    // return if the game is quit while it is up.
    SaveDataManager::Instance()->GameDeleteAll();
    SaveDataManager::Instance()->Save();
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::DATA_TRANSFER_RESULT),
                                          ConstText::Name(eTextId::CONTENT_DATA_TRANSFER_RESULT),
                                          {.onClose =
                                               [] {
                                                   // The restart comes last. The attempt has to be
                                                   // deleted and DATALINK_REBOOT saved before it, so
                                                   // that the flag is there when the game starts again.
                                                   DataTransferTempData::DeleteInstance();
                                                   Toolbox::SavedataManager->SetBool(eSaveKey::DATALINK_REBOOT, true);
                                                   Toolbox::SavedataManager->Save();
                                                   SoftwareReset::exec();
                                               },
                                           .isBlue = true});
}

// The lines of its text are too long for a small dialog.
void Dialogs::OpenAccountLinkFailed(eTextId title, const std::string& reason)
{
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Middle);
    param->SetTitle(title);
    // The reason is added as it is, so it has to bring its own line break, as the one from
    // TellFailure does.
    param->MainText = ConstText::Name(eTextId::CONTENT_ACCOUNT_LINK_FAILED) + reason;
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenTextDialog(param);
}
