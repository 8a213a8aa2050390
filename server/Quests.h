// Quests that can be tried only so often a day
#pragma once

class Player;

namespace Quests {

void ForgetTries(Player& player);   // a new day has begun

}
