/*
 * Finds the stretch of laps that a lap lies in and reads from it the phase, the boss's aura and
 * the lap that opens rehearsals. Most questions go through GetMapData; GetNowPhase searches by
 * itself, because it treats the endless stretch differently. Whatever is called current rests on
 * the top info in ClanBattleTempData, so the server's answer has to be stored there first.
 */
#include "modes/clan_battle/ClanBattleMap.h"

#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/clan_battle/MasterClanBattleMapData.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "resource/ResourceManager.h"

using Master::ClanBattleMapData;

static bool IsEndless(const ClanBattleMapData& stretch)
{
    // Callers must ask this besides comparing with lap_num_to: as a plain upper bound, -1 would
    // shut out every real lap.
    return stretch.lap_num_to == ClanBattleDefine::LIMITLESS_VALUE;
}

static MasterRows<ClanBattleMapData> MapOf(int clanBattleId)
{
    return MasterDataManager::Instance()->masterClanBattleMapData->GetListWithClanBattleId(clanBattleId);
}

static const ClanBattleTopInfo& TopInfo() { return ClanBattleTempData::Instance()->ClanBattleTopInfo; }

Ref<const ClanBattleMapData> ClanBattleUtil::GetMapData(int clanBattleId, int lapNum)
{
    // The first row that fits wins, and both ends of a stretch belong to it.
    for (auto stretch : MapOf(clanBattleId))
        if (stretch->lap_num_from <= lapNum && (lapNum <= stretch->lap_num_to || IsEndless(*stretch)))
            return stretch;
    return {};
}

Ref<const ClanBattleMapData> ClanBattleUtil::GetCurrentMapData()
{
    return GetMapData(TopInfo().ClanBattleId, TopInfo().LapNum);
}

MasterRows<Master::ClanBattleBossGroup> ClanBattleUtil::GetBossGroupList(int bossGroupId)
{
    return MasterDataManager::Instance()->masterClanBattleBossGroup->GetListWithClanBattleBossGroupIdOrderByOrderNumAsc(
        bossGroupId);
}

int ClanBattleUtil::GetCurrentOrderNum()
{
    // The order of the list decides which boss is first, not the order numbers.
    for (const Shared<BossInfo>& boss : TopInfo().BossInfo)
        if (boss->CurrentHp > 0)
            return boss->OrderNum;
    return 1;
}

// The endless stretch counts from the first lap on here: the table lists it last.
int ClanBattleUtil::GetNowPhase(int clanBattleId, int lapNum)
{
    // With stretches of 1 to 3, 4 to 10 and 11 to -1, lap 2 stops at the first row, while lap 0
    // passes the first two and takes the phase of the last.
    for (auto stretch : MapOf(clanBattleId))
        if (IsEndless(*stretch) || (stretch->lap_num_from <= lapNum && lapNum <= stretch->lap_num_to))
            return stretch->phase;
    return 1;
}

eColor ClanBattleUtil::GetClanBattleBossPhaseOutlineColor(int phase)
{
    using enum eColor;
    static constexpr eColor COLORS[] = {OUTLINE_CLAN_BATTLE_PHASE_1, OUTLINE_CLAN_BATTLE_PHASE_2,
                                        OUTLINE_CLAN_BATTLE_PHASE_3, OUTLINE_CLAN_BATTLE_PHASE_4};
    // Phases count from 1, so phase 1 takes COLORS[0] and phase 4 the last one. Others, such as 0
    // or 5, get the color of the total.
    return 1 <= phase && phase <= int(std::size(COLORS)) ? COLORS[phase - 1] : OUTLINE_CLAN_BATTLE_PHASE_TOTAL;
}

Ref<Texture> ClanBattleUtil::LoadBossPicture(int clanBattleId, int enemyId)
{
    auto master = MasterDataManager::Instance();
    auto season = master->masterClanBattleSchedule->Get(clanBattleId);
    auto boss = master->masterEnemyParameter->GetFromAllKind(enemyId);
    // The season gives one half of the picture's key and the enemy's unit the other, so without
    // either row there is none.
    return season && boss
               ? ResourceManager::Instance()->LoadIconBossReportImmediately(season->resource_id, boss->unit_id)
               : nullptr;
}

bool ClanBattleUtil::CheckIsFirstLevel(int clanBattleId, int lapNum)
{
    // A lap is on the first level when no stretch of the season has a lower phase than its own. A
    // lap without a stretch never is; the last line says so even for a season without rows, where
    // the loop doesn't run.
    auto current = GetMapData(clanBattleId, lapNum);
    for (auto stretch : MapOf(clanBattleId))
        if (!current || stretch->phase < current->phase)
            return false;
    return bool(current);
}

int ClanBattleUtil::CalcCurrentRehearsalOpenLap()
{
    auto stretch = GetCurrentMapData();
    // Without a stretch the bound is the largest int, which keeps it out of reach.
    return stretch ? stretch->rsl_unlock_lap : std::numeric_limits<int>::max();
}

ClanBattleDefine::eClanAuraEffectType ClanBattleUtil::GetCurrentEventBossDifficulity(int clanBattleId, int lapNum)
{
    auto stretch = GetMapData(clanBattleId, lapNum);
    // Without a stretch this is 0, which is neither NORMAL (1) nor HARD (2).
    return static_cast<ClanBattleDefine::eClanAuraEffectType>(stretch ? stretch->aura_effect : 0);
}
