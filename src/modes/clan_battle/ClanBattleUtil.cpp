/*
 * Answers from the master tables and the server's time which part of a clan battle is running,
 * fetches the clan battle's state, and sends players without a clan to join one. Most checks
 * compare the player's current time with the spans of a period row. GetClanBattleTopInfo sends the
 * request and, when the answer is in, does the day's clean-up before it runs the callback;
 * GetPeriodData relies on the ids stored from such an answer.
 */
#include "modes/clan_battle/ClanBattleUtil.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/ClanBattleRecords.h"
#include "data/ePartyType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

bool ClanBattleUtil::IsClanBattleOpen(bool isClanJoinCheck)
{
    auto user = UserData::Instance();
    // With isClanJoinCheck false the clan isn't looked at, and the schedule alone decides.
    return (!isClanJoinCheck || (user->UserClan && user->UserClan->ClanId >= 1)) &&
           MasterDataManager::Instance()->masterClanBattleSchedule->GetDesignationPeriodSchedule(user->NowUnixTime());
}

Ref<const Master::ClanBattlePeriod> ClanBattleUtil::GetCurrentPeriod()
{
    return MasterDataManager::Instance()->masterClanBattlePeriod->GetDesignationPeriod(
        UserData::Instance()->NowUnixTime());
}

static bool IsIntervalTermFromMaster(int64_t now)
{
    // Goes over the periods of all battles, so it needs no id, unlike IsIntervalTerm, which asks
    // about one given period.
    for (auto period : MasterDataManager::Instance()->masterClanBattlePeriod->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, period->interval_start, period->interval_end))
            return true;
    return false;
}

bool ClanBattleUtil::IsClanBattleHeld()
{
    // An open schedule isn't enough: a period must be running now, and no period's interval may
    // cover this moment.
    return UserData::Instance()->IsInClan() && IsClanBattleOpen(true) && GetCurrentPeriod() &&
           !IsIntervalTermFromMaster(UserData::Instance()->NowUnixTime());
}

bool ClanBattleUtil::IsClanMissionTerm(int64_t now)
{
    for (auto period : MasterDataManager::Instance()->masterClanBattlePeriod->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, period->start_time, period->end_time))
            return true;
    return false;
}

bool ClanBattleUtil::IsAggregateTermFromMaster()
{
    int64_t now = UserData::Instance()->NowUnixTime();
    // Results are being reckoned from calc_start until result_start, here for whichever period is
    // in that span.
    for (auto period : MasterDataManager::Instance()->masterClanBattlePeriod->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, period->calc_start, period->result_start))
            return true;
    return false;
}

bool ClanBattleUtil::IsIntervalTerm(int clanBattleId, int period)
{
    auto row = MasterDataManager::Instance()->masterClanBattlePeriod->Get(clanBattleId, period);
    return row && TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), row->interval_start,
                                                 row->interval_end);
}

bool ClanBattleUtil::IsAggregateTerm(int clanBattleId, int period)
{
    auto row = MasterDataManager::Instance()->masterClanBattlePeriod->Get(clanBattleId, period);
    return row &&
           TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), row->calc_start, row->result_start);
}

bool ClanBattleUtil::IsAggregate(int clanBattleId, int period)
{
    // Period 0 stands for the whole season, which counts as being reckoned as soon as one of its
    // periods is.
    if (period != 0)
        return IsAggregateTerm(clanBattleId, period);
    for (auto row : MasterDataManager::Instance()->masterClanBattlePeriod->GetListWithClanBattleId(clanBattleId))
        if (IsAggregateTerm(clanBattleId, row->period))
            return true;
    return false;
}

Ref<const Master::ClanBattlePeriod> ClanBattleUtil::GetPeriodData()
{
    const ClanBattleTopInfo& top = ClanBattleTempData::Instance()->ClanBattleTopInfo;
    return MasterDataManager::Instance()->masterClanBattlePeriod->Get(top.ClanBattleId, top.Period);
}

bool ClanBattleUtil::IsOnePeriodSeason(int clanBattleId)
{
    // A season without rows counts 0 and so isn't one with a single period.
    return MasterDataManager::Instance()->masterClanBattlePeriod->GetListWithClanBattleId(clanBattleId).Count() == 1;
}

int ClanBattleUtil::GetClanBattleMonth(int clanBattleId)
{
    auto season = MasterDataManager::Instance()->masterClanBattleSchedule->Get(clanBattleId);
    return season ? season->release_month : 0;
}

void ClanBattleUtil::ShowIntervalTermText()
{
    ViewManager::Instance()->OpenNoticeWindow(eTextId::CLAN_BATTLE_INTERVAL_TERM_TEXT);
}

int ClanBattleUtil::BorderUnitLevel()
{
    return UserData::Instance()->InitSettingParameter->ClanBattleSetting->BorderUnitLevel;
}

// Since the game or the day has begun, or since the results of the period that he saw last.
static bool isFirst()
{
    constexpr int64_t DAY = 24 * 60 * 60;
    auto user = UserData::Instance();
    if (!user->IsClanBattleTopAccessed)
        return true;
    // The period he saw last, not the current one. If it has no row, the answer is false.
    auto period = MasterDataManager::Instance()->masterClanBattlePeriod->GetDesignationPeriod(
        user->LastAcquireClanBattleId, user->LastAcquirePeriod);
    // Whole days since the Unix epoch are compared, so the hour doesn't matter: with results on
    // day 19000, day 18999 gives false, and day 19000 or later gives true.
    return period && TimeUtil::ToUnixTime(period->result_start) / DAY <= user->NowUnixTime() / DAY;
}

// Yesterday's party has fought, unless time is left for it.
static void callbackNextDayFirst()
{
    auto store = ClanBattleTempData::Instance();
    // CarryOverTime has to come from the new answer, which is why this runs after the request.
    // With 30 seconds left the party stays, with 0 it is cleared; the support unit of the last
    // battle is forgotten either way.
    if (store->ClanBattleTopInfo.CarryOverTime < 1)
        UserData::Instance()->ClearPartyUnitIdArray(ePartyType::CLAN_BATTLE);
    store->InitBeforeSupport();
}

void ClanBattleUtil::GetClanBattleTopInfo(Action<> callback, Action<const ClanBattleTopReceiveParam&> param,
                                          Action<int> onError)
{
    auto api = ApiManager::Instance();
    auto user = UserData::Instance();
    // 0 tells the server that he is in no clan, a case that GoToClanBattle makes use of.
    int clanId = user->UserClan ? user->UserClan->ClanId : 0;
    // Added before Exec, which sends it. isFirst is worked out here, from what the player's data
    // holds before the answer.
    api->AddClanBattleTopPostParam({clanId, isFirst(), user->ClanCoin()}, param);
    api->Exec(Bind(api,
                   [callback] {
                       // The exchange takes the flag down, so the clean-up happens once. It comes
                       // before the callback, so that a screen opened there already finds the
                       // party cleared. Until an answer gets here, the flag stays up for the next
                       // request.
                       if (std::exchange(TempData::Instance()->IsNextDayFirstClanBattleTop, false))
                           callbackNextDayFirst();
                       callback();
                   }),
              std::move(onError));
}

bool ClanBattleUtil::CheckJoinedClan()
{
    // The release check comes first, so a player who hasn't unlocked clans gets a notice and not
    // the question whether to join one. False means that he has been shown one of the two, so a
    // caller needs no message of its own.
    if (!UserUtil::CheckReleaseContents(eSystemId::CLAN))
        ViewManager::Instance()->OpenNoticeWindow(eTextId::DIALOG_NOT_JOIND_CLAN_DETAIL);
    else if (UserData::Instance()->IsInClan())
        return true;
    else
        OpenClanJoinConfirm();
    return false;
}

void ClanBattleUtil::OpenClanJoinConfirm()
{
    DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::CLAN_NOT_JOIND_ON_BATTLE,
                                           [] { ViewUtil::ChangeToClanTop(); });
}
