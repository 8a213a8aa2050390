/*
 * Builds the parameters of the dialogs around skipping and hands them to DialogManager. The three
 * confirmations share OpenConfirm and differ in their question, in the kind of cost beside the
 * tickets and in the number that a campaign colours. The two results share OpenResult, which
 * passes on a quest or a boss and a callback. The rewards themselves are not passed here.
 */
#include "modes/quest/skip/SkipTicketDialogs.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/quest/skip/PartsDialogSkipTicketResult.h"
#include "modes/quest/skip/PartsDialogSkipTicketTotalReward.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"

namespace {

// Indexes into the texts, counted from 0: USED is the second text, HELD the fourth.
enum Column { USED = 1, HELD = 3 };   // among the texts of a cost's plate

// A campaign colours what it has changed.
void OpenConfirm(const std::string& question, PartsDialogCommonItems::PlateType what, const SkipCost& cost,
                 Column changedByCampaign, const SkipCost& tickets, Action<> onOk)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_SKIP_TICKET_CONFIRM);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(question);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetCommonParam(what, cost.used, cost.held);
    // Has to stand between the two SetCommonParam calls: Infos.Last() is the plate of the cost
    // just added, and after the next call it would be that of the tickets. The reference lets the
    // coloured text replace the plain one in place.
    if (std::string& number = param->Infos.Last().texts[changedByCampaign]; cost.isCampaign)
        number = ConstText::Format(eTextId::CAMPAIGN_GRA_ORANGE, number);
    param->SetCommonParam(PartsDialogCommonItems::QUEST_TICKET, tickets.used, tickets.held);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

}

void Dialogs::OpenSkipTicketConfirm(SkipCost stamina, SkipCost tickets, Action<> onOk)
{
    // The question takes the tickets first, then the stamina. A campaign lowers what is used, so
    // USED is the number to colour.
    OpenConfirm(ConstText::Format(eTextId::SKIP_TICKET_USE_CONFIRM_QUEST_SPECIAL, tickets.used, stamina.used),
                PartsDialogCommonItems::STAMINA, stamina, USED, tickets, std::move(onOk));
}

void Dialogs::OpenSkipTicketConfirmByChallengeNum(SkipCost tries, SkipCost tickets, Action<> onOk)
{
    // Here a campaign gives more tries instead of making them cheaper, so the colour goes to HELD.
    OpenConfirm(ConstText::Format(eTextId::SKIP_TICKET_USE_CONFIRM_TRAINING_QUEST_SPECIAL, tickets.used, tries.used),
                PartsDialogCommonItems::CHALLENGEABLE_NUM, tries, HELD, tickets, std::move(onOk));
}

void Dialogs::OpenVizevereBossSkipTicketConfirm(int skipCount, SkipCost bossTickets, SkipCost tickets, Action<> onOk)
{
    // The question tells just the number of skips; what they cost stands on the two plates below
    // it.
    OpenConfirm(ConstText::Format(eTextId::RIZUZUZ_BOSS_SKIP_CONFIRM, skipCount), PartsDialogCommonItems::BOSS_TICKET,
                bossTickets, USED, tickets, std::move(onOk));
}

static void OpenResult(int questId, int bossId, eTextId button, Action<> onFinish)
{
    auto param = MakeShared<ParamDialogSkipTicketResult>();
    param->SetTitle(eTextId::DIALOG_SKIP_TICKET_RESULT_TITLE);
    // The second argument is true just for the button that leads to the training top, false for a
    // plain OK.
    param->SetOneButtonParam(button, button != eTextId::OK);
    // One of the two ids is 0, which marks the kind that this result is not about.
    param->QuestID = questId;
    param->BossId = bossId;
    param->SkipResultFinishCallback = std::move(onFinish);
    DialogManager::Instance()->OpenBigCommon(eDialogId::SKIP_TICKET_RESULT, param);
}

void Dialogs::OpenSkipTicketResultDialog(int questId, bool isChangeTrainingTop, Action<> onFinish)
{
    OpenResult(questId, 0, isChangeTrainingTop ? eTextId::TO_TRAINING_TOP : eTextId::OK, std::move(onFinish));
}

void Dialogs::OpenBossSkipTicketResultDialog(int bossId, Action<> onFinish)
{
    OpenResult(0, bossId, eTextId::OK, std::move(onFinish));
}

void Dialogs::OpenSkipTicketTotalReward()
{
    auto param = MakeShared<ParamDialogSkipTicketTotalReward>();
    param->SetTitle(eTextId::REWARD_LIST);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::SKIP_TICKET_TOTAL_REWARD, param);
}
