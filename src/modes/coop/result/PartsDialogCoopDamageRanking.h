// Who has done how much in a co-op quest: a line for each member, in the order in which they fought.
#pragma once

#include "data/QuestRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class PartsDialogListingObject;
class UISprite;
class UnitIcon;

namespace Dialogs {

void OpenCoopDamageRanking(const List<DamageRankingUserInfo>& orderList, int totalDamage, Action<> callback);

}

class ParamDialogCoopDamageRanking final : public ParamDialogCommonAbstract {
public:
    ParamDialogCoopDamageRanking();

    List<DamageRankingUserInfo> OrderList;
    int TotalDamage = 0;
    Action<int> OnClickIconCallback;   // whose icon it was
};

class PartsDialogCoopUserInfoPlate final : public Component {
public:
    void SetData(const DamageRankingUserInfo& userInfo, int totalDamage, Action<int> onClickAction);

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> favoriteUnitIconParent;
    Ref<CustomUILabel> userNameLabel;
    Ref<PartsDialogListingObject> teamLv, damage;
    Ref<UISprite> damageGauge;
    Ref<UnitIcon> favoriteUnitIcon;   // made once
};

class PartsDialogCoopDamageRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    List<Ref<PartsDialogCoopUserInfoPlate>> userInfoPlates;
};
