// How fast a battle runs: the player's choice, and the moments that a union burst slows down. Both only change how many
// steps a frame takes, never a step itself.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"
#include "engine/scene/Routine.h"

class BattleManager;
class Component;

struct SlowEffect {
    void Fields(FieldList& list);

    bool Enable = false;
    float StartDelay = 0, StartDuration = 0, Duration = 1.55f, EndDuration = 0.1f;
    float To = 0.9f;   // the slowest
};

class BattleTimeScale : public Object {
public:
    explicit BattleTimeScale(BattleManager& battle) : battleManager(battle) {}
    ~BattleTimeScale() override;   // the program goes on at its usual speed

    bool SpeedupFlag() const { return speedupFlag; }
    void SetSpeedupFlag(bool value);   // also when it stays the same: then what has changed meanwhile takes effect
    float SpeedUpRate() const { return speedUpRate; }
    bool IsDungeonQuadruple() const { return isDungeonQuadruple; }
    void SetDungeonQuadruple(bool value);
    void SetBaseTimeScale(float value) { baseTimeScale = value; }

    void StartSlowEffect(const SlowEffect& effect, Ref<Component> unit, float startTime);
    void StopSlowEffect();

    Action<float> onSpeed;   // for what must sound as fast

private:
    void Apply() const;
    Routine UpdateSlowEffect(SlowEffect effect, float time);

    BattleManager& battleManager;
    float baseTimeScale = 1, speedUpRate = 2;
    bool speedupFlag = false, isDungeonQuadruple = false;
    int slowEffectId = 0;   // of the newest; older ones end
};
