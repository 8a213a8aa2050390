// A rank in large digits, with its ending, on a shield: silver in the arena, gold in the grand one.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UIGrid;
class UISprite;

// Digits whose sprites are named after a prefix; more than three are smaller.
void ShowRankDigits(int rank, const std::string& prefix, const List<Ref<UISprite>>& sprites, UIGrid& grid);

class PartsRankingEmblem final : public Component {
public:
    // A ranking also tells the best rank: that of the season, once there are some.
    void Initialize(bool isBattleArena, bool isRanking, int rank, bool isNewRecord, int highScore = 0);
    void SetParticleActive(bool isOn);   // its glow; only once the screen is there
    void Fields(FieldList& list) override;

private:
    void ShowRankNumber(int rank, bool isGrand);
    void ShowHighScore(bool isBattleArena, int best);

    Ref<UISprite> emblemSprite;
    List<Ref<UISprite>> rankSprites;   // from the left
    Ref<UISprite> rankUnitSprite;
    Ref<UIGrid> rankGrid;
    Ref<CustomUILabel> newRecord;
    Ref<CustomUILabel> highScore;   // only in a ranking
    Ref<SceneObject> particle;
};
