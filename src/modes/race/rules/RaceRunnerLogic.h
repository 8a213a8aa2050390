// A runner: walks on stage, to his start, along his rail and, if the player has chosen him, to where he is honoured.
// Nothing about him is left to chance: his hurdles and the scenario's events decide when he passes the goal.
#pragma once

#include "modes/race/rules/RaceBuff.h"
#include "modes/race/rules/RaceCourse.h"
#include "modes/race/rules/RaceEntityLogic.h"

class RaceHurdleLogic;

enum class eRaceRunnerState {
    StartPerformance, ArrivedSelectedPos, SelectedConfirm, GoRaceStartPos, Idle, Ready, Run, Attack, Damage, Jump, Goal,
    GoAwardsPlace, ReadyAwards, Awards, WarpGateEnter, WarpGateExit
};

class RaceRunnerLogic final : public EntityLogic<RaceObjectLogic, eRaceRunnerState> {
public:
    RaceRunnerLogic(int rail, const RaceCourse& course);

    // For his life cycle
    void Update() override;
    void Move() override;

    // What he is told to do
    void StartPerformance(Vector2 from, Vector2 to);
    void Selected() { View().SelectChara(); }
    void NonSelected() { View().NonSelectChara(); }
    void SelectedConfirm();
    void GoRaceStartPos();
    void Run();
    void GoAwardsPlace(Vector2 target);
    void Awards() { bookChangeState(eRaceRunnerState::Awards); }
    void SetupMaxMoveSpeed(float value);
    void SetHurdleListId(int id) { hurdleListId = id; }

    int UnitId() const { return character.unitId; }
    int HurdleListId() const { return hurdleListId; }   // -1: none yet
    int RaceRank() const { return raceRank; }           // from 1 on; 0: still on his way
    float RunningDistance() const { return runningDistance; }
    Vector2 StartPos() const { return startPos; }
    bool IsExistBuff(const char* code) const;

private:
    void enterState(eRaceRunnerState state) override;
    void exitState(eRaceRunnerState state) override;

    void updateRun();
    bool Meets(const RaceHurdleLogic& hurdle) const;
    void React(const Shared<RaceHurdleLogic>& hurdle);
    void updateAttack();
    void updateWarp();
    void buffSpeed(RaceBuff<float> buff);
    void resetMoveSpeed();
    bool CountTo(int time) { return ++stateCount > time; }

    void setupTargetPos(Vector2 from, Vector2 to);
    void checkArrived(eRaceRunnerState next);
    void bookWarp(Vector2 to);

    const RaceCourse& course;
    const RaceRunnerSpecData& spec;
    RaceCharacter character;
    int hurdleListId = -1;

    float moveSpeed = 3;
    float defaultMaxMoveSpeed, maxMoveSpeed = 3;   // without boards and mud, and with them
    float firstSpeed = 0;                          // from which he speeds up, or slows down
    int arriveMaxSpeedCount = 0;
    List<RaceBuff<float>> maxMoveSpdBuffTimers;

    int raceRank = 0;
    Vector2 startPos;
    float goalX;
    float runningDistance = 0;

    int stateCount = 0;
    int attackFrame;
    Shared<RaceHurdleLogic> attackTarget;
    Vector2 bookWarpPos;   // of the gate that he has entered

    bool isWillWarp = false;
    Vector2 willWarpPos;
    Vector2 fromPos, targetPos, targetDir{1, 1};   // of a walk
};
