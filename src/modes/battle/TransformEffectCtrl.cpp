/*
 * Moves ribbons in from the right until they cover the screen, holds them, and runs them out to
 * the left; the one for bosses fades a panel in and out instead. In both, Play starts a run and
 * Open lets it go past the closed state.
 */
#include "modes/battle/TransformEffectCtrl.h"

#include "battle/BattleDefine.h"
#include "engine/scene/World.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITexture.h"

FIELDS(TransformEffectCtrl, ribbons, offset)
FIELDS(TransformEffectCtrlForBoss, panel, next)

void TransformEffectCtrl::Wake()
{
    for (const Ref<SceneObject>& ribbon : ribbons)
        homes.Add(ribbon->LocalPosition().x);
}

void TransformEffectCtrl::Play()
{
    x = static_cast<float>(offset);
    isOpen = false;
    SetActive(true);
    Place();
}

void TransformEffectCtrl::Open() { isOpen = true; }

void TransformEffectCtrl::Update()
{
    constexpr float CLOSING_TIME = 0.85f * BattleDefine::CURTAIN_TIME;   // they stand for a moment
    // The way in takes 85% of CURTAIN_TIME; for the rest they stand closed.
    float speed = static_cast<float>(offset) / CLOSING_TIME;
    x -= speed * World::Current().DeltaTime();
    // Holds them closed at 0 until Open.
    if (!isOpen)
        x = std::max(x, 0.0f);
    Place();
    if (x < static_cast<float>(-offset))
        SetActive(false);
}

// The ones behind have a longer way, and so leave gaps that close in the middle of the course.
void TransformEffectCtrl::Place()
{
    constexpr float LAG = 0.3f;
    for (int i = 0; i < ribbons.Count(); i++) {
        // With three ribbons and x at 100, they stand 100, 130 and 160 from home; at -100, the
        // first leads with -160. At 0 both orders agree, so nothing jumps.
        int behind = x > 0 ? i : ribbons.Count() - 1 - i;
        ribbons[i]->SetLocalPosX(homes[i] + x * (1 + LAG * static_cast<float>(behind)));
    }
}

void TransformEffectCtrlForBoss::Play(Ref<Texture> nextScenery)
{
    isOpen = false;
    SetActive(true);
    next->SetMainTexture(nextScenery);
    StartRoutine(Fade());
}

Routine TransformEffectCtrlForBoss::Fade()
{
    constexpr float FADE_DURATION = 0.16f, DURATION = 0.53f;
    for (float time = 0; time < FADE_DURATION; time += World::Current().DeltaTime()) {
        panel->SetAlpha(time / FADE_DURATION);
        co_await NextFrame();
    }
    panel->SetAlpha(1);
    // Even if opened early, it stays opaque for DURATION.
    for (float time = 0; !isOpen || time < DURATION; time += World::Current().DeltaTime())
        co_await NextFrame();
    for (float time = 0; time < FADE_DURATION; time += World::Current().DeltaTime()) {
        panel->SetAlpha(1 - time / FADE_DURATION);
        co_await NextFrame();
    }
    SetActive(false);
}
