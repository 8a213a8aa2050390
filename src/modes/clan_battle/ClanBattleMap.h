// Which bosses the clan meets on a lap, and how strong they are there.
#pragma once

#include "data/master/table/MasterTable.h"
#include "modes/clan_battle/ClanBattleDefine.h"

namespace Master {
struct ClanBattleBossGroup;
struct ClanBattleMapData;
}
class Texture;
enum class eColor : int;

namespace ClanBattleUtil {

// The stretch of laps that this one belongs to, or none. The current one is that of the clan's lap.
Ref<const Master::ClanBattleMapData> GetMapData(int clanBattleId, int lapNum);
Ref<const Master::ClanBattleMapData> GetCurrentMapData();

MasterRows<Master::ClanBattleBossGroup> GetBossGroupList(int bossGroupId);   // by their order
int GetCurrentOrderNum();   // of the first boss that stands; 1 when all have fallen

int GetNowPhase(int clanBattleId, int lapNum);
eColor GetClanBattleBossPhaseOutlineColor(int phase);
Ref<Texture> LoadBossPicture(int clanBattleId, int enemyId);   // a small one, or none
bool CheckIsFirstLevel(int clanBattleId, int lapNum);   // as weak as they ever are
int CalcCurrentRehearsalOpenLap();                      // from which on every boss can be rehearsed
ClanBattleDefine::eClanAuraEffectType GetCurrentEventBossDifficulity(int clanBattleId, int lapNum);

}
