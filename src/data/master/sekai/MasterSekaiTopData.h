// The stages of a world raid: what its screen shows and which battle it offers, by the time and the boss's HP.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiTopData {
    COLUMNS(
        int id = 0, sekai_id = 0;
        std::string name, description;
        int top_bg = 0, position_x = 0, position_y = 0;
        double scale_ratio = 0;
        std::string sheet_id, que_id;   // the music
        int boss_mode = 0, sekai_boss_mode_id = 0;
        std::string boss_hp_from, boss_hp_to;   // whole numbers, too large for a column of numbers
        std::string boss_time_from, boss_time_to;
        int duration = 0, story_id = 0;
    )
    PRIMARY_KEY(id)

    int64_t BossHpFrom() const;   // the HP fall from here
    int64_t BossHpTo() const;     // to here
    int64_t StartTime() const;
    int64_t EndTime() const;
};

}

class MasterSekaiTopData final : public MasterTable<Master::SekaiTopData> {
public:
    int64_t BossHpMax(int sekaiId);   // of the raid's boss when nobody has hit it yet
};
