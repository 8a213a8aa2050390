/*
 * Shows one piece with its recipe, or with the places where it is found, and sends the request
 * that makes it. selectedIdArray is the path from the first piece to the one shown, and
 * currentLayer is the index of its last entry; Select changes both, and Refresh draws everything
 * from them. On the way ShowRecipe or updateQuestList sets craftState, which decides whether the
 * craft button works and what it tells when it doesn't. Leaving for a quest puts the path into
 * TempData, from where OpenDialogEquipmentCraft takes it up again.
 */
#include "outgame/equipment/PartsEquipmentCraft.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "engine/animator/Animator.h"
#include "engine/app/Clock.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "modes/quest/QuestFromElsewhere.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/quest/where/PartsRarityUpHowtogetController.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/clan/donation/ClanDonation.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "outgame/equipment/EquipmentRequests.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/shop/ShopUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/QuestUtility.h"
#include "rules/UnitCraft.h"
#include "rules/eUnitDetailStatus.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

// Two pairs of lists are walked with one index: trailMarks must be at least as long as trailIcons,
// and branches at least as long as materialIcons.
FIELDS(PartsEquipmentCraft, selectedIcon, nameLabel, limitLevelLabel, statusGrid, trailIcons, trailMarks, craftTree,
       questListController, craftIcon, materialIcons, branches, trunk, crossing, craftAnimator, craftEffect,
       craftEffectUnique, costLabel, goldLabel, alertLabel, cancelButton, requestButton, craftButton)

ParamEquipmentCraft::ParamEquipmentCraft() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_EQUIP_CRAFT) {}

void Dialogs::OpenDialogEquipmentCraft(int itemId, int unitId, bool isUnique, Action<> doSuccess)
{
    int status = static_cast<int>(isUnique ? eUnitDetailStatus::UNIQUE_EQUIPMENT : eUnitDetailStatus::EQUIPMENTS);
    auto temp = TempData::Instance();
    temp->SelectedItemId = itemId;

    auto param = MakeShared<ParamEquipmentCraft>();
    param->SetTitle(eTextId::DIALOG_EQUIP_CRAFT_TITLE);
    param->StartCraftEquipID = itemId;
    param->UnitId = unitId;
    param->DoSuccess = std::move(doSuccess);
    // The callbacks run after this function has returned, so they hold status by value and fetch
    // TempData anew.
    param->OnSelectQuest = Bind(DialogManager::Instance(), [status](int equipmentId, int layer, const List<int>& way) {
        auto temp = TempData::Instance();
        temp->SelectedCraftEquipmentId = equipmentId;
        temp->SelectedCraftEquipmentLayer = layer;
        temp->SelectedCraftEquipmentIdArray = way;
        temp->PreviousUnitDetailStatus = status;
    });
    param->OnSelectSystemId = Bind(DialogManager::Instance(),
                                   [status](eSystemId) { TempData::Instance()->PreviousUnitDetailStatus = status; });
    const List<int>& way = temp->SelectedCraftEquipmentIdArray;
    int layer = temp->SelectedCraftEquipmentLayer;
    // The stored path is used only if the flag is set, the path starts with this very piece and
    // the layer lies within it. With {100013, 22001} and layer 1 the dialog for 100013 opens on
    // 22001; for another piece, or with layer 2, it starts at layer 0.
    if (temp->IsFromMainQuest && layer >= 0 && layer < way.Count() && way[0] == itemId) {
        // InitializeParam calls this, so the flag falls when the dialog takes up the path, and the
        // next opening starts at the top unless it is set again.
        param->OnReturnFromQuest = Bind(DialogManager::Instance(), [status] {
            TempData::Instance()->IsFromMainQuest = false;
            TempData::Instance()->PreviousUnitDetailStatus = status;
        });
        param->StartCraftLayer = layer;
        param->PreviousSelectIDArray = way;
    }
    param->ManualBackKeyCallback = Bind(DialogManager::Instance(), [] { DialogManager::Instance()->CloseOne(); });
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::BULK_EQUIPMENT_CRAFT, param);
}

void PartsEquipmentCraft::InitOnAwake()
{
    // requestButton gets its handlers in ShowRequestButton instead, because they carry the id and
    // the state of the piece that is shown.
    cancelButton->onClick = {Bind(this, [this] { dialogBase->Hide(); })};
    craftButton->onClick = {Bind(this, &PartsEquipmentCraft::onClickCraftButton)};
    craftButton->onDisabledClick = {Bind(this, &PartsEquipmentCraft::onClickCraftButtonDisable)};
}

void PartsEquipmentCraft::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamEquipmentCraft>();
    param->OnReturnFromQuest();
    // At layer 0 the path is the starting piece alone. Otherwise the whole stored path is taken,
    // and Select cuts off what lies beyond the layer.
    selectedIdArray = param->StartCraftLayer > 0 ? param->PreviousSelectIDArray : List{param->StartCraftEquipID};
    // A tap from an earlier opening mustn't swallow the first one here.
    lastTap = -1;
    Select(param->StartCraftLayer, selectedIdArray[param->StartCraftLayer]);
}

void PartsEquipmentCraft::SetDepth(int depth)
{
    constexpr int QUEST_LIST_CONTROLLER_ADD_DEPTH = 2, CRAFT_TREE_EFFECT_PANEL_ADD_DEPTH = 5;
    // Both orders count from the dialog's own depth and must be set again whenever it changes:
    // depth 10 puts the list at 12 and the particles at 15, above it.
    questListController->SetSortOrder(depth + QUEST_LIST_CONTROLLER_ADD_DEPTH);
    for (Ref<ParticleSystem> effect : craftAnimator->sceneObject->GetComponentsInChildren<ParticleSystem>())
        effect->SetSortingOrder(depth + CRAFT_TREE_EFFECT_PANEL_ADD_DEPTH);
}

void PartsEquipmentCraft::Select(int layer, int id)
{
    currentLayer = layer;
    // Entries 0 to layer - 1 stay and id goes behind them, so the piece shown is the last one.
    // From {A, B, C}, B at layer 1 leaves {A, B}, and a material D at layer 3 gives {A, B, C, D}.
    // A layer beyond the present size would leave filler entries in the path.
    selectedIdArray.Resize(layer);
    selectedIdArray.Add(id);
    Refresh();
}

void PartsEquipmentCraft::Refresh()
{
    ShowItem();
    ShowTrail();
    auto equipment = ItemUtil::GetEquipmentData(selectedIdArray[currentLayer]);
    // The id may be an item without equipment data, so that is tested first. ShowRecipe and what
    // it calls use the equipment and its recipe without a check and rely on this line.
    bool isMade = equipment && equipment->IsEnableCraft() && ItemUtil::GetEquipmentCraft(equipment->Id);
    craftTree->SetActive(isMade);
    questListController->SetActive(!isMade);
    if (isMade)
        ShowRecipe();
    else
        updateQuestList();
    // This has to come after the branch above, which has just set craftState for this piece.
    craftButton->SetEnabled(craftState == eCraft::OK);
    goldLabel->SetTextCurrency(UserData::Instance()->TotalGold());
    ShowRequestButton();
}

// The clan may have it, unless it belongs to one unit alone, or is no equipment.
void PartsEquipmentCraft::ShowRequestButton()
{
    constexpr float BESIDE_IT = 272, WITHOUT_IT = 136;
    using enum ClanUtility::eEquipRequestState;
    int id = selectedIdArray[currentLayer];
    // The path can end in an item, and for that the clan isn't asked at all.
    auto state = masterDataMgr->masterEquipmentData->HasKey(id) ? ClanUtility::GetRequestState(id) : CAN_NOT_REQUEST;
    bool isOpen = state == OK;
    requestButton->SetEnabled(isOpen);
    // It is the first piece of the path that counts here, not the one shown. Below a unique piece
    // a closed button disappears; below any other it stays, disabled, and a press on it tells why.
    bool isShown = isOpen || !ItemUtil::GetEquipmentData(selectedIdArray[0])->IsUnique();
    requestButton->SetActive(isShown);
    // With three buttons the outer ones stand at -272 and 272; without the middle one they move in
    // to -136 and 136.
    cancelButton->sceneObject->SetLocalPosX(isShown ? -BESIDE_IT : -WITHOUT_IT);
    craftButton->sceneObject->SetLocalPosX(isShown ? BESIDE_IT : WITHOUT_IT);
    // Both handlers hold values of this moment, so they are replaced at each Refresh. Refresh is
    // also handed on as the callback, so that stock and state are read again afterwards.
    requestButton->onClick = {
        Bind(this, [this, id] { ClanDonation::AskForOrFetch(id, Bind(this, &PartsEquipmentCraft::Refresh)); })};
    requestButton->onDisabledClick = {Bind(this, [state] { ClanUtility::OpenCanNotRequestNotice(state); })};
}

void PartsEquipmentCraft::ShowItem()
{
    int id = selectedIdArray[currentLayer];
    eInventoryType type = ItemUtil::DecisionItemType(id);
    selectedIcon->SetId(id, type);
    selectedIcon->SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
    selectedIcon->SetPossessionNum(UserData::Instance()->SearchPossession(type, id));

    auto equipment = ItemUtil::GetEquipmentData(id);
    bool isUnique = equipment && equipment->IsUnique();
    nameLabel->SetText(RewardUtility::GetRewardName(id, type));
    limitLevelLabel->SetActive(isUnique);
    // Slots count from 1 in the owner's record but from 0 in LimitLevel, so slot 1 is asked for as
    // 0. Without an owner the label keeps its old text.
    if (auto owner = masterDataMgr->masterUnitUniqueEquip->GetFromEquipId(id))
        limitLevelLabel->SetText(eTextId::UNIQUE_EQUIP_LIMIT_LEVEL,
                                 masterDataMgr->masterUniqueEquipmentEnhanceData->LimitLevel(owner->equip_slot - 1, 1));

    // The unit matters only for a unique piece; any other is shown with unit 0.
    statusGrid->SetEquipItemStatus(id, isUnique, 0, isUnique ? param->UnitId : 0);
}

// The last layers, if there are more than pictures
void PartsEquipmentCraft::ShowTrail()
{
    // With 5 pictures and currentLayer 6 the window starts at 2 and shows layers 2 to 6. With
    // currentLayer 2 it starts at 0, and the last two pictures stay hidden.
    int first = std::max(currentLayer - trailIcons.Count() + 1, 0);
    for (int i = 0; i < trailIcons.Count(); i++) {
        int layer = first + i;
        bool isUsed = layer <= currentLayer;
        trailIcons[i]->SetActive(isUsed);
        trailMarks[i]->SetActive(layer == currentLayer);
        if (!isUsed)
            continue;
        int id = selectedIdArray[layer];
        trailIcons[i]->SetId(id, ItemUtil::DecisionItemType(id));
        trailIcons[i]->SetButtonEnabled(true);
        // A picture goes the same way as a material, but with its own layer, so Select shortens
        // the path to it. The picture of the current layer does nothing when tapped.
        trailIcons[i]->SetClickAction(Bind(this, [this, layer](int id, int) { onClickCraftMaterial(layer, id); }));
    }
}

static const char* BranchSprite(bool isLit) { return isLit ? "bar_fill_gold" : "bar_track"; }

void PartsEquipmentCraft::ShowRecipe()
{
    constexpr int MAX_STOCK = 9999;
    auto user = UserData::Instance();
    int id = selectedIdArray[currentLayer];
    auto recipe = ItemUtil::GetEquipmentCraft(id);
    craftIcon->SetId(id, eInventoryType::Equip);
    // This lays out the icons as well as giving the answer, and the trunk and the crossing need
    // that answer.
    bool hasMaterials = ShowMaterials(*recipe);
    for (const Ref<UISprite>& part : {trunk, crossing})
        part->SetSpriteName(BranchSprite(hasMaterials));

    costLabel->SetTextCurrency(recipe->GetCraftCost());
    bool isUnique = ItemUtil::GetEquipmentData(id)->IsUnique();
    // One unique piece is already a full stock, while any other may be made until there are 9999.
    ShowState(hasMaterials, user->TotalGold() >= recipe->GetCraftCost(),
              user->SearchPossession(eInventoryType::Equip, id) >= (isUnique ? 1 : MAX_STOCK));
}

bool PartsEquipmentCraft::ShowMaterials(const Master::InterfaceEquipmentCraft& recipe)
{
    constexpr int SPACE = 132;
    int count = std::min(recipe.GetConditionEquipmentCount(), materialIcons.Count());
    crossing->SetActive(count > 1);
    // The bar runs from the middle of the first branch to the middle of the last, plus its own
    // thickness to cover both corners: three materials give 2 * 132 = 264 plus the height.
    crossing->SetWidth((count - 1) * SPACE + crossing->Height());

    // A recipe without materials, or with more of them than there are icons, can never count as
    // complete, because what isn't shown isn't checked below.
    bool hasAll = count > 0 && count == recipe.GetConditionEquipmentCount();
    for (int i = 0; i < materialIcons.Count(); i++) {
        ItemIcon& icon = *materialIcons[i];
        icon.SetActive(i < count);
        branches[i]->SetActive(i < count);
        if (i >= count)
            continue;
        int material = recipe.GetConditionEquipmentId(i), needed = recipe.GetConditionConsumeNum(i);
        eInventoryType type = ItemUtil::DecisionItemType(material);
        int stock = UserData::Instance()->SearchPossession(type, material);
        // The row is centred on 0: three materials stand at -132, 0 and 132, two at -66 and 66.
        // Whole numbers would lose the half step of an even count.
        float x = (static_cast<float>(i) - static_cast<float>(count - 1) / 2) * SPACE;
        icon.sceneObject->SetLocalPosX(x);
        icon.SetId(material, type);
        icon.SetMode(ItemIcon::Mode::USE_OTHER_REVERSE);
        icon.SetPossessionNum(stock);
        icon.SetUseNum(needed);
        icon.SetForceEnabled(true);   // also what is missing can be looked at
        icon.SetButtonEnabled(true);
        // currentLayer is read at the tap, and the material lands one layer below the piece shown
        // then.
        icon.SetClickAction(Bind(this, [this](int id, int) { onClickCraftMaterial(currentLayer + 1, id); }));
        branches[i]->sceneObject->SetLocalPosX(x);
        branches[i]->SetSpriteName(BranchSprite(stock >= needed));
        // The loop goes on after the first shortage, as the remaining icons still have to be
        // filled.
        hasAll = hasAll && stock >= needed;
    }
    return hasAll;
}

static eTextId TextOfFullStock(int equipmentId)
{
    return ItemUtil::GetEquipmentData(equipmentId)->IsUnique() ? eTextId::NOTICE_HAVE_UNIQUE_EQUIPMENT
                                                               : eTextId::ALERT_HAVE_EQUIP_MAX;
}

void PartsEquipmentCraft::ShowState(bool hasMaterials, bool hasGold, bool isFull)
{
    // The first match wins, so a full stock is told even when gold or materials are missing too.
    craftState = isFull                    ? eCraft::POSSESSION_MAX
                 : hasMaterials && hasGold ? eCraft::OK
                 : hasMaterials            ? eCraft::SHORTED_GOLD
                 : hasGold                 ? eCraft::SHORTED_MATERIAL
                                           : eCraft::SHORTED_MATERIAL_AND_GOLD;
    // The index is the value of eCraft, so the entries must keep the order of that enum:
    // SHORTED_GOLD is 2 and finds ALERT_GOLD. The last entry is worked out whatever the state, so
    // the piece shown must have equipment data.
    const eTextId ALERTS[] = {eTextId::NONE,       eTextId::ALERT_CRAFT_MATERIAL,
                              eTextId::ALERT_GOLD, eTextId::ALERT_CRAFT_MATERIAL_AND_GOLD,
                              eTextId::NONE,       TextOfFullStock(selectedIdArray[currentLayer])};
    alertLabel->SetText(ALERTS[static_cast<int>(craftState)]);
}

void PartsEquipmentCraft::updateQuestList()
{
    int id = selectedIdArray[currentLayer];
    List<eSystemId> shops = ShopUtility::CreateItemSystemIdList(id);
    if (ItemUtil::DecisionItemType(id) == eInventoryType::Item)
        shops.Add(eSystemId::MEMORY_PIECE_SHOP);
    questListController->InitHowtoget(QuestUtility::CreateRewardItemList(id), shops,
                                      Bind(this, &PartsEquipmentCraft::onClickQuestPlate), param->OnSelectSystemId);
    // QUEST keeps the craft button disabled. As the alert is empty here, onClickCraftButtonDisable
    // has a notice of its own for this state.
    craftState = eCraft::QUEST;
    alertLabel->SetText("");
}

// As many as the piece above it takes
static int CountIn(int equipmentId, int material)
{
    auto recipe = ItemUtil::GetEquipmentCraft(equipmentId);
    // Without a recipe the loop doesn't start, and the answer is 1, as for a material that the
    // recipe doesn't name.
    for (int i = 0; recipe && i < recipe->GetConditionEquipmentCount(); i++)
        if (recipe->GetConditionEquipmentId(i) == material)
            return recipe->GetConditionConsumeNum(i);
    return 1;
}

void PartsEquipmentCraft::onClickQuestPlate(int questId)
{
    int id = selectedIdArray[currentLayer];
    bool isEquipment = ItemUtil::DecisionItemType(id) == eInventoryType::Equip;
    // The full need of the piece above is passed, without taking off what the player already has:
    // if it takes 10, 10 are looked for. At layer 0 nothing stands above, so it is one.
    SkipTicketTempData::LookFor(id, currentLayer > 0 ? CountIn(selectedIdArray[currentLayer - 1], id) : 1,
                                isEquipment ? ItemIcon::Type::EQUIPMENT : ItemIcon::Type::MATERIAL);
    // The id is fixed at the click, but layer and path are read only when the quest starts.
    QuestUtility::GoQuestUnusual(
        questId, {.onStart = Bind(this, [this, id] { param->OnSelectQuest(id, currentLayer, selectedIdArray); }),
                  .onSkip = Bind(this,
                                 [this] {
                                     // The stock is read again and the opener told, just as after
                                     // a craft.
                                     Refresh();
                                     param->DoSuccess();
                                 }),
                  .isDisableFadeout = true,
                  .isFromMainQuest = true});
}

// A second tap right after the first one is taken for the same.
void PartsEquipmentCraft::onClickCraftMaterial(int layer, int id)
{
    // The first tap redraws the tree, so another material may now lie under the finger, and a
    // quick second tap would lead two layers down.
    constexpr float BUTTON_ACTION_INTERVAL = 0.2f;
    auto now = static_cast<float>(Clock::Now());
    bool isSoon = lastTap >= 0 && now - lastTap < BUTTON_ACTION_INTERVAL;
    // Ignored taps count as well: of taps at 0, 0.15 and 0.3 seconds only the first works, as each
    // follows the last by less than 0.2.
    lastTap = now;
    if (!isSoon && layer != currentLayer)
        Select(layer, id);
}

void PartsEquipmentCraft::onClickCraftButtonDisable()
{
    if (craftState == eCraft::QUEST)
        viewMgr->OpenNoticeWindow(eTextId::NOTICE_CANT_CRAFT_EQUIP);
    else
        viewMgr->OpenNoticeWindow(alertLabel->Text());
}

void PartsEquipmentCraft::onClickCraftButton()
{
    // The button is enabled only in state OK, which ShowRecipe alone can bring about, so the
    // equipment data exists here.
    if (ItemUtil::GetEquipmentData(selectedIdArray[currentLayer])->IsUnique())
        dialogMgr->OpenConfirm(DialogConfirm::eType::UNIQUE_EQUIP_CRAFT_CONFIRM,
                               Bind(this, &PartsEquipmentCraft::ExecCraft, true));
    else
        ExecCraft(false);
}

void PartsEquipmentCraft::ExecCraft(bool isUnique)
{
    int id = selectedIdArray[currentLayer];
    int stock = UserData::Instance()->SearchPossession(eInventoryType::Equip, id);
    List<UserEquipParameterIdCount> equipment, items;
    for (const UserEquipParameterIdCount& material : UnitUtility::CreateEquipmentCraftPostData(id)) {
        // Only the request for a unique piece has a list for items; for any other piece all
        // materials go into the equipment list.
        bool isItem = isUnique && ItemUtil::DecisionItemType(material.id) == eInventoryType::Item;
        (isItem ? items : equipment).Add(material);
    }
    if (isUnique)
        apiMgr->AddUniqueEquipCraftPostParam({
            .equipId = id,
            .equipRecipeList = equipment,
            .itemRecipeList = items,
            .currentEquipNum = stock,
        });
    else
        apiMgr->AddEquipCraftPostParam({.equipId = id, .equipRecipeList = equipment, .currentEquipNum = stock});
    // The animation starts from the callback and not right after the call, so nothing looks made
    // before then.
    apiMgr->Exec(Bind(this, [this] { StartRoutine(PlayCraftAnimation()); }));
}

Routine PartsEquipmentCraft::PlayCraftAnimation()
{
    constexpr float UNTIL_IT_IS_MADE = 0.35f;
    // It lives in the coroutine's frame and so lasts over both waits until the routine ends.
    TouchBlock block;
    bool isUnique = ItemUtil::GetEquipmentData(selectedIdArray[currentLayer])->IsUnique();
    soundMgr->PlaySe(isUnique ? eSE::SYS_MAKE_EQUIPMENT_02 : eSE::SYS_MAKE_EQUIPMENT);
    craftAnimator->Play("EquipmentCraft", 0, 0);
    // The opener is told before the first wait and needn't sit through the animation.
    param->DoSuccess();
    co_await Seconds(UNTIL_IT_IS_MADE);
    (isUnique ? craftEffectUnique : craftEffect)->Play();
    // Drawn only now, so that the new stock and the branches change along with the effect and not
    // at the start of the animation.
    Refresh();
    co_await Animator::EndOf(craftAnimator);
}
