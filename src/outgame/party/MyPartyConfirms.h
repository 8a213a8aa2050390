// What is asked before a saved party is cleared, written over, or used without some of its members.
#pragma once

#include "outgame/party/MyPartyUtility.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class UISprite;
class UIToggle;

// A party as these dialogs show it
struct MyPartyMembers {
    void Fields(FieldList& list);

    // Can be called again for another party; power is ignored where the layout has no label for
    // it.
    void Show(const UserMyParty& party, int power);

    // In the order of UnitId1 to UnitId5.
    List<Ref<SceneObject>> unitIconNodeList;
    Ref<CustomUILabel> powerValueLabel;
    // Empty until the first Show, then one for each node and in the same order.
    List<Ref<UnitIcon>> icons;
};

class ParamDialogMyPartyClearConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogMyPartyClearConfirm(Shared<UserMyParty> party, int power);

    const Shared<UserMyParty> UserMyPartyParam;
    // Worked out by the caller; the dialog only displays it.
    const int Power;
};

class PartsDialogMyPartyClearConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    // Shows the party that will be blank after the confirmation.
    MyPartyMembers members;
    Ref<CustomUILabel> categoryName;
    Ref<UISprite> categoryIcon;
};

class ParamDialogMyPartyOverwriteSaveConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogMyPartyOverwriteSaveConfirm(Shared<UserMyParty> select, int selectPower, Shared<UserMyParty> target,
                                           int targetPower);

    const Shared<UserMyParty> SelectMyPartyParam, TargetMyPartyParam;   // the new one, and the one that goes
    const int SelectPower, TargetPower;
};

class PartsDialogMyPartyOverwriteSaveConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    // current is filled from SelectMyPartyParam, target from TargetMyPartyParam.
    MyPartyMembers current, target;
    Ref<CustomUILabel> currentTabNameLabel, targetTabNameLabel;
};

class ParamDialogMyPartyNotification final : public ParamDialogCommonAbstract {
public:
    ParamDialogMyPartyNotification(Shared<UserMyParty> party, const MyPartyUtility::Restrictions& restrictions);

    // Still has all its members; the restricted ones are taken out only when OK is pressed.
    const Shared<UserMyParty> UserMyPartyParam;
    // Unit id to the reason it can't take part. It is held by value, so the dialog doesn't depend
    // on the caller's dictionary while it is open.
    const MyPartyUtility::Restrictions RestrictionUnitIdDic;
    bool IsChecked = false;   // not to be told again
};

// The tick travels from the toggle to the param, and from there to the save data when OK is
// pressed.
class PartsDialogMyPartyNotification final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    // Used for the restricted units with their reasons, not for the members of the party.
    MyPartyMembers members;
    Ref<UIToggle> toggle;
};
