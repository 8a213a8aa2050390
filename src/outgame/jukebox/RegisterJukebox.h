// The jukebox: its songs are bought, and chosen for home and the guild house.
#pragma once

void RegisterJukebox();
