// How a battle stands, in one short text: two devices that have fought the same battle have the same one.
#pragma once

#include <string>

class BattleManager;

std::string HashOfState(const BattleManager& battle);
