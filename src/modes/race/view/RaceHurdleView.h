// Stones, fences, gates, boards and mud: pictures that lie or stand where their hurdle does
#pragma once

#include "modes/race/view/RaceObjectView.h"

class UISprite;

class RaceHurdleView final : public RaceObjectView {
public:
    void Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic) override;

    void Fields(FieldList& list) override;

private:
    Ref<UISprite> bodySprite;          // takes the picture that the hurdle names
    List<Ref<SceneObject>> scales;     // of territories: small, medium, large
};

// What is seen for a moment: a hit, a slash, a warp, a stone that breaks
class RaceEffectView final : public RaceObjectView {
public:
    void Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic) override;

private:
    int calcDepth() const override;
};
