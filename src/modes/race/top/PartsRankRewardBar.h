// What each place of the race gives
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

class PartsRankRewardBar final : public Component {
public:
    static int JewelsOf(int rank);   // 0 for a place without a prize

    void Fields(FieldList& list) override;

private:
    void Start() override;

    List<Ref<CustomUILabel>> rankLabels, rewardJewelLabels;   // by the places
};
