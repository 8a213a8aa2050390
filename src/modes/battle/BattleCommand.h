// ./play --set battle=FILE: the battle of that file is fought without a screen and told on the terminal.
#pragma once

#include "engine/app/LaunchSettings.h"

class World;

extern LaunchSetting<std::string> battleToPlay;

void BootWithoutView(World& world);   // battles can be fought then

int PlayBattleFile(const std::string& file);   // the program's exit status
