// All that is seen of the race. Views are made before it begins, and lent to who comes into it.
#pragma once

#include "core/util/Random.h"
#include "modes/race/entity/LifeCycleView.h"
#include "modes/race/rules/RaceLifeCycleLogic.h"

enum class eResourceId : int;

class RaceFieldView final : public EntityFieldView, public RaceStage {
public:
    void Init(const RaceCourse& course, int seed);
    void Render(int deltaFrame) override { views.Render(deltaFrame); }

    LifeCycleView& Views() override { return views; }
    Ref<EntityView> GetView(eRaceObjectKind kind) override;
    Ref<EntityView> GetView(eEffectKind kind) override;

    const RaceCourse& Course() const { return *course; }
    Random ViewRandom;   // of what nobody but the player notices

private:
    Ref<EntityView> addView(eResourceId resource);
    Ref<EntityView> getView(eResourceId resource);

    const RaceCourse* course = nullptr;
    LifeCycleView views{this};
    Dictionary<eResourceId, List<Ref<EntityView>>> pool;
};
