// What the game's web server has to read.
#pragma once

void RegisterWeb();
