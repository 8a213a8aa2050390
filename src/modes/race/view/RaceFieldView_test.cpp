/*
 * Runs each scenario twice side by side, once with views and once without, and compares position
 * and state of the runners after every step and their ranks at the end. It also counts the
 * children of the field, to prove that the pool made in Init is large enough.
 */
#include "modes/race/view/RaceFieldView.h"

#include "TestPlayingGame.h"
#include "modes/race/TestRace.h"

#include <gtest/gtest.h>

// What the server has drawn holds only if nothing that is seen changes the race.
TEST(RaceFieldView, ChangesNothingOfTheRace)
{
    PlayingGame game;
    for (int scenario = 0; scenario < TestRace().Scenarios().contents.Count(); scenario++) {
        TestRace race(scenario);
        auto view = SceneObject::Create("field")->AddComponent<RaceFieldView>();
        view->Init(race.course, 1);
        int made = view->sceneObject->ChildCount();
        RaceFieldLogic shown(race.course, view.Get()), unseen(race.course);
        // Building the logic adds just one view for each rail, the runners that Init does not
        // make.
        EXPECT_EQ(made + race.Rails(), view->sceneObject->ChildCount());
        for (RaceFieldLogic* field : {&shown, &unseen}) {
            // Both fields get the same line-up, or their runners would differ from the first step.
            field->SetupTrack({2, 0, 3, 1});
            field->RunRunner();
        }
        for (int step = 0; !unseen.IsEndRace(); step++) {
            shown.Update();
            unseen.Update();
            view->Render(1);
            for (int rail = 0; rail < race.Rails(); rail++) {
                ASSERT_EQ(unseen.Runners()[rail]->Pos(), shown.Runners()[rail]->Pos()) << "in step " << step;
                ASSERT_EQ(unseen.Runners()[rail]->CurrentState(), shown.Runners()[rail]->CurrentState());
            }
        }
        EXPECT_EQ(unseen.CalcRunnerRanks(), shown.CalcRunnerRanks());
        // A higher number here means that some hurdle or effect found no free view.
        EXPECT_EQ(made + race.Rails(), view->sceneObject->ChildCount()) << "views were made while they ran";
        view->sceneObject->Destroy();
        game.world.Frames(1);
    }
}
