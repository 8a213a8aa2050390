/*
 * Shows the hurdles and the short effects of the race. Both start their particles anew in Init,
 * because a pooled view may have played them before.
 */
#include "modes/race/view/RaceHurdleView.h"

#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "modes/race/rules/RaceHurdleLogic.h"
#include "sound/SoundTables.h"

FIELDS_ON(RaceObjectView, RaceHurdleView, Optional(bodySprite), Optional(scales))

void RaceHurdleView::Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic)
{
    RaceObjectView::Init(fieldView, logic);
    auto hurdle = logic.As<RaceHurdleLogic>();   // the exit of a gate is none
    if (bodySprite) {
        bodySprite->SetSpriteName(hurdle->Spec().imageName);
        bodySprite->MakePixelPerfect();
    }
    // Without a hurdle the kind is 0, which shows the first of the scales.
    int scale = hurdle ? hurdle->Spec().scaleKind : 0;
    // Just one scale is shown, and a kind beyond the list falls back to the first: with three
    // entries, kind 2 shows the last and kind 5 the first.
    for (int i = 0; i < scales.Count(); i++)
        scales[i]->SetActive(i == (scale < scales.Count() ? scale : 0));
    for (Ref<ParticleSystem> particles : sceneObject->GetComponentsInChildren<ParticleSystem>())
        particles->Play(false);
}

void RaceEffectView::Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic)
{
    RaceObjectView::Init(fieldView, logic);
    for (Ref<ParticleSystem> particles : sceneObject->GetComponentsInChildren<ParticleSystem>())
        particles->Play(false);
    if (logic.As<RaceEffectLogic>()->Kind() == eEffectKind::StoneCrush)
        PlaySe(eSE::RACE_STONE_CRUSH);
}

int RaceEffectView::calcDepth() const
{
    using namespace RaceDefine;
    // The effect's kind is the index, so the offsets must follow the order of eEffectKind; a warp
    // keeps the plain depth.
    constexpr int OFFSETS[] = {HIT_EFF_DEPTH_OFFSET, STONE_CRUSH_EFF_DEPTH_OFFSET, 0, SLASH_EFF_DEPTH_OFFSET};
    eEffectKind kind = entityLogic.As<RaceEffectLogic>()->Kind();
    return RaceObjectView::calcDepth() + OFFSETS[static_cast<int>(kind)];
}
