// Tells the server the name that the player has chosen.
#pragma once

#include "data/BaseReceiveParam.h"

struct ProfileRenamePostParam {
    void Fields(FieldList& list);

    std::string userName;
};
struct ProfileRenameReceiveParam : BaseReceiveParam {};
