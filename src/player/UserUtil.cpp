/*
 * Works out shared answers about the player from his data, the master tables and the saved
 * settings: stamina limits, open features, texts for times, amounts of currency and alerts. Limits
 * that depend on his level share one row lookup, each with its own substitute if the row is
 * missing. Feature checks combine his level with quest progress, which falls back on the furthest
 * normal quest. Apart from the favourite's notification, which is saved and announced, the
 * functions here only read.
 */
#include "player/UserUtil.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ShopRecords.h"
#include "data/StoryDefine.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/goldset/MasterGoldsetDataTeamlevel.h"
#include "engine/base/Text.h"
#include "player/InitSettingParameter.h"
#include "player/PlayerEvents.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserDefine.h"

using StoryDefine::StoryDetailType;

// The stamina of his level; without a row for it, what he has counts as all there is.
static Ref<const Master::ExperienceTeam> LevelOfPlayer()
{
    return MasterDataManager::Instance()->masterExperienceTeam->Get(UserData::Instance()->UserInfo->TeamLevel);
}

int UserUtil::GetCurrentMaxStamina()
{
    auto level = LevelOfPlayer();
    // Without a row the limit equals what he has, so IsStaminaMax is then true.
    return level ? level->max_stamina : UserData::Instance()->UserInfo->UserStamina;
}

int UserUtil::GetCurrentOverLimitStamina()
{
    auto level = LevelOfPlayer();
    return level ? level->over_limit_stamina : UserData::Instance()->UserInfo->UserStamina;
}

int UserUtil::GetCurrentMaxRecoverStaminaCount()
{
    auto level = LevelOfPlayer();
    // The substitute here is the count that the shop holds.
    return level ? level->recover_stamina_count : UserData::Instance()->Shop->RecoverStamina->Count;
}

bool UserUtil::IsStaminaOverLimit(int incStamina)
{
    // Reaching the limit exactly is allowed: with 90 stamina and a limit of 100, adding 10 is fine
    // and 11 is too much.
    return UserData::Instance()->UserInfo->UserStamina + incStamina > GetCurrentOverLimitStamina();
}

// Not a test for equality, as he may hold more than the maximum.
bool UserUtil::IsStaminaMax() { return UserData::Instance()->UserInfo->UserStamina >= GetCurrentMaxStamina(); }

bool UserUtil::CheckReleaseContents(int systemId)
{
    auto release = MasterDataManager::Instance()->masterContentReleaseData->Get(systemId);
    // Both conditions have to be met. A quest_id below 1 means that the level alone decides, and a
    // feature without a row stays closed.
    return release && UserData::Instance()->UserInfo->TeamLevel >= release->team_level &&
           (release->quest_id < 1 || IsUnlockQuestClear(release->quest_id));
}

std::string UserUtil::GetUnreleaseContentsText(eSystemId systemId)
{
    constexpr int CONTENTS_UNRELEASE_FUNC_LV = 999;   // closed for everybody
    auto release = MasterDataManager::Instance()->masterContentReleaseData->Get(static_cast<int>(systemId));
    // A missing row and a level of 999 or more both end in the general text, without naming a
    // condition.
    if (release && release->team_level < CONTENTS_UNRELEASE_FUNC_LV) {
        // The level is named first, even if a quest is needed as well. Everybody has level 1, so a
        // lower requirement than 2 is passed over in favour of the quest's own text.
        if (release->team_level >= 2)
            return ConstText::Format(eTextId::RELEASE_TEAM_LEVEL, release->team_level);
        if (release->quest_id > 0)
            return release->dialog;
    }
    return ConstText::Name(eTextId::UNRELEASE_FUNCTION);
}

bool UserUtil::IsUnlockQuestClear(int questId)
{
    if (questId == 0)
        return true;
    auto user = UserData::Instance();
    // A recorded quest answers for itself, so one that is open but not cleared gives false, even
    // if it lies before the furthest one.
    if (const UserQuestInfo* quest = user->QuestMapParameterDictionary.TryGet(questId))
        return quest->ClearFlg > 0;
    // Without a record the ids are compared: with 120 as the furthest normal quest, 115 counts as
    // cleared and 125 doesn't. This needs ids that rise with progress.
    return user->MainStoryArrivalNormalQuestId != -1 && user->MainStoryArrivalNormalQuestId >= questId;
}

bool UserUtil::IsReleaseEmblem()
{
    auto user = UserData::Instance();
    // A release time of 0 means that none is set, and the emblems stay closed.
    return user && user->EmblemReleaseUnixTime && user->NowUnixTime() >= user->EmblemReleaseUnixTime;
}

static std::string Ago(int64_t count, eTextId one, eTextId several)
{
    return count == 1 ? ConstText::Name(one) : ConstText::Format(several, count);
}

std::string UserUtil::CalcTimeExpression(DateTime target)
{
    int64_t seconds = UserData::Instance()->NowDateTime() - target;
    // A target in the future gives a negative span and ends here as well.
    if (seconds < TimeUtil::MINUTE_SECOND)
        return ConstText::Name(eTextId::JUST_NOW);
    // Each unit is rounded down: 119 seconds are 1 minute ago, 47 hours are 1 day ago. The checks
    // must run from the smallest unit up, as each relies on the earlier ones having failed.
    if (seconds < TimeUtil::HOUR_SECOND)
        return Ago(seconds / TimeUtil::MINUTE_SECOND, eTextId::MINUTE_AGO, eTextId::MINUTES_AGO);
    if (seconds < TimeUtil::DAY_SECOND)
        return Ago(seconds / TimeUtil::HOUR_SECOND, eTextId::HOUR_AGO, eTextId::HOURS_AGO);
    return Ago(seconds / TimeUtil::DAY_SECOND, eTextId::DAY_AGO, eTextId::DAYS_AGO);
}

std::string UserUtil::CalcTimeExpressionForLoginTime(DateTime target)
{
    // Anything under an hour, a future time included, becomes "within 1 hour", so the minutes are
    // not given away.
    bool isWithinHour = UserData::Instance()->NowDateTime() - target < TimeUtil::HOUR_SECOND;
    return isWithinHour ? ConstText::Format(eTextId::HOURS_WITHIN, 1) : CalcTimeExpression(target);
}

std::string UserUtil::CalcDiffTimeForDayHourMinute(int64_t from, int64_t to)
{
    int64_t seconds = to - from;
    // 90061 seconds give 1 day, 1 hour and 1 minute; the last second is dropped. If from is later
    // than to, the counts turn negative, which CalcDiffTimeForDayHourMinuteLeastZero avoids.
    int64_t days = seconds / TimeUtil::DAY_SECOND, hours = seconds / TimeUtil::HOUR_SECOND % TimeUtil::DAY_HOUR,
            minutes = seconds / TimeUtil::MINUTE_SECOND % 60;
    std::string text;
    if (days)
        text += ConstText::Format(eTextId::DAYS_FOR_FORMAT, days);
    if (hours)
        text += ConstText::Format(eTextId::HOURS_FOR_FORMAT, hours);
    // Parts that are 0 are left out, so a full day reads as days alone. A span under a minute
    // still gives "0 minutes" instead of an empty text.
    if (minutes || text.empty())
        text += ConstText::Format(eTextId::MINUTES_FOR_FORMAT, minutes);
    return text;
}

int64_t UserUtil::Num(eCurrencyId currencyId)
{
    auto user = UserData::Instance();
    switch (currencyId) {
    case eCurrencyId::AllJewel:
        return user->TotalJewelNum();
    case eCurrencyId::PaidJewel:
        return user->PaidJewel();
    case eCurrencyId::FreeJewel:
        return user->FreeJewel();
    case eCurrencyId::GoldIdAll:
        return user->TotalGold();
    case eCurrencyId::GoldIdPay:
        return user->PaidGold();
    case eCurrencyId::GoldIdFree:
        return user->FreeGold();
    default:
        break;
    }
    // A coin's currency id is also its item id. The check goes by range, so a new coin must have a
    // value between these two to be counted.
    bool isCoin = currencyId >= eCurrencyId::DungeonCoin && currencyId <= eCurrencyId::CounterStopCoin;
    return isCoin ? user->SearchPossession(eInventoryType::Item, static_cast<int>(currencyId)) : -1;
}

int UserUtil::CalcGoldShopTeamLevelGold()
{
    int level = UserData::Instance()->UserInfo->TeamLevel;
    return MasterDataManager::Instance()->masterGoldsetDataTeamlevel->Get(level)->InitialGetGoldCount;
}

bool UserUtil::IsNpcViewerId(int viewerId) { return viewerId >= UserDefine::NPC_VIEWER_ID_MIN; }

// The number is first grouped with commas, which are then turned into spaces.
std::string UserUtil::GetSeparatedViewerId(int viewerId) { return ReplaceAll(Format("{0:N0}", viewerId), ",", " "); }

void UserUtil::RescheduleLocalPushNotifyByFavoriteUnitIdChange(int favoriteUnitId)
{
    auto save = SaveDataManager::Instance();
    // Nothing is saved or announced if this flag is set or the unit is the one already stored, so
    // the event stands for a real change.
    if (save->NotificationFavoriteCharaPush() || save->NotificationFavoriteUnitId() == favoriteUnitId)
        return;
    save->SetNotificationFavoriteUnitId(favoriteUnitId);
    PlayerEvents::OnChange(PlayerEvents::eChange::FAVORITE);
}

bool UserUtil::IsAnyMaxRoomPushNotifyItem(int64_t now)
{
    auto save = SaveDataManager::Instance();
    for (int64_t time :
         {save->NotificationRoomItemPotionTime(), save->NotificationRoomItemGoldTime(),
          save->NotificationRoomItemSkipTicketTime(), save->NotificationRoomItemSnackTime(),
          save->NotificationRoomItemDungeonTime1(), save->NotificationRoomItemDungeonTime2(),
          save->NotificationRoomItemDungeonTime3(), save->NotificationRoomItemDungeonTime4()})
        if (time > 0 && time < now)
            return true;
    return false;
}

UserUtil::eSeasonPackAlertType UserUtil::GetSeasonPackAlertType()
{
    // The order gives the priority: the retained value in TempData is used only if UserData has
    // none. With 0 and a retained 2 the result is ExpireAlertExpired.
    for (int alert : {UserData::Instance()->DailyJewelAlert, TempData::Instance()->RetainDailyJewelAlert})
        if (alert > 0)
            return eSeasonPackAlertType(alert);
    return eSeasonPackAlertType::ExpireAlertNone;
}

int64_t UserUtil::GetDailyJewelPackExpiredUnixTime()
{
    // Looks in the same order as the alert above; 0 means that neither place has a time.
    for (int64_t time : {UserData::Instance()->DailyJewelPackExpiredUnixTime,
                         TempData::Instance()->RetainDailyJewelPackExpiredUnixTime})
        if (time > 0)
            return time;
    return 0;
}

Dictionary<int, UserStory>* UserUtil::GetUserStoryStatusDic(StoryDetailType type)
{
    // The pointer leads into UserData itself, so changes made through it are changes to the
    // player's data. Callers have to test for null, as AnyStory does.
    UserData& user = *UserData::Instance();
    switch (type) {
    case StoryDetailType::CHARACTER:
        return &user.CharacterStoryStatusDictionary;
    case StoryDetailType::MAIN:
        return &user.MainStoryStatusDictionary;
    case StoryDetailType::GUILD:
        return &user.GuildStoryStatusDictionary;
    case StoryDetailType::EXTRA:
        return &user.ExtraStoryStatusDictionary;
    case StoryDetailType::EVENT:
        return &user.EventStoryStatusDictionary;
    case StoryDetailType::TOWER:
        return &user.TowerStoryStatusDictionary;
    default:
        return nullptr;
    }
}
