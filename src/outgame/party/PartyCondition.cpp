/*
 * Finds the reason that keeps one of the player's own units out of a mode. WhyNot picks the check
 * by the kind of edit, and the check compares the unit with the mode's temp data, mostly after its
 * level. The first reason found is the answer. Foremost then weighs it against a label about the
 * same character.
 */
#include "outgame/party/PartyCondition.h"

#include "data/DungeonTempData.h"
#include "data/SekaiTempData.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/tower/TowerTempData.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "ui/unit/UnitIcon.h"

using enum eUnitIconBottomLabel;

static bool IsBelow(int level, int unitId) { return UnitUtility::OwnUnit(unitId).UnitLevel < level; }

static eUnitIconBottomLabel WhyNotInDungeon(int unitId)
{
    auto dungeon = DungeonTempData::Instance();
    // Missing dungeon data and a unit that isn't in UnitsDic both end as null, and get the same
    // label as too low a level.
    auto unit = dungeon ? dungeon->UnitsDic.Get(unitId, nullptr) : nullptr;
    if (!unit || IsBelow(UserData::Instance()->InitSettingParameter->DungeonSetting->BorderUnitLevel, unitId))
        return LOWER_LIMIT_LEVEL;
    return unit->Hp < 1 ? RETIRE : NONE;
}

static eUnitIconBottomLabel WhyNotInClanBattle(int unitId)
{
    if (IsBelow(ClanBattleUtil::BorderUnitLevel(), unitId))
        return LOWER_LIMIT_LEVEL_CLAN_BATTLE;
    auto battle = ClanBattleTempData::Instance();
    // In a rehearsal, or without battle data, nobody counts as used.
    return battle && !battle->IsRehearsal && battle->ClanBattleUsedUnit.Contains(unitId) ? USED : NONE;
}

int PartyCondition::CountTowerUnits(const List<int>& party, const TowerTempData& tower)
{
    int count = tower.UsedUnitIdList.Count();
    // Empty places and the borrowed unit don't count, and who was used before is in the count
    // already. With 10 and 11 used, a party of 0, 10 and 12 makes 2 + 1 = 3.
    for (int unitId : party)
        count += unitId != 0 && unitId != UnitDefine::DISPATCH_UNIT_ID && !tower.UsedUnitIdList.Contains(unitId);
    return count;
}

int PartyCondition::MaxTowerUnits()
{
    auto user = UserData::Instance();
    // A limit of 0 means as many as the player has units at the border level or above.
    if (int limit = user->InitSettingParameter->TowerSetting->UsableUnitCount)
        return limit;
    int count = 0;
    for (const auto& [unitId, unit] : user->UnitParameterDictionary)
        count += unit->UniqueData->UnitLevel >= ClanBattleUtil::BorderUnitLevel();
    return count;
}

static eUnitIconBottomLabel WhyNotInTower(int unitId, const List<int>& party, const TowerTempData& tower)
{
    if (IsBelow(ClanBattleUtil::BorderUnitLevel(), unitId))
        return LOWER_LIMIT_LEVEL_TOWER;
    auto unit = tower.MyUnitsDictionary.Get(unitId, nullptr);   // who hasn't fought there is unharmed
    if (unit && unit->Hp < 1)
        return RETIRE;
    // He may be in the party already and must not be counted twice.
    List<int> withHim = party;
    withHim.AddIfNoContains(unitId);
    // Who was used before takes no new place: with 30 of 30 used he stays free, while a new one
    // would make 31.
    bool isNew = !tower.UsedUnitIdList.Contains(unitId);
    return isNew && PartyCondition::CountTowerUnits(withHim, tower) > PartyCondition::MaxTowerUnits() ? USED_LIMIT
                                                                                                      : NONE;
}

static eUnitIconBottomLabel WhyNotInRaid(int unitId)
{
    auto raid = SekaiTempData::Instance();
    return raid && raid->GlobalRaidUsedUnit.Contains(unitId) ? USED : NONE;
}

eUnitIconBottomLabel PartyCondition::WhyNot(ePartyEdit edit, int unitId, const List<int>& party,
                                            const Shared<TowerTempData>& tower)
{
    switch (edit) {
    case ePartyEdit::DUNGEON:
        return WhyNotInDungeon(unitId);
    case ePartyEdit::CLAN:
        return WhyNotInClanBattle(unitId);
    case ePartyEdit::TOWER:
        // Only this case reads the tower's state, so it alone needs a tower that isn't null.
        return WhyNotInTower(unitId, party, *tower);
    case ePartyEdit::TOWER_EX:
        return IsBelow(ClanBattleUtil::BorderUnitLevel(), unitId) ? LOWER_LIMIT_LEVEL_TOWER : NONE;
    case ePartyEdit::GLOBAL_RAID:
        return WhyNotInRaid(unitId);
    default:
        return NONE;
    }
}

eUnitIconBottomLabel PartyCondition::Foremost(eUnitIconBottomLabel reason, eUnitIconBottomLabel sameChara)
{
    // USED beside SAME_CHARA_ORGANIZED becomes SAME_CHARA_ORGANIZED, but RETIRE or a level label
    // stays.
    bool givesWay = reason == NONE || reason == USED || reason == USED_LIMIT;
    return givesWay && sameChara != NONE ? sameChara : reason;
}
