/*
 * Tells by which names the player's settings are found in the data that brings them. Named gives a
 * field a key that differs from its own name, as with equipment_enhance for EquipStr, and Optional
 * marks what may be absent, so whoever reads such a setting has to expect that it isn't there.
 */
#include "data/player/InitSettingParameter.h"

#include "battle/BattleLogType.h"
#include "data/player/CurrencyRecords.h"
#include "modes/arena/ArenaRecords.h"
#include "modes/clan_battle/ClanBattleRecords.h"
#include "modes/coop/CoopRecords.h"
#include "modes/dungeon/DungeonRecords.h"
#include "modes/quest/QuestRecords.h"
#include "modes/tower/TowerRecords.h"
#include "outgame/clan/ClanRecords.h"
#include "outgame/gacha/GachaRecords.h"
#include "outgame/home/HomeRecords.h"
#include "room/core/RoomRecords.h"
#include "unit/EquipSettings.h"

// Each time is wrapped in Optional for itself, so one may come without the other; code that reads
// a CartoonSetting can't count on both.
FIELDS(CartoonSetting, Optional(OpenTimeSp), Optional(OpenTimeDmm))
FIELDS(SendApi, Notice, Home)
FIELDS(InitSettingParameter, Named("equipment_enhance", EquipStr), Named("quest", QuestSetting),
       Named("dungeon", DungeonSetting), Arena, GrandArena, Limit, Named("clan", ClanSetting),
       Optional(Named("clan_battle", ClanBattleSetting)), Named("room", RoomSetting),
       Optional(Named("tower", TowerSetting)), Named("recover_challenge_count", RecoverChallengeCountSetting),
       Named("cooperation", CoopSetting), SendApi, Optional(BattleLogType),
       Optional(Named("normal_gacha", NormalGachaSetting)),
       Optional(Named("rizuzuz_recover_challenge_count", RizuzuzRecoverChallengeCountSetting)),
       Optional(Named("cartoon", CartoonSetting)), Optional(Acctime),
       Optional(Named("unique_equip", UniqueEquipSetting)), Optional(EquipRecoverChallengeCount),
       Optional(Named("unread_story_notice", UnreadStoryNoticeSetting)), Optional(MaxBossBattleSkipNum),
       Optional(MaxGachaCount))
