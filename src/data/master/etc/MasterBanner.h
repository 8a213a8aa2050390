// The banners on the home screen, and where they lead.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Banner {
    COLUMNS(
        int banner_id = 0;   // also of its picture
        int type = 0, system_id = 0, priority = 0;
        std::string start_date, end_date;
        int sub_banner_id_1 = 0;   // another picture, shown at random; 0: none
        int is_show_room = 0;
    )
    PRIMARY_KEY(banner_id)
};

}

class MasterBanner final : public MasterTable<Master::Banner> {};
