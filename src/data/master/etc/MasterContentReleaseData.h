// What a player must have reached before a feature opens.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ContentReleaseData {
    COLUMNS(
        int system_id = 0;                                // an eSystemId
        int team_level = 0, story_id = 0, quest_id = 0;   // 0: no condition
        std::string dialog;                               // said to whoever taps it too early
    )
    PRIMARY_KEY(system_id)
};

}

class MasterContentReleaseData final : public MasterTable<Master::ContentReleaseData> {
public:
    bool CheckExistSystemId(int systemId) { return HasKey(systemId); }
    int GetContentReleaseTeamLevel(int systemId);   // 0 for an unknown feature
};
