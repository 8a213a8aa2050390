// The stories that are told with a login bonus.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct LoginBonusAdv {
    COLUMNS(
        int id = 0, login_bonus_id = 0;
        std::string start_time, end_time;
        int COLUMN(count_key) targetDay = 0;
        int COLUMN(adv_id) storyId = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterLoginBonusAdv final : public MasterTable<Master::LoginBonusAdv> {
public:
    // Looks only at login_bonus_id, so the rows of all days and periods come back; the caller has
    // to compare targetDay and the times.
    RowsWith<int> GetListWithLoginBonusId{this, "login_bonus_id"};
};
