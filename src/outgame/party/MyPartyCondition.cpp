// Who of a saved party can't be taken into the party that is edited, and why.
#include "data/player/InitSettingParameter.h"
#include "data/player/UserData.h"
#include "modes/clan_battle/ClanBattleRecords.h"
#include "modes/dungeon/DungeonTempData.h"
#include "outgame/party/MyPartyUtility.h"
#include "unit/UnitIcon.h"
#include "unit/UnitParameter.h"
#include "unit/UnitParty.h"
#include "unit/UnitUtility.h"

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
    const UserData& user = *UserData::Instance();
    int border = user.InitSettingParameter->ClanBattleSetting->BorderUnitLevel;
    return user.UnitParameterDictionary[unitId]->UniqueData->UnitLevel < border;
}

void MyPartyUtility::SetUnitIconCondition(UnitIcon& icon, const List<int>& party, ePartyEdit edit,
                                          const EditedParties& edited, const Shared<TowerTempData>&)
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
        label = IsTooWeak(unitId) ? LOWER_LIMIT_LEVEL_TOWER : NONE;
        break;
    case ePartyEdit::TOWER_EX:
        label = IsTooWeak(unitId) ? LOWER_LIMIT_LEVEL_TOWER : PartyLabel(unitId, edited);
        break;
    default:
        return;   // anybody can take part
    }
    if (label == NONE)
        label = SameCharaLabel(unitId, party);
    icon.SetBottomLabel(label);
    icon.SetCheck(false);
    icon.SetDisable(label != NONE);
}
