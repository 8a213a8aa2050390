// Choosing the units of parties, and the parties that the player has saved.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

struct ClanDispatchUnit;
struct GrandArenaSearchOpponent;
struct SearchOpponent;
struct TowerTempData;
struct UserMyParty;
struct UserMyPartyTab;
enum class ePartyEdit : int;
enum class ePartyEditQuest : int;
enum class eUnitIconBottomLabel : int;
namespace MyPartyDefine {
enum class eSaveDialogType : int;
enum class eSelectParty : int;
}

namespace Dialogs {

void OpenPartyEditQuest(ePartyEditQuest type, Action<> decideCallback, Action<> cancelCallback);
void OpenPartyEditMypage(Action<> decideCallback, Action<> cancelCallback);     // the favourites at home
void OpenPartyEditFavorite(Action<> decideCallback, Action<> cancelCallback);   // whom other players see
void OpenPartyEditSelectChara(int currentId, Action<int> updateId, Action<> decideCallback, Action<> cancelCallback);
void OpenPartyEditArena(Shared<SearchOpponent> opponent, Action<> decideCallback, Action<> cancelCallback);
void OpenPartyEditGrandArena(Shared<GrandArenaSearchOpponent> opponent, Action<> decideCallback,
                             Action<> cancelCallback);   // null: the parties that defend
void OpenPartyEditRoom(int releaseFloorNum, int defaultFloorNum, Action<> decideCallback, Action<> cancelCallback,
                       Action<> finishCallback);
void OpenPartyEditClanSupport(bool isClanBattle, Action<int> callback, Action<> cancelCallback);   // whom he lends
void OpenSupportUnitConfirmDialog(bool isClanBattle, int unitId, Action<> decideExec);             // if he does
// These ask the server first whom he can borrow.
void OpenPartyEditDungeon(int dungeonAreaId, Action<> decideCallback, Action<> cancelCallback);
void OpenPartyEditClanBattle(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback, int carryOverType);
void OpenPartyEditGlobalRaid(Action<> decideCallback, Action<> cancelCallback);
void OpenPartyEditTower(bool isNeedConfirm, Action<> decideCallback, Action<> cancelCallback);
void OpenTowerSupportUnitConfirmDialog(const ClanDispatchUnit& unit, Action<> okCallback, Action<> cancelCallback,
                                       bool isLastConfirm);   // whether to pay for somebody who was chosen there
void OpenDungeonSupportUnitConfirmDialog(Action<> okCallback, Action<> cancelCallback);   // DispatchUnitId
void OpenClanBattleSupportUnitConfirmDialog(const ClanDispatchUnit& unit, Action<> okCallback, Action<> cancelCallback,
                                            bool isLastConfirm);
void OpenPartyEditTowerEx(Action<> decideCallback, Action<> cancelCallback);
void OpenPartyEditMyParty(Shared<UserMyParty> party, Action<> decideCallback, Action<> cancelCallback);
// Saved parties: all of them, to change them; or to choose one, whose units the callback gets
void OpenDialogMyPartyListEdit();
void OpenDialogMyPartyListOrganize(ePartyEdit partyEditType,
                                   const Dictionary<MyPartyDefine::eSelectParty, List<int>>& parties,
                                   Shared<TowerTempData> towerTempData, Action<const List<int>&> callback);
void OpenDialogMyPartyCall(Action<const List<int>&> callback);
void OpenDialogMyPartyCopy(Shared<UserMyParty> selectMyParty, Action<Shared<UserMyParty>, int> callback);
void OpenDialogMyPartySelectSave(Shared<UserMyParty> selectMyParty,
                                 Action<Shared<UserMyParty>, int, Action<>> callback);
// These change one, and call back when the server has done so. The numbers are the parties' power.
void OpenMyPartyClearConfirm(Shared<UserMyParty> party, int power, Action<> callback);
void OpenMyPartyNameEdit(Shared<UserMyParty> party, Action<> callback);
void OpenMyPartyTabNameEdit(Shared<UserMyPartyTab> tab, Action<> callback);
void OpenMyPartyOverwriteSaveConfirm(Shared<UserMyParty> selectMyParty, int selectPower,
                                     Shared<UserMyParty> targetMyParty, int targetPower, Action<> callback);
void OpenMyPartySaveConfirm(MyPartyDefine::eSaveDialogType dialogType, Shared<UserMyParty> party, int power,
                            Action<> callback, bool isNotationCopy);
void OpenMyPartyNotification(Shared<UserMyParty> party,
                             const Dictionary<int, eUnitIconBottomLabel>& restrictionUnitIdDic,
                             Action<const List<int>&> callback);
void OpenSameSettingCharaDialog(Action<> closeCallback);

}
