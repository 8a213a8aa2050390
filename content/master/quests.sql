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

-- The hard areas are the same islands, after dark.
INSERT INTO quest_area_data (area_id, area_name, map_type, sheet_id, que_id)
    SELECT area_id + 1000, area_name, map_type, sheet_id, que_id FROM quest_area_data WHERE area_id / 1000 = 11;

UPDATE quest_area_data
    SET start_time = '2015/01/01 00:00:00', end_time = '2099/12/31 23:59:59';

-- How far along its kind's way each quest lies: normal ones (11), hard ones (12), those for unique equipment (18)
CREATE TEMP TABLE ways AS
    SELECT quest_id, quest_id / 1000 AS area, quest_id / 1000000 AS kind,
           row_number() OVER (PARTITION BY quest_id / 1000000 ORDER BY quest_id) AS step,
           enemy_image_1 AS leader, enemy_image_2 AS second, enemy_image_3 AS third,
           enemy_image_1 >= 3000000 AS has_boss
    FROM quest_data;

-- Who leads a quest comes in its last wave, and brings somebody like himself. Of each boss there is only one.
WITH waves (id, enemy_1, enemy_2, enemy_3, enemy_4) AS (
    SELECT quest_id * 10 + 1, third, third, second, 0 FROM ways UNION ALL
    SELECT quest_id * 10 + 2, second, second, third, third FROM ways UNION ALL
    SELECT quest_id * 10 + 3, leader, iif(has_boss, second, leader), third, iif(has_boss, 0, second) FROM ways)
INSERT INTO wave_group_data (id, enemy_id_1, enemy_id_2, enemy_id_3, enemy_id_4)
    SELECT * FROM waves WHERE id NOT IN (SELECT id FROM wave_group_data);

-- In training they come all at once.
INSERT INTO wave_group_data (id, enemy_id_1, enemy_id_2, enemy_id_3, enemy_id_4)
    SELECT quest_id * 10 + 1, enemy_image_1, enemy_image_1, enemy_image_1, enemy_image_1 FROM training_quest_data;

UPDATE training_quest_data
    SET limit_time = 90, stamina = 10, stamina_start = 1, team_exp = 10, rank_reward_group = 11002,
        wave_group_id_1 = quest_id * 10 + 1, wave_bgm_sheet_id_1 = 'bgm_M06', wave_bgm_que_id_1 = 'bgm_M06',
        background_1 = 11001, training_quest_detail_bg_id = 11001,
        start_time = '2015/01/01 00:00:00', end_time = '2099/12/31 23:59:59';

-- After the first island each quest has the next of the better pieces of equipment, and a snack, thread or what
-- somebody has lost on that island.
INSERT INTO enemy_reward_data (drop_reward_id, reward_type_1, reward_id_1, reward_num_1, odds_1,
                               reward_type_2, reward_id_2, reward_num_2, odds_2)
    SELECT quest_id, 4, 100021 + step % 8, 1, iif(kind = 12, 60, 40),
           2, CASE step % 4 WHEN 0 THEN 20002 WHEN 1 THEN 22002 WHEN 2 THEN 21001 + area % 5 ELSE 22003 END,
           1, 50 - 10 * (step % 4)
    FROM ways WHERE quest_id NOT IN (SELECT drop_reward_id FROM enemy_reward_data);

-- Each wave has drops of its own: on the first island from the second on the better piece of equipment, and always the
-- memory of somebody else, so that three waves in eight quests have those of 24 characters. The first waves begin anew
-- with a second one. Hard quests have all of them once more, and give them away more freely. So do those for unique
-- equipment, with the memories of who can have some.
CREATE TEMP TABLE memories AS
    SELECT 30000 + unit_id / 100 AS memory, row_number() OVER (ORDER BY unit_id) - 1 AS number,
           count(*) OVER () AS count
    FROM unit_data GROUP BY unit_id / 100;

INSERT INTO enemy_reward_data (drop_reward_id, drop_count, reward_type_1, reward_id_1, reward_num_1, odds_1,
                               reward_type_2, reward_id_2, reward_num_2, odds_2,
                               reward_type_3, reward_id_3, reward_num_3, odds_3,
                               reward_type_4, reward_id_4, reward_num_4, odds_4)
    SELECT id, 2 + (first.memory IS NOT NULL) + (second.memory IS NOT NULL),
           reward_type_1, reward_id_1 + iif(area = 11001 AND id % 10 > 1, 10, 0), reward_num_1, odds_1,
           reward_type_2, reward_id_2, reward_num_2, odds_2,
           2, coalesce(first.memory, 0), 1, iif(kind = 11, 15, 50), 2, coalesce(second.memory, 0), 1, 15
    FROM wave_group_data JOIN enemy_reward_data ON drop_reward_id = id / 10
    LEFT JOIN ways ON quest_id = id / 10
    LEFT JOIN memories AS first
        ON iif(kind = 18, first.memory = (SELECT 30000 + unit_id / 100 FROM unit_unique_equip),
               first.number = (step * 3 - 4 + id % 10) % first.count AND (area = 11001 OR kind = 12))
    LEFT JOIN memories AS second ON second.number = first.number + 24 AND area = 11001;

DELETE FROM enemy_reward_data WHERE drop_reward_id IN (SELECT id / 10 FROM wave_group_data);

-- The first enemy carries them, and each one some gold: much of it in the training for that.
UPDATE wave_group_data
    SET wave_group_id = id, odds = 100,
        drop_reward_id_1 = iif(id IN (SELECT drop_reward_id FROM enemy_reward_data), id, 0),
        drop_gold_1 = 10 + 5 * (enemy_id_1 % 1000),
        drop_gold_2 = iif(enemy_id_2, 10 + 5 * (enemy_id_2 % 1000), 0),
        drop_gold_3 = iif(enemy_id_3, 10 + 5 * (enemy_id_3 % 1000), 0),
        drop_gold_4 = iif(enemy_id_4, 10 + 5 * (enemy_id_4 % 1000), 0);

UPDATE wave_group_data
    SET drop_gold_1 = 30 * drop_gold_1, drop_gold_2 = 30 * drop_gold_2, drop_gold_3 = 30 * drop_gold_3,
        drop_gold_4 = 30 * drop_gold_4
    WHERE id / 10000 = 21001;

-- A quest costs more the farther it lies, and gives as much experience. Who plays all in their order, and takes what the
-- missions give for it, has the level for the next island when he comes to it.
UPDATE quest_data
    SET area_id = area, love = 2, limit_time = 90, stamina_start = 1,
        limit_team_level = CASE area WHEN 11001 THEN 1 WHEN 11002 THEN 6 WHEN 11018 THEN 9 WHEN 11019 THEN 12
                                     WHEN 12001 THEN 8 WHEN 12002 THEN 11 WHEN 12018 THEN 14 WHEN 12019 THEN 17
                                     ELSE 15 END,
        stamina = iif(kind = 11, 5 + step / 3, 10 + step), team_exp = iif(kind = 11, 5 + step / 3, 10 + step),
        unit_exp = iif(kind = 11, 20 + 10 * step, 20 + 30 * step),
        daily_limit = iif(kind = 11, 0, 3),
        clear_reward_group = 11001, rank_reward_group = 11002,
        icon_id = leader / 1000 * 100 + 1,
        wave_group_id_1 = quest_data.quest_id * 10 + 1, wave_group_id_2 = quest_data.quest_id * 10 + 2,
        wave_group_id_3 = quest_data.quest_id * 10 + 3,
        start_time = '2015/01/01 00:00:00', end_time = '2099/12/31 23:59:59'
    FROM ways WHERE ways.quest_id = quest_data.quest_id;

-- Each area has a stage of its own; the drawer of keepsakes stands on the Pincushion Hills. Its battles have their own
-- music, by day and by night, and who waits at the end brings his.
WITH places (place, music, boss_music) AS (VALUES
    (1, 'bgm_M06', 'bgm_M07'), (2, 'bgm_M08', 'bgm_M11'), (18, 'bgm_M09', 'bgm_M12'), (19, 'bgm_M10', 'bgm_M12'))
UPDATE quest_data
    SET background_1 = stage, background_2 = stage, background_3 = stage, quest_detail_bg_id = stage,
        wave_bgm_sheet_id_1 = music, wave_bgm_que_id_1 = music, wave_bgm_sheet_id_2 = music, wave_bgm_que_id_2 = music,
        wave_bgm_sheet_id_3 = last_music, wave_bgm_que_id_3 = last_music
    FROM (SELECT quest_id AS quest, iif(kind = 18, 11018, area) AS stage, music, iif(has_boss, boss_music, music) AS last_music
          FROM ways JOIN places ON place = iif(kind = 18, 18, area % 1000))
    WHERE quest_id = quest;

-- The map shows the equipment and the memories beforehand; what else comes is a surprise.
UPDATE quest_data
    SET reward_image_1 = one.reward_id_1,
        reward_image_2 = iif(two.reward_id_1 = one.reward_id_1, one.reward_id_2, two.reward_id_1),
        reward_image_3 = one.reward_id_3, reward_image_4 = two.reward_id_3, reward_image_5 = three.reward_id_3
    FROM enemy_reward_data AS one, enemy_reward_data AS two, enemy_reward_data AS three
    WHERE one.drop_reward_id = quest_id * 10 + 1 AND two.drop_reward_id = quest_id * 10 + 2
      AND three.drop_reward_id = quest_id * 10 + 3;

-- Hard quests bear their first reward on the map: somebody's memory.
UPDATE quest_data SET reward_image_1 = reward_image_3, reward_image_3 = reward_image_1 WHERE area_id / 1000 = 12;

-- Each quest opens after the one before, and the hard ones of an island when its normal ones have been cleared, too.
INSERT INTO quest_condition_data (quest_id, condition_quest_id_1, condition_quest_id_2)
    SELECT quest_id, coalesce(lag(quest_id) OVER (PARTITION BY kind ORDER BY quest_id), 0),
           coalesce((SELECT max(quest_id) FROM quest_data WHERE area_id = area - 1000), 0)
    FROM ways WHERE quest_id NOT IN (SELECT quest_id FROM quest_condition_data);

-- Who is seen when a quest is skipped
INSERT INTO skip_monster_data (quest_id, area_id, quest_name, wave_group_id_1, bg_skip_id)
    SELECT quest_id, area_id, quest_name, enemy_image_1 / 1000 * 100 + 1, background_1
    FROM (SELECT quest_id, area_id, quest_name, enemy_image_1, background_1 FROM quest_data UNION ALL
          SELECT quest_id, area_id, quest_name, enemy_image_1, background_1 FROM training_quest_data);

-- Told before the last wave, until the quest has been cleared.
UPDATE quest_data SET story_id_wavestart_3 = 11008 WHERE quest_id = 11001008;
