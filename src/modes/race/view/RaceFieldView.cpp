/*
 * Keeps a pool of views for the things of the race and lends them out by kind. Init makes one for
 * each hurdle of the scenario and a fixed number for each effect, all inactive. getView gives the
 * first inactive view of a resource and makes a new one if none is free; a view is free again as
 * soon as it is deactivated. Runners are not made in Init, so theirs come into being when they are
 * first asked for.
 */
#include "modes/race/view/RaceFieldView.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

static eResourceId ResourceOf(eRaceObjectKind kind)
{
    using enum eResourceId;
    // The value of the kind is the index, so the entries must keep the order of the enum, and a
    // new kind needs its entry at the same place.
    constexpr eResourceId RESOURCES[] = {
        ANNIVERSARY_RACE_RUNNER,         ANNIVERSARY_RACE_ENEMY,     ANNIVERSARY_RACE_TRAP,
        ANNIVERSARY_RACE_JUMP_OVER_TRAP, ANNIVERSARY_RACE_WARP_GATE, ANNIVERSARY_RACE_WARP_GATE_EXIT,
        ANNIVERSARY_RACE_ACCEL_BOARD,    ANNIVERSARY_RACE_SPEED_TERRITORY_BOARD};
    return RESOURCES[static_cast<int>(kind)];
}

static eResourceId ResourceOf(eEffectKind kind)
{
    using enum eResourceId;
    constexpr eResourceId RESOURCES[] = {ANNIVERSARY_RACE_HIT_EFFECT, ANNIVERSARY_RACE_STONE_CRUSH_EFFECT,
                                         ANNIVERSARY_RACE_WARP_EFFECT, ANNIVERSARY_RACE_SLASH_EFFECT};
    return RESOURCES[static_cast<int>(kind)];
}

void RaceFieldView::Init(const RaceCourse& raceCourse, int seed)
{
    constexpr struct {
        eEffectKind kind;
        int count;
    } EFFECTS[] = {
        {eEffectKind::Hit, 6}, {eEffectKind::StoneCrush, 3}, {eEffectKind::Warp, 6}, {eEffectKind::Slash, 4}};
    course = &raceCourse;
    // The views draw from a random of their own, so that they use up no draws of the race.
    ViewRandom = Random(seed);
    for (const auto& rail : course->scenario->railHurdleInfoList)
        for (const RaceHurdleDataInfo& info : rail) {
            eRaceObjectKind kind = RaceHurdleLogic::ObjectOf((*course->hurdles)[info.hurdle].kind);
            addView(ResourceOf(kind));
            // The hurdle list names only the gate, but its exit needs a view as well.
            if (kind == eRaceObjectKind::WarpGate)
                addView(ResourceOf(eRaceObjectKind::WarpGateExit));
        }
    for (const auto& effect : EFFECTS)
        for (int i = 0; i < effect.count; i++)
            addView(ResourceOf(effect.kind));
}

Ref<EntityView> RaceFieldView::addView(eResourceId resource)
{
    auto view = ResourceManager::Instance()->InstantiateAndGetComponent<EntityView>(resource, sceneObject);
    if (!view)
        return nullptr;   // it is told already
    view->InitView(sceneObject);
    view->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    // An inactive view counts as free, so it must not enter the pool active.
    view->DeactiveView();
    if (!pool.ContainsKey(resource))
        pool.Add(resource, {});
    pool[resource].Add(view);
    return view;
}

Ref<EntityView> RaceFieldView::getView(eResourceId resource)
{
    Ref<EntityView> free;
    // The whole list is gone through, but the test of free keeps the first match.
    if (const List<Ref<EntityView>>* made = pool.TryGet(resource))
        for (const Ref<EntityView>& view : *made)
            if (!free && !view->IsViewActive())
                free = view;
    if (!free)
        free = addView(resource);
    // Activating marks the view as lent; otherwise the next request would get the same one.
    if (free)
        free->ActiveView();
    return free;
}

Ref<EntityView> RaceFieldView::GetView(eRaceObjectKind kind) { return getView(ResourceOf(kind)); }
Ref<EntityView> RaceFieldView::GetView(eEffectKind kind) { return getView(ResourceOf(kind)); }
