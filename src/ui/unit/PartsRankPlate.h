// The badge with a unit's rank, in the colour of that rank.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;
class UISprite;

class PartsRankPlate final : public Component {
public:
    void SetRank(int rank);

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> baseSprite;
    Ref<CustomUILabel> rankLabel, rankNum;
};
