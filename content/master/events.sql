-- What follows from the lines in events.txt.

UPDATE rizuzuz_quest_area SET start_time = '2019/04/05 12:00:00', end_time = '2034/12/20 23:59:59';

CREATE TEMP TABLE fair AS
    SELECT quest_id AS quest, quest_id % 1000 / 100 = 2 AS is_hard, area_id % 1000 AS area, icon_id AS leader,
           icon_id % 1000 AS level, icon_id >= 3000000 AS has_boss,
           row_number() OVER (PARTITION BY quest_id % 1000 / 100 ORDER BY quest_id) AS step
    FROM rizuzuz_quest;

-- The hard side costs twice as much, can be tried three times a day, and gives what Velna's friends hope for.
UPDATE rizuzuz_quest
    SET event_id = 10023, quest_seq = step, icon_id = leader / 1000 * 100 + 1,
        stamina = iif(is_hard, 16, 8), stamina_start = 1, team_exp = iif(is_hard, 16, 8),
        unit_exp = iif(is_hard, 300, 60) + 40 * step, love = iif(is_hard, 4, 2), limit_time = 90,
        daily_limit = iif(is_hard, 3, 0), clear_reward_group = 11001, rank_reward_group = 11002,
        drop_reward_type = 2, drop_reward_id = iif(is_hard, 31007, 25001), drop_reward_num = iif(is_hard, 1, 5),
        drop_reward_odds = iif(is_hard, 60, 40), start_time = '2019/04/05 12:00:00', end_time = '2034/12/20 23:59:59'
    FROM fair WHERE quest = quest_id;

-- Its stages: the square, the roofs, and the square by night. Bosses bring their own music.
WITH places (place, stage, music) AS (VALUES
    (101, 10023001, 'bgm_M06'), (102, 10023002, 'bgm_M09'), (201, 10023003, 'bgm_M10'))
UPDATE rizuzuz_quest
    SET background_1 = stage, background_2 = stage, background_3 = stage, quest_detail_bg_id = stage,
        wave_bgm_sheet_id_1 = music, wave_bgm_que_id_1 = music, wave_bgm_sheet_id_2 = music, wave_bgm_que_id_2 = music,
        wave_bgm_sheet_id_3 = iif(has_boss, 'bgm_M07', music), wave_bgm_que_id_3 = iif(has_boss, 'bgm_M07', music)
    FROM fair JOIN places ON place = area WHERE quest = quest_id;

-- Everywhere there are wisps and moths, and imps where it is high or late. Each carries tickets for the Moth King.
WITH crowds AS (
    SELECT *, 50000000 + leader AS first, 52004000 + level AS wisp,
           iif(is_hard OR area = 102, 52010000, 52006000) + level AS other FROM fair),
waves (quest, wave, enemy_1, enemy_2, enemy_3, enemy_4) AS (
    SELECT quest, 1, wisp, wisp, iif(step > 3, other, 0), 0 FROM crowds UNION ALL
    SELECT quest, 2, other, wisp, other, iif(is_hard, wisp, 0) FROM crowds UNION ALL
    SELECT quest, 3, first, iif(has_boss, other, first), wisp, iif(is_hard, other, 0) FROM crowds)
INSERT INTO event_wave_group_data (id, wave_group_id, difficulty, wave, match_lv_min, match_lv_max, enemy_id_1, enemy_id_2,
                                   enemy_id_3, enemy_id_4, drop_gold_1, drop_gold_2, reward_group_id_1, reward_group_id_2,
                                   disp_reward_type_1, disp_reward_id_1, disp_reward_type_2, disp_reward_id_2,
                                   reward_lot_count_1, reward_odds_1, reward_lot_count_2, reward_odds_2)
    SELECT quest * 10 + wave, quest, 1 + is_hard, wave, 1, 999, enemy_1, enemy_2, enemy_3, enemy_4, 20 * level, 20 * level,
           1 + is_hard, 1, 2, 25001, 2, 20001, 1, 100, 1, 50
    FROM waves JOIN fair USING (quest);
