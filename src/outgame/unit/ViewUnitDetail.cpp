/*
 * Shows one unit and lets the player spend sweets on it. StartView connects the buttons and picks
 * the tab and the unit; ShowUnit does each change of unit and forgets the sweets chosen for the
 * one before. What is chosen lives in one dictionary, from which ChosenExp and LevelWithChosen
 * work out the preview, so ShowStatus and ShowSweets must both run after it changes. Nothing goes
 * to the server before LevelUp, and its answer arrives in OnGrown, which the equipment part is
 * given as its callback too.
 */
#include "outgame/unit/ViewUnitDetail.h"

#include "core/text/TextId.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/input/UIProgressBar.h"
#include "network/ApiManager.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/PartsEquipment.h"
#include "outgame/unit/UnitRarityUp.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "rules/UnitGrowth.h"
#include "rules/UnitNotification.h"
#include "rules/UnitSort.h"
#include "rules/eUnitDetailStatus.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewUnitDetail, unitNameLabel, levelLabel, nextExpLabel, rarityStars, nextExpBar, powerLabel,
          hpLabel, atkLabel, matLabel, defLabel, mdefLabel, sweetParent, noItemCautionNode, levelUpButton, resetButton,
          profileButton, leftButton, rightButton, tabObject, growth, equipment, rarityUp)

void ViewUnitDetail::StartView()
{
    leftButton->onClick = {Bind(this, &ViewUnitDetail::Turn, -1)};
    rightButton->onClick = {Bind(this, &ViewUnitDetail::Turn, 1)};
    levelUpButton->onClick = {Bind(this, &ViewUnitDetail::LevelUp)};
    // The button is disabled as long as no experience is chosen, and a press then tells the player
    // to choose sweets.
    levelUpButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::UNIT_CHOOSE_SWEETS); })};
    resetButton->onClick = {Bind(this, [this] {
        chosen.Clear();
        ShowStatus();
        ShowSweets();
    })};
    profileButton->onClick = {Bind(this, [this] { UnitUtility::OpenDialogCharacterDetail(unitId); })};
    equipment->Initialize(Bind(this, &ViewUnitDetail::OnGrown));
    tabObject->SetTabButtonCallback(Bind(this, &ViewUnitDetail::SelectTab));
    // Asked once and kept, because FinishFadeIn decides by it too.
    isAfterBattle = viewMgr->BeforeViewId() == eViewId::BATTLE;
    SelectTab(isAfterBattle || TutorialState::IsStartTutorial() ? EQUIPMENT_TAB : LEVEL_TAB);
    // With one unit Turn would lead back to the same one, and with an empty list it would divide
    // by zero. Hiding the arrows keeps it from being called then.
    bool isAlone = UnitSortStorage::CreateInstance()->List.Count() < 2;
    leftButton->SetActive(!isAlone);
    rightButton->SetActive(!isAlone);
    auto user = UserData::Instance();
    int selected = TempData::Instance()->SelectedUnitId;   // none yet, if he comes by another way than the list
    // An id that isn't among the player's units gives way to the favourite. ShowStatus reads the
    // unit from this same dictionary and relies on finding it.
    ShowUnit(user->UnitParameterDictionary.ContainsKey(selected) ? selected : user->UserInfo->FavoriteUnitId);
    callbackStartView();
}

void ViewUnitDetail::FinishFadeIn()
{
    equipment->SetTutorialButton();
    // Left until the fade is over, because GoOnLooking can open a dialog on top of the view.
    if (isAfterBattle && TempData::Instance()->IsFromMainQuest)
        GoOnLooking();
}

// Who has fought for something is back where he looked for it.
void ViewUnitDetail::GoOnLooking()
{
    auto temp = TempData::Instance();
    auto status = eUnitDetailStatus(temp->PreviousUnitDetailStatus);
    if (status == eUnitDetailStatus::EVOLUTION) {
        SelectTab(STARS_TAB);
        rarityUp->OpenDialogHowToGet();
    } else if (status == eUnitDetailStatus::EQUIPMENTS) {
        equipment->OpenCraft(temp->SelectedItemId);
    }
    // Both are put back whether or not anything was opened. With the flag left on, the next return
    // from a battle would go looking again.
    temp->IsFromMainQuest = false;
    temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EQUIPMENTS);
}

// Called from the code as well as by the tabs themselves, so it also marks the tab. Of the three
// parts only the one that belongs to the tab is active.
void ViewUnitDetail::SelectTab(int tab)
{
    tabObject->SetSelectedTab(tab);
    growth->SetActive(tab == LEVEL_TAB);
    equipment->SetActive(tab == EQUIPMENT_TAB);
    rarityUp->SetActive(tab == STARS_TAB);
}

void ViewUnitDetail::ShowUnit(int newUnitId)
{
    constexpr float FIGURE_SIZE = 1.5f;
    // TempData is kept in step, so that StartView finds the unit last shown when the player comes
    // back, even if the arrows led to it.
    unitId = TempData::Instance()->SelectedUnitId = newUnitId;
    chosen.Clear();
    if (auto figure = viewMgr->UnitSkeleton())
        figure->LoadCreateImmidiate(unitId, UnitDefine::USER_DATA_RARITY, true, nullptr, nullptr,
                                    {FIGURE_SIZE, FIGURE_SIZE});
    ShowStatus();
    ShowSweets();
    equipment->ShowUnit(unitId);
    rarityUp->Initialize(unitId);
}

void ViewUnitDetail::Turn(int step)
{
    const List<int>& units = UnitSortStorage::Instance()->List;
    // Adding the count keeps the index from going below 0. With 5 units, a step of -1 from index 0
    // gives (0 - 1 + 5) % 5 = 4, the last one, and a step of 1 from index 4 gives 10 % 5 = 0, the
    // first.
    ShowUnit(units[(units.IndexOf(unitId) + step + units.Count()) % units.Count()]);
}

int ViewUnitDetail::ChosenExp() const
{
    int exp = 0;
    // Two sweets worth 60 and one worth 300 give 420. With nothing chosen the sum is 0, by which
    // ShowSweets disables the button for levelling and hides the one for resetting.
    for (const auto& [itemId, count] : chosen)
        exp += masterDataMgr->masterItemData->Get(itemId)->Value * count;
    return exp;
}

int ViewUnitDetail::LevelWithChosen() const
{
    int highest = UnitUtility::GetUnitLimitLevel(UserData::Instance()->UserInfo->TeamLevel);
    // If the experience is enough for level 14 but the limit is 12, this gives 12. ChosenExp
    // itself isn't cut, so the sum may be more than that level needs.
    return std::min(UnitUtility::CalcUnitLevel(unitId, ChosenExp()), highest);
}

void ViewUnitDetail::ShowStatus()
{
    const UnitParameter& parameter = *UserData::Instance()->UnitParameterDictionary[unitId];
    const UnitData& unit = *parameter.UniqueData;
    unitNameLabel->SetText(parameter.MasterData->UnitName);
    rarityStars->SetStars(unit.UnitRarity, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                          PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    powerLabel->SetTextNum(unit.Power);
    hpLabel->SetTextNum(static_cast<int>(unit.TotalHp()));
    atkLabel->SetTextNum(unit.TotalAtk());
    matLabel->SetTextNum(unit.TotalMagicAtk());
    defLabel->SetTextNum(unit.TotalDef());
    mdefLabel->SetTextNum(unit.TotalMagicDef());

    int level = LevelWithChosen(), exp = unit.UnitExp + ChosenExp();
    const UnitExpTable& at = *(*masterDataMgr->masterExperienceUnit)[level];
    // No next level is announced once the unit has reached the player's level, or where next_exp
    // is 0 and the bar would have to divide by it.
    bool isHighest = level >= UserData::Instance()->UserInfo->TeamLevel || at.next_exp == 0;
    if (level > unit.UnitLevel)
        levelLabel->SetText(eTextId::UNIT_LEVEL_RISE, unit.UnitLevel, level);
    else
        levelLabel->SetText(eTextId::UNIT_LEVEL, level);
    // The table holds totals, so exp is the unit's whole experience with the sweets added. With
    // total_exp 1000, next_exp 200 and exp 1050, the label gets 1000 + 200 - 1050 = 150 still to
    // go, and the bar 50 / 200 = 0.25.
    nextExpLabel->SetText(isHighest ? eTextId::UNIT_LEVEL_HIGHEST : eTextId::UNIT_NEXT_EXP,
                          at.total_exp + at.next_exp - exp);
    nextExpBar->SetValue(isHighest ? 1 : float(exp - at.total_exp) / float(at.next_exp));
}

void ViewUnitDetail::ShowSweets()
{
    List<UserItemParameter> items = UserData::Instance()->ListUpExpItems();
    items.RemoveAll([](const UserItemParameter& item) { return item.ItemCount == 0; });
    // A fixed order by id lets each sweet keep its place when the row is drawn again after a
    // click.
    items.Sort([](const auto& a, const auto& b) { return a.ItemId < b.ItemId; });
    noItemCautionNode->SetActive(items.IsEmpty());
    // The icons are used again from one drawing to the next, so those beyond the new count have to
    // go, or used up sweets would still stand there.
    sweets.HideFrom(items.Count());
    for (int i = 0; i < items.Count(); i++) {
        ItemIcon& sweet = sweets.At(i, sweetParent);
        int itemId = items[i].ItemId, count = chosen.Get(itemId, 0);
        sweet.SetId(itemId, eInventoryType::Item);
        sweet.SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
        // Of 10 owned with 3 chosen, the icon shows 7 left and +3 in its corner.
        sweet.SetPossessionNum(items[i].ItemCount - count);
        sweet.SetLeftTopLabel(count > 0 ? "+" + std::to_string(count) : "");
        sweet.SetButtonEnabled(true);
        // Set anew each time, because after a sweet has run out the same icon can stand for
        // another item.
        sweet.SetClickAction(Bind(this, [this, itemId](int, int) { ChooseSweet(itemId); }));
    }
    levelUpButton->SetEnabled(ChosenExp() > 0);
    resetButton->SetActive(ChosenExp() > 0);
}

void ViewUnitDetail::ChooseSweet(int itemId)
{
    // Checked before the sweet is added: the one that reaches the limit may bring more experience
    // than needed, but none can follow it and be wasted.
    if (LevelWithChosen() >= UnitUtility::GetUnitLimitLevel(UserData::Instance()->UserInfo->TeamLevel)) {
        viewMgr->OpenNoticeWindow(eTextId::NOTICE_UNIT_LV_MAX);
        return;
    }
    int count = chosen.Get(itemId, 0);
    // With 3 owned, the third is taken while the count is 2, and a fourth is refused at 3.
    if (count >= UserData::Instance()->SearchPossession(eInventoryType::Item, itemId)) {
        viewMgr->OpenNoticeWindow(eTextId::ALERT_CONSUME_ITEM);
        return;
    }
    chosen.Set(itemId, count + 1);
    ShowStatus();
    ShowSweets();
}

// Each chosen item is sent with how many are used and how many the player owns. The choice isn't
// cleared here but in OnGrown, so a request that fails doesn't lose it.
void ViewUnitDetail::LevelUp()
{
    List<ItemInfo> items;
    for (const auto& [itemId, count] : chosen)
        items.Add({itemId, count, UserData::Instance()->SearchPossession(eInventoryType::Item, itemId)});
    apiMgr->AddUseExpItemPostParam({.itemList = items, .unitId = unitId});
    apiMgr->Exec(Bind(this, &ViewUnitDetail::OnGrown));
}

void ViewUnitDetail::OnGrown()
{
    // Must come before ShowStatus, which adds the chosen experience to the unit's own. Sweets that
    // are already spent would otherwise count twice.
    chosen.Clear();
    UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL, unitId);
    ShowStatus();
    ShowSweets();
    equipment->ShowUnit(unitId);
    soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT_02);
    if (auto figure = viewMgr->UnitSkeleton())
        figure->Play(eSkeletonCharacterAnimeId::JOY_SHORT);
}
