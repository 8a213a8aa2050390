/*
 * Lists the fields of three settings records for the field system. Named gives the key under which
 * a member's data stands, such as "quest" for QuestSetting, where the member's own name isn't
 * used. Optional wraps the members that may be missing, so a new setting that some data lacks
 * belongs in it too.
 */
#include "player/InitSettingParameter.h"

#include "data/ArenaRecords.h"
#include "data/BattleLogType.h"
#include "data/ClanBattleRecords.h"
#include "data/ClanRecords.h"
#include "data/CoopRecords.h"
#include "data/CurrencyRecords.h"
#include "data/DungeonRecords.h"
#include "data/HomeRecords.h"
#include "data/QuestRecords.h"
#include "data/RoomRecords.h"
#include "data/TowerRecords.h"
#include "rules/EquipSettings.h"
#include "rules/GachaRecords.h"

// Both members are Optional, so this record may come with one of them or neither.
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
