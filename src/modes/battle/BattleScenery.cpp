/*
 * Shows the picture of a battle's place and puts the matching moving effect in front of it. Show
 * changes both when the number differs from the one in shown, while PictureOf only looks a picture
 * up and changes nothing.
 */
#include "modes/battle/BattleScenery.h"

#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(BattleScenery, picture, stage)

Ref<Texture> BattleScenery::PictureOf(int background) const
{
    Ref<Texture> found;
    if (background != shown)
        found = ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, background);
    return found ? found : picture->MainTexture();
}

void BattleScenery::Show(int background)
{
    if (background == shown)
        return;
    picture->SetMainTexture(PictureOf(background));
    // Remembered even if the picture was missing, so that the same number isn't loaded again on
    // the next call.
    shown = background;
    // The old effect goes before the new one is looked for, so a place without one doesn't keep
    // its predecessor's.
    if (moving)
        moving->Destroy();
    constexpr bool IS_MISSING_AN_ERROR = false;
    auto original = ResourceManager::Instance()->LoadResourceImmediately<SceneObject>(eResourceId::FX_BATTLE_BG, background,
                                                                                      IS_MISSING_AN_ERROR);
    moving = original ? SceneObject::Instantiate(*original, stage) : nullptr;
    if (!moving)
        return;
    constexpr float ALREADY = 8;   // seconds: the air is full from the beginning
    for (Ref<ParticleSystem> particles : moving->GetComponentsInChildren<ParticleSystem>()) {
        particles->Simulate(ALREADY, false);
        particles->Play(false);
    }
}
