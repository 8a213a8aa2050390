/*
 * Edits the floors of the room side by side, each as a party of its own. Init loads the open
 * floors into floors, onInit builds the plate that switches between them, and nowSelectParty says
 * which one the taps change. Floor numbers count from 1, while plate indexes and eSelectParty
 * count from 0. Marking an icon looks at all the floors, and deciding saves them together.
 */
#include "outgame/party/PartsPartyEditRoom.h"

#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartsPartyEditSelectPlate.h"
#include "outgame/party/UnitParty.h"
#include "player/UserData.h"
#include "ui/screen/UserNotices.h"
#include "ui/unit/UnitIcon.h"

void PartsPartyEditRoom::Init(int releaseFloors, int defaultFloor)
{
    releaseFloorNum = releaseFloors;
    defaultFloorNum = defaultFloor;
    floors.Clear();
    for (int i = 0; i < releaseFloorNum; i++) {
        // Floor types must follow one another in the enum: i = 2 gives the type two after
        // ROOM_GROUND_FLOOR and the slot eSelectParty(2).
        auto type = ePartyType(static_cast<int>(ePartyType::ROOM_GROUND_FLOOR) + i);
        floors.Add(type, eSelectParty(i));
        setPartyUnitIdList(type, eSelectParty(i));
    }
}

void PartsPartyEditRoom::onInit()
{
    auto user = UserData::Instance();
    // A release time of 0 counts as not released, whatever the clock says.
    bool is3FReleased = user->Room3FReleaseTime != 0 && user->NowUnixTime() >= user->Room3FReleaseTime;
    dialog->SetTitleText(eTextId::PARTY_EDIT_ROOM);
    dialog->SetDecideButtonText(eTextId::PARTY_EDIT_DECIDE_SET);
    filterlingButton->SetActiveTab(false);
    editPlate->Init(PartsPartyEditPlate::eType::Room);
    scrollController->isBattlePos = false;
    // The third argument is at least 2 and never below the number of open floors: one open floor
    // gives 2, and three give 3 even if the release time hasn't come.
    selectPlate->Init(PartsPartyEditSelectPlate::eType::ROOM, releaseFloorNum,
                      is3FReleased ? 3 : std::max(2, releaseFloorNum), defaultFloorNum - 1);
    selectPlate->onSelect = Bind(this, [this](int index) {
        // Comes before the switch, since the other floor's members are no newcomers. Otherwise a
        // floor with one more unit than the last could have it greeted.
        editPlate->ClearNowMemberUnitIdList();
        onSelectPlate(index);
    });
    selectPlate->onDisable = Bind(this, [](int index) {
        UserUtil::NoticeUnreleaseContentsText(eSystemId(static_cast<int>(eSystemId::ROOM_1F) + index));
    });
    // The same index that selectPlate has just been given, so plate and member list start on one
    // floor.
    nowSelectParty = eSelectParty(defaultFloorNum - 1);
    editPlate->SetTitleRoomFloorNum(defaultFloorNum);
}

void PartsPartyEditRoom::onSelectPlate(int index)
{
    // Set before Refresh, so that the refresh works on the new floor.
    nowSelectParty = eSelectParty(index);
    editPlate->SetTitleRoomFloorNum(index + 1);
    Refresh();
}

void PartsPartyEditRoom::onClickScrollViewUnitIcon(UnitIcon& icon) { AddMember(icon.UnitId(), false); }

void PartsPartyEditRoom::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    using enum eUnitIconBottomLabel;
    // Both tables are indexed by eSelectParty and hold three floors; a fourth would need an entry
    // in each.
    static constexpr eUnitIconBottomLabel HERE[] = {FLOOR_1, FLOOR_2, FLOOR_3};
    static constexpr eUnitIconBottomLabel SAME[] = {FLOOR_1_SAME_CHARA, FLOOR_2_SAME_CHARA, FLOOR_3_SAME_CHARA};
    int unitId = scrollUnitIdArray[index];
    icon.SetUnitIconForUserUnit(unitId);
    // The unit itself is looked for before its character, so a resident gets the label of its
    // floor and not that of a double. Only on the chosen floor is the last argument true.
    for (const auto& [type, floor] : floors)
        if (PartyUnitIdList(floor).Contains(unitId))
            return Mark(icon, HERE[static_cast<int>(floor)], true, floor == nowSelectParty);
    // Skips the chosen floor, which has a label of its own at the end.
    for (const auto& [type, floor] : floors)
        if (floor != nowSelectParty && UnitUtility::IsPartySameChara(PartyUnitIdList(floor), unitId, 0, true))
            return Mark(icon, SAME[static_cast<int>(floor)], true);
    if (checkAllPartyCharaUsed(icon))
        return Mark(icon, SAME_UNIT_ORGANIZED, true);
    bool isSame = UnitUtility::IsPartySameChara(nowPartyUnitIdList(), unitId, 0, true);
    Mark(icon, isSame ? SAME_FLOOR_CHARA : NONE, isSame);
}

void PartsPartyEditRoom::updateDecideButton() { dialog->SetDecideButtonEnable(true); }   // a floor may be empty

// Every open floor is handed over, including those that weren't changed.
void PartsPartyEditRoom::OnClickDecide() { SaveParties(floors); }
