// Who of a saved party can't be taken into the party that is edited, and why.
#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/PartyCondition.h"
#include "outgame/party/UnitParty.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

// Another unit with the same GetCharaId is looked for first and gives SAME_UNIT_ORGANIZED;
// IsPartySameChara decides only when there is none. Skipping the unit's own id keeps a unit that
// is already in the party from clashing with itself in the loop.
static eUnitIconBottomLabel SameCharaLabel(int unitId, const List<int>& party)
{
    for (int other : party)
        if (other != unitId && UnitUtility::GetCharaId(other) == UnitUtility::GetCharaId(unitId))
            return SAME_UNIT_ORGANIZED;
    return UnitUtility::IsPartySameChara(party, unitId) ? SAME_CHARA_ORGANIZED : NONE;
}

static eUnitIconBottomLabel PartyLabel(int unitId, const MyPartyUtility::EditedParties& edited)
{
    using MyPartyDefine::eSelectParty;
    // The first party that holds the unit gives the label; a party that isn't in edited is passed
    // over.
    for (auto [party, label] : {std::pair(eSelectParty::PARTY_1, PARTY_1), std::pair(eSelectParty::PARTY_2, PARTY_2),
                                std::pair(eSelectParty::PARTY_3, PARTY_3)})
        if (const List<int>* members = edited.TryGet(party); members && members->Contains(unitId))
            return label;
    return NONE;
}

void MyPartyUtility::SetUnitIconCondition(UnitIcon& icon, const List<int>& party, ePartyEdit edit,
                                          const EditedParties& edited, const Shared<TowerTempData>& tower)
{
    using enum ePartyEdit;
    bool hasThreeParties = edit == ARENA || edit == TOWER_EX;
    if (edit != QUEST && edit != DUNGEON && edit != CLAN && edit != TOWER && !hasThreeParties)
        return;   // anybody can take part
    int unitId = icon.UnitId();
    eUnitIconBottomLabel label = PartyCondition::WhyNot(edit, unitId, party, tower);
    // The dispatched unit stands in a party under DISPATCH_UNIT_ID, so that id is searched for. If
    // no party has it, the unit's own id is tried next. In TOWER_EX tower mustn't be null.
    if (label == NONE && edit == TOWER_EX && unitId == tower->ExDispatchUnitId)
        label = PartyLabel(UnitDefine::DISPATCH_UNIT_ID, edited);
    if (label == NONE && hasThreeParties)
        label = PartyLabel(unitId, edited);
    // Checked even when a label is already set; Foremost settles which of the two the icon shows.
    label = PartyCondition::Foremost(label, SameCharaLabel(unitId, party));
    icon.SetBottomLabel(label);
    icon.SetCheck(false);
    icon.SetDisable(label != NONE);
}
