// What the navigator says while a story event runs.
#pragma once

#include "data/master/unit/MasterNaviComment.h"

class MasterEventNaviComment final : public MasterTable<Master::NaviComment> {
public:
    void Setup(MasterNaviComment& comments);   // adds them there
};
