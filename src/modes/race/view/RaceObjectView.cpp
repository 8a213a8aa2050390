/*
 * The common base for what is seen of the race: it sorts a thing by its height on the field,
 * follows its position and fades it. FadeOut and FadeIn only note the fade, and UpdateView carries
 * it out.
 */
#include "modes/race/view/RaceObjectView.h"

#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "modes/race/view/RaceFieldView.h"
#include "sound/SoundManager.h"

FIELDS_ON(EntityView, RaceObjectView, Optional(panel))

void RaceObjectView::Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic)
{
    EntityView::Init(fieldView, logic);
    // A view from the pool may still hold the fade of its last use, so it is dropped and full
    // alpha shown below.
    fade = {};
    if (panel)
        panel->SetSortingOrder(calcDepth());
    for (Ref<ParticleSystem> particles : sceneObject->GetComponentsInChildren<ParticleSystem>(true))
        particles->SetSortingOrder(calcDepth() + 1);
    ShowAlpha(1);
}

Ref<RaceFieldView> RaceObjectView::Field() const { return static_cast<RaceFieldView*>(entityFieldView.Get()); }

// The lower rails lie in front.
int RaceObjectView::calcDepth() const { return static_cast<int>(-entityLogic->Pos().y); }

void RaceObjectView::UpdateView(int)
{
    updatePosition();
    // A time of 0 means no fade, which also keeps the division below from zero. In a FadeOut over
    // 10 the fourth picture shows an alpha of 0.6.
    if (fade.count >= fade.time)
        return;
    fade.count++;
    ShowAlpha(Lerp(fade.from, fade.to, static_cast<float>(fade.count) / static_cast<float>(fade.time)));
}

void RaceObjectView::ShowAlpha(float alpha)
{
    if (panel)
        panel->SetAlpha(alpha);
}

void RaceObjectView::PlaySe(eSE se) { SoundManager::Instance()->PlaySe(se); }
