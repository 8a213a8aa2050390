// For tests of what shows which modes run: the tower in January 2035, a clan battle in its last third, a story event in
// March.
#pragma once

inline constexpr const char* SEASONS_OF_2035 =
    "DELETE FROM sekai_schedule; DELETE FROM tower_schedule WHERE tower_schedule_id > 1;"
    "DELETE FROM clan_battle_period WHERE clan_battle_id > 1001;"
    "UPDATE tower_schedule SET start_time = '2035/01/01 00:00:00', end_time = '2035/01/31 23:59:59';"
    "UPDATE clan_battle_schedule SET start_time = '2035/01/20 05:00:00', end_time = '2035/01/28 23:59:59'"
    " WHERE clan_battle_id = 1001; DELETE FROM clan_battle_schedule WHERE clan_battle_id > 1001;"
    "UPDATE clan_battle_period SET start_time = '2035/01/20 05:00:00', end_time = '2035/01/28 23:59:59';"
    "UPDATE rizuzuz_schedule SET teaser_time = '2035/03/01 00:00:00', start_time = '2035/03/05 12:00:00',"
    " end_time = '2035/03/20 23:59:59', close_time = '2035/03/27 23:59:59'";
