/*
 * Shows a ready plan for improving one piece of equipment, with its cost and materials, and
 * carries it out when confirmed. The opening function wraps the plan in a param, InitializeParam
 * fills icons and list from it, and the right button either leads to buying gold or sends the
 * request. After success an animation plays before the dialog hides and tells its opener. The gold
 * held at opening is kept in the param, and the button, the list and the purchases all reckon with
 * that one amount.
 */
#include "outgame/equipment/PartsDialogBulkEquipEnchantConfirmBig.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "network/ApiManager.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/EnhanceRequests.h"
#include "outgame/equipment/EquipmentRankUpUiAnimation.h"
#include "outgame/equipment/PartsEquipEnchantItemIcon.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipEnchantMaterialPlate, bodies, headerLabel, useGoldLabel, possessionGoldLabel, enchantPtLabel,
       materialIconList)
FIELDS(PartsDialogBulkEquipEnchantConfirmBig, headerLabel, beforeIcon, afterIcon, itemController, rankupAnimation)

using Plate = PartsEquipEnchantMaterialPlate;

// The gold is read once, here. It is not renewed while the dialog is open, so after a purchase of
// gold the dialog has to be opened anew.
ParamDialogBulkEquipEnchantConfirmBig::ParamDialogBulkEquipEnchantConfirmBig(const ParamEquipEnchant& plan)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_EQUIP_ENCHANT_CONFIRM), Plan(plan),
      IsUnique(ItemUtil::GetEquipmentData(plan.EquipId)->IsUnique()), PossessionGold(UserData::Instance()->TotalGold())
{
}

void Dialogs::OpenRecommendedEquipEnchant(const ParamEquipEnchant& plan, Action<> onEnchanted, Action<bool> reopen)
{
    auto param = MakeShared<ParamDialogBulkEquipEnchantConfirmBig>(plan);
    param->SetTitle(plan.RequireItemList.IsEmpty() ? eTextId::RECOMMENDED_EQUIP_ENCHANT_TITLE
                                                   : eTextId::RECOMMENDED_EQUIP_ENCHANT_LACK_MATERIAL_TITLE);
    // The same comparison decides in onClickRightButton what a press does, so the two must change
    // together. With 1000 gold and a cost of 1500 the button says BUY_GOLD; with exactly 1500 it
    // says OK.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr,
                             param->PossessionGold < plan.UseGold() ? eTextId::BUY_GOLD : eTextId::OK, nullptr);
    param->EnchantCallback = std::move(onEnchanted);
    param->ReopenCallback = std::move(reopen);
    DialogManager::Instance()->OpenBigCommon(eDialogId::UNIT_EQUIP_ENCHANT_CONFIRM, param);
}

void Dialogs::OpenLackMaterialConfirm()
{
    using enum ParamDialogBulkConfirm::TablePos;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::LACK_MATERIAL_TITLE);
    for (eTextId alert : {eTextId::LACK_MATERIAL_ALERT_1, eTextId::LACK_MATERIAL_ALERT_2})
        param->SetPlate(ParamDialogBulkConfirm::PlateType::ALERT, alert, CENTER);
    param->SetBlank(ParamDialogBulkConfirm::SMALL, CENTER);
    param->SetText(eTextId::LACK_MATERIAL_MESSAGE, CENTER);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SHOP,
                             Bind(DialogManager::Instance(), [] { ViewUtil::ChangeToShop(eSystemId::NORMAL_SHOP); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// For level 1, going up by 2 with a maximum of 5, the icon before gets the stars (1, 1, 5) and the
// one after (1, 3, 5). Unique equipment shows a plain level instead.
static void ShowIcon(PartsEquipEnchantItemIcon& icon, const ParamDialogBulkEquipEnchantConfirmBig& param, int level)
{
    icon.SetItemIcon(param.Plan.EquipId, param.IsUnique);
    if (param.IsUnique)
        icon.SetLevel(level);
    else
        icon.SetStar(param.Plan.EnchantLevel, level, param.Plan.EnchantMaxLevel);
}

void PartsDialogBulkEquipEnchantConfirmBig::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogBulkEquipEnchantConfirmBig>();
    headerLabel->SetText(param->Plan.RequireItemList.IsEmpty() ? eTextId::RECOMMENDED_EQUIP_ENCHANT_HEAD
                                                               : eTextId::BUY_MATERIAL_CONFIRM_HEAD);
    ShowIcon(*beforeIcon, *param, param->Plan.EnchantLevel);
    ShowIcon(*afterIcon, *param, param->Plan.EnchantLevel + param->Plan.UpLevel);
    itemController->InitEquipEnchantMaterialList(param->Plan, param->PossessionGold);
    // Keeps the words hidden until the enhancement has succeeded.
    rankupAnimation->Stop();
    // The opener left this callback empty, as the dialog that handles it did not exist yet. It
    // must not close by itself, because the answer and the animation are still to come.
    param->right.callback = Bind(this, &PartsDialogBulkEquipEnchantConfirmBig::onClickRightButton);
    param->right.isAutoClose = false;
}

void PartsDialogBulkEquipEnchantConfirmBig::onClickRightButton()
{
    if (param->PossessionGold < param->Plan.UseGold())
        return Dialogs::OpenChargesGold(Bind(this, [this] {
            // If there is no more gold than at opening, the dialog just stays. Otherwise the
            // opener makes a new plan, since this one was reckoned with the old amount.
            if (UserData::Instance()->TotalGold() > param->PossessionGold)
                param->ReopenCallback(true);
        }));
    // This only queues the request; Exec sends it.
    AddRequest();
    apiMgr->Exec(Bind(this, [this] { StartRoutine(PlayRankUpAnimation()); }),
                 Bind(this, &PartsDialogBulkEquipEnchantConfirmBig::OnRefused));
}

// The shop may have other goods by now.
void PartsDialogBulkEquipEnchantConfirmBig::OnRefused(int /*resultCode*/)
{
    // Once the shop is up to date, this dialog hides and its opener can refresh. If even that
    // check fails, all dialogs are closed.
    ShopUtility::CheckUpdateNormalShop(Bind(this, [this] {
                                           dialogBase->Hide();
                                           param->EnchantCallback();
                                       }),
                                       Bind(dialogMgr, [this](int) { dialogMgr->CloseAll(); }));
}

// What was paid before each purchase shows the server that none comes twice.
static List<ShopBuyInfo> PurchasesOf(const ParamEquipEnchant& plan, int64_t gold)
{
    List<ShopBuyInfo> purchases;
    for (const Shared<ShopItem>& item : plan.RequireItemList) {
        // Each entry is bought once, and the next one starts from what it leaves: with 9000 gold
        // and prices of 1500 and 2000, the amounts sent are 9000 and 7500. The order of
        // RequireItemList therefore matters.
        purchases.Add({static_cast<int>(eSystemId::NORMAL_SHOP), item->SlotId, static_cast<int>(gold), 1});
        gold -= item->Price->CurrencyNum;
    }
    return purchases;
}

void PartsDialogBulkEquipEnchantConfirmBig::AddRequest()
{
    const ParamEquipEnchant& plan = param->Plan;
    List<InventoryInfoPost> materials;
    for (const UserItemParameter& item : plan.UseItemList)
        materials.Add({item.ItemId, eInventoryType::Item, item.ItemCount});
    // With nothing to buy the plain request is enough. SlotId counts from 0 and equipSlotNum from
    // 1, hence the + 1 here and below.
    if (plan.RequireItemList.IsEmpty())
        return AddEnhancement({.unitId = plan.UnitId,
                               .equipSlotNum = plan.SlotId + 1,
                               .itemList = materials,
                               .currentEnhancementPt = plan.CurrentEnchantPt},
                              param->IsUnique);
    const AutomaticEquipEnhancePostParam planned{.unitId = plan.UnitId,
                                                 .equipSlotNum = plan.SlotId + 1,
                                                 .currentEnhancementPt = plan.CurrentEnchantPt,
                                                 .itemList = materials,
                                                 .buyItemList = PurchasesOf(plan, param->PossessionGold)};
    // Marks the goods as bought in the player's own copy of the shop, which the answer's Apply
    // does not touch. It runs after AddRequest has returned, so it reaches the plan through this
    // and not through the local name.
    auto onBought = [this](const AutomaticEquipEnhanceReceiveParam&) {
        for (const Shared<ShopItem>& item : param->Plan.RequireItemList)
            UserData::Instance()->BuyShopItem(eSystemId::NORMAL_SHOP, item->SlotId, 1);
    };
    if (param->IsUnique)
        apiMgr->AddAutomaticEquipEnhanceUniquePostParam({planned}, Bind(this, onBought));
    else
        apiMgr->AddAutomaticEquipEnhancePostParam(planned, Bind(this, onBought));
}

Routine PartsDialogBulkEquipEnchantConfirmBig::PlayRankUpAnimation()
{
    // Until it is lifted no button can be pressed, so the request cannot be sent twice while the
    // words are playing.
    TouchBlock block;
    int level = param->Plan.EnchantLevel + param->Plan.UpLevel;
    // The new stars are no longer a preview: both levels are now the one reached, as in the icon
    // before.
    if (!param->IsUnique)
        afterIcon->SetStar(level, level, param->Plan.EnchantMaxLevel);
    rankupAnimation->Play(param->IsUnique ? EquipmentRankUpUiAnimation::LevelUp : EquipmentRankUpUiAnimation::RankUp);
    // Waits at least one frame before it asks, so that the animation has had a chance to begin.
    do
        co_await NextFrame();
    while (rankupAnimation->IsPlaying());
    block.Lift();
    rankupAnimation->Stop();
    // The dialog is hidden before the opener refreshes, and the mission notice comes last, on top
    // of what the opener shows.
    dialogBase->Hide();
    param->EnchantCallback();
    viewMgr->OpenMissionNoticeWindow();
}

static int OwnedItems(int id) { return UserData::Instance()->SearchPossession(eInventoryType::Item, id); }

static int Bought(const ParamEquipEnchant& plan, int itemId)
{
    // The same item may be on sale in several slots, so all of them are added up: entries of 5 and
    // 10 make 15.
    int count = 0;
    for (const Shared<ShopItem>& item : plan.RequireItemList)
        count += item->ItemId == itemId ? item->Num : 0;
    return count;
}

void PartsEquipEnchantMaterialScrollController::InitEquipEnchantMaterialList(const ParamEquipEnchant& plan,
                                                                             int64_t possessionGold)
{
    using enum Plate::eType;
    // The lines are put together from top to bottom: gold, then purchases if there are any, then
    // the materials with their points.
    itemList = {{.type = HEADER, .HeaderTextId = eTextId::CONSUMPTION_GOLD},
                {.type = GOLD, .UseGold = plan.UseGold(), .PossessionGold = possessionGold}};
    List<Plate::Icon> bought, used;
    // Bought goods have no use count, only the number that the purchase brings.
    for (const Shared<ShopItem>& item : plan.RequireItemList)
        bought.Add({item->ItemId, 0, item->Num, true});
    // Counts the purchases as if they were already held: with 3 owned, 10 bought and 12 used, the
    // icon shows 12 against 13. Otherwise it would seem that more is used than there is.
    for (const UserItemParameter& item : plan.UseItemList)
        used.Add({item.ItemId, item.ItemCount, OwnedItems(item.ItemId) + Bought(plan, item.ItemId), false});
    if (!bought.IsEmpty()) {
        itemList.Add({.type = HEADER, .HeaderTextId = eTextId::BUY_MATERIAL_TITLE});
        AddIcons(bought);
    }
    itemList.Add({.type = HEADER, .HeaderTextId = eTextId::USE_ENCHANT_MATERIAL});
    int points = plan.UseItemPt();
    // Red marks points that go to waste, not a lack: of 60 required, 60 stay plain and 75 turn
    // red.
    itemList.Add({.type = POINTS,
                  .EnchantPointLabel =
                      ConstText::Format(points > plan.RequirePt ? eTextId::PROGRESS_PARAM_RED : eTextId::PROGRESS_PARAM,
                                        points, plan.RequirePt)});
    AddIcons(used);

    // The order must match Plate::eType, and a new type needs a height here, or the lookup below
    // would read past the end.
    constexpr int HEIGHTS[] = {38, 36, 32, 94};   // by type
    List<int> heights;
    for (const Plate::Param& line : itemList)
        heights.Add(HEIGHTS[static_cast<int>(line.type)]);
    CreateVariable(eResourceId::PARTS_DIALOG_EQUIP_ENCHANT_CONFIRM_PLATE, itemList.Count(), heights, true);
}

void PartsEquipEnchantMaterialScrollController::AddIcons(const List<Plate::Icon>& icons)
{
    for (int i = 0; i < icons.Count(); i++) {
        // Index 0 also opens a line, so the icons never land in the header or points line before
        // them. If a line held 5, 7 icons would give lines of 5 and 2.
        if (i % Plate::ICONS_IN_LINE == 0)
            itemList.Add({.type = Plate::eType::ICONS});
        itemList.Last().Icons.Add(icons[i]);
    }
}

void PartsEquipEnchantMaterialScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<Plate>(contents, dataIndex, itemList.Count(),
                        [this](Plate& plate, int index) { plate.SetUp(itemList[index]); });
}

void PartsEquipEnchantMaterialPlate::SetUp(const Param& param)
{
    // The bodies have to stand in the order of eType, as the type is used as their index.
    for (int i = 0; i < bodies.Count(); i++)
        bodies[i]->SetActive(i == static_cast<int>(param.type));
    // Every label is set whatever the type, so nothing remains from another line if the plate is
    // filled again.
    headerLabel->SetText(param.HeaderTextId);
    useGoldLabel->SetTextCurrency(param.UseGold);
    possessionGoldLabel->SetTextCurrency(
        param.PossessionGold, param.PossessionGold < param.UseGold ? eColorGradation::Alert : eColorGradation::NONE);
    enchantPtLabel->SetText(param.EnchantPointLabel);
    for (int i = 0; i < materialIconList.Count(); i++) {
        ItemIcon& icon = *materialIconList[i];
        // A last line may have fewer icons than there are places, and the rest are switched off.
        icon.SetActive(i < param.Icons.Count());
        if (i >= param.Icons.Count())
            continue;
        const Icon& shown = param.Icons[i];
        icon.SetId(shown.itemId, eInventoryType::Item);
        icon.SetMode(shown.isBought ? ItemIcon::Mode::ONLY_POSSESSION_NUMBER : ItemIcon::Mode::USE_OTHER);
        icon.SetPossessionNum(shown.possessionNum);
        icon.SetUseNum(shown.useNum);
        // The points that a single piece brings, not those of the whole count.
        icon.SetLeftTopLabel(ConstText::Format(
            eTextId::COUNT_POINT, MasterDataManager::Instance()->masterItemData->Get(shown.itemId)->Value));
    }
}
