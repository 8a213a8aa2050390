// Leads the player to a screen from anywhere, by whatever way that takes.
#pragma once

#include "engine/scene/Routine.h"

enum class eSystemId : int;
enum class eViewId : int;

namespace ViewUtil {

// The end of every start: with the texts and parts that all screens use loaded, it goes on to what comes first.
Routine CoroutineGotoLoginBonusOrHome();
void CheckNewCharacter();      // those who are introduced come before all else
void GotoLoginBonusOrHome();

// The screen of a feature, or NONE: then the player is on his way already, or the feature has no screen.
eViewId ChangeViewFromSystemId(eSystemId systemId);

void ChangeToMainQuest();
void ChangeToDungeon();
void ChangeToCoop();
void ChangeToNormalArena();
void ChangeToGrandArena();
void ChangeToShop(eSystemId systemId);   // and there to this counter
void ChangeToMission();
void ChangeToClanTop();
void ChangeToClanMemberListFromSystemId();
void ChangeCartoon();
void ChangeToJukeboxTop();
void ChangeToJukeboxChangeList();
void ChangeToJukeboxPurchaseList();

}
