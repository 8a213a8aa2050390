/*
 * Sets the world's time scale to the product of two factors: the player's speed and a base scale
 * that a slow effect moves. At double speed, a slow effect down to 0.9 gives 2 * 0.9 = 1.8.
 * UpdateSlowEffect runs as a coroutine in three phases, to its target, hold, and back to 1, and
 * slowEffectId tells an older one that it has to end.
 */
#include "battle/BattleTimeScale.h"

#include "battle/BattleManager.h"
#include "core/util/CustomEasing.h"
#include "engine/scene/World.h"

using BattleDefine::DELTA_TIME;

FIELDS(SlowEffect, Enable, Optional(StartDelay), Optional(StartDuration), Optional(Duration), Optional(EndDuration),
       Optional(To))

BattleTimeScale::~BattleTimeScale()
{
    World::Current().timeScale = 1;
    onSpeed(1);
}

void BattleTimeScale::Apply() const
{
    World::Current().timeScale = (speedupFlag ? speedUpRate : 1) * baseTimeScale;
}

void BattleTimeScale::SetSpeedupFlag(bool value)
{
    speedupFlag = value;
    Apply();
    onSpeed(World::Current().timeScale);
}

// The new rate reaches the world with the next Apply.
void BattleTimeScale::SetDungeonQuadruple(bool value)
{
    isDungeonQuadruple = value;
    speedUpRate = value ? 4 : 2;
}

void BattleTimeScale::StartSlowEffect(const SlowEffect& effect, Ref<Component> unit, float startTime)
{
    battleManager.AppendCoroutine(UpdateSlowEffect(effect, startTime), ePauseType::VISUAL, unit);
}

void BattleTimeScale::StopSlowEffect()
{
    slowEffectId++;
    baseTimeScale = 1;
    Apply();
}

Routine BattleTimeScale::UpdateSlowEffect(SlowEffect effect, float time)
{
    for (time += DELTA_TIME; time <= effect.StartDelay; time += DELTA_TIME)
        co_await NextFrame();

    // The number is taken after the delay, so an earlier effect goes on until this one really
    // begins, and the first phase starts from the scale reached by then.
    int id = ++slowEffectId;
    struct Phase {
        CustomEasing easing;
        float duration;
    };
    auto change = [](float from, float to, float duration) {
        return Phase{{CustomEasing::eType::outQuad, from, to, duration}, duration};
    };
    for (Phase phase : {change(baseTimeScale, effect.To, effect.StartDuration), Phase{{}, effect.Duration},
                        change(effect.To, 1, effect.EndDuration)}) {
        for (time = 0;;) {
            if (id != slowEffectId)
                co_return;
            time += DELTA_TIME;
            if (phase.easing.IsMoving()) {
                baseTimeScale = phase.easing.GetCurVal(DELTA_TIME);
                Apply();
            }
            // A phase of length 0 ends here without costing a frame.
            if (time > phase.duration)
                break;
            co_await NextFrame();
        }
    }
    baseTimeScale = 1;
    Apply();
}
