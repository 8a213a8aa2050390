// The comics of the loading screen that a player has read are kept by the server, so that his album has them on any device.
#pragma once

#include "data/BaseReceiveParam.h"

struct GetTipsListPostParam {};
struct GetTipsListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<int> TipsIdList;
};

struct AddUserTipsPostParam {
    void Fields(FieldList& list);

    List<int> tipsIdList;   // the newly read ones
};
struct AddUserTipsReceiveParam : BaseReceiveParam {};
