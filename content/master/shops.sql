-- Gold for jewels: each purchase of a day costs a little more and gives a little more, and players of a higher level more yet.
INSERT INTO goldset_data (buy_count, use_jewel_count, get_gold_count)
    SELECT level, 10 + 10 * (level / 4), 1000 * level FROM levels WHERE level <= 20;

INSERT INTO goldset_data_teamlevel (team_level, initial_get_gold_count)
    SELECT level, 10000 + 500 * level FROM levels;

-- How much equipment clan members may ask of each other.
INSERT INTO equipment_donation (team_level, donation_num_once, donation_num_daily, request_num_once)
    SELECT 50 * level, 2 + level / 3, 10 + 2 * level, 8 + 2 * level FROM levels WHERE level <= 4;
