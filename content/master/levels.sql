-- The tables that follow a rule: what each level costs and gives. It all grows slowly at first.

CREATE TEMP TABLE levels AS
    WITH RECURSIVE counted(level) AS (SELECT 1 UNION ALL SELECT level + 1 FROM counted WHERE level < 200)
    SELECT level, level - 1 AS steps FROM counted;

INSERT INTO experience_unit (unit_level, total_exp)
    SELECT level, 12 * steps * steps + 60 * steps FROM levels;

-- Nobody rises further than to 100; the last one tells where that would end.
INSERT INTO experience_team (team_level, total_exp, max_stamina, over_limit_stamina, recover_stamina_count)
    SELECT level, 4 * steps * steps + 26 * steps, 60 + level, 999, 40 FROM levels WHERE level <= 101;

INSERT INTO skill_cost (target_level, cost)
    SELECT level, CASE level WHEN 1 THEN 0 ELSE 100 * level + 4 * level * level END FROM levels;

-- A bond has eight levels with the first form of a character, and four more with its second.
INSERT INTO love_chara (love_level, total_love, unlocked_class, rarity)
    SELECT level, 25 * steps * (steps + 6), CASE WHEN level <= 8 THEN 1 ELSE 2 END, CASE WHEN level <= 4 THEN 1 WHEN level <= 8 THEN 3 ELSE 1 END
    FROM levels WHERE level <= 12;

-- Equipment of a higher grade takes more steps, and longer ones.
CREATE TEMP TABLE grades AS
    SELECT level AS grade, CASE level WHEN 1 THEN 1 WHEN 2 THEN 2 WHEN 3 THEN 3 ELSE 5 END AS highest FROM levels WHERE level <= 7;

INSERT INTO equipment_enhance_data (promotion_level, equipment_enhance_level, needed_point, total_point)
    SELECT grade, level, 10 * grade * level, 5 * grade * level * (level + 1)
    FROM grades JOIN levels ON level <= highest;
