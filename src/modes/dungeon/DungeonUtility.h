// Rules of the dungeon that its screens, its battles and others ask.
#pragma once

#include "data/DungeonRecords.h"
#include "engine/base/Callback.h"

struct ClanDispatchUnit;
enum class eTextId : int;
enum class eViewId : int;

namespace DungeonUtility {

eDungeonType GetDungeonType(int areaId);                                   // INVALID_VALUE for a closed one
constexpr int GetDungeonDifficulty(int areaId) { return areaId % 10; }     // 1 to 5
eTextId GetDungeonDifficultyTextId(int difficulty);
std::string GetRestChallengeText(eDungeonType type);                       // tries: those left, and all of a day
std::string GetFloorText(int questId);                                     // "Floor 2 of 5"
bool IsCleardArea(int areaId);
bool IsCleardQuest(int questId);
bool IsLastFloor(int questId);

// Whom a clan mate lends. Who isn't in the list is an empty one without a unit.
Shared<ClanDispatchUnit> GetDispatchUnit(int unitId, int ownerId);
Shared<ClanDispatchUnit> GetCurrentDispatchUnit();   // who is paid for already; null: nobody
bool IsAlreadyUseSupportUnit();

// Ways in and on
bool IsTryDungeonCount(eDungeonType type, bool isNoticed);   // he may go in; else he is told when, if wanted
void RemoveSupportAndEnter(int areaId, Action<> onEntered, Action<> onRefused);   // with his own units only
void UpdateDungeonOpenStatus(int areaId);   // the areas up to this one need no announcement any more
void ChangeDungeonMapView(int areaId, bool isTutorial = false);   // he is in this area, and hears its story before
void TellStory(int storyId, eViewId next);                        // for the first time, and goes on there
void OpenPartyEdit(Action<> onDecided);
void StoreParty(const List<int>& party, Action<> onStored, Action<int> onRefused = nullptr);   // with all its places
void StartBattle();

// What answers and battles change
void SetQuests(const List<Shared<DungeonQuest>>& floors);
void KeepState(const List<DungeonQueryUnit>& units);   // of the player's side, as a battle has left them

}
