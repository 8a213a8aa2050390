/*
 * Edits the FAVORITE party for the home screen. onInit loads it, a tap passes the unit to
 * AddMember, and onUpdateUnitIcon marks each icon of the list by whether its unit is a member or
 * shares a character with one. OnClickDecide saves to the same type and slot that onInit loaded,
 * and the two must stay alike.
 */
#include "outgame/party/PartsPartyEditMypage.h"

#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"

void PartsPartyEditMypage::onInit()
{
    dialog->SetTitleText(eTextId::PARTY_EDIT_MYPAGE);
    dialog->SetDecideButtonText(eTextId::PARTY_EDIT_DECIDE_SET);
    setPartyUnitIdList(ePartyType::FAVORITE, eSelectParty::PARTY_1);
    editPlate->Init(PartsPartyEditPlate::eType::MyPage);
    editPlate->SetTitle(eTextId::NOW_MEMBER);
    scrollController->isBattlePos = false;
}

void PartsPartyEditMypage::onClickScrollViewUnitIcon(UnitIcon& icon) { AddMember(icon.UnitId(), false); }

// Two forms of one character may stand there together.
void PartsPartyEditMypage::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    // Comes first, since the tests below ask the icon for its unit.
    icon.SetUnitIconForUserUnit(scrollUnitIdArray[index]);
    // Members leave here, before the test for the same character could label them.
    if (nowPartyUnitIdList().Contains(icon.UnitId()))
        return Mark(icon, eUnitIconBottomLabel::NONE, true, true);
    bool isUsed = checkSameCharaUsed(icon);
    Mark(icon, isUsed ? eUnitIconBottomLabel::SAME_UNIT_ORGANIZED : eUnitIconBottomLabel::NONE, isUsed);
}

void PartsPartyEditMypage::OnClickDecide()
{
    SaveParties({{ePartyType::FAVORITE, eSelectParty::PARTY_1}},
                Bind(this, [this] { viewMgr->ClearIgnoreRemoveCueSheet(); }));   // the old ones' voices
}
