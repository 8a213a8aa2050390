-- The enemies of story events are those of the quests, under other numbers: + 50 millions.
INSERT INTO event_enemy_parameter (enemy_id, unit_id, level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
                                   physical_critical, magic_critical, union_burst_level, main_skill_lv_1,
                                   main_skill_lv_2, resist_status_id)
    SELECT enemy_id + 50000000, unit_id, level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
           physical_critical, magic_critical, union_burst_level, main_skill_lv_1, main_skill_lv_2, resist_status_id
    FROM enemy_parameter WHERE level BETWEEN 5 AND 24;

-- Both arenas reward the same ranks, the grand one with more.
CREATE TEMP TABLE ranks (id, rank_from, rank_to, jewels, coins, jewels_once);
INSERT INTO ranks
    VALUES (1, 1, 1, 60, 300, 500), (2, 2, 10, 50, 250, 60), (3, 11, 100, 40, 200, 10), (4, 101, 1000, 30, 150, 2),
           (5, 1001, 15000, 20, 100, 1);

INSERT INTO arena_daily_rank_reward (id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1, reward_type_2,
                                     reward_id_2, reward_num_2)
    SELECT id, rank_from, rank_to, 8, 91002, jewels, 2, 90003, coins FROM ranks;
INSERT INTO grand_arena_daily_rank_reward (id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1,
                                           reward_type_2, reward_id_2, reward_num_2)
    SELECT id, rank_from, rank_to, 8, 91002, jewels, 2, 90004, 2 * coins FROM ranks;

-- For each rank that is reached for the first time, or passed by a leap
INSERT INTO arena_max_rank_reward (id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1)
    SELECT id, rank_from, rank_to, 8, 91002, jewels_once FROM ranks;
INSERT INTO grand_arena_max_rank_reward (id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1)
    SELECT id, rank_from, rank_to, 8, 91002, jewels_once FROM ranks;
INSERT INTO arena_max_season_rank_reward (id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1)
    SELECT id, rank_from, rank_to, 8, 91002, 5 * jewels FROM ranks;
INSERT INTO grand_arena_max_season_rank_reward (id, rank_from, rank_to, reward_type_1, reward_id_1, reward_num_1)
    SELECT id, rank_from, rank_to, 8, 91002, 5 * jewels FROM ranks;

-- For each attack, and how many of them count on one day
INSERT INTO arena_defence_reward (id, limit_count, reward_type_1, reward_id_1, reward_num_1)
    VALUES (1, 10, 12, 94002, 1000);
INSERT INTO grand_arena_defence_reward (id, limit_count, reward_type_1, reward_id_1, reward_num_1)
    VALUES (1, 10, 12, 94002, 2000);
