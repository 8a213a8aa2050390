/*
 * Checks the order of a component's life, destruction in the middle of an update, what a copy
 * refers to, and places under a changing parent. Diarist components write their steps into one
 * shared string, which the tests read and empty between actions. Each test makes its own TestWorld
 * first, since objects need a living world.
 */
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

static std::string worldDiary;

struct Diarist : Component {
    void Write(const char* what) { worldDiary += sceneObject->name + "." + what + " "; }
    void Wake() override { Write("wake"); }
    void OnEnable() override { Write("enable"); }
    void Start() override { Write("start"); }
    void Update() override { Write("update"); }
    void LateUpdate() override { Write("late"); }
    void OnDisable() override { Write("disable"); }
    void OnDestroy() override { Write("destroy"); }
};

// Takes the text out as well, so each expectation covers only what happened since the last
// reading.
static std::string ReadDiary() { return std::exchange(worldDiary, ""); }

TEST(Component, LivesInAFixedOrder)
{
    TestWorld world;
    auto parent = SceneObject::Create("a");
    parent->SetActive(false);
    auto child = SceneObject::Create("b", parent);
    parent->AddComponent<Diarist>();
    child->AddComponent<Diarist>();
    ReadDiary();   // what another test's world wrote at its end
    world.Frames(1);
    // Below an inactive parent a component doesn't even wake.
    EXPECT_EQ("", ReadDiary());

    parent->SetActive(true);
    // All wake before the first is enabled, so OnEnable can rely on neighbours that are awake.
    EXPECT_EQ("a.wake b.wake a.enable b.enable ", ReadDiary());
    world.Frames(1);
    EXPECT_EQ("a.start b.start a.update b.update a.late b.late ", ReadDiary());

    child->GetComponent<Diarist>()->SetEnabled(false);
    world.Frames(1);
    // The disable is written by SetEnabled at once, before the frame runs.
    EXPECT_EQ("b.disable a.update a.late ", ReadDiary());

    parent->Destroy();
    // The reference reads as empty right after Destroy, although the handlers run only at the end
    // of the next frame.
    EXPECT_FALSE(child);
    EXPECT_EQ("", ReadDiary());
    world.Frames(1);
    // b has no second disable, as it was switched off before.
    EXPECT_EQ("a.disable a.destroy b.destroy ", ReadDiary());
}

struct Bomb : Component {
    void Update() override
    {
        victim->DestroyImmediate();
        // Has to be the last statement: the component goes with its object.
        sceneObject->DestroyImmediate();
    }
    Ref<SceneObject> victim;
};

TEST(World, GoesOnWhenAnUpdateDestroysItsNeighbourAndItself)
{
    TestWorld world;
    auto before = SceneObject::Create("before"), bomb = SceneObject::Create("bomb"), after = SceneObject::Create("after");
    before->AddComponent<Diarist>();
    bomb->AddComponent<Bomb>()->victim = before;
    after->AddComponent<Diarist>();
    ReadDiary();
    world.Frames(1);
    // The victim has had its update by then but gets no late update, and the neighbour behind the
    // bomb is not skipped although two places before it were emptied.
    EXPECT_EQ("before.start after.start before.update before.disable before.destroy after.update after.late ", ReadDiary());
    world.Frames(1);
    EXPECT_EQ("after.update after.late ", ReadDiary());
}

// Has one field for each case of copying: a reference, a list of references and a plain value.
struct Linked : Component {
    void Fields(FieldList& list) override;
    Ref<Linked> other;
    List<Ref<SceneObject>> objects;
    int number = 0;
};
FIELDS(Linked, other, objects, number)

TEST(SceneObject, ACopyRefersToItsOwnPartsAndToTheSameOutsiders)
{
    TestWorld world;
    auto outsider = SceneObject::Create("outsider")->AddComponent<Linked>();
    auto original = SceneObject::Create("original");
    auto inside = SceneObject::Create("inside", original)->AddComponent<Linked>();
    auto top = original->AddComponent<Linked>();
    top->other = inside;
    top->objects = {inside->sceneObject, outsider->sceneObject};
    top->number = 7;
    inside->other = outsider;

    auto copy = SceneObject::Instantiate(*original)->GetComponent<Linked>();
    EXPECT_EQ("original(Clone)", copy->sceneObject->name);
    EXPECT_EQ(7, copy->number);
    // References to parts of the original now lead to the same parts of the copy; those to the
    // outsider are kept.
    EXPECT_EQ(copy->sceneObject->Child(0), copy->other->sceneObject);
    EXPECT_EQ(copy->sceneObject->Child(0), copy->objects[0].Get());
    EXPECT_EQ(outsider->sceneObject, copy->objects[1].Get());
    EXPECT_EQ(outsider, copy->other->other);
}

TEST(SceneObject, KeepsItsPlaceInTheWorldWhenItChangesItsParent)
{
    TestWorld world;
    auto parent = SceneObject::Create("parent");
    parent->SetLocalPosition({100, 50, 0});
    parent->SetLocalRotation(Quaternion::Euler({0, 0, 90}));
    parent->SetLocalScale({2, 2, 0});   // flattened, as many are
    auto child = SceneObject::Create("child");
    child->SetLocalPosition({10, 20, 0});
    child->SetParent(parent);
    EXPECT_NEAR(10, child->Position().x, 1e-3);
    EXPECT_NEAR(20, child->Position().y, 1e-3);
    // From the parent the child lies at (-90, -30). Turned back by 90 degrees that is (-30, 90),
    // and halved by the scale (-15, 45).
    EXPECT_NEAR(-15, child->LocalPosition().x, 1e-3);
    EXPECT_NEAR(45, child->LocalPosition().y, 1e-3);
    // A parent can't go below its own child.
    EXPECT_THROW(parent->SetParent(child), std::logic_error);

    int version = child->PlaceVersion();
    // Moving the parent alone must change the child's version too. The child's world offset of -90
    // stays, so with the parent at x = 0 it lies at -90.
    parent->SetLocalPosX(0);
    EXPECT_NE(version, child->PlaceVersion());
    EXPECT_NEAR(-90, child->Position().x, 1e-3);
}
