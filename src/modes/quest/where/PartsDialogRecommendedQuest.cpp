/*
 * Shows the ways to better one unit's equipment and acts on the line the player taps.
 * OpenRecommendedQuest puts the lines into the param, the dialog gives them to the scroll
 * controller, and a tap comes back as an index into the same lines. It leads to a quest's details
 * or to an enhancement. What changes there returns through refreshQuestList, which updates the
 * lines, then redraws the list or hides the dialog once nothing is left.
 */
#include "modes/quest/where/PartsDialogRecommendedQuest.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/quest/MasterQuestData.h"
#include "modes/quest/QuestFromElsewhere.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/eUnitDetailStatus.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsRecommendedQuestPlate, bodies, equipIcon, equipName, requireNum, materialIcon, questName, starControl,
       difficultyNormalObject, difficultyHardObject, questButton, enchantIcon, enchantName, requireGold, requirePt,
       enchantButton)
FIELDS(PartsDialogRecommendedQuest, scrollController)

using Line = ParamRecommendedQuestInfo;

ParamDialogRecommendedQuest::ParamDialogRecommendedQuest()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RECOMMENDED_QUEST)
{
}

void Dialogs::OpenRecommendedQuest(int unitId, Action<> refresh)
{
    auto param = MakeShared<ParamDialogRecommendedQuest>();
    param->UnitId = unitId;
    param->Lines = Line::ListOf(unitId);
    param->Refresh = std::move(refresh);
    // The lines are worked out before the dialog opens, so a unit without recommendations gets the
    // notice and not an empty list.
    if (param->Lines.IsEmpty())
        return ViewManager::Instance()->OpenNoticeWindow(eTextId::NOTICE_CANNOT_RECOMMENDED_EQUIP);
    param->SetTitle(eTextId::RECOMMENDED_ENHANCE_MENU_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::UNIT_RECOMMENDED_QUEST, param);
}

void PartsDialogRecommendedQuest::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogRecommendedQuest>();
    ShowList();
}

void PartsDialogRecommendedQuest::ShowList()
{
    scrollController->Initialize(param->Lines, Bind(this, &PartsDialogRecommendedQuest::OnTap));
}

void PartsDialogRecommendedQuest::OnTap(int index)
{
    // `index` counts in param->Lines, so these must still be the lines last given to ShowList.
    // Error is a set of bits: lacking material stops here, while lacking gold alone still opens
    // the enhancement.
    const Line& line = param->Lines[index];
    if (line.Type == Line::eType::Quest)
        GoQuest(line);
    else if (line.Enchant.Error & ParamEquipEnchant::LACK_MATERIAL)
        Dialogs::OpenLackMaterialConfirm();
    else
        OpenEnchant(line.Enchant);
}

// With more gold there may be a better plan for the same piece.
void PartsDialogRecommendedQuest::OpenEnchant(const ParamEquipEnchant& plan)
{
    // Both ids are copied because `plan` may refer to an entry of param->Lines, which
    // refreshQuestList changes before the callback searches for the same slot and piece.
    int slotId = plan.SlotId, equipId = plan.EquipId;
    Dialogs::OpenRecommendedEquipEnchant(
        plan, Bind(this, &PartsDialogRecommendedQuest::refreshQuestList), Bind(this, [this, slotId, equipId](bool) {
            // The confirm dialog belongs to the old plan, so it closes before the lines are
            // refreshed. If the piece still has a line, the enhancement opens again with the new
            // plan; if not, the player is left with the list.
            dialogMgr->ForceCloseOne(eDialogId::UNIT_EQUIP_ENCHANT_CONFIRM);
            refreshQuestList();
            for (const Line& line : param->Lines)
                if (line.Type == Line::eType::EquipEnchant && line.Enchant.SlotId == slotId &&
                    line.Enchant.EquipId == equipId)
                    return OpenEnchant(line.Enchant);
        }));
}

// The list waits until the details are closed: it may end with what the runs have brought.
void PartsDialogRecommendedQuest::GoQuest(const Line& line)
{
    // Cleared for each visit, so that runs skipped in an earlier one can't cause a refresh. onSkip
    // just sets it, and onClose reads and clears it in one step: three skips lead to one refresh.
    hasSkipped = false;
    SkipTicketTempData::LookFor(line.ItemId, line.RequireNum, ItemIcon::Type::EQUIPMENT);
    QuestUtility::GoQuestUnusual(
        line.QuestId, {.onStart = [] {
                           TempData::Instance()->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::NONE);
                       },
                       .onSkip = Bind(this, [this] { hasSkipped = true; }),
                       .onClose = Bind(this, [this] {
                           if (std::exchange(hasSkipped, false))
                               refreshQuestList();
                       })});
}

void PartsDialogRecommendedQuest::refreshQuestList()
{
    // The opener's callback runs before the lines are checked again, and only after both is it
    // known whether the list has ended.
    param->Refresh();
    Line::Refresh(param->Lines, param->UnitId);
    if (param->Lines.IsEmpty())
        dialogBase->Hide();
    else
        ShowList();
}

void PartsDialogRecommendedQuestScrollController::Initialize(const List<Line>& newLines, Action<int> onTap)
{
    // Indexed by the numeric value of line.Type, so the entries must keep the order of that enum,
    // as must `bodies` in the plate.
    constexpr int HEIGHTS[] = {38, 76, 136, 46, 118};   // by type
    lines = newLines;
    callbackTap = std::move(onTap);
    List<int> heights;
    for (const Line& line : lines)
        heights.Add(HEIGHTS[static_cast<int>(line.Type)]);
    CreateVariable(eResourceId::PARTS_DIALOG_RECOMMENDED_QUEST_PLATE, lines.Count(), heights, true);
}

void PartsDialogRecommendedQuestScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsRecommendedQuestPlate>(contents, dataIndex, lines.Count(), [this](auto& plate, int index) {
        plate.Initialize(lines[index], Bind(this, [this, index] { callbackTap(index); }));
    });
}

void PartsRecommendedQuestPlate::Initialize(const Line& line, Action<> onTap)
{
    // Every body is switched, not just the right one, so a plate used again for another type
    // doesn't keep its old body. The title lines need no more than this.
    for (int i = 0; i < bodies.Count(); i++)
        bodies[i]->SetActive(i == static_cast<int>(line.Type));
    questButton->onClick = enchantButton->onClick = {onTap};
    if (line.Type == Line::eType::QuestHead) {
        equipIcon->SetId(line.ItemId, eInventoryType::Equip);
        equipName->SetText(ItemUtil::GetEquipmentData(line.ItemId)->Name);
        requireNum->SetText(eTextId::MULTIPLICATION_NUM, line.RequireNum);
    } else if (line.Type == Line::eType::Quest) {
        ShowQuest(line);
    } else if (line.Type == Line::eType::EquipEnchant) {
        ShowEnchant(line.Enchant);
    }
}

void PartsRecommendedQuestPlate::ShowQuest(const Line& line)
{
    auto user = UserData::Instance();
    materialIcon->SetId(line.ItemId, eInventoryType::Equip);
    materialIcon->SetMode(ItemIcon::Mode::USE_OTHER_REVERSE);
    materialIcon->SetUseNum(line.RequireNum);
    materialIcon->SetPossessionNum(user->SearchPossession(eInventoryType::Equip, line.ItemId));
    materialIcon->SetForceEnabled(true);
    questName->SetText(MasterDataManager::Instance()->masterQuestData->Get(line.QuestId)->quest_name);
    // A quest without a record is shown with no stars lit.
    const UserQuestInfo* record = user->QuestMapParameterDictionary.TryGet(line.QuestId);
    starControl->SetStars(record ? record->ClearFlg : 0, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                          PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    bool isNormal = QuestDefine::IsNormalQuest(line.QuestId);
    difficultyNormalObject->SetActive(isNormal);
    difficultyHardObject->SetActive(!isNormal);
}

void PartsRecommendedQuestPlate::ShowEnchant(const ParamEquipEnchant& enchant)
{
    auto equipment = ItemUtil::GetEquipmentData(enchant.EquipId);
    enchantIcon->SetId(enchant.EquipId, eInventoryType::Equip);
    // Unique equipment shows its enhancement as a level number, other pieces as stars out of
    // EnchantMaxLevel.
    if (equipment->IsUnique()) {
        enchantIcon->SetNoStar();
        enchantIcon->SetMode(ItemIcon::Mode::ITEM_LEVEL);
        enchantIcon->SetLevel(enchant.EnchantLevel);
    } else {
        enchantIcon->SetMode(ItemIcon::Mode::NONE);
        enchantIcon->SetStar(enchant.EnchantLevel, enchant.EnchantMaxLevel);
    }
    enchantName->SetText(equipment->Name);
    auto show = [](CustomUILabel& label, int64_t count, bool isShort) {
        label.SetTextCurrency(count, isShort ? eColorGradation::Alert : eColorGradation::NONE);
    };
    // A plan that can't use any points costs 0 gold, so the price of the points it needs is shown
    // instead. A plan that costs 500 shows 500, in the alert colour if the player has just 400.
    int64_t gold = enchant.UseGold();
    bool isMaterialShort = enchant.Error & ParamEquipEnchant::LACK_MATERIAL;
    show(*requireGold, gold > 0 ? gold : enchant.GoldFor(enchant.RequirePt), enchant.Error & ParamEquipEnchant::LACK_GOLD);
    show(*requirePt, isMaterialShort ? enchant.RequirePt : enchant.UsePt(), isMaterialShort);
}
