/*
 * Checks two ways of holding a single instance. The tree test follows one state object through the
 * classes that may see it, then rebuilds the tree and expects another object. The component test
 * destroys one of two components of a type and looks at the instance they share.
 */
#include "core/ManagerSingleton.h"
#include "core/Singleton.h"
#include "core/SingletonTree.h"

#include "engine/scene/TestWorld.h"
#include "modes/tower/TowerTempData.h"

#include <gtest/gtest.h>

class PartsTowerBanner;
class UnitCtrl;
class ViewEmblem;
class ViewTowerTop;

TEST(SingletonTree, SharesOneStateAmongTheClassesBelowItsNodes)
{
    SingletonTree::Clear();
    SingletonTree::OnceInit();
    auto ofBanner = CreateSingletonTree<PartsTowerBanner>().Get<TowerTempData>();
    EXPECT_TRUE(ofBanner);
    EXPECT_EQ(ofBanner, CreateSingletonTree<UnitCtrl>().Get<TowerTempData>());
    EXPECT_FALSE(CreateSingletonTree<ViewEmblem>().Get<TowerTempData>());
    // The view of a class without a node has an empty currentNode, and calling through that throws
    // instead of answering an empty result.
    EXPECT_THROW(CreateSingletonTree<TowerTempData>().Get<TowerTempData>(), ReferenceError);   // has no node

    auto towerTop = CreateSingletonTree<ViewTowerTop>().GetCurrentNodeForInstanceEditing();
    towerTop->AddInstance(MakeShared<int>(5));
    EXPECT_THROW(towerTop->AddInstance(MakeShared<int>(6)), ReferenceError);
    EXPECT_EQ(5, *CreateSingletonTree<PartsTowerBanner>().Get<int>());

    SingletonTree::Clear();
    SingletonTree::OnceInit();
    // ofBanner still owns the old state, so the new one can't take its address and pass for the
    // same object.
    EXPECT_NE(ofBanner, CreateSingletonTree<PartsTowerBanner>().Get<TowerTempData>());
}

struct Header : SingletonComponent<Header> {};

TEST(SingletonComponent, KeepsTheFirstAndForgetsItWithAnyOfThem)
{
    TestWorld world;
    auto first = SceneObject::Create("first")->AddComponent<Header>();
    auto second = SceneObject::Create("second")->AddComponent<Header>();
    EXPECT_EQ(first, Header::Instance());
    second->sceneObject->Destroy();
    world.Frames(1);
    EXPECT_TRUE(Header::IsInstanceEmpty());
}
