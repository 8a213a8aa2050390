/*
 * Binds the four co-op quest requests to their records and carries each answer into the shared
 * state: CoopTempData with its CoopBattle, and the BattleStage the battle is built from. A start
 * or a resume makes both the battle and the stage anew, while a wave's end updates the ones in
 * place. In each case the CoopBattle has to be parsed first, because updateWaveInfo reads its
 * waves and enemies from there. An answer that ends the quest leaves the waves alone and books
 * rewards, gold, damage ranking and presents instead.
 */
#include "modes/coop/session/CoopQuestRequests.h"

#include "data/BattleStage.h"
#include "data/CurrencyRecords.h"
#include "data/UnitParameter.h"
#include "data/eCurrencyId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "modes/coop/session/CoopTempData.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"
#include "rules/UnitDamageInfo.h"

FIELDS(CoopStartPostParam, lobbyId, useTicket)
FIELDS(CoopStartReceiveParam, Seed, MemberUnitList, WaveInfo, EnemyList, BattleLogId)
FIELDS(CoopWaveFinishPostParam, lobbyId, wave, unitList, enemyList, unitDamageList, supportSkillGaugeList, remainTime)
FIELDS(CoopWaveResultPostParam, lobbyId)
FIELDS(CoopWaveResultReceiveParam, Optional(MemberBattleStatus), Optional(WaveInfo), Optional(BattleLogId), DecideType,
       Optional(QuestReward), Optional(UserGold), Optional(DamageRanking), Optional(AddPresentCount))
FIELDS(CoopResumePostParam, lobbyId)
FIELDS(CoopResumeReceiveParam, Seed, MemberBattleStatus, WaveInfo, MemberUnitList, EnemyList, ClearedQuest, AcceptWave,
       AcceptBattleUser, LobbyFiniteState)

DEFINE_API(CoopStart)
DEFINE_API(CoopWaveFinish)
DEFINE_API(CoopWaveResult)
DEFINE_API(CoopResume)

static CoopTempData& Coop() { return *CoopTempData::CreateInstance(); }
// Valid only once a stage exists; BeginStage makes a new one, so a reference from before it no
// longer leads to the current stage.
static BattleStage& Stage() { return *TempData::Instance()->BattleStageData; }

// Waves name their enemies by unit id only. The first match is taken, so two enemies with the same
// id share one UnitParameter; an unknown id gives null.
static Shared<UnitParameter> FindEnemy(int unitId)
{
    for (const Shared<UnitParameter>& enemy : Coop().CoopBattle->VsUserUnit)
        if (enemy->UniqueData->Id == unitId)
            return enemy;
    return nullptr;
}

// The waves that are still to be won become the battle's. Answers the first one's number, from 1; 0: there is none.
static int updateWaveInfo()
{
    const List<CoopWaveInfo>& waves = Coop().CoopBattle->WaveInfo;
    Stage().CurrentBattleWaves.Clear();
    Stage().CurrentCoopUnit.Clear();
    int first = 0;
    for (int wave = 0; wave < waves.Count(); wave++) {
        if (waves[wave].Cleared)
            continue;
        // Keeps the first open wave: with the waves won, open, open it becomes 2 and stays 2.
        first = first ? first : wave + 1;
        List<Shared<CoopWaveEnemyData>> enemies;
        List<Shared<UnitParameter>> units;
        for (const CoopWaveEnemyData& enemy : waves[wave].EnemyList) {
            enemies.Add(MakeShared<CoopWaveEnemyData>(enemy));
            // A null is added too, so that both lists keep the same positions.
            units.Add(FindEnemy(enemy.UnitId));
        }
        // Won waves leave no gap: if wave 1 is won, entry 0 holds wave 2.
        Stage().CurrentCoopUnit.Add(enemies);
        Stage().CurrentBattleWaves.Add(units);
    }
    Stage().NumStartWave = first;
    Stage().NumEndWave = waves.Count();
    if (first == 0)
        Coop().AcceptResumeWave = waves.Count();
    return first;
}

// Needs a parsed CoopBattle for the seed. If the master data doesn't know the quest, background,
// music, name and time limit keep the new stage's defaults.
static void BeginStage(int battleLogId)
{
    TempData::Instance()->BattleStageData = MakeShared<BattleStage>();
    BattleStage& stage = Stage();
    stage.BattleLogId = battleLogId;
    stage.CurrentBattleCategory = eBattleCategory::COOP;
    stage.Seed = Coop().CoopBattle->Seed;
    if (auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(Coop().QuestId)) {
        stage.CurrentBattleBackgrounds = quest->Background;
        stage.CurrentBattleBGM = quest->Bgm;
        stage.CurrentBattleBGMSheet = quest->BgmSheetName;
        stage.BattleName = quest->quest_name;
        stage.BattleTimeLimit = static_cast<float>(quest->limit_time);
    }
}

static void UpdateSupportGauges(const List<CoopMemberBattleStatus>& members)
{
    for (const CoopMemberBattleStatus& member : members)
        Coop().UpdateSupportGauge(member.ViewerId, member.SupportSkillGauge);
}

void CoopStartReceiveParam::Apply()
{
    // Parse, then stage, then waves: BeginStage takes the seed from the battle, and updateWaveInfo
    // writes into the new stage.
    Coop().CoopBattle = MakeShared<CoopBattle>();
    Coop().CoopBattle->ParseCoopQuestStartTask(*this);
    BeginStage(BattleLogId);
    updateWaveInfo();
}

// The stage stays, but its waves are built again: one that is lost comes first once more, with the
// enemies' HP as the server now tells it, and one that is won drops out.
static void applyWaveResultParam(const CoopWaveResultReceiveParam& result)
{
    Coop().CoopBattle->ParseWaveFinishTask(result.WaveInfo, result.MemberBattleStatus);
    Stage().BattleLogId = result.BattleLogId;
    updateWaveInfo();
    UpdateSupportGauges(result.MemberBattleStatus);
}

// The server has stored them; it doesn't tell of them.
static List<InventoryInfo> createFirstRewardList(int questId)
{
    auto quest = MasterDataManager::Instance()->masterCooperationQuestData->Get(questId);
    return quest ? QuestUtility::FetchQuestRewardDataList(quest->clear_reward_group_id) : List<InventoryInfo>();
}

static void applyQuestResultParam(const CoopWaveResultReceiveParam& result)
{
    auto temp = TempData::Instance();
    auto user = UserData::Instance();
    temp->BeforeUnitParameters.Clear();
    // Has to be read before UpdateCurrencyAndAddInventory below changes the gold.
    temp->BeforeRupee = static_cast<int>(user->TotalGold());
    int gold = Stage().CurrentBattleGold;
    int goldId = static_cast<int>(eCurrencyId::GoldIdFree);
    List<InventoryInfo> others{
        {.Id = goldId, .Type = eInventoryType::Gold, .Count = gold, .Received = gold, .Stock = 0}};
    // Without a quest id neither the cleared flag nor the first rewards are touched.
    if (Coop().QuestId > 0) {
        temp->IsAlreadyCleared = Coop().ClearedQuestIdList.Contains(Coop().QuestId);
        if (!temp->IsAlreadyCleared)
            others.AddRange(createFirstRewardList(Coop().QuestId));
    }
    // This list holds only what the server has told. The battle's gold and the first rewards reach
    // the inventory through the second list.
    Coop().RewardInfoList = OrganizeRewardList(result.QuestReward);
    user->UpdateCurrencyAndAddInventory(result.UserGold, {Coop().RewardInfoList, others});
    temp->UnitDamageInfoList = result.DamageRanking;
    user->PresentInfo->AddPresentCount(result.AddPresentCount);
    temp->IsSendPresent = result.AddPresentCount > 0;
}

// Who hasn't reported a lost quest himself learns no more than that.
void CoopWaveResultReceiveParam::Apply()
{
    // A lost quest ends in the default branch, as does an unknown decision: nothing is stored.
    switch (static_cast<eCoopDecideType>(DecideType)) {
    case eCoopDecideType::WAVE_LOSE:
    case eCoopDecideType::WAVE_WIN:
        return applyWaveResultParam(*this);
    case eCoopDecideType::QUEST_WIN:
        return applyQuestResultParam(*this);
    default:
        return;
    }
}

void CoopWaveFinishReceiveParam::Apply()
{
    // The admin's own report is the one case where a lost quest is booked like a won one; the
    // other decisions go the common way.
    if (static_cast<eCoopDecideType>(DecideType) == eCoopDecideType::QUEST_LOSE)
        applyQuestResultParam(*this);
    else
        CoopWaveResultReceiveParam::Apply();
}

// What others have told of a battle is worth something only as long as the same one runs.
void CoopResumeReceiveParam::Apply()
{
    // Without units there is no battle to build, so whatever is stored stays as it is.
    if (MemberUnitList.IsEmpty())
        return;
    CoopTempData& coop = Coop();
    coop.CoopBattle = MakeShared<CoopBattle>();
    coop.CoopBattle->ParseQuestResumeTask(*this);
    // The answer to a resume carries no battle log id.
    BeginStage(0);
    coop.AcceptResumeWave = updateWaveInfo();
    // Gauges are made anew before the server's values are written into them.
    coop.CreateSupportGaugeDictionary();
    UpdateSupportGauges(MemberBattleStatus);
    coop.ClearedQuestIdList = ClearedQuest;
    coop.UpdateAliveness();
    // All three have to agree: the lobby is in a wave, it is the first open one, and the same
    // player has his turn. AcceptResumeWave and PlayingViewerId must be up to date by now.
    // Otherwise the frame and the bursts belong to another battle and are dropped.
    bool isSameBattle = static_cast<eCoopLobbyFiniteState>(LobbyFiniteState) == eCoopLobbyFiniteState::ON_WAVE &&
                        AcceptWave == coop.AcceptResumeWave && AcceptBattleUser == coop.CoopBattle->PlayingViewerId;
    if (!isSameBattle) {
        coop.ResumeFrame = 0;
        coop.CoopSkillHistoryRecordList.Clear();
    }
}
