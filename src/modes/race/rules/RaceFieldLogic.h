// A race from its start to the last runner's goal. One update is one step.
#pragma once

#include "modes/race/rules/RaceLifeCycleLogic.h"

class RaceFieldLogic final : public EntityFieldLogic {
public:
    explicit RaceFieldLogic(const RaceCourse& course, RaceStage* stage = nullptr);

    void SetupTrack(const List<int>& lineUp);   // which list of the scenario's hurdles lies on which rail
    void RunRunner();
    void Update();
    bool IsEndRace() const { return isEndRace; }
    List<int> CalcRunnerRanks() const;   // by the rails; 0: still on his way

    RaceLifeCycleLogic& LifeCycle() { return raceLifeCycle; }
    const List<Shared<RaceRunnerLogic>>& Runners() const { return raceLifeCycle.Runners(); }

    // For the entities
    const List<Shared<RaceHurdleLogic>>& HurdlesOf(int rail) const { return raceLifeCycle.HurdlesOf(rail); }
    int ReportRaceResult() { return ++raceResultReportedNum; }   // he has passed the goal; answers his rank
    void BookDamage(const Shared<RaceHurdleLogic>& hurdle) { raceLifeCycle.BookDamage(hurdle); }
    void BookObj(const Shared<RaceObjectLogic>& object) { raceLifeCycle.BookObj(object); }
    void BookEffect(eEffectKind kind, int rail, Vector2 pos);

private:
    void updateAllEvent();

    struct Event {
        const RaceEventData* data;
        int count = 0;            // steps since its condition held
        bool isTriggered = false;
    };

    const RaceCourse& course;
    RaceLifeCycleLogic raceLifeCycle;
    List<Event> events;   // that are still to come
    int raceResultReportedNum = 0;
    bool isEndRace = false;
};
