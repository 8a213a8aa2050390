-- Some are offered only once, and for paid jewels: in the middle of each month to whoever has just begun, and each January
-- with legends.
INSERT INTO gacha_data (gacha_id, gacha_name, description, gacha_detail, gacha_type, gacha_cost_type, price, movie_id,
                        start_time, end_time)
    SELECT 60000 + 12 * year.level + month.level, 'First Stitches', 'Ten at once, and the last one has three stars.',
           1, 2, 2, 1000, 1, printf('%d/%02d/10 00:00:00', 2017 + year.level, month.level),
           printf('%d/%02d/19 23:59:59', 2017 + year.level, month.level)
    FROM levels AS year CROSS JOIN levels AS month WHERE year.level <= 40 AND month.level <= 12
    UNION ALL
    SELECT 70000 + level, 'Out of the Old Songs', 'Ten at once, and the last one has three stars.',
           1, 2, 2, 1500, 1, printf('%d/01/01 00:00:00', 2017 + level), printf('%d/01/31 23:59:59', 2017 + level)
    FROM levels WHERE level <= 40;
