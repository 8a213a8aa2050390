/*
 * Checks the life cycle of entities and their views with a small flock whose steps can be run by
 * hand. Sheep write what happens to them into a string, and their views count their updates, so a
 * test compares the order of calls as text. The flock's step moves, updates and removes, while the
 * periodic call stays apart and is tested alone.
 */
#include "engine/scene/TestWorld.h"
#include "modes/race/entity/LifeCycleLogic.h"
#include "modes/race/entity/LifeCycleView.h"

#include <gtest/gtest.h>

namespace {

enum class eMood { NONE, CALM, ANGRY, GONE };

struct Sheep final : EntityLogic<IEntityLogic, eMood> {
    using EntityLogic::EntityLogic;

    void Say(eMood mood) { bookChangeState(mood); }
    void enterState(eMood mood) override
    {
        // Moods appear as their numbers: entering ANGRY writes +2, leaving NONE writes -0.
        course += "+" + std::to_string(static_cast<int>(mood));
        if (mood == eMood::ANGRY)
            bookChangeState(eMood::CALM);   // too early: it is lost
    }
    void exitState(eMood mood) override { course += "-" + std::to_string(static_cast<int>(mood)); }
    void Update() override { course += "u"; }
    void PeriodicUpdate() override { course += "p"; }

    std::string course;
};

// Opens the protected list and periodic call of its base to the tests.
struct Flock final : LifeCycleLogic {
    using LifeCycleLogic::LifeCycleLogic;

    void UpdateLifeCycle() override
    {
        move();
        update();
        remove();
    }
    using LifeCycleLogic::allUpdatable;
    using LifeCycleLogic::periodicUpdate;
};

struct SheepView final : EntityView {
    void UpdateView(int) override
    {
        updates++;
        updatePosition();
    }
    int updates = 0;
};

// The flock keeps references to the field and the views, so these are declared before it and
// outlive it.
struct Meadow : testing::Test {
    TestWorld world;
    EntityFieldLogic field;
    LifeCycleView views{nullptr};
    Flock flock{field, views};

    Ref<SheepView> MakeView() { return SceneObject::Create("view")->AddComponent<SheepView>(); }
};

}

TEST_F(Meadow, EntersABookedStateWithTheNextUpdate)
{
    auto sheep = MakeShared<Sheep>(Vector2{3, 4});
    flock.AddEntityToLifeCycle(sheep, MakeView());
    sheep->Say(eMood::GONE);
    sheep->Say(eMood::ANGRY);   // the last word counts
    EXPECT_EQ("", sheep->course);
    flock.UpdateLifeCycle();
    flock.UpdateLifeCycle();
    // The first step leaves NONE (-0), enters ANGRY (+2) and updates (u). CALM, booked while
    // entering, is wiped when UpdateChangeState ends, so the second step adds just another u.
    EXPECT_EQ("-0+2uu", sheep->course);
    EXPECT_EQ(eMood::ANGRY, sheep->CurrentState());
    EXPECT_EQ(eMood::NONE, sheep->PrevState());
}

TEST_F(Meadow, TakesThoseAwayWhoAskForIt)
{
    auto first = MakeShared<Sheep>(Vector2{3, 4}), second = MakeShared<Sheep>(Vector2{});
    Ref<SheepView> view = MakeView();
    view->ActiveView();
    flock.AddEntityToLifeCycle(first, view);
    flock.AddEntityToLifeCycle(second, MakeView());
    // The place is right before any Render, since Init already sets it.
    EXPECT_EQ((Vector3{3, 4, 0}), view->sceneObject->LocalPosition());
    // The entity has a view already, and its key can't be added twice.
    EXPECT_ANY_THROW(views.AddEntity(first, MakeView()));
    views.Render(1);
    flock.RemoveAllEntity();
    // Being told to go only sets a mark, so both still stand in the list until the next step.
    EXPECT_EQ(2, flock.allUpdatable.Count());
    flock.UpdateLifeCycle();
    // Whoever is marked still gets the update of that step, because removal comes last in it.
    EXPECT_EQ("u", second->course);
    EXPECT_EQ(0, flock.allUpdatable.Count());
    EXPECT_FALSE(view->IsViewActive());
    views.Render(1);
    // Its view is gone by now, and a further removal has to pass quietly.
    views.RemoveEntity(first);
    EXPECT_EQ(1, view->updates);
}

TEST_F(Meadow, ShowsSomebodyWithAnotherViewAfterHisUpdate)
{
    auto sheep = MakeShared<Sheep>(Vector2{});
    Ref<SheepView> before = MakeView(), after = MakeView();
    flock.AddEntityToLifeCycle(sheep, before);
    sheep->ChangeView(after);
    flock.UpdateLifeCycle();
    views.Render(1);
    EXPECT_EQ(0, before->updates);
    EXPECT_EQ(1, after->updates);
}

TEST_F(Meadow, CallsEverybodyNowAndThen)
{
    auto sheep = MakeShared<Sheep>(Vector2{});
    flock.AddEntityToLifeCycle(sheep, MakeView());
    for (int i = 0; i < 7; i++)
        flock.periodicUpdate(2);
    // With an interval of 2, the calls 3 and 6 get through and the seventh begins a new count,
    // hence two p.
    EXPECT_EQ("pp", sheep->course);
}

TEST_F(Meadow, NeedsNobodyWhoLooks)
{
    EmptyLifeCycleView nobody;
    Flock unseen(field, nobody);
    auto sheep = MakeShared<Sheep>(Vector2{});
    Ref<SheepView> view = MakeView();
    // The empty life cycle view ignores the pair, so this view is never bound to the sheep, yet
    // the sheep is updated as usual.
    unseen.AddEntityToLifeCycle(sheep, view);
    unseen.UpdateLifeCycle();
    nobody.Render(1);
    EXPECT_EQ("u", sheep->course);
    EXPECT_EQ(0, view->updates);
}
