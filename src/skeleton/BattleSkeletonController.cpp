/*
 * Creates a battle's figures, moves them with the battle's frames and finds out when their motions
 * end. Create registers a figure with the battle, and OnDestroy takes it off the list again.
 * PlayAnime starts a motion and, unless it loops or is watched elsewhere, a routine that counts up
 * to the motion's length, calls stopStateEvent during a damage motion and clears the playing flags
 * at the end. Movement and drawing come separately, through RealUpdate and RealLateUpdate.
 */
#include "skeleton/BattleSkeletonController.h"

#include "battle/BattleUtil.h"
#include "engine/scene/World.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/SkeletonManager.h"

using Anime = eSkeletonCharacterAnimeId;

void BattleSkeletonController::LoadCreate(eSkeletonType skeletonType, int unitId, int rarity, Ref<SceneObject> parent,
                                          CreatedCallback callback, int enemyColor)
{
    int skin = SkeletonResourceLoader::GetSkinId(skeletonType, unitId, rarity);
    SkeletonResourceLoader::LoadController(skeletonType, skin, enemyColor, parent, callback);
}

Ref<BattleSkeletonController> BattleSkeletonController::LoadCreateImmidiate(eSkeletonType skeletonType, int unitId,
                                                                            int rarity, Ref<SceneObject> parent,
                                                                            CreatedCallback callback)
{
    int skin = SkeletonResourceLoader::GetSkinId(skeletonType, unitId, rarity);
    return LoadCreateImmidiateBySkinId(skeletonType, skin, skin, 0, parent, callback);
}

Ref<BattleSkeletonController> BattleSkeletonController::LoadCreateImmidiateBySkinId(eSkeletonType skeletonType,
                                                                                    int skinId, int trgIdx0, int trgIdx1,
                                                                                    Ref<SceneObject> parent,
                                                                                    CreatedCallback callback)
{
    auto set = SkeletonResourceLoader::LoadImmediately(skeletonType, skinId, trgIdx0, trgIdx1, parent);
    return SkeletonResourceLoader::CreateController(*set, callback);
}

void BattleSkeletonController::Create(const SkeletonResourceSet& set)
{
    BattleUnitBaseSkeletonController::Create(set);
    if (battleManager)
        battleManager->AddUnitSkeletonControllerList(this);
    IsStopState = false;
}

void BattleSkeletonController::OnDestroy()
{
    // After StaticRelease there is no battle to tell, so a figure can be destroyed later than
    // that.
    if (battleManager)
        battleManager->RemoveUnitSkeletonControllerList(this);
}

float BattleSkeletonController::DurationOf(const std::string& name) const
{
    SkeletonData::Animation animation = GetSkeleton().Data().FindAnimation(name);
    // An unknown motion lasts 0, so a routine that counts from 0 ends on its first pass instead of
    // waiting.
    return animation ? animation->duration : 0;
}

void BattleSkeletonController::PlayAnime(const std::string& name, bool loop, float startTime, bool ignoreBlackout)
{
    SkeletonController::PlayAnime(name, loop);
    isPlayAnimeBattle = true;
    if (!loop && !(Owner && Owner->PlayingNoCutinMotion()))
        WatchMotion(startTime, DurationOf(name), ignoreBlackout);
}

void BattleSkeletonController::RestartPlayAnimeCoroutine(float startTime, Anime animeId, int index, int prefix)
{
    isPlayAnimeBattle = true;
    WatchMotion(startTime, DurationOf(ConvertAnimeIdToAnimeName(animeId, index, -1, prefix)), false);
}

void BattleSkeletonController::WatchMotion(float startTime, float endTime, bool ignoreBlackout)
{
    // The raised number makes older routines fail their loop condition, so they stop without
    // clearing the flags of the newer motion.
    Routine watch = UpdateMotionTime(startTime, endTime, ++startedCoroutineId);
    if (!battleManager)
        StartRoutine(watch);
    else if (ignoreBlackout)
        battleManager->AppendCoroutine(watch, ePauseType::IGNORE_BLACK_OUT, nullptr);
    else
        battleManager->AppendCoroutine(watch, ePauseType::SYSTEM, Owner);
}

Routine BattleSkeletonController::UpdateMotionTime(float time, float endTime, int coroutineId)
{
    // The step and the kind of motion are settled once, before the counting. Without a battle a
    // step is 1/30 second: from 0 to an end of 0.1 takes three passes, and Approximately catches a
    // sum that falls just short.
    float step = battleManager ? battleManager->DeltaTime() : 0.033333335f;
    bool isDamage = Owner && AnimationName() == ConvertAnimeIdToAnimeName(Anime::DAMEGE, Owner->MotionPrefix());
    while (coroutineId == startedCoroutineId) {
        // A paused figure adds 0, so its routine stays alive and waits.
        time += isPause ? 0 : step;
        // Checked before the end, so that a stop time passed in the last step is still reported;
        // clearing isDamage keeps it to one call.
        if (isDamage && time > StopStateTime) {
            stopStateEvent();
            isDamage = false;
        }
        if (time > endTime || BattleUtil::Approximately(time, endTime)) {
            isPlayAnimeBattle = IsStopState = false;
            break;
        }
        co_await NextFrame();
    }
}

void BattleSkeletonController::RealUpdate()
{
    if (!IsTakingPart())
        return;
    // Update is overridden in this class to do nothing, so the base's version has to be named.
    // With IsConstantVelocity the battle's speed is divided out: at timeScale 2, a frame of 1/30
    // second advances the figure by 1/60.
    if (!battleManager)
        BattleUnitBaseSkeletonController::Update();
    else if (IsConstantVelocity)
        Advance(battleManager->DeltaTime() / World::Current().timeScale);
    else
        Advance(battleManager->DeltaTime());
}

void BattleSkeletonController::RealLateUpdate()
{
    if (IsTakingPart())
        Draw();
}

void BattleSkeletonController::UpdateIndependentBattleSync()
{
    if (IsIndependentBattleSync)
        RealUpdate();
}

void BattleSkeletonController::LateUpdateIndependentBattleSync()
{
    if (IsIndependentBattleSync)
        RealLateUpdate();
}

void BattleSkeletonController::SetAnimeEventDelegateForBattle(Action<> callback, int motionPrefix)
{
    std::string name = ConvertAnimeIdToAnimeName(Anime::DAMEGE, motionPrefix);
    SkeletonData::Animation damage = GetSkeleton().Data().FindAnimation(name);
    stopStateEvent = callback;
    // Without an event in the damage motion, StopStateTime keeps its former value.
    // UpdateMotionTime recognises the motion by Owner's prefix, so the time fits only if the same
    // prefix was given here.
    if (damage && !damage->events.IsEmpty())
        StopStateTime = damage->events[0].time;
}

void BattleSkeletonController::SetDropTreasureBoxTime()
{
    SkeletonData::Animation death = GetSkeleton().Data().FindAnimation(ConvertAnimeIdToAnimeName(Anime::DIE));
    // If the death motion or its events are missing, the box drops after 0.2 seconds.
    DropTreasureBoxTime = death && !death->events.IsEmpty() ? death->events[0].time : 0.2f;
}

void BattleSkeletonController::SetColorStone(bool value)
{
    isStone = value;
    if (isStone)
        ChangeShader(eShader::VERTEX_COLOR_SEPARETE_GRAY_SCALE);
    else
        ChangeDefaultShader();
}
