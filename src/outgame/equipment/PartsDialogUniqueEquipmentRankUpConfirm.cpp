/*
 * Raises a unit's unique equipment rank by rank in a dialog that stays open until the last one.
 * updateInfo reads the slot's current rank and derives the rest from it: the master entry, the
 * materials, the first shortage, the texts and the state of the right button. That button then
 * either asks whether to craft what is missing or sends the request at once. Afterwards an effect
 * plays, and the dialog refreshes itself or closes when no further rank is left. The list classes
 * at the end show one icon for each required material, and a click on it leads to where it can be
 * found.
 */
#include "outgame/equipment/PartsDialogUniqueEquipmentRankUpConfirm.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentRankup.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "network/ApiManager.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/equipment/EquipmentRequests.h"
#include "outgame/item/ItemIcon.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/eUnitDetailStatus.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsItemIconUniqueEquipment, itemIcon)
FIELDS(PartsDialogUniqueEquipmentRankUpConfirm, scrollController, infoLabel, itemName, itemLevelLabel, useMoneyLabel,
       haveMoneyLabel, alertLabel, itemTexture, alertObject, effectObject)

ParamUniqueEquipmentLvLimitUpConfirm::ParamUniqueEquipmentLvLimitUpConfirm(int unitId, int slotIndex,
                                                                           Action<> onDispUpdate)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_UNIQUE_EQUIPMENT_RANK_UP_CONFIRM), UnitId(unitId),
      SlotIndex(slotIndex), OnDispUpdate(std::move(onDispUpdate))
{
}

void Dialogs::OpenUniqueEquipmentLvLimitUpConfirm(int unitId, int slotIndex, Action<> onDispUpdate)
{
    // Read before the dialog opens, because InitializeParam overwrites it. The cancel callback
    // carries the old value and puts it back.
    int statusBefore = TempData::Instance()->PreviousUnitDetailStatus;
    auto param = MakeShared<ParamUniqueEquipmentLvLimitUpConfirm>(unitId, slotIndex, std::move(onDispUpdate));
    param->SetTitle(eTextId::UNIQUE_EQUIP_RANKUP_CONFIRM);
    // The right button gets no callback yet; UpdateAlert supplies it once it is known whether the
    // rank-up is possible.
    param->SetTwoButtonParam(eTextId::CANCEL,
                             Bind(DialogManager::Instance(),
                                  [statusBefore] { TempData::Instance()->PreviousUnitDetailStatus = statusBefore; }),
                             eTextId::UNIQUE_EQUIP_RANKUP_OK, nullptr);
    // The dialog has to outlast the press, since the request and the effect still need it.
    param->right.isAutoClose = false;
    DialogManager::Instance()->OpenBigCommon(eDialogId::UNIQUE_EQUIPMENT_RANK_UP_CONFIRM, param);
}

void PartsDialogUniqueEquipmentRankUpConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    dialogParam = param.As<ParamUniqueEquipmentLvLimitUpConfirm>();
    // A unit without an entry gives item id 0, and the name then stays empty.
    auto equip = masterDataMgr->masterUnitUniqueEquip->Get(dialogParam->UnitId);
    equipItemId = equip ? equip->equip_id : 0;
    // Hidden until PlayRankupEffect shows it.
    effectObject->SetActive(false);
    updateInfo();
    // Marks this dialog as the place to return to. The value from before lives on only in the
    // cancel callback.
    TempData::Instance()->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::UNIQUE_EQUIP_RANKUP);
    TempData::Instance()->IsFromMainQuest = false;
}

void PartsDialogUniqueEquipmentRankUpConfirm::SetDepth(int depth)
{
    // The list lies one above the dialog and the particles one above the list, so the effect isn't
    // covered. The true takes in inactive children, needed because effectObject is usually
    // switched off at this point.
    scrollController->SetSortOrder(depth + 1);
    for (Ref<ParticleSystem> stars : effectObject->GetComponentsInChildren<ParticleSystem>(true))
        stars->SetSortingOrder(depth + 2);
}

// Looked up anew on each call, so that after a rank-up it gives the new rank and not a remembered
// one. The unit must be in the user's dictionary with its unique data, and SlotIndex counts from
// 0.
const EquipSlot& PartsDialogUniqueEquipmentRankUpConfirm::Slot() const
{
    return UserData::Instance()
        ->UnitParameterDictionary[dialogParam->UnitId]
        ->UniqueData->UniqueEquipSlot[dialogParam->SlotIndex];
}

void PartsDialogUniqueEquipmentRankUpConfirm::updateInfo()
{
    auto user = UserData::Instance();
    auto rankups = masterDataMgr->masterUniqueEquipmentRankup;
    int rank = Slot().Rank;
    // The maximum is the last rank that can still be raised: if it is 5, rank 5 has an entry and
    // rank 6 is the end. Then there is neither an entry nor a list of materials.
    bool isMaxRank = rank > rankups->GetMaxEquipRank(equipItemId);
    nowRankupData = isMaxRank ? nullptr : rankups->Get(equipItemId, rank);
    craftItemList = isMaxRank ? std::nullopt : UnitUtility::CreateUniqueEquipmentRankupPostData(equipItemId, rank);
    // Needs nowRankupData from above, and UpdateAlert below needs its result to choose the button
    // text.
    FindMissingItem();

    auto equipment = ItemUtil::GetEquipmentData(equipItemId);
    itemName->SetText(equipment ? equipment->Name : "");
    itemTexture->SetMainTexture(
        ResourceDefine::GetRewardIconTexture(equipItemId, ItemUtil::DecisionItemType(equipItemId)));
    // Level 0 is shown as 1.
    itemLevelLabel->SetText(eTextId::UNIQUE_EQUIP_RANKUP_LV, std::max(Slot().EnhancementLevel, 1));
    // Asks for the limit at rank + 1, the one that holds after the rank-up.
    infoLabel->SetText(eTextId::UNIQUE_EQUIP_RANKUP_CONFIRM_INFO,
                       masterDataMgr->masterUniqueEquipmentEnhanceData->LimitLevel(dialogParam->SlotIndex, rank + 1));
    scrollController->Init(nowRankupData, Bind(this, &PartsDialogUniqueEquipmentRankUpConfirm::onClickItemIcon));

    int64_t gold = user->TotalGold();
    // NeededGold reads nowRankupData when there is no material list, so it may be called only in
    // this branch.
    if (nowRankupData) {
        useMoneyLabel->SetTextCurrency(NeededGold());
        haveMoneyLabel->SetTextCurrency(gold);
    } else {
        useMoneyLabel->SetText(eTextId::UNSET_LABEL);
        haveMoneyLabel->SetText(eTextId::UNSET_LABEL);
    }
    UpdateAlert(gold);
}

void PartsDialogUniqueEquipmentRankUpConfirm::FindMissingItem()
{
    // Cleared first, or a shortage that has been made good meanwhile would remain. Despite their
    // names the two hold what is lacking: 0 means that nothing is.
    enoughItemId = enoughItemCount = 0;
    for (int i = 0; nowRankupData && i < nowRankupData->GetConditionEquipmentCount(); i++) {
        int id = nowRankupData->GetConditionEquipmentId(i);
        // With 10 needed and 4 held, 6 are missing; a surplus gives a negative number and is
        // passed over. The search ends at the first shortage.
        int missing = nowRankupData->GetConditionConsumeNum(i) -
                      UserData::Instance()->SearchPossession(ItemUtil::DecisionItemType(id), id);
        if (missing > 0) {
            enoughItemId = id;
            enoughItemCount = missing;
            return;
        }
    }
}

// With a material list its gold counts, which includes making the missing parts; without one the
// plain cost of the rank. In that case nowRankupData must not be null.
int PartsDialogUniqueEquipmentRankUpConfirm::NeededGold() const
{
    return craftItemList ? craftItemList->gold : nowRankupData->CraftedCost;
}

// The first reason counts.
void PartsDialogUniqueEquipmentRankUpConfirm::UpdateAlert(int64_t gold)
{
    using enum eTextId;
    // The checks run from the last rank over the unit's level and the gold to the materials, and
    // NONE at the end means that the rank-up is possible.
    int unitLevel = UserData::Instance()->UnitParameterDictionary[dialogParam->UnitId]->UniqueData->UnitLevel;
    int neededLevel = nowRankupData ? nowRankupData->UnitLevel : 0;
    eTextId alert = NONE;
    disableNoticeText = NONE;
    if (!nowRankupData)
        alert = disableNoticeText = UNIQUE_EQUIP_RANKUP_MAX_NOTIFICATION;
    else if (unitLevel < neededLevel) {
        // Only here do the two texts differ: the alert is filled with the needed level, while the
        // notice window gets nothing but the text id.
        alert = UNIT_LV_SHORTAGE_RANKUP;
        disableNoticeText = NOTICE_UNIT_LV_SHORTAGE_RANKUP;
    } else if (gold < NeededGold())
        alert = disableNoticeText = craftItemList ? ALERT_GOLD : ALERT_CRAFT_MATERIAL_AND_GOLD;
    else if (!craftItemList)
        alert = disableNoticeText = ALERT_CRAFT_MATERIAL;

    bool isPossible = alert == NONE;
    alertObject->SetActive(!isPossible);
    alertLabel->SetText(alert, neededLevel);
    // The left callback is handed back in unchanged, because it restores the earlier detail status
    // and would be lost otherwise. The right text speaks of crafting when a part must be made
    // first.
    dialogParam->SetTwoButtonParam(CANCEL, dialogParam->left.callback,
                                   isPossible && enoughItemId ? UNIQUE_EQUIP_RANKUP_CRAFT_OK : BTN_TEXT_OVER_LIMIT,
                                   Bind(this, &PartsDialogUniqueEquipmentRankUpConfirm::onClickRankUp));
    // Set again after SetTwoButtonParam, so that a press still doesn't close the dialog.
    dialogParam->right.isAutoClose = false;
    dialogParam->right.isEnabled = isPossible;
    // A press on the disabled button isn't silent: it opens a notice with the reason found above.
    dialogParam->right.disabledCallback = Bind(this, &PartsDialogUniqueEquipmentRankUpConfirm::onClickRankupDisable);
    dialogParam->SetRightButtonEnable(isPossible);
}

// The way back leads into this dialog.
void PartsDialogUniqueEquipmentRankUpConfirm::onClickItemIcon(int id, int necessary)
{
    // Leaving for a quest stores unit, item and amount in TempData, so that they outlast this
    // dialog. If the player stays, updateInfo shows the new stock and may enable the button.
    HowToGetCallbacks callbacks{.goQuest = Bind(this,
                                                [this, id, necessary] {
                                                    auto temp = TempData::Instance();
                                                    temp->SelectedUnitId = dialogParam->UnitId;
                                                    temp->SelectedItemId = id;
                                                    temp->SelectedItemNecessaryNum = necessary;
                                                }),
                                .updateDisp = Bind(this, &PartsDialogUniqueEquipmentRankUpConfirm::updateInfo)};
    // Equipment and other materials have separate dialogs for this; both get the same callbacks.
    if (ItemUtil::DecisionItemType(id) == eInventoryType::Equip)
        Dialogs::OpenHowToGet(id, necessary, callbacks);
    else
        Dialogs::OpenHowToGetUnitMaterial(id, necessary, callbacks);
}

void PartsDialogUniqueEquipmentRankUpConfirm::onClickRankupDisable() { viewMgr->OpenNoticeWindow(disableNoticeText); }

void PartsDialogUniqueEquipmentRankUpConfirm::onClickRankUp()
{
    // execRankup reads the list without a check, so nothing may get past here without one.
    if (!craftItemList)
        return;
    if (!enoughItemId)
        return execRankup();
    // A part is missing: the player is asked first, and execRankup becomes the callback of that
    // dialog.
    auto recipe = masterDataMgr->masterEquipmentCraft->Get(enoughItemId);
    // Only the first ingredient of the recipe is asked about. Its amount is multiplied by the
    // shortage: 3 for each part and 6 parts missing make 18. Without a recipe or ingredient no
    // dialog opens.
    if (int material = recipe ? recipe->GetConditionEquipmentId(0) : 0)
        Dialogs::OpenUniqueEquipmentRankUpCraftConfirm(
            material, recipe->GetConditionConsumeNum(0) * enoughItemCount, enoughItemId, enoughItemCount,
            Bind(this, &PartsDialogUniqueEquipmentRankUpConfirm::execRankup));
}

void PartsDialogUniqueEquipmentRankUpConfirm::execRankup()
{
    // The request counts slots from 1, so SlotIndex 0 is sent as 1. The rank sent is the one
    // before the rise.
    apiMgr->AddUniqueEquipRankupPostParam({
        .unitId = dialogParam->UnitId,
        .equipSlotNum = dialogParam->SlotIndex + 1,
        .equipRecipeList = craftItemList->equipRecipeList,
        .itemRecipeList = craftItemList->itemRecipeList,
        .currentRank = Slot().Rank,
    });
    // The effect waits for the request's callback, because it compares the slot's rank with the
    // maximum and needs the new one.
    apiMgr->Exec(Bind(this, [this] { StartRoutine(PlayRankupEffect()); }));
}

Routine PartsDialogUniqueEquipmentRankUpConfirm::PlayRankupEffect()
{
    // Keeps touches off while the effect runs, so that the button can't be pressed again with the
    // old materials still loaded.
    TouchBlock untilSeen;
    effectObject->SetActive(true);
    // Comes after SetActive, since this search takes only active children. Each system is played
    // on its own, without its children, because the loop reaches those too.
    for (Ref<ParticleSystem> stars : effectObject->GetComponentsInChildren<ParticleSystem>())
        stars->Play(false);
    soundMgr->PlaySe(eSE::SYS_CHAR_RANK_UP);
    co_await Seconds(0.8f);
    effectObject->SetActive(false);
    untilSeen.Lift();
    // The same test as in updateInfo: past the maximum there is nothing left to show.
    if (Slot().Rank > masterDataMgr->masterUniqueEquipmentRankup->GetMaxEquipRank(equipItemId)) {
        dialogParam->left.callback();   // as if he had closed it
        dialogBase->Hide();
    } else
        updateInfo();
    // Runs whether the dialog closed or not, so the screen behind it follows each rank.
    dialogParam->OnDispUpdate();
}

void PartsUniqueEquipmentLvLimitUpIconListController::Init(Ref<const Master::UniqueEquipmentRankup> newRankUpData,
                                                           Action<int, int> onClick)
{
    // Both members are set before Create, because filling the icons reads them.
    onClickItemIcon = std::move(onClick);
    rankUpData = newRankUpData;
    Create(eResourceId::SCROLL_ITEM_PARTS_ITEM_ICON_UNIQUE_EQUIP,
           rankUpData ? rankUpData->GetConditionEquipmentCount() : 0, true);
    // Fills the icons again even when the next rank needs just as many materials as the last.
    ForceItemUpdate();
}

void PartsUniqueEquipmentLvLimitUpIconListController::callbackContentSetData(const ScrollContents& contents,
                                                                             int dataIndex)
{
    int count = rankUpData ? rankUpData->GetConditionEquipmentCount() : 0;
    FillContents<PartsItemIconUniqueEquipment>(
        contents, dataIndex, count, [&](PartsItemIconUniqueEquipment& icon, int index) {
            // With 3 materials, index 0 shows condition 2 and index 2 shows condition 0.
            int condition = count - 1 - index;   // the last one comes first
            icon.Init(rankUpData->GetConditionEquipmentId(condition), rankUpData->GetConditionConsumeNum(condition),
                      onClickItemIcon);
        });
}

void PartsItemIconUniqueEquipment::Init(int id, int useNum, Action<int, int> onClick)
{
    eInventoryType type = ItemUtil::DecisionItemType(id);
    itemIcon->SetMode(ItemIcon::Mode::USE_OTHER_REVERSE);
    itemIcon->SetId(id, type);
    // Read from the user's data on each fill, so a refresh shows the stock as it is then.
    itemIcon->SetPossessionNum(UserData::Instance()->SearchPossession(type, id));
    itemIcon->SetUseNum(useNum);
    itemIcon->SetButtonEnabled(true);
    itemIcon->SetClickAction(onClick, onClick);   // what is short is what he looks for
}
