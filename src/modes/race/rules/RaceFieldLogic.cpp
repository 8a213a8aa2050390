/*
 * Carries a race from its setup to its end, one step per Update. SetupTrack comes before
 * RunRunner, and after that each Update first handles the scenario's events and then moves the
 * entities on. The race ends once as many results are reported as there are runners, and it stays
 * ended.
 */
#include "modes/race/rules/RaceFieldLogic.h"

RaceFieldLogic::RaceFieldLogic(const RaceCourse& course, RaceStage* stage)
    : course(course), raceLifeCycle(*this, course, stage)
{
    raceLifeCycle.Init();
}

void RaceFieldLogic::SetupTrack(const List<int>& lineUp)
{
    raceLifeCycle.SetupHurdle(lineUp);
    // Keeps pointers into the scenario, which must therefore outlive this field and not change its
    // events.
    for (const RaceEventData& event : course.scenario->events)
        events.Add({&event});
}

void RaceFieldLogic::RunRunner()
{
    for (const Shared<RaceRunnerLogic>& runner : Runners())
        runner->Run();
}

void RaceFieldLogic::Update()
{
    // Before the entities, so that a new top speed already counts in the same step.
    updateAllEvent();
    raceLifeCycle.UpdateLifeCycle();
    isEndRace = isEndRace || raceResultReportedNum >= Runners().Count();
}

void RaceFieldLogic::updateAllEvent()
{
    for (Event& event : events) {
        const RaceRunnerLogic& runner = raceLifeCycle.GetRunnerByHurdleListId(event.data->targetRunner);
        // Stays triggered once the condition has held, even if it fails later.
        event.isTriggered = event.isTriggered || event.data->CheckCondition(runner.RunningDistance());
        // Adds 1 from the triggering step on. With a delay of 3, an event triggered in step 10 has
        // counted to 3 in step 12 and is due there; a delay of 0 or 1 is due at once.
        event.count += event.isTriggered;
    }
    // The test also does the work: a due event sets the speed of its runner and is dropped, so it
    // acts once. The runner it speeds up may be another than the one whose distance triggered it.
    events.RemoveAll([this](const Event& event) {
        bool isDue = event.isTriggered && event.count >= event.data->delay;
        if (isDue)
            raceLifeCycle.GetRunnerByHurdleListId(event.data->accelRunner).SetupMaxMoveSpeed(event.data->maxMoveSpeed);
        return isDue;
    });
}

// In the order of Runners(), not sorted by rank.
List<int> RaceFieldLogic::CalcRunnerRanks() const
{
    List<int> ranks;
    for (const Shared<RaceRunnerLogic>& runner : Runners())
        ranks.Add(runner->RaceRank());
    return ranks;
}

void RaceFieldLogic::BookEffect(eEffectKind kind, int rail, Vector2 pos)
{
    raceLifeCycle.BookEffect(MakeShared<RaceEffectLogic>(kind, rail, pos));
}
