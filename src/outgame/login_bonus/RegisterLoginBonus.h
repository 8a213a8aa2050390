// What login bonuses show.
#pragma once

void RegisterLoginBonus();
