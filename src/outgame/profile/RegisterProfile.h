// Profiles of players.
#pragma once

void RegisterProfile();
