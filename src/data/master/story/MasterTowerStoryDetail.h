// The stories of the tower.
#pragma once

#include "data/master/story/MasterStoryDetail.h"

class MasterTowerStoryDetail final : public MasterTable<Master::StoryDetail> {
public:
    void Setup(MasterStoryDetail& stories);   // adds them there
};
