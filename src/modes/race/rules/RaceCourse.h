// All that decides how a race goes, and what its runners ask of whoever shows it
#pragma once

#include "data/SystemIdDefine.h"
#include "modes/race/rules/RaceScenarioData.h"
#include "modes/race/rules/RaceTrackSpecData.h"

struct RaceCharacter {
    int unitId = 0;
    SystemIdDefine::eWeaponMotionType weapon{};
};

struct RaceCourse {
    RaceTrackSpecData* track = nullptr;
    RaceRunnerSpecData* runner = nullptr;
    const List<RaceHurdleSpecData>* hurdles = nullptr;
    const RaceScenarioContents* scenario = nullptr;
    List<RaceCharacter> characters = {};   // by their rails

    // While it is shown
    int selectedRailNum = 0;   // the player's
    float runnerRaceStartPosWeight = 0, runnerAwardsPosWeight = 0;   // parts of the way that they have made
};
