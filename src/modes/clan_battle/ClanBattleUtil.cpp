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
#include "data/master/enemy/MasterEnemyParameter.h"
#include "modes/clan_battle/ClanBattleRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"

bool ClanBattleUtil::IsClanBattleOpen(bool isClanJoinCheck)
{
    auto user = UserData::Instance();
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
    for (auto period : MasterDataManager::Instance()->masterClanBattlePeriod->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, period->interval_start, period->interval_end))
            return true;
    return false;
}

bool ClanBattleUtil::IsClanBattleHeld()
{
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
    for (auto period : MasterDataManager::Instance()->masterClanBattlePeriod->dictionary())
        if (TimeUtil::IsWithinTheTimeLimit(now, period->calc_start, period->result_start))
            return true;
    return false;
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
    auto period = MasterDataManager::Instance()->masterClanBattlePeriod->GetDesignationPeriod(
        user->LastAcquireClanBattleId, user->LastAcquirePeriod);
    return period && TimeUtil::ToUnixTime(period->result_start) / DAY <= user->NowUnixTime() / DAY;
}

// Yesterday's party has fought, unless time is left for it.
static void callbackNextDayFirst()
{
    if (ClanBattleTempData::Instance()->ClanBattleTopInfo.CarryOverTime < 1)
        UserData::Instance()->ClearPartyUnitIdArray(ePartyType::CLAN_BATTLE);
}

void ClanBattleUtil::GetClanBattleTopInfo(Action<> callback, Action<const ClanBattleTopReceiveParam&> param)
{
    auto api = ApiManager::Instance();
    auto user = UserData::Instance();
    int clanId = user->UserClan ? user->UserClan->ClanId : 0;
    api->AddClanBattleTopPostParam({clanId, isFirst(), user->ClanCoin()}, param);
    api->Exec(Bind(api,
                   [callback] {
                       if (std::exchange(TempData::Instance()->IsNextDayFirstClanBattleTop, false))
                           callbackNextDayFirst();
                       callback();
                   }),
              &OnErrorClanBattleApiRequest);
}

bool ClanBattleUtil::CheckJoinedClan()
{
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

static std::string TitleOf(const BossReward& reward)
{
    auto master = MasterDataManager::Instance();
    auto season = master->masterClanBattleSchedule->Get(reward.ClanBattleId);
    auto enemy = master->masterEnemyParameter->GetFromAllKind(reward.Id);
    return ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_LAP,
                             season ? DateTimeUtils::ToShortMonthName(season->release_month) : "", reward.LapNum,
                             enemy ? enemy->name : "");
}

void ClanBattleUtil::ShowRewardDialog(Action<> callback)
{
    List<BossReward>& bosses = ClanBattleTempData::Instance()->ClanBattleTopInfo.BossReward;
    if (bosses.IsEmpty())
        return callback();
    List<std::string> titles;
    List<List<InventoryInfo>> rewards;
    for (const BossReward& reward : bosses) {
        titles.Add(TitleOf(reward));
        rewards.Add(reward.RewardInfo);
    }
    UserData::Instance()->HaveClanBattleReward = 0;
    if (Ref<FooterController> footer = ViewManager::Instance()->Footer())
        footer->UpdateFooterNoticeIcon(eViewCategory::QUEST);
    Action<> finish = Bind(DialogManager::Instance(), [callback] {
        ClanBattleTempData::Instance()->ClanBattleTopInfo.BossReward.Clear();
        callback();
    });
    Dialogs::OpenRewardAcceptWithCategoryList(eAcceptType::CLAN_BATTLE,
                                              ConstText::Name(eTextId::DIALOG_CLAN_BATTLE_REWARD_DETAIL), titles, rewards,
                                              TempData::Instance()->IsSendPresent, finish);
}
