// What a login bonus gives on each of its days, and who hands it over.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct LoginBonusDetail {
    COLUMNS(
        int id = 0, login_bonus_id = 0;
        uint16_t count = 0;   // the day, from 1
        int reward_type = 0, reward_id = 0, reward_num = 0;
        int character_id = 0;
        std::string character_name, description;   // the line that the character says
        int voice_id = 0, bg_id = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterLoginBonusDetail final : public MasterTable<Master::LoginBonusDetail> {
public:
    RowsWith<int, uint16_t> GetListWithLoginBonusIdAndCount{this, "login_bonus_id, count"};
    MasterRows<Master::LoginBonusDetail> SelectCampaignIdAndRapAndCountList(int loginBonusId, int count)
    {
        return GetListWithLoginBonusIdAndCount(loginBonusId, static_cast<uint16_t>(count));
    }
};
