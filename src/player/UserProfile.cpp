/*
 * Updates the player's own record and answers what follows from it: clan membership, birthday and
 * age, storage, rental cost and free places for dispatched units. Changes of stamina and team
 * level are announced through PlayerEvents, and a new favourite unit is passed on to UserUtil. The
 * rental cost and the dispatch places are stored results, so they have to be updated again when
 * the team level or the list of units changes.
 */
#include "data/ClanTempData.h"
#include "data/RoomRecords.h"
#include "player/InitSettingParameter.h"
#include "player/PlayerEvents.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserDefine.h"
#include "player/UserUtil.h"
#include "rules/AgeRules.h"
#include "rules/SupportGold.h"

void UserData::UpdateStaminaInfo(int stamina, int64_t fullRecoverTime)
{
    UserInfo->UserStamina = stamina;
    UserInfo->StaminaFullRecoveryTime = fullRecoverTime;
    // Raised after both fields are set, so that a listener reads the new values together.
    PlayerEvents::OnChange(PlayerEvents::eChange::STAMINA);
}

void UserData::UpdateTeamLevel(int teamLevel, int exp)
{
    UserInfo->TeamLevel = teamLevel;
    UserInfo->TeamExp = exp;
    PlayerEvents::OnChange(PlayerEvents::eChange::TEAM_LEVEL);
}

// What the clan's screens have heard since counts more than what home was told.
bool UserData::IsInClan() const
{
    using enum eUserClanJoinStatus;
    // Without a clan instance, or with a status that says nothing, UserClan alone decides. Any
    // status but JOINING then means no, even while UserClan still has an id. JOINING alone is not
    // enough without that id.
    auto clan = ClanTempData::Instance();
    bool isAsTold = !clan || clan->UserStatus == NONE || clan->UserStatus == INVALID_VALUE;
    return UserClan && UserClan->ClanId > 0 && (isAsTold || clan->UserStatus == JOINING);
}

void UserData::SetFavoriteUnitId(int unitId)
{
    UserInfo->FavoriteUnitId = unitId;
    UserUtil::RescheduleLocalPushNotifyByFavoriteUnitIdChange(unitId);
}

void UserData::UpdateCurrentEmblmeData(int emblemId, int exValue)
{
    UserInfo->Emblem = MakeShared<EmblemData>(emblemId, exValue);
}

void UserData::GetBirthdayYearMonth(int& year, int& month) const
{
    constexpr int DAYS_FROM = 1000000;   // since the age check there may be a day in it, too
    // 19900412 is cut to 199004, while a stored 199004 is below the limit and stays.
    // BIRTHDAY_DIGIT then splits either into 1990 and 4.
    int yearAndMonth = UserInfo->UserBirth >= DAYS_FROM ? UserInfo->UserBirth / 100 : UserInfo->UserBirth;
    year = yearAndMonth / UserDefine::BIRTHDAY_DIGIT;
    month = yearAndMonth % UserDefine::BIRTHDAY_DIGIT;
}

int UserData::CalcPlayerAge() const
{
    int year, month;
    GetBirthdayYearMonth(year, month);
    // Put together again from its parts, so that AgeOf gets year and month without a day in both
    // cases.
    return AgeRules::AgeOf(year * UserDefine::BIRTHDAY_DIGIT + month, NowDateTime());
}

bool UserData::CheckRoomWarehouseExpandEnable() const
{
    return MaxStorageNum < InitSettingParameter->RoomSetting->MaxRoomStorageNum;
}

void UserData::SetBirthDay(int birthDay, int period)
{
    BirthDay = birthDay;
    birthDayVoicePeriod = period;
}

bool UserData::IsBirthDayDateEnable() const
{
    return IsBirthDaySystemEnable() && BirthDay > 0 && birthDayVoicePeriod > 0;
}

// The time of the congratulations may run into the next year.
bool UserData::IsBirthDayVoiceEnable() const
{
    if (!IsBirthDayDateEnable())
        return false;
    DateTime now = NowDateTime();
    // With a birthday on 31 December and a period of three days, this year's start is still ahead
    // on 1 January, but last year's matches. The period is in seconds, and its end no longer
    // belongs to it.
    for (int year : {now.Year(), now.Year() - 1}) {
        // Counts days on from the first of the month, so 29 February becomes 1 March in a common
        // year instead of an invalid date.
        DateTime start = DateTime(year, BirthDay / UserDefine::BIRTHDAY_DIGIT, 1) +
                         (BirthDay % UserDefine::BIRTHDAY_DIGIT - 1) * TimeUtil::DAY_SECOND;
        if (start <= now && now < start + birthDayVoicePeriod)
            return true;
    }
    return false;
}

void UserData::SetHaveClanInvitation(int count)
{
    // -1 carries no news and leaves the mark as it was; 0 clears it.
    if (count != -1)
        HaveClanInvitation = count > 0;
}

bool UserData::IsAvailableNewRentalCost() const
{
    return InitSettingParameter->ClanSetting->RentalCostRatePerTeamLv > 0;
}

// Without a rate per team level the stored cost stays untouched.
void UserData::UpdateClanSupportRentalCost()
{
    if (IsAvailableNewRentalCost())
        ClanSupportRentalCost = SupportGold::RentalCost(UserInfo->TeamLevel, *InitSettingParameter->ClanSetting);
}

// Both ends belong to the range, so the slots of a kind must have neighbouring values.
static bool IsAtSlot(int position, ClanDefine::eClanSupportMemberType first, ClanDefine::eClanSupportMemberType last)
{
    return position >= static_cast<int>(first) && position <= static_cast<int>(last);
}

void UserData::UpdateDispatchSpace(const List<Shared<UnitDataForClanMember>>& dispatchUnits)
{
    using enum ClanDefine::eClanSupportMemberType;
    // Starts again from two free places of each kind, so repeated calls don't add up.
    DungeonDispatchUnitBlankNum = ClanBattleDispatchUnitBlankNum = 2;
    for (const Shared<UnitDataForClanMember>& unit : dispatchUnits) {
        // The comparison counts as 1 or 0: one unit in a dungeon slot leaves 1 dungeon place and
        // both clan battle places.
        DungeonDispatchUnitBlankNum -= IsAtSlot(unit->Position, DUNGEON_SUPPORT_UNIT_1, DUNGEON_SUPPORT_UNIT_2);
        ClanBattleDispatchUnitBlankNum -=
            IsAtSlot(unit->Position, CLAN_BATTLE_SUPPORT_UNIT_1, CLAN_BATTLE_SUPPORT_UNIT_2);
    }
}

Shared<UnitDataForClanMember> UserData::GetSelfDispatchUnits(int position) const
{
    for (const Shared<UnitDataForClanMember>& unit : SelfDispatchUnits)
        if (unit->Position == position)
            return unit;
    return nullptr;
}
