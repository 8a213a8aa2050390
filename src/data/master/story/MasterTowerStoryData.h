// The groups of stories that belong to the tower.
#pragma once

#include "data/master/story/MasterEventStoryData.h"

class MasterTowerStoryData final : public MasterTable<Master::EventStoryData> {
public:
    void Setup(MasterStoryData& stories);   // adds them there
};
