// The bonuses for coming each day.
#pragma once

#include "core/time/DateTime.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct LoginBonusData {
    COLUMNS(
        int login_bonus_id = 0;
        std::string name;
        int login_bonus_type = 0;   // an eLoginBonusType, which chooses how it is presented
        int count_num = 0;          // of days
        std::string start_time, end_time;
        int bg_id = 0, stamp_id = 0, odds_group_id = 0;
        int adv_play_type = 0;   // how its story is found, an eAdvLoginBonusStoryIDCheckType
        int count_type = 0;
    )
    PRIMARY_KEY(login_bonus_id)

    DateTime StartDate() const { return DateTime::Parse(start_time); }
    DateTime EndDate() const { return DateTime::Parse(end_time); }
};

}

class MasterLoginBonusData final : public MasterTable<Master::LoginBonusData> {};
