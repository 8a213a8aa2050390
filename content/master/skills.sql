-- What follows from the lines in skills.txt and skill_actions.txt.

-- What works anywhere reaches across the whole field, the rest as far as the unit itself.
UPDATE skill_action
    SET target_range = 2160 WHERE target_area = 3;

-- What it restores each second is life (1).
UPDATE skill_action
    SET action_detail_2 = 1 WHERE action_type = 48;

CREATE TEMP TABLE places AS
    SELECT action_id, action_id / 100 AS skill_id, action_id % 10 AS place, action_id / 10 % 10 AS parent FROM skill_action;

UPDATE skill_data
    SET (action_1, action_2, action_3, action_4, action_5, action_6, action_7,
         depend_action_1, depend_action_2, depend_action_3, depend_action_4) =
        (SELECT coalesce(max(iif(place = 1, action_id, 0)), 0), coalesce(max(iif(place = 2, action_id, 0)), 0),
                coalesce(max(iif(place = 3, action_id, 0)), 0), coalesce(max(iif(place = 4, action_id, 0)), 0),
                coalesce(max(iif(place = 5, action_id, 0)), 0), coalesce(max(iif(place = 6, action_id, 0)), 0),
                coalesce(max(iif(place = 7, action_id, 0)), 0), 0,
                coalesce(max(iif(place = 2 AND parent, skill_data.skill_id * 100 + parent, 0)), 0),
                coalesce(max(iif(place = 3 AND parent, skill_data.skill_id * 100 + parent, 0)), 0),
                coalesce(max(iif(place = 4 AND parent, skill_data.skill_id * 100 + parent, 0)), 0)
         FROM places WHERE places.skill_id = skill_data.skill_id),
        skill_cast_time = iif(skill_id % 10 = 1, 0, 2);

-- The texts about them. {0} is the number at the skill's level.
WITH targets AS (
    SELECT action_id,
           CASE WHEN target_type = 7 THEN 'the unit itself'
                WHEN target_assignment = 2 AND target_count = 0 THEN 'all allies'
                WHEN target_assignment = 2 AND target_type = 5 THEN 'the weakest ally'
                WHEN target_assignment = 2 THEN 'the nearest allies'
                WHEN target_count = 0 AND target_area = 1 THEN 'all enemies ahead'
                WHEN target_count = 0 THEN 'all enemies'
                WHEN target_count > 1 THEN 'up to ' || target_count || ' enemies'
                WHEN target_type = 2 THEN 'any enemy'
                WHEN target_type = 4 THEN 'the farthest enemy'
                WHEN target_type = 5 THEN 'the weakest enemy'
                WHEN target_type = 6 THEN 'the enemy with the most life'
                WHEN target_type = 12 THEN 'the enemy with the most energy'
                WHEN target_type = 14 THEN 'the strongest enemy'
                ELSE 'the nearest enemy' END AS who
    FROM skill_action),
buffed (kind, what) AS (
    VALUES (1, 'attack'), (2, 'defence'), (3, 'magic attack'), (4, 'magic defence')),
known (kind, what) AS (
    VALUES (1, 'life'), (2, 'attack'), (3, 'defence'), (4, 'magic attack'), (5, 'magic defence'), (6, 'critical hits'),
           (7, 'magic critical hits'), (8, 'dodging')),
held (kind, what) AS (
    VALUES (1, 'Slows'), (2, 'Hastens'), (3, 'Paralyses'), (4, 'Freezes'), (5, 'Binds'), (6, 'Puts to sleep'),
           (7, 'Stuns')),
cured (kind, what) AS (
    VALUES (3, 'paralysis'), (4, 'frost'), (6, 'sleep'), (7, 'poison'), (8, 'burns'), (9, 'curses'))
UPDATE skill_action
    SET description = CASE action_type
            WHEN 1 THEN 'Deals {0} ' || iif(action_detail_1 = 2, 'magic', 'physical') || ' damage to ' || who || '.'
            WHEN 3 THEN 'Pushes ' || who || ' back.'
            WHEN 4 THEN 'Heals ' || who || iif(action_value_1 = 2, ' by {0} % of the full life.', ' by {0}.')
            WHEN 5 THEN 'Cures ' || who || ' of ' || (SELECT what FROM cured WHERE kind = action_detail_1) || '.'
            WHEN 6 THEN 'Shields ' || who || ' from {0} damage for ' || format('%g', action_value_3) || ' seconds.'
            WHEN 8 THEN (SELECT what FROM held WHERE kind = action_detail_1) || ' ' || who || ' for ' ||
                        format('%g', action_value_3) || ' seconds.'
            WHEN 9 THEN 'Hurts ' || who || ' by {0} each second, for ' || format('%g', action_value_3) || ' seconds.'
            WHEN 10 THEN iif(action_detail_1 % 10, 'Lowers', 'Raises') || ' the ' ||
                         (SELECT what FROM buffed WHERE kind = action_detail_1 / 10) || ' of ' || who ||
                         ' by {0} % for ' || format('%g', action_value_4) || ' seconds.'
            WHEN 12 THEN 'May blind ' || who || ' for ' || format('%g', action_value_1) || ' seconds.'
            WHEN 13 THEN 'May silence ' || who || ' for ' || format('%g', action_value_1) || ' seconds.'
            WHEN 16 THEN iif(action_detail_1 = 1, 'Gives {0} energy to ', 'Takes {0} energy from ') || who || '.'
            WHEN 20 THEN 'Draws all attacks for {0} seconds.'
            WHEN 21 THEN iif(action_detail_1 = 4, 'Nothing ails ', 'Nothing hurts ') || who || ' for {0} seconds.'
            WHEN 48 THEN 'Heals ' || who || ' by {0} each second, for ' || format('%g', action_value_5) || ' seconds.'
            WHEN 49 THEN 'Ends what weakens ' || who || '.'
            WHEN 90 THEN 'Raises the unit''s ' || (SELECT what FROM known WHERE kind = action_detail_1) || ' by {0}.'
            END,
        level_up_disp = CASE
            WHEN action_type IN (1, 9) THEN 'Damage +{0}'
            WHEN action_type IN (4, 48) THEN 'Healing +{0}'
            WHEN action_type = 6 THEN 'Shield +{0}'
            WHEN action_type = 16 THEN 'Energy +{0}'
            WHEN action_type = 90 THEN 'Effect +{0}'
            ELSE '' END
    FROM targets WHERE targets.action_id = skill_action.action_id;
