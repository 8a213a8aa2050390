// Rules that many features share about the player, his time and his money.
#pragma once

#include "core/time/TimeUtil.h"
#include "data/UserRecords.h"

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

bool IsNpcViewerId(int viewerId);
std::string GetSeparatedViewerId(int viewerId);   // "123 456 789"

bool IsAnyMaxRoomPushNotifyItem(int64_t now);   // something in the room is full

// The daily jewel pack runs out
enum class eSeasonPackAlertType : int { ExpireAlertNone, ExpireAlertEarly, ExpireAlertExpired };
eSeasonPackAlertType GetSeasonPackAlertType();
inline bool IsReleaseDailyJewelPackAlert() { return GetSeasonPackAlertType() != eSeasonPackAlertType::ExpireAlertNone; }
int64_t GetDailyJewelPackExpiredUnixTime();

// The device's notifications come from the player's favourite, unless he has switched that off.
void RescheduleLocalPushNotifyByFavoriteUnitIdChange(int favoriteUnitId);

Dictionary<int, UserStory>* GetUserStoryStatusDic(StoryDefine::StoryDetailType type);   // null: none of that kind

}
