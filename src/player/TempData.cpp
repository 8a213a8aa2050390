/*
 * Holds the passing state of a session: damage records of a battle, the setup of the next arena
 * battle and the latest notices. CreateDamageData fills the lists of the running battle, while the
 * history lists are read by wave. Notices that arrive later enter through UpdateNotification,
 * which queues donations and then hands over to InitNotification for the inventory, invitations
 * and missions.
 */
#include "player/TempData.h"

#include "core/util/XorShift128Random.h"
#include "data/ArenaParameters.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "player/Notification.h"
#include "player/PlayerEvents.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"

TempData::TempData() = default;
TempData::~TempData() = default;

Shared<TempData> TempData::DeleteInstanceAndCreateInstance()
{
    // Read before the old instance goes; without an instance it is false.
    bool wasHomeAsked = Instance() && Instance()->IsExecHomeApiFromAppStartup;
    DeleteInstance();
    CreateInstance()->IsExecHomeApiFromAppStartup = wasHomeAsked;
    return Instance();
}

void TempData::InitXorShiftRandom(int seed)
{
    // The seed sets one of the four words. The others are fixed and not zero, so even seed 0 gives
    // a usable sequence, and equal seeds give equal ones.
    XorShiftRandom = MakeShared<XorShift128Random>(static_cast<uint32_t>(seed), 362436069u, 521288629u, 88675123u);
}

Shared<UnitDamageInfo> TempData::CreateDamageData(int unitId, int viewerId, int rarity, bool isEnemy, int enemyColorId)
{
    auto damage = MakeShared<UnitDamageInfo>();
    damage->unitId = unitId;
    damage->viewerId = viewerId;
    damage->rarity = rarity;
    if (isEnemy) {
        EnemyDamageInfoList.Add(damage);
        EnemyColorIdList.Add(enemyColorId);
    } else
        UnitDamageInfoList.Add(damage);
    // The list holds the same object, so what the caller adds to it later shows there too.
    return damage;
}

void TempData::ArenaBattleWaveStart(int battleCount)
{
    constexpr int BACKGROUND = 100002;
    constexpr float TIME_LIMIT = 90;
    GrandArenaParameters& arena = *UserData::Instance()->GrandArenaParameters;
    for (const Shared<ArenaWaveInfo>& wave : arena.WaveInfoList) {
        if (wave->WaveNum != battleCount)
            continue;
        // Battles count from 1: battle 1 gives GRAND_ARENA_1 itself, battle 3 the value two above
        // it.
        SelectedPartyType = static_cast<int>(ePartyType::GRAND_ARENA_1) + battleCount - 1;
        arena.Seed = BattleStageData->Seed = wave->Seed;
        BattleStageData->BattleLogId = wave->BattleLogId;
        BattleStageData->CurrentBattleId = 0;
        BattleStageData->CurrentBattleBackgrounds = {BACKGROUND};
        BattleStageData->CurrentBattleCategory = eBattleCategory::GRAND_ARENA;
        BattleStageData->BattleTimeLimit = TIME_LIMIT;
        BattleStageData->CurrentContinuousUnit.Clear();
        BattleStageData->CurrentBattleReward.Clear();
        List<Shared<UnitParameter>> opponents;
        for (const Shared<UnitData>& unit : wave->VsUserArenaDeck)
            opponents.Add(MakeShared<UnitParameter>(unit));
        BattleStageData->CurrentBattleWaves = {opponents};
        return;
    }
    // Reached before anything was changed, so the previous setup still stands.
    throw std::out_of_range("the fight has no battle " + std::to_string(battleCount));
}

List<Shared<UnitDamageInfo>> TempData::GetGrandArenaWaveDamageInfo(int waveIndex) const
{
    // A copy, so that adding the enemies leaves the history as it was. waveIndex counts from 0.
    List<Shared<UnitDamageInfo>> damages = UnitDamageHistoryList[waveIndex];
    damages.AddRange(EnemyDamageHistoryList[waveIndex]);
    return damages;
}

int TempData::GrandArenaWinCount() const
{
    int count = 0;
    for (eBattleResult result : GrandArenaResult)
        count += result == eBattleResult::WIN;
    return count;
}

void TempData::InitNotification(const Shared<Notification>& notification)
{
    if (notification && notification->EquipDonation)
        UserData::Instance()->UpdateUserInventoryByList(eInventoryType::Equip, notification->EquipDonation->EquipList);
    // An invitation that comes again is listed once.
    auto invitation = notification ? notification->Cooperation : nullptr;
    // Compares with the notice before, so it must come before TempCoopNotification is replaced:
    // lobby 7 twice running adds one entry, 7 and then 8 add two.
    if (invitation && (!TempCoopNotification || TempCoopNotification->LobbyId != invitation->LobbyId))
        CoopNotificationList.Add(*invitation);
    TempCoopNotification = invitation;
    // The first load comes before the master data. What it would tell, the list of missions tells, too.
    if (notification && !notification->Mission.IsEmpty() && MasterDataManager::Instance()->IsSetupFinished())
        PlayerEvents::OnMissionNotice(notification->Mission);
}

void TempData::UpdateNotification(const Shared<Notification>& notification)
{
    if (notification && notification->EquipDonation) {
        EquipDonateNotificationList.Add(notification->EquipDonation);
        // A donation without a Request is queued too, but leaves SelfEquipRequests alone.
        if (notification->EquipDonation->Request) {
            SelfEquipRequests = notification->EquipDonation->Request;
            NotReceivedEquipDonation = true;
        }
    }
    InitNotification(notification);
}
