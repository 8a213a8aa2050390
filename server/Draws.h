// Draws are left to luck, unless a script wants to know whom they bring.
#pragma once

#include <string>

namespace Draws {

// The next ones, one after the other, whoever draws: "100701 100101". Luck decides again after them.
void Order(const std::string& units);

}
