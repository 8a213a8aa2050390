// Tells the server the player's name, and the words with which he introduces himself.
#pragma once

#include "data/BaseReceiveParam.h"

struct ProfileRenamePostParam {
    void Fields(FieldList& list);

    std::string userName;
};
struct ProfileRenameReceiveParam : BaseReceiveParam {};

struct ProfileUpdateCommentPostParam {
    void Fields(FieldList& list);

    std::string userComment;
};
struct ProfileUpdateCommentReceiveParam : BaseReceiveParam {};
