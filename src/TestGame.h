// A world for one test in which all classes of the game are known, so that its templates can be used.
#pragma once

#include "RegisterAll.h"
#include "engine/scene/TestWorld.h"

struct TestGame : TestWorld {
    TestGame() { RegisterAll(); }
};
