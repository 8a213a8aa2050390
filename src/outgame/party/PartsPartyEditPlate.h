// Shows the party that is being edited: five units, or a single one with more about it, and what they are worth.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "rules/UnitSort.h"

class CustomUILabel;
class PartsPartyEditUnitIconsPlate;
class PartsPositionPlate;
class UISprite;
class UnitIcon;
struct ClanDispatchUnit;

class PartsPartyEditPlate final : public Component, private ManagerReferences {
public:
    NAMED_ENUM_IN_CLASS(eType, Favorite, ClanSupport, MyPage, Room, UnitIcons, UnitIconGauges, MyParty, ProfileCard)

    void Init(eType type);
    Action<UnitIcon&> onClickUnitIconCallback, onLongPressUnitIconCallback;
    Action<UnitIcon&> showState;   // what the mode knows of a member, such as HP and TP where they stay

    // A unit that has come since the last call is greeted.
    void SetSelectMember(const List<int>& members, UnitSort::eSortType type);
    void ClearNowMemberUnitIdList() { isDialogOpened = false; }   // the next call greets nobody
    void SetSelectMemberLock();                                    // nobody can be taken out
    void SetSortType(UnitSort::eSortType type);
    void SetSupportUnit(const Shared<ClanDispatchUnit>& unit) { supportUnit = unit; }   // who the id 1 stands for

    void SetTitle(eTextId text);
    void SetTitlePartyNum(int number);
    void SetTitleRoomFloorNum(int number);
    void SetPartyName(int labelType, const std::string& name);   // of a saved party

    void Fields(FieldList& list) override;

private:
    struct ShowParam;
    static const ShowParam& ShowParamOf(eType type);

    void ShowOne(int unitId);
    void ShowAll();
    void ShowMember(UnitIcon& icon, int unitId);
    int IndexOfAdded(const List<int>& members) const;

    Ref<CustomUILabel> labelTitle;
    Ref<UISprite> spriteTitleBg;
    Ref<SceneObject> allPowerObj;
    Ref<CustomUILabel> labelAllPower, labelAllPowerNum;
    Ref<SceneObject> partyNameObj;
    Ref<UISprite> contentBg;
    Ref<CustomUILabel> contentName, partyName;
    Ref<SceneObject> unitOneObj, exceptName;   // the second: all about the single unit but its name
    Ref<CustomUILabel> labelUnitName, labelLvNum, labelRank;
    Ref<PartsPositionPlate> positionPlate;
    Ref<PartsPartyEditUnitIconsPlate> unitIconsPlate, unitIconGaugesPlate;

    List<Ref<UnitIcon>> unitIconArray;
    Ref<PartsPartyEditUnitIconsPlate> usePartyEditUnitIconsPlate;
    List<int> nowMemberUnitIdList;
    Shared<ClanDispatchUnit> supportUnit;
    UnitSort::eSortType sortType = UnitSort::eSortType::LV;
    bool isUnitOne = false, isBattlePos = false;
    bool isDialogOpened = false;
};
