// How a clan stands in its battles: its ranks and, as long as a season of them runs, its grade.
#pragma once

#include "engine/scene/Component.h"

#include <optional>

class CustomUILabel;
class UISprite;

class PartsClanRanking final : public Component {
public:
    // 0: it didn't fight. What it has reached in the season before is known of the player's clan.
    void Show(int ranking, int gradeRank, std::optional<int> lastRanking = {});
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> rankNode;
    Ref<UISprite> gradeSprite;
    Ref<CustomUILabel> gradeLabel, rankTitleLabel, rankLabel, lastRankTitleLabel, lastRankLabel;
};
