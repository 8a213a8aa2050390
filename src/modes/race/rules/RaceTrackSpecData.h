// The track, and how its runners run: content/data/RaceTrackSpecData and RaceRunnerSpecData
#pragma once

#include "engine/base/List.h"
#include "engine/base/Math.h"
#include "engine/scene/Class.h"

struct RaceRailInfo {
    float railStartX = 0;   // where its hurdles are counted from
    float railY = 0;
    float unitStandingPosOffsetY = 0;   // above that runners and hurdles stand

    Vector2 Start() const { return {railStartX, railY + unitStandingPosOffsetY}; }
    void Fields(FieldList& list);
};

class RaceTrackSpecData final : public Object {
public:
    float railLength = 2200;   // from the start to the goal
    float railWidth = 130;
    float trackY = -400;
    List<RaceRailInfo> railInfos;   // one for each runner

    // The line-up before the race, in which the last rail's runner comes first
    float firstRunnerStartX = 0, firstRunnerSelectedX = 0;
    float runnerStartOffsetY = 0;   // from the middle of the rails
    float runnerStartXGap = 0;
    Vector2 awardsPlacePosByGoal;   // of the camera, from where the player's runner is honoured

    int GetRailLength() const { return railInfos.Count(); }   // how many there are

    // Places of the runner of this rail, before the race and after it
    Vector2 EntrancePos(int rail) const { return InLine(rail, firstRunnerStartX); }
    Vector2 SelectedPos(int rail) const { return InLine(rail, firstRunnerSelectedX); }
    Vector2 AwardsPlacePos() const;
    void Fields(FieldList& list);

private:
    Vector2 InLine(int rail, float firstX) const;
    float MiddleY() const;
};

class RaceRunnerSpecData final : public Object {
public:
    struct RunnerAttackFrame {   // in which a weapon hits
        int knuckle = 17, shortSword = 17, axe = 17, sword = 17, longSword = 17, spear = 17, wand = 17, arrow = 17,
            dagger = 17, longSword2 = 17;
        void Fields(FieldList& list);
    };

    float width = 0;
    float maxMoveSpeed = 1;      // a step
    float limitMinMoveSpeed = 1;
    float attackLength = 150;    // reach
    RunnerAttackFrame attackFrame;
    int arriveMaxSpeedTime = 30;
    int attackStateTime = 45, damageStateTime = 10, jumpStateTime = 20;
    int warpGateEnterStateTime = 10, warpGateExitStateTime = 10;

    void Fields(FieldList& list);
};
