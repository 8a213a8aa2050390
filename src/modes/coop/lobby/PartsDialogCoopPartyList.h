// Who brings what into a co-op quest, in the order in which they fight, and on another page who waits there. The host can
// change the order here.
#pragma once

#include "modes/coop/lobby/BattleOrderChoice.h"
#include "modes/coop/session/CoopTempData.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class TabObject;
class UISprite;
class UnitIcon;

namespace Dialogs {

// It ends with one of them: it was closed, or the host has chosen this order of the members.
void OpenCoopPartyList(Action<> callback, Action<const List<int>&> orderChangeCallback);

}

class ParamDialogCoopPartyList final : public ParamDialogCommonAbstract {
public:
    ParamDialogCoopPartyList();

    List<CoopUserPartyInfo> FriendPartyList;   // in battle order
    List<List<int>> EnemyPartyList;            // of each wave, its leader first
    Action<> CloseCallback;
    Action<const List<int>&> UpdateOrderCallback;
};

class PartsCoopPartyListPlate final : public Component {
public:
    void Initialize(const CoopUserPartyInfo& party, bool isMine);
    void OrderSelect(int order);   // 0: none yet
    void Fields(FieldList& list) override;

    Ref<CustomUIButton> button;   // takes touches while the order is changed

private:
    Ref<SceneObject> favoriteUnitIconParent;
    List<Ref<SceneObject>> unitIconParents;
    Ref<CustomUILabel> userName, teamLv, power;
    Ref<UISprite> readyDispSprite, orderSprite, plateSprite;

    Ref<UnitIcon> favoriteUnitIcon;
    List<Ref<UnitIcon>> unitIcons;
};

class PartsCoopWavePlate final : public Component {
public:
    void Initialize(int wave, const List<int>& enemyIds);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> waveName;
    List<Ref<SceneObject>> unitIconParents;

    List<Ref<UnitIcon>> unitIcons;
};

class PartsDialogCoopPartyList final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void OnBackKey() override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    void Close();
    void ShowSide(int side);
    void ChangeOrder(bool isOn);
    void ShowOrder();
    void onFinishOrderChange();

    Ref<TabObject> partsTabButton;
    Ref<SceneObject> friendListGroup, enemyListGroup, listGroup, orderChangeGroup;
    List<Ref<PartsCoopPartyListPlate>> partyPlates;
    List<Ref<PartsCoopWavePlate>> enemyPlates;
    Ref<CustomUIButton> closeButton, buttonOrderChange, cancelButton, decideButton;

    Shared<ParamDialogCoopPartyList> partyParam;
    BattleOrderChoice battleOrder;
};
