// The races that players see, for tests without a screen
#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Assets.h"
#include "modes/race/rules/RaceFieldLogic.h"

struct TestRace {
    RaceTrackSpecData track;
    RaceRunnerSpecData runner;
    // Read before the constructor's body runs, which takes pointers into it. It owns the hurdles
    // and scenarios that the course points at, so it has to live as long as the course is used.
    std::unique_ptr<Object> data = RaceScenarioData::Read(*Assets::ReadContent("data/RaceScenarioData/0.json"));
    RaceCourse course;

    explicit TestRace(int scenario = 0)
    {
        Read("data/RaceTrackSpecData/0.json", track);
        Read("data/RaceRunnerSpecData/0.json", runner);
        // The course points at members of this very object. Moving a TestRace would leave these
        // pointers at the old place.
        course.track = &track;
        course.runner = &runner;
        course.hurdles = &Scenarios().hurdles;
        course.scenario = &Scenarios().contents[scenario];
        // The order decides the rails: 100301 gets rail 0 and 101401 rail 3.
        for (int unitId : {100301, 100601, 100701, 101401})
            course.characters.Add({unitId, SystemIdDefine::eWeaponMotionType::SWORD});
    }

    RaceScenarioData& Scenarios() const { return static_cast<RaceScenarioData&>(*data); }
    int Rails() const { return track.GetRailLength(); }
    List<int> InOrder() const   // each list on the rail of its number
    {
        List<int> lineUp;
        for (int rail = 0; rail < Rails(); rail++)
            lineUp.Add(rail);
        return lineUp;
    }

private:
    // Throws instead of leaving the data half filled, so a missing field or a broken file shows up
    // here and not as a strange race.
    template <class T>
    static void Read(const std::string& file, T& data)
    {
        if (!ReadJson(*Assets::ReadContent(file), FieldsOf<T>(), &data))
            throw std::runtime_error(file + " can't be read");
    }
};

// One short rail with a runner of constant speed, to which a test adds what he meets
struct ShortRace {
    RaceTrackSpecData track;
    RaceRunnerSpecData runner;
    List<RaceHurdleSpecData> hurdles;
    RaceScenarioContents scenario;
    // Filled in the order of RaceCourse's first four fields. It points at the members above, so a
    // ShortRace must stay where it was made once it is in use.
    RaceCourse course{&track, &runner, &hurdles, &scenario};
    std::unique_ptr<RaceFieldLogic> race;

    explicit ShortRace(int rails = 1)
    {
        track.railLength = 1000;
        runner.width = 40;
        // Highest and lowest speed are the same, which is what keeps the runner at 5 units a step
        // until something changes it.
        runner.maxMoveSpeed = runner.limitMinMoveSpeed = 5;
        runner.arriveMaxSpeedTime = 1;
        // Track, characters and hurdle lists are all looked up by rail, so they have to grow
        // together.
        for (int rail = 0; rail < rails; rail++) {
            track.railInfos.Add({});
            course.characters.Add({});
            scenario.railHurdleInfoList.Add({});
        }
    }
    void Add(int rail, float x, const RaceHurdleSpecData& spec)
    {
        // The count is taken before the hurdle is added, so it is the index that the hurdle is
        // about to get: 0 for the first, 1 for the second.
        scenario.railHurdleInfoList[rail].Add({hurdles.Count(), x});
        hurdles.Add(spec);
    }
    void Begin()
    {
        List<int> lineUp;
        for (int rail = 0; rail < track.GetRailLength(); rail++)
            lineUp.Add(rail);
        // The field has to exist before its track is set up, and the runners start last. Calling
        // Begin again replaces the race with a new one.
        race = std::make_unique<RaceFieldLogic>(course);
        race->SetupTrack(lineUp);
        race->RunRunner();
    }
    RaceRunnerLogic& Runner(int rail = 0) const { return *race->Runners()[rail]; }
    // Watches the runner of rail 0, whatever the other rails do. Gives 0 without any update if he
    // is in that state already.
    int UpdatesUntil(eRaceRunnerState state)   // 1000: never
    {
        int updates = 0;
        while (updates < 1000 && Runner().CurrentState() != state) {
            race->Update();
            updates++;
        }
        return updates;
    }
};
