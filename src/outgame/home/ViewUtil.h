// Leads the player to a screen from anywhere, by whatever way that takes.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/scene/Routine.h"

enum class eSystemId : int;
enum class eViewId : int;
struct BossReward;

namespace ViewUtil {

// The end of every start: with the texts and parts that all screens use loaded, it goes on to what comes first.
Routine CoroutineGotoLoginBonusOrHome();
void CheckNewCharacter();      // those who are introduced come before all else
void GotoLoginBonusOrHome();
void StartAdvLoginBonus();     // the story that a bonus tells, and then the other bonuses, a vote or home
void SetUpAndGoTutotialStory(int storyId, int questId);   // a part of the prologue, and the battle in it or 0

// The screen of a feature, or NONE: then the player is on his way already, or the feature has no screen.
eViewId ChangeViewFromSystemId(eSystemId systemId);

// To where the player does what a mission or a campaign of a feature is about: coins for the arena's shop are won in
// the arena. `onLeave` comes right before he goes. Who isn't in a clan is asked first, where that needs one.
void ChangeToChallenge(eSystemId systemId, Action<> onLeave = nullptr);
bool HasChallenge(eSystemId systemId);   // some features have nothing that a mission or a campaign could be about

void ChangeToMainQuest();
void ChangeToNormalArena();
void ChangeToGrandArena();
void ChangeToCoop();
void ChangeToSharedCoop();               // to a lobby that a link has named
void ChangeToShop(eSystemId systemId);   // and there to this counter
void ChangeToMission();
void ChangeCartoon();
void ChangeToJukeboxTop();
void ChangeToJukeboxChangeList();
void ChangeToJukeboxPurchaseList();

// These ask the server first how the player stands there.
void ChangeToDungeon(Action<> errorCallback = nullptr);   // called when he can't go on in the area that he is in
void ChangeToClanTop(Action<> callback = nullptr);        // which is called instead of going there
void ChangeToClanBattle(const List<BossReward>& bossRewardList);   // with what is to be shown there first
void ChangeToClanBattle();
void ChangeToClanMemberList();                            // of TempData::SelectedClanId
void ChangeToClanMemberListFromSystemId();                // of his own
void JumpToClanMemberList();                              // of his own, also while he only waits to be let in

}
