// The quests of story events.
#pragma once

#include "data/RizuzuzDefine.h"
#include "data/SystemIdDefine.h"
#include "data/master/table/MasterTable.h"

namespace Master {

// Describes one quest of a story event: its place on the map, its cost, its rewards and what each
// wave shows and plays. It doesn't derive from AreaQuest, so code for main story quests can't take
// it through that base. Area_type works out the kind from area_id on each call, and the table
// finds the quests by event.
struct RizuzuzQuest {
    COLUMNS(
        int quest_id = 0, event_id = 0, area_id = 0, quest_seq = 0;
        std::string quest_name;
        int position_x = 0, position_y = 0, icon_id = 0;   // on the map
        int stamina = 0, stamina_start = 0;
        int team_exp = 0, unit_exp = 0, love = 0;
        int limit_time = 0;    // of the battle, in seconds
        int daily_limit = 0;   // how often it can be played each day
        int clear_reward_group = 0, rank_reward_group = 0;
        int drop_reward_type = 0, drop_reward_id = 0, drop_reward_num = 0, drop_reward_odds = 0;

        List<int> Background = List<int>(3);   // of each wave
        List<std::string> COLUMN(wave_bgm_sheet_id) BgmSheetName = List<std::string>(3),
            COLUMN(wave_bgm_que_id) Bgm = List<std::string>(3);
        List<int> COLUMN(story_id_wavestart) WaveStartStoryIds = List<int>(3),
            COLUMN(story_id_waveend) WaveEndStoryIds = List<int>(3);

        int QuestDetailBgId = 0, QuestDetailBgPosition = 0;
        std::string start_time, end_time;
    )
    PRIMARY_KEY(quest_id)

    SystemIdDefine::AreaType Area_type() const
    {
        // The remainder drops the higher part of the id, so ids that differ only by multiples of
        // the offset are of the same kind. Compared whole, an id above AREA_ID_ELITE_MAX would
        // come out as normal.
        int area = area_id % RizuzuzDefine::AREA_HIGHER_OFFSET;
        // Both ends of the range count as hard.
        bool isHard = area >= RizuzuzDefine::AREA_ID_ELITE_MIN && area <= RizuzuzDefine::AREA_ID_ELITE_MAX;
        return isHard ? SystemIdDefine::AreaType::RIZUZUZ_HARD : SystemIdDefine::AreaType::RIZUZUZ_NORMAL;
    }
    bool IsRizuzuzQuest() const { return true; }   // where quests of the main story answer IsMainQuest
};

}

class MasterRizuzuzQuest final : public MasterTable<Master::RizuzuzQuest> {
public:
    RowsWith<int> GetListWithEventId{this, "event_id"};
};
