/*
 * Keeps all that takes part in a race and takes it on step by step. Init has to make the runners
 * before SetupHurdle, which places the hurdles from their starts. In a step everybody moves, then
 * updates; hits, new objects and effects that the updates ask for wait in queues until afterwards,
 * so the lists of hurdles stay as they are while runners go through them. Without a stage the
 * entities get no view of their own and effects are dropped.
 */
#include "modes/race/rules/RaceLifeCycleLogic.h"

#include "modes/race/entity/LifeCycleView.h"
#include "modes/race/rules/RaceFieldLogic.h"

static LifeCycleView& ViewsOf(RaceStage* stage)
{
    static EmptyLifeCycleView none;
    return stage ? stage->Views() : none;
}

RaceLifeCycleLogic::RaceLifeCycleLogic(RaceFieldLogic& field, const RaceCourse& course, RaceStage* stage)
    : LifeCycleLogic(field, ViewsOf(stage)), course(course), stage(stage), allHurdle(course.track->GetRailLength())
{
}

void RaceLifeCycleLogic::Init()
{
    for (int rail = 0; rail < course.track->GetRailLength(); rail++) {
        runners.Add(MakeShared<RaceRunnerLogic>(rail, course));
        Add(runners.Last());
    }
    // Set here so that TopRunner can be asked before the first step; the track needs at least one
    // rail.
    topRunner = runners[0];
}

void RaceLifeCycleLogic::SetupHurdle(const List<int>& lineUp)
{
    for (int rail = 0; rail < runners.Count(); rail++) {
        runners[rail]->SetHurdleListId(lineUp[rail]);
        // A lineUp of {1, 0} puts list 1 on rail 0 and list 0 on rail 1; posX counts from that
        // runner's start.
        for (const RaceHurdleDataInfo& info : course.scenario->railHurdleInfoList[lineUp[rail]])
            Add(RaceHurdleLogic::Make(rail, runners[rail]->StartPos() + Vector2{info.posX, 0},
                                      (*course.hurdles)[info.hurdle]));
    }
}

void RaceLifeCycleLogic::Add(const Shared<RaceObjectLogic>& object)
{
    AddEntityToLifeCycle(object, stage ? stage->GetView(object->Kind()) : nullptr);
}

void RaceLifeCycleLogic::addEntityToAllList(const Shared<IEntityLogic>& logic)
{
    LifeCycleLogic::addEntityToAllList(logic);
    if (auto hurdle = logic.As<RaceHurdleLogic>())
        allHurdle[hurdle->RailNum()].Add(hurdle);
}

void RaceLifeCycleLogic::removeEntityToAllList(const Shared<IEntityLogic>& logic)
{
    LifeCycleLogic::removeEntityToAllList(logic);
    if (auto hurdle = logic.As<RaceHurdleLogic>())
        allHurdle[hurdle->RailNum()].Remove(hurdle);
}

void RaceLifeCycleLogic::UpdateLifeCycle()
{
    move();
    calcTopRunner();
    update();
    // TakeDamage may set isWillRemove, so the hits are dealt ahead of remove.
    handleDamage();
    remove();
    ProcessQueue();
}

void RaceLifeCycleLogic::calcTopRunner()
{
    // On equal x the lower rail keeps the lead, as only a greater x replaces it.
    topRunner = runners[0];
    for (const Shared<RaceRunnerLogic>& runner : runners)
        if (runner->Pos().x > topRunner->Pos().x)
            topRunner = runner;
}

void RaceLifeCycleLogic::BookEffect(const Shared<RaceEffectLogic>& effect)
{
    if (stage)
        effectQue.Add(effect);
}

void RaceLifeCycleLogic::handleDamage()
{
    for (const Shared<RaceHurdleLogic>& hurdle : damageQue)
        hurdle->TakeDamage();
    damageQue.Clear();
}

void RaceLifeCycleLogic::ProcessQueue()
{
    // Each entry is copied, so the reference that Add holds stays good even if the list grows
    // meanwhile.
    for (int i = 0, count = objQue.Count(); i < count; i++)
        Add(Shared<RaceObjectLogic>(objQue[i]));
    objQue.Clear();
    for (int i = 0, count = effectQue.Count(); i < count; i++) {
        Shared<RaceEffectLogic> effect = effectQue[i];
        // Needs no test for the stage: BookEffect lets nothing in without one.
        AddEntityToLifeCycle(effect, stage->GetView(effect->Kind()));
    }
    effectQue.Clear();
}

RaceRunnerLogic& RaceLifeCycleLogic::GetRunnerByHurdleListId(int id) const
{
    for (const Shared<RaceRunnerLogic>& runner : runners)
        if (runner->HurdleListId() == id)
            return *runner;
    throw std::out_of_range("no runner has the hurdles " + std::to_string(id));
}

Vector2 RaceLifeCycleLogic::GetRunnerCenterPos() const
{
    Vector2 sum;
    for (const Shared<RaceRunnerLogic>& runner : runners)
        sum = sum + runner->Pos();
    return sum * (1 / static_cast<float>(runners.Count()));
}

void RaceLifeCycleLogic::SelectedRunner()
{
    for (const Shared<RaceRunnerLogic>& runner : runners)
        if (runner->RailNum() != course.selectedRailNum)
            runner->NonSelected();
    runners[course.selectedRailNum]->Selected();
}

void RaceLifeCycleLogic::GoAwardsPlaceRunner(Vector2 place)
{
    Shared<RaceRunnerLogic> chosen = runners[course.selectedRailNum];
    chosen->GoAwardsPlace(place);
    for (const Shared<IEntityLogic>& entity : allUpdatable)
        if (auto object = entity.As<RaceObjectLogic>(); object && object != chosen)
            object->FadeOut(RaceDefine::OBJECT_FADE_OUT_TIME);
}
