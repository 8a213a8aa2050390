// What the characters of a login bonus say.
#pragma once

#include "data/master/table/MasterTable.h"

enum class MessageDataType { Start = 1, Lottery, End };

namespace Master {

struct LoginBonusMessageData {
    COLUMNS(
        int id = 0, login_bonus_id = 0;
        int type = 0;   // a MessageDataType
        int day_count = 0;
        int luck_pattern = 0;   // the fortune that it answers
        int rate = 0;           // its weight among the lines of the same day
        int character_id = 0;
        std::string character_name, message;
        int voice_id = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterLoginBonusMessageData final : public MasterTable<Master::LoginBonusMessageData> {
public:
    RowsWith<int> GetListWithLoginBonusId{this, "login_bonus_id"};
};
