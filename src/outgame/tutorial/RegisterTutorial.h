// What explains the game.
#pragma once

void RegisterTutorial();
