-- There is a clan battle every month. It has two periods, and only one in February. Between two of them the bosses rest from noon
-- to morning, and members can leave their clans.
CREATE TEMP TABLE clan_months AS
    WITH RECURSIVE counted(number) AS (SELECT 0 UNION ALL SELECT number + 1 FROM counted WHERE number < 18 * 12 - 1)
    SELECT 1001 + number AS id, number % 12 + 1 AS month, date('2018-01-01', '+' || number || ' months') AS start,
           date('2018-01-01', '+' || (number + 1) || ' months') AS next
    FROM counted;

INSERT INTO clan_battle_schedule (clan_battle_id, release_month, last_clan_battle_id, point_per_stamina, cost_group_id,
                                  map_bgm, resource_id, start_time, end_time)
    SELECT id, month, iif(id = 1001, 0, id - 1), 1, 1, 'bgm_M61', 1, replace(start, '-', '/') || ' 05:00:00',
           replace(next, '-', '/') || ' 04:59:59'
    FROM clan_months;

-- The results are there when the night is over, until those of the next period come.
WITH halves (id, period, start, next) AS (
    SELECT id, 1, start, iif(month = 2, next, date(start, '+14 days')) FROM clan_months UNION ALL
    SELECT id, 2, date(start, '+14 days'), next FROM clan_months WHERE month <> 2),
terms AS (SELECT id, period, replace(start, '-', '/') AS start, replace(date(next, '-1 day'), '-', '/') AS last,
                 replace(next, '-', '/') AS next, replace(date(next, '+14 days'), '-', '/') AS over FROM halves)
INSERT INTO clan_battle_period (clan_battle_id, period, period_detail, period_detail_bg, start_time, end_time,
                                interval_start, interval_end, calc_start, result_start, result_end)
    SELECT id, period, iif(period = 1, 'Somebody''s favourites are loose again, all at once.',
                           'They have slept, and they are in no better mood.'),
           11001, start || ' 05:00:00', last || ' 11:59:59', last || ' 12:00:00', next || ' 04:59:59',
           last || ' 12:00:00', next || ' 04:59:59', over || ' 04:59:59'
    FROM terms;

-- The rewards for ranks are written down for the first month.
CREATE TEMP TABLE clan_halves AS
    SELECT clan_battle_id AS id, period, row_number() OVER (ORDER BY clan_battle_id, period) AS number
    FROM clan_battle_period;

INSERT INTO clan_battle_period_rank_reward (id, clan_battle_id, period, rank_from, rank_to, ranking_bonus_group,
                                            reward_type_1, reward_id_1, reward_num_1)
    SELECT first.id + 10 * number, clan_halves.id, clan_halves.period, rank_from, rank_to, ranking_bonus_group,
           reward_type_1, reward_id_1, reward_num_1
    FROM clan_halves CROSS JOIN clan_battle_period_rank_reward AS first WHERE number > 1;

INSERT INTO clan_battle_total_rank (id, clan_battle_id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1)
    SELECT first.id + 10 * (clan_months.id - 1001), clan_months.id, rank_from, rank_to, reward_type_1, reward_id_1,
           reward_num_1
    FROM clan_months CROSS JOIN clan_battle_total_rank AS first WHERE clan_months.id > 1001;

-- The same five bosses come lap after lap, and grow twice. Each stands for so many that it takes a whole clan.
CREATE TEMP TABLE clan_phases AS
    SELECT column1 AS phase, column2 AS lap_from, column3 AS lap_to, column4 AS level, column5 AS growth, column6 AS score
    FROM (VALUES (1, 1, 2, 20, 1, 1), (2, 3, 5, 30, 2, 1.3), (3, 6, -1, 40, 4, 1.6));

CREATE TEMP TABLE clan_bosses AS
    SELECT column1 AS place, column2 AS unit_id, column3 AS hp, column4 AS score, column5 AS x, column6 AS y,
           column7 AS chest, column8 AS reward
    FROM (VALUES (1, 300301, 300000, 1.0, -462, -100, 40001, 1), (2, 300101, 350000, 1.0, -236, -10, 40001, 1),
                 (3, 300401, 400000, 1.1, 0, -108, 40002, 2), (4, 300501, 450000, 1.1, 236, -10, 40002, 2),
                 (5, 300201, 700000, 1.2, 462, -100, 40004, 3));

INSERT INTO clan_battle_map_data (id, clan_battle_id, map_bg, difficulty, lap_num_from, lap_num_to,
                                  clan_battle_boss_group_id, aura_effect, rsl_unlock_lap, phase)
    SELECT id * 10 + phase, id, 1, phase, lap_from, lap_to, phase, iif(phase = 3, 2, 1), 2, phase
    FROM clan_months CROSS JOIN clan_phases ORDER BY 1;

INSERT INTO clan_battle_boss_data (boss_id, clan_battle_id, difficulty, order_num, boss_thumb_id)
    SELECT id * 10000 + phase * 100 + place, id, phase, place, unit_id
    FROM clan_months CROSS JOIN clan_phases CROSS JOIN clan_bosses;

INSERT INTO clan_battle_boss_group (clan_battle_boss_group_id, order_num, position_x, position_y, scale_ratio,
                                    cursor_position, chest_id, wave_group_id, background, wave_bgm, limit_time,
                                    min_carry_over_time, quest_detail_bg_id, quest_detail_monster_size,
                                    quest_detail_rehearsal_label_height, battle_report_monster_size, fix_reward_id,
                                    damage_rank_id, last_attack_reward_id, reward_gold_coefficient, score_coefficient,
                                    limited_mana)
    SELECT phase, place, x, y, 0.66, 240, chest, 380000001 + phase * 1000 + place * 10, 100003, 'bgm_M07', 90, 20, 100003,
           0.62, 150, 0.55, reward, 1, 1, 0.05, round(clan_phases.score * clan_bosses.score, 1), 20000
    FROM clan_phases CROSS JOIN clan_bosses;

INSERT INTO wave_group_data (id, wave_group_id, odds, enemy_id_1)
    SELECT wave_group_id, wave_group_id, 100, 4010000 + clan_battle_boss_group_id * 100 + order_num
    FROM clan_battle_boss_group;

INSERT INTO enemy_parameter (enemy_id, unit_id, name, level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
                             physical_critical, magic_critical, union_burst_level, main_skill_lv_1, main_skill_lv_2,
                             resist_status_id, energy_recovery_rate)
    SELECT 4010000 + phase * 100 + place, unit_id, name, level, rarity, promotion_level,
           CAST(clan_bosses.hp * growth AS INTEGER), atk, magic_str, def, magic_def, physical_critical, magic_critical,
           union_burst_level, main_skill_lv_1, main_skill_lv_2, resist_status_id, energy_recovery_rate
    FROM clan_phases CROSS JOIN clan_bosses JOIN enemy_parameter USING (unit_id, level);
