-- What follows from the lines in units.txt, skills.txt and items.txt.

UPDATE unit_data
    SET kana = unit_name, prefab_id = unit_id, se_type = motion_type, move_speed = 450,
        normal_atk_cast_time = round(1.7 + search_area_width / 1500.0, 2), cutin_1 = unit_id, cutin_2 = unit_id,
        comment = (SELECT self_text FROM unit_profile WHERE unit_profile.unit_id = unit_data.unit_id);

-- The profile shows the second line from the home screen as a motto.
UPDATE unit_profile
    SET (unit_name, guild_id, guild) = (SELECT unit_name, guild_id, guild_name
                                        FROM unit_data JOIN guild USING (guild_id)
                                        WHERE unit_data.unit_id = unit_profile.unit_id),
        catch_copy = (SELECT description FROM unit_comments
                      WHERE unit_comments.unit_id = unit_profile.unit_id AND voice_id = 2),
        voice = 'The Loom', weight = CAST(height * height / 490 AS INTEGER), blood_type = substr('ABOA', unit_id / 100 % 4 + 1, 1),
        voice_id = 1;

UPDATE unit_comments
    SET use_type = 1;

INSERT INTO chara_identity (unit_id, chara_type)
    SELECT unit_id, unit_id / 100 FROM unit_data;

WITH homes (guild_id, bg_id, place) AS (
    VALUES (1, 101001, 'The Mending Meadow'), (2, 101003, 'Honeyglass Kitchen'), (3, 101005, 'The Night Watch'),
           (4, 101006, 'Cloudherd Ranch'), (5, 101007, 'Sevenfold Atelier'), (6, 101008, 'The Windrose'),
           (7, 101009, 'Mosswick Garden'), (8, 101010, 'Crown Observatory'))
INSERT INTO unit_background (unit_id, unit_name, bg_id, bg_name)
    SELECT unit_id, unit_name, bg_id, place FROM unit_data JOIN homes USING (guild_id);

INSERT INTO unit_skill_data (unit_id, union_burst, main_skill_1, main_skill_2, ex_skill_1, main_skill_evolution_1,
                             sp_skill_1)
    SELECT unit_id, first, first + 1, first + 2, first + 500, coalesce(better.skill_id, 0), coalesce(special.skill_id, 0)
    FROM (SELECT unit_id, unit_id / 100 * 1000 + unit_id % 100 * 100 - 99 AS first FROM unit_data)
    LEFT JOIN skill_data AS better ON better.skill_id = first + 11
    LEFT JOIN skill_data AS special ON special.skill_id = first + 300;

-- How strong the units are with each number of stars. Who stands farther back endures less and hits harder.
WITH stars (rarity, growth, pieces, gold) AS (
    VALUES (1, 1, 0, 0), (2, 1.2, 30, 10000), (3, 1.45, 100, 50000), (4, 1.7, 120, 100000), (5, 2, 150, 200000)),
strengths AS (
    SELECT unit_id, stars.rarity, pieces, gold,
           growth * (880 - 0.55 * search_area_width) AS hp,
           growth * (62 + 0.05 * search_area_width) * iif(atk_type = 1, 1, 0.2) AS atk,
           growth * (62 + 0.05 * search_area_width) * iif(atk_type = 2, 1, 0.2) AS magic_str,
           growth * (11 - 0.01 * search_area_width) AS def,
           growth * (iif(atk_type = 2, 7, 4) + 0.004 * search_area_width) AS magic_def
    FROM unit_data CROSS JOIN stars)
INSERT INTO unit_rarity (unit_id, rarity, unit_material_id, consume_num, consume_gold,
                         hp, hp_growth, atk, atk_growth, magic_str, magic_str_growth,
                         def, def_growth, magic_def, magic_def_growth,
                         physical_critical, physical_critical_growth, magic_critical, magic_critical_growth,
                         wave_hp_recovery, wave_hp_recovery_growth, wave_energy_recovery, dodge, accuracy)
    SELECT unit_id, rarity, 30000 + unit_id / 100, pieces, gold,
           hp, hp * 0.09, atk, atk * 0.09, magic_str, magic_str * 0.09,
           def, def * 0.06, magic_def, magic_def * 0.06,
           atk * 0.5, atk * 0.01, magic_str * 0.5, magic_str * 0.01,
           hp * 0.05, hp * 0.004, 50, 5, 5
    FROM strengths;

-- A memory for each character: enough of them bring the unit, or another star.
INSERT INTO item_data (item_id, item_name, description, item_type)
    SELECT 30000 + unit_id / 100, unit_name || '''s Memory',
           'Enough of them bring ' || unit_name || ' to you, or another star.', 11
    FROM unit_data WHERE unit_id % 100 = 1;

UPDATE item_data
    SET limit_num = 9999;

-- Only memories bring somebody: the answer to a release tells of no gold.
INSERT INTO unlock_unit_condition (unit_id, unit_name, class_id, pre_unit_id,
                                   condition_type_1, condition_type_detail_1, condition_id_1, count_1, release_effect_type)
    SELECT unit_id, unit_name, unit_id % 100, iif(unit_id % 100 > 1, unit_id - 1, 0), 1, 2, 30000 + unit_id / 100,
           45 * rarity, 1
    FROM unit_data;

-- Equipment: eight pieces in seven grades, one for each rank.
WITH grades (grade, maker, growth) AS (
    VALUES (1, 'Apprentice''s', 1), (2, 'Traveller''s', 2.2), (3, 'Guildkeeper''s', 4), (4, 'Starwoven', 7),
           (5, 'Moonspun', 11), (6, 'Dawnlit', 16), (7, 'Worldmender''s', 22)),
pieces (piece, name, text, hp, atk, magic_str, def, magic_def, critical, recovery) AS (
    VALUES (1, 'Blade',  'Sharp where it should be.',               0,  12, 0,  0, 0, 0,  0),
           (2, 'Staff',  'Leans on you as much as you lean on it.', 0,  0,  12, 0, 0, 0,  0),
           (3, 'Jerkin', 'Has taken worse.',                        60, 0,  0,  3, 0, 0,  0),
           (4, 'Robe',   'Room for spells, and for lunch.',         45, 0,  0,  0, 3, 0,  0),
           (5, 'Cap',    'Keeps good ideas in.',                    80, 0,  0,  1, 1, 0,  0),
           (6, 'Boots',  'They know the way.',                      40, 0,  0,  2, 2, 0,  0),
           (7, 'Ring',   'Finds the weak spot.',                    0,  3,  3,  0, 0, 15, 0),
           (8, 'Charm',  'Somebody thought of you.',                30, 0,  0,  0, 0, 0,  25))
INSERT INTO equipment_data (equipment_id, equipment_name, description, promotion_level, craft_flg,
                            equipment_enhance_point, sale_price, require_level, enable_donation, hp, atk, magic_str,
                            def, magic_def, physical_critical,
                            magic_critical, wave_hp_recovery)
    SELECT 100000 + 10 * grade + piece, maker || ' ' || name, text, grade, grade >= 3, 5 * grade,
           100 * grade * grade, 8 * grade - 7, grade < 4, hp * growth, atk * growth, magic_str * growth, def * growth,
           magic_def * growth, critical * growth, critical * growth, recovery * growth
    FROM grades CROSS JOIN pieces;

-- From the third grade on it isn't found but made: of two pieces of the second, and then also of the one before.
INSERT INTO equipment_craft (equipment_id, crafted_cost, condition_equipment_id_1, consume_num_1,
                             condition_equipment_id_2, consume_num_2)
    SELECT equipment_id, 3000 * (promotion_level - 2), 100020 + equipment_id % 10, 2,
           iif(promotion_level > 3, equipment_id - 10, 0), promotion_level > 3
    FROM equipment_data WHERE craft_flg;

-- Each enhancement adds a tenth.
INSERT INTO equipment_enhance_rate (equipment_id, hp, atk, magic_str, def, magic_def, physical_critical, magic_critical,
                                    wave_hp_recovery)
    SELECT equipment_id, hp / 10, atk / 10, magic_str / 10, def / 10, magic_def / 10, physical_critical / 10,
           magic_critical / 10, wave_hp_recovery / 10
    FROM equipment_data;

INSERT INTO unique_equipment_enhance_rate (equipment_id, hp, atk, magic_str, def, magic_def, physical_critical,
                                           magic_critical, wave_hp_recovery)
    SELECT equipment_id, hp / 10, atk / 10, magic_str / 10, def / 10, magic_def / 10, physical_critical / 10,
           magic_critical / 10, wave_hp_recovery / 10
    FROM unique_equipment_data;

-- Fighters wear a blade and a jerkin, mages a staff and a robe. Who can have equipment of his own gets that far with less:
-- each grade serves him for two ranks, first with what is his, then with what others have left.
INSERT INTO unit_promotion (unit_id, promotion_level, equip_slot_1, equip_slot_2, equip_slot_3, equip_slot_4,
                            equip_slot_5, equip_slot_6)
    SELECT unit_id, level, first + kind, first + 2 + kind, first + 5, first + 6, first + 7, first + 8
    FROM (SELECT unit_id, level, 100000 + 10 * iif(equip_id, (level + 1) / 2, level) AS first,
                 iif(equip_id AND level % 2 = 0, 3 - atk_type, atk_type) AS kind
          FROM unit_data LEFT JOIN unit_unique_equip USING (unit_id) CROSS JOIN levels WHERE level <= 7);

-- A unit that rises in rank leaves its equipment behind, but keeps what it gave.
INSERT INTO unit_promotion_status (unit_id, promotion_level, hp, atk, magic_str, def, magic_def, physical_critical,
                                   magic_critical, wave_hp_recovery)
    SELECT unit_id, rank.promotion_level, sum(hp), sum(atk), sum(magic_str), sum(def), sum(magic_def),
           sum(physical_critical), sum(magic_critical), sum(wave_hp_recovery)
    FROM unit_promotion AS rank
    JOIN unit_promotion AS worn USING (unit_id)
    JOIN equipment_data ON equipment_id IN (worn.equip_slot_1, worn.equip_slot_2, worn.equip_slot_3,
                                            worn.equip_slot_4, worn.equip_slot_5, worn.equip_slot_6)
    WHERE worn.promotion_level < rank.promotion_level
    GROUP BY unit_id, rank.promotion_level;

-- Sir Button grows with Ansel, who calls him. He takes more than a toymaker, and hits less.
INSERT INTO unit_rarity (unit_id, rarity, hp, hp_growth, atk, atk_growth, def, def_growth, magic_def, magic_def_growth)
    SELECT 500101, rarity, hp * 1.6, hp_growth * 1.6, magic_str * 0.6, magic_str_growth * 0.6, def * 2, def_growth * 2,
           magic_def, magic_def_growth
    FROM unit_rarity WHERE unit_id = 101501;

INSERT INTO unit_promotion_status (unit_id, promotion_level, hp, def, magic_def)
    SELECT 500101, promotion_level, hp, def, magic_def FROM unit_promotion_status WHERE unit_id = 101501;
