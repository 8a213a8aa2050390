// The quests that several players fight together.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// Holds what a quest for several players sets out: who may enter, what it gives, and what each
// wave shows and plays. The lists by wave have three entries in the same order, so one index finds
// a wave's background, enemies, music and leader. The enemy pictures are spread over a list of
// leaders and three lists of followers, which AllWaveEnemyImages puts together.
struct CooperationQuestData {
    COLUMNS(
        int quest_id = 0;
        std::string quest_name, quest_comment;
        int difficulty_level = 0;   // 0 normal, 1 hard, 2 very hard
        int limit_team_level = 0;
        int team_exp = 0, exp = 0;
        int limit_time = 0;   // of the battle, in seconds
        int clear_reward_group_id = 0, odds_group_id = 0;
        int lobby_background = 0;
        int cooperation_quest_detail_bg_id = 0, cooperation_quest_detail_bg_position = 0;
        List<int> unlock_quest_id = List<int>(2);   // the quests that open it

        List<int> COLUMN(background) Background = List<int>(3), COLUMN(wave_group_id) WaveIds = List<int>(3);
        List<std::string> COLUMN(wave_bgm_sheet_id) BgmSheetName = List<std::string>(3),
            COLUMN(wave_bgm_que_id) Bgm = List<std::string>(3);

        List<int> COLUMN(enemy_image) EnemyImageIds = List<int>(5);
        List<int> first_reward_image = List<int>(5), COLUMN(repeat_reward_image) RepeatRewardImageIds = List<int>(3);
        List<int> COLUMN(main_enemy_image_wave) EnemyLeaderIds = List<int>(3);
        List<int> COLUMN(sub_enemy_image_wave_1_1) followersOfWave1 = List<int>(4),
            COLUMN(sub_enemy_image_wave_2_1) followersOfWave2 = List<int>(4),
            COLUMN(sub_enemy_image_wave_3_1) followersOfWave3 = List<int>(4);
    )
    PRIMARY_KEY(quest_id)

    List<List<int>> AllWaveEnemyImages() const   // of each wave: the leader, then the four behind him
    {
        List<List<int>> images{followersOfWave1, followersOfWave2, followersOfWave3};
        // Leaders are matched by index, so EnemyLeaderIds needs an entry for each list here.
        // Leader 30 before 31, 0, 0, 34 gives 30, 31, 0, 0, 34: zeros stay, so the index still
        // tells the place.
        for (int wave = 0; wave < images.Count(); wave++)
            images[wave].Insert(0, EnemyLeaderIds[wave]);
        return images;
    }
};

}

class MasterCooperationQuestData final : public MasterTable<Master::CooperationQuestData> {};
