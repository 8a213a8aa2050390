// A battle that stands before its first step, for tests. It is written as in content/battles.
#pragma once

#include "battle/unit/UnitCtrl.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/PlainBattle.h"

struct TestBattle : PlainBattle {
    explicit TestBattle(const std::string& text) : TestBattle(ReadBattle(text)) {}
    explicit TestBattle(BattleOpening opening) : PlainBattle(std::move(opening))
    {
        while (!Battle().BattleReady())
            World::Current().Frame(0);
    }

    UnitCtrl& Unit(int place = 0) const { return *Battle().UnitList[place]; }
    UnitCtrl& Enemy(int place = 0) const { return *Battle().EnemyList[place]; }
    void Step(int count = 1) const
    {
        for (int i = 0; i < count; i++)
            World::Current().Frame(1.0f / 60);
    }
};
