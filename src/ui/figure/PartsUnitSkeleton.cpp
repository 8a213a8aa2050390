/*
 * Loads, shows and removes the figure of one unit and plays its motions. A figure comes either
 * through StartLoadCreate, whose callback leaves it hidden and paused until Resume, or through
 * LoadCreateImmidiate, which replaces the present one and shows it later from a routine. Both end
 * in Prepare and Land, and DestroyUnitSkeleton undoes them. The methods share unitSkeleton, which
 * may be null, and currentUnitId, which DestroyUnitSkeleton still needs for the old unit. Init has
 * to run before the managers are used.
 */
#include "ui/figure/PartsUnitSkeleton.h"

#include "engine/render/Material.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "resource/AssetHandle.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/LoadingManager.h"
#include "ui/util/ExtensionMethods.h"

// A layout may lack bgTextureFront, so each use of it tests for null first.
FIELDS(PartsUnitSkeleton, skeletonPosition, Optional(bgTextureFront))

using Anime = eSkeletonCharacterAnimeId;
using Motions = eSkeletonBinaryAnimationId;

void PartsUnitSkeleton::Init() { FindManagers(); }

// With the motions that the screens of units play
void PartsUnitSkeleton::Prepare(Vector2 scale)
{
    // DestroyUnitSkeleton changes this to None, unless the loading cover shows the same unit.
    unitSkeleton->SetUnloadType(eUnloadType::Common);
    unitSkeleton->sceneObject->InitTransform();
    unitSkeleton->sceneObject->SetLocalScale({scale.x, scale.y, 1});
    unitSkeleton->LoadAnimationIDImmediately(Motions::BATTLE);
    unitSkeleton->LoadAnimationIDImmediately(Motions::COMMON_BATTLE);
    unitSkeleton->SetActive(false);
}

// Starts the landing and lines up the idle motion to follow it.
void PartsUnitSkeleton::Land()
{
    unitSkeleton->PlayAnime(Anime::LANDING, false);
    unitSkeleton->EntryAnime(Anime::IDLE);
}

void PartsUnitSkeleton::StartLoadCreate(int unitId, int rarity, Action<int> initCall, Vector2 scale)
{
    // Set before the figure arrives; with no earlier figure, CurrentUnitId() still answers 0 until
    // the callback has run.
    currentUnitId = unitId;
    CreateBgFront();
    UnitSkeletonController::LoadCreate(eSkeletonType::SD_NORMAL, unitId, rarity, skeletonPosition,
                                       Bind(this, [=, this](Ref<UnitSkeletonController> figure) {
                                           unitSkeleton = figure;
                                           Prepare(scale);
                                           Land();
                                           // Holds the landing at its start, so that Resume shows
                                           // it from there.
                                           unitSkeleton->Pause();
                                           initCall(unitId);
                                       }));
}

void PartsUnitSkeleton::LoadCreateImmidiate(int unitId, int rarity, bool destroyAnime, Action<int> unloadCall,
                                            Action<int> initCall, Vector2 scale)
{
    DestroyUnitSkeleton(destroyAnime, std::move(unloadCall));   // first: the next one may need the same files
    auto figure =
        UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, unitId, rarity, skeletonPosition);
    unitSkeleton = figure;
    // Only now, since DestroyUnitSkeleton above reads the old id for its unload call and for the
    // loading cover.
    currentUnitId = unitId;
    CreateBgFront();
    if (!figure)
        return;
    // Runs before Prepare, which resets the transform, so a scale set in this call would be lost.
    // StartLoadCreate has it the other way round.
    initCall(unitId);
    Prepare(scale);
    StartRoutine(WaitNormalProcess(Bind(figure, [this, figure] {
        figure->SetActive(true);
        Land();
    })));
}

// What the loading cover shows stays loaded, and is taken over by it.
void PartsUnitSkeleton::DestroyUnitSkeleton(bool destroyAnimation, Action<int> unload)
{
    if (!unitSkeleton)
        return;
    if (loadingMgr->CurrentLoadingUnitId() != currentUnitId)
        unitSkeleton->SetUnloadType(eUnloadType::None);
    if (destroyAnimation) {
        unitSkeleton->RemoveAnimationIDImmediately(Motions::BATTLE);
        unitSkeleton->RemoveAnimationIDImmediately(Motions::COMMON_BATTLE);
        unitSkeleton->UnloadAnimationResourceByIDImmediately(Motions::BATTLE);
        unitSkeleton->UnloadAnimationResourceByIDImmediately(Motions::COMMON_BATTLE);
    }
    unitSkeleton->UnloadSkeletonResource(true);
    // The animations and the skeleton's resources go while the figure still exists, and unused
    // assets are collected only once it is destroyed.
    unload(currentUnitId);
    unitSkeleton->Destroy();
    resourceMgr->KickUnloadUnusedAssets();
}

void PartsUnitSkeleton::Destroy()
{
    // Lets go of the material before the collection at the end of DestroyUnitSkeleton. It also
    // lets CreateBgFront load it again.
    if (bgTextureFront)
        bgTextureFront->SetMaterial(nullptr);
    DestroyUnitSkeleton(true);
}

void PartsUnitSkeleton::CreateBgFront()
{
    constexpr int TEMPORARY_UNIT_BG_ID = 530011;
    constexpr float FADE_SECONDS = 0.3f;
    // A material that is already set means the front is loaded, so repeated calls neither load nor
    // fade again.
    if (!bgTextureFront || bgTextureFront->GetMaterial())
        return;
    Ref<Object> front =
        resourceMgr->LoadResourceImmediatelyNoPreload(eResourceId::BG_FRONT, TEMPORARY_UNIT_BG_ID, true, false);
    bgTextureFront->SetMaterial(dynamic_cast<Material*>(front.Get()));
    bgTextureFront->SetAlpha(0);
    BeginTween<TweenAlpha>(bgTextureFront->sceneObject, FADE_SECONDS, 1.0f);
}

void PartsUnitSkeleton::Play(Anime anime)
{
    // The current motion's name must contain "idle"; any other motion is left to finish.
    if (!unitSkeleton || unitSkeleton->AnimeName().find("idle") == std::string::npos)
        return;
    unitSkeleton->PlayAnime(anime, true);
    unitSkeleton->EntryAnime(Anime::IDLE);
}

// Cuts into whatever is playing, waits frame by frame for the motion to end and then goes back to
// idle.
Routine PartsUnitSkeleton::ForcePlay(Anime anime)
{
    if (!unitSkeleton)
        co_return;
    unitSkeleton->PlayAnime(anime, true);
    while (isPlayAnime())
        co_await NextFrame();
    // The figure may have been destroyed during the wait, which also ends the loop.
    if (unitSkeleton)
        unitSkeleton->PlayAnime(Anime::IDLE, true);
}

void PartsUnitSkeleton::Idle(const std::string& idleName)
{
    if (unitSkeleton && unitSkeleton->AnimeName() != idleName)
        unitSkeleton->PlayAnime(Anime::IDLE, true);
}

void PartsUnitSkeleton::EntryIdle(const std::string& idleName)
{
    // Unlike Idle, which switches at once, this lines the idle motion up behind the current one.
    if (unitSkeleton && unitSkeleton->AnimeName() != idleName)
        unitSkeleton->EntryAnime(Anime::IDLE);
}

void PartsUnitSkeleton::Resume()
{
    if (!unitSkeleton)
        return;
    unitSkeleton->SetActive(true);
    unitSkeleton->Resume();
}

bool PartsUnitSkeleton::isPlayAnime() const { return unitSkeleton && unitSkeleton->IsPlayAnime(); }
