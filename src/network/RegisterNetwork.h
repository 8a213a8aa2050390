// The classes that speak to the game's server, and their settings.
#pragma once

void RegisterNetwork();
