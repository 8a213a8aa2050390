/*
 * Moves the panel's object with simulated touches and checks on which floor it comes to stand. The
 * fixture puts the panel and the moved object on one scene object, so the offset that the panel
 * sends out can be read back from place, while rests counts how often the movement has settled.
 * Each test acts first and then lets frames pass, since gliding takes time.
 */
#include "RegisterAll.h"
#include "engine/scene/Template.h"
#include "engine/ui/input/TestTouch.h"
#include "ui/widget/TouchControllerPanel.h"

struct MovedTower final : BaseTouchControlledObject {
    void ReceiveCtrlPos(Vector3 offset) override { place = offset; }
    void ProcessEndMovement() override { rests++; }

    Vector3 place;
    int rests = 0;
};

// Ten floors, each 134 high
struct TouchControllerPanels : TouchTest {
    TouchControllerPanels()
    {
        RegisterAll();
        REGISTER(MovedTower);
        auto object = SceneObject::Instantiate(*Template::Parse("test", R"(Panel
    .BoxCollider size=1280,720
    .TouchControllerPanel moveKind=Vertical ctrlObjList=Panel
    .MovedTower
)"), root);
        panel = object->GetComponent<TouchControllerPanel>();
        tower = object->GetComponent<MovedTower>();
        panel->Init({0, 0}, {0, -9 * FLOOR}, 0.2f, FLOOR, false);
        Frame();
    }

    void Drag(float way, float step)
    {
        // The way is centred on the panel: -200 runs from 100 to -100. The sign of step has to
        // match that of way.
        float from = -way / 2;
        Down(0, from);
        Frame();
        for (float moved = 0; std::abs(moved) < std::abs(way); moved += step) {
            Move(0, from + moved + step);
            Frame();
        }
        Up(0, from + way);
        Frame(100);
    }
    // Floors count downwards and the offset is in the world, hence the minus and the division by
    // the scale.
    float Floor() const { return -tower->place.y / tower->sceneObject->LossyScale().y / FLOOR; }

    static constexpr float FLOOR = 134;
    Ref<TouchControllerPanel> panel;
    Ref<MovedTower> tower;
};

TEST_F(TouchControllerPanels, WhatIsDraggedGlidesOnAndSettlesOnTheGrid)
{
    Drag(-200, -10);   // 200 and 9 more, by which it glides: nearer to the second floor
    EXPECT_NEAR(2, Floor(), 1e-3);
    EXPECT_EQ(1, tower->rests);
    Drag(-300, -30);
    EXPECT_GT(Floor(), 4.5f);   // further than the finger went
    EXPECT_NEAR(std::round(Floor()), Floor(), 1e-3);
    for (int i = 0; i < 4; i++)
        Drag(600, 60);
    EXPECT_EQ(0, Floor());   // and not beyond
    // One rest for each drag, 1 + 1 + 4.
    EXPECT_EQ(6, tower->rests);
}

TEST_F(TouchControllerPanels, WhatIsTappedComesToTheFocus)
{
    // 250 / 134 is 1.87, so floor 2 is nearest. Straying by 3 on each axis still makes a tap, and
    // x stays 0 because the panel moves vertically.
    Down(100, 250);
    Frame(2);
    Up(103, 253);
    Frame(100);
    EXPECT_NEAR(2, Floor(), 1e-3);
    EXPECT_EQ(0, tower->place.x);
}

TEST_F(TouchControllerPanels, ReachesAFloorByItsPartOfTheHeight)
{
    // 4/9 of the whole height of 9 * 134 is four floors.
    panel->TeleportByVerticalRate(4 / 9.0f);
    EXPECT_NEAR(4, Floor(), 1e-3);
    panel->JumpByVerticalRate(1);
    Frame();
    EXPECT_NEAR(5, Floor(), 1e-3);   // a fifth of the way
    Frame(100);
    EXPECT_NEAR(9, Floor(), 1e-3);
    // The teleport and the glide together make one rest.
    EXPECT_EQ(1, tower->rests);
}
