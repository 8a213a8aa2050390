// Before a battle in which somebody else's character fights along: who that is, and what it costs.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/DungeonTempData.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/dungeon/DungeonUtility.h"
#include "outgame/party/PartyDialogs.h"
#include "outgame/party/UnitParty.h"
#include "player/UserData.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitSkin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"

// Holds what differs between the modes. The public functions fill it in, and AskForRental builds
// the same dialog from it for all of them.
struct RentalQuestion {
    // In gold, as it is compared with the user's TotalGold.
    int cost;
    eTextId alert;
    bool isLastConfirm;   // the battle begins next
};

// Shows the lent character with owner, price and the player's gold, and leaves the rest to the
// callbacks. No gold is taken here: paying is up to whatever onAgreed starts.
static void AskForRental(const ClanDispatchUnit& lent, const RentalQuestion& question, Action<> onAgreed,
                         Action<> onCancelled)
{
    using Row = PartsDialogCommonItems::PlateType;
    using TablePos = ParamDialogBulkConfirm::TablePos;
    using eButtonSE = CustomUIButton::eButtonSE;
    // UnitData must be set by now, since it is read without a check.
    const UnitData& unit = *lent.UnitData;
    int64_t gold = UserData::Instance()->TotalGold();
    auto master = MasterDataManager::Instance()->masterUnitData->Get(unit.Id);
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Big);
    param->SetTitle(eTextId::DUNGEON_SUPPORT_UNIT_CONFIRM);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetHeaderText(eTextId::DUNGEON_SUPPORT_UNIT_RENTAL_CONFIRM);
    // Without a master record the name stays blank and the dialog still opens.
    param->SetNamePlate(master ? master->UnitNameOnly() : "");
    param->SetUnitId(unit.Id, {.rarity = unit.UnitRarity,
                               .rank = unit.PromotionLevel,
                               .level = unit.UnitLevel,
                               .hasUniqueEquip = UnitUtility::GetUniqueEquipInfo(unit) > 0,
                               .skin = UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Icon, true)});
    param->SetCommonParam(Row::USER_NAME, lent.OwnerName);
    param->SetCommonParam(Row::GOLD, question.cost, gold, TablePos::BOTTOM);
    param->SetAlertPlate(question.alert);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(onCancelled), eTextId::OK, std::move(onAgreed));
    // Having exactly the price is enough: with 500 gold a cost of 500 can be agreed to, a cost of
    // 501 cannot.
    param->right.isEnabled = gold >= question.cost;
    // Pressing the disabled button explains the lack of gold instead of doing nothing.
    param->right.disabledCallback =
        Bind(ViewManager::Instance(), [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::ALERT_GOLD); });
    // Changes the sounds of the two buttons and nothing else.
    if (question.isLastConfirm) {
        param->left.enabledSe = eButtonSE::CANCEL;
        param->right.enabledSe = eButtonSE::LARGE;
    }
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, param);
}

// Under the new rule the price is one fixed amount from UserData, whatever the unit's power and
// the mode. Otherwise it grows with the power, and isDungeon chooses the coefficient.
static int RentalCostOf(const ClanDispatchUnit& lent, bool isDungeon)
{
    auto user = UserData::Instance();
    return user->IsAvailableNewRentalCost() ? user->ClanSupportRentalCost
                                            : UnitUtility::GetRentalCostSupportUnit(lent.UnitData->Power, isDungeon);
}

void Dialogs::OpenTowerSupportUnitConfirmDialog(const ClanDispatchUnit& unit, Action<> okCallback,
                                                Action<> cancelCallback, bool isLastConfirm)
{
    // False makes the tower use the clan battle coefficient.
    AskForRental(unit, {RentalCostOf(unit, false), eTextId::TOWER_SUPPORT_CONFIRM_ALERT, isLastConfirm}, okCallback,
                 cancelCallback);
}

void Dialogs::OpenDungeonSupportUnitConfirmDialog(Action<> okCallback, Action<> cancelCallback)
{
    // The caller passes no unit, so DispatchUnitId and DispatchOwnerId must have been set
    // beforehand; the two together find it.
    auto dungeon = DungeonTempData::CreateInstance();
    auto unit = DungeonUtility::GetDispatchUnit(dungeon->DispatchUnitId, dungeon->DispatchOwnerId);
    // Must come before the price, which may read Power through UnitData. Without the data no
    // dialog opens and the caller hears of it as a cancel.
    if (!unit->UnitData)
        return cancelCallback();
    // The dungeon has no alert text, hence the default id, and its question counts as the last one
    // before the battle.
    AskForRental(*unit, {RentalCostOf(*unit, true), eTextId{}, true}, okCallback, cancelCallback);
}

void Dialogs::OpenClanBattleSupportUnitConfirmDialog(const ClanDispatchUnit& unit, Action<> okCallback,
                                                     Action<> cancelCallback, bool isLastConfirm)
{
    AskForRental(unit, {RentalCostOf(unit, false), eTextId::CLAN_BATTLE_WARNING_SUPPORT_CHARA, isLastConfirm},
                 okCallback, cancelCallback);
}
