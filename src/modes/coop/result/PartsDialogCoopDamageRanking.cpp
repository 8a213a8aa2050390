/*
 * Opens the damage report and fills a plate for each member. OpenCoopDamageRanking packs the rows,
 * their total and the icon's callback into a param, and InitializeParam takes them out again and
 * hands each plate its row. The plate turns a member's damage into a number and a gauge that shows
 * his share of the total.
 */
#include "modes/coop/result/PartsDialogCoopDamageRanking.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitDataForView.h"
#include "engine/ui/UISprite.h"
#include "outgame/profile/ProfileDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogCoopDamageRanking, userInfoPlates)
FIELDS(PartsDialogCoopUserInfoPlate, favoriteUnitIconParent, userNameLabel, teamLv, damage, damageGauge)

ParamDialogCoopDamageRanking::ParamDialogCoopDamageRanking()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_COOP_DAMAGE_RANKING)
{
}

void Dialogs::OpenCoopDamageRanking(const List<DamageRankingUserInfo>& orderList, int totalDamage, Action<> callback)
{
    auto param = MakeShared<ParamDialogCoopDamageRanking>();
    param->SetTitle(eTextId::DAMAGE_REPORT);
    param->SetOneButtonParam(eTextId::OK, false, std::move(callback));
    param->OrderList = orderList;
    param->TotalDamage = totalDamage;
    param->OnClickIconCallback = [](int viewerId) { OpenUserInfoDialog(ViewManager::Instance(), viewerId, true); };
    DialogManager::Instance()->OpenBigCommon(eDialogId::COOP_DAMAGE_RANKING, param);
}

void PartsDialogCoopDamageRanking::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // A param of another type gives null, and the plates stay as they are.
    auto report = param.As<ParamDialogCoopDamageRanking>();
    if (!report)
        return;
    // The number of plates is fixed by the field, so the rows are fitted to it. With four plates
    // and three rows the fourth is hidden; rows beyond the last plate would not be shown.
    for (int i = 0; i < userInfoPlates.Count(); i++) {
        userInfoPlates[i]->SetActive(i < report->OrderList.Count());
        if (i < report->OrderList.Count())
            userInfoPlates[i]->SetData(report->OrderList[i], report->TotalDamage, report->OnClickIconCallback);
    }
}

void PartsDialogCoopUserInfoPlate::SetData(const DamageRankingUserInfo& userInfo, int totalDamage,
                                           Action<int> onClickAction)
{
    constexpr int GAUGE_WIDTH = 121;
    auto resources = ResourceManager::Instance();
    // SetData may run again on the same plate, so the icon is made the first time and then only
    // filled anew.
    if (!favoriteUnitIcon)
        favoriteUnitIcon =
            resources->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, favoriteUnitIconParent);
    bool isOther = userInfo.ViewerId != UserData::Instance()->UserInfo->ViewerId;
    favoriteUnitIcon->SetSimpleUnitIcon(*userInfo.FavoriteUnit, false, isOther);
    favoriteUnitIcon->SetScale(eUnitIconScale::NORMAL);
    // Assigned, not added: a second SetData replaces the handler, and a tap opens the profile of
    // the member now shown.
    favoriteUnitIcon->ButtonObject()->onClick = {
        Bind(this, [call = std::move(onClickAction), id = userInfo.ViewerId] { call(id); })};
    userNameLabel->SetText(userInfo.Name);

    auto show = [](PartsDialogListingObject& row, eTextId title, int value) {
        row.UpdateText({.TitleText = ConstText::Name(title),
                        .RightText = ToStringCurrency(value),
                        .RightTextColor = eDialogTextColor::Gray});
    };
    show(*teamLv, eTextId::TEAM_LEVEL, userInfo.TeamLevel);
    show(*damage, eTextId::TOTAL_DAMAGE_AMOUNT, userInfo.Damage);
    damageGauge->SetActive(userInfo.Damage != 0);
    // No damage is sorted out before the division, because the total is 0 too when nobody did any.
    // Otherwise the share scales the full width and is cut to a whole number: 300 of 1200 is 0.25,
    // and 0.25 * 121 = 30.25 gives 30.
    float share = userInfo.Damage == 0 ? 0 : static_cast<float>(userInfo.Damage) / static_cast<float>(totalDamage);
    damageGauge->SetSize(static_cast<int>(share * GAUGE_WIDTH), damageGauge->Height());
}
