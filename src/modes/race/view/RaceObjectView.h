// Shows a thing of the race. What its template holds is drawn by a panel of its own, so that it lies behind those who
// run in front of it.
#pragma once

#include "modes/race/entity/EntityView.h"
#include "modes/race/rules/RaceEntityLogic.h"

class ParticleSystem;
class RaceFieldView;
class UIPanel;

class RaceObjectView : public EntityView, public IRaceViewOrder {
public:
    void Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic) override;
    void UpdateView(int deltaFrame) override;

    void FadeOut(int time) override { fade = {time, 0, 1, 0}; }
    void FadeIn(int time) override { fade = {time, 0, 0, 1}; }
    void PlaySe(eSE se) override;

    void Fields(FieldList& list) override;

protected:
    const RaceObjectLogic& Logic() const { return static_cast<const RaceObjectLogic&>(*entityLogic); }
    Ref<RaceFieldView> Field() const;
    virtual int calcDepth() const;
    virtual void ShowAlpha(float alpha);

    Ref<UIPanel> panel;

private:
    struct Fade {
        int time = 0, count = 0;   // pictures, however many steps lie between them
        float from = 1, to = 1;
    };
    Fade fade;
};
