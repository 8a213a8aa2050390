/*
 * Shows a unit at her highest values on two pages that turn in a loop, with a dot for each. Init
 * makes the pages once, fills them and jumps to the first; swipes and arrows both end in
 * onChangeScroll, which keeps the page index, the dots and the sound in step. The spring strength
 * is shared state: while it is AT_ONCE, pages jump in silence, until ResetScrollSpring brings back
 * the usual one.
 */
#include "outgame/unit/PartsUnitStatusList.h"

#include "core/text/TextUtil.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/scroll/SpringPanel.h"
#include "engine/ui/scroll/UICenterOnChild.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapContent.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <cmath>

FIELDS(PartsUnitStatusPlate, objects, featureLabel, hpLabel, atkLabel, mAtkLabel, defLabel, mDefLabel, skillInfos)
FIELDS(PartsUnitStatusList, uiCenterOnChild, uiScrollView, uiWrapContent, indicatorSlider, beforeArrowButton,
       nextArrowButton)

void PartsUnitStatusPlate::SetData(int pageType, int unitId)
{
    unitData = UnitUtility::GetUnitMaxParam(unitId);
    // Each plate holds the groups of both pages and shows the one with its own number.
    for (int i = 0; i < objects.Count(); i++)
        objects[i]->SetActive(i == pageType);
    if (pageType == 0)
        ShowValues();
    else
        CharaDetailUnitSkillInfo::ShowSkills(skillInfos, unitData);
}

void PartsUnitStatusPlate::ShowValues()
{
    const UnitData& unit = *unitData;
    featureLabel->SetText(
        TextUtil::ReplaceNewLine(MasterDataManager::Instance()->masterUnitData->Get(unit.Id)->Comment));
    using enum eParamType;
    // Worked out from level, rarity and promotion of the highest state, not from a unit that the
    // player owns.
    for (auto [label, type] : {std::pair(hpLabel, HP), {atkLabel, ATK}, {mAtkLabel, MAGIC_ATK}, {defLabel, DEF},
                               {mDefLabel, MAGIC_DEF}})
        label->SetTextCurrency(UnitUtility::CalcParameterNotHaveUnit(type, unit.Id, unit.UnitLevel, unit.UnitRarity,
                                                                     unit.PromotionLevel));
}

void PartsUnitStatusList::Init(int unitId)
{
    FindManagers();
    // A later Init for another unit fills the same pages again, so dots and callbacks are not made
    // twice.
    if (statusPlateList.IsEmpty())
        MakePages();
    for (int i = 0; i < PLATE_MAX; i++)
        statusPlateList[i]->SetData(i, unitId);
    uiCenterOnChild->springStrength = SpringPanel::AT_ONCE;
    uiCenterOnChild->CenterOn(statusPlateList[0]->sceneObject);
}

void PartsUnitStatusList::MakePages()
{
    constexpr float INDICATOR_SPACE = 19;
    for (int i = 0; i < PLATE_MAX; i++) {
        statusPlateList.Add(resourceMgr->InstantiateAndGetComponent<PartsUnitStatusPlate>(
            eResourceId::PARTS_UNIT_STATUS_PLATE, uiWrapContent->sceneObject));
        auto dot = resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::BANNER_INDICATOR, indicatorSlider);
        // Centres the dots around 0: with two pages they stand at -9.5 and 9.5.
        dot->sceneObject->SetLocalPosX(INDICATOR_SPACE * (static_cast<float>(i) - (PLATE_MAX - 1) / 2.0f));
        indicatorList.Add(dot);
    }
    uiWrapContent->Restart();
    // Has to be read here, before Init sets AT_ONCE for the first time. As the pages are made
    // once, a later Init can't save AT_ONCE as the usual strength.
    defaultSpringStrength = uiCenterOnChild->springStrength;
    uiCenterOnChild->onCenter = Bind(this, &PartsUnitStatusList::onChangeScroll);
    beforeArrowButton->onClick = {Bind(this, &PartsUnitStatusList::ChangePage, -1)};
    nextArrowButton->onClick = {Bind(this, &PartsUnitStatusList::ChangePage, 1)};
}

void PartsUnitStatusList::SetDepth(int depth)
{
    Ref<UIPanel> panel = uiScrollView->GetComponent<UIPanel>();
    panel->SetDepth(depth);
    panel->SetSortingOrder(depth);
}

void PartsUnitStatusList::ResetScrollSpring() { uiCenterOnChild->springStrength = defaultSpringStrength; }

// Whichever page comes next, it comes from the side to which the arrow points.
void PartsUnitStatusList::ChangePage(int step)
{
    float width = static_cast<float>(uiWrapContent->itemSize);
    Vector3 place = uiScrollView->sceneObject->LocalPosition();
    // Rounds to the nearest whole page first, so a press in the middle of a movement still ends on
    // a page. The content moves against the step: with a width of 500, x at -510 and step 1, it
    // goes from page place -1 to -2, which is x = -1000.
    place.x = (std::round(place.x / width) - static_cast<float>(step)) * width;
    // Dots, index and sound change at the press, not at the end of the movement. If the same page
    // is reported again after that, the index no longer changes and the sound isn't repeated.
    // PLATE_MAX is added so that step -1 from page 0 gives 1 and not a negative index.
    onChangeScroll(statusPlateList[(scrollIndex + PLATE_MAX + step) % PLATE_MAX]->sceneObject);
    uiScrollView->SpringTo(place.XY(), uiCenterOnChild->springStrength, Bind(uiCenterOnChild, &UICenterOnChild::Recenter));
}

void PartsUnitStatusList::onChangeScroll(Ref<SceneObject> centered)
{
    constexpr int INDICATOR_OFF_SIZE = 14, INDICATOR_ON_SIZE = 16;
    int before = scrollIndex;
    for (int i = 0; i < PLATE_MAX; i++) {
        bool isShown = statusPlateList[i]->sceneObject == centered;
        if (isShown)
            scrollIndex = i;
        indicatorList[i]->SetSpriteName(isShown ? "common_dot_banner_on" : "common_dot_banner_off");
        int size = isShown ? INDICATOR_ON_SIZE : INDICATOR_OFF_SIZE;
        indicatorList[i]->SetSize(size, size);
    }
    // Silent if the page is the same as before, and during the jump in Init.
    if (scrollIndex != before && uiCenterOnChild->springStrength != SpringPanel::AT_ONCE)
        soundMgr->PlaySe(eSE::SYS_SWIPE);
}
