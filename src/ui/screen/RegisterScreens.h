// The classes of the screen system.
#pragma once

void RegisterScreens();
