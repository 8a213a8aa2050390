/*
 * Opens a dialog that lists the ticket price of a special battle for each range of earlier
 * challenges. The dialog's InitializeParam has the list controller create one plate per price row,
 * and the controller then fills each plate through its callback when the scroll list asks for it.
 */
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBossTicketCount.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsSpecialBattleTicketItem, labelChallengeNumFrom, labelChallengeNumTo, labelTicketNum, labelWavyLine)
FIELDS(PartsDialogSpecialBattleTicketInfo, partsController)

void Dialogs::OpenSpecialBattleTicketInfo()
{
    auto param = MakeShared<ParamDialogCommonAbstract>(eResourceId::PARTS_DIALOG_SPECIAL_BATTLE_TICKET_INFO);
    param->SetTitle(eTextId::RIZUZUZ_SPECIAL_BATTLE_TICKET_DIALOG_TITLE);
    param->SetAlert(eTextId::RIZUZUZ_SPECIAL_BATTLE_TICKET_DIALOG_ALERT);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::SPECIAL_BATTLE_TICKET_INFO, param);
}

static MasterRizuzuzSpecialBossTicketCount& Prices()
{
    return *MasterDataManager::Instance()->masterRizuzuzSpecialBossTicketCount;
}

void PartsSpecialBattleTicketItemListController::InitData()
{
    Create(eResourceId::SCROLL_ITEM_PARTS_SPECIAL_BATTLE_TICKET_ITEM, Prices().dictionary().Count(), true);
}

void PartsSpecialBattleTicketItemListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsSpecialBattleTicketItem>(contents, dataIndex, Prices().dictionary().Count(), [](auto& plate, int index) {
        // Rows are keyed from 1 and the list counts from 0, so plate 0 shows row 1. A key that is
        // missing leaves its plate unfilled.
        if (auto price = Prices().Get(index + 1))
            plate.SetData(price->challenge_count_from, price->challenge_count_to, price->use_ticket_num);
    });
}

void PartsSpecialBattleTicketItem::SetData(int from, int to, int num)
{
    // A range of 3 to 3 shows just the one 3, in the label for the end. A range of 6 to -1 shows 6
    // and the line with nothing after it, as the two differ and a negative end gives an empty
    // text.
    labelChallengeNumFrom->SetActive(from != to);
    labelWavyLine->SetActive(from != to);
    labelChallengeNumFrom->SetTextNum(from);
    labelChallengeNumTo->SetText(to < 0 ? "" : std::to_string(to));
    labelTicketNum->SetText(eTextId::TICKET_NUM, num);
}
