// Help from the people behind the game, and what the law asks of them.
#pragma once

#include "engine/app/LaunchSettings.h"

extern LaunchSetting<std::string> supportAddress;   // to which inquiries are written

void RegisterSupport();
