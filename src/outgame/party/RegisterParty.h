// Parties of units.
#pragma once

void RegisterParty();
