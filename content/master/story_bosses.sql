-- The Moth King of the Lantern Fair fights as the Unwoven does, but never in three parts. He has more life than one
-- battle takes, and before his court the same in each round.
INSERT INTO unit_enemy_data (unit_id, unit_name, prefab_id, se_type, move_speed, search_area_width, atk_type,
                             normal_atk_cast_time, cutin, comment)
    SELECT 301001, 'The Moth King', 301001, se_type, move_speed, search_area_width, atk_type, normal_atk_cast_time,
           301001, 'Is looking for the lamp that he left on.'
    FROM unit_enemy_data WHERE unit_id = 300201;

INSERT INTO unit_skill_data (unit_id, union_burst, main_skill_1)
    SELECT 301001, union_burst, main_skill_1 FROM unit_skill_data WHERE unit_id = 300201;

INSERT INTO unit_attack_pattern (pattern_id, unit_id, loop_start, loop_end, atk_pattern_1, atk_pattern_2, atk_pattern_3)
    VALUES (30100101, 301001, 1, 3, 1, 1, 1001);

UPDATE event_enemy_parameter SET unit_id = 301001, hp = life
    FROM (SELECT column1 AS enemy, column2 AS life
          FROM (VALUES (53002012, 12000), (53002018, 24000), (53002024, 40000),
                       (53002020, 30000), (53002021, 30000), (53002022, 30000)))
    WHERE enemy_id = enemy;

-- In the second round of his court the shadows of two who lit his lamps serve him. They are no stronger than his others.
INSERT INTO event_enemy_parameter (enemy_id, unit_id, level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
                                   main_skill_lv_1)
    SELECT shadow, unit, level, 3, 4, hp, magic_str, magic_str, def, magic_def, level
    FROM event_enemy_parameter, (SELECT column1 AS shadow, column2 AS unit
                                 FROM (VALUES (51007021, 100701), (51004021, 100401)))
    WHERE enemy_id = 52004021;

UPDATE rizuzuz_boss
    SET icon_id = 301001, detail_boss_bg_size = 1.25, detail_boss_bg_height = -14,
        deatail_aura_size = iif(difficulty = 3, 0.62, 0.8),
        detail_bg_id = iif(difficulty = 1, 10023001, 10023003), background_1 = iif(difficulty = 1, 10023001, 10023003)
    WHERE event_id = 10023;
UPDATE skip_boss_data
    SET skip_motion_id = 301001, skip_bg_id = 10023003,
        skip_position_x = -90, skip_position_y = -70, skip_scale_x = 0.5, skip_scale_y = 0.5
    WHERE boss_id / 100 = 10023;

-- He can be tried out like all others.
INSERT INTO enemy_parameter (enemy_id, unit_id, name, level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
                             physical_critical, magic_critical, union_burst_level, main_skill_lv_1, main_skill_lv_2,
                             resist_status_id, energy_recovery_rate)
    SELECT 3010060, 301001, 'The Moth King', level, rarity, promotion_level, hp, atk, magic_str, def, magic_def,
           physical_critical, magic_critical, union_burst_level, main_skill_lv_1, main_skill_lv_2, resist_status_id,
           energy_recovery_rate
    FROM enemy_parameter WHERE enemy_id = 3002060;

-- Whoever isn't defeated stands on the ground when the result comes.
UPDATE rizuzuz_boss SET result_boss_position_y = 70;
UPDATE clan_battle_boss_group SET result_boss_position_y = 90;
UPDATE sekai_boss_mode SET result_boss_position_y = 90;
