#include "TestPlayingGame.h"
#include "player/TempData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct UnitScreens : testing::Test, PlayingGame {
    std::string Text(const char* name) { return world.Find(name)->GetComponent<CustomUILabel>()->Text(); }
    void Press(const Ref<SceneObject>& object)
    {
        object->GetComponent<CustomUIButton>()->OnClick();
        world.Frames(2);
    }
    Ref<SceneObject> Sweet(int place) { return world.Find("sweetParent")->Child(place)->FindDescendant("button"); }
};

TEST_F(UnitScreens, LeadFromTheListToAUnit)
{
    Go(eViewId::UNIT_TOP);
    Press(world.Find("PartsUnitPlate(Clone)"));
    EXPECT_TRUE(FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::UNIT_DETAIL; }));
}

TEST_F(UnitScreens, ShowHowFarSweetsWouldBringAUnitButNotAboveThePlayer)
{
    constexpr int SOLENNE = 102301, JAM_BISCUITS = 0, CAKES = 2;
    TempData::Instance()->SelectedUnitId = SOLENNE;
    Go(eViewId::UNIT_DETAIL);
    EXPECT_EQ("Level 5", Text("levelLabel"));
    Press(Sweet(CAKES));
    EXPECT_EQ("Level 5 > 11", Text("levelLabel"));
    Press(Sweet(CAKES));
    EXPECT_EQ("Level 5 > 12", Text("levelLabel"));
    EXPECT_EQ("As high as your player level", Text("nextExpLabel"));
    Press(Sweet(JAM_BISCUITS));
    EXPECT_EQ("Raise your player level first.", Text("warningLabel"));
}
