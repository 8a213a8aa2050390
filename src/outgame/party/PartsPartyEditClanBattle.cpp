/*
 * Edits the party for a clan battle or its rehearsal. Init takes the state of the battle from
 * ClanBattleTempData, loads the party and recalls the borrowed unit; onInit then builds the
 * dialog, and the icon methods decide who can be lent and how he is labelled. The borrowed unit's
 * real ids are kept in ClanBattleTempData, while the party holds only DISPATCH_UNIT_ID in his
 * place. Both have to change together.
 */
#include "outgame/party/PartsPartyEditClanBattle.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/ePartyType.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/clan_battle/ClanBattleSupport.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/PartsPartyEditCost.h"
#include "outgame/party/UnitParty.h"
#include "player/UserData.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;
using UnitDefine::DISPATCH_UNIT_ID;

PartsPartyEditClanBattle::PartsPartyEditClanBattle()
    : PartsPartyEditWithSupport(ePartyEdit::CLAN), clanBattleTempData(ClanBattleTempData::CreateInstance())
{
}

void PartsPartyEditClanBattle::Init(int carryOverType, bool needsConfirm)
{
    allSelectLock = carryOverType != 0;
    isRehearsal = clanBattleTempData->IsRehearsal;
    isNeedConfirm = needsConfirm;
    isSupportEmpty = !ClanBattleUtil::GetCurrentSupportUnit();
    // Chosen gives out references, so these two lines write into clanBattleTempData. The values
    // stay if RecallSupport returns early, and are replaced otherwise.
    Chosen().unitId = clanBattleTempData->BeforeSupportUnitId;
    Chosen().ownerId = clanBattleTempData->BeforeSupportOwnerId;
    LoadParties({{ePartyType::CLAN_BATTLE, eSelectParty::PARTY_1}});
    RecallSupport();
}

// The borrowed one of the last battle, or else of this day. He may have fought already, or it was a rehearsal with
// somebody whom the player can't have now.
void PartsPartyEditClanBattle::RecallSupport()
{
    const ClanBattleTempData& store = *clanBattleTempData;
    auto current = ClanBattleUtil::GetCurrentSupportUnit();
    auto before = ClanBattleUtil::GetSupportUnit(store.BeforeSupportUnitId, store.BeforeSupportOwnerId);
    if (!before)
        before = current;
    // Without the placeholder in the party there is no place for a borrowed unit, so nobody is
    // recalled.
    if (!before || !nowPartyUnitIdList().Contains(DISPATCH_UNIT_ID))
        return;
    // In a real battle he must have a fight left and, if somebody is borrowed today already, be
    // that very one. With A borrowed today and B from the last battle, B is refused; with nobody
    // borrowed today, B comes back if his RemainingCount is 1 or more.
    bool isPossible = isRehearsal || ((!current || before == current) && before->RemainingCount > 0);
    Chosen().unitId = isPossible ? before->UnitData->Id : 0;
    Chosen().ownerId = isPossible ? before->OwnerViewerId : 0;
    // The ids are 0 by now, so the placeholder would stand for nobody if it stayed.
    if (!isPossible)
        nowPartyUnitIdList().Remove(DISPATCH_UNIT_ID);
}

void PartsPartyEditClanBattle::onInit()
{
    InitBattleParty(PartsPartyEditPlate::eType::UnitIcons, isNeedConfirm && !isRehearsal);
    if (isRehearsal)
        SayRehearsal();
    InitSupport();
    if (cost)
        cost->SetActive(!isRehearsal);
}

void PartsPartyEditClanBattle::updateDecideButton()
{
    using eButtonSE = CustomUIButton::eButtonSE;
    const ClanBattleTopInfo& top = clanBattleTempData->ClanBattleTopInfo;
    // Either kind of try is enough: with no CarryOverTime, a RemainingCount of 1 still allows a
    // battle.
    bool hasTries = isRehearsal || top.CarryOverTime > 0 || top.RemainingCount > 0;
    disabledClickDecideText = hasTries                                ? eTextId::PARTY_EDIT_DECIDE_WARNING
                              : ClanBattleUtil::CanAddChallengeCount() ? eTextId::LACK_OF_CHALLANGE_TIMES
                                                                       : eTextId::TRY_COUNT_LIMIT_REACHED;
    dialog->SetDecideButtonEnable(hasTries && !nowPartyUnitIdList().IsEmpty());
    // A question comes if the caller wants one, or if a unit would be borrowed while nobody is
    // borrowed yet today. The button's sound follows from that.
    bool isQuestionNext = isNeedConfirm || (isSupportEmpty && getSupportUnitId() != 0);
    if (!isRehearsal)
        dialog->SetDecideButtonText(eTextId::TEAM_EDIT_BUTTON, isQuestionNext ? eButtonSE::OK : eButtonSE::LARGE);
}

void PartsPartyEditClanBattle::OnClickDecide()
{
    List<int> party = nowPartyUnitIdList();
    if (!UnitUtility::CheckPartyEdit(party))
        return OnDisabledClickDecide();
    // Done after the check, which needs the party as it was chosen. The stored array then has the
    // full length, however few units are in it.
    party.Resize(UnitDefine::PARTY_UNIT_NUM);
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, party);
    DecideExec();
}

PartsPartyEditWithSupport::Choice PartsPartyEditClanBattle::Chosen()
{
    return {clanBattleTempData->SupportUnitId, clanBattleTempData->SupportOwnerId};
}
List<Shared<ClanDispatchUnit>> PartsPartyEditClanBattle::LentUnits()
{
    return AsDispatchUnits(clanBattleTempData->SupportUnitList);
}

eUnitIconBottomLabel PartsPartyEditClanBattle::WhyNotLent(const ClanDispatchUnit& unit)
{
    // Fights left don't matter in a rehearsal; only the limit of one borrowed unit remains.
    if (isRehearsal)
        return getSupportUnitId() ? SELECT_LIMIT : NONE;
    return WhyNotLentAgain(unit, USED);
}

int PartsPartyEditClanBattle::RentalCost(const ClanDispatchUnit& unit)
{
    return isRehearsal ? 0 : PartsPartyEditWithSupport::RentalCost(unit);
}

// Who has fought today can still rehearse.
static void SayHasFought(UnitIcon& icon)
{
    // A label that is already there gives a reason why the unit can't be chosen, and must not be
    // covered.
    if (icon.BottomSpriteType() == NONE)
        icon.SetBottomLabelCrossFade(UnitDefine::PRODUCTION_USED_TEXTS_IN_CHOICE);
}

void PartsPartyEditClanBattle::onUpdateUnitIcon(int index, UnitIcon& icon)
{
    // The base comes first, because SayHasFought looks at the label that it leaves.
    PartsPartyEditWithSupport::onUpdateUnitIcon(index, icon);
    if (isRehearsal && ClanBattleUtil::IsUsedUnitClanBattle(icon.UnitId()))
        SayHasFought(icon);
}

void PartsPartyEditClanBattle::onUpdateSupportUnitIcon(int index, UnitIcon& icon)
{
    PartsPartyEditWithSupport::onUpdateSupportUnitIcon(index, icon);
    if (HasLentFought(icon))
        SayHasFought(icon);
}

bool PartsPartyEditClanBattle::HasLentFought(const UnitIcon& icon) const
{
    auto lent = ClanBattleUtil::GetSupportUnit(icon.UnitId(), icon.OtherUserViewerId);
    // False outside a rehearsal, and also for an icon to which no lent unit belongs. The one who
    // is borrowed today counts as having fought, even with fights left.
    return isRehearsal && lent && (lent->CurrentSupportUnit || lent->RemainingCount < 1);
}

void PartsPartyEditClanBattle::ShowMember(UnitIcon& icon)
{
    // The lent unit is tested first. The second test is for the player's own units, whose owner id
    // is 0, so that a lent unit isn't judged by the fights of the player's own one with the same
    // id.
    if (HasLentFought(icon))
        icon.SetBottomLabelCrossFade(UnitDefine::PRODUCTION_USED_SUPPORT_TEXTS);
    else if (icon.OtherUserViewerId == 0 && ClanBattleUtil::IsUsedUnitClanBattle(icon.UnitId()))
        icon.SetBottomLabel(PRODUCTION_USED);
}
