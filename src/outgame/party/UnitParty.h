// Units in parties: their order, units that other players lend, and two units of one character.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

#include <functional>
#include <optional>

enum class ePartyType : int;
struct DungeonUnit;
struct ReplayUnitDataForView;
struct TowerUnit;
struct UnitDataForView;
struct UnitParameter;
struct UserCoopUnitParam;
namespace MissionDefine {
enum class UnitParameterType : int;
}

namespace UnitUtility {

// Who reaches less far stands in front.
bool IsInFrontOf(int unitId, int otherId);
void SortPartyByPosition(List<int>& unitIds);
void SortPartyByPosition(List<Shared<UnitParameter>>& units);
void SortPartyByPosition(List<Shared<UnitDataForView>>& units);
void SortPartyByPosition(List<Shared<DungeonUnit>>& units);
void SortPartyByPosition(List<Shared<ReplayUnitDataForView>>& units);
void SortPartyByPosition(List<Shared<TowerUnit>>& units);
void SortPartyByPosition(List<Shared<UserCoopUnitParam>>& units);

// Takes the lent unit out of saved parties, and tells the server.
void RemoveSupportUnitFromParty(ePartyType type);
void RemoveSupportUnitFromParty(const List<ePartyType>& types);
int GetRentalCostSupportUnit(int power, bool isDungeon);

// Two units of one character. In a party, 1 stands for the lent unit, whose own id is told apart.
bool IsPartySameChara(const List<int>& party, int addUnitId, int supportUnitId = 0, bool isSettingIgnore = false);
// Leaves out every unit whose character is there twice; the callback learns whether the lent one was among them.
// Nothing is answered for parties in which that is allowed.
std::optional<List<int>> CheckPartySameCharaRemove(const List<int>& party, ePartyType type, int supportUnitId = 0,
                                                   const std::function<void(bool)>& callback = {});
// The same for parties that fight together, by their numbers. Who is in an earlier one leaves the later ones.
Dictionary<int, List<int>> CheckAllPartySameCharaRemove(const Dictionary<int, List<int>>& parties);
// Introduces the setting that allows it, once. The callback comes only when the dialog has been shown.
void OpenFirstTimeSameCharaSettingDialog(const Action<>& closeCallback = {}, bool isForceExec = false);

bool CheckPartyEdit(const List<int>& party);                               // somebody is in it
List<int> CheckPartyListEdit(const Dictionary<int, List<int>>& parties);   // the numbers of the empty ones

// How many units have this rank or so many stars. It counts no further than to `unitCount`.
int GetTargetConditionUnitCount(MissionDefine::UnitParameterType type, int condition, int unitCount);

}
