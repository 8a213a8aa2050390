// How a unit looks. From three stars on it has a second look, and the player chooses which of the two each kind of
// picture shows. A picture is found by the unit's id with the look in the tens digit: 100111 or 100131.
#pragma once

#include "data/UnitDataForView.h"
#include "data/UnitDefine.h"

struct DungeonUnit;
struct NodeFavoriteUnitInfo;
struct SkinDataForRequest;
struct TowerUnit;
struct UnitDataForClanMember;

namespace UnitUtility {

int GetSkinId(int unitId, int rarity);                       // or the number of a look: 1 and 3; only persons have them
int GetSkinId(int unitId, UnitDefine::eSkinType skinType);   // as the player has chosen for his unit
constexpr int SkinIdToUnitId(int skinId) { return skinId / 100 * 100 + skinId % 10; }
constexpr int SkinIdToClassId(int skinId) { return skinId % 10; }
constexpr int SkinIdToRarity(int skinId) { return skinId / 10 % 10; }
constexpr bool IsSkinId(int id) { return SkinIdToRarity(id) != 0; }
constexpr int GetSkinIdFromRarity(int rarity) { return rarity < UnitDefine::SKIN_CHANGE_RARITY ? 1 : 3; }

// Whether a choice counts. Those of other players only do if the player wants to see them.
bool IsChangeSkin(int rarity, bool isOtherUser = false);
bool IsChangeSkinFromUnitId(int unitId);
bool IsChangeMotion(int unitId, bool isOtherUser = false);

int GetSetSkinData(const Shared<SkinData>& skins, UnitDefine::eSkinType type);   // what was chosen, or 0

// The look that is shown; for Motion the chosen motions, 0 for the usual ones.
int GetSetSkinNo(int rarity, const Shared<SkinData>& skins, UnitDefine::eSkinType type, bool isOtherUser = false);
int GetSetSkinNo(int unitId, UnitDefine::eSkinType type);   // of the player's own
inline int GetSetSkinNo(const UnitData& unit, UnitDefine::eSkinType type, bool isOtherUser = false)
{
    return GetSetSkinNo(unit.UnitRarity, unit.SkinData, type, isOtherUser);
}
inline int GetSetSkinNo(const UnitDataForView& unit, UnitDefine::eSkinType type, bool isOtherUser = false)
{
    return GetSetSkinNo(unit.UnitRarity, unit.SkinData, type, isOtherUser);
}
int GetSetSkinNo(const UnitDataForClanMember& unit, UnitDefine::eSkinType type, bool isOtherUser = false);
int GetSetSkinNo(const NodeFavoriteUnitInfo& unit, UnitDefine::eSkinType type, bool isOtherUser = false);
int GetSetSkinNo(const DungeonUnit& unit, UnitDefine::eSkinType type);   // these tell whose they are
int GetSetSkinNo(const TowerUnit& unit, UnitDefine::eSkinType type);

void UpdateSkinData(const List<SkinDataForRequest>& skins);   // as an answer tells them
void UpdatePossibleChangeSkinList();                          // of the units in the last list

}
