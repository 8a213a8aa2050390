// The rules of saved parties, and the ways to change them. Each change goes to the server first; the player's state
// follows when it was accepted.
#pragma once

#include "engine/base/Callback.h"
#include "outgame/party/MyPartyDefine.h"
#include "outgame/party/PartyEditDefine.h"

class CustomUIInput;
class SceneObject;
class UnitIcon;
enum class eBattleCategory : int;
enum class eClanChatBattleType : int;
enum class ePartyType : int;
enum class eUnitIconBottomLabel : int;
enum class eUnitIconScale : int;
struct TowerTempData;
struct UnitDamageInfo;

namespace MyPartyUtility {

// The units that can't take part now, with the reason
using Restrictions = Dictionary<int, eUnitIconBottomLabel>;
// The parties of the edit that asks
using EditedParties = Dictionary<MyPartyDefine::eSelectParty, List<int>>;

void InitUserMyPartyName();   // names for all that have none; needs the texts
std::string DefaultPartyName(int partyNumber);
UserMyParty GetBlankMyPartyData(int tabNumber, int partyNumber, const std::string& name = "");
UserMyParty MakeParty(int tabNumber, int partyNumber, const std::string& name, const UserMyParty& from);
int GetSetupPartyCount(const UserMyParty& party);
List<int> GetUnitIdList(const UserMyParty& party);   // all five places; 0 is an empty one
void SetUnitIdList(UserMyParty& party, const List<int>& unitIds);
List<int> CreateIdListFromMyPartyData(const UserMyParty& party, const Restrictions& restrictions);   // the others

Shared<UserMyPartyTab> GetMyPartyTabFromTabIndex(int index);
bool IsMyPartyEmptyDataExist();                            // a blank one is left
List<UserMyPartyTab> GetEmptyTabNameDic();                 // the tabs that have some
List<MyPartyDefine::PartyNameParam> GetEmptyPartyNameDic(int tabNumber);
eTextId GetPlateButtonText(MyPartyDefine::eMyPartyPlateType plate, MyPartyDefine::eFunctionType function);
MyPartyDefine::eContentType GetLabelTypeFromBattleCategory(eBattleCategory category);
eBattleCategory GetBattleCategoryFromClanChatType(eClanChatBattleType type);
int MaxNameLength(MyPartyDefine::eMyPartyNameEditType type);
bool IsSubmitMyPartyInput(CustomUIInput& input, MyPartyDefine::eMyPartyNameEditType type);   // limits it, too
void NotifyNameLimit(MyPartyDefine::eMyPartyNameEditType type);

// Whether a battle's party can be saved from its report
MyPartyDefine::eMyPartySaveButtonStatus IsMyPartyButtonEnable(eBattleCategory category,
                                                              const List<Shared<UnitDamageInfo>>& damages,
                                                              const List<int>& unitIds, bool isPossessionCheck);
MyPartyDefine::eMyPartySaveButtonStatus CheckSaveButtonStatus(ePartyType type);

// What an icon in a saved party says about taking it into the party that is edited.
void SetUnitIconCondition(UnitIcon& icon, const List<int>& party, ePartyEdit edit, const EditedParties& edited,
                          const Shared<TowerTempData>& tower);

void PostSetParty(const UserMyParty& party, Action<> onSuccess = nullptr, Action<> onFailure = nullptr);
void PostSetPartyTab(const UserMyPartyTab& tab, Action<> onSuccess = nullptr, Action<> onFailure = nullptr);
void OverwriteSaveMyParty(const UserMyParty& source, const UserMyParty& target, Action<> onSuccess = nullptr);
// Offers to save the party of a battle that is over.
void SaveMyPartyCommon(List<int> unitIds, eBattleCategory category, int totalPower, Action<> onDone = nullptr,
                       bool isNotationCopy = false);
void ArenaTimeUpCloseMyPartyDialog();

// Icons that only show a party, one in each place
List<Ref<UnitIcon>> CreateUnitIcons(const List<Ref<SceneObject>>& nodes, eUnitIconScale scale);
void SetUnitIconData(const List<Ref<UnitIcon>>& icons, const List<int>& unitIds);

}
