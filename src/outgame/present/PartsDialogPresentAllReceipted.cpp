/*
 * Shows what was received at once, added up by name, and leads from a reward to the screens where
 * it is of use. SetReceiptResult sorts each reward into a receipt type, and that type later
 * decides which buttons a plate offers. The controller keeps the rows and the index of the open
 * one. A tap on a plate either shows a notice or calls back into the controller, which changes
 * that index and fills the plates anew, so the plates themselves don't remember whether they are
 * open.
 */
#include "outgame/present/PartsDialogPresentAllReceipted.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UserRecords.h"
#include "data/eItemType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/inventory/MasterItemData.h"
#include "outgame/home/ViewUtil.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPresentReceiptResultPlate, receiptResultButton, receiptResultItemLabel, leftChangeViewButton,
       rightChangeViewButton, leftChangeViewLabel, rightChangeViewLabel)
FIELDS(PartsDialogPresentAllReceipted, receiptResultController, alertReceiptResultObjcet)

using PresentDefine::eReceiptType;

// Most items go by the type in their master row, but coins are told apart by id.
static eReceiptType ReceiptTypeOfItem(int id)
{
    using enum eReceiptType;
    static const Dictionary<eItemType, eReceiptType> TYPES = {
        {eItemType::Experience, ENHANCED_POTION}, {eItemType::Enhancement, REFININIG_STONE},
        {eItemType::TreasureBox, TREASURE_BOX},   {eItemType::Ticket, SKIP_TICKET},
        {eItemType::GachaTicket, GACHA_TICKET},   {eItemType::Gift, ROOM_GIFT_ITEM},
        {eItemType::Material, MEMORY_PIECE}};
    static const Dictionary<int, eReceiptType> COINS = {{90002, DUNGEON_COIN},     {90003, ARENA_COIN},
                                                        {90004, GRAND_ARENA_COIN}, {90005, EXTRA_COIN},
                                                        {90006, COOPERATION_COIN}, {90007, ROOM_COIN}};
    auto item = MasterDataManager::Instance()->masterItemData->Get(id);
    // The coins are looked up first and win over the item's type: 90003 is ARENA_COIN whatever its
    // row says, or even without a row. An unknown id or a type outside the table gives
    // INVALID_TYPE.
    return COINS.Get(id, item ? TYPES.Get(eItemType(item->Type), INVALID_TYPE) : INVALID_TYPE);
}

static eReceiptType ReceiptTypeOf(const InventoryInfo& reward)
{
    using enum eReceiptType;
    static const Dictionary<eInventoryType, eReceiptType> TYPES = {{eInventoryType::Equip, EQUIPMENT},
                                                                   {eInventoryType::Piece, EQUIPMENT_PIECE},
                                                                   {eInventoryType::Design, EQUIPMENT_DESIGN},
                                                                   {eInventoryType::Gold, GOLD},
                                                                   {eInventoryType::Jewel, JEWEL},
                                                                   {eInventoryType::TeamExp, TEAM_EXP},
                                                                   {eInventoryType::Stamina, STAMINA},
                                                                   {eInventoryType::RoomItem, ROOM_ITEM}};
    // Item covers many kinds and needs its id to tell them apart. For the other types the
    // inventory type is enough, and one that isn't listed gives INVALID_TYPE.
    return reward.Type == eInventoryType::Item ? ReceiptTypeOfItem(reward.Id) : TYPES.Get(reward.Type, INVALID_TYPE);
}

ParamDialogPresentAllReceipted::ParamDialogPresentAllReceipted()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PRESENT_ALL_RECEIPTED)
{
}

void ParamDialogPresentAllReceipted::SetReceiptResult(const List<InventoryInfo>& rewards, bool isOverFlow)
{
    for (const InventoryInfo& reward : rewards) {
        std::string name = RewardUtility::GetRewardName(reward.Id, reward.Type);
        // The first reward of a name starts from a default Receipt with a count of 0. Later ones
        // add their count, and the type is that of the last one: 2 and then 5 of a reward end as
        // 7.
        ResultDic.Set(name, {ResultDic.Get(name, {}).count + reward.Count, ReceiptTypeOf(reward)});
    }
    IsPresentOverFlow = isOverFlow;
}

// The warning about rewards that didn't fit is switched both ways, so it doesn't remain from an
// earlier result.
void PartsDialogPresentAllReceipted::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogPresentAllReceipted>();
    alertReceiptResultObjcet->SetActive(param->IsPresentOverFlow);
    receiptResultController->Init(*param);
}

void PartsPresentAllReceiptedController::Init(const ParamDialogPresentAllReceipted& param)
{
    // Closes the open row. Its index would otherwise point at some other reward in the new rows.
    openRow = -1;
    rows.Clear();
    for (const auto& [name, receipt] : param.ResultDic)
        rows.Add({name, receipt});
    Create(eResourceId::SCROLL_ITEM_PRESENT_RECEIPT_RESULT_PLATE, rows.Count(), true);
    ForceItemUpdate();
}

// Opening a row refills all the plates. As each compares its index with openRow, the plate that
// was open closes in the same pass. A second tap on the open row leaves it open.
void PartsPresentAllReceiptedController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsPresentReceiptResultPlate>(contents, dataIndex, rows.Count(), [this](auto& plate, int index) {
        plate.SetData(rows[index].first, rows[index].second, index == openRow, Bind(this, [this, index] {
                          openRow = index;
                          ForceItemUpdate();
                      }));
    });
}

// Sets every part that depends on the row, so a plate can be filled again with another one. The
// buttons appear only on the open plate and only if its type has an entry in PresentResultDic.
void PartsPresentReceiptResultPlate::SetData(const std::string& itemName, const Receipt& receipt, bool isOpen,
                                             Action<> onOpen)
{
    partsDialogAction = std::move(onOpen);
    receiptResultItemLabel->SetText(eTextId::REWARD_TEXT, itemName, receipt.count);
    receiptResultButton->onClick = {
        Bind(this, &PartsPresentReceiptResultPlate::onClickReceiptResultButton, receipt.type)};

    // Null stands for both cases without buttons: a closed row and a type that leads nowhere.
    const PresentDefine::PresentResultActionData* action =
        isOpen ? PresentDefine::PresentResultDic.TryGet(receipt.type) : nullptr;
    bool isDouble = action && action->IsDoubleChangeView;
    // Both buttons are set before the early return, which is what hides them again when a row
    // closes.
    leftChangeViewButton->SetActive(isDouble);
    rightChangeViewButton->SetActive(action);
    if (!action)
        return;
    // Takes nothing from this call, so a copy of it can be kept by a button until it is tapped.
    auto leadTo = [](eViewId view) {
        // The shop has no screen of its own among them.
        if (view == eViewId::NONE)
            ViewUtil::ChangeToShop(eSystemId::NORMAL_SHOP);
        else
            ViewManager::Instance()->ChangeView(view);
    };
    // The references are used at once, but the click handler runs after SetData has returned. It
    // therefore keeps its own copies of leadTo and view.
    auto setUp = [&](CustomUIButton& button, CustomUILabel& label, eViewId view, eTextId text) {
        label.SetText(text);
        button.onClick = {Bind(this, [leadTo, view] { leadTo(view); })};
    };
    if (isDouble)
        setUp(*leftChangeViewButton, *leftChangeViewLabel, action->firstViewId, action->firstTextId);
    // With two views the right button has the second one. With a single view it takes the first,
    // since the left button is hidden then.
    setUp(*rightChangeViewButton, *rightChangeViewLabel, isDouble ? action->secondViewId : action->firstViewId,
          isDouble ? action->secondTextId : action->firstTextId);
}

// Stamina and experience are only of use elsewhere once the player has as much as he can have.
void PartsPresentReceiptResultPlate::onClickReceiptResultButton(eReceiptType type)
{
    auto user = UserData::Instance();
    auto levels = MasterDataManager::Instance()->masterExperienceTeam;
    int level = user->UserInfo->TeamLevel;
    // Null for a level without a row; the stamina check below then lets the row open.
    auto row = levels->Get(level);
    // With a maximum of 100, a stamina of 99 brings the notice and 100 opens the row.
    if (type == eReceiptType::STAMINA && row && user->UserInfo->UserStamina < row->max_stamina)
        ViewManager::Instance()->OpenNoticeWindow(eTextId::RECEIPTED_STAMINA_NOTIFICATION);
    else if (type == eReceiptType::TEAM_EXP && levels->HasKey(level + 1))
        ViewManager::Instance()->OpenNoticeWindow(eTextId::RECEIPTED_TEAM_EXP_NOTIFICATION);
    else
        partsDialogAction();
}
