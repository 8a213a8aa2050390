// Who of a saved party can't be taken into the party that is edited, and why.
#include "data/ClanBattleRecords.h"
#include "data/DungeonTempData.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/tower/TowerTempData.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/party/UnitParty.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

static eUnitIconBottomLabel SameCharaLabel(int unitId, const List<int>& party)
{
    for (int other : party)
        if (other != unitId && UnitUtility::GetCharaId(other) == UnitUtility::GetCharaId(unitId))
            return SAME_UNIT_ORGANIZED;
    return UnitUtility::IsPartySameChara(party, unitId) ? SAME_CHARA_ORGANIZED : NONE;
}

static eUnitIconBottomLabel DungeonLabel(int unitId)
{
    auto dungeon = DungeonTempData::Instance();
    auto unit = dungeon ? dungeon->UnitsDic.Get(unitId, nullptr) : nullptr;
    return !unit ? LOWER_LIMIT_LEVEL : unit->Hp < 1 ? RETIRE : NONE;
}

static eUnitIconBottomLabel PartyLabel(int unitId, const MyPartyUtility::EditedParties& edited)
{
    using MyPartyDefine::eSelectParty;
    for (auto [party, label] : {std::pair(eSelectParty::PARTY_1, PARTY_1), std::pair(eSelectParty::PARTY_2, PARTY_2),
                                std::pair(eSelectParty::PARTY_3, PARTY_3)})
        if (const List<int>* members = edited.TryGet(party); members && members->Contains(unitId))
            return label;
    return NONE;
}

static bool IsTooWeak(int unitId)
{
    return UnitUtility::OwnUnit(unitId).UnitLevel < ClanBattleUtil::BorderUnitLevel();
}

static bool IsUsedInClanBattle(int unitId)
{
    auto battle = ClanBattleTempData::Instance();
    return battle && !battle->IsRehearsal && battle->ClanBattleUsedUnit.Contains(unitId);
}

static eUnitIconBottomLabel TowerLabel(int unitId, const TowerTempData& tower)
{
    if (IsTooWeak(unitId))
        return LOWER_LIMIT_LEVEL_TOWER;
    auto unit = tower.MyUnitsDictionary.Get(unitId, nullptr);   // who hasn't fought there is unharmed
    return unit && unit->Hp < 1 ? RETIRE : NONE;
}

// Whether this party would bring more new units than the season has room for
static bool IsBeyondTowerLimit(int unitId, const List<int>& party, const TowerTempData& tower)
{
    int limit = UserData::Instance()->InitSettingParameter->TowerSetting->UsableUnitCount;
    int used = tower.UsedUnitIdList.Count();
    for (int member : party)
        used += !tower.UsedUnitIdList.Contains(member);
    return limit != 0 && used > limit && !tower.UsedUnitIdList.Contains(unitId);
}

static eUnitIconBottomLabel TowerExLabel(int unitId, const MyPartyUtility::EditedParties& edited,
                                         const TowerTempData& tower)
{
    if (IsTooWeak(unitId))
        return LOWER_LIMIT_LEVEL_TOWER;
    eUnitIconBottomLabel lent =
        unitId == tower.ExDispatchUnitId ? PartyLabel(UnitDefine::DISPATCH_UNIT_ID, edited) : NONE;
    return lent != NONE ? lent : PartyLabel(unitId, edited);
}

void MyPartyUtility::SetUnitIconCondition(UnitIcon& icon, const List<int>& party, ePartyEdit edit,
                                          const EditedParties& edited, const Shared<TowerTempData>& tower)
{
    int unitId = icon.UnitId();
    eUnitIconBottomLabel label = NONE;
    switch (edit) {
    case ePartyEdit::QUEST:
        break;
    case ePartyEdit::DUNGEON:
        label = DungeonLabel(unitId);
        break;
    case ePartyEdit::ARENA:
        label = PartyLabel(unitId, edited);
        break;
    case ePartyEdit::CLAN:
        label = IsTooWeak(unitId) ? LOWER_LIMIT_LEVEL_CLAN_BATTLE : NONE;
        break;
    case ePartyEdit::TOWER:
        label = TowerLabel(unitId, *tower);
        break;
    case ePartyEdit::TOWER_EX:
        label = TowerExLabel(unitId, edited, *tower);
        break;
    default:
        return;   // anybody can take part
    }
    if (label == NONE)
        label = SameCharaLabel(unitId, party);
    if (label == NONE && edit == ePartyEdit::CLAN && IsUsedInClanBattle(unitId))
        label = USED;
    if (label == NONE && edit == ePartyEdit::TOWER && IsBeyondTowerLimit(unitId, party, *tower))
        label = USED_LIMIT;
    icon.SetBottomLabel(label);
    icon.SetCheck(false);
    icon.SetDisable(label != NONE);
}
