-- What follows from the lines in enemies.txt and quests.txt.

UPDATE unit_enemy_data
    SET prefab_id = unit_id, cutin = unit_id, move_speed = 450,
        normal_atk_cast_time = round(2.2 + search_area_width / 1500.0, 2);

-- Enemies have one skill, bosses a union burst and two.
INSERT INTO unit_skill_data (unit_id, union_burst, main_skill_1, main_skill_2, sp_skill_1)
    SELECT unit_id, iif(is_boss, first, 0), first + 1, iif(is_boss, first + 2, 0), coalesce(skill_id, 0)
    FROM (SELECT unit_id, unit_id / 100 * 1000 + 1 AS first, unit_id / 100000 = 3 AS is_boss FROM unit_enemy_data)
    LEFT JOIN skill_data ON skill_id = first + 300;

-- Each of them at each level: 2001003 is character 2001 at level 3.
-- Who stands farther back endures less and hits harder. A boss stands for many, and has its great
-- skill ready before half of its life is gone. A thimble is hard.
WITH strengths AS (
    SELECT unit_id, unit_name, atk_type, unit_id / 100000 = 3 AS is_boss,
           (420 - 0.25 * search_area_width) * iif(unit_id / 100000 = 3, 9, 1) AS hp,
           (30 + 0.02 * search_area_width) * iif(unit_id / 100000 = 3, 2.2, 1) AS attack,
           iif(unit_name = 'Thimblet', 60, 6) AS defence
    FROM unit_enemy_data),
growths AS (SELECT level, 1 + 0.09 * steps AS growth FROM levels WHERE level <= 100)
INSERT INTO enemy_parameter (enemy_id, unit_id, name, level, rarity, promotion_level, hp, atk, magic_str, def,
                             magic_def, physical_critical, magic_critical, union_burst_level, main_skill_lv_1,
                             main_skill_lv_2, resist_status_id, energy_recovery_rate)
    SELECT unit_id / 100 * 1000 + level, unit_id, unit_name, level, 1, 1, CAST(hp * growth AS INTEGER),
           CAST(attack * growth * (atk_type = 1) AS INTEGER), CAST(attack * growth * (atk_type = 2) AS INTEGER),
           CAST(defence * growth AS INTEGER), CAST(5 * growth AS INTEGER), 10, 10, level * is_boss, level,
           level * is_boss, is_boss, 130 * is_boss
    FROM strengths CROSS JOIN growths;

-- Each wave has drops of its own: from the second on the better piece of equipment, and always the memory of somebody
-- else, so that three waves in eight quests have those of 24 characters. The first waves begin anew with a second one.
CREATE TEMP TABLE memories AS
    SELECT 30000 + unit_id / 100 AS memory, row_number() OVER (ORDER BY unit_id) AS number
    FROM unit_data GROUP BY unit_id / 100;

INSERT INTO enemy_reward_data (drop_reward_id, drop_count, reward_type_1, reward_id_1, reward_num_1, odds_1,
                               reward_type_2, reward_id_2, reward_num_2, odds_2,
                               reward_type_3, reward_id_3, reward_num_3, odds_3,
                               reward_type_4, reward_id_4, reward_num_4, odds_4)
    SELECT id, iif(second.memory, 4, 3), reward_type_1, reward_id_1 + iif(id % 10 = 1, 0, 10), reward_num_1, odds_1,
           reward_type_2, reward_id_2, reward_num_2, odds_2, 2, memories.memory, 1, 15,
           iif(second.memory, 2, 0), coalesce(second.memory, 0), iif(second.memory, 1, 0), iif(second.memory, 15, 0)
    FROM wave_group_data JOIN enemy_reward_data ON drop_reward_id = id / 10
    JOIN memories ON memories.number = (drop_reward_id % 1000 - 1) * 3 + id % 10
    LEFT JOIN memories AS second ON second.number = memories.number + 24;

DELETE FROM enemy_reward_data WHERE drop_reward_id IN (SELECT quest_id FROM quest_data);

-- The first enemy carries them, and each one some gold.
UPDATE wave_group_data
    SET wave_group_id = id, odds = 100,
        drop_reward_id_1 = iif(id IN (SELECT drop_reward_id FROM enemy_reward_data), id, 0),
        drop_gold_1 = 10 + 5 * (enemy_id_1 % 1000),
        drop_gold_2 = iif(enemy_id_2, 10 + 5 * (enemy_id_2 % 1000), 0),
        drop_gold_3 = iif(enemy_id_3, 10 + 5 * (enemy_id_3 % 1000), 0),
        drop_gold_4 = iif(enemy_id_4, 10 + 5 * (enemy_id_4 % 1000), 0);

-- A quest costs a little more the farther it lies. The music of the last wave is that of the boss, if there is one.
UPDATE quest_data
    SET area_id = quest_id / 1000, limit_team_level = 1, limit_time = 90,
        stamina = 5 + quest_id % 1000 / 3, stamina_start = 1, love = 2,
        team_exp = 5 + quest_id % 1000 / 3, unit_exp = 20 + 10 * (quest_id % 1000),
        clear_reward_group = 11001, rank_reward_group = 11002,
        background_1 = quest_id / 1000, background_2 = quest_id / 1000, background_3 = quest_id / 1000,
        quest_detail_bg_id = quest_id / 1000, icon_id = enemy_image_1 / 1000 * 100 + 1,
        wave_group_id_1 = quest_id * 10 + 1, wave_group_id_2 = quest_id * 10 + 2, wave_group_id_3 = quest_id * 10 + 3,
        wave_bgm_sheet_id_1 = 'bgm_M06', wave_bgm_que_id_1 = 'bgm_M06',
        wave_bgm_sheet_id_2 = 'bgm_M06', wave_bgm_que_id_2 = 'bgm_M06',
        wave_bgm_sheet_id_3 = iif(enemy_image_1 >= 3000000, 'bgm_M07', 'bgm_M06'),
        wave_bgm_que_id_3 = iif(enemy_image_1 >= 3000000, 'bgm_M07', 'bgm_M06'),
        start_time = '2015/01/01 00:00:00', end_time = '2099/12/31 23:59:59';

-- The map shows the equipment and the memories beforehand; what else comes is a surprise.
UPDATE quest_data
    SET (reward_image_1, reward_image_2, reward_image_3, reward_image_4, reward_image_5) =
        (SELECT min(reward_id_1), max(reward_id_1), min(reward_id_3), min(reward_id_3) + 1, max(reward_id_3)
         FROM enemy_reward_data WHERE drop_reward_id / 10 = quest_id);

UPDATE quest_area_data
    SET start_time = '2015/01/01 00:00:00', end_time = '2099/12/31 23:59:59';

-- Each quest opens after the one before.
INSERT INTO quest_condition_data (quest_id, condition_quest_id_1, release_quest_id_1)
    SELECT quest_id, coalesce(lag(quest_id) OVER path, 0), coalesce(lead(quest_id) OVER path, 0)
    FROM quest_data WINDOW path AS (ORDER BY quest_id);

-- Told before the last wave, until the quest has been cleared.
UPDATE quest_data SET story_id_wavestart_3 = 11008 WHERE quest_id = 11001008;
