/*
 * Fills the head of a unit's screen from a UnitData and puts its buttons under one permission.
 * Initialize has to come first, since it makes the icon that StatusUpdate writes to. Rank, level
 * and power come from the data given, while the love level is looked up by the unit's id, so a
 * preview cannot change it.
 */
#include "outgame/unit/detail/PartsViewUnitDetailStatus.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UserRecords.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsViewUnitDetailStatus, unitIconParent, noticeBadge, rankPlate, labelLoveRank, labelLevel, labelPower,
       recommendedButton)

void PartsViewUnitDetailStatus::Initialize(Action<> onTapIcon, Action<> onTapRecommended)
{
    FindManagers();
    unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconParent);
    // The permission is asked at the tap and not here, so a change of PermissionButtonAction also
    // holds for handlers set long before.
    auto ifAllowed = [this](Action<> action) {
        return List<Action<>>{Bind(this, [this, action] {
            if (PermissionButtonAction)
                action();
        })};
    };
    unitIcon->ButtonObject()->onClick = unitIcon->ButtonObject()->onLongPress = ifAllowed(std::move(onTapIcon));
    recommendedButton->onClick = ifAllowed(std::move(onTapRecommended));
    // While the button is disabled, a tap tells the player so in a notice and does not reach
    // onTapRecommended.
    recommendedButton->onDisabledClick = ifAllowed(
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::NOTICE_CANNOT_RECOMMENDED_EQUIP); }));
}

void PartsViewUnitDetailStatus::StatusUpdate(const UnitData& unit)
{
    unitIcon->SetUnitIconForUserUnit(unit.Id);
    unitIcon->SetTopLeftValue(eUnitIconTopLeftSprite::NONE, "");
    unitIcon->SetBattlePosIconActive(true);
    UnitUtility::SetUnitRankLabel(*rankPlate, unit.PromotionLevel, true);
    labelLoveRank->SetTextNum(UnitUtility::SearchCharaParamByUnitId(unit.Id)->LoveLevel);
    labelLevel->SetTextNum(unit.UnitLevel);
    labelPower->SetTextCurrency(unit.Power);
}

void PartsViewUnitDetailStatus::SetRecommendedEnable(bool isEnabled, bool hasBadge)
{
    recommendedButton->SetEnabled(isEnabled);
    noticeBadge->SetActive(hasBadge);
}
