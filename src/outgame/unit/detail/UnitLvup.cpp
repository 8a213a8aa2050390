/*
 * Lets the player try out items on a unit and shows the level they would give, while the unit
 * itself stays as it is until the request is answered. A tap on a plate comes to onPlateCallBack,
 * which counts the item, works out the new level at once and leaves the display to ShowRise a
 * moment later. The plates read their numbers back through CountLeft, so useItemDictionary is the
 * one record of the choice, and AddRequest sends just that.
 */
#include "outgame/unit/detail/UnitLvup.h"

#include "core/dispatch/DelayExecManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "engine/animator/Animator.h"
#include "engine/ui/input/UIProgressBar.h"
#include "network/ApiManager.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "outgame/unit/detail/UnitLvUpPlates.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(UnitLvup, animator, unitLevelKeyLabel, unitLevelValueLabel, nextExpLastLabel, nextExpLabel, nextExpBar,
       noItemCautionNode, scrollController)

static int PlayerLevel() { return UserData::Instance()->UserInfo->TeamLevel; }

void UnitLvup::UpdateExpItemList()
{
    List<int> items;
    for (const UserItemParameter& item : UserData::Instance()->ListUpExpItems())
        if (item.ItemCount > 0)
            items.Add(item.ItemId);
    items.Sort(std::less<int>());
    noItemCautionNode->SetActive(items.IsEmpty());
    scrollController->Initialize(items, Bind(this, &UnitLvup::CountLeft), Bind(this, &UnitLvup::onPlateCallBack));
}

int UnitLvup::CountLeft(int itemId) const
{
    // What is chosen is still in the player's stock, so it is taken off here: 10 owned and 3
    // chosen leave 7.
    return UserData::Instance()->SearchPossession(eInventoryType::Item, itemId) - useItemDictionary.Get(itemId, 0);
}

void UnitLvup::ShowUnit(int newUnitId)
{
    unitId = newUnitId;
    delayExecManager->Clear();   // it may have been another one
    // Has to come before the list is built, as its plates would otherwise subtract what was chosen
    // earlier.
    ForgetChosen();
    UpdateExpItemList();
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    currentLv = unit.UnitLevel;
    ShowLevel(currentLv, unit.UnitExp);
    LimitPlates();
}

// Experience beyond the player's level is lost; the bar then stops just before its end.
void UnitLvup::ShowLevel(int level, int exp)
{
    const UnitExpTable& at = *(*masterDataMgr->masterExperienceUnit)[level];
    // The experience is the unit's total, so the start of the level is taken off. With a level
    // that starts at 1000 and needs 200, a total of 1250 gives min(250, 199) = 199, and 1 is shown
    // as missing.
    int expInLevel = std::min(exp - at.total_exp, at.next_exp - 1);
    // A level that needs nothing more would divide by zero, so its bar is empty.
    nextExpBar->SetValue(at.next_exp > 0 ? float(expInLevel) / float(at.next_exp) : 0);
    bool canRise = level < PlayerLevel() && level < masterDataMgr->masterExperienceUnit->LevelMax();
    nextExpLastLabel->SetActive(canRise);
    nextExpLabel->SetActive(canRise);
    nextExpLabel->SetTextNum(at.next_exp - expInLevel);
    unitLevelKeyLabel->SetText(ColorUtil::EnchantCode(eColorGradation::UnitLevel, ConstText::Name(eTextId::LV_LABEL)));
    unitLevelValueLabel->SetTextNum(level, eColorGradation::UnitLevel);
}

void UnitLvup::LimitPlates()
{
    for (const Ref<PartsItemDecidePlate>& plate : scrollController->ActivePlates()) {
        plate->IsLimit = currentLv >= PlayerLevel();
        plate->UpdateEnableButton();
    }
}

int UnitLvup::calculationLvup() const
{
    // The lowest of three bounds holds: if the experience reaches 14, the player's level allows 12
    // and the table goes to 100, the result is 12.
    return std::min({UnitUtility::CalcUnitLevel(unitId, UnitUtility::ExperienceOf(useItemDictionary)),
                     UnitUtility::GetUnitLimitLevel(PlayerLevel()),
                     masterDataMgr->masterExperienceUnit->LimitMaxLevel()});
}

void UnitLvup::onPlateCallBack(int itemId, Vector3 from)
{
    constexpr float UNTIL_IT_ARRIVES = 0.2f;
    useItemDictionary.Set(itemId, useItemDictionary.Get(itemId, 0) + 1);
    int before = std::exchange(currentLv, calculationLvup());
    int exp = UnitUtility::OwnUnit(unitId).UnitExp + UnitUtility::ExperienceOf(useItemDictionary);
    // The levels and the experience are fixed at the tap, because further taps may move currentLv
    // before the spark arrives. Each spark thus shows its own step.
    delayExecManager->AddListAndBegin(UNTIL_IT_ARRIVES, Bind(this, &UnitLvup::ShowRise, before, currentLv, exp));
    LimitPlates();
    effectManager->PlayLevelUpEffect3(from, viewMgr->UnitSkeleton()->SkeletonPosition()->Position());
    soundMgr->PlaySe(eSE::SYS_UNIT_LEVEL_UP_01);
}

// When the spark has arrived
void UnitLvup::ShowRise(int from, int to, int exp)
{
    using enum UnitDetailEffectManager::eEffectId;
    ShowLevel(to, exp);
    // A copy with only its level raised serves as the preview, so the player's unit isn't changed.
    UnitData unit = UnitUtility::OwnUnit(unitId);
    unit.UnitLevel = to;
    callbackPreview(unit);
    bool hasRisen = from < to;
    effectManager->Play(hasRisen ? LevelUp2 : LevelUp1, viewMgr->UnitSkeleton()->SkeletonPosition());
    soundMgr->PlaySe(hasRisen ? eSE::SYS_UNIT_LEVEL_UP_03 : eSE::SYS_UNIT_LEVEL_UP_02);
    if (!hasRisen)
        return;
    animator->Play("UnitDetailLevelUp_Main", 0, 0);
    viewMgr->UnitSkeleton()->Play(eSkeletonCharacterAnimeId::JOY_SHORT);
}

void UnitLvup::AddRequest()
{
    apiMgr->AddUseExpItemPostParam({.itemList = ItemsToUse(useItemDictionary), .unitId = unitId});
}
