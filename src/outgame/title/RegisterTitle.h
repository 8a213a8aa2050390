// The way into the game: splash, title and first download.
#pragma once

void RegisterTitle();
