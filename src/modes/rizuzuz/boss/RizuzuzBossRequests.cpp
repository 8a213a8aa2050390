/*
 * Ties the requests and answers of ordinary and special boss battles to their fields, and lays
 * each answer over the player's state when it arrives. The Apply methods share the event's
 * temporary data: the boss selected there decides which record changes, so he must be chosen
 * before an answer is applied. A start sets up the battle, and a finish or a skip credits rewards,
 * moves the boss's counters and reserves scenes. After a battle without a successor for the boss,
 * his life comes from BossHp, which the battle has to leave there first.
 */
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzResults.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/RizuzuzReserves.h"
#include "rules/UnitDamageInfo.h"

using namespace RizuzuzUtility;

// The names travel in snake case: currentTicketNum is sent as current_ticket_num. A field that is
// missing from these lists isn't exchanged, even if its struct has it.
FIELDS(RizuzuzBossBattleStartPostParam, eventId, bossId, currentTicketNum)
FIELDS(RizuzuzBossBattleStartReceiveParam, BossUnitData, LimitTime, HitTreasureNums, BattleLogId, Seed)
FIELDS(RizuzuzBossBattleFinishPostParam, eventId, bossId, userUnit, remainTime, totalDamage)
FIELDS(RizuzuzBossBattleFinishReceiveParam, LevelInfo, ResultType, Optional(UnlockQuestList), Optional(UnlockBosses),
       Optional(UnlockStoryId), Optional(QuestRewards), Optional(FirstClearRewards), AcquiredGold, UserGold,
       DamageResult, Optional(AddPresentCount), Optional(UpperLimitFlag), Optional(TreasureRewards), Optional(NextBoss),
       ItemList, Optional(UnlockUnit), Optional(EventPresentList))
FIELDS(RizuzuzBossBattleSkipPostParam, eventId, bossId, execSkipNum, currentSkipTicketNum, currentBossTicketNum)
FIELDS(RizuzuzBossBattleSkipReceiveParam, QuestResultList, CrushRewardList, Optional(UserGold),
       Optional(AddPresentCount), Optional(UpperLimitFlag), ItemList)
FIELDS(RizuzuzSpecialBattleStartPostParam, bossId, eventId, currentTicketNum, mode)
FIELDS(RizuzuzSpecialBattleStartReceiveParam, HitTreasureNums, LimitTime, BattleLogId, EnemyInfo)
FIELDS(RizuzuzSpecialBattleFinishPostParam, eventId, bossId, userUnit, totalDamage, remainTime, mode, enemyInfo)
FIELDS(RizuzuzSpecialBattleFinishReceiveParam, LevelInfo, ResultType, Optional(UnlockStoryId),
       Optional(FirstClearRewards), Optional(QuestRewards), AcquiredGold, UserGold, DamageResult, ItemList,
       Optional(TreasureRewards), Optional(UnlockUnit), Optional(AddPresentCount))
FIELDS(RizuzuzSpecialBattleRetirePostParam, eventId, bossId)

DEFINE_API(RizuzuzBossBattleStart)
DEFINE_API(RizuzuzBossBattleFinish)
DEFINE_API(RizuzuzBossBattleSkip)
DEFINE_API(RizuzuzSpecialBattleStart)
DEFINE_API(RizuzuzSpecialBattleFinish)
DEFINE_API(RizuzuzSpecialBattleRetire)

static RizuzuzEventBossStatus& SelectedBoss()
{
    // Callers get a reference to the event's own record, so what they write through it is what
    // later lookups of this boss find.
    auto status = GetEventBossStatusInfo(SelectedEvent().SelectedBossId);
    if (!status)
        throw std::runtime_error(Format("the server has never told of the boss {0}", SelectedEvent().SelectedBossId));
    return *status;
}

static const Master::RizuzuzBoss& SelectedBossRow()
{
    // The row holds the fixed data of the boss, while SelectedBoss gives his changing state. Both
    // go by the same selected id, and both throw when there is nothing to return.
    auto boss = MasterDataManager::Instance()->masterRizuzuzBoss->Get(SelectedEvent().SelectedBossId);
    if (!boss)
        throw std::runtime_error(Format("the master data have no boss {0}", SelectedEvent().SelectedBossId));
    return *boss;
}

bool RizuzuzUtility::IsSkipReleaseDue(const Master::RizuzuzBoss& boss)
{
    // A boss without a status or without enemy data is not due, because the result below checks
    // both before it reads from them.
    auto status = GetEventBossStatusInfo(boss.boss_id);
    auto enemy =
        MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(GetEnemyIdFromBossId(boss.boss_id, 0));
    // The boss must be untouched: no attempt yet and full life. With a condition of 3, a count of
    // 2 is due, as 2 + 1 = 3. At 3 the sum is 4, so the release isn't announced again after later
    // victories.
    return status && enemy && boss.oneblow_count_of_skip_condition > 0 && boss.required_skip_ticket_count > 0 &&
           status->AttackNum == 0 && status->Hp >= enemy->hp &&
           status->OneblowKillCount + 1 == boss.oneblow_count_of_skip_condition;
}

static std::string DifficultyOf(const Master::RizuzuzBoss& boss)
{
    // The difficulty is the index into this table: 1 gives the normal name and 3 the very hard
    // one. From 4 on there is no entry, and the text stays empty.
    constexpr eTextId NAMES[] = {eTextId::NONE, eTextId::DIFFICULTY_NORMAL, eTextId::DIFFICULTY_HARD,
                                 eTextId::DIFFICULTY_VERY_HARD};
    return boss.difficulty < std::ssize(NAMES) ? ConstText::Name(NAMES[boss.difficulty]) : "";
}

void RizuzuzBossBattleStartReceiveParam::Apply()
{
    const Master::RizuzuzBoss& boss = SelectedBossRow();
    auto enemy = MakeShared<UnitParameter>(BossUnitData);
    // These checks come before anything is stored in TempData, so an answer that fails here leaves
    // the former stage in place. The lines below read both values without asking again.
    if (!BossUnitData || !enemy->MasterData)
        throw std::runtime_error(Format("nobody knows who the boss {0} is", boss.boss_id));
    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleCategory = eBattleCategory::RIZUZUZ_BOSS_BATTLE;
    // One wave with one enemy: an ordinary boss fights alone, and the lists for background and
    // music therefore have one entry, too.
    stage->CurrentBattleWaves = {{enemy}};
    stage->CurrentBattleBackgrounds = {boss.background_1};
    stage->CurrentBattleBGMSheet = {boss.wave_bgm_sheet_id_1};
    stage->CurrentBattleBGM = {boss.wave_bgm_que_id_1};
    stage->BattleName = enemy->MasterData->UnitName;
    stage->BattleLevel = DifficultyOf(boss);
    stage->BattleTimeLimit = static_cast<float>(LimitTime);
    stage->BattleLogId = BattleLogId;
    stage->Seed = Seed;

    auto temp = TempData::Instance();
    temp->BattleStageData = stage;
    temp->SelectedPartyType = static_cast<int>(ePartyType::RIZUZUZ);
    // The name of the enemy's own row goes first. Without such a row the unit's name, already set
    // as the battle's name, takes its place.
    auto row = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(BossUnitData->Id);
    temp->EnemyUserName = row ? row->name : stage->BattleName;
    SelectedEvent().BossBattleStartReceiveParam = MakeShared<RizuzuzBossBattleStartReceiveParam>(*this);
    // This has to be decided at the start. The finish overwrites life, attempts and counts of the
    // boss, and then it could no longer be told whether this was the deciding battle.
    SelectedEvent().BossSkipReleaseCheckEnable = IsSkipReleaseDue(boss);
}

void RizuzuzBossResult::Credit() const
{
    // Both finish answers come through here, before they touch the boss's record. It changes what
    // the player owns and leaves the boss alone.
    auto user = UserData::Instance();
    user->UpdateUserInventoryByList(eInventoryType::Item, ItemList);
    RizuzuzUtility::UnlockStory(UnlockStoryId);
    RizuzuzUtility::UnlockUnit(UnlockUnit);
    user->PresentInfo->AddPresentCount(AddPresentCount);
    // The three kinds of rewards are kept apart here for showing them, and are handed over
    // together below for the inventory.
    SelectedEvent().BossQuestRewardInfoList = TreasureRewards;
    SelectedEvent().BossFirstRewardInfoList = FirstClearRewards;
    SelectedEvent().BossWinRewardInfoList = QuestRewards;
    user->UpdateCurrencyAndAddInventory(UserGold, {TreasureRewards, FirstClearRewards, QuestRewards});
    // Stays behind the update with ItemList, which brings the new stock of tickets. A stock of 30
    // becomes 25 when the list says 25.
    UpdateBossTickets();
}

static int TotalKills()
{
    // Counts over the bosses of the whole event, so the selected boss's KillNum must already
    // include the new victory when this is called.
    int kills = 0;
    for (const Shared<RizuzuzEventBossStatus>& boss : SelectedEvent().RizuzuzEventBossStatusList)
        kills += boss->KillNum;
    return kills;
}

static void ReserveScenesOfVictory(const RizuzuzEventBossStatus& boss)
{
    // Call this only after KillNum has been raised: one scene depends on the victories over this
    // boss, the other on the sum over the event.
    AddEventTopAdvReserve(EventTopAdvType::BOSS_KILL_NUM, boss.BossId, boss.KillNum);
    AddEventTopAdvReserve(EventTopAdvType::BOSS_KILL_TOTAL, TotalKills());
}

// The first victory over some bosses changes the map.
static void ReserveEffectOnMap(const Master::RizuzuzBoss& boss)
{
    using enum eRizuzuzBossDifficulity;
    using enum RizuzuzDefine::eMapAdditionalEffectCondition;
    // A row applies when both the boss's difficulty and the effect of his area fit. A hard boss in
    // an area whose effect belongs to the normal one marks nothing.
    static constexpr struct {
        eRizuzuzBossDifficulity difficulty;
        RizuzuzDefine::eMapAdditionalEffectCondition effect;
        eSaveType mark;
    } ROWS[] = {{NORMAL, NormalBossFirstKill, eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE},
                {HARD, HardBossFirstKill, eSaveType::HARD_MAP_ADD_EFFECT_RESERVE},
                {VERY_HARD, VeryHardBossFirstKill, eSaveType::HARD_MAP_ADD_EFFECT_RESERVE}};   // they share a map
    // An area that the event doesn't know gives null, and then no row below can match.
    auto area = SelectedEvent().MasterRizuzuzQuestAreaDic.Get(boss.area_id, nullptr);
    for (const auto& row : ROWS)
        if (area && boss.difficulty == static_cast<int>(row.difficulty) &&
            area->additional_effect == static_cast<int>(row.effect))
            SetRizuzuzSave(row.mark);
}

// The newest quest on the boss's side
static void ReturnToMapBeside(const Master::RizuzuzBoss& boss)
{
    RizuzuzTempData& event = SelectedEvent();
    event.SelectedAreaType = boss.difficulty == static_cast<int>(eRizuzuzBossDifficulity::NORMAL)
                                 ? SystemIdDefine::AreaType::RIZUZUZ_NORMAL
                                 : SystemIdDefine::AreaType::RIZUZUZ_HARD;
    // The three values build on each other: the type of area picks the newest quest, and the quest
    // picks the area. Another order would use the quest of the former map.
    event.ViewRizuzuzMapStartId = GetNewQuestId(event.SelectedAreaType);
    event.SelectedAreaId = GetAreaId(event.ViewRizuzuzMapStartId);
}

void RizuzuzBossBattleFinishReceiveParam::Apply()
{
    RizuzuzTempData& event = SelectedEvent();
    event.BossBattleFinishReceiveParam = MakeShared<RizuzuzBossBattleFinishReceiveParam>(*this);
    UnlockQuests(UnlockQuestList);
    RizuzuzUtility::UnlockBosses(UnlockBosses);
    Credit();
    ReservePresents(EventPresentList);
    // The flag comes from the server here. The special battle's answer has no such field, and its
    // Apply goes by the number of presents instead.
    TempData::Instance()->IsSendPresent = UpperLimitFlag;

    RizuzuzEventBossStatus& boss = SelectedBoss();
    if (NextBoss) {
        // The assignment below replaces the whole record, so the id and both marks of unlocking
        // are put aside and written back. Life and counters are taken from the server as they are.
        int isUnlocked = boss.IsUnlocked, isForceUnlocked = boss.IsForceUnlocked, bossId = boss.BossId;
        boss = *NextBoss;
        boss.BossId = bossId;
        boss.IsUnlocked = isUnlocked;
        boss.IsForceUnlocked = isForceUnlocked;
    } else {
        // Without a successor the boss keeps his wounds: if he had 5000 and the battle left 1000,
        // he has 1000 next time. The attempt counts, so IsSkipReleaseDue is false for him from now
        // on.
        boss.Hp = event.BossHp;
        boss.AttackNum++;
    }
    const Master::RizuzuzBoss& row = SelectedBossRow();
    ReturnToMapBeside(row);
    // The way back to the map is set for a lost battle as well. What follows belongs to victories.
    if (ResultType < 1)
        return;
    ReserveScenesOfVictory(boss);
    // KillNum has come with NextBoss by now, so 1 means that this victory was the first.
    if (boss.KillNum == 1)
        ReserveEffectOnMap(row);
}

void RizuzuzBossBattleSkipReceiveParam::Apply()
{
    auto user = UserData::Instance();
    RizuzuzTempData& event = SelectedEvent();
    SkipTicketTempData::CreateInstance()->ParseRandomSearchTask(QuestResultList, {}, 0, CrushRewardList);
    RizuzuzEventBossStatus& boss = SelectedBoss();
    // The answer has no new record of the boss, so the counters are moved here by the number of
    // skips that was chosen. Three skips turn KillNum 0 into 3; life and attempts stay.
    for (int* count : {&boss.AppearNum, &boss.KillNum, &boss.DailyKillCount})
        *count += event.SelectedBossSkipCount;
    user->PresentInfo->AddPresentCount(AddPresentCount);
    TempData::Instance()->IsSendPresent = UpperLimitFlag;

    // Each result gives one list of rewards, those of the battles before those for the victories,
    // and all of them are credited in a single call with the gold.
    List<List<InventoryInfo>> rewards;
    for (const List<QuestResult>* results : {&QuestResultList, &CrushRewardList})
        for (const QuestResult& result : *results)
            rewards.Add(result.RewardList);
    user->UpdateCurrencyAndAddInventory(UserGold, rewards);
    user->UpdateUserInventoryByList(eInventoryType::Item, ItemList);
    UpdateBossTickets();

    // Several victories at once may pass the number of which a scene tells.
    AddEventTopAdvReserve(EventTopAdvType::BOSS_KILL_NUM, [&](const Master::EventTopAdv& scene) {
        // The old count is excluded and the new one included. Going from 0 to 3 victories reserves
        // the scenes for 1, 2 and 3, but not one for 4.
        return scene.value[0] == boss.BossId && event.BeforeSelectedBossKillNum < scene.value[1] &&
               scene.value[1] <= boss.KillNum;
    });
    AddEventTopAdvReserve(EventTopAdvType::BOSS_KILL_TOTAL, [&](const Master::EventTopAdv& scene) {
        return event.BeforeTotalBossKillNum < scene.value[0] && scene.value[0] <= TotalKills();
    });
    // Must stay behind both reservations, since they compare with the counts from before the skip.
    event.SetSelectedBoss(boss.BossId);   // the next short cut counts from here
}

Shared<EventEnemyInfo> RizuzuzUtility::EnemyInfoOf(int mode)
{
    // Needs a start answer that has been stored in the event. The first round with this mode is
    // returned.
    for (const Shared<EventEnemyInfo>& info : SelectedEvent().SpecialBattleStartReceiveParam->EnemyInfo)
        if (info->mode == mode)
            return info;
    return nullptr;
}

// A boss that was defeated comes again with all its life, and the one that was not as it was left.
static void TakeOverLife(const EventEnemyInfo& round, RizuzuzEventBossStatus& boss)
{
    // The boss has another enemy id in each round, so the mode is part of the lookup. If the round
    // doesn't list him, his life stays as it was.
    int enemyId = GetEnemyIdFromBossId(boss.BossId, round.mode);
    for (const EventSpecialEnemyUnit& unit : round.enemyUnit)
        if (unit.unitId == enemyId)
            boss.Hp = unit.hp;
}

void RizuzuzSpecialBattleStartReceiveParam::Apply()
{
    RizuzuzTempData& event = SelectedEvent();
    // Log and reports of an earlier special battle would otherwise be carried into this one, and
    // PlayNextMode would make its first round look like a continuation.
    event.SpecialBattleBattleLog.clear();
    event.SpecialFinishEnemyInfoList.Clear();
    event.PlayNextMode = false;
    event.BossSkipReleaseCheckEnable = false;
    // The answer must be stored before the next line, because EnemyInfoOf searches the stored
    // copy.
    event.SpecialBattleStartReceiveParam = MakeShared<RizuzuzSpecialBattleStartReceiveParam>(*this);
    Shared<EventEnemyInfo> round = EnemyInfoOf(event.CurrentSpecialBattleMode);
    if (!round)
        throw std::runtime_error(Format("the server tells nothing of round {0}", event.CurrentSpecialBattleMode));
    // The battle reads its starting points from here when it doesn't continue a former round.
    if (Shared<SpecialBattleInfo> info = event.TopReceiveParam->SpecialBattleInfo)
        info->EnemyPoint = round->enemyPoint;
    TakeOverLife(*round, SelectedBoss());
}

void RizuzuzSpecialBattleFinishReceiveParam::Apply()
{
    RizuzuzTempData& event = SelectedEvent();
    event.SpecialBattleFinishReceiveParam = MakeShared<RizuzuzSpecialBattleFinishReceiveParam>(*this);
    Credit();
    TempData::Instance()->IsSendPresent = AddPresentCount > 0;
    RizuzuzEventBossStatus& boss = SelectedBoss();
    // This answer brings no successor, so life, attempts and victories are all kept up here. The
    // life of 0 that a victory leaves is replaced at the next start.
    boss.Hp = event.BossHp;
    boss.AttackNum++;
    if (ResultType < 1)
        return;
    // Comes before the scenes are reserved, as they are chosen by the new count.
    boss.KillNum++;
    ReserveScenesOfVictory(boss);
}
