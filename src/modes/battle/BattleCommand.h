// ./play --set battle=FILE: the battle of that file is fought without a screen and told on the terminal.
#pragma once

#include "engine/app/LaunchSettings.h"

extern LaunchSetting<std::string> battleToPlay;

int PlayBattleFile(const std::string& file);   // the program's exit status
