// Tells the server the name that the player has chosen.
#pragma once

#include "network/BaseReceiveParam.h"

struct ProfileRenamePostParam {
    void Fields(FieldList& list);

    std::string userName;
};
struct ProfileRenameReceiveParam : BaseReceiveParam {};
