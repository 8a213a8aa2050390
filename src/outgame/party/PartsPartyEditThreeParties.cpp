/*
 * Leads the player through one or three parties and saves them together at the end. Tabs, decide
 * and cancel all end in onSelectPlate, which changes nowSelectParty and brings titles, buttons and
 * plates in line with it. With a single party the tabs are hidden and the decide button saves at
 * once. The parties dictionary must be filled before InitParties, since its count decides between
 * the two ways.
 */
#include "outgame/party/PartsPartyEditThreeParties.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsPartyEditEnemyPlate.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartsPartyEditSelectPlate.h"
#include "outgame/party/UnitParty.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"

using eButtonSE = CustomUIButton::eButtonSE;

void PartsPartyEditThreeParties::InitParties(eTextId decideText)
{
    // Kept for later: with three parties this text appears when the last one is reached.
    lastDecideText = decideText;
    selectPlate->SetActive(!IsSingle());
    if (IsSingle()) {
        nowSelectParty = eSelectParty::PARTY_1;
        dialog->SetDecideButtonText(decideText, eButtonSE::LARGE);
        return;
    }
    selectPlate->Init(PartsPartyEditSelectPlate::eType::PARTY, 3, 3, 0);
    selectPlate->onSelect = Bind(this, [this](int index) {
        editPlate->ClearNowMemberUnitIdList();
        onSelectPlate(eSelectParty(index));
    });
    selectPlate->onDisable = Bind(this, [this](int) { viewMgr->OpenNoticeWindow(eTextId::PARTY_EDIT_NOT_RELEASE); });
    onSelectPlate(eSelectParty::PARTY_1);
}

void PartsPartyEditThreeParties::onSelectPlate(eSelectParty party)
{
    int index = static_cast<int>(party);
    auto numbered = [](int number) { return ConstText::Format(eTextId::PARTY_PLUS_NO, number); };
    nowSelectParty = party;
    // The index counts from 0 and the shown numbers from 1. At index 1 the cancel button names
    // party 1 and the decide button party 3.
    if (index == 0)
        dialog->SetCancelButtonText(ConstText::Name(eTextId::CANCEL));
    else
        dialog->SetCancelButtonText(numbered(index), eButtonSE::OK);
    if (IsLast())
        dialog->SetDecideButtonText(lastDecideText,
                                    lastDecideText == eTextId::PARTY_EDIT_DECIDE ? eButtonSE::OK : eButtonSE::LARGE);
    else
        dialog->SetDecideButtonText(numbered(index + 2));
    // The tabs have to follow when the change came from the decide or cancel button.
    selectPlate->SetSelectIndex(index);
    editPlate->SetTitlePartyNum(index + 1);
    if (enemyPlate)
        enemyPlate->SetParty(index + 1);
    Refresh();
}

void PartsPartyEditThreeParties::Step(int by)
{
    // Checks no range itself: decide steps forward only before the last party, cancel steps back
    // only after the first.
    editPlate->ClearNowMemberUnitIdList();
    onSelectPlate(eSelectParty(static_cast<int>(nowSelectParty) + by));
}

void PartsPartyEditThreeParties::OnClickDecide()
{
    // An incomplete party doesn't stop the player from moving on; all of them are checked at the
    // last one.
    if (!IsLast())
        return Step(1);
    if (WhichAreEmpty() != eTextId::NONE)
        return OnDisabledClickDecide();
    SaveParties(parties);
}

void PartsPartyEditThreeParties::OnClickCancel()
{
    if (nowSelectParty == eSelectParty::PARTY_1)
        CancelExec();
    else
        Step(-1);
}

eTextId PartsPartyEditThreeParties::WhichAreEmpty() const
{
    // Gathers a bit for each party that fails the check. If the first and third fail, 1 | 4 = 5
    // picks the text for parties 1 and 3; 0 means that all pass.
    int empty = 0;
    for (const auto& [type, party] : parties)
        if (!UnitUtility::CheckPartyEdit(PartyUnitIdList(party)))
            empty |= 1 << static_cast<int>(party);
    if (IsSingle())
        return empty ? eTextId::PARTY_EDIT_DECIDE_WARNING : eTextId::NONE;
    // The order must match the bits above.
    static constexpr eTextId TEXTS[] = {   // by a bit for each
        eTextId::NONE,
        eTextId::PARTY_EDIT_DICIDE_WARNING_PARTY1,
        eTextId::PARTY_EDIT_DICIDE_WARNING_PARTY2,
        eTextId::PARTY_EDIT_DICIDE_WARNING_PARTY1_2,
        eTextId::PARTY_EDIT_DICIDE_WARNING_PARTY3,
        eTextId::PARTY_EDIT_DICIDE_WARNING_PARTY1_3,
        eTextId::PARTY_EDIT_DICIDE_WARNING_PARTY2_3,
        eTextId::PARTY_EDIT_DICIDE_WARNING_ALL,
    };
    return TEXTS[empty];
}

void PartsPartyEditThreeParties::updateDecideButton()
{
    disabledClickDecideText = WhichAreEmpty();
    dialog->SetDecideButtonEnable(!IsLast() || disabledClickDecideText == eTextId::NONE);
}

void PartsPartyEditThreeParties::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    using enum eUnitIconBottomLabel;
    static constexpr eUnitIconBottomLabel LABELS[] = {PARTY_1, PARTY_2, PARTY_3};
    // A unit already in one of the parties is labelled with that party's number, and the usual
    // reasons against choosing it are skipped. The last argument is true just for the party on
    // view.
    if (!IsSingle())
        for (const auto& [type, party] : parties)
            if (PartyUnitIdList(party).Contains(scrollUnitIdArray[index])) {
                icon.SetUnitIconForUserUnit(scrollUnitIdArray[index]);
                return Mark(icon, LABELS[static_cast<int>(party)], true, party == nowSelectParty);
            }
    PartsPartyEditWithSupport::onUpdateUnitIcon(index, icon);
}
