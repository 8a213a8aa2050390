// Rules that many features share about the player, his time and his money.
#pragma once

#include "core/time/TimeUtil.h"
#include "data/UserRecords.h"
#include "engine/base/Callback.h"

class Component;
enum class eCurrencyId : int;
enum class eSystemId : int;
namespace StoryDefine {
enum class StoryDetailType : int;
}

namespace UserUtil {

// Stamina. A player may have more than fills up by itself.
int GetCurrentMaxStamina();
int GetCurrentOverLimitStamina();
int GetCurrentMaxRecoverStaminaCount();   // how often it can be bought a day
bool IsStaminaOverLimit(int incStamina);
bool IsStaminaMax();

// Locked features
bool CheckReleaseContents(int systemId);   // whether it is open for the player
inline bool CheckReleaseContents(eSystemId systemId) { return CheckReleaseContents(static_cast<int>(systemId)); }
std::string GetUnreleaseContentsText(eSystemId systemId);
bool NoticeUnreleaseContentsText(eSystemId systemId);   // tells the player, if it is locked
bool IsUnlockQuestClear(int questId);
bool IsReleaseEmblem();

// "5 minutes ago"; and a span: "1 day 3 hours"
std::string CalcTimeExpression(DateTime target);
std::string CalcTimeExpressionForLoginTime(DateTime target);   // not more exactly than an hour
std::string CalcDiffTimeForDayHourMinute(int64_t from, int64_t to);
inline std::string CalcDiffTimeForDayHourMinuteLeastZero(int64_t from, int64_t to)   // 0 minutes when it has passed
{
    return CalcDiffTimeForDayHourMinute(from, std::max(from, to));
}

int64_t Num(eCurrencyId currencyId);   // what he has; -1 for no currency
inline int64_t GetUserCurrency(eCurrencyId currencyId) { return Num(currencyId); }
int CalcGoldShopTeamLevelGold();

// Another player's profile. With `checkTaskCount` it waits until the game has asked the server for all else.
void OpenUserInfoDialog(Ref<Component> target, int viewerId, bool checkTaskCount, Action<> callback = nullptr);
bool IsNpcViewerId(int viewerId);
std::string GetSeparatedViewerId(int viewerId);   // "123 456 789"

// Asking the clan for equipment
enum class eEquipRequestState : int { OK, NOT_JOIN, NEVER_HAD, LIMIT_REQUEST, CAN_NOT_REQUEST };
eEquipRequestState GetRequestState(int equipId);
void OpenCanNotRequestNotice(eEquipRequestState requestState);

bool IsAnyMaxRoomPushNotifyItem(int64_t now);   // something in the room is full

// The daily jewel pack runs out
enum class eSeasonPackAlertType : int { ExpireAlertNone, ExpireAlertEarly, ExpireAlertExpired };
eSeasonPackAlertType GetSeasonPackAlertType();
inline bool IsReleaseDailyJewelPackAlert() { return GetSeasonPackAlertType() != eSeasonPackAlertType::ExpireAlertNone; }
int64_t GetDailyJewelPackExpiredUnixTime();

// The device's notifications come from the player's favourite, unless he has switched that off.
void RescheduleLocalPushNotifyByFavoriteUnitIdChange(int favoriteUnitId);

// Asks for the player's birthday. The last callback is for cancelling.
void OpenBirthDayInputDialog(Action<> finishCallback, Action<> cancelCallback, int initMonth = 1, int initDay = 1);

// Warns of a maintenance that begins within the hour, and again within five minutes. Then goes on.
void OpenMaintenanceAnnounceDialog(const Action<>& submitCallback);

Dictionary<int, UserStory>* GetUserStoryStatusDic(StoryDefine::StoryDetailType type);   // null: none of that kind

}
