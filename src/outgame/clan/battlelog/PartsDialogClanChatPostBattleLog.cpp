/*
 * Runs the dialog in which the player adds words to a battle before posting it. The param object
 * joins the two sides: the dialog writes the text into retInputString at each change, and the post
 * button's action reads it from there for okCallback.
 */
#include "outgame/clan/battlelog/PartsDialogClanChatPostBattleLog.h"

#include "core/text/TextId.h"
#include "outgame/clan/battlelog/BattleLogPost.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogUtil.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanChatPostBattleLog, messageInput, alertLabel)

ParamDialogClanChatPostBattleLog::ParamDialogClanChatPostBattleLog()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_CHAT_POST_BATTLE_LOG)
{
}

void Dialogs::OpenDialogClanChatPostBattleLogConfirm(Action<const std::string&> okCallback, Action<> cancelCallback)
{
    // Neither callback is called in this case.
    if (ClanUtility::GetBattleLogReleaseState() != eBattleLogReleaseState::RELEASE)
        return;
    auto param = MakeShared<ParamDialogClanChatPostBattleLog>();
    param->SetTitle(eTextId::BATTLE_LOG_POST_CONFIRM_TITLE);
    // The action is stored in the param itself, so it holds a plain pointer; a Shared one would
    // keep the param alive for good.
    param->SetTwoButtonParam(
        eTextId::CANCEL, cancelCallback, eTextId::DO_POST,
        Bind(param.Get(), [param = param.Get(), okCallback] { okCallback(param->retInputString); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::CLAN_CHAT_BATTLE_LOG, param);
}

void PartsDialogClanChatPostBattleLog::InitOnAwake()
{
    constexpr int INPUT_MAX = 80;
    messageInput->SetCharacterLimit(INPUT_MAX);
    messageInput->onChange.Add(Bind(this, &PartsDialogClanChatPostBattleLog::onChangeInputText));
    messageInput->onSubmit.Add(Bind(this, [this] {
        // Formatting comes first, so that the param gets the formatted text.
        DialogUtil::FormatInputText(*messageInput);
        onChangeInputText();
    }));
}

void PartsDialogClanChatPostBattleLog::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Set before the field is emptied, so that a change this causes reaches the new param.
    param = given.As<ParamDialogClanChatPostBattleLog>();
    messageInput->SetValue("");
    alertLabel->SetText(eTextId::BATTLE_LOG_POST_MESSAGE_ALERT);
}

// What is sent has no spaces alone, whether he has ended his text or not.
void PartsDialogClanChatPostBattleLog::onChangeInputText()
{
    if (!param)
        return;
    // "   " becomes "", but " hi " keeps its spaces.
    std::string text = messageInput->Value();
    param->retInputString = DialogUtil::DeleteSpaceText(text).empty() ? "" : text;
}
