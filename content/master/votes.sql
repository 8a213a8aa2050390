-- Everybody stands for election, every year.
WITH RECURSIVE years(year) AS (SELECT 1 UNION ALL SELECT year + 1 FROM years WHERE year < 17)
INSERT INTO vote_data
    SELECT vote_id + year, (2018 + year) || substr(vote_start_time, 5), (2018 + year) || substr(vote_end_time, 5),
           (2018 + year) || substr(result_start_time, 5), (2018 + year) || substr(result_end_time, 5), start_story_id,
           result_story_id
    FROM vote_data CROSS JOIN years;

INSERT INTO vote_info
    SELECT later.vote_id, vote_help_index, vote_title, vote_help
    FROM vote_info AS first CROSS JOIN vote_data AS later WHERE later.vote_id > 1;

INSERT INTO vote_unit
    SELECT vote_id, unit_id, rarity FROM vote_data CROSS JOIN unit_data;
