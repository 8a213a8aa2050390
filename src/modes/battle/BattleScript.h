// A step for scripts that fight a battle twice. It comes at the end of each:
//     battle NAME    the first battle of this name is remembered; the next ones must have gone as it did
#pragma once

void AddBattleStep();
