-- The moments with each character that can be seen again: how she came (201), and whenever the bond has grown (101 is that to
-- level 2, and so on).
WITH moments (type, title) AS (
    VALUES (201, 'The Day We Met'), (101, 'One Step Nearer'), (102, 'A Joke Between Two'), (103, 'Tied Together'),
           (104, 'Without Having to Ask'), (105, 'A Long Evening'), (106, 'Half a Word Is Enough'), (107, 'A Knot for Good'))
INSERT INTO album_production_list (id, unit_id, type, title, description)
    SELECT unit_id / 100 * 100 + type % 100 + iif(type < 200, 1, 0), unit_id, type, title, ''
    FROM unit_data CROSS JOIN moments WHERE unit_id % 100 = 1;

-- What she says outside of stories and battles
WITH lines (number, cue, title) AS (
    VALUES (1, 'gacha_001', 'First Words'), (2, 'mypage_001', 'At Home'), (3, 'mypage_002', 'What Matters'))
INSERT INTO album_voice_list (id, unit_id, sheet_id, voice_id, title, description)
    SELECT unit_id * 10 + number, unit_id, 'vo_cmn_' || (unit_id + 10), 'vo_cmn_' || (unit_id + 10) || '_' || cue, title, ''
    FROM unit_data CROSS JOIN lines;
