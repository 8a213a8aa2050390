/*
 * Runs the dialog that enhances one worn piece, from opening it to the animation after a gained
 * level. The two openers work out the steps and prices and put them into a param; SetUp then reads
 * the piece's state from the user data and clears the choice. Each change of materials goes
 * through pushIcon, which works out total points, level and gold and lets the gauge run after
 * them. Materials and jewels send different requests, but both end in OnEnhanced. That either
 * calls SetUp at once or plays the animation, which calls SetUp at its end.
 */
#include "outgame/equipment/PartsDialogEquipEnchant.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/UnitData.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "engine/ui/input/UIProgressBar.h"
#include "network/ApiManager.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/EnhanceRequests.h"
#include "outgame/equipment/EquipmentRankUpUiAnimation.h"
#include "outgame/equipment/PartsEquipEnchantItemIcon.h"
#include "outgame/equipment/PartsEquipmentIconController.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/EquipSettings.h"
#include "rules/OwnUnits.h"
#include "rules/eUnitDetailStatus.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogEquipEnchant, partsEquipmentIconController, itemNameLabel, useJewelLabel, progressPointLabel,
       additionalPointTotal, useGoldLabel, possessionGoldLabel, alertLabel, limitLevelLabel, additionalPointGauge,
       iconParentSingle, iconParentDouble, itemIcon, preLvupItemIcon, afterLvupItemIcon, statusGrid, cancelButton,
       resetMaterialsButton, runEnchantButton, maxEnchantButton, toQuestButton, rankUpUiAnimation)

ParamDialogEquipEnchant::ParamDialogEquipEnchant(int unitId, int slotIndex, bool isUnique)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_EQUIP_ENCHANT), UnitId(unitId), SlotIndex(slotIndex),
      IsUnique(isUnique)
{
}

static void Open(Shared<ParamDialogEquipEnchant> param)
{
    param->SetTitle(eTextId::DIALOG_CONFIRM_EQUIPMENT_ENCHANT_TITLE);
    // The back key closes just this one dialog through the manager, the same for both kinds of
    // equipment.
    param->ManualBackKeyCallback = Bind(DialogManager::Instance(), [] { DialogManager::Instance()->CloseOne(); });
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::EQUIPMENT_ENCHANT, param);
}

// Nothing is checked here: the unit must be owned and the slot must hold a piece, as its grade
// picks the prices.
void Dialogs::OpenEquipEnchant(int unitId, int slotId, Action<> onSuccess)
{
    auto param = MakeShared<ParamDialogEquipEnchant>(unitId, slotId, false);
    int grade = ItemUtil::GetEquipmentData(UnitUtility::OwnUnit(unitId).EquipSlot[slotId].Id)->PromotionLevel;
    const EquipStrSetting& prices = *UserData::Instance()->InitSettingParameter->EquipStr;
    // Grades count from 1 and the table's rows from 0, so a piece of grade 3 takes row 2.
    param->NeededPointList = {(*MasterDataManager::Instance()->masterEquipmentEnhanceData)[grade - 1]};
    param->JewelCost = prices.JewelCostOf(grade);
    param->GoldPerPoint = prices.GoldPerPoint(grade);
    param->OnSuccessCallback = std::move(onSuccess);
    Open(param);
}

// The first level takes no points. The tables may have a row for it, too.
void Dialogs::OpenUniqueEquipEnchant(int unitId, int slotIndex, Action<> onSuccess)
{
    // For a unit that isn't owned, or a slot out of range, no dialog opens and onSuccess is never
    // called.
    if (!UserData::Instance()->IsMyUnit(unitId))
        return;
    const List<EquipSlot>& slots = UnitUtility::OwnUnit(unitId).UniqueEquipSlot;
    if (slotIndex < 0 || slotIndex >= slots.Count())
        return;
    auto levels = MasterDataManager::Instance()->masterUniqueEquipmentEnhanceData;
    // A slot of rank 0 is asked for as rank 1, so that the lookup never gets a rank below 1.
    List<int> points = levels->RequireNeededPtListLessThenRank(slotIndex, std::max(slots[slotIndex].Rank, 1));
    // A zero in second place means that the free first level is there twice. {0, 0, 30} becomes
    // {0, 30}, and the levels count right again.
    if (points.Count() > 1 && points[1] == 0)
        points.RemoveAt(0);
    auto param = MakeShared<ParamDialogEquipEnchant>(unitId, slotIndex, true);
    // JewelCost and GoldPerPoint stay 0 for a unique piece. Its gold comes from the master table
    // in calcUseGold, and its jewel button is hidden.
    param->NeededPointList = {points};
    param->OnSuccessCallback = std::move(onSuccess);
    Open(param);
}

void PartsDialogEquipEnchant::InitOnAwake()
{
    cancelButton->onClick = {Bind(this, [this] { dialogBase->Hide(); })};
    resetMaterialsButton->onClick = {Bind(this, &PartsDialogEquipEnchant::SetUp)};
    runEnchantButton->onClick = {Bind(this, &PartsDialogEquipEnchant::onClickRunEnchant)};
    maxEnchantButton->onClick = {Bind(this, &PartsDialogEquipEnchant::onClickStoneRunEnchant)};
    // A tap on a disabled button is answered too, with the reason why it can't be used.
    runEnchantButton->onDisabledClick =
        maxEnchantButton->onDisabledClick = {Bind(this, &PartsDialogEquipEnchant::onDisableClickRunEnchant)};
    toQuestButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::QUEST_MAP); })};
}

// Looks the slot up anew at each call, so that SetUp finds the new points and level after a
// request has changed the user data.
const EquipSlot& PartsDialogEquipEnchant::Slot() const
{
    const UnitData& unit = UnitUtility::OwnUnit(param->UnitId);
    return (param->IsUnique ? unit.UniqueEquipSlot : unit.EquipSlot)[param->SlotIndex];
}

void PartsDialogEquipEnchant::SetDepth(int depth) { partsEquipmentIconController->SetSortOrder(depth + 1); }

void PartsDialogEquipEnchant::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // param has to be set first, since Slot() reads it, and equipId before the icons that show it.
    // SetUp comes last because it needs both.
    param = given.As<ParamDialogEquipEnchant>();
    equipId = Slot().Id;
    itemNameLabel->SetText(ItemUtil::GetEquipmentData(equipId)->Name);
    for (Ref<PartsEquipEnchantItemIcon> icon : {itemIcon, preLvupItemIcon, afterLvupItemIcon})
        icon->SetItemIcon(equipId, param->IsUnique);
    maxEnchantButton->SetActive(!param->IsUnique);
    limitLevelLabel->SetActive(param->IsUnique);
    limitLevelLabel->SetText(eTextId::UNIQUE_EQUIP_LIMIT_LEVEL, param->NeededPointList.LevelMax());
    rankUpUiAnimation->Stop();
    SetUp();
}

void PartsDialogEquipEnchant::SetUp()
{
    // A gauge still running would write its old values over the fresh ones. Once stopped it
    // doesn't reach its own last line, so the flag must be cleared here.
    StopRoutine(gaugeAnimation);
    isGaugeAnime = false;
    totalPoint = nowEnchantPoint = Slot().EnhancementPt;
    totalLevel = nowEnchantLevel = Slot().EnhancementLevel;
    useGold = 0;
    int levelMax = param->NeededPointList.LevelMax();
    for (Ref<PartsEquipEnchantItemIcon> icon : {itemIcon, preLvupItemIcon, afterLvupItemIcon})
        if (param->IsUnique)
            icon->SetLevel(nowEnchantLevel);
        else
            icon->SetStar(nowEnchantLevel, nowEnchantLevel, levelMax);
    updateEquipmentStatus(nowEnchantLevel);
    updateGaugeValue(nowEnchantPoint);

    // With 100 points to the top, 30 reached and 2 jewels a point, this is 70 * 2 = 140. At the
    // top or beyond it is 0, which disables the button.
    int jewels = std::max(0, param->NeededPointList.PointsToTop() - nowEnchantPoint) * param->JewelCost;
    useJewelLabel->SetText(eTextId::EQUIP_ENCHANT_MAX_USE_JEWEL_1, jewels);
    maxEnchantButton->SetEnabled(jewels > 0);
    runEnchantButton->SetEnabled(false);
    resetMaterialsButton->SetEnabled(false);
    alertLabel->SetText(nowEnchantLevel >= levelMax ? ReasonAtTop() : eTextId::NONE);
    partsEquipmentIconController->Init({.onChange = Bind(this, &PartsDialogEquipEnchant::pushIcon),
                                        .onShop = Bind(this, &PartsDialogEquipEnchant::GoToShop),
                                        .costCheck = Bind(this, &PartsDialogEquipEnchant::checkGoldCost)});
    partsEquipmentIconController->NoMoreUseItem = nowEnchantLevel >= levelMax;
}

// The param's steps end where the piece can go now, while the table's LevelMax is the end for the
// slot. At level 3 of 3 with 5 in the table, the limit can still rise; at 5 of 5 it is final.
eTextId PartsDialogEquipEnchant::ReasonAtTop() const
{
    if (!param->IsUnique)
        return eTextId::NO_MORE_ENCHANT;
    return nowEnchantLevel < masterDataMgr->masterUniqueEquipmentEnhanceData->LevelMax(param->SlotIndex)
               ? eTextId::NOTICE_OVER_LIMIT
               : eTextId::NOTICE_OVER_LIMIT_RANK_MAX;
}

// Points beyond the top are free.
int PartsDialogEquipEnchant::calcUseGold(int addPoint) const
{
    // With the top at 100, 80 reached and 50 added, only 20 are paid: at 200 gold a point, 4000.
    // The inner max keeps the count from going negative when the piece is already past the top.
    int paid = std::min(addPoint, std::max(0, param->NeededPointList.PointsToTop() - nowEnchantPoint));
    return param->IsUnique
               ? masterDataMgr->masterUniqueEquipmentEnhanceData->RequireCost(param->SlotIndex, nowEnchantPoint, paid)
               : paid * param->GoldPerPoint;
}

bool PartsDialogEquipEnchant::checkGoldCost(int addPoint) const
{
    // addPoint comes on top of what is already chosen. From 10 points now and 40 in total, another
    // 20 are checked at the price of all 50, not of the 20 alone.
    return UserData::Instance()->TotalGold() >= calcUseGold(totalPoint - nowEnchantPoint + addPoint);
}

// Another material was chosen, or taken back.
void PartsDialogEquipEnchant::pushIcon()
{
    int addPoint = partsEquipmentIconController->AddPoint(), levelMax = param->NeededPointList.LevelMax();
    // Kept before totalLevel is overwritten, so that icons and status are redrawn only when the
    // level really changes.
    int levelBefore = totalLevel;
    totalPoint = nowEnchantPoint + addPoint;
    // The level never falls below the one the piece has, even if the steps give a lower one for
    // these points.
    totalLevel = std::max(nowEnchantLevel, param->NeededPointList.Level(totalPoint));
    useGold = calcUseGold(addPoint);
    StopRoutine(gaugeAnimation);
    StartRoutine(gaugeAnimation = AnimateGauge(totalPoint));
    if (totalLevel != levelBefore)
        updateEquipmentStatus(totalLevel);

    bool canPay = UserData::Instance()->TotalGold() >= useGold, isAtTop = totalLevel >= levelMax;
    partsEquipmentIconController->NoMoreUseItem = isAtTop;
    // Being at the top is told before a lack of gold. runEnchantButton can still be enabled there,
    // as the materials that lead to the top have yet to be used.
    alertLabel->SetText(isAtTop ? eTextId::NO_MORE_ENCHANT : !canPay ? eTextId::ALERT_GOLD : eTextId::NONE);
    // In the tutorial the button works whatever the gold or the choice, and updateGaugeValue shows
    // a price of 0 to go with it.
    runEnchantButton->SetEnabled(TutorialState::IsEquipEnhanceTutorial() || (addPoint > 0 && canPay));
    resetMaterialsButton->SetEnabled(addPoint > 0);
}

void PartsDialogEquipEnchant::updateGaugeValue(int points)
{
    // Remembered so that the next animation starts from what is on the screen, even if the last
    // one was cut short.
    viewEnchantPoint = points;
    EnchantSteps::Progress progress = param->NeededPointList.ProgressOf(points);
    // If no more points are needed the bar is full, which also avoids a division by zero.
    additionalPointGauge->SetValue(progress.needed > 0 ? std::min(1.0f, float(progress.points) / float(progress.needed))
                                                       : 1);
    progressPointLabel->SetText(eTextId::PROGRESS_PARAM, progress.points, progress.needed);
    int added = std::max(0, points - nowEnchantPoint);
    additionalPointTotal->SetText(eTextId::PLUS_NUMBER, added);
    // Worked out from the points shown, not from the final ones, so the price counts up together
    // with the gauge.
    useGoldLabel->SetTextCurrency(TutorialState::IsEquipEnhanceTutorial() ? 0 : calcUseGold(added));
    possessionGoldLabel->SetTextCurrency(UserData::Instance()->TotalGold());
}

// What is taken back goes at once.
Routine PartsDialogEquipEnchant::AnimateGauge(int target)
{
    constexpr int GAUGE_ANIMATION_FRAME_MAX = 12;
    isGaugeAnime = true;
    // One frame per point, up to 12. From 30 to 35 that makes 5 frames, with 31 to 34 in the loop
    // and 35 after it; from 0 to 240, 12 frames of 20 points. A lower target clamps to 1, so the
    // loop is skipped.
    int start = viewEnchantPoint, frames = std::clamp(target - start, 1, GAUGE_ANIMATION_FRAME_MAX);
    for (int i = 1; i < frames; i++) {
        updateGaugeValue(start + (target - start) * i / frames);
        co_await NextFrame();
    }
    updateGaugeValue(target);
    isGaugeAnime = false;
}

void PartsDialogEquipEnchant::updateEquipmentStatus(int level)
{
    // Both icons appear only while the choice gains a level; otherwise the single one stands
    // alone.
    bool isHigher = level > nowEnchantLevel;
    iconParentSingle->SetActive(!isHigher);
    iconParentDouble->SetActive(isHigher);
    if (isHigher && param->IsUnique)
        afterLvupItemIcon->SetLevel(level);
    else if (isHigher)
        afterLvupItemIcon->SetStar(nowEnchantLevel, level, param->NeededPointList.LevelMax());
    // Only a unique piece passes on its unit; an ordinary one gives 0.
    statusGrid->SetEquipItemStatus(equipId, nowEnchantLevel, level, param->IsUnique ? param->UnitId : 0);
}

void PartsDialogEquipEnchant::onClickRunEnchant()
{
    if (isGaugeAnime && !TutorialState::IsEquipEnhanceTutorial())   // which goes on with this tap
        return;
    // The request counts slots from 1, while SlotIndex counts from 0. currentEnhancementPt is what
    // the piece had before the chosen materials.
    AddEnhancement({.unitId = param->UnitId,
                    .equipSlotNum = param->SlotIndex + 1,
                    .itemList = partsEquipmentIconController->CreatePostData(),
                    .currentEnhancementPt = nowEnchantPoint},
                   param->IsUnique);
    apiMgr->Exec(Bind(this, [this] { OnEnhanced(totalLevel > nowEnchantLevel); }));
}

void PartsDialogEquipEnchant::onDisableClickRunEnchant()
{
    // Asks in the same order as the alert in pushIcon. If neither the top nor the gold is the
    // reason, no material has been chosen yet.
    viewMgr->OpenNoticeWindow(totalLevel >= param->NeededPointList.LevelMax() ? eTextId::NO_MORE_ENCHANT
                              : UserData::Instance()->TotalGold() < useGold   ? eTextId::ALERT_GOLD
                                                                              : eTextId::SELECT_MATERIALS);
}

void PartsDialogEquipEnchant::onClickStoneRunEnchant()
{
    const EnchantSteps& steps = param->NeededPointList;
    Dialogs::OpenEquipEnchantJewel(equipId, nowEnchantLevel, steps.LevelMax(),
                                   (steps.PointsToTop() - nowEnchantPoint) * param->JewelCost,
                                   Bind(this, &PartsDialogEquipEnchant::doStoneEnchantAPI));
}

void PartsDialogEquipEnchant::doStoneEnchantAPI()
{
    apiMgr->AddEquipEnhanceMaxPostParam({.unitId = param->UnitId, .equipSlotNum = param->SlotIndex + 1});
    apiMgr->Exec(Bind(this, [this] {
        // The jewels skip pushIcon, so the totals are set to the top here and the second icon is
        // brought up for the animation to play on.
        totalPoint = param->NeededPointList.PointsToTop();
        totalLevel = param->NeededPointList.LevelMax();
        updateEquipmentStatus(totalLevel);
        OnEnhanced(true);
    }));
}

void PartsDialogEquipEnchant::OnEnhanced(bool isLevelUp)
{
    if (TutorialState::IsEquipEnhanceTutorial())
        SaveDataManager::Instance()->SetUnitContentRelease(TutorialDefine::UnitContentID::EQUIP, true);
    // The opener hears of the success whether or not a level was gained, and before the dialog
    // redraws itself.
    param->OnSuccessCallback();
    if (!isLevelUp)
        return SetUp();
    StopRoutine(gaugeAnimation);
    // With the points now equal to the total, the gauge shows +0 and no more gold to pay.
    // nowEnchantLevel stays old until SetUp, after the animation.
    nowEnchantPoint = totalPoint;   // which is paid by now
    updateGaugeValue(totalPoint);
    StartRoutine(PlayRankUpAnimation());
}

// The new stars stay where they have blinked, and the last one flashes.
Routine PartsDialogEquipEnchant::PlayRankUpAnimation()
{
    constexpr float WAIT_TIME = 0.15f;
    // Keeps taps away until Lift, so that nothing can be chosen or sent while the animation plays.
    TouchBlock block;
    soundMgr->PlaySe(eSE::SYS_ARENA_RANK_UP);
    if (!param->IsUnique) {
        afterLvupItemIcon->SetStar(totalLevel, totalLevel, param->NeededPointList.LevelMax());
        afterLvupItemIcon->PlayRankUpStarAnimation();
    }
    rankUpUiAnimation->sceneObject->SetPosition(afterLvupItemIcon->sceneObject->Position());
    co_await Seconds(WAIT_TIME);
    rankUpUiAnimation->Play(param->IsUnique ? EquipmentRankUpUiAnimation::LevelUp : EquipmentRankUpUiAnimation::RankUp);
    // Waits a frame before the first check. The stars are asked about only for ordinary pieces,
    // since only theirs were started.
    do
        co_await NextFrame();
    while (rankUpUiAnimation->IsPlaying() || (!param->IsUnique && afterLvupItemIcon->IsPlayingRankUpStarAnimation()));
    block.Lift();
    afterLvupItemIcon->StopRankUpStarAnimation();
    rankUpUiAnimation->Stop();
    // Back to the state without a choice, read from the updated user data. In the tutorial the
    // dialog then closes by itself.
    SetUp();
    if (TutorialState::IsEquipEnhanceTutorial())
        dialogBase->Hide();
}

// The unit's screen opens this again when he comes back.
void PartsDialogEquipEnchant::GoToShop()
{
    auto temp = TempData::Instance();
    // The way back is stored before the view changes: which kind of enhancement was open, and for
    // which slot.
    temp->PreviousUnitDetailStatus =
        static_cast<int>(param->IsUnique ? eUnitDetailStatus::UNIQUE_EQUIP_ENCHANT : eUnitDetailStatus::EQUIP_ENCHANT);
    temp->SelectedSlotId = param->SlotIndex;
    ViewUtil::ChangeToShop(eSystemId::NORMAL_SHOP);
}

void PartsDialogEquipEnchant::FinishShow()
{
    using enum TutorialDefine::SceneID;
    if (!TutorialState::IsEquipEnhanceTutorial())
        return;
    // The tutorial is given two buttons: a material, and then the one that runs the enhancement.
    // SetUp leaves the latter disabled, and pushIcon enables it once a material is tapped.
    tutorialMgr->SetTutorialButtonInfo(
        {.SceneId = ENHANCE_EQUIP_MATERIAL,
         .Button = partsEquipmentIconController->TutorialEquipEnhanceMaterial,
         .FocusAction = Bind(this, [this] { tutorialMgr->SetTutorialBlockObject(false); }),
         .ButtonCount = tutorialMgr->EquipEnhanceTutorialUseMaterialCount - 1});
    tutorialMgr->SetTutorialButtonInfo({ENHANCE_EQUIP_EXEC, runEnchantButton});
}
