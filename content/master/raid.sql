-- The same raid comes back every month. In the last night the results are counted.
WITH RECURSIVE counted(number) AS (SELECT 0 UNION ALL SELECT number + 1 FROM counted WHERE number < 18 * 12 - 1),
months AS (SELECT date('2018-01-01', '+' || number || ' months') AS start,
                  date('2018-01-01', '+' || (number + 1) || ' months') AS next FROM counted)
INSERT INTO sekai_schedule (sekai_id, last_sekai_id, fix_reward_group_id, damage_rank_id, teaser_time, start_time,
                            count_start_time, end_time, end_losstime, result_end)
    SELECT 1, 0, 1, 1, replace(start, '-', '/') || ' 05:00:00', replace(start, '-', '/') || ' 05:00:00',
           replace(date(next, '-3 days'), '-', '/') || ' 00:00:00', replace(date(next, '-1 day'), '-', '/') || ' 23:59:59',
           replace(next, '-', '/') || ' 00:00:00', replace(next, '-', '/') || ' 04:59:59'
    FROM months;

UPDATE sekai_top_data
    SET boss_time_from = '2015/01/01 00:00:00', boss_time_to = '2099/12/31 23:59:59';

-- Each morning brings three tries, and six can be kept. The first row stands for the time before all raids.
WITH RECURSIVE counted(number) AS (SELECT 0 UNION ALL SELECT number + 1 FROM counted
                                   WHERE date('2018-01-01', '+' || number || ' days') < '2036-01-01')
INSERT INTO sekai_add_times_data (id, sekai_id, add_times, add_times_limit, add_times_time)
    SELECT number + 1, 1, iif(number, 3, 0), iif(number, 6, 0),
           replace(date('2018-01-01', '+' || number || ' days'), '-', '/') || ' 05:00:00'
    FROM counted;

-- Its boss fights as the Unwoven does, and changes with each stage. All players together see the same life.
CREATE TEMP TABLE raid_bosses AS
    SELECT column1 AS unit_id, column2 AS strength, column3 AS first, column4 AS second, column5 AS third, column6 AS fourth,
           column7 AS fifth
    FROM (VALUES (300601, 1.0, 1, 1, 1002, 1, 1001), (300701, 1.2, 1, 1002, 1, 1001, 1), (300801, 1.4, 1002, 1, 1001, 1, 1002),
                 (300901, 0.8, 1, 1, 1, 1001, 1));

INSERT INTO unit_enemy_data (unit_id, unit_name, prefab_id, se_type, move_speed, search_area_width, atk_type,
                             normal_atk_cast_time, cutin, comment)
    SELECT raid_bosses.unit_id, unit_name, raid_bosses.unit_id, se_type, move_speed, search_area_width, atk_type,
           normal_atk_cast_time, raid_bosses.unit_id, comment
    FROM raid_bosses JOIN unit_enemy_data AS model ON model.unit_id = 300201;

INSERT INTO unit_skill_data (unit_id, union_burst, main_skill_1, main_skill_2)
    SELECT raid_bosses.unit_id, union_burst, main_skill_1, main_skill_2
    FROM raid_bosses JOIN unit_skill_data AS model ON model.unit_id = 300201;

INSERT INTO unit_attack_pattern (pattern_id, unit_id, loop_start, loop_end, atk_pattern_1, atk_pattern_2, atk_pattern_3,
                                 atk_pattern_4, atk_pattern_5)
    SELECT unit_id * 100 + 1, unit_id, 1, 5, first, second, third, fourth, fifth FROM raid_bosses;

INSERT INTO sekai_enemy_parameter (sekai_enemy_id, unit_id, name, level, rarity, promotion_level, hp, atk, magic_str, def,
                                   magic_def, physical_critical, magic_critical, union_burst_level, main_skill_lv_1,
                                   main_skill_lv_2, resist_status_id, energy_recovery_rate)
    SELECT 80000000 + raid_bosses.unit_id / 100 * 1000 + level, raid_bosses.unit_id, name, level, rarity, promotion_level,
           '300000000000', atk, CAST(magic_str * strength AS INTEGER), def, magic_def, physical_critical, magic_critical,
           union_burst_level, main_skill_lv_1, main_skill_lv_2, resist_status_id, energy_recovery_rate
    FROM raid_bosses JOIN enemy_parameter AS model ON model.enemy_id = 3002020;

-- `./play --set battle=FILE` can try them out like all others.
INSERT INTO enemy_parameter (enemy_id, unit_id, name, level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
                             physical_critical, magic_critical, union_burst_level, main_skill_lv_1, main_skill_lv_2,
                             resist_status_id, energy_recovery_rate)
    SELECT raid_bosses.unit_id / 100 * 1000 + level, raid_bosses.unit_id, name, level, rarity, promotion_level, hp, atk,
           magic_str, def, magic_def, physical_critical, magic_critical, union_burst_level, main_skill_lv_1,
           main_skill_lv_2, resist_status_id, energy_recovery_rate
    FROM raid_bosses JOIN enemy_parameter AS model ON model.enemy_id = 3002060;
