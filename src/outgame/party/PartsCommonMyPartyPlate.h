// A saved party in a list: its name and label, its members, what they are worth, and what can be done with it there.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/party/MyPartyUtility.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class CustomUILabel;
class PartsMyPartyButtonGroup;
class UISprite;

class PartsCommonMyPartyPlate final : public CustomUIScrollContentObject {
public:
    // Set before SetData. All but the first two are for the lists that need them.
    Action<const MyPartyDefine::PlateButtonActionParam&> onClickButton, onClickDisabledButton;
    Action<const MyPartyDefine::PlateButtonActionParam&> onClickEmptySlot;
    Action<const Shared<UserMyParty>&> onClickNameEdit;
    Action<UnitIcon&, const List<int>&> updateUnitIconCondition;   // says who can't take part
    Shared<UserMyParty> selectMyParty;                             // that is copied

    void SetData(MyPartyDefine::eMyPartyPlateType type, const Shared<UserMyParty>& party);

    void Fields(FieldList& list) override;

private:
    void ShowUnits();
    void ShowButtons(MyPartyDefine::eMyPartyPlateType type);
    bool IsEnabled(MyPartyDefine::eFunctionType function, MyPartyDefine::eMyPartyPlateType type) const;
    MyPartyDefine::PlateButtonActionParam ParamOf(MyPartyDefine::eFunctionType function) const;

    Ref<UISprite> categoryIcon;
    Ref<CustomUILabel> categoryName, partyNameLabel, totalPowerValue;
    Ref<CustomUIButton> editButton;
    List<Ref<SceneObject>> unitIconNodeList;
    Ref<PartsMyPartyButtonGroup> buttonGroup;

    Shared<UserMyParty> userMyParty;
    List<Ref<UnitIcon>> unitIconList;
    MyPartyUtility::Restrictions restrictionUnitIdList;
    int currentTotalValue = 0;
};
