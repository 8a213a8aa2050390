/*
 * Runs a race without a stage to see which list of hurdles ends in which place, then deals the
 * lists out so that the chosen rail gets the wanted one.
 */
#include "modes/race/rules/RaceOutcome.h"

#include "modes/race/rules/RaceFieldLogic.h"

List<int> RaceOutcome::PreCalcRanks(const RaceCourse& course)
{
    constexpr int MOST_STEPS = 5 * 60 * 30;   // five minutes
    RaceFieldLogic race(course);
    List<int> lineUp;
    // List i lies on rail i, so the ranks by rail are also the ranks by list.
    for (int rail = 0; rail < course.track->GetRailLength(); rail++)
        lineUp.Add(rail);
    race.SetupTrack(lineUp);
    race.RunRunner();
    for (int step = 0; step < MOST_STEPS && !race.IsEndRace(); step++)
        race.Update();
    return race.CalcRunnerRanks();
}

List<int> RaceOutcome::LineUp(const List<int>& preCalcRanks, int selectedRailNum, int rank, Random& random)
{
    int chosen = preCalcRanks.IndexOf(rank);
    // 0 stands for a runner who never arrived, so IndexOf could find it.
    if (rank < 1 || chosen < 0)
        return {};
    List<int> rest;
    for (int i = 0; i < preCalcRanks.Count(); i++)
        if (i != chosen)
            rest.Add(i);
    List<int> lineUp;
    for (int rail = 0; rail < preCalcRanks.Count(); rail++) {
        int drawn = rail == selectedRailNum ? -1 : random.Int(0, rest.Count());
        lineUp.Add(drawn < 0 ? chosen : rest[drawn]);
        if (drawn >= 0)
            rest.RemoveAt(drawn);
    }
    return lineUp;
}
