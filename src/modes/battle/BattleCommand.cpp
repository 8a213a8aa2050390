/*
 * Boots the game on a simulated clock, leaves it without a view, then fights the battle of a file
 * and prints its course.
 */
#include "modes/battle/BattleCommand.h"

#include "engine/app/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Assets.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleFile.h"
#include "modes/battle/PlainBattle.h"
#include "outgame/title/DataUtility.h"
#include "outgame/title/GameSystem.h"
#include "ui/screen/ViewManager.h"

#include <iostream>

LaunchSetting<std::string> battleToPlay("battle", "", "only fight the battle of this file, without a screen, and tell it");

// The game without a view, as if it had no window
void BootWithoutView(World& world)
{
    // Clock and world advance by the same sixtieth of a second, so the loops below count frames
    // and don't wait for real time.
    auto frame = [&] {
        Clock::Advance(1.0 / 60);
        world.Frame(1.0f / 60);
    };
    Clock::Simulate(true);
    world.LoadScene("_Boot");
    while (!GameSystem::HasBegun())
        frame();
    ViewManager::Instance()->ChangeForceView(eViewId::NONE);
    while (ViewManager::Instance()->IsChanging())
        frame();
    DataUtility::OpenMasterData();
}

int PlayBattleFile(const std::string& file)
{
    World world;
    BootWithoutView(world);
    try {
        PlainBattle battle(ReadBattle(Assets::ReadFile(file)));
        bool hasEnded = battle.Play(1);   // the figures needn't move smoothly
        std::cout << battle.course << (hasEnded ? "" : "it doesn't come to an end\n");
        // Tells only whether the battle came to an end, not who won; a file that can't be read as
        // a battle also gives 1.
        return hasEnded ? 0 : 1;
    } catch (const BattleFileError& error) {
        Log::Error(file + ", " + error.what());
        return 1;
    }
}
