/*
 * Draws the members of a party and their total power, or a single unit with its details. Init
 * picks the layout from a table and creates the icons, then SetSelectMember takes each new member
 * list and redraws through ShowOne or ShowAll. The list of the last call is kept to find out who
 * has joined, and isDialogOpened says whether that comparison counts yet. A lent unit has a
 * reserved id and takes its data from supportUnit, which has to be set before that id is shown.
 */
#include "outgame/party/PartsPartyEditPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ClanRecords.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UISprite.h"
#include "outgame/party/MyPartyDefine.h"
#include "outgame/party/PartsPartyEditUnitIconsPlate.h"
#include "player/UserData.h"
#include "resource/EffectManager.h"
#include "resource/ResourceId.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPartyEditPlate, labelTitle, spriteTitleBg, allPowerObj, labelAllPower, labelAllPowerNum, partyNameObj,
       contentBg, contentName, partyName, unitOneObj, exceptName, labelUnitName, labelLvNum, labelRank, positionPlate,
       unitIconsPlate, unitIconGaugesPlate)

static constexpr int TITLE_WIDTH_WITH_POWER = 424, TITLE_WIDTH = 713;
static constexpr int EFFECT_SORT_ORDER = 10000;   // before the dialog

struct PartsPartyEditPlate::ShowParam {
    bool isAllPower, isUnitOne, isUnitIconGauge, isBattlePos, isPartyName, isOnlyName;
};

// The enum's value is the index into the table, so the rows must keep the order of eType. MyParty,
// for example, has the value 6 and finds the seventh row: power, battle position and party name,
// but no single unit and no gauges.
const PartsPartyEditPlate::ShowParam& PartsPartyEditPlate::ShowParamOf(eType type)
{
    static constexpr ShowParam KINDS[] = {
        //               power  one    gauges position name  only the unit's name
        /*Favorite*/       {false, true,  false, false, false, false},
        /*ClanSupport*/    {true,  true,  false, true,  false, false},
        /*MyPage*/         {false, false, false, false, false, false},
        /*Room*/           {false, false, false, false, false, false},
        /*UnitIcons*/      {true,  false, false, true,  false, false},
        /*UnitIconGauges*/ {true,  false, true,  true,  false, false},
        /*MyParty*/        {true,  false, false, true,  true,  false},
        /*ProfileCard*/    {false, true,  false, false, false, true},
    };
    return KINDS[static_cast<int>(type)];
}

void PartsPartyEditPlate::Init(eType type)
{
    FindManagers();
    const ShowParam& show = ShowParamOf(type);
    // Keeps the empty SetSelectMember below from comparing with members of an earlier use.
    isDialogOpened = false;
    isUnitOne = show.isUnitOne;
    isBattlePos = show.isBattlePos;
    allPowerObj->SetActive(show.isAllPower);
    unitOneObj->SetActive(show.isUnitOne);
    exceptName->SetActive(!show.isOnlyName);
    unitIconsPlate->SetActive(!show.isUnitIconGauge);
    unitIconGaugesPlate->SetActive(show.isUnitIconGauge);
    spriteTitleBg->SetWidth(show.isAllPower ? TITLE_WIDTH_WITH_POWER : TITLE_WIDTH);
    spriteTitleBg->SetActive(!show.isPartyName);
    partyNameObj->SetActive(show.isPartyName);
    if (type == eType::ClanSupport)
        labelAllPower->SetText(eTextId::BATTLE_POWER);

    // Icons are created by the first Init only; a later one finds them and keeps them with their
    // handlers.
    if (unitIconArray.IsEmpty()) {
        usePartyEditUnitIconsPlate = show.isUnitIconGauge ? unitIconGaugesPlate : unitIconsPlate;
        eResourceId resource = show.isUnitIconGauge ? eResourceId::PARTS_UNIT_ICON_GAUGE : eResourceId::PARTS_UNIT_ICON;
        unitIconArray = usePartyEditUnitIconsPlate->CreateChildObject(resource, isUnitOne);
        for (Ref<UnitIcon> icon : unitIconArray) {
            CustomUIButton& button = *icon->ButtonObject();
            // The callback is read at the tap, so it may be set after Init. The icon is captured
            // as a Ref of its own, because the loop variable is gone by then.
            button.onClick = {Bind(this, [this, icon] { onClickUnitIconCallback(*icon); })};
            // A tap on a disabled icon reaches the same callback as one on an enabled icon.
            button.onDisabledClick = button.onClick;
            button.onLongPress = {Bind(this, [this, icon] { onLongPressUnitIconCallback(*icon); })};
            button.ChangeEnabledSE(CustomUIButton::eButtonSE::CANCEL_SMALL);
        }
    }
    SetSelectMember({}, sortType);
    // The call above has set this to true. Without the reset, a first party of one member would be
    // compared with the empty list and greeted as new.
    isDialogOpened = false;
}

void PartsPartyEditPlate::SetSelectMember(const List<int>& members, UnitSort::eSortType type)
{
    // Has to be worked out before the new list replaces the old one below, or nobody would seem
    // new.
    int added = isDialogOpened ? IndexOfAdded(members) : -1;
    isDialogOpened = true;
    nowMemberUnitIdList = members;
    sortType = type;
    if (isUnitOne)
        ShowOne(members.IsEmpty() ? 0 : members[0]);
    else
        ShowAll();
    // Comes after the drawing, so the effect plays over an icon that already shows the new unit.
    if (added >= 0) {
        effectMgr->Play(eEffectId::PARTY_EDIT_SELECT, unitIconArray[added]->sceneObject->Position(), EFFECT_SORT_ORDER);
        usePartyEditUnitIconsPlate->PlayAnimation(added);
    }
}

// Of the only one who wasn't there before; -1 if it was none, or several.
int PartsPartyEditPlate::IndexOfAdded(const List<int>& members) const
{
    int added = -1;
    for (int i = 0; i < members.Count(); i++) {
        if (nowMemberUnitIdList.Contains(members[i]))
            continue;
        if (added >= 0)
            return -1;
        added = i;
    }
    // Only growth counts, so a swap greets nobody: from {11} to {12} the loop finds index 0, but
    // both counts are 1 and the result is -1. From {11, 13} to {11, 12, 13} it finds index 1, and
    // 3 is more than 2, so 1 is returned.
    return members.Count() > nowMemberUnitIdList.Count() ? added : -1;
}

void PartsPartyEditPlate::ShowOne(int unitId)
{
    // Id 0 stands for an empty choice; an id that the dictionary lacks gives null and is shown in
    // the same way.
    auto unit = UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr);
    Ref<UnitIcon> icon = unitIconArray[0];
    icon->SetActive(bool(unit));
    positionPlate->SetActive(bool(unit));
    labelRank->SetActive(bool(unit));
    if (!unit) {
        for (Ref<CustomUILabel> label : {labelUnitName, labelLvNum, labelAllPowerNum})
            label->SetText(eTextId::BAR);
        return;
    }
    icon->SetUnitIconForUserUnit(unitId);
    icon->SetTopLeftSprite(sortType);
    icon->SetScale(eUnitIconScale::BIG);
    labelUnitName->SetText(unit->MasterData->UnitName);
    labelLvNum->SetTextNum(unit->UniqueData->UnitLevel);
    labelAllPowerNum->SetTextCurrency(unit->UniqueData->Power);
    positionPlate->SetPosition(UnitUtility::GetUnitPosType(static_cast<float>(unit->MasterData->SearchAreaWidth)));
    UnitUtility::SetUnitRankLabel(*labelRank, unit->UniqueData->PromotionLevel);
}

void PartsPartyEditPlate::ShowAll()
{
    auto& units = UserData::Instance()->UnitParameterDictionary;
    int power = 0;
    // Runs over the icons rather than the members, so that places without a member are emptied
    // too. With three members and five icons, the last two lose their unit and their collider.
    for (int i = 0; i < unitIconArray.Count(); i++) {
        UnitIcon& icon = *unitIconArray[i];
        bool isMember = i < nowMemberUnitIdList.Count();
        if (isMember) {
            int unitId = nowMemberUnitIdList[i];
            ShowMember(icon, unitId);
            // The lent unit's power comes from supportUnit, not from the player's own units. An
            // own id that the dictionary lacks adds nothing to the sum.
            if (unitId == UnitDefine::DISPATCH_UNIT_ID)
                power += supportUnit->UnitData->Power;
            else if (auto unit = units.Get(unitId, nullptr))
                power += unit->UniqueData->Power;
        } else {
            icon.SetNonCharacter();
            icon.SetDisplayText("");
        }
        // An empty place takes no taps, so the callbacks get only icons with a member.
        icon.ButtonObject()->SetCollider(isMember);
        icon.SetScale(eUnitIconScale::BIG);
    }
    // An empty party shows a bar instead of a power of 0.
    if (nowMemberUnitIdList.IsEmpty())
        labelAllPowerNum->SetText(eTextId::BAR);
    else
        labelAllPowerNum->SetTextCurrency(power);
}

void PartsPartyEditPlate::ShowMember(UnitIcon& icon, int unitId)
{
    bool isLent = unitId == UnitDefine::DISPATCH_UNIT_ID;
    // The sort value is part of this call for a lent unit, while an own unit gets it in a second
    // step.
    if (isLent)
        icon.SetUnitIconFromClanDispatchUnit(*supportUnit, UnitSort::SortTypeToTopLeftSprite(sortType));
    else {
        icon.SetUnitIconForUserUnit(unitId);
        icon.SetTopLeftSprite(sortType);
    }
    icon.SetBottomLabel(isLent ? eUnitIconBottomLabel::SUPPORT : eUnitIconBottomLabel::NONE);
    // Called after the bottom label is set, so a label that the mode puts there isn't overwritten.
    showState(icon);
    icon.SetBattlePosIconActive(isBattlePos);
}

void PartsPartyEditPlate::SetSelectMemberLock()
{
    for (Ref<UnitIcon> icon : unitIconArray)
        icon->SetDisable(true);
}

void PartsPartyEditPlate::SetSortType(UnitSort::eSortType type)
{
    sortType = type;
    // Stops at the shorter of the two lists; empty places have no sort value to change. Several
    // units are redrawn in full, because a lent one gets its value only together with the rest of
    // its icon.
    for (int i = 0; i < nowMemberUnitIdList.Count() && i < unitIconArray.Count(); i++)
        if (isUnitOne)
            unitIconArray[i]->SetTopLeftSprite(type);
        else
            ShowMember(*unitIconArray[i], nowMemberUnitIdList[i]);
}

void PartsPartyEditPlate::SetTitle(eTextId text) { labelTitle->SetText(text); }
// All three title setters write to labelTitle, so the last call wins.
void PartsPartyEditPlate::SetTitlePartyNum(int number) { labelTitle->SetText(eTextId::PARTY_PLUS_NO, number); }
void PartsPartyEditPlate::SetTitleRoomFloorNum(int number) { labelTitle->SetText(eTextId::ROOM_FLOOR_MEMBER, number); }

void PartsPartyEditPlate::SetPartyName(int labelType, const std::string& name)
{
    MyPartyDefine::ShowLabel(labelType, *contentName, *contentBg);
    partyName->SetText(name);
}
