/*
 * Lists what can strengthen equipment and keeps count of how many of each the player puts in.
 * SetList gathers and sorts the materials into strengthMaterialList, which also holds the chosen
 * counts; plates are filled from it and point back to it by index. A tap or a hold goes through
 * Tap or Repeat to onClickIcon or onClickMinus and on to Choose, which stores the count, redraws
 * the plate, reports the change and has the buttons checked again. AddPoint and CreatePostData are
 * worked out from the same counts.
 */
#include "outgame/equipment/PartsEquipmentIconController.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/TutorialState.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentItemIcon, curUIButton, minusButton, shopButton, selectedMask, enchantPointLabel, itemIcon)

static constexpr int SHOP = 999;   // sorts before all kinds of items

void PartsEquipmentItemIcon::Wake()
{
    constexpr int ITEM_NUMBER_FONT_SIZE = 30;   // on an icon that stands there smaller
    FindManagers();
    itemIcon->SetNumberSize(ITEM_NUMBER_FONT_SIZE);
    // The callback is looked up at the press, because Initialize replaces it whenever the plate
    // gets another material.
    curUIButton->onClick = {Bind(this, [this] { Tap(onClickCallback); })};
    curUIButton->onDisabledClick = {Bind(this, &PartsEquipmentItemIcon::onDisabledClickIcon)};
    minusButton->onClick = {Bind(this, [this] { Tap(onClickCallbackMinus); })};
    shopButton->onClick = {Bind(this, [this] { onClickCallbackShop(); })};
    curUIButton->onLongPressBarrage = Bind(this, [this] { return Repeat(onClickCallback); });
    minusButton->onLongPressBarrage = Bind(this, [this] { return Repeat(onClickCallbackMinus); });
    // A hold may end without a click, and its leftover state would then swallow the next tap.
    curUIButton->onPressDown = minusButton->onPressDown = {Bind(this, [this] { hold = eHold::NONE; })};
}

// Lifting the finger after a while isn't one more tap.
void PartsEquipmentItemIcon::Tap(const Action<>& tap)
{
    // Read and cleared in one step: the release after a hold does nothing, and the tap after that
    // counts again.
    if (std::exchange(hold, eHold::NONE) == eHold::NONE)
        tap();
}

// Until it changes nothing any more. The lesson counts single taps.
bool PartsEquipmentItemIcon::Repeat(const Action<>& tap)
{
    if (TutorialState::IsEquipEnhanceTutorial())
        return false;
    // The icon's number shows whether the tap did anything, since Choose updates it through
    // ShowUse. With 3 in stock and none used, three calls return true; the fourth changes nothing
    // and sets AT_END. After that the tap isn't tried again, so a notice that it opens isn't
    // repeated during the hold.
    int before = itemIcon->UseNum();
    if (hold != eHold::AT_END)
        tap();
    bool isChanged = itemIcon->UseNum() != before;
    hold = isChanged ? eHold::COUNTING : eHold::AT_END;
    return isChanged;
}

void PartsEquipmentItemIcon::Initialize(Action<> onShop)
{
    onClickCallbackShop = std::move(onShop);
    // Zero makes SetEnableButton pass over the shop; a plate that showed a material before would
    // otherwise keep its points.
    enchantPoint = 0;
    shopButton->SetActive(true);
    curUIButton->SetActive(false);
    minusButton->SetActive(false);
    selectedMask->SetActive(false);
    enchantPointLabel->SetActive(false);
}

void PartsEquipmentItemIcon::Initialize(const StrengthMaterialParam& material, Action<> onClick, Action<> onMinus)
{
    onClickCallback = std::move(onClick);
    onClickCallbackMinus = std::move(onMinus);
    enchantPoint = material.EnchantPoint;
    shopButton->SetActive(false);
    curUIButton->SetActive(true);
    itemIcon->SetMode(ItemIcon::Mode::USE_OTHER);
    itemIcon->SetPossessionNum(material.Possession);
    itemIcon->SetId(material.ItemId, material.Type);
    enchantPointLabel->SetActive(true);
    // The count comes from the list, so a plate that is filled again still shows what was chosen.
    ShowUse(material.UseNum);
}

void PartsEquipmentItemIcon::ShowUse(int count)
{
    bool isUsed = count > 0;
    itemIcon->SetUseNum(count);
    selectedMask->SetActive(isUsed);
    minusButton->SetActive(isUsed && !TutorialState::IsEquipEnhanceTutorial());
    std::string points = ConstText::Format(eTextId::COUNT_POINT, enchantPoint);
    enchantPointLabel->SetText(isUsed ? ColorUtil::EnchantCode(eColorGradation::Increment, points) : points);
}

void PartsEquipmentItemIcon::SetEnableButton(const Func<bool, int>& costCheck)
{
    // The check is asked about the points of one more piece.
    if (enchantPoint > 0)
        curUIButton->SetEnabled(costCheck(enchantPoint));
}

void PartsEquipmentItemIcon::onDisabledClickIcon()
{
    // If some are left, it was the cost check that closed the button: 2 of 5 used tells of gold, 5
    // of 5 of missing material.
    viewMgr->OpenNoticeWindow(itemIcon->UseNum() < itemIcon->PossessionNum() ? eTextId::UNIT_EQUIP_SHORTAGE_GOLD
                                                                             : eTextId::ALERT_CRAFT_MATERIAL);
}

void PartsEquipmentIconController::Init(Callbacks newCallbacks)
{
    FindManagers();
    callbacks = std::move(newCallbacks);
    NoMoreUseItem = false;
    // The list is built anew, which drops all earlier choices, and it must be there before Create
    // asks for its size.
    SetList();
    Create(eResourceId::SCROLL_ITEM_PARTS_EQUIPMENT_ITEMS, strengthMaterialList.Count(), true);
}

// Items before equipment, and what brings least before what brings more
static bool ComesBefore(const StrengthMaterialParam& a, const StrengthMaterialParam& b)
{
    // The negated type puts the highest first: the shop becomes -999, while equipment has type 0
    // and ends up behind items of higher types. The id settles ties, so the order is the same each
    // time.
    return std::tuple(-a.ItemType, a.EnchantPoint, a.ItemId) < std::tuple(-b.ItemType, b.EnchantPoint, b.ItemId);
}

void PartsEquipmentIconController::SetList()
{
    constexpr int TUTORIAL = static_cast<int>(eItemType::Tutorial);
    auto user = UserData::Instance();
    // The shop is an entry of its own, so the list isn't empty even for a player who has nothing.
    strengthMaterialList = {{.ItemType = SHOP}};
    for (const UserItemParameter& held : user->ListUpStrengthenItems(TutorialState::IsEquipEnhanceTutorial())) {
        auto item = masterDataMgr->masterItemData->Get(held.ItemId);
        // Tutorial items get in even with none held or without points; any other item needs both.
        if (item->Type == TUTORIAL || (held.ItemCount > 0 && item->Value > 0))
            strengthMaterialList.Add({held.ItemId, eInventoryType::Item, item->Value, item->Type, held.ItemCount});
    }
    user->InventoryForEach(eInventoryType::Equip, [this](const InventoryData& held) {
        auto equipment = held.Stock > 0 ? masterDataMgr->masterEquipmentData->Get(held.Id) : nullptr;
        if (equipment && equipment->EnhancementPoint > 0)
            strengthMaterialList.Add({held.Id, eInventoryType::Equip, equipment->EnhancementPoint, 0, held.Stock});
    });
    strengthMaterialList.Sort(ComesBefore);
}

void PartsEquipmentIconController::onClickIcon(PartsEquipmentItemIcon& plate, int index)
{
    const StrengthMaterialParam& material = strengthMaterialList[index];
    // The flag goes first, so its notice comes even when the stock is used up as well. With 3 of 3
    // used and no flag nothing happens, which Repeat takes as the end.
    if (NoMoreUseItem)
        viewMgr->OpenNoticeWindow(eTextId::NO_MORE_ENCHANT);
    else if (material.UseNum < material.Possession)
        Choose(plate, index, material.UseNum + 1);
}

void PartsEquipmentIconController::onClickMinus(PartsEquipmentItemIcon& plate, int index)
{
    if (int count = strengthMaterialList[index].UseNum; count > 0)
        Choose(plate, index, count - 1);
}

void PartsEquipmentIconController::Choose(PartsEquipmentItemIcon& plate, int index, int count)
{
    // Stored before onChange, so that AddPoint already includes this piece if it is asked from
    // there. The buttons come last, as the change may alter what the cost check answers.
    strengthMaterialList[index].UseNum = count;
    plate.ShowUse(count);
    callbacks.onChange();
    UpdateItemEnabled();
}

void PartsEquipmentIconController::UpdateItemEnabled()
{
    if (TutorialState::IsEquipEnhanceTutorial())
        return;
    // This reaches only the plates that exist now; others are checked when they are filled.
    for (const auto& [line, contents] : curUIScrollContent->ContentDic())
        for (const Ref<CustomUIScrollContentObject>& content : contents)
            dynamic_cast<PartsEquipmentItemIcon&>(*content).SetEnableButton(callbacks.costCheck);
}

int PartsEquipmentIconController::AddPoint() const
{
    // 2,000 points times 2,000,000 pieces are 4,000,000,000, too many for an int, so the sum has
    // 64 bits. It is cut to 1,073,741,823, half the range, and a second amount of that size can
    // still be added without overflow.
    int64_t points = 0;
    for (const StrengthMaterialParam& material : strengthMaterialList)
        points += int64_t(material.EnchantPoint) * material.UseNum;
    return static_cast<int>(std::min<int64_t>(points, std::numeric_limits<int>::max() / 2));
}

List<InventoryInfoPost> PartsEquipmentIconController::CreatePostData() const
{
    List<InventoryInfoPost> chosen;
    for (const StrengthMaterialParam& material : strengthMaterialList)
        if (material.UseNum > 0)
            chosen.Add({material.ItemId, material.Type, material.UseNum});
    return chosen;
}

void PartsEquipmentIconController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    constexpr int PRACTICE_THREAD = 99001;
    FillContents<PartsEquipmentItemIcon>(
        contents, dataIndex, strengthMaterialList.Count(), [this](PartsEquipmentItemIcon& plate, int index) {
            const StrengthMaterialParam& material = strengthMaterialList[index];
            if (material.ItemType == SHOP)
                return plate.Initialize(callbacks.onShop);
            // The index stays right as long as the plate shows this entry: another entry brings
            // new callbacks, and the order changes only in SetList.
            Ref<PartsEquipmentItemIcon> self = &plate;
            plate.Initialize(material, Bind(this, [this, self, index] { onClickIcon(*self, index); }),
                             Bind(this, [this, self, index] { onClickMinus(*self, index); }));
            // The lesson leaves the cost check out and keeps the button of its one material
            // instead.
            if (!TutorialState::IsEquipEnhanceTutorial())
                plate.SetEnableButton(callbacks.costCheck);
            else if (material.ItemId == PRACTICE_THREAD)
                TutorialEquipEnhanceMaterial = plate.IconButton();
        });
}
