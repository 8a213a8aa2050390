// What a character's profile tells. The facts are texts, shown as they stand.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct UnitProfile {
    COLUMNS(
        int unit_id = 0;
        std::string unit_name, age, guild, race, height, weight, birth_month, birth_day, blood_type, favorite, voice;
        int voice_id = 0;
        std::string catch_copy, self_text;
        std::string guild_id;   // see MasterGuild::GetGuildName
    )
    PRIMARY_KEY(unit_id)

    std::string UnitNameOnly() const;   // without the version in brackets
};

}

class MasterUnitProfile final : public MasterTable<Master::UnitProfile> {};
