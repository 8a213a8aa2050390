// A rank in large digits, with its ending, on a shield: silver in the arena, gold in the grand one.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class UIGrid;
class UISprite;

class PartsRankingEmblem final : public Component {
public:
    void Initialize(bool isBattleArena, int rank, bool isNewRecord);
    void SetParticleActive(bool isOn);   // its glow; only once the screen is there
    void Fields(FieldList& list) override;

private:
    void ShowRankNumber(int rank, bool isGrand);

    Ref<UISprite> emblemSprite;
    List<Ref<UISprite>> rankSprites;   // from the left
    Ref<UISprite> rankUnitSprite;
    Ref<UIGrid> rankGrid;
    Ref<CustomUILabel> newRecord;
    Ref<SceneObject> particle;
};
