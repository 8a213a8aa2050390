// What belongs to no place in the room: its floor, its walls, and all that is seen around it.
#pragma once

#include "tools/furniture/Kit.h"

void MakeTheme(const Statement& source, bool isFloor, const Kit& kit);
void MakeBackground(const Statement& source, const Kit& kit);
