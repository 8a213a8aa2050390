// What home asks of features that don't exist yet, in one place. A feature that comes answers its question where it is
// asked, and the question goes from here. Dialogs have stand-ins that say which they are, and call back when closed.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

class MissionData;
enum class eDialogId : int;
struct UserMissionInfo;
struct UserSeasonPackInfo;

namespace HomeQuestions {

void OpenPending(eDialogId dialog, Action<> onClosed = nullptr);
void OpenWebInformation(Action<> onClosed = nullptr);   // the news
void OpenChargesStamina();
void OpenChargesGold();
void OpenChargesJewel(Action<> onClosed = nullptr);
void OpenPartyEditMypage(Action<> onDecided);           // the favourites
void OpenCampaignDetailList();
void OpenDialogPresentBoxTop(Action<> onClosed);

// Missions: until their model stands, only the badge
void CreateMissionDataList(MissionData& missions, const List<Shared<UserMissionInfo>>& infos,
                           const List<Shared<UserSeasonPackInfo>>& packs, int64_t dailyResetTime);

// Gacha, room
inline bool NewGachaEventNotification() { return false; }
inline bool IsDuringFreeGachaCampaign() { return false; }
inline bool IsSomethingNewInRoom() { return false; }

// Modes that run for a time
inline bool IsTowerOpened() { return false; }
inline bool IsClanBattleRunning() { return false; }
inline bool ExistRequestResult() { return false; }           // the clan has answered
inline int64_t CalcSupportGetTotalGold() { return 0; }       // what lent units have earned

}
