-- After the first one, a season of the tower lasts three months. Each builds another area, until the enemies can't grow any
-- more. What the later ones begin with is still to be written.
WITH seasons AS (
    SELECT level + 1 AS id, date('2018-04-20', '+' || (3 * steps) || ' months') AS start,
           date('2018-04-20', '+' || (3 * level) || ' months') AS next
    FROM levels WHERE level <= 18 * 4)
INSERT INTO tower_schedule (tower_schedule_id, max_tower_area_id, opening_story_id, count_start_time, recovery_disable_time,
                            start_time, end_time)
    SELECT id, min(id + 2, (SELECT max(tower_area_id) FROM tower_area_data)), 7000000 + 1000 * id,
           replace(date(next, '-7 days'), '-', '/') || ' 05:00:00', replace(date(next, '-1 day'), '-', '/') || ' 04:59:59',
           replace(start, '-', '/') || ' 05:00:00', replace(next, '-', '/') || ' 04:59:59'
    FROM seasons;

-- The tower, floor by floor, up to the highest area. Each has one wave of those whom the quests know; they are a little
-- stronger with each floor, and endure more. Every tenth floor belongs to a boss.
CREATE TEMP TABLE floors AS
    SELECT level AS floor, (level + 9) / 10 AS area, level % 10 = 0 AS is_boss, level % 5 = 3 AS has_extra,
           71001000 + level AS quest_id, 71101000 + level AS ex_quest_id
    FROM levels WHERE level <= (SELECT max(max_floor_num) FROM tower_area_data);

INSERT INTO tower_enemy_parameter (enemy_id, unit_id, name, level, rarity, promotion_level, hp, atk, magic_str, def,
                                   magic_def, physical_critical, magic_critical, union_burst_level, main_skill_lv_1,
                                   main_skill_lv_2, resist_status_id, energy_recovery_rate)
    SELECT enemy_id + 70000000, unit_id, name, level, rarity, promotion_level,
           CAST(iif(unit_id / 100000 = 3, 2.5, 6) * hp AS INTEGER), atk, magic_str, def, magic_def,
           physical_critical, magic_critical, union_burst_level, main_skill_lv_1, main_skill_lv_2, resist_status_id,
           energy_recovery_rate
    FROM enemy_parameter WHERE level BETWEEN 8 AND 100;

-- Nobody meets the same three twice in a row. From the second area on there are four, from the fourth on five.
WITH waves AS (
    SELECT quest_id, floor, is_boss, 8 + floor AS level FROM floors UNION ALL
    SELECT ex_quest_id, floor + 4, 1, min(14 + floor, 100) FROM floors WHERE has_extra),
members AS (
    SELECT quest_id, floor, is_boss, 72000000 + level AS kind, 73001000 + 1000 * (floor / 10 % 2) + level AS boss,
           1 + floor * 3 % 10 AS first, 1 + (floor * 7 + 4) % 10 AS second, 1 + (floor + 2) % 10 AS third
    FROM waves)
INSERT INTO tower_wave_group_data (id, wave_group_id, odds, enemy_id_1, enemy_id_2, enemy_id_3, enemy_id_4, enemy_id_5)
    SELECT quest_id, quest_id, 100, iif(is_boss, boss, kind + 1000 * first), kind + 1000 * second, kind + 1000 * third,
           iif(floor > 10, kind + 1000 * first, 0), iif(floor > 30, kind + 1000 * second, 0)
    FROM members;

-- The second floor belongs to hard heads. There, and ten floors higher, the bell is in a hurry: whoever comes learns what it
-- costs when the time is up.
UPDATE tower_wave_group_data SET enemy_id_1 = 72005010, enemy_id_2 = 72005010, enemy_id_3 = 72005010 WHERE id = 71001002;

-- Gold on each floor, and sweets, thread or scouting notes in turn. A boss has jewels.
INSERT INTO tower_quest_fix_reward_group (fix_reward_group_id, treasure_type_1, reward_type_1, reward_id_1, reward_num_1,
                                          treasure_type_2, reward_type_2, reward_id_2, reward_num_2)
    SELECT quest_id, 1, 12, 94002, 3000 + 200 * floor,
           iif(is_boss, 6, 2), iif(is_boss, 8, 2),
           CASE WHEN is_boss THEN 91002 WHEN floor % 3 = 0 THEN 20002 WHEN floor % 3 = 1 THEN 22002 ELSE 23001 END,
           iif(is_boss, 100, 3 + floor / 5)
    FROM floors UNION ALL
    SELECT ex_quest_id, 3, 8, 91002, 30, 2, 2, 20002, 5 FROM floors WHERE has_extra;

-- Stone, music and what stands around the battle change with the area.
CREATE TEMP TABLE rooms AS
    SELECT floor, area, 11000 + CASE area % 4 WHEN 1 THEN 1 WHEN 2 THEN 2 WHEN 3 THEN 18 ELSE 19 END AS background,
           iif(is_boss, 'bgm_M12', CASE area % 4 WHEN 1 THEN 'bgm_M06' WHEN 2 THEN 'bgm_M08' WHEN 3 THEN 'bgm_M09' ELSE 'bgm_M10' END)
               AS music
    FROM floors;

INSERT INTO tower_quest_data (tower_quest_id, tower_area_id, floor_num, floor_image_type, floor_image_add_type,
                              open_tower_ex_quest_id, boss_floor_flg, limit_time, clp_flag, recovery_hp_rate,
                              recovery_tp_rate, start_tp_rate, fix_reward_group_id, odds_group_id, chest_id, background,
                              wave_group_id, wave_bgm)
    SELECT quest_id, area, floor, area, CASE WHEN is_boss THEN 3 WHEN floor % 5 = 0 THEN 1 WHEN floor % 7 = 0 THEN 2 ELSE 0 END,
           iif(has_extra, ex_quest_id, 0), is_boss, iif(floor % 10 = 2, 25, 90), 1, 10, 100, 300, quest_id, 1, 1 + is_boss, background, quest_id, music
    FROM floors JOIN rooms USING (floor, area);

INSERT INTO tower_ex_quest_data (tower_ex_quest_id, tower_area_id, floor_num, limit_time, clp_flag, fix_reward_group_id,
                                 chest_id, background, wave_group_id, wave_bgm)
    SELECT ex_quest_id, area, floor, 90, 1, ex_quest_id, 2, background, ex_quest_id, 'bgm_M07'
    FROM floors JOIN rooms USING (floor, area) WHERE has_extra;

-- Furniture waits on some landings.
WITH landings (floor, furniture) AS (VALUES (5, 1104), (10, 1105), (30, 1103))
UPDATE tower_quest_data SET additional_reward_type = 1, additional_reward_id = furniture FROM landings WHERE floor = floor_num;

-- What the panel of a floor shows: its rewards, and its enemies side by side.
CREATE TEMP TABLE standing (count, size, first, second, third, fourth, fifth);
INSERT INTO standing
    VALUES (3, 1, -220, 0, 220, 0, 0), (4, 0.95, -252, -84, 84, 252, 0), (5, 0.9, -264, -132, 0, 132, 264);

UPDATE tower_quest_data
    SET reward_image_1 = reward_id_1, reward_count_1 = reward_num_1, reward_image_2 = reward_id_2,
        reward_count_2 = reward_num_2,
        enemy_position_x_1 = standing.first, enemy_position_x_2 = standing.second, enemy_position_x_3 = standing.third,
        enemy_position_x_4 = standing.fourth, enemy_position_x_5 = standing.fifth,
        enemy_size_1 = standing.size, enemy_size_2 = standing.size, enemy_size_3 = standing.size, enemy_size_4 = standing.size,
        enemy_size_5 = standing.size
    FROM tower_quest_fix_reward_group AS rewards, tower_wave_group_data AS wave, standing
    WHERE rewards.fix_reward_group_id = tower_quest_data.fix_reward_group_id AND wave.wave_group_id = tower_quest_data.wave_group_id
      AND standing.count = 3 + (wave.enemy_id_4 > 0) + (wave.enemy_id_5 > 0);
UPDATE tower_quest_data SET enemy_size_1 = 0.68 WHERE boss_floor_flg = 1;   -- or it would fill the picture


UPDATE tower_ex_quest_data
    SET reward_image_1 = reward_id_1, reward_count_1 = reward_num_1, reward_image_2 = reward_id_2,
        reward_count_2 = reward_num_2,
        enemy_position_x_1 = standing.first, enemy_position_x_2 = standing.second, enemy_position_x_3 = standing.third,
        enemy_position_x_4 = standing.fourth, enemy_position_x_5 = standing.fifth,
        enemy_size_1 = standing.size, enemy_size_2 = standing.size, enemy_size_3 = standing.size, enemy_size_4 = standing.size,
        enemy_size_5 = standing.size
    FROM tower_quest_fix_reward_group AS rewards, tower_wave_group_data AS wave, standing
    WHERE rewards.fix_reward_group_id = tower_ex_quest_data.fix_reward_group_id AND wave.wave_group_id = tower_ex_quest_data.wave_group_id
      AND standing.count = 3 + (wave.enemy_id_4 > 0) + (wave.enemy_id_5 > 0);
