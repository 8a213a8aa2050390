-- What follows from the lines in stories.txt.

UPDATE story_detail
    SET story_quest_id = coalesce((SELECT story_quest_id FROM story_quest_data
                                   WHERE story_quest_data.story_id = story_detail.story_id), 0);

-- All waves are fought in one place, to one music.
UPDATE story_quest_data
    SET background_2 = background_1, background_3 = background_1,
        wave_bgm_sheet_id_2 = wave_bgm_sheet_id_1, wave_bgm_sheet_id_3 = wave_bgm_sheet_id_1,
        wave_bgm_que_id_2 = wave_bgm_que_id_1, wave_bgm_que_id_3 = wave_bgm_que_id_1;
