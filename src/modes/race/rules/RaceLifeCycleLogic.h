// The race's entities: its runners in the order of their rails, then the hurdles rail by rail, then what they have
// brought.
#pragma once

#include "modes/race/entity/LifeCycleLogic.h"
#include "modes/race/rules/RaceHurdleLogic.h"
#include "modes/race/rules/RaceRunnerLogic.h"

// Who shows the race: lends views to what is in it.
class RaceStage {
public:
    virtual ~RaceStage() = default;

    virtual LifeCycleView& Views() = 0;
    virtual Ref<EntityView> GetView(eRaceObjectKind kind) = 0;   // null: it isn't seen
    virtual Ref<EntityView> GetView(eEffectKind kind) = 0;
};

class RaceLifeCycleLogic final : public LifeCycleLogic {
public:
    // Without a stage there are no views and no effects, and the race goes the same way.
    RaceLifeCycleLogic(RaceFieldLogic& field, const RaceCourse& course, RaceStage* stage);

    void Init();
    void SetupHurdle(const List<int>& lineUp);   // which list of the scenario lies on which rail
    void UpdateLifeCycle() override;

    // These happen after all have been updated.
    void BookDamage(const Shared<RaceHurdleLogic>& hurdle) { damageQue.Add(hurdle); }
    void BookObj(const Shared<RaceObjectLogic>& object) { objQue.Add(object); }
    void BookEffect(const Shared<RaceEffectLogic>& effect);

    const List<Shared<RaceRunnerLogic>>& Runners() const { return runners; }   // by their rails
    RaceRunnerLogic& GetRunnerByHurdleListId(int id) const;
    const List<Shared<RaceHurdleLogic>>& HurdlesOf(int rail) const { return allHurdle[rail]; }
    const RaceRunnerLogic& TopRunner() const { return *topRunner; }
    Vector2 GetRunnerCenterPos() const;

    void SelectedRunner();
    void GoAwardsPlaceRunner(Vector2 place);   // the player's; all the rest fades

private:
    void Add(const Shared<RaceObjectLogic>& object);
    void addEntityToAllList(const Shared<IEntityLogic>& logic) override;
    void removeEntityToAllList(const Shared<IEntityLogic>& logic) override;
    void calcTopRunner();
    void handleDamage();
    void ProcessQueue();

    const RaceCourse& course;
    RaceStage* stage;
    List<Shared<RaceObjectLogic>> objQue;
    List<Shared<RaceEffectLogic>> effectQue;
    List<Shared<RaceHurdleLogic>> damageQue;
    List<List<Shared<RaceHurdleLogic>>> allHurdle;   // by their rails
    List<Shared<RaceRunnerLogic>> runners;
    Shared<RaceRunnerLogic> topRunner;
};
