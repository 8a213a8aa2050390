// The program: reads its options, makes the world and runs it from the scene "_Boot".
#include "RegisterAll.h"
#include "core/device/CustomPreference.h"
#include "engine/app/Application.h"
#include "engine/app/LaunchSettings.h"
#include "engine/app/Preferences.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleCommand.h"
#include "server/ScriptStep.h"

#include <iostream>

static int RunProgram(std::vector<std::string> arguments)
{
    RegisterAll();
    RegisterServer();
    LaunchSettings::Read(arguments);
    const LaunchOptions& options = LaunchSettings::Options();
    if (options.wantsHelp) {
        std::cout << LaunchSettings::Help();
        return 0;
    }
    Log::SetVerbose(options.isVerbose);
    CustomPreference::TakeServers();   // a wrong address shows before anything starts

    Preferences preferences(options.dataFolder);
    if (!(*battleToPlay).empty())
        return PlayBattleFile(*battleToPlay);
    World world;
    world.LoadScene("_Boot");
    int status = Application::Run();
    preferences.Save();
    return status;
}

int main(int count, char** arguments) { return LaunchSettings::RunMain(count, arguments, RunProgram); }
