#include "outgame/party/SupportUnitConfirm.h"

#include "core/text/TextId.h"
#include "data/DungeonTempData.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/dungeon/DungeonUtility.h"
#include "outgame/party/UnitParty.h"
#include "player/UserData.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitSkin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"

int SupportUnitPrice(const ClanDispatchUnit& unit, bool isDungeon)
{
    auto user = UserData::Instance();
    user->UpdateClanSupportRentalCost();
    return user->IsAvailableNewRentalCost() ? user->ClanSupportRentalCost
                                            : UnitUtility::GetRentalCostSupportUnit(unit.UnitData->Power, isDungeon);
}

void Dialogs::OpenSupportUnitConfirm(const SupportLoan& loan, Action<> okCallback, Action<> cancelCallback)
{
    using enum ParamDialogBulkConfirm::TablePos;
    const UnitData& unit = *loan.unit->UnitData;
    int gold = UserData::Instance()->TotalGold();
    auto master = MasterDataManager::Instance()->masterUnitData->Get(unit.Id);
    auto param = MakeShared<ParamDialogBulkConfirm>();
    param->SetTitle(eTextId::DUNGEON_SUPPORT_UNIT_CONFIRM);
    param->SetHeaderText(eTextId::DUNGEON_SUPPORT_UNIT_RENTAL_CONFIRM);
    param->SetNamePlate(master ? master->UnitNameOnly() : "");
    param->SetUnitId(unit.Id, {.rarity = unit.UnitRarity,
                               .rank = unit.PromotionLevel,
                               .level = unit.UnitLevel,
                               .hasUniqueEquip = UnitUtility::GetUniqueEquipInfo(unit) > 0,
                               .skin = UnitUtility::GetSetSkinNo(unit, UnitDefine::eSkinType::Icon, true)});
    param->SetCommonParam(PartsDialogCommonItems::USER_NAME, loan.unit->OwnerName);
    param->SetCommonParam(PartsDialogCommonItems::GOLD, loan.price, gold, BOTTOM);
    param->SetAlertPlate(loan.alert);
    param->IsCloseBackKey = loan.isCloseBackKey;
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::OK, std::move(okCallback));
    param->right.isEnabled = gold >= loan.price;
    param->right.disabledCallback = [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::ALERT_GOLD); };
    if (loan.isLastConfirm) {
        param->left.enabledSe = CustomUIButton::eButtonSE::CANCEL;
        param->right.enabledSe = CustomUIButton::eButtonSE::LARGE;
    }
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, param);
}

void Dialogs::OpenDungeonSupportUnitConfirmDialog(Action<> okCallback, Action<> cancelCallback)
{
    auto dungeon = DungeonTempData::CreateInstance();
    auto unit = DungeonUtility::GetDispatchUnit(dungeon->DispatchUnitId, dungeon->DispatchOwnerId);
    if (!unit->UnitData)
        return cancelCallback();
    OpenSupportUnitConfirm({.unit = unit, .price = SupportUnitPrice(*unit, true)}, std::move(okCallback),
                           std::move(cancelCallback));
}
