// The designs of profile cards. Their pictures go by the same id.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ProfileCardDesign {
    COLUMNS(
        int id = 0;   // 1 is what everybody begins with
        std::string name;
        int disp_order = 0;
        int figure_x = 0, text_x = 0;   // where on the card the character stands, and where its texts have their middle
        std::string name_color, name_outline, caption_color, text_color;   // "#2c4693"
    )
    PRIMARY_KEY(id)
};

}

class MasterProfileCardDesign final : public MasterTable<Master::ProfileCardDesign> {};
