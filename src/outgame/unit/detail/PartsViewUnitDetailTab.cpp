/*
 * Turns the numbers of a tab widget into eUnitDetailStatus and back by plain casts, so the values
 * of that enum have to follow the order of the tab buttons.
 */
#include "outgame/unit/detail/PartsViewUnitDetailTab.h"

#include "data/UnitDefine.h"
#include "data/eSystemId.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsViewUnitDetailTab, tabObject, noticeIcons, rarityTabDeactiveBg)

void PartsViewUnitDetailTab::Initialize(bool hasUniqueEquip, Action<eUnitDetailStatus> onChange)
{
    tabObject->SetTabButtonCallback(Bind(this, [onChange](int tab) { onChange(static_cast<eUnitDetailStatus>(tab)); }));
    Button(eUnitDetailStatus::UNIQUE_EQUIPMENT)->SetActive(hasUniqueEquip);
}

Ref<CustomUIButton> PartsViewUnitDetailTab::Button(eUnitDetailStatus tab) const
{
    return tabObject->Buttons()[static_cast<int>(tab)].button;
}

void PartsViewUnitDetailTab::SetRarityTabDeactive(bool isDeactive) { rarityTabDeactiveBg->SetActive(isDeactive); }

void PartsViewUnitDetailTab::ShowTab(eUnitDetailStatus tab) { tabObject->SetSelectedTab(static_cast<int>(tab)); }

void PartsViewUnitDetailTab::UpdateNoticeIcons(int unitId)
{
    using enum UnitDefine::UnitContentsCategory;
    // One category for each tab, in the same order. The loop runs by the count of noticeIcons,
    // which therefore must not exceed these five.
    constexpr UnitDefine::UnitContentsCategory CATEGORIES[] = {NORMAL_EQUIP, LEVEL_UP, SKILL, EVOLUTION, UNIQUE_ALL};
    for (int tab = 0; tab < noticeIcons.Count(); tab++) {
        // Skills get no mark before their training is released, whatever the user data notes for
        // them.
        bool isOpen = CATEGORIES[tab] != SKILL || UserUtil::CheckReleaseContents(eSystemId::UNIT_SKILL_LVUP);
        noticeIcons[tab]->SetActive(isOpen &&
                                    UserData::Instance()->IsNotificationUnitCategory(unitId, CATEGORIES[tab]));
    }
}
