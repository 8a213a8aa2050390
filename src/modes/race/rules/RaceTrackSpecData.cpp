/*
 * Loads the measures of the track and of its runners, and works out where runners stand before and
 * after the race. The line-up and the awards place share the height from MiddleY, so railInfos
 * must hold at least one rail.
 */
#include "modes/race/rules/RaceTrackSpecData.h"

FIELDS(RaceRailInfo, railStartX, railY, unitStandingPosOffsetY)
FIELDS(RaceTrackSpecData, railLength, railWidth, trackY, railInfos, firstRunnerStartX, firstRunnerSelectedX,
       runnerStartOffsetY, runnerStartXGap, awardsPlacePosByGoal)
FIELDS(RaceRunnerSpecData::RunnerAttackFrame, knuckle, shortSword, axe, sword, longSword, spear, wand, arrow, dagger,
       longSword2)
FIELDS(RaceRunnerSpecData, width, maxMoveSpeed, limitMinMoveSpeed, attackLength, attackFrame, arriveMaxSpeedTime,
       attackStateTime, damageStateTime, jumpStateTime, warpGateEnterStateTime, warpGateExitStateTime)

float RaceTrackSpecData::MiddleY() const
{
    return runnerStartOffsetY + (railInfos[0].railY + railInfos.Last().railY) / 2;
}

// The last rail's runner comes first.
Vector2 RaceTrackSpecData::InLine(int rail, float firstX) const
{
    // With four rails, rail 3 stands at firstX and rail 0 three gaps further.
    return {firstX + runnerStartXGap * static_cast<float>(GetRailLength() - 1 - rail), MiddleY()};
}

Vector2 RaceTrackSpecData::AwardsPlacePos() const
{
    return {(railInfos[0].railStartX + railInfos.Last().railStartX) / 2 + railLength, MiddleY()};
}
