// What stands on the rails. The runners see to it that they meet a hurdle and what they do then; it only hears of it.
#pragma once

#include "modes/race/rules/RaceBuff.h"
#include "modes/race/rules/RaceEntityLogic.h"
#include "modes/race/rules/RaceScenarioData.h"

class RaceHurdleLogic : public RaceObjectLogic {
public:
    RaceHurdleLogic(int rail, Vector2 pos, const RaceHurdleSpecData& spec);

    static eRaceObjectKind ObjectOf(eHurdleKind kind);
    static Shared<RaceHurdleLogic> Make(int rail, Vector2 pos, const RaceHurdleSpecData& spec);

    const RaceHurdleSpecData& Spec() const { return spec; }
    eHurdleKind HurdleKind() const { return spec.kind; }
    bool IsCollision() const { return isCollision; }   // runners meet it
    float WarpPointX() const { return pos.x + spec.warpRailPointX; }
    RaceBuff<float> Buff() const;   // what it does to their speed

    void Start() override;
    virtual void TakeDamage();

protected:
    const RaceHurdleSpecData& spec;
    bool isCollision = true;
};

// Where a warp gate leads. It is only there to be seen.
class RaceWarpGateExitLogic final : public RaceObjectLogic {
public:
    RaceWarpGateExitLogic(int rail, Vector2 pos) : RaceObjectLogic(eRaceObjectKind::WarpGateExit, rail, pos, 100) {}
};

enum class eRaceEnemyState { Idle, Damage, Dead, FadeAway };

// Stands in the way until it has been hit often enough.
class RaceEnemyLogic final : public EntityLogic<RaceHurdleLogic, eRaceEnemyState> {
public:
    using EntityLogic::EntityLogic;

    void Update() override;
    void TakeDamage() override;

private:
    void enterState(eRaceEnemyState state) override;

    int stateCount = 0;
    int hp = spec.maxHp;
};
