-- On their pictures, characters say the same as their figures do. A picture's id is that of the unit, and 30.
INSERT INTO unit_comments (unit_id, voice_id, description)
    SELECT unit_id + 30, voice_id, description FROM unit_comments ORDER BY id;

-- Campaigns begin anew every two weeks.
INSERT INTO campaign_schedule (id, campaign_category, value, system_id, icon_image, start_time, end_time)
    WITH RECURSIVE rounds(round) AS (SELECT 1 UNION ALL SELECT round + 1 FROM rounds WHERE round < 520)
    SELECT id + 3 * round, campaign_category, value, system_id, icon_image,
           strftime('%Y/%m/%d 13:00:00', '2018-03-26', (14 * round) || ' days'),
           strftime('%Y/%m/%d 12:59:59', '2018-04-09', (14 * round) || ' days')
    FROM campaign_schedule CROSS JOIN rounds;
