// Rules of clan battles: when there is one, and how clans stand.
#pragma once

#include "engine/base/Callback.h"

#include <cstdint>
#include <string>

namespace Master {
struct ClanBattlePeriod;
}
class CustomUILabel;
class UISprite;
struct ClanBattleTopReceiveParam;

namespace ClanBattleUtil {

bool IsClanBattleOpen(bool isClanJoinCheck);   // a season runs; and the player's clan can take part
Ref<const Master::ClanBattlePeriod> GetCurrentPeriod();   // of the season; empty between two
bool IsClanBattleHeld();                       // his clan can fight now
bool IsClanMissionTerm(int64_t now);           // missions about it can be done
bool IsAggregateTermFromMaster();              // the results of a period are being counted

// The same for one period: its pause after the fights, and the time until its results
bool IsIntervalTerm(int clanBattleId, int period);
bool IsAggregateTerm(int clanBattleId, int period);
bool IsAggregate(int clanBattleId, int period);   // period 0 is the whole season
Ref<const Master::ClanBattlePeriod> GetPeriodData();   // of the last answer; empty when there is none
bool IsOnePeriodSeason(int clanBattleId);
int GetClanBattleMonth(int clanBattleId);              // in which it is held; 0: there is none
void ShowIntervalTermText();

int BorderUnitLevel();                         // units below it can fight neither there nor in the tower

int GetClanGrade(int rank);   // that a clan of this rank has; 0: none
void SetGrade(CustomUILabel& gradeLabel, UISprite& gradeSprite, int rank);

// For requests about clan battles: a refusal has its dialog already, and the player stays where he is.
inline void OnErrorClanBattleApiRequest(int /*resultCode*/) {}

// Asks the server how the battle stands. Without an answer only the last one is called.
void GetClanBattleTopInfo(Action<> callback, Action<const ClanBattleTopReceiveParam&> param = nullptr,
                          Action<int> onError = &OnErrorClanBattleApiRequest);

bool CheckJoinedClan();        // tells who is in no clan why he can't go there
void OpenClanJoinConfirm();    // offers him to look for one

std::string GetOrdinalNumberSuffix(int number);    // th
std::string CreateOrdinalNumberText(int number);   // 12th

std::string MonthName(int clanBattleId);           // Apr; empty without such a battle

// How periods and seasons have ended since he looked last, each once
void OpenRankingRewardDialog(Action<> finishProcess);

}
