-- What follows from the lines in skills.txt and skill_actions.txt.

-- What works anywhere reaches across the whole field.
UPDATE skill_action
    SET target_range = 2160 WHERE target_area = 3;

-- Each skill knows its actions, and which of them follow others.
CREATE TEMP TABLE places AS
    SELECT action_id, action_id / 100 AS skill_id, action_id % 10 AS place,
           iif(action_id / 10 % 10, action_id / 100 * 100 + action_id / 10 % 10, 0) AS parent
    FROM skill_action;

-- A parent may follow another action, too, and has its place in its number then.
UPDATE places
    SET parent = (SELECT action_id FROM places AS first
                  WHERE first.skill_id = places.skill_id AND first.place = places.parent % 100)
    WHERE parent;

UPDATE skill_data
    SET (action_1, action_2, action_3, action_4, action_5, action_6, action_7, depend_action_1, depend_action_2,
         depend_action_3, depend_action_4, depend_action_5, depend_action_6, depend_action_7) =
        (SELECT total(action_id * (place = 1)), total(action_id * (place = 2)), total(action_id * (place = 3)),
                total(action_id * (place = 4)), total(action_id * (place = 5)), total(action_id * (place = 6)),
                total(action_id * (place = 7)), total(parent * (place = 1)), total(parent * (place = 2)),
                total(parent * (place = 3)), total(parent * (place = 4)), total(parent * (place = 5)),
                total(parent * (place = 6)), total(parent * (place = 7))
         FROM places WHERE places.skill_id = skill_data.skill_id);

-- The texts about them, a line for each action. {0} is the number at the skill's level.
CREATE TEMP TABLE who AS
    SELECT action_id,
           CASE WHEN target_type = 7 THEN 'the unit'
                WHEN target_type = 9 THEN 'the foremost ally'
                WHEN target_assignment = 2 AND target_count = 0 THEN 'all allies'
                WHEN target_assignment = 2 AND target_type = 5 THEN 'the weakest ally'
                WHEN target_assignment = 2 THEN 'the nearest allies'
                WHEN target_area = 2 THEN 'all enemies close by'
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
    FROM skill_action;

-- Whoever has been named in the line before isn't named again.
UPDATE who
    SET who = iif(target_count = 1, 'it', 'them')
    FROM places JOIN skill_action AS first ON first.action_id = parent
    WHERE who.action_id = places.action_id AND first.action_type IN (1, 6, 35);

-- What the details of some kinds of action stand for
CREATE TEMP TABLE words AS
    WITH words (action_type, detail, word) AS (
        VALUES (5, 1, 'slowness'), (5, 3, 'paralysis'), (5, 4, 'frost'), (5, 5, 'chains'), (5, 6, 'sleep'), (5, 7, 'poison'),
               (5, 8, 'burns'), (5, 9, 'curses'),
               (6, 1, 'physical damage'), (6, 2, 'magic damage'), (6, 5, 'damage'),
               (8, 1, 'Slows'), (8, 2, 'Hastens'), (8, 3, 'Paralyses'), (8, 4, 'Freezes'), (8, 5, 'Binds'), (8, 7, 'Stuns'),
               (9, 0, 'Hurts'), (9, 1, 'Poisons'), (9, 2, 'Burns'), (9, 3, 'Curses'), (9, 4, 'Envenoms'),
               (90, 1, 'life'), (90, 2, 'attack'), (90, 3, 'defence'), (90, 4, 'magic attack'), (90, 5, 'magic defence'),
               (90, 6, 'critical hits'), (90, 7, 'magic critical hits'), (90, 8, 'dodging'))
    SELECT * FROM words;

CREATE TEMP TABLE texts AS
    SELECT action.action_id, action_type AS type, action_detail_1 AS d1, action_detail_2 AS d2, who,
           format('%g', action_value_1) AS v1, format('%g', action_value_2) AS v2, format('%g', action_value_3) AS v3,
           format('%g', action_value_4) AS v4, format('%g', action_value_5) AS v5,
           (SELECT word FROM words WHERE words.action_type = action.action_type AND detail = action_detail_1) AS word,
           iif(action_detail_1 % 10 = 1, 'Lowers ', 'Raises ') ||
               CASE who WHEN 'it' THEN 'its ' WHEN 'them' THEN 'their ' WHEN 'the unit' THEN 'the unit''s ' ELSE 'the ' END ||
               CASE action_detail_1 / 10 WHEN 1 THEN 'attack' WHEN 2 THEN 'defence' WHEN 3 THEN 'magic attack'
                                         ELSE 'magic defence' END ||
               iif(who IN ('it', 'them', 'the unit'), '', ' of ' || who) AS changes
    FROM skill_action AS action JOIN who USING (action_id);

UPDATE skill_action
    SET description = coalesce((SELECT CASE type
            WHEN 1 THEN 'Deals {0} ' || iif(d1 = 2, 'magic', 'physical') || ' damage to ' || who || '.'
            WHEN 3 THEN CASE d1 WHEN 1 THEN 'Throws ' || who || ' into the air.'
                                WHEN 3 THEN 'Pushes back ' || who || '.'
                                ELSE 'Carries ' || who || ' to the nearest one.' END
            WHEN 4 THEN 'Heals ' || who || iif(v1 = '2', ' by {0} % of the full life.', ' by {0}.')
            WHEN 6 THEN 'Shields ' || who || ' from {0} ' || word || ' for ' || v3 || ' seconds.'
            WHEN 8 THEN iif(d1 = 6, 'Puts ' || who || ' to sleep', word || ' ' || who) || ' for ' || v3 || ' seconds.'
            WHEN 9 THEN word || ' ' || who || ': {0} damage each second, for ' || v3 || ' seconds.'
            WHEN 10 THEN changes || ' by {0}' || iif(v1 = '2', ' %', '') || ' for ' || v4 || ' seconds.'
            WHEN 11 THEN 'May confuse ' || who || ' for ' || v1 || ' seconds.'
            WHEN 12 THEN 'May blind ' || who || ' for ' || v1 || ' seconds.'
            WHEN 13 THEN 'May silence ' || who || ' for ' || v1 || ' seconds.'
            WHEN 14 THEN iif(d1 = 1, 'Changes the unit for ' || v1 || ' seconds.', '')
            WHEN 15 THEN 'Calls ' || (SELECT unit_name FROM unit_enemy_data WHERE unit_id = d2) || '.'
            WHEN 16 THEN iif(d1 = 1, 'Gives {0} energy to ', 'Takes {0} energy from ') || who || '.'
            WHEN 18 THEN format('%g', v1 * 100) || ' % of the damage taken in ' || v3 || ' seconds comes on top.'
            WHEN 19 THEN 'Grows for up to ' || v3 || ' seconds.'
            WHEN 20 THEN 'Draws all attacks for {0} seconds.'
            WHEN 21 THEN CASE d1 WHEN 2 THEN 'No physical blow hits ' WHEN 4 THEN 'Nothing ails ' ELSE 'Nothing hurts ' END ||
                         who || ' for {0} seconds.'
            WHEN 22 THEN 'Fights differently for ' || v1 || ' seconds.'
            WHEN 24 THEN 'Gets up again with ' || format('%g', v2 * 100) || ' % of the full life.'
            WHEN 25 THEN 'Strikes each ' || v1 || ' seconds, for ' || v3 || ' seconds.'
            WHEN 26 THEN iif(v1 = '4', 'More for each enemy that is there.', 'More for all the life that the unit has lost.')
            WHEN 27 THEN 'The less life the unit has left, the less damage.'
            WHEN 29 THEN 'Reaches farther for ' || v2 || ' seconds.'
            WHEN 30 THEN 'Ends the fight at once.'
            WHEN 31 THEN 'Hurts whoever comes near, as long as the energy lasts.'
            WHEN 32 THEN 'The next ' || v3 || ' skills steal life for ' || who || '.'
            WHEN 33 THEN 'Gives ' || who || ' ' || v3 || ' guards: each stops a blow and returns {0} damage.'
            WHEN 34 THEN 'Each further hit of the unit on ' || who || ' deals ' || v2 || ' % more, up to ' || v4 || ' times.'
            WHEN 35 THEN 'Marks ' || who || ' for ' || v3 || ' seconds.'
            WHEN 36 THEN 'Deals {0} damage each second to all enemies there, for ' || v5 || ' seconds.'
            WHEN 37 THEN 'Heals all allies there by {0} each second, for ' || v5 || ' seconds.'
            WHEN 38 THEN changes || ' and whoever stands there by {0} for ' || v3 || ' seconds.'
            WHEN 41 THEN 'Stuns ' || who || ' for ' || v3 || ' seconds after a union burst in the next ' || v5 || '.'
            WHEN 42 THEN 'Waits for a blow for ' || v4 || ' seconds.'
            WHEN 46 THEN 'Takes ' || v1 || ' % of the full life of ' || who || '.'
            WHEN 47 THEN 'Deals ' || iif(d1 = 2, 'magic', 'physical') || ' damage to ' || who || '.'
            WHEN 48 THEN 'Heals ' || who || ' by {0} each second, for ' || v5 || ' seconds.'
            WHEN 49 THEN iif(d1 = 1, 'Ends what strengthens ', 'Ends what weakens ') || who || '.'
            WHEN 50 THEN changes || ' by {0} while it stands firm.'
            WHEN 51 THEN 'Splits into three for ' || v2 || ' seconds.'
            WHEN 54 THEN 'Nobody sees ' || who || ' for ' || v1 || ' seconds.'
            WHEN 90 THEN 'Raises the unit''s ' || word || ' by {0}.'
            END FROM texts WHERE texts.action_id = skill_action.action_id), ''),
        level_up_disp = CASE
            WHEN action_type IN (1, 9, 33, 36) THEN 'Damage +{0}'
            WHEN action_type IN (4, 37, 48) THEN 'Healing +{0}'
            WHEN action_type = 6 THEN 'Shield +{0}'
            WHEN action_type = 16 THEN 'Energy +{0}'
            WHEN action_type IN (8, 11, 12, 13) THEN 'Accuracy +{0}'
            WHEN action_type IN (10, 38, 50, 90) THEN 'Effect +{0}'
            ELSE '' END;

-- One line for all that a skill cures
UPDATE skill_action
    SET description = iif(action_id = (SELECT min(action_id) FROM skill_action AS cure
                                       WHERE cure.action_type = 5 AND cure.action_id / 100 = skill_action.action_id / 100),
                          (SELECT 'Cures ' || min(who) || ' of ' || group_concat(word, ', ') || '.'
                           FROM texts WHERE type = 5 AND texts.action_id / 100 = skill_action.action_id / 100), '')
    WHERE action_type = 5;

-- An action on which others hang says when they happen. The skill that it asks about is one of the same character.
CREATE TEMP TABLE conditions AS
    SELECT action_id, action_type, action_detail_1 AS asked, action_detail_2 AS if_so, action_detail_3 AS if_not,
           CASE WHEN action_type = 42 THEN 'If it comes: '
                WHEN action_type = 53 THEN 'While ' || (SELECT name FROM skill_data WHERE skill_id = action_detail_1 / 100) ||
                                           ' lasts: '
                WHEN action_detail_1 < 100 THEN action_detail_1 || ' % of the time: '
                WHEN action_detail_1 = 1000 THEN 'If somebody falls to it: '
                WHEN action_detail_1 BETWEEN 601 AND 900 THEN 'If it is marked: '
                WHEN action_detail_1 BETWEEN 901 AND 999 THEN 'With less than ' || (action_detail_1 - 900) || ' % of life: '
                ELSE 'After ' || (action_detail_1 % 10) || ' times ' ||
                     (SELECT name FROM skill_data JOIN skill_action AS count ON skill_id = count.action_id / 100
                      WHERE count.action_type = 45 AND count.action_detail_1 = skill_action.action_detail_1 % 100 / 10 AND
                            skill_id / 1000 = skill_action.action_id / 100000) || ': ' END AS text
    FROM skill_action WHERE action_type IN (23, 28, 42, 53)
    UNION ALL
    SELECT action_id, action_type, 0, action_detail_1, 0, 'If somebody is that close: ' FROM skill_action WHERE action_type = 43;

UPDATE skill_action
    SET description = prefix || lower(substr(description, 1, 1)) || substr(description, 2)
    FROM (SELECT if_so AS happens, text AS prefix FROM conditions WHERE if_so
          UNION ALL SELECT if_not, iif(if_so, 'Otherwise: ', '') FROM conditions WHERE if_not)
    WHERE action_id = happens AND description <> '';
