/*
 * The shorter opener takes the lists of the last battle from TempData and passes them to the
 * longer one, which fills the param and opens the dialog. InitializeParam gives the lists to the
 * board and decides which of the three buttons are there; the damages themselves are started by
 * StartShow.
 */
#include "modes/battle/PartsDialogDamageRanking.h"

#include "core/text/TextId.h"
#include "modes/battle/DamageBoard.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/battle/SavePartyButton.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsDialogDamageRanking, board, myPartySaveButton, sendClanChatButton, deleteLogButton)

ParamDialogDamageRanking::ParamDialogDamageRanking() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DAMAGE_RANK) {}

// Only their looks are known of enemies that the player still has to discover.
static bool HidesEnemies(eClanChatBattleType type)
{
    using enum eClanChatBattleType;
    return type == QUEST || type == DUNGEON || type == EVENT_BOSS || type == EVENT_SPECIAL || type == TOWER ||
           type == TOWER_EX;
}

static bool HidesEnemies(eBattleCategory category)
{
    using enum eBattleCategory;
    // The range relies on the order of the enum: a category put between QUEST_REPLAY and
    // TOWER_REHEARSAL hides its enemies too.
    return category == QUEST || category == DUNGEON || (category >= QUEST_REPLAY && category <= TOWER_REHEARSAL);
}

void Dialogs::OpenDamageRanking(eClanChatBattleType clanChatBattleType, eBattleCategory battleCategory, bool canSaveParty)
{
    auto temp = TempData::Instance();
    // Colours belong to enemies by index, so they are used only if the counts agree. With five
    // enemies and three colours an empty list goes on instead.
    bool hasColors = temp->EnemyColorIdList.Count() == temp->EnemyDamageInfoList.Count();
    OpenDamageRanking(temp->UnitDamageInfoList, temp->EnemyDamageInfoList,
                      hasColors ? temp->EnemyColorIdList : List<int>(), clanChatBattleType, battleCategory, canSaveParty);
}

void Dialogs::OpenDamageRanking(const List<Shared<UnitDamageInfo>>& unitDamage,
                                const List<Shared<UnitDamageInfo>>& enemyDamage, const List<int>& enemyColorIds,
                                eClanChatBattleType clanChatBattleType, eBattleCategory battleCategory, bool canSaveParty,
                                bool isPossessionCheck)
{
    auto param = MakeShared<ParamDialogDamageRanking>();
    param->SetTitle(eTextId::DAMAGE_REPORT);
    param->SetOneButtonParam(eTextId::OK, false);
    param->PlayerDamageList = unitDamage;
    param->EnemyDamageList = enemyDamage;
    param->EnemyColorIdList = enemyColorIds;
    // Either one is enough: with NONE as the chat type, a QUEST category still hides the enemies.
    param->IsEnemyShadowIcon = HidesEnemies(clanChatBattleType) || HidesEnemies(battleCategory);
    param->IsDispSaveMyPartyButton = canSaveParty;
    param->IsPossessionUnitCheck = isPossessionCheck;
    param->BattleCategory = battleCategory;
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_DAMAGE_RANKING_BIG, param);
}

void PartsDialogDamageRanking::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto report = param.As<ParamDialogDamageRanking>();
    if (!report)
        return;
    board->Show(report->PlayerDamageList, report->EnemyDamageList, report->EnemyColorIdList, report->IsEnemyShadowIcon);
    myPartySaveButton->SetActive(report->IsDispSaveMyPartyButton);
    // The board must have had its lists by now, since the party to be saved is asked from it.
    SetUpSavePartyButton(*myPartySaveButton, report->BattleCategory, board->Players(), report->IsPossessionUnitCheck);
    // An action is both the button's work and the reason to show it. The openers here set neither
    // this one nor DeleteLog, so their dialogs have no such buttons unless someone else fills the
    // param.
    sendClanChatButton->SetActive(bool(report->PostChatBattlLog));
    sendClanChatButton->onClick = {report->PostChatBattlLog};
    deleteLogButton->SetActive(bool(report->DeleteLog));
    deleteLogButton->onClick = {report->DeleteLog};
}

void PartsDialogDamageRanking::StartShow() { board->ShowDamages(true); }
