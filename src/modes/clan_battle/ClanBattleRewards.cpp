/*
 * Brings the boss rewards in the clan battle's shared store to the screen, and looks up in the
 * master tables what bosses and ranks give. GetClanBattleRewardEffectData moves the rewards of
 * BeforBossRewardList into BossReward, the list that CheckBossRewardCondition and ShowRewardDialog
 * read, so it has to run first for those rewards to count. ShowRewardDialog empties BossReward
 * once its dialog is finished.
 */
#include "modes/clan_battle/ClanBattleRewards.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossFixReward.h"
#include "data/master/clan_battle/MasterClanBattleLastAttackReward.h"
#include "data/master/clan_battle/MasterClanBattlePeriodRankReward.h"
#include "data/master/clan_battle/MasterClanBattleTotalRank.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"

static ClanBattleTopInfo& Battle() { return ClanBattleTempData::Instance()->ClanBattleTopInfo; }

// The last boss of a lap still stands on the old map, to fall before the player's eyes: unless he has seen the new lap,
// or one of its bosses has fallen already.
ClanBattleRewardEffectData::ClanBattleRewardEffectData(const BossReward& reward)
    : BossRewardData(reward), OldClanBattleMapData(ClanBattleUtil::GetMapData(reward.ClanBattleId, reward.LapNum))
{
    auto store = ClanBattleTempData::Instance();
    // With the clan on lap 5, a reward from lap 4 of the same battle means a change, one from lap
    // 5 doesn't. A lower ClanBattleId rules it out whatever the lap.
    IsMapChange = reward.ClanBattleId >= Battle().ClanBattleId && store->IsShowComplete &&
                  reward.LapNum < Battle().LapNum;
    // Written each time such data is made, so a later reward can also take the flag back. The
    // check covers the whole BossReward list.
    store->IsShowLastEnemyDead = IsMapChange && !ClanBattleUtil::CheckBossRewardCondition().IsCurrentLapRewardExist;
}

bool ClanBattleUtil::IsRewardExist()
{
    // Rewards set aside in the second list count too, though they may not be merged yet.
    return !Battle().BossReward.IsEmpty() || !ClanBattleTempData::Instance()->BeforBossRewardList.IsEmpty();
}

Shared<ClanBattleRewardEffectData> ClanBattleUtil::GetClanBattleRewardEffectData()
{
    List<BossReward>& rewards = Battle().BossReward;
    // The exchange leaves the other list empty, so a second call adds nothing twice.
    rewards.AddRange(std::exchange(ClanBattleTempData::Instance()->BeforBossRewardList, {}));
    if (rewards.IsEmpty())
        return nullptr;
    // The pointer holds because the list no longer grows from here on. Of two rewards with equal
    // KillTime the earlier entry stays, so one from BossReward goes before one just merged.
    const BossReward* oldest = &rewards[0];
    for (const BossReward& reward : rewards)
        if (reward.KillTime < oldest->KillTime)
            oldest = &reward;
    return MakeShared<ClanBattleRewardEffectData>(*oldest);
}

BossRewardCondition ClanBattleUtil::CheckBossRewardCondition()
{
    // The flags gather over the list, so several can hold at once: on lap 5, rewards from laps 4
    // and 5 set both lap flags. An empty list sets none.
    BossRewardCondition condition;
    for (const BossReward& reward : Battle().BossReward) {
        condition.IsCurrentMapRewardExist |= reward.ClanBattleId == Battle().ClanBattleId;
        condition.IsBeforeMapRewardExist |= reward.ClanBattleId != Battle().ClanBattleId;
        condition.IsCurrentLapRewardExist |= reward.LapNum == Battle().LapNum;
        condition.IsBeforLapRewardExist |= reward.LapNum < Battle().LapNum;
    }
    return condition;
}

static std::string TitleOf(const BossReward& reward)
{
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(reward.Id);
    return ConstText::Format(eTextId::CLAN_BATTLE_PERIOD_LAP, ClanBattleUtil::MonthName(reward.ClanBattleId),
                             reward.LapNum, enemy ? enemy->name : "");
}

void ClanBattleUtil::ShowRewardDialog(Action<> callback)
{
    List<BossReward>& bosses = ClanBattleTempData::Instance()->ClanBattleTopInfo.BossReward;
    if (bosses.IsEmpty())
        return callback();
    // Both lists grow in step: the title at an index belongs to the rewards at the same index.
    List<std::string> titles;
    List<List<InventoryInfo>> rewards;
    for (const BossReward& reward : bosses) {
        titles.Add(TitleOf(reward));
        rewards.Add(reward.RewardInfo);
    }
    // Reset before the footer is told to update, so that its icon can follow the new value.
    UserData::Instance()->HaveClanBattleReward = 0;
    if (Ref<FooterController> footer = ViewManager::Instance()->Footer())
        footer->UpdateFooterNoticeIcon(eViewCategory::QUEST);
    Action<> finish = Bind(DialogManager::Instance(), [callback] {
        // Cleared only when the dialog is done, and before the callback, which thus doesn't find
        // the rewards that were just shown.
        ClanBattleTempData::Instance()->ClanBattleTopInfo.BossReward.Clear();
        callback();
    });
    Dialogs::OpenRewardAcceptWithCategoryList(eAcceptType::CLAN_BATTLE,
                                              ConstText::Name(eTextId::DIALOG_CLAN_BATTLE_REWARD_DETAIL), titles,
                                              rewards, TempData::Instance()->IsSendPresent, finish);
}

// Both labels of the presentation may come, the chest opens once.
void ClanBattleUtil::PlayTreasureBoxAnim(int chestId, Action<> callback)
{
    constexpr int SMALL_CHEST = 40001;
    // Shared, so that each call of the handler sees the same flag: the first finds false and goes
    // on, a second finds true and does nothing.
    auto isOpen = MakeShared<bool>(false);
    Dialogs::OpenTreasureBoxRewardAnimation(
        chestId == SMALL_CHEST ? VexelType::TREASURE_CHEST_01 : VexelType::TREASURE_CHEST_02,
        Bind(DialogManager::Instance(), [isOpen, callback] {
            if (!std::exchange(*isOpen, true))
                callback();
        }));
    SoundManager::Instance()->PlaySe(eSE::SYS_ITEMBOX_GET);
}

void ClanBattleUtil::GoToClanBattle()
{
    // Without a clan, a notified player needs the top info first, since ShowRewardDialog reads the
    // store; the join question follows its dialog, or comes at once without rewards. In the last
    // branch he is in no clan, so CheckJoinedClan only shows a message and its result isn't
    // needed.
    auto user = UserData::Instance();
    if (user->IsInClan())
        ViewUtil::ChangeToClanBattle();
    else if (user->IsClanBattleNotification() && UserUtil::CheckReleaseContents(eSystemId::CLAN))
        GetClanBattleTopInfo([] { ShowRewardDialog(&OpenClanJoinConfirm); });
    else
        CheckJoinedClan();
}

List<InventoryInfo> ClanBattleUtil::GetBossWinFixRewardList(int fixRewardId)
{
    auto row = MasterDataManager::Instance()->masterClanBattleBossFixReward->Get(fixRewardId);
    return row ? row->Rewards() : List<InventoryInfo>();
}

List<InventoryInfo> ClanBattleUtil::GetLastAttackRewardList(int lastAttackRewardId)
{
    auto row = MasterDataManager::Instance()->masterClanBattleLastAttackReward->Get(lastAttackRewardId);
    return row ? row->Rewards() : List<InventoryInfo>();
}

static List<InventoryInfo> RewardsForRank(const auto& rows, int rank)
{
    // The first row that fits wins, and LIMITLESS_VALUE in rank_to leaves it open upwards. With
    // rows 1 to 1, 2 to 10 and 11 to LIMITLESS_VALUE, rank 3 takes the second and 99999 the third.
    for (auto row : rows)
        if (row->rank_from <= rank && (rank <= row->rank_to || row->rank_to == ClanBattleDefine::LIMITLESS_VALUE))
            return row->Rewards();
    return {};
}

List<InventoryInfo> ClanBattleUtil::GetPeriodRankRewardList(int clanBattleId, int period, int rank)
{
    auto master = MasterDataManager::Instance();
    return RewardsForRank(
        master->masterClanBattlePeriodRankReward->GetListWithClanBattleIdAndPeriod(clanBattleId, period), rank);
}

List<InventoryInfo> ClanBattleUtil::GetTotalRankRewardList(int clanBattleId, int rank)
{
    return RewardsForRank(
        MasterDataManager::Instance()->masterClanBattleTotalRank->GetListWithClanBattleId(clanBattleId), rank);
}
